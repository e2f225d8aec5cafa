import { BattleSlot, GuaiGuaiSendMsgType } from '../../constants/companions';
import { GameEventType } from '../../constants/events';
import { FuncOpenByDay } from '../../constants/functions';
import { DataFunctionOpen } from '../../data/functions/functions';
import { DataGuaiGuai } from '../../data/pets/companions';
import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { BasePanel } from '../../framework/panel';
import type { Msg } from '../../net/messages';
import { CompanionFigures } from './figures';
import { wishForChosen } from './request';
import { listedSkills, previewSkills, showAttributes, showName, showStars, skillIcon } from './views';

/** The panel's controls. */
const part = {
  figure: 'n32',
  name: 'n10',
  level: 'n30',
  power: 'n14',
  experience: 'n31',
  attributes: 'n33',
  fight: 'n27',
  assist: 'n28',
} as const;
const stars = ['n22', 'n23', 'n24'] as const;
const skillSlots = ['n16', 'n17', 'n18'] as const;
const inSlot = { icon: 'icon', lock: 'n5', star: 'n6' } as const;

/** Each button puts the monster into `slot`, and is shown while the monster is in one of `seenIn`. */
const orders = [
  { button: part.fight, slot: BattleSlot.main, seenIn: [BattleSlot.rest, BattleSlot.assistant] },
  { button: part.assist, slot: BattleSlot.assistant, seenIn: [BattleSlot.rest, BattleSlot.main] },
  { button: 'n12', slot: BattleSlot.rest, seenIn: [BattleSlot.main] },
  { button: 'n11', slot: BattleSlot.rest, seenIn: [BattleSlot.assistant] },
] as const;

/** A monster as it is, and its place in a fight. */
export class PanelGuaiGuaiAttribute extends BasePanel<'Guaiguai.Comshuxing'> {
  private readonly figures = new CompanionFigures({ width: 300, height: 198 });

  onInit() {
    for (const { button, slot } of orders) {
      this.getControl(button).onClick(() => wishForChosen(GuaiGuaiSendMsgType.ToBattle, { id: slot }), this);
    }
    for (const name of [...stars, ...skillSlots]) this.getControl(name).visible = false;
    this.getControl(part.name).text = '';
    this.getControl(part.level).text = '';
    this.getControl(part.power).text = '0';
    this.getControl(part.experience).value = 0;
    this.getControl(part.attributes).numItems = 0;
  }

  onResume() {
    this.on(GameEventType.refreshSingleGuaiguai, this.onRefreshSingleGuai);
    this.onRefreshSingleGuai(model(DataGuaiGuai).currentSelectMonster);
  }

  private onRefreshSingleGuai(monster?: Msg.guaiguaidb) {
    const canAssist = model(DataFunctionOpen).getFuncOpenByDayIsOpen(FuncOpenByDay.guaiguaiFuZhenBattle);
    this.getControl(part.fight).enabled = !!monster;
    this.getControl(part.assist).enabled = !!monster && canAssist;
    if (!monster) return;
    if (monster.chuzhan in BattleSlot) {
      for (const { button, seenIn } of orders) {
        this.getControl(button).visible = (seenIn as readonly number[]).includes(monster.chuzhan);
      }
    }
    this.figures.show([{ id: monster.id, at: this.getControl(part.figure) }]);
    const row = GameDBCfg.Instance.getGuaiGuaiCfg(monster.id);
    if (!row) return;
    showName(this.getControl(part.name), row);
    this.getControl(part.power).text = monster.zhanli;
    showStars(
      stars.map((name) => this.getControl(name)),
      monster.xlv,
    );
    this.getControl(part.level).text = `Lv.${monster.lv}`;
    const bar = this.getControl(part.experience);
    bar.max = monster.maxexp;
    bar.value = monster.exp;
    showAttributes(this.getControl(part.attributes), monster.shuxing);
    this.showSkills(previewSkills(row), monster);
  }

  /** For each star the skill that the monster has learned, else the one that it will learn. */
  private showSkills(skills: (SkillRow | undefined)[], { jineng }: Msg.guaiguaidb) {
    const learned = new Map(listedSkills(jineng).map(({ row }) => [row.starLevel, row]));
    for (const [i, name] of skillSlots.entries()) {
      const slot = this.getControl(name);
      const isLearned = learned.has(i + 1);
      const skill = learned.get(i + 1) ?? skills[i];
      slot.visible = !!skill;
      if (!skill) continue;
      slot.getChild(inSlot.icon).url = skillIcon(skill);
      slot.getChild(inSlot.icon).grayed = !isLearned;
      slot.getChild(inSlot.lock).visible = slot.getChild(inSlot.star).visible = !isLearned;
      slot.getChild(inSlot.star).text = `${i + 1}星解锁`;
      slot.onlyClick(() => show('DialogbuduiJNtips', skill.id), this);
    }
  }

  onDestroy() {
    this.figures.destroy();
  }
}
