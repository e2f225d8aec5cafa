/*
 * Gathers managers, base classes, clocks and the roots of the display in one object, which becomes
 * a global when `openConsole` runs. Until then the console can't reach these names, as they belong
 * to modules.
 */
import { gameClock, plainClock } from '../engine/clock';
import { stage } from '../engine/stage';
import { CommonFunc } from '../framework/common';
import { BaseData, DataMgr } from '../framework/data';
import { BaseDialog, DialogSetting } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';
import { Com, Entity } from '../framework/entity';
import { EventSystem, GameEvent } from '../framework/events';
import { Input } from '../framework/input';
import { Log } from '../framework/log';
import { BasePanel } from '../framework/panel';
import { ResMgr } from '../framework/resources';
import { BaseScene, SceneMgr } from '../framework/scenes';
import { SoundMgr } from '../framework/sound';
import { TipsManager } from '../framework/tips';
import { NetEngine } from '../net/engine';
import { uiRoot } from '../ui/root';

/** Only for the browser's console: `GF.DialogMgr.Instance.showDialog('DialogBag')`. */
// biome-ignore format: what belongs together stands in a line
const GF = {
  EventSystem, GameEvent, BaseData, DataMgr, Log,
  ResMgr, BaseScene, SceneMgr, CommonFunc,
  DialogSetting, BaseDialog, BasePanel, DialogMgr,
  NetEngine, Com, Entity, Input, SoundMgr, TipsManager, gameClock, plainClock, stage, uiRoot,
};

/**
 * `initGame` calls this before it sets up input and resources, so `GF` is there even if a later
 * step throws. Its entries are the game's own objects, not copies.
 */
export function openConsole(): void {
  Object.assign(globalThis, { GF });
}
