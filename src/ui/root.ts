import { Component } from './component';

/** Holds every screen. It takes no tap itself: where no control listens, the scene below gets it. */
export const uiRoot = new Component();
