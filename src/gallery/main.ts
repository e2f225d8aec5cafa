/*
 * Builds the view that the address names and swaps it for the one before. The menu and the arrow
 * keys merely write the address, and its `hashchange` event leads to `showView`, which also sets
 * the menu.
 */
import { stage } from '../engine/stage';
import type { Control } from '../ui/control';
import { createView, listViews } from './screens';

/**
 * Shows every component of the packages without the game: `gallery.html#Alert/DialogAlert`. The arrow keys leaf through
 * them; `?bare` leaves the list of names out.
 */
await stage.start(document.body);
document.body.classList.toggle('bare', location.search.includes('bare'));
const views = await listViews();
const menu = document.createElement('select');
menu.append(...views.map((view) => new Option(view)));
menu.onchange = () => goTo(menu.selectedIndex);
document.body.append(menu);
addEventListener('keydown', ({ key }) => {
  const step = { ArrowRight: 1, ArrowLeft: -1 }[key];
  // Adding the length keeps the index from going negative: left from 0 among 10 views gives 9.
  if (step) goTo((menu.selectedIndex + step + views.length) % views.length);
});
addEventListener('hashchange', () => void showView());

let shown: Control | undefined;
await showView();

async function showView() {
  const view = decodeURIComponent(location.hash.slice(1)) || views[0];
  delete document.body.dataset.shown;
  menu.value = view;
  const next = await createView(view, stage.width);
  // The old view goes after the new one is made, so it stays visible while packages load.
  shown?.dispose();
  shown = next;
  stage.root.addChild(next.node);
  document.body.dataset.shown = view;
}

function goTo(index: number) {
  location.hash = views[index];
}
