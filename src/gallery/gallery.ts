/**
 * Shows everything that the content build has made. The address names the entry: `gallery.html#Screens:Alert/DialogAlert`.
 * With `?bare` the stage fills the page.
 */
import { Graphics } from 'pixi.js';
import { Node } from '../engine/node';
import { stage } from '../engine/stage';
import type { Entry, Section } from './section';

/**
 * Loaded eagerly, so the sections are at hand when the first address is read.
 */
const modules = import.meta.glob<{ default: Section }>('./sections/*.ts', { eager: true });
const sections = Object.values(modules).map((module) => module.default);
const backdrops = ['#7fae62', '#1d2230', '#f2efe6', '#8a7a66'];

const element = (id: string) => document.getElementById(id)!;
const search = element('search') as HTMLInputElement;

let section = sections[0];
let entries: Entry[] = [];
let entry: Entry | undefined;
let backdrop = location.search === '?bare' ? 1 : 0;
let cleanUp: unknown;
/**
 * The end of the chain of steps. Each step starts when the one before has settled, so two steps
 * never fill the stage at once.
 */
let turn = Promise.resolve();

document.body.classList.toggle('bare', location.search === '?bare');
await stage.start(element('stage'));
window.addEventListener('hashchange', () => inTurn(openAddress));
window.addEventListener('keydown', onKey);
search.addEventListener('input', listEntries);
// The browser sends no `hashchange` for the address the page was opened with.
inTurn(openAddress);

/** Runs one step after the other. If one fails, the next still runs. */
function inTurn(step: () => Promise<void>) {
  turn = turn.then(step).catch((error) => console.error(error));
}

/**
 * Makes the page match the address as it is when this step's turn comes. After several quick key
 * presses the first step may thus jump to the last address, and the others find it already shown
 * and return.
 */
async function openAddress() {
  // Splits at the first colon, so an id may contain more of them: `Screens:Alert/DialogAlert`
  // gives `Screens` and `Alert/DialogAlert`. An empty address leads to the first entry of the
  // first section.
  const [title, id] = decodeURIComponent(location.hash.slice(1)).split(/:(.*)/);
  const asked = sections.find((candidate) => candidate.title === title) ?? sections[0];
  // `section` is preset, so the empty list is what makes the first call fetch the entries.
  if (asked !== section || entries.length === 0) {
    section = asked;
    entries = await section.entries();
    search.value = '';
  }
  const next = entries.find((candidate) => candidate.id === id) ?? entries[0];
  if (next === entry) return;
  entry = next;
  listSections();
  listEntries();
  await show();
}

/**
 * Changes the address and nothing else; the `hashchange` listener then does the showing.
 */
function open(next: Section, id = '') {
  location.hash = encodeURIComponent(`${next.title}:${id}`);
}

function listSections() {
  element('sections').replaceChildren(
    ...sections.map((each) => button(each.title, each === section, () => open(each))),
  );
}

function listEntries() {
  let group: string | undefined;
  const rows = found().flatMap((each) => {
    const row = button(each.label, each === entry, () => open(section, each.id));
    row.dataset.entry = each.id;
    // A heading appears where the group differs from the row above, so entries of a group must be
    // adjacent to share one.
    if (each.group === group) return [row];
    group = each.group;
    const heading = document.createElement('h2');
    heading.textContent = group ?? '';
    return [heading, row];
  });
  element('entries').replaceChildren(...rows);
  element('entries').querySelector('.on')?.scrollIntoView({ block: 'nearest' });
}

function found() {
  // Each word must occur in the id or label, in any order. An empty search yields one empty word,
  // which every text contains, so all entries stay.
  const words = search.value.toLowerCase().split(/\s+/);
  return entries.filter(({ id, label }) => words.every((word) => `${id} ${label}`.toLowerCase().includes(word)));
}

function button(text: string, on: boolean, press: () => void) {
  const made = document.createElement('button');
  made.textContent = text;
  made.title = text;
  made.className = on ? 'on' : '';
  made.addEventListener('click', press);
  return made;
}

/**
 * Clears the stage and the sheet, then lets the section fill them. `data-shown` is absent until
 * the section has finished.
 */
async function show() {
  const shown = entry;
  delete document.body.dataset.shown;
  if (typeof cleanUp === 'function') cleanUp();
  cleanUp = undefined;
  // Iterates over a copy, because destroying a child takes it out of the list.
  for (const child of [...stage.root.children]) child.destroy({ children: true });
  element('sheet').replaceChildren();

  const { width, height } = stage;
  stage.root.addChild(new Graphics().rect(0, 0, width, height).fill(backdrops[backdrop]));
  const root = stage.root.addChild(new Node());
  if (!shown) return;
  cleanUp = await section.show(shown, { root, width, height, sheet: element('sheet') });
  document.body.dataset.shown = shown.id;
}

function onKey(event: KeyboardEvent) {
  const typing = document.activeElement === search;
  const step = { ArrowUp: -1, ArrowDown: 1 }[event.key];
  // Left from the first section gives -1, as `%` keeps the sign, and `at(-1)` is the last section.
  // While typing, these keys are left to the text cursor.
  const turn = { ArrowLeft: -1, ArrowRight: 1 }[event.key];
  if (step) leaf(step);
  else if (turn && !typing) open(sections.at((sections.indexOf(section) + turn) % sections.length)!);
  else if (event.key === '/' && !typing) search.focus();
  else if (event.key === 'b' && !typing) {
    backdrop = (backdrop + 1) % backdrops.length;
    // Queued like a change of address, so it can't empty the stage while an entry is still being
    // built.
    inTurn(show);
  } else return;
  // Keeps the `/` out of the search box it has just focused, and the arrows from scrolling.
  event.preventDefault();
}

function leaf(step: number) {
  const rows = found();
  // At either end of the list nothing happens. If the search hides the current entry, its index is
  // -1: down gives row 0, up gives row -2, which doesn't exist, and so falls back to row 0.
  const next = rows[rows.indexOf(entry!) + step] ?? (rows.includes(entry!) ? undefined : rows[0]);
  if (next) open(section, next.id);
}
