import { headOf } from '../../common/portraits';
import { goToFight } from '../../common/travel';
import { LadderRequest } from '../../constants/ladder';
import { DataQianren } from '../../data/ladder/ladder';
import { model } from '../../framework/data';
import { DialogMgr, show } from '../../framework/dialogs';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

const prelude = 'DialogPKqianzou';
const preludeTime = 2000;

/** Drives the row of a rival whom the player can challenge. */
export class tiaozhan {
  private rival?: Msg.enemyAttribute;
  /** The rival's number in the list, from 1. */
  private slot = 0;

  constructor(private readonly cell: Component<'Qianrenzhidi.RivalRow'>) {
    cell.visible = false;
    cell.getChild('challenge').onClick(this.onClickTiaozhan, this);
  }

  onRefresh(rival: Msg.enemyAttribute, index: number) {
    this.rival = rival;
    this.slot = index + 1;
    const { cell } = this;
    cell.visible = true;
    cell.getChild('head').url = headOf({ job: rival.enemyJob, sex: rival.enemySex });
    cell.getChild('name').text = rival.enemyName;
    cell.getChild('level').text = `等级:${rival.enemyLv}`;
    cell.getChild('power').text = `战斗力:${rival.enemyZhandouli}`;
  }

  /** Shows the two face to face for a moment, then goes to the fight. Further challenges don't count meanwhile. */
  private onClickTiaozhan() {
    const { rival, slot } = this;
    if (!rival || DialogMgr.Instance.dialogVisiable(prelude)) return;
    show(prelude, { jobNum: rival.enemyJob, sexNum: rival.enemySex });
    model(DataQianren).challenge(preludeTime, () => {
      DialogMgr.Instance.destroyDialog(prelude);
      goToFight(new Msg.QRZopen({ type: LadderRequest.challenge, lv: slot }));
    });
  }
}
