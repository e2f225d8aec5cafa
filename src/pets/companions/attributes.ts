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

const stars = ['n22', 'n23', 'n24'] as const;
const skillSlots = ['n16', 'n17', 'n18'] as const;

/** What each button asks for, and in which slots a monster is while the button shows. */
const orders = [
  { button: 'n27', slot: BattleSlot.main, seenIn: [BattleSlot.rest, BattleSlot.assistant] },
  { button: 'n28', slot: BattleSlot.assistant, seenIn: [BattleSlot.rest, BattleSlot.main] },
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
    this.getControl('n10').text = '';
    this.getControl('n30').text = '';
    this.getControl('n14').text = '0';
    this.getControl('n31').value = 0;
    this.getControl('n33').numItems = 0;
  }

  onResume() {
    this.on(GameEventType.refreshSingleGuaiguai, this.onRefreshSingleGuai);
    this.onRefreshSingleGuai(model(DataGuaiGuai).currentSelectMonster);
  }

  private onRefreshSingleGuai(monster?: Msg.guaiguaidb) {
    const canAssist = model(DataFunctionOpen).getFuncOpenByDayIsOpen(FuncOpenByDay.guaiguaiFuZhenBattle);
    this.getControl('n27').enabled = !!monster;
    this.getControl('n28').enabled = !!monster && canAssist;
    if (!monster) return;
    if (monster.chuzhan in BattleSlot) {
      for (const { button, seenIn } of orders) {
        this.getControl(button).visible = (seenIn as readonly number[]).includes(monster.chuzhan);
      }
    }
    this.figures.show([{ id: monster.id, at: this.getControl('n32') }]);
    const row = GameDBCfg.Instance.getGuaiGuaiCfg(monster.id);
    if (!row) return;
    showName(this.getControl('n10'), row);
    this.getControl('n14').text = monster.zhanli;
    showStars(
      stars.map((name) => this.getControl(name)),
      monster.xlv,
    );
    this.getControl('n30').text = `Lv.${monster.lv}`;
    const bar = this.getControl('n31');
    bar.max = monster.maxexp;
    bar.value = monster.exp;
    showAttributes(this.getControl('n33'), monster.shuxing);
    this.showSkills(previewSkills(row), monster);
  }

  /** What it knows takes the place of what it could know. */
  private showSkills(skills: (SkillRow | undefined)[], { jineng }: Msg.guaiguaidb) {
    const learned = new Map(listedSkills(jineng).map(({ row }) => [row.starLevel, row]));
    for (const [i, name] of skillSlots.entries()) {
      const slot = this.getControl(name);
      const isLearned = learned.has(i + 1);
      const skill = learned.get(i + 1) ?? skills[i];
      slot.visible = !!skill;
      if (!skill) continue;
      slot.getChild('icon').url = skillIcon(skill);
      slot.getChild('icon').grayed = !isLearned;
      slot.getChild('n5').visible = slot.getChild('n6').visible = !isLearned;
      slot.getChild('n6').text = `${i + 1}星解锁`;
      slot.onlyClick(() => show('DialogbuduiJNtips', skill.id), this);
    }
  }

  onDestroy() {
    this.figures.destroy();
  }
}
