import { beforeAll, beforeEach, expect, test } from 'vitest';
import { GoddessRequest, TrialRequest } from '../../constants/goddesses';
import { GameDBCfg } from '../../data/tables';
import { DialogMgr } from '../../framework/dialogs';
import { hear, registerScreen, sent, tips } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import type { Component } from '../../ui/component';
import { loadPackage } from '../../ui/packages';
import { DialogNvShen } from './dialog';
import type { PanelNvShenLvUp } from './growth';
import { PanelNvShenAdvanced } from './stars';
import { DialogNvShenFuBen } from './trials';
import { attributeText } from './views';

const { Instance: dialogs } = DialogMgr;

beforeAll(async () => {
  await GameDBCfg.Instance.initAllCfg(0);
  await loadPackage('res/ui/Common');
  registerScreen('DialogNvShen', 'nvshen.DialogNvShen', DialogNvShen);
  registerScreen('DialogNvShenFuBen', 'nvshenfuben.DialogNvShenfuben', DialogNvShenFuBen);
});
beforeEach(() => dialogs.destroyAll());

const [dawn, moon] = [401, 402];
const record = {
  id: dawn,
  lv: 29,
  exp: 10,
  maxexp: 90,
  uplvid: 5811,
  uplvnum: 8,
  jinengid: 640015,
  shengjielv: 30,
  jcsx: [],
  xjsx: [],
  xjcsx: [],
};

async function open() {
  await dialogs.showDialog('DialogNvShen');
  const screen = dialogs.getDlg('DialogNvShen') as DialogNvShen;
  const tell = (xlv: number, more: object = {}) =>
    hear(new Msg.nvshenmianbanret({ nvshen: [{ ...record, xlv }], item: [{ id: 5811, n: 20 }], ...more }));
  const growth = () => screen.getPanel('PanelNvShenLvUp') as PanelNvShenLvUp;
  const cells = () => screen.getControl('n14').controls as Button<'nvshen.GoddessCell'>[];
  return { screen, tell, growth, cells };
}

test.each([
  [1, 1, 1, '#1bd103'],
  [10, 10, 1, '#1bd103'],
  [11, 1, 2, '#05a1db'],
  [25, 5, 3, '#ae00ce'],
  [40, 10, 4, '#ffe933'],
  [41, 1, 5, '#de1616'],
])('%i stars shine as %i of kind %i', async (stars, lit, kind, color) => {
  const { tell, growth, cells } = await open();
  tell(stars);
  const urls = (growth().getControl('n7').controls as Component<'nvshen.StarCell'>[]).map(
    (cell) => cell.getChild('n0').url,
  );
  expect(urls).toEqual(Array.from({ length: 10 }, (_, i) => `ui://nvshen/xingxing${i < lit ? kind : 'di'}`));
  expect(cells()[0].getChild('n3').color).toBe(color);
});

test('a goddess who sleeps is shown as she can be, and has no stars to raise', async () => {
  const { screen, tell, growth, cells } = await open();
  tell(15, { sjid: [dawn], jihuo: [moon] });
  screen.getControl('n12').click();
  expect(screen.isPanelShow('PanelNvShenAdvanced')).toBe(true);
  const stars = screen.getPanel('PanelNvShenAdvanced') as PanelNvShenAdvanced;
  expect(stars).toBeInstanceOf(PanelNvShenAdvanced);
  expect(stars.getControl('n22').color).toBe('#de1616');

  cells()[1].click();
  expect(screen.isPanelShow('PanelNvShenLvUp')).toBe(true);
  expect(growth().getControl('n6').text).toContain('Lv.1');
  growth().getControlByPath('n8.n1').click();
  expect(sent.at(-1)).toMatchObject({ type: GoddessRequest.wake, id: moon });
  screen.getControl('n12').click();
  expect(tips.at(-1)).toBe('当前女神未激活');
  expect(screen.isPanelShow('PanelNvShenAdvanced')).toBe(false);
  expect(screen.getControl('n11').selected).toBe(true);
  // Her news find her still chosen.
  tell(15);
  expect(
    cells()
      .map((cell) => cell.getChild('n0').visible)
      .indexOf(true),
  ).toBe(1);
});

test('two attributes stand on each line', () => {
  const five = Array.from({ length: 5 }, (_, i) => ({ id: 8 + i, n: i }));
  expect(attributeText(five).split('\n')).toHaveLength(3);
  expect(attributeText(five.slice(0, 4)).split('\n')).toHaveLength(2);
});

test('the goddess of the last trial is chosen, unless the player is quicker than the answer', async () => {
  for (const [tapped, chosen] of [
    [undefined, 'n18'],
    ['n22', 'n22'],
  ] as const) {
    await dialogs.showDialog('DialogNvShenFuBen');
    const screen = dialogs.getDlg('DialogNvShenFuBen') as DialogNvShenFuBen;
    if (tapped) screen.getControl(tapped).click();
    hear(new Msg.lilisiRet({ fragmentIndex: 3 }));
    expect(screen.getControl(chosen).selected).toBe(true);
    screen.close();
  }
});

test('a trial is fought for the chosen goddess, and a bought try is asked about first', async () => {
  const tell = async (surplusNum: number) => {
    await dialogs.showDialog('DialogNvShenFuBen');
    const itemArr = [{ lv: 36, levelId: 1, challengeBtn: 0, saodangBtn: 1, fragmentNum: 3 }];
    hear(new Msg.lilisiRet({ surplusNum, surplusBuyNum: 2, itemArr, fragmentIndex: 3 }));
    const screen = dialogs.getDlg('DialogNvShenFuBen') as DialogNvShenFuBen;
    return { screen, row: screen.getControl('n23').controls[0] as Component<'nvshenfuben.TrialRow'> };
  };
  const { screen, row } = await tell(0);
  expect(screen.getControl('n18').selected).toBe(true);
  expect(row.getChild('n5').enabled).toBe(false);
  const before = sent.length;
  row.getChild('n6').click();
  expect(sent).toHaveLength(before);
  expect(dialogs.getDlg('DialogNvShenFuBen')).toBe(screen);

  (await tell(1)).row.getChild('n6').click();
  expect(sent.at(-1)).toMatchObject({ type: TrialRequest.sweep, nvshenId: 3, challengeIndex: 1 });
  expect(dialogs.getDlg('DialogNvShenFuBen')).toBeFalsy();
});
