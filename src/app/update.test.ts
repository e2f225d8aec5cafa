import { afterEach, expect, test, vi } from 'vitest';
import { gameClock } from '../engine/clock';
import type { Label } from '../engine/label';
import { stage } from '../engine/stage';
import { storage } from '../engine/storage';
import { checkUpdate } from './update';

/** An address that answers with this text, whatever file name is put behind it. */
const cdnWith = (answer: string) => `data:,${encodeURIComponent(answer)}#`;
/**
 * The size is 10 × 1024 × 1024 bytes, shown as 10.0M; at 42 percent the label therefore reads
 * 4.2/10.0M.
 */
const version7 = cdnWith('{"zipversion":7,"size":10485760}');
const settle = () => new Promise((done) => setTimeout(done, 100));

afterEach(() => {
  globalThis.nativeShell = globalThis.cdn = globalThis.updateByZip = undefined;
  // Loops over a copy, so that destroying a child can't upset the iteration.
  for (const child of [...stage.root.children]) child.destroy();
});

interface Outcome {
  entered: boolean;
  stored: string;
  text: string;
}

const checking = '检测资源更新...';

// `reports` are the calls the shell makes back: an empty list makes none, while `undefined` means
// there is no `updateByZip` at all.
test.each<[string, cdn: string, stored: string, reports: [string, number][] | undefined, Outcome]>([
  ['the same version, as a number', version7, '7', [], { entered: true, stored: '7', text: checking }],
  ['no answer', 'http://127.0.0.1:9/', '6', [], { entered: true, stored: '6', text: checking }],
  ['an answer that is none', cdnWith('<html>'), '6', [], { entered: true, stored: '6', text: checking }],
  ['an answer without a version', cdnWith('{"size":1}'), '6', [], { entered: true, stored: '6', text: checking }],
  [
    'a new version, and a shell that updates nothing',
    version7,
    '6',
    undefined,
    { entered: true, stored: '6', text: checking },
  ],
  [
    'a new version on its way',
    version7,
    '',
    [['downloading', 42]],
    { entered: false, stored: '', text: '资源下载中42%   4.2/10.0M' },
  ],
  [
    'a download that breaks off',
    version7,
    '6',
    [['downloadError', 0]],
    { entered: false, stored: '6', text: '更新资源出错，请检查网路重新打开游戏!' },
  ],
  [
    'a new version',
    version7,
    '6',
    [
      ['updating', 0],
      ['end', 0],
    ],
    { entered: true, stored: '7', text: '解压中不消耗流量.' },
  ],
])('%s', async (_name, cdn, stored, reports, outcome) => {
  storage.set('zipversion', stored);
  globalThis.nativeShell = { system: 'iOS', orientation: '', openClass: () => ({ call: () => undefined }) };
  globalThis.cdn = cdn;
  const update: typeof globalThis.updateByZip = (zip, onState, onEnd) => {
    expect(zip).toBe(`${cdn}7.zip`);
    // "end" is this table's own word for calling `onEnd`; other states go to `onState` with their
    // number.
    for (const [state, value] of reports!) state === 'end' ? onEnd() : onState(state, value);
  };
  globalThis.updateByZip = reports && update;
  let entered = false;
  void checkUpdate(async () => {
    entered = true;
  });
  // Tries again until the outcome matches, moving the game's clock on by 16 at each attempt.
  await vi.waitFor(() => {
    gameClock.advance(16);
    const text = stage.root.find<Label>('LabProgress')?.text;
    expect({ entered, stored: storage.get('zipversion'), text }).toEqual(outcome);
  });

  // The screen goes once the game is under way.
  gameClock.advance(500);
  await settle();
  // Where the game wasn't entered, the label must still be there.
  expect(stage.root.find('LabProgress') === undefined).toBe(outcome.entered);
});

test('a game that cannot be entered makes the start fail', async () => {
  const enter = () => Promise.reject(new Error('No code'));
  await expect(checkUpdate(enter)).rejects.toThrow('No code');
});
