import { beforeAll, expect, test } from 'vitest';
import { DataChat } from '../data/chat/chat';
import { handlers } from '../data/chat/handlers';
import { handlers as people } from '../data/people/handlers';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { DialogMgr } from '../framework/dialogs';
import { control, hear, registerHandlers, registerScreen, sent } from '../framework/testScreens';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';
import { loadPackage } from '../ui/packages';
import { DialogChat } from './chat/dialog';
import { DialogPrivateChat } from './chat/private';
import { DialogGetMail } from './mail/letter';
import { DialogMail } from './mail/mailbox';

const dialogs = DialogMgr.Instance;
const net = NetEngine.Instance;

beforeAll(async () => {
  registerHandlers({ ...handlers, ...people });
  await loadPackage('res/ui/Common');
  Object.assign(GameDBCfg.Instance, {
    faceJson: { 3: { id: 3 } },
    itemJson: { 2: { name: '金币', Icon: 2, Quality: 2 } },
  });
  registerScreen('DialogChat', 'liaotian.DIalogLtian', DialogChat);
  registerScreen('DialogPrivateChat', 'liaotian.DIalogHyLtian', DialogPrivateChat);
  registerScreen('DialogMail', 'youxiang.DialogYouXiang', DialogMail);
  registerScreen('DialogGetMail', 'youxiang.DialogYouXiangLingqu', DialogGetMail);
  model(DataChat).myName = 'anna';
});

const say = (text: string, type = 1) => hear(new Msg.liaotianfasongRET({ name: 'ben', text, type }));

test('a reader of older lines stays where he is, and the last line is followed', async () => {
  for (let i = 0; i < 20; i++) say(`${i} ${'长'.repeat((i * 17) % 60)}`);
  await dialogs.showDialog('DialogChat');
  const list = control('DialogChat', 'n14');
  expect(list.atBottom).toBe(true);
  say('短');
  expect(list.atBottom).toBe(true);
  list.scrollPosition = 100;
  say('长'.repeat(58));
  expect(list.scrollPosition).toBe(100);
});

test('a line stays in its field while there is no connection, leaves it once, and takes faces whole', async () => {
  await dialogs.showDialog('DialogChat');
  const input = control('DialogChat', 'n11');
  const send = control('DialogChat', 'n9');
  input.text = '你好';
  net.connected = false;
  send.click();
  expect([input.text, sent.length]).toEqual(['你好', 0]);
  net.connected = true;
  send.click();
  hear(new Msg.cuowutishi({ text: '体力不足' }));
  expect([input.text, sent]).toMatchObject(['', [{ text: '你好', type: 1 }]]);

  input.text = '你好';
  control('DialogChat', 'n15').click();
  const face = control('DialogChat', 'n19.n1').controls[0];
  for (let i = 0; i < 9; i++) face.click();
  expect(input.text).toBe(`你好${'[:3]'.repeat(7)}`);
  dialogs.destroyDialog('DialogChat');
});

const whisper = (name: string, soname: string, text: string) => {
  const looks = { fawaiguan: { sex: 1, job: 1 }, sowaiguan: { sex: 2, job: 2 } };
  hear(new Msg.liaotianfasongRETsiliao({ name, soname, text, ...looks }));
};

test('a talk in private shows what was typed as typed, on the side of who said it', async () => {
  whisper('ben', 'anna', "<img src='x'/>[color=#ff0000]");
  whisper('anna', 'ben', '嗯');
  await dialogs.showDialog('DialogPrivateChat', undefined, 'ben');
  const rows = control('DialogPrivateChat', 'n11').controls as Component<'liaotian.Comyou'>[];
  expect(rows.map(({ address }) => address)).toEqual(['liaotian/Comyou', 'liaotian/Comme']);
  expect(rows[0].getChild('n3').text).not.toMatch(/<img|\[color/);
  const partners = control('DialogPrivateChat', 'n19').controls as Component<'liaotian.PartnerRow'>[];
  partners[0].getChild('n1').click();
  expect(control('DialogPrivateChat', 'n15').enabled).toBe(false);
});

test('a line that was begun stays with the partner it was written to', async () => {
  for (const name of ['ben', 'cleo']) whisper(name, 'anna', '在吗');
  await dialogs.showDialog('DialogPrivateChat', undefined, 'ben');
  const input = control('DialogPrivateChat', 'n17');
  const rows = () => control('DialogPrivateChat', 'n19').controls as Component<'liaotian.PartnerRow'>[];
  hear(new Msg.liaotianfasongRET({ name: 'ben', type: 100 }));
  expect(rows()[0].getChild('n6').text).toBe('离线');
  input.text = '悄悄话';
  const turnTo = (partner: number) => rows()[partner].getChild('n7').click();
  turnTo(1);
  expect(input.text).toBe('');
  turnTo(0);
  expect(input.text).toBe('悄悄话');
  whisper('ben', 'anna', '回来了');
  expect(rows()[0].getChild('n6').text).toBe('在线');
  dialogs.destroyDialog('DialogPrivateChat');
});

test('200 letters open at once, the newest first, and only a letter that is empty can be thrown away', async () => {
  await dialogs.showDialog('DialogMail');
  const sj = Array.from({ length: 200 }, (_, i) => ({
    id: i + 1,
    bq: `第${i + 1}封`,
    name: 'ben',
    time: i,
    chakan: 0,
  }));
  hear(new Msg.youjianhuibao({ sj }));
  const list = control('DialogMail', 'n11');
  expect((list.controls as Component<'youxiang.LetterRow'>[])[0].getChild('n2').text).toBe('第200封');
  expect(list.controls.length).toBeLessThan(10);

  await dialogs.showDialog('DialogGetMail', undefined, 7);
  const canDo = () => ['n25', 'n9'].map((name) => control('DialogGetMail', name).enabled);
  const letter = { id: 7, name: 'ben', text: '你好' };
  expect(canDo()).toEqual([false, false]);
  hear(new Msg.youjianjutineirong({ ...letter, item: [{ id: 2, n: 5 }] }));
  expect(canDo()).toEqual([true, false]);
  hear(new Msg.youjianjutineirong({ ...letter, lqitem: [{ id: 2, n: 5 }] }));
  expect(canDo()).toEqual([false, true]);
});

test('a list of letters that was asked for earlier opens none that is about to be thrown away', async () => {
  dialogs.destroyAll();
  const tellLetters = (...ids: number[]) => hear(new Msg.youjianhuibao({ sj: ids.map((id) => ({ id, chakan: 1 })) }));
  await dialogs.showDialog('DialogMail');
  tellLetters(1);
  await dialogs.showDialog('DialogGetMail', undefined, 1);
  control('DialogGetMail', 'n11').click();
  control('DialogMail', 'n12').click();
  tellLetters(1);
  expect(control('DialogMail', 'n11').waits).toBe(true);
  tellLetters();
  expect(control('DialogMail', 'n11').waits).toBe(false);
});
