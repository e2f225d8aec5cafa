import { tellTotal } from '../../common/attributeBonus';
import { Total } from '../../constants/buildings';
import { GameEventType } from '../../constants/events';
import { DataPlayer } from '../../data/player/player';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { fillCards, type TroopCard } from './card';

/** The barracks: their level, and all troops. */
export class Diaglogbingying extends BaseDialog<'budui.Diaglogbingying'> {
  private cards?: Map<number, TroopCard>;

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('attributes').onClick(() => tellTotal(Total.barracks, this.getControl('anchor')), this);
    for (const name of ['level', 'condition', 'highest', 'nextHighest'] as const) this.getControl(name).text = '';
    for (const name of ['note', 'nextNote'] as const) this.getControl(name).text = '影响士兵最高等级';
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.onBuduihuoqushujuRet, this.refresh);
    this.on(GameEventType.buduiLevelUpSuccess, (troop) => this.cards?.get(troop.id)?.show(troop));
    send(new Msg.buduihuoqushuju());
  }

  private refresh({ barracksLv, budui }: Msg.buduihuoqushujuRet) {
    this.cards ??= fillCards(this.getControl('list'));
    this.getControl('level').text = `兵营${barracksLv}级`;
    this.getControl('highest').text = `现在最高${barracksLv}级`;
    const next = barracksLv + 1;
    this.getControl('condition').text = `人物到达${next}级`;
    const isMet = model(DataPlayer).lv >= next;
    this.getControl('nextHighest').text = isMet ? `去内城扩建，最高可到${next}级` : `扩建后最高${next}级`;
    for (const troop of budui) this.cards.get(troop.id)?.setInfo(troop);
  }
}
