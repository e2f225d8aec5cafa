import { goToFight } from '../../common/travel';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

/** The pillar's controls. */
const part = {
  stone: 'n3',
  monster: 'n2',
  challenge: 'n1',
} as const;

/** The pillar on which a stage's monster waits. Only the open stage can be challenged. */
export class MonsterColumn {
  private stage = 0;

  /** `x` and `y` are the middle of the stone. */
  constructor(
    private readonly root: Component<'guanka.pillar'>,
    x: number,
    y: number,
  ) {
    const stone = root.getChild(part.stone);
    root.setPosition(x - stone.x - stone.width / 2, y - stone.y - stone.height / 2);
    root.getChild(part.challenge).onClick(this.onClickChallenge, this);
  }

  setData(stage: number, monster?: string) {
    this.stage = stage;
    if (monster) this.root.getChild(part.monster).text = monster;
  }

  refreshUI(openStage: number) {
    if (!this.stage) return;
    const isPassed = openStage === 0 || this.stage < openStage;
    this.root.getChild(part.stone).grayed = isPassed;
    this.root.getChild(part.monster).grayed = isPassed;
    this.root.getChild(part.challenge).visible = this.stage === openStage;
  }

  private onClickChallenge() {
    goToFight(new Msg.zhanyijinruxiaoguanka({ xiaoguanka: this.stage }));
  }

  dispose() {
    this.root.dispose();
  }
}
