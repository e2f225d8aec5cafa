import { showFace } from '../../common/itemCell';
import { FashionRequest, FashionState } from '../../constants/collections';
import { GameDBCfg } from '../../data/tables';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { askTailor } from './requests';

const nameColours = ['#ffffff', '#1bd103', '#05a1db', '#ae00ce', '#f49111', '#de1616'];

type Controls = Record<'face' | 'activate' | 'wear' | 'worn', boolean>;

/** What can be done in each state: whether the picture is bright, which button there is, and the mark of what is worn. */
const looks: Partial<Record<number, Controls & { isOffered: boolean }>> = {
  [FashionState.locked]: { face: false, activate: true, wear: true, worn: false, isOffered: false },
  [FashionState.ready]: { face: true, activate: true, wear: false, worn: false, isOffered: true },
  [FashionState.active]: { face: true, activate: false, wear: true, worn: false, isOffered: true },
  [FashionState.worn]: { face: true, activate: false, wear: true, worn: true, isOffered: false },
};

/** One of the fashions. It stays with its cell, whatever that shows. */
export class itemShizhuang {
  private fashionId = 0;

  constructor(private readonly cell: Component<'shizhuang.FashionCell'>) {
    cell.getChild('n5').visible = false;
    cell.getChild('n4').onClick(() => this.ask(FashionRequest.activate, 'n4'), this);
    cell.getChild('n3').onClick(() => this.ask(FashionRequest.wear, 'n3'), this);
  }

  setData({ fashionId, iconId, state }: Msg.fashion) {
    this.fashionId = fashionId;
    const row = GameDBCfg.Instance.getItemCfg(iconId);
    showFace(this.cell.getChildByPath('n1.icon'), this.cell.getChildByPath('n1.iconpinzhi'), iconId);
    const name = this.cell.getChild('n2');
    name.text = row?.name ?? '';
    name.color = nameColours[(row?.Quality ?? 0) - 1] ?? name.color;
    this.cell.getChild('how').text = row?.Discribe ?? '';
    this.showState(state);
  }

  private showState(state: number) {
    const look = looks[state];
    if (!look) return;
    const [face, activate, wear] = (['n1', 'n4', 'n3'] as const).map((name) => this.cell.getChild(name));
    face.enabled = look.face;
    activate.visible = look.activate;
    activate.enabled = look.activate && look.isOffered;
    wear.visible = look.wear;
    wear.enabled = look.wear && look.isOffered;
    this.cell.getChildByPath('n1.n11').visible = look.worn;
  }

  private ask(type: FashionRequest, button: 'n3' | 'n4') {
    askTailor(type, this.fashionId, this.cell.getChild(button));
  }
}
