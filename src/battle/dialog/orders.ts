import { DataBattle } from '../../data/battle';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';
import { TipsManager } from '../../framework/tips';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { DialogFight } from './fight';
import { SkillBar } from './skillBar';
import { BtnRuneItem, BtnSkillItem, type SlotItem } from './skillItem';
import { fullAwakening } from './vitals';

const slots = ['n0', 'n1', 'n2', 'n3', 'n4'] as const;
const runeSlots = ['n85', 'n86'] as const;
const transform = 'n83';
const betweenSlots = 92;
const become = 1;
const changeBack = 2;
type Bar = ReadonlyMap<number, number>;

/** What the player, or the automatic battle, tells the hero and the second role to do. */
export class Orders {
  private readonly skills: BtnSkillItem[];
  private readonly secondSkills: BtnSkillItem[];
  private readonly runes: BtnRuneItem[];
  readonly hero = new SkillBar(() => [...this.skills, ...this.runes]);
  readonly secondRole = new SkillBar(() => this.secondSkills);
  /** How far the bar has moved into its corner. */
  private shift = 0;
  /** The companion whose shape the hero has, 0 for none. */
  private shape = 0;

  constructor(private readonly dialog: DialogFight) {
    this.skills = slots.map((slot) => new BtnSkillItem(dialog.getControl(slot), this.hero.release));
    this.secondSkills = slots.map(
      (slot) => new BtnSkillItem(dialog.getControlByPath(`n115.${slot}`), this.secondRole.release, true),
    );
    this.runes = runeSlots.map((slot) => new BtnRuneItem(dialog.getControl(slot), this.hero.release));
    dialog.getControl(transform).onClick(this.onClickTransformat, this);
  }

  refreshShortCut(bar: Bar) {
    if (this.shape === 0) for (const [slot, id] of bar) this.skills[slot - 1]?.setData(id);
    for (const [slot, id] of model(DataSkill).dicShortCutRuneData) this.runes[slot - 1]?.setData(id);
    this.closeUp();
    this.choose();
  }

  /** Moves the bar so that a hero with few skills has them in the corner, next to the thumb. Empty slots aren't seen. */
  private closeUp() {
    const last = this.skills.findLastIndex(({ id }) => id !== 0);
    const vacant = slots.length - 1 - Math.max(last, 0);
    for (const { button } of [...this.skills, ...this.runes]) button.x += vacant * betweenSlots - this.shift;
    this.shift = vacant * betweenSlots;
  }

  refreshSecondRoleShortCut(bar: Bar) {
    for (const [slot, id] of bar) this.secondSkills[slot - 1]?.setData(id);
    this.choose();
  }

  refreshRage(rage: number) {
    for (const skill of this.skills) skill.refreshSkillState(rage);
  }

  refreshSecondRage(rage: number) {
    for (const skill of this.secondSkills) skill.refreshSkillState(rage);
  }

  onRuneUseTime({ id, num }: Msg.fuwenjinengshuyucishu) {
    for (const rune of this.runes) if (rune.id === id) rune.setRemainingTimes(num);
  }

  private onClickTransformat() {
    send(new Msg.yinglingzhandoubiansheng({ leixing: this.shape === 0 ? become : changeBack }));
  }

  onYLTransformationState(shape: number) {
    if (shape === this.shape) return;
    this.shape = shape;
    for (const skill of this.skills) skill.clearData();
    if (shape === 0) model(DataSkill).getSkillShortCutSetting();
    else model(DataBattle).ylBSSkills.forEach((id, i) => this.skills[i]?.setShapeSkill(id));
    this.closeUp();
    TipsManager.Instance.addTips(shape === 0 ? '解除英灵变身' : '英灵变身');
    this.choose();
  }

  skillPlayEnd(place: number, skill: number) {
    const isFreed =
      (place === this.dialog.myPos && this.hero.end(skill)) ||
      (place === this.dialog.secondRolePos && this.secondRole.end(skill));
    if (isFreed) this.choose();
  }

  /** A refused request frees its bar. The automatic battle chooses again only at the next event, not at once. */
  answer(bar: SkillBar, { perror }: { perror: number }): boolean {
    const isAccepted = perror === 1;
    if (!isAccepted) bar.free();
    return isAccepted;
  }

  /** The automatic battle's next step for both roles. */
  choose() {
    const { isCanAutoBattle, currentAutoBattleState, ylID, petState } = model(DataBattle);
    if (isCanAutoBattle !== 1 || !currentAutoBattleState) return;
    if (!this.hero.isHold) {
      const isAwake = this.dialog.vitals.awakening >= fullAwakening;
      if (ylID !== 0 && isAwake && !petState) send(new Msg.yinglingzhandoubiansheng({ leixing: become }));
      else this.release(this.hero, this.chooseForHero());
    }
    if (!this.secondRole.isHold) this.release(this.secondRole, SkillBar.pick(this.secondSkills));
  }

  /** Chooses a rune half of the time, if one is ready. */
  private chooseForHero() {
    const rune = SkillBar.pick(this.runes);
    return rune && Math.random() < 0.5 ? rune : SkillBar.pick(this.skills);
  }

  private release(bar: SkillBar, item?: SlotItem) {
    if (item) bar.release(item);
  }
}
