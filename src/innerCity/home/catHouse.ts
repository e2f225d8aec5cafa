import { GameCommonFunc } from '../../common/game';
import { tellObtained } from '../../common/obtained';
import { CatRequest } from '../../constants/home';
import { DataMoney } from '../../data/player/money';
import type { CatHomeRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { plainClock } from '../../engine/clock';
import { CommonFunc } from '../../framework/common';
import { Countdown } from '../../framework/countdown';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { BasePanel } from '../../framework/panel';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';

const askCats = (leixing: CatRequest, fields: { weizhiid?: number; fangzhiid?: number } = {}) =>
  ask(new Msg.maozhiwumianban({ leixing, ...fields }), 'maozhiwumianbanRet');

/** The controls of the five corners. Each holds nothing, a piece of furniture, or a cat on it. */
const corners = [
  { cat: 'n30', thing: 'n29', ground: 'n12', place: 'n20', remove: 'n19', collect: 'n62' },
  { cat: 'n33', thing: 'n32', ground: 'n13', place: 'n22', remove: 'n21', collect: 'n63' },
  { cat: 'n34', thing: 'n35', ground: 'n14', place: 'n24', remove: 'n23', collect: 'n64' },
  { cat: 'n38', thing: 'n36', ground: 'n15', place: 'n26', remove: 'n25', collect: 'n65' },
  { cat: 'n40', thing: 'n39', ground: 'n16', place: 'n18', remove: 'n17', collect: 'n66' },
] as const;
/** How many of each material the player has. The ids of the materials count up from `firstGood`. */
const goods = ['n55', 'n56', 'n57', 'n58', 'n59', 'n60', 'n61'] as const;
const firstGood = 1001;

/** What stands in a corner, and when the server said so (in seconds): the time left counts from then. */
interface Standing {
  maomi: Msg.maozhiwuDB;
  orTime: number;
}

const now = () => Math.floor(plainClock.now / 1000);

/** The cat house. Furniture in its five corners draws cats, which leave gold and materials. */
export class DialogCatHome extends BaseDialog<'cathome.Dialogmaowu'> {
  private data?: Msg.maozhiwumianbanRet;
  private orTime = 0;
  private readonly dicItemNum = new Map<number, number>();

  onInit() {
    super.onInit();
    this.registerPanel('PanelCatProps', 'ui://cathome/Dialogfangzhi', PanelCatProps);
    this.registerPanel('PanelCatTips', 'ui://cathome/Dialogmaowutips', PanelCatTips);
    corners.forEach(({ thing, place, remove, collect }, i) => {
      const weizhiid = i + 1;
      for (const name of [place, remove, collect]) this.getControl(name).visible = false;
      this.getControl(place).onClick(() => {
        this.showPanel('PanelCatProps', { index: weizhiid, dicNum: this.dicItemNum });
      }, this);
      this.getControl(collect).onClick(() => askCats(CatRequest.collect, { weizhiid }), this);
      this.getControl(remove).onClick(() => this.askRemove(i), this);
      this.getControl(thing).onClick(() => this.tellAbout(i), this);
    });
    this.getControl('n9').onClick(this.backToHome, this);
    this.root!.getTransition('purr').play();
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('maozhiwumianbanRet', this.onMsg);
    this.hear('maozhiwushouhuoRet', ({ huoqu }) => {
      tellObtained(huoqu, (id) => GameDBCfg.Instance.getCatHomeCfg(id)?.Name);
    });
    askCats(CatRequest.open);
  }

  private onMsg(data: Msg.maozhiwumianbanRet) {
    this.data = data;
    this.orTime = now();
    corners.forEach((corner, i) => {
      const { fangzhiid = 0, maomilv = 0 } = data.maomi[i] ?? {};
      const row = fangzhiid ? GameDBCfg.Instance.getCatHomeCfg(fangzhiid) : undefined;
      this.getControl(corner.cat).url = `ui://cathome/${maomilv}`;
      this.getControl(corner.thing).getChild('n3').url = row ? `ui://cathome/${row.Bigimage}` : '';
      this.getControl(corner.collect).visible = maomilv > 0;
      this.getControl(corner.remove).visible = !maomilv && !!fangzhiid;
      this.getControl(corner.place).visible = this.getControl(corner.ground).visible = !maomilv && !fangzhiid;
    });
    this.dicItemNum.clear();
    for (const { id, num } of data.cailiao) this.dicItemNum.set(id, num);
    goods.forEach((name, i) => {
      this.getControl(name).getChild('title').text = this.dicItemNum.get(firstGood + i) ?? 0;
    });
  }

  private askRemove(index: number) {
    const corner = this.data?.maomi[index];
    if (!corner) return;
    const name = GameDBCfg.Instance.getCatHomeCfg(corner.fangzhiid)?.Name ?? '';
    GameCommonFunc.showDialogAlert({
      alertContent: `拆除${name}不会获得任何收益，是否确认操作?`,
      callBack: () => askCats(CatRequest.remove, { weizhiid: index + 1, fangzhiid: 0 }),
    });
  }

  private tellAbout(index: number) {
    const maomi = this.data?.maomi[index];
    if (maomi?.fangzhiid) this.showPanel('PanelCatTips', { maomi, orTime: this.orTime });
  }

  private backToHome() {
    this.close();
    show('DialogHome');
  }
}

const enough = '#FFFFFF';
const tooFew = '#FF0000';
/** The controls of the five pieces of furniture. The first costs gold, the others three materials each. */
const choices = [
  { icon: 'n76', name: 'n19', choose: 'n20', costs: ['n23'] },
  { icon: 'n77', name: 'n24', choose: 'n71', costs: ['n30', 'n33', 'n36'] },
  { icon: 'n78', name: 'n25', choose: 'n72', costs: ['n44', 'n46', 'n49'] },
  { icon: 'n79', name: 'n26', choose: 'n73', costs: ['n52', 'n55', 'n59'] },
  { icon: 'n80', name: 'n27', choose: 'n74', costs: ['n61', 'n64', 'n68'] },
] as const;

/** What a corner can be furnished with. */
class PanelCatProps extends BasePanel<'cathome.Dialogfangzhi'> {
  private index = 1;

  onInit() {
    this.root.fullScreen();
    choices.forEach(({ choose }, i) => void this.getControl(choose).onClick(() => this.place(i), this));
    this.getControl('n75').onClick(this.hide, this);
  }

  onResume({ index, dicNum }: { index: number; dicNum: ReadonlyMap<number, number> }) {
    this.index = index;
    choices.forEach(({ icon, name }, i) => {
      const row = GameDBCfg.Instance.getCatHomeCfg(index * 10_000 + i + 1);
      if (!row) return;
      this.getControl(icon).getChild('n0').url = `ui://cathome/${row.ICON}`;
      this.getControl(name).text = row.Name;
      this.showCosts(i, row, dicNum);
    });
  }

  private showCosts(choice: number, row: CatHomeRow, dicNum: ReadonlyMap<number, number>) {
    if (choice === 0) {
      const label = this.getControl(choices[0].costs[0]);
      label.text = row.GonsumptionGold;
      label.color = row.GonsumptionGold > model(DataMoney).gold ? tooFew : enough;
      return;
    }
    [row.Material1, row.Material2, row.material3].forEach((cost, i) => {
      const [id, needed] = cost.split('=').map(Number);
      const label = this.getControl(choices[choice].costs[i]!);
      label.text = needed;
      label.color = (dicNum.get(id) ?? 0) < needed ? tooFew : enough;
      this.getControl(`icon${choices[choice].costs[i]!}` as 'iconn30').url = goodIcons[id - firstGood];
    });
  }

  private place(choice: number) {
    askCats(CatRequest.place, { weizhiid: this.index, fangzhiid: this.index * 10_000 + choice + 1 });
    this.hide();
  }
}

/** In the order of `goods`. */
const goodIcons = [
  'wood-beam.wood',
  'rope-coil.paper',
  'rolled-cloth.rose',
  'newspaper.hide',
  'wool.paper',
  'feather.sky',
  'sprout.jade',
].map((glyph) => `ui://ICON/${glyph}`);
/** Furniture of a higher quality brings all seven materials, other furniture the first four. */
const plain = 3;

/** What a piece of furniture will bring, and when. */
class PanelCatTips extends BasePanel<'cathome.Dialogmaowutips'> {
  private about = '';
  private readonly countdown = new Countdown((left) => {
    this.getControl('n31').text = `${this.about}剩余时间:${CommonFunc.getTimeLeft2BySecond(left)}`;
  });

  onInit() {
    this.root.fullScreen();
    this.getControl('n40').onClick(this.hide, this);
  }

  onResume({ maomi, orTime }: Standing) {
    const row = GameDBCfg.Instance.getCatHomeCfg(maomi.fangzhiid);
    const things =
      (row?.Quality ?? 0) > plain ? '木板、麻绳、绒布、报纸、棉花、羽毛、猫薄荷' : '木板、麻绳、绒布、报纸';
    this.getControl('n8').text = row?.Name ?? '';
    this.about = `获得金币:${row?.ObtainGod ?? 0}<br/>预计获得1~3种以下物品：${things}。<br/>`;
    this.countdown.start(maomi.shengyushijian - (now() - orTime));
  }

  onPause() {
    this.countdown.stop();
  }
}
