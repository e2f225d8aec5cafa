import { GameEventType } from '../../constants/events';
import { ItemBaseType } from '../../constants/items';
import { RuneRequest } from '../../constants/troops';
import { DataBag } from '../../data/bag/bag';
import { GameDBCfg } from '../../data/tables';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';
import { raise } from '../../framework/events';
import { BasePanel } from '../../framework/panel';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { RunePlace } from './place';
import { RuneSlot } from './slot';

const places = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;
const slots = [1, 2] as const;

/** The ten runes, and the two slots for those that are taken into battle. */
export class DialogFuWen extends BasePanel<'budui.Dialogfuwen'> {
  private readonly bag = model(DataBag);
  private places!: Map<number, RunePlace>;
  private slots!: Map<number, RuneSlot>;

  onInit() {
    const firstLevels = model(DataSkill).arrayFuWenSkillId;
    this.places = new Map(places.map((at) => [at, new RunePlace(this.getControl(`rune${at}`), firstLevels[at - 1])]));
    this.slots = new Map(slots.map((slot) => [slot, new RuneSlot(this.getControl(`slot${slot}`), slot)]));
    this.refreshStones();
  }

  onResume() {
    this.on(DataBag.refreshBag, this.refreshStones, this.bag.event);
    this.on(GameEventType.onRuneDataRet, this.onRunes);
    this.on(GameEventType.refreshxiexiafuwen, ({ zb }) => this.slots.get(zb)?.hold());
    this.refreshStones();
    ask(new Msg.fuwenmianban({ type: RuneRequest.look }), 'fuwenmianbanRet', this.root);
  }

  private refreshStones() {
    const stones = this.bag.getBagItemsByType(ItemBaseType.runeStone).filter(({ num }) => num > 0);
    const held = new Set(stones.map(({ id }) => id));
    for (const place of this.places.values()) place.offerToLearn(held);
  }

  private onRunes(msg: Msg.fuwenmianbanRet) {
    for (const rune of msg.fuwen) {
      const row = GameDBCfg.Instance.getSkillCfg(rune.id);
      if (!row) continue;
      this.places.get(row.SkillMapPosition)?.learn(rune, row);
      for (const [at, slot] of this.slots) slot.refresh(row, at === rune.zb);
    }
    raise(GameEventType.refreshfuwenlvl, msg);
  }
}
