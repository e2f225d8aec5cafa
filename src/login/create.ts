import { jobNames } from '../common/names';
import { Job, Sex } from '../constants/figures';
import { GameDBCfg } from '../data/tables';
import { BaseDialog } from '../framework/dialog';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { SDKHelper } from '../shell/sdk';
import { Blossom } from './air';
import { answered, awaitAnswer, isSuccess, playAs } from './exchange';
import { FigureStage } from './figures';

const jobButtons = { job1: Job.ZhanShi, job2: Job.SheShou, job3: Job.FaShi } as const;
const sexButtons = { male: Sex.Male, female: Sex.Female } as const;

/** Here new players create their hero. */
export class DialogCreate extends BaseDialog<'Chuangjue.DialogCreate'> {
  private nowJob = Job.SheShou;
  private nowSex = Sex.Female;
  /** What was sent to the server, as the controls may have changed when the answer comes. */
  private asked = { name: '', job: 0, sex: 0 };
  private figures!: FigureStage;

  onInit() {
    super.onInit();
    this.getControl('air').node.addChild(new Blossom());
    this.figures = new FigureStage(this.getControl('stage'));
    for (const [name, job] of Object.entries(jobButtons)) {
      const button = this.getControl(name as keyof typeof jobButtons);
      button.selected = job === this.nowJob;
      button.onClick(() => this.onJobClick(job), this);
    }
    for (const [name, sex] of Object.entries(sexButtons)) {
      const button = this.getControl(name as keyof typeof sexButtons);
      button.selected = sex === this.nowSex;
      button.onClick(() => this.onSexClick(sex), this);
    }
    this.getControl('random').onClick(this.onBtnRandomNameClick, this);
    this.getControl('create').onClick(this.onBtnCreateClick, this);
    this.showHero();
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('createPlayerRet', this.onCreatePlayerRet);
  }

  private onJobClick(job: Job) {
    this.nowJob = job;
    this.showHero();
  }

  private onSexClick(sex: Sex) {
    this.nowSex = sex;
    this.showHero();
  }

  private showHero() {
    void this.figures.show(this.nowJob, this.nowSex);
    this.getControlByPath('card.calling').text = jobNames[this.nowJob];
    this.getControlByPath('card.story').text = stories[this.nowJob];
  }

  /** Combines the family name of one random row with the given name of another. */
  private onBtnRandomNameClick() {
    const family = drawNameRow();
    const given = drawNameRow();
    if (!family || !given) return;
    const { secondnamemale, secondnamefemale } = given;
    this.getControl('name').text = family.firstname + (this.nowSex === Sex.Male ? secondnamemale : secondnamefemale);
  }

  private onBtnCreateClick() {
    this.asked = { name: this.getControl('name').text, job: this.nowJob, sex: this.nowSex };
    const request = new Msg.createPlayer(this.asked);
    this.getControl('create').enabled = false;
    awaitAnswer(this, this.unlock);
    send(request);
  }

  /** If the server refuses, it also sends a tip with the reason. */
  private async onCreatePlayerRet({ ret, oid }: Msg.createPlayerRet) {
    if (!isSuccess(ret)) {
      this.unlock();
      return;
    }
    answered(this, this.unlock);
    SDKHelper.Instance.createRole(this.asked.name, oid);
    // This screen stays until the next scene closes it, or the login would show again.
    await playAs({ ...this.asked, oid });
  }

  private readonly unlock = () => {
    answered(this, this.unlock);
    if (this.root) this.getControl('create').enabled = true;
  };

  onPause() {
    super.onPause();
    answered(this, this.unlock);
  }
}

const stories: Record<Job, string> = {
  [Job.ZhanShi]: '冲锋在前，以剑护人。\n生命与防御出众，越战越勇。',
  [Job.SheShou]: '百步之外，一箭定音。\n出手迅捷，暴击凌厉。',
  [Job.FaShi]: '星辰低语，化作烈焰寒霜。\n魔法所至，众敌皆伏。',
};

function drawNameRow() {
  const last = GameDBCfg.Instance.getRandomNameCfgLength() - 1;
  return GameDBCfg.Instance.getPlayerNameCfg(Math.max(1, Math.round(Math.random() * last)));
}
