/*
 * Tests the path from markup to laid-out components, reported problems and written types. Most
 * cases write a small pair of packages, Common and Town, into a temporary folder, open a Library
 * on it and compile the screen Town/Inn. The mistakes are compared as texts, the layouts as boxes
 * at several widths. The last test runs over the real screens instead. The temporary folders are
 * collected in one array and removed when the tests are done.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, describe, expect, it } from 'vitest';
import type { Component } from '../../../src/ui/component';
import type { ControlData, Four } from '../../../src/ui/format';
import { Library } from './library';
import { writeTypes } from './types';

const folders: string[] = [];
afterAll(() => {
  for (const folder of folders) rmSync(folder, { recursive: true });
});

/**
 * Line numbers in this text matter: one case expects the title of ButtonAmber at parts.xml:4, so a
 * line added above it breaks that case. A <button> without a look becomes ButtonAmber, 100 by 50,
 * and the frame's close button is a ButtonX.
 */
const common = `<parts>
  <template name="frame" close=""><col h="100%" pad="10"><slot/></col><button id="{close}" if="{close}" look="x" at="top right"/></template>
  <component name="ButtonX" kind="button" w="50" h="40"/>
  <component name="ButtonAmber" kind="button" w="100" h="50"><text id="title" fit="1" at="wide middle"/></component>
</parts>`;

/** A library of two packages, the second of which holds one screen. */
function libraryWith(screen: string, files: Record<string, string> = {}) {
  // Each call gets a folder of its own, so no case sees the files of another.
  const folder = mkdtempSync(join(tmpdir(), 'markup-'));
  folders.push(folder);
  const all = {
    'Common/parts.xml': common,
    'Town/Inn.xml': screen,
    'Town/sign.svg': '<svg width="30" height="20"/>',
    ...files,
  };
  for (const [name, text] of Object.entries(all)) {
    // The names contain a package folder, which has to exist before the file can be written.
    mkdirSync(dirname(join(folder, name)), { recursive: true });
    writeFileSync(join(folder, name), text);
  }
  return new Library(folder);
}

function problemsOf(screen: string) {
  const library = libraryWith(screen);
  // The library lays out on demand, so without this call the mistakes in the screen would not be
  // found.
  library.compileAll('Town');
  // Cuts the path up to the file's name, which differs on each run, and leaves texts such as "2:
  // There is no element…".
  return library.problems.list.map((problem) => problem.replace(/^.*?Inn\.xml:/, ''));
}

describe('mistakes are told with their line and the word that was meant', () => {
  // Each row holds a title, the screen and the expected problem. Where a screen has a line break,
  // the number in front of the problem shows that the right line is told.
  it.each([
    ['an element', '<screen>\n<buton/></screen>', '2: There is no element "buton", did you mean "button"?'],
    [
      'an attribute',
      '<screen><shape fil="$red" at="fill"/></screen>',
      '1: <shape> has no attribute "fil", did you mean "fill"?',
    ],
    [
      'a value',
      '<screen><row at="fill" justify="centre"/></screen>',
      '1: <row> justify cannot be "centre", did you mean "center"?',
    ],
    [
      'a text style',
      '<screen><text s="smal">a</text></screen>',
      '1: There is no text style "smal", did you mean "small"?',
    ],
    [
      'a picture',
      '<screen><image pic="sing" w="9" h="9"/></screen>',
      '1: There is no picture "sing", did you mean "sign"?',
    ],
    ['words of a button', '<screen>\n<button>去</button></screen>', '2: "去" belongs into an attribute, or a <text>'],
    [
      'attributes without double quotes',
      `<screen><text s='head' grow=1>a</text></screen>`,
      `1: <text> has s='head' grow=1, where only name="value" is read`,
    ],
    ['a component', '<screen><ButonX/></screen>', '1: There is no component "ButonX", did you mean "ButtonX"?'],
    [
      'a control inside one',
      '<screen><button titel.text="a"/></screen>',
      '1: ButtonAmber has no control "titel", did you mean "title"?',
    ],
    [
      'an id twice',
      '<screen><marker id="a"/><row><marker id="a"/></row></screen>',
      '1: The id "a" stands twice in the component',
    ],
    [
      'an id that the look of a button has already',
      '<screen><button text="a">\n<text id="title" w="9"/></button></screen>',
      '2: The id "title" stands twice in the component, whose look has it at …/Common/parts.xml:4',
    ],
    [
      'a component without a size',
      '<screen><Cell/><component name="Cell"><marker id="a"/></component></screen>',
      '1: The component "Cell" has no size: give it w and h, or something that has one',
    ],
    [
      'a movement that nobody can play',
      '<screen><col><anim name="t0"><tween x="0 9"/></anim></col></screen>',
      '1: <anim> never plays here: <col> around it needs an id',
    ],
    [
      'a movement of nothing',
      '<screen><shape id="moon" w="9" h="9"/><anim name="t0"><tween of="mon" x="0 9"/></anim></screen>',
      '1: <tween> finds no control "mon", did you mean "moon"?',
    ],
    [
      'a text wider than its box',
      '<screen><text w="40">三个字</text></screen>',
      '1: <text> "三个字" needs 62 points and has 40',
    ],
    [
      'a place too small to tap',
      '<screen><button w="30" h="50"/></screen>',
      '1: <button> is 30 by 50; fingers need 40',
    ],
    [
      'too little room on narrow stages',
      '<screen><row at="fill"><shape w="1120" h="9"/><shape grow="1" h="9"/></row></screen>',
      '1: <shape> does not follow the width evenly: is there too little room?',
    ],
    ['an element left open', '<screen>\n<row></screen>', '2: </screen> does not close <row> of 2'],
  ])('%s', (_, screen, problem) => {
    // Some problems name a second place in their text. Its temporary path is cut too, to "of 2" or
    // "at …/Common/parts.xml:4". toContain lets a screen cause further problems besides the
    // expected one.
    expect(
      problemsOf(screen).map((line) => line.replace(/of .*:(\d+)$/, 'of $1').replace(/at \/.*(\/Common)/, 'at …$1')),
    ).toContain(problem);
  });
});

// The expected boxes follow from a stage 640 high. The corner's y is 640 - 40 = 600, and its x is
// the width - 50 - 10. In the row, padding of 20 on both sides, a gap of 10 and the 90 of its
// neighbour leave the wide shape the width - 140.
it('lays a screen out so that it stands right at every width', () => {
  const library = libraryWith(`<screen>
    <shape id="corner" w="50" h="40" at="right bottom" x="-10"/>
    <shape id="middle" w="200" h="100" at="center middle"/>
    <row at="wide bottom" pad="0 20" gap="10"><shape id="wide" grow="1" h="30"/><shape id="beside" w="90" h="30"/></row>
  </screen>`);
  const { children } = library.component('Town/Inn')!;
  // Boxes are laid out for a width of 1136, so placeOf gets the difference from that; the height
  // does not change.
  const at = (id: string, width: number) => placeOf(children.find((child) => child.id === id)!, width - 1136, 0);
  for (const width of [1067, 1136, 1480]) {
    expect(at('corner', width)).toEqual([width - 60, 600, 50, 40]);
    expect(at('middle', width)).toEqual([(width - 200) / 2, 270, 200, 100]);
    expect(at('wide', width)).toEqual([20, 610, width - 140, 30]);
    expect(at('beside', width)).toEqual([width - 110, 610, 90, 30]);
  }
});

/**
 * Applies the growth a control carries: even indexes are x and width, odd ones y and height. At
 * 1067 the stage is 69 narrower, so the middle shape moves from 468 by half of that to 433.5,
 * which rounding to tenths keeps.
 */
const placeOf = ({ box, grow = [0, 0, 0, 0] }: ControlData, wider: number, higher: number) =>
  box.map((value, i) => Math.round((value + grow[i] * (i % 2 ? higher : wider)) * 10) / 10) as Four;

// The stack has to come out as a component of its own, because the transition is stored there and
// names its target by id within it.
it('keeps the movements of boxes with an id', () => {
  const library = libraryWith(
    '<screen><stack id="n9" w="99" h="99"><shape id="a" w="9" h="9"/><anim name="t0"><tween of="a" x="0 9"/></anim></stack></screen>',
  );
  const [box] = library.component('Town/Inn')!.children;
  expect(box).toMatchObject({ component: { transitions: { t0: { tracks: [{ of: 'a', x: [0, 9] }] } } } });
  expect(library.problems.list).toEqual([]);
});

// Boxes without an id, such as the rows here, add nothing to a path: the button in the col n9 is
// "n9.1". A button with an extra child gets a type of its own, Inn_1, and a list's cell keeps its
// controls to itself.
it('names controls by the chain of their ids, and tells their kinds', () => {
  const library = libraryWith(`<screen>
    <frame close="n2"><row><col id="n9"><row><button id="1" text="a"><image id="n4" pic="sign"/></button></row></col></row></frame>
    <list id="n3" cell="Row" h="100"/>
    <component name="Row" w="80" h="40"><text id="n9" w="50"/></component>
  </screen>`);
  // compileAll also returns the components made for one place, among them Inn_1, whose type is
  // expected below.
  const components = library.compileAll('Town');
  const types = writeTypes({ name: 'Town', pictures: {}, clips: {}, looks: {}, components }, library);
  expect(library.problems.list).toEqual([]);
  // Takes the text between the braces of Town.Inn and splits it at the semicolons; the empty piece
  // after the last one is filtered out below. The order of the entries is compared as well.
  const inn = types
    .match(/'Town\.Inn': \{([^}]*)\}/)![1]
    .trim()
    .split(/;\s*/);
  expect(inn.filter(Boolean)).toEqual([
    "'': Component<'Town.Inn'>",
    "'n9': Component<'Town.Inn.n9'>",
    "'n9.1': Button<'Town.Inn_1'>",
    "'n9.1.title': Label",
    "'n9.1.n4': Image",
    "'n2': Button<'Common.ButtonX'>",
    "'n3': List<'Town.Row'>",
  ]);
});

it('lets no wrong look-up compile', () => {
  // It need not run: the compiler complains when one of these is no mistake.
  const lookUps = (alert: Component<'Alert.DialogAlert'>) => {
    // This line must compile. It shows that n8 is known as a control that can be selected, so that
    // the errors below come from the wrong look-ups and not from getChild as such.
    alert.getChild('n8').selected = true;
    // @ts-expect-error: there is no such control.
    alert.getChild('n88');
    // @ts-expect-error: a text is no button.
    alert.getChild('n1').selected = true;
  };
  // The function is never called, as there is no real component to pass; this merely uses it.
  expect(lookUps).toBeTypeOf('function');
});

it('finds no mistake in the screens of the game', () => {
  // Without an argument the library reads content/ui relative to the working directory, so the
  // test has to run from the project's root.
  const library = new Library();
  for (const name of library.names) library.compileAll(name);
  expect(library.problems.list).toEqual([]);
});
