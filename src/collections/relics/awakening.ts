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
import { countOnFace, material, showFace, showName } from './relicCell';
import { askRelics, countIn } from './requests';

/** The numbers of the pictures of shared fragments, by quality. */
const pictures: Record<number, number> = { 3: 1, 4: 2, 5: 3 };

interface Asleep {
  id: number;
  /** The last level, which awakening brings. */
  level: number;
  msg: Msg.shengqidb;
}

/** The screen's controls. */
const part = { artifact: 'n71', name: 'n73', effect: 'n76', awaken: 'n82', material: 'n83' } as const;

/** Awakens an artifact, its last step. Fragments of artifacts that are awake already can be spent, too. */
export class DialogshengqiJX extends BaseDialog<'Kaogu.DialogshengqiJX'> {
  private artifact!: Asleep;

  onInit() {
    super.onInit();
    this.getControl(part.artifact).visible = false;
    this.getControl(part.awaken).enabled = false;
    this.getControl(part.artifact).onClick(() => show('DialogshengqiTIPS', this.artifact.msg), this);
    this.getControl(part.awaken).onClick(this.awaken, this);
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
    this.getControl(part.artifact).visible = true;
    this.getControl(part.artifact).getChild(countOnFace).visible = false;
    showFace(this.getControl(part.artifact), id);
    showName(this.getControl(part.name), id);
    this.getControl(part.effect).text = tables.getShenqiIndexCfg(id)?.[`juexing${level}` as 'juexing5'] ?? '';
    this.getControl(part.awaken).enabled = !!row && total >= needed;
    const list = this.getControl(part.material);
    list.itemRenderer = (_, cell) => {
      const quality = tables.getItemCfg(row?.xiaohaoID7 ?? 0)?.Quality ?? 5;
      cell.getChild('icon').url = `ui://Kaogu/tongyong_${pictures[quality] ?? pictures[5]}`;
      cell.getChild('iconpinzhi').url = GameCommonFunc.getItemQualityIconURL(quality);
      cell.getChild(material.count).visible = false;
      showCost(cell.getChild(material.cost), `${total}/${needed}`, total >= needed);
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
