/*
 * Scales the plain down to a small picture and a tap back up to the plain. Points come as cells
 * and are placed when the panel is resumed; the hero's place comes as shares that ResBattleScene
 * keeps in static fields, and a timer reads them again and again. A tap goes the other way: it
 * becomes shares of the picture and leaves as a moveToPos event.
 */
import { GameEventType } from '../../constants/events';
import { DataResBattle } from '../../data/competition/resBattle';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { raise } from '../../framework/events';
import { BasePanel } from '../../framework/panel';
import type { ClickEvent, Control } from '../../ui/control';
import { createComponent } from '../../ui/packages';
import { ResBattleScene } from './scene';

/** The types of the best points, which the map marks. */
const marked = [3, 6];
/** The plain's size in cells. */
const size = { columns: 109, rows: 108 };

/** The small map of the plain, with its best points. A tap sends the hero there. */
export class PanelResMap extends BasePanel<'PlunderResources.Dialogditu'> {
  private readonly player = createComponent('PlunderResources', 'Comziji');
  private points: Control[] = [];

  onInit() {
    this.root.fullScreen();
    this.getControl('back').onClick(this.hide, this);
    this.getControl('map').onClick(this.goToPlace, this);
    // Markers are placed by their foot.
    this.player.setPivot(0.5, 1, true);
    this.getControl('map').addChild(this.player);
  }

  onResume() {
    // The markers of the last showing go first, or each resume would lay another set over them.
    // Without data the new list is empty.
    for (const point of this.points) point.dispose();
    const best = model(DataResBattle).data?.sj.filter(({ type }) => marked.includes(type)) ?? [];
    this.points = best.map((point) => this.mark(point));
    this.showPlayer();
    gameClock.loop(200, this, this.showPlayer);
  }

  private mark({ x, y }: { x: number; y: number }) {
    const map = this.getControl('map');
    const marker = createComponent('PlunderResources', 'Comdian');
    marker.setPivot(0.5, 1, true);
    // On a map 545 wide and 540 high, cell (18, 55) lands at (90, 275).
    marker.setPosition((map.width * x) / size.columns, (map.height * y) / size.rows);
    // The hero's marker was added last, in onInit; inserting at its index keeps him above the
    // points.
    return map.addChildAt(marker, map.children.length - 1);
  }

  private showPlayer() {
    const { width, height } = this.getControl('map');
    this.player.setPosition(ResBattleScene.playerX * width, ResBattleScene.playerY * height);
  }

  private goToPlace({ x, y }: ClickEvent) {
    const map = this.getControl('map');
    const place = map.stageToLocal(x, y);
    raise(GameEventType.moveToPos, { perX: place.x / map.width, perY: place.y / map.height });
  }

  onPause() {
    // Ends the loop that onResume began for this panel.
    gameClock.clearAll(this);
  }
}
