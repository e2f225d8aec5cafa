import { goToFight } from '../../common/travel';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

/** Where the monster of a stage waits; the open stage can be challenged. */
export class MonsterColumn {
  private stage = 0;

  /** The middle of its stone stands at that place. */
  constructor(
    private readonly root: Component<'guanka.pillar'>,
    x: number,
    y: number,
  ) {
    const stone = root.getChild('n3');
    root.setPosition(x - stone.x - stone.width / 2, y - stone.y - stone.height / 2);
    root.getChild('n1').onClick(this.onClickChallenge, this);
  }

  setData(stage: number, monster?: string) {
    this.stage = stage;
    if (monster) this.root.getChild('n2').text = monster;
  }

  refreshUI(openStage: number) {
    if (!this.stage) return;
    const isPassed = openStage === 0 || this.stage < openStage;
    this.root.getChild('n3').grayed = isPassed;
    this.root.getChild('n2').grayed = isPassed;
    this.root.getChild('n1').visible = this.stage === openStage;
  }

  private onClickChallenge() {
    goToFight(new Msg.zhanyijinruxiaoguanka({ xiaoguanka: this.stage }));
  }

  dispose() {
    this.root.dispose();
  }
}
