import { Component } from './component';

/** Holds every screen. It takes no tap itself: where no control listens, the scene below gets it. */
export const uiRoot = new Component();
// What changes in the world below is no reason to sort out the screens anew, nor the other way round.
uiRoot.node.isRenderGroup = true;
