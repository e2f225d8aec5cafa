import { showFace } from '../../common/itemCell';
import { FashionRequest, FashionState } from '../../constants/collections';
import { GameDBCfg } from '../../data/tables';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { askTailor } from './requests';

const nameColours = ['#ffffff', '#1bd103', '#05a1db', '#ae00ce', '#f49111', '#de1616'];

/** The cell's controls. */
const part = { item: 'n1', wornMark: 'n1.n11', name: 'n2', wear: 'n3', activate: 'n4', redPoint: 'n5' } as const;

/** What a cell shows. `isOffered` tells whether its buttons can be tapped. */
type Look = Record<'item' | 'activate' | 'wear' | 'wornMark' | 'isOffered', boolean>;

const looks: Partial<Record<number, Look>> = {
  [FashionState.locked]: { item: false, activate: true, wear: true, wornMark: false, isOffered: false },
  [FashionState.ready]: { item: true, activate: true, wear: false, wornMark: false, isOffered: true },
  [FashionState.active]: { item: true, activate: false, wear: true, wornMark: false, isOffered: true },
  [FashionState.worn]: { item: true, activate: false, wear: true, wornMark: true, isOffered: false },
};

/** Drives a cell of the wardrobe, whichever fashion it shows. */
export class itemShizhuang {
  private fashionId = 0;

  constructor(private readonly cell: Component<'shizhuang.FashionCell'>) {
    cell.getChild(part.redPoint).visible = false;
    cell.getChild(part.activate).onClick(() => this.ask(FashionRequest.activate, part.activate), this);
    cell.getChild(part.wear).onClick(() => this.ask(FashionRequest.wear, part.wear), this);
  }

  setData({ fashionId, iconId, state }: Msg.fashion) {
    this.fashionId = fashionId;
    const row = GameDBCfg.Instance.getItemCfg(iconId);
    showFace(this.cell.getChildByPath('n1.icon'), this.cell.getChildByPath('n1.iconpinzhi'), iconId);
    const name = this.cell.getChild(part.name);
    name.text = row?.name ?? '';
    name.color = nameColours[(row?.Quality ?? 0) - 1] ?? name.color;
    this.cell.getChild('how').text = row?.Discribe ?? '';
    this.showState(state);
  }

  private showState(state: number) {
    const look = looks[state];
    if (!look) return;
    const [item, activate, wear] = [part.item, part.activate, part.wear].map((name) => this.cell.getChild(name));
    item.enabled = look.item;
    activate.visible = look.activate;
    activate.enabled = look.activate && look.isOffered;
    wear.visible = look.wear;
    wear.enabled = look.wear && look.isOffered;
    this.cell.getChildByPath(part.wornMark).visible = look.wornMark;
  }

  private ask(type: FashionRequest, button: typeof part.wear | typeof part.activate) {
    askTailor(type, this.fashionId, this.cell.getChild(button));
  }
}
