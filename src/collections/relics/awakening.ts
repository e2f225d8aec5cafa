import { GameCommonFunc } from '../../common/game';
import { showCost } from '../../common/spending';
import { ArtifactRequest } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import { DataKaoGu } from '../../data/collections/relics';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';
import { showFace, showName } from './relicCell';
import { askRelics, countIn } from './requests';

/** Of fragments that serve every artifact, by their quality. */
const pictures: Record<number, number> = { 3: 1, 4: 2, 5: 3 };

interface Asleep {
  id: number;
  /** Its last one. */
  level: number;
  msg: Msg.shengqidb;
}

/** The last step of an artifact, for which those that are awake already may give their fragments. */
export class DialogshengqiJX extends BaseDialog<'Kaogu.DialogshengqiJX'> {
  private artifact!: Asleep;

  onInit() {
    super.onInit();
    this.getControl('n71').visible = false;
    this.getControl('n82').enabled = false;
    this.getControl('n71').onClick(() => show('DialogshengqiTIPS', this.artifact.msg), this);
    this.getControl('n82').onClick(this.awaken, this);
    this.getControl('n2').onClick(this.backToHall, this);
  }

  onResume(artifact: Asleep) {
    super.onResume(artifact);
    this.artifact = artifact;
    this.on(GameEventType.getShengqiBagData, this.refresh);
    askRelics(ArtifactRequest.fragments);
  }

  private refresh({ bg }: Msg.shenqisuipianbaoguoret) {
    const { id, level } = this.artifact;
    const tables = GameDBCfg.Instance;
    const row = tables.getShenqishengjiCfg(id);
    const total = this.countSpendable(bg);
    const needed = row?.shuliang7 ?? 0;
    this.getControl('n71').visible = true;
    this.getControl('n71').getChild('n10').visible = false;
    showFace(this.getControl('n71'), id);
    showName(this.getControl('n73'), id);
    this.getControl('n76').text = tables.getShenqiIndexCfg(id)?.[`juexing${level}` as 'juexing5'] ?? '';
    this.getControl('n82').enabled = !!row && total >= needed;
    const list = this.getControl('n83');
    list.itemRenderer = (_, cell) => {
      const quality = tables.getItemCfg(row?.xiaohaoID7 ?? 0)?.Quality ?? 5;
      cell.getChild('icon').url = `ui://Kaogu/tongyong_${pictures[quality] ?? pictures[5]}`;
      cell.getChild('iconpinzhi').url = GameCommonFunc.getItemQualityIconURL(quality);
      cell.getChild('n9').visible = false;
      showCost(cell.getChild('n8'), `${total}/${needed}`, total >= needed);
    };
    list.numItems = 1;
  }

  /** Its own fragments, and those of finished artifacts of the same quality. */
  private countSpendable(bag: readonly Msg.jichudb[]) {
    const tables = GameDBCfg.Instance;
    const own = tables.getShenqishengjiCfg(this.artifact.id);
    const quality = tables.getItemCfg(own?.xiaohaoID1 ?? 0)?.Quality;
    const finished = (model(DataKaoGu).getShuJuData()?.sqshuju ?? []).flatMap(({ id, lv }) => {
      const row = tables.getShenqishengjiCfg(id);
      return row && row.lv7 === lv && tables.getItemCfg(row.id)?.Quality === quality ? row.xiaohaoID1 : [];
    });
    const kinds = new Set([own?.xiaohaoID1 ?? 0, ...finished]);
    return [...kinds].reduce((sum, fragment) => sum + countIn(bag, fragment), 0);
  }

  private awaken() {
    askRelics(ArtifactRequest.awaken, { id: this.artifact.id });
    this.close();
  }

  private backToHall() {
    askRelics(ArtifactRequest.all);
    this.close();
  }
}
