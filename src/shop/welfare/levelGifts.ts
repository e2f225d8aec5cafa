import { showItems } from '../../common/itemCell';
import { GameEventType } from '../../constants/events';
import { GiftRequest } from '../../constants/welfare';
import { DataPlayer } from '../../data/player/player';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

const { look, claim } = GiftRequest;

/** A gift for every few levels. */
export class Dialogdengjijiangli extends BaseDialog<'dengjijiangli.Dialogdengjijiangli'> {
  private tiers: readonly Msg.djtsItem[] = [];

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('tiers').itemRenderer = (index, row) => this.showTier(row, this.tiers[index], index);
    this.getControl('tiers').numItems = 0;
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.dengjiJiangli, this.onRefreshUI);
    send(new Msg.dengjitisheng({ type: look }));
  }

  private onRefreshUI({ sj }: Msg.dengjitishengRet) {
    const isFirst = this.tiers.length === 0;
    this.tiers = [...sj].sort((a, b) => a.lv - b.lv);
    this.getControl('tiers').numItems = sj.length;
    const next = this.tiers.findIndex(({ btnEnable }) => btnEnable === 0);
    if (isFirst && next > 0) this.getControl('tiers').scrollTo(next);
  }

  private showTier(row: Component<'dengjijiangli.Tier'>, { lv, hq, btnEnable }: Msg.djtsItem, index: number) {
    const missing = lv - model(DataPlayer).lv;
    const isReached = missing <= 0;
    const button = row.getChild('claim');
    row.getChild('level').text = `等级:${lv}`;
    showItems(row.getChild('rewards'), hq, { tip: true });
    row.getChild('wait').text = isReached ? '' : `再升${missing}级`;
    button.visible = isReached;
    button.enabled = btnEnable === 0;
    row.getChild('mark').visible = isReached && btnEnable !== 0;
    const request = new Msg.dengjitisheng({ type: claim, dangweiID: index + 1 });
    button.onlyClick(() => ask(request, 'dengjitishengRet', button), this);
  }
}
