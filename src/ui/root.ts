import { Component } from './component';

/** Holds all screens. Taps that no control takes go to the scene below. */
export const uiRoot = new Component();
// Lets the renderer rebuild its lists for the scene and for the screens independently.
uiRoot.node.isRenderGroup = true;
