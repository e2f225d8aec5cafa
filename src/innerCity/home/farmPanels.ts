import { affords } from '../../common/spending';
import { FarmRequest } from '../../constants/home';
import { Currency, ItemBaseType } from '../../constants/items';
import { DataFarm } from '../../data/innerCity/home';
import { DataMoney } from '../../data/player/money';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';
import type { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import { changeUnderFinger } from '../../ui/touch';
import { askFarm } from './land';
import { StockPanel } from './stock';

/** The seeds in the bag, to choose one for sowing. */
export class PanelFarmBag extends StockPanel<'nongchang.PanlCangku'> {
  protected readonly kind = ItemBaseType.farmGoods;

  protected choose(seed: Msg.itemdb) {
    const farm = model(DataFarm);
    farm.nowSelectSeed = seed;
    this.hide();
    farm.event.dispatch(DataFarm.selectSeed);
    globalThis.checkGuide?.();
  }
}

const bestLand = 10;
const effectOf = (lv: number) => `动物和作物产里增加${2 * lv}%,成长所需时间减少${3 * lv}%`;
const marked = (text: string | number, isEnough: boolean) =>
  `[color=${isEnough ? '#FFFFFF' : '#FF0000'}]${text}[/color]`;

/** Better soil, for diamonds. */
export class PanelFarmLvUp extends BasePanel<'nongchang.DialogTudishengji'> {
  onInit() {
    this.root.fullScreen();
    this.getControl('n39').onClick(this.hide, this);
    this.getControl('n28').onClick(this.raise, this);
  }

  onResume() {
    this.on(DataFarm.onNongchangmianbanRet, this.refresh, model(DataFarm).event);
    this.refresh();
  }

  private refresh() {
    const { info } = model(DataFarm);
    if (!info) return;
    // The next level costs more diamonds.
    changeUnderFinger();
    const { tidilv, upxylv, upbaoshi, nongchanglv } = info;
    this.getControl('n8').text = `当前土地等级:${tidilv}级`;
    this.getControl('n33').text = effectOf(tidilv);
    const isBest = tidilv === bestLand;
    this.getControl('n35').text = isBest ? '已经最大等级' : effectOf(tidilv + 1);
    this.getControl('n38').text = isBest ? '—' : marked(`${upxylv}级`, nongchanglv >= upxylv);
    this.getControl('n42').text = isBest ? '—' : marked(upbaoshi, model(DataMoney).diamond >= upbaoshi);
  }

  private raise() {
    const { info } = model(DataFarm);
    // The price may be about to rise, also if the player has left the farm and come back.
    if (!info || isAwaited('nongchangmianbanRet') || !affords(Currency.diamond, info.upbaoshi)) return;
    askFarm(FarmRequest.raiseLand, {}, this.getControl('n28'));
  }
}
