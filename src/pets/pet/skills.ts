import { GameEventType } from '../../constants/events';
import { StudyRequest } from '../../constants/pets';
import { DataPet } from '../../data/pets/pet';
import { GameDBCfg } from '../../data/tables';
import { CommonFunc } from '../../framework/common';
import { Countdown } from '../../framework/countdown';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { PetLook } from './look';
import { drawSkill, drawSkills } from './skillButton';

/** The panel's controls. */
const part = { name: 'n1', figure: 'n24', learnable: 'n17', learnAnything: 'n20', freeIn: 'n21' } as const;

/** The skills that a pet knows, and those that it can learn: from books, or a random one from time to time. */
export class PanelPetSkill extends BasePanel<'yingling.PanlJineng'> {
  private readonly data = model(DataPet);
  private look!: PetLook;
  private readonly countdown = new Countdown(
    (left) => {
      this.getControl(part.freeIn).text = `${CommonFunc.getTimeLeft2BySecond(left)}后免费随机学习`;
    },
    () => {
      this.getControl(part.freeIn).text = '可随机学习';
    },
  );

  onInit() {
    this.look = new PetLook(this.root, this.getControl(part.figure));
    this.getControl(part.learnAnything).onClick(this.learnAnything, this);
    this.getControl(part.learnAnything).enabled = false;
    drawSkills((name) => this.getControl(name));
  }

  onResume() {
    this.on(GameEventType.refreshSinglePetData, this.draw);
    this.data.getCurrentShowPetData();
  }

  private draw(pet: Msg.yinglingdangeshuju) {
    this.getControl(part.learnAnything).enabled = true;
    const row = GameDBCfg.Instance.getPetCfg(pet.id);
    if (!row) return;
    this.getControl(part.name).text = row.Name;
    this.look.show(pet.id);
    drawSkills((name) => this.getControl(name), pet);
    const known = [...pet.zdjineng, ...pet.bdjineng];
    const learnable = row.Skillstolearn.split(',').map(Number);
    this.getControl(part.learnable).fill(learnable, (cell, skill) => {
      drawSkill(cell, skill, { isLearned: known.includes(skill), listed: true });
    });
    this.tellTime(pet.suijijinengcd);
  }

  private tellTime(seconds: number) {
    if (seconds > 0) this.countdown.start(seconds);
    else {
      this.countdown.stop();
      this.getControl(part.freeIn).text = '可随机学习';
    }
  }

  private learnAnything() {
    const order = new Msg.yinglingjienng({ oid: this.data.currentSelectPetOId, jnid: 0, type: StudyRequest.anything });
    ask(order, 'yinglingdangeshuju', this.getControl(part.learnAnything));
  }

  onPause() {
    this.countdown.stop();
  }
}
