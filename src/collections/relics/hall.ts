import { ArtifactRequest } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import { GameDBCfg } from '../../data/tables';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { mark, showFace, showStars } from './relicCell';
import { askRelics } from './requests';

/** The screen's controls. */
const part = { artifacts: 'n13', fragments: 'n15', resonance: 'n16' } as const;
const redPoint = 'n100';

/** The tabs, in the order of the kinds of artifacts. */
const tabs = ['n5', 'n6', 'n7', 'n8', 'n9'] as const;
const plates = ['name1', 'name2', 'name3', 'name4'] as const;
const notComposed = 0.3;

/** The hall of artifacts. Red points mark those that can take their next step. */
export class DialogZhanShi extends BaseDialog<'Kaogu.DialogZhanShi'> {
  private kind = 1;
  private artifacts: readonly Msg.shengqidb[] = [];
  private fragments: readonly Msg.jichudb[] = [];

  onInit() {
    super.onInit();
    tabs.forEach((name, i) => {
      this.getControl(name).getChild(redPoint).visible = false;
      this.getControl(name).onClick(() => this.turnTo(i + 1), this);
    });
    this.getControl(part.resonance).visible = false;
    this.getControl(part.fragments).onClick(this.openFragments, this);
    this.getControl('n2').onClick(this.backToSites, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.getShengqiBagData, this.onFragments);
    this.on(GameEventType.getShengqiData, this.onArtifacts);
    askRelics(ArtifactRequest.fragments);
  }

  private onFragments({ bg }: Msg.shenqisuipianbaoguoret) {
    this.fragments = bg;
    askRelics(ArtifactRequest.all);
  }

  private onArtifacts({ sqshuju }: Msg.shengqisuoyoushujuret) {
    this.artifacts = sqshuju;
    this.refresh();
    const growing = new Set(sqshuju.filter(this.canGrow).map(kindOf));
    tabs.forEach((name, i) => {
      this.getControl(name).getChild(redPoint).visible = growing.has(i + 1);
    });
  }

  private readonly canGrow = ({ xhid, xhn }: Msg.shengqidb) =>
    this.fragments.some(({ id, n }) => id === xhid && n >= xhn);

  private turnTo(kind: number) {
    this.kind = kind;
    this.refresh();
  }

  private refresh() {
    const first = new Map<number, Msg.shengqidb>();
    for (const artifact of this.artifacts) {
      if (artifact.lv >= 0 && kindOf(artifact) === this.kind && !first.has(artifact.id))
        first.set(artifact.id, artifact);
    }
    const shown = [...first.values()];
    this.getControl(part.artifacts).fill(shown, (cell, artifact) => this.showArtifact(cell, artifact));
    plates.forEach((name, i) => {
      this.getControl(name).text = (shown[i] && GameDBCfg.Instance.getItemCfg(shown[i].id)?.name) ?? '';
    });
  }

  private showArtifact(cell: Component<'Kaogu.RelicCell'>, artifact: Msg.shengqidb) {
    const { id, lv, maxlv } = artifact;
    const canGrow = this.canGrow(artifact);
    showFace(cell, id);
    showStars(cell, lv);
    cell.getChild('icon').alpha = cell.getChild('iconpinzhi').alpha = lv > 0 ? 1 : notComposed;
    cell.getChild(mark.redPoint).visible = canGrow;
    cell.getChild(mark.awake).visible = lv === maxlv;
    cell.touchable = lv > 0 || canGrow;
    cell.onlyClick(() => openArtifact(artifact), this);
  }

  private openFragments() {
    show('Dialogsuipian');
    this.close();
  }

  private backToSites() {
    this.close();
    show('DialogKaogu');
  }
}

const kindOf = ({ id }: Msg.shengqidb) => GameDBCfg.Instance.getItemCfg(id)?.Pram1;

/** Opens the screen for the artifact's next step, or tells about a finished one. */
function openArtifact(msg: Msg.shengqidb) {
  const { id, lv, maxlv } = msg;
  if (!(lv > 0)) show('Dialoghecheng', id);
  else if (lv < maxlv - 1) show('DialogshengqiSJ', id);
  else if (lv === maxlv - 1) show('DialogshengqiJX', { id, level: maxlv, msg });
  else show('DialogshengqiTIPS', msg);
}
