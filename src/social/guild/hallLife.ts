import { GameAnimation } from '../../actors/animation';
import { gameClock } from '../../engine/clock';
import type { Component } from '../../ui/component';

/** The visitors of the hall and their lines. Two of them are there at a time. */
const visitors: [art: string, lines: string[]][] = [
  ['smith', ['谁把我的锤子当枕头了？', '剑钝了就拿来，故事钝了也拿来。', '壁炉旁的位子，先到先得！']],
  ['musician', ['今晚唱新的，只是还差半句词。', '跑调？那叫即兴。', '小声点，猫睡着了。']],
  ['pedlar', ['贡献可不能打折，许愿可以。', '刚进的货：一袋子好消息。', '这只猫卖吗？哦，它是会长。']],
  ['scholar', ['据我考证，首领怕痒。', '谁在书里夹了一块饼？', '工坊又教了新招，快去看看。']],
  ['traveller', ['外面下雨，这里有汤，真好。', '我只坐一会儿。三年前就这么说。', '远方？远方也有人在修屋顶。']],
  ['herald', ['公告栏又换了字，念给你听？', '讨伐首领的，门口集合！', '有人敲门吗？是风。']],
];

const firstWord = 1200;
const spoken = 4200;
const silent = 3000;
/** How far the bubble's point lies from its left edge. */
const bubblePoint = 45;
const aboveHead = 176;

/** Two visitors in the guild's hall who take turns to say something. */
export class HallLife {
  private readonly figures = [new GameAnimation(), new GameAnimation()];
  private readonly places;
  private guests: (typeof visitors)[number][] = [];
  private turn = 0;

  constructor(private readonly hall: Component<'gonghui.DialogGonghuiMian'>) {
    this.places = [hall.getChild('first'), hall.getChild('second')];
    this.places.forEach((place, i) => place.node.addChild(this.figures[i]));
  }

  /** Draws new visitors each time the hall opens. */
  begin() {
    if (this.guests.length > 0) return;
    const first = Math.floor(Math.random() * visitors.length);
    const second = (first + 1 + Math.floor(Math.random() * (visitors.length - 1))) % visitors.length;
    this.guests = [visitors[first], visitors[second]];
    this.guests.forEach(([art], i) => {
      void this.figures[i].loadAnimAsync(`sceneactor/npc/${art}/${art}.json`);
      this.figures[i].playAnimation(i === 0 ? 'stand_youxia' : 'stand_zuoxia', 0, true);
    });
    gameClock.once(firstWord, this, this.speak);
  }

  private speak() {
    const who = this.turn++ % this.guests.length;
    const [, lines] = this.guests[who];
    const bubble = this.hall.getChild('talk');
    const { x, y } = this.places[who];
    this.hall.getChildByPath('talk.line').text = lines[Math.floor(Math.random() * lines.length)];
    bubble.setPosition(x - bubblePoint, y - aboveHead);
    bubble.visible = true;
    gameClock.once(spoken, this, this.rest);
  }

  private rest() {
    this.hall.getChild('talk').visible = false;
    gameClock.once(silent, this, this.speak);
  }

  end() {
    gameClock.clearAll(this);
    this.hall.getChild('talk').visible = false;
    this.guests = [];
  }
}
