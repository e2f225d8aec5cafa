/*
 * Turns ids and numbers typed into a dialog into messages for the server, or into changes of the
 * skill tables in memory. The gift buttons share one check that both values are there before a
 * message goes out, and both ways of travelling end in the same move to the main city. Loading and
 * applying a skill look its row up anew from the typed id, so they share nothing but the text
 * fields and the map from fields to columns.
 */
import { MapId } from '../constants/maps';
import { DataFunctionOpen } from '../data/functions/functions';
import type { SkillEffectRow, SkillRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { Log } from '../framework/log';
import { TipsManager } from '../framework/tips';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

/**
 * Item ids that stand in for a typed one: an amount of 500 in the gold field is sent as id 2, num
 * 500.
 */
const [gold, diamond] = [2, 4];
/**
 * Indexed by the selection in 'n78', so the order must match that control's options: index 3 gives
 * 'skill'.
 */
const actions = ['attack', 'attack2', 'attack3', 'skill', 'skill2'];

/** Where values for the commands are typed. */
const typedIn = { item: 'n6', count: 'n12', gold: 'n1', diamonds: 'n4', x: 'n26', y: 'n29', npc: 'n32' } as const;

/** The fields of a skill's numbers, each with its column in the table. */
const columns = {
  n23: 'Distance',
  n25: 'StartID',
  n35: 'Delay1',
  n37: 'OffsetX1',
  n39: 'OffsetY1',
  n27: 'HitID',
  n47: 'Delay3',
  n49: 'OffsetX2',
  n51: 'OffsetY2',
  n29: 'InjureDelay',
  n56: 'InjureInterval',
  n59: 'HitCount',
  n62: 'ShakeRange',
} as const satisfies Record<string, keyof SkillRow>;
type Field = keyof typeof columns;
/** These fields aren't filled if one of the skill's effects is missing. */
const needEffects: Field[] = ['n29', 'n56'];

/**
 * An empty text becomes 0, and one that isn't a number becomes NaN.
 */
const read = (text: string) => Number(text);

/** For developers: gifts, shortcuts through the game, and a skill's timing, changed while the game runs. */
export class DialogGMPanel extends BaseDialog<'GM.DIalogGM'> {
  onInit() {
    super.onInit();
    this.getControl('n3').onClick(this.close, this);
    this.bindCommands();
    this.getControlByPath('n7.n17').onClick(this.load, this);
    this.getControlByPath('n7.n79').onClick(this.apply, this);
  }

  private bindCommands() {
    const panel = this.getControl('n4');
    // The handlers below call this inside their arrow functions, so the text is read at the click
    // and not when the buttons are bound.
    const typed = (...names: (keyof typeof typedIn)[]) => names.map((name) => panel.getChild(typedIn[name]).text);
    panel.getChild('n9').onClick(() => this.ask(...typed('item', 'count')), this);
    panel.getChild('n7').onClick(() => this.ask(String(gold), ...typed('gold')), this);
    panel.getChild('n8').onClick(() => this.ask(String(diamond), ...typed('diamonds')), this);
    panel.getChild('n22').onClick(this.endGuide, this);
    panel.getChild('n23').onClick(this.openAll, this);
    panel.getChild('n30').onClick(() => this.move(read(typed('x')[0]), read(typed('y')[0])), this);
    // Stops one unit short in y: an NPC at (10, 20) leads to (10, 19). An id without a row does
    // nothing.
    panel.getChild('n35').onClick(() => {
      const npc = GameDBCfg.Instance.getNpcCfg(read(typed('npc')[0]));
      if (npc) this.move(npc.PositionX, npc.PositionY - 1);
    }, this);
  }

  /**
   * Tests the text and not the number, so '0' is sent, while an empty field is only logged.
   */
  private ask(id = '', num = '') {
    if (id && num) send(new Msg.GM_setitem({ id: read(id), num: read(num) }));
    else Log.error('输入为空');
  }

  private endGuide() {
    for (const id of GameDBCfg.Instance.getAllGuideKeys()) send(new Msg.yindaowancheng({ id: Number(id), type: 1 }));
  }

  private openAll() {
    model(DataFunctionOpen).isOpenGM = true;
    model(DataFunctionOpen).gmOpenAllFunction();
  }

  private move(x: number, y: number) {
    send(new Msg.mapmove({ mapid: MapId.mainCity, x, y }));
  }

  private get skill(): SkillRow | undefined {
    return GameDBCfg.Instance.getSkillCfg(read(this.getControlByPath('n7.n1').text));
  }

  private load() {
    const { skill } = this;
    if (!skill) return;
    const panel = this.getControl('n7');
    const [start, hit] = effectsOf(skill);
    for (const field of Object.keys(columns) as Field[]) {
      // With one effect missing, 'n23' is still filled, but 'n29' and 'n56' keep the text they
      // had.
      if ((start && hit) || !needEffects.includes(field)) panel.getChild(field).text = skill[columns[field]];
    }
    if (!start || !hit) return;
    panel.getChild('n41').text = start.Scale;
    panel.getChild('n53').text = hit.Scale;
  }

  /** Writes into the rows that the battle reads, so the next attack uses the new numbers. */
  private apply() {
    const { skill } = this;
    if (!skill) {
      TipsManager.Instance.addTips('技能信息不存在');
      return;
    }
    const panel = this.getControl('n7');
    const [start, hit] = effectsOf(skill);
    if (start) start.Scale = read(panel.getChild('n41').text);
    if (start && hit) hit.Scale = read(panel.getChild('n53').text);
    for (const field of Object.keys(columns) as Field[]) {
      const { text } = panel.getChild(field);
      // `InjureInterval` stays text; the other columns are stored as numbers.
      Object.assign(skill, { [columns[field]]: columns[field] === 'InjureInterval' ? text : read(text) });
    }
    skill.ActionID = actions[panel.getChild('n78').selectedIndex];
    // The selection counts from 0 but `Type` and `CastPosition` from 1, so the first option is
    // stored as 1. `NeedHitEffect` takes the index as it is.
    skill.Type = panel.getChild('n77').selectedIndex + 1;
    skill.CastPosition = panel.getChild('n76').selectedIndex + 1;
    skill.NeedHitEffect = panel.getChild('n63').selectedIndex;
  }
}

/**
 * Both callers take the result apart by position: start first, then hit. A missing row leaves
 * undefined in its place.
 */
const effectsOf = ({ StartID, HitID }: SkillRow): (SkillEffectRow | undefined)[] =>
  [StartID, HitID].map((id) => GameDBCfg.Instance.getSkillEffectCfg(id));
