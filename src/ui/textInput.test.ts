/*
 * Drives an input control through the HTML field that covers it. `edit` creates the control and
 * taps it, which opens the field; `write` fills the field and sends the event that the control
 * listens for. The tests then compare the control's text, the calls of its handlers and the field,
 * which is in the page only during editing.
 */
import { beforeAll, expect, test } from 'vitest';
import { createChild } from './build';
import { nextPicture, openStage, tap } from './fixtures';
import type { InputData } from './format';
import { uiRoot } from './root';
import type { TextInput } from './textInput';

beforeAll(openStage);

/**
 * Looked up anew at each call. In spite of the `!` it is null once editing has ended.
 */
const field = () => document.querySelector('input')!;

async function edit(setup: Partial<InputData>): Promise<TextInput> {
  const input = createChild({ type: 'input', look: '', box: [100, 50, 200, 30], ...setup }) as TextInput;
  await tap(uiRoot.addChild(input));
  return input;
}

function write(value: string, isComposing = false): void {
  field().value = value;
  field().dispatchEvent(new InputEvent('input', { isComposing }));
}

test('the limits count when the input method is done', async () => {
  const input = await edit({ maxLength: 3 });
  const changes: string[] = [];
  input.onChange(() => changes.push(input.text), input);
  write('nihaoma', true);
  // Five characters are cut to 3 and reported once; the composing event before was ignored. The 4
  // letters set from code below stay whole and unreported.
  write('你好吗朋友');
  input.text = 'code';
  expect([changes, field().value]).toEqual([['你好吗'], 'code']);
  input.dispose();
  expect(field()).toBeNull();
});

test('the field lies over the control, takes digits only, and goes with its screen', async () => {
  const input = await edit({ digitsOnly: true });
  const { left, top, width } = field().getBoundingClientRect();
  expect([left, top, width, document.activeElement]).toEqual([100, 50, 200, field()]);
  // The full-width digit isn't matched by `\d`, so it goes the same way as the letter.
  write('1a2１');
  expect(input.text).toBe('12');
  input.visible = false;
  // The field is removed by `follow`, which looks once a frame whether the control can still be
  // seen.
  await nextPicture();
  expect(field()).toBeNull();
});

test('Enter tells that all is written, but not while an input method is at work', async () => {
  const input = await edit({});
  const sent: string[] = [];
  input.onEnter(() => sent.push(input.text), input);
  write('你好');
  for (const isComposing of [true, false])
    field().dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', isComposing }));
  expect([sent, field()]).toEqual([['你好'], null]);
});

test('a long text stays inside once it is written', async () => {
  const input = await edit({});
  write('a very long name of an account '.repeat(3));
  field().blur();
  await nextPicture();
  // The box ends at 100 + 200 = 300, which leaves 2 points of tolerance.
  expect(input.node.getBounds().maxX).toBeLessThanOrEqual(302);
});
