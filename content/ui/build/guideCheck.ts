/*
 * Checks the guide's steps and the talks against the tables, screens and portraits they refer to,
 * and returns one line of text for each thing missing. The generators yield problems one by one,
 * and lostSteps puts the table and row ID in front. One Library serves the whole run, so a
 * component that several steps name is laid out once.
 */
import type { GuideConditions, GuideRow, PlotRow } from '../../../src/data/rows';
import { busts } from '../../art/portraits';
import { tables } from '../../tables/tables';
import { componentOfScreen } from './guided';
import { Library } from './library';
import { pathsOf } from './uses';

const talk = 1;
const story = 6;
const partOfFirstItem = 7;
const pointers = [3, 4, 5, 7, 8, 9, 10, 11, 12];

const library = new Library();

/** Finds steps of the guide and talks that name something missing: newcomers would wait for it for ever. */
export function lostSteps(): string[] {
  return [
    ...Object.values(tables.guideJson).flatMap((row) =>
      [...problemsOf(row)].map((problem) => `guideJson ${row.ID}: ${problem}`),
    ),
    ...Object.entries(tables.poltJson).flatMap(([id, row]) =>
      [...problemsOfTalk(row)].map((problem) => `poltJson ${id}: ${problem}`),
    ),
  ];
}

function* problemsOf({ Type, Condition, Target, UIRes }: GuideRow): Generator<string> {
  const asked = JSON.parse(Condition!) as GuideConditions;
  const { Dlg = '', Panel, Element, Guide, TaskID } = asked;
  if (Guide && !(Guide in tables.guideJson)) yield `there is no step ${Guide} to wait for`;
  if (TaskID && !(TaskID in tables.questJson)) yield `there is no quest ${TaskID} to wait for`;
  if (Type === talk && !(Target in tables.poltJson)) yield `there is no talk ${Target}`;
  const screen = componentOfScreen(Dlg);
  if (!screen) {
    yield `there is no screen ${Dlg}`;
    // Without a screen there is no package to look in, so the later checks are skipped.
    return;
  }
  // Panel replaces the screen's own component but stays in its package: for "Town.Inn" with Panel
  // "Row" the look-up is Town/Row.
  const [pack, name] = screen.split('.');
  const component = componentOf(pack, Panel || name);
  if (!component) yield `${Dlg} has no ${Panel ?? 'component'}`;
  if (Type === story && !component?.transitions?.[Target]) yield `${Dlg} has no transition ${Target}`;
  const control = component && Element && controlAt(new Map(pathsOf(component, library)), Element);
  if (Element && !control) yield `${Panel || Dlg} has no control ${Element}`;
  if (!pointers.includes(Type)) return;
  if (!componentOf('Guide', UIRes)) yield `there is no pointer ${UIRes}`;
  // For this type Target is a path inside the list's cell, so the check needs a list control and
  // its laid-out cell.
  if (Type !== partOfFirstItem || !control) return;
  const cell = control.type === 'list' ? library.component(control.cell) : undefined;
  if (!cell || !new Map(pathsOf(cell, library)).has(Target)) yield `no item of ${Element} has a ${Target}`;
}

/** The code may give the cells of a list names of their own. */
function controlAt<C extends { type: string }>(controls: Map<string, C>, path: string): C | undefined {
  // For "n3.n9" the holder is "n3"; if that is a list, the list itself counts as the control.
  const holder = controls.get(path.slice(0, path.lastIndexOf('.')));
  return controls.get(path) ?? (holder?.type === 'list' ? holder : undefined);
}

/**
 * The names are tested first because source() would try to read a folder for any name.
 */
const componentOf = (pack: string, name: string) =>
  library.names.includes(pack) && library.source(pack).definitions.has(name)
    ? library.component(`${pack}/${name}`)
    : undefined;

function* problemsOfTalk({ ShowText, RightRes }: PlotRow): Generator<string> {
  const lines = JSON.parse(ShowText) as { pos: number; text: string }[];
  if (lines.length === 0 || lines.some(({ pos, text }) => !pos || !text)) yield 'somebody says nothing';
  // An address without {job} gives the same bust three times, so a missing one is reported three
  // times.
  for (const job of [1, 2, 3]) {
    const bust = RightRes.replace('{job}', String(job));
    if (!busts.some(({ address }) => address === bust)) yield `nobody looks like ${bust}`;
  }
}
