import { CommonCfg } from '../../constants/config';
import { loader } from '../../engine/loader';
import type { Node } from '../../engine/node';
import type { Point } from '../../engine/point';
import { Grid } from './grid';
import { type CellFlags, readMapFile } from './mapFile';
import { TileWindow } from './tiles';

const walkable = 1;

/** A map to walk on: its picture, and what may be done on each of its cells. */
export class TileMap {
  flag: CellFlags = [];
  grid = new Grid(0, 0);
  mapWidth = 0;
  mapHeight = 0;
  mapPixelWidth = 0;
  mapPixelHeight = 0;

  private tiles?: TileWindow;

  constructor(
    readonly mapID: number,
    private readonly root: Node,
  ) {}

  /** Rejects if the map's file is missing or broken: without it nobody could walk. */
  async loadMapSetting(): Promise<void> {
    const address = `map/${this.mapID}/${this.mapID}.bin`;
    const bytes = await loader.load<Uint8Array>(address);
    if (!bytes) throw new Error(`There is no ${address}`);
    this.flag = readMapFile(bytes);
    this.mapWidth = this.flag.length;
    this.mapHeight = this.flag[0]?.length ?? 0;
    this.mapPixelWidth = this.mapWidth * CommonCfg.gridSizeWidth;
    this.mapPixelHeight = this.mapHeight * CommonCfg.gridSizeHeight;
    this.grid = new Grid(this.mapWidth, this.mapHeight);
    this.flag.forEach((column, x) => column.forEach((flag, y) => this.grid.setWalkable(x, y, this.checkCanWalk(flag))));
    this.tiles = new TileWindow(this.root, this.mapID, this.mapPixelWidth, this.mapPixelHeight);
  }

  checkCanWalk(flag: number): boolean {
    return (flag & walkable) !== 0;
  }

  /** To be called in every frame with the middle of the view. */
  refreshMap(centre: Point): void {
    this.tiles?.refresh(centre.x, centre.y);
  }
}
