import { CommonCfg } from '../../constants/config';
import { loader } from '../../engine/loader';
import type { Node } from '../../engine/node';
import { Picture } from '../../engine/picture';

/** All tiles of a town would fill a phone's memory. Little more than half of these are near the camera at most. */
const mostKept = 96;

/** The picture of a map: a mosaic that is fetched round the camera and kept for a while. */
export class TileWindow {
  private readonly tiles = new Map<string, Picture>();
  private near: Picture[] = [];
  private lastTileX = -1;
  private lastTileY = -1;
  /** The visible columns and rows. NaN equals no number, so it forces the next `show` to check all tiles. */
  private sight = { left: Number.NaN, right: 0, top: 0, bottom: 0 };

  constructor(
    private readonly root: Node,
    private readonly folder: string | number,
    private readonly pixelWidth: number,
    private readonly pixelHeight: number,
  ) {}

  /** To be called in every frame with the middle of the view. */
  refresh(x: number, y: number): void {
    const tileX = Math.ceil(x / CommonCfg.mapTileSize);
    const tileY = Math.ceil(y / CommonCfg.mapTileSize);
    if (tileX !== this.lastTileX || tileY !== this.lastTileY) this.gather(tileX, tileY);
    this.show(x, y);
  }

  /** Hides the tiles that are out of sight. */
  private show(x: number, y: number): void {
    const { mapTileSize, halfScreenWidth, halfScreenHeight } = CommonCfg;
    // With a point to spare, since the view is drawn from a whole pixel.
    const left = Math.floor((x - halfScreenWidth - 1) / mapTileSize);
    const right = Math.floor((x + halfScreenWidth + 1) / mapTileSize);
    const top = Math.floor((y - halfScreenHeight - 1) / mapTileSize);
    const bottom = Math.floor((y + halfScreenHeight + 1) / mapTileSize);
    const { sight } = this;
    if (left === sight.left && right === sight.right && top === sight.top && bottom === sight.bottom) return;
    this.sight = { left, right, top, bottom };
    for (const tile of this.near) {
      const column = tile.x / mapTileSize;
      const row = tile.y / mapTileSize;
      tile.visible = column >= left && column <= right && row >= top && row <= bottom;
    }
  }

  /** The tiles that are in sight, or soon may be. */
  private gather(tileX: number, tileY: number): void {
    const { mapTileSize, mapviewRadiusX, mapviewRadiusY } = CommonCfg;
    this.lastTileX = tileX;
    this.lastTileY = tileY;
    for (const tile of this.near) tile.visible = false;
    const endColumn = Math.min(this.pixelWidth / mapTileSize, tileX + mapviewRadiusX);
    const endRow = Math.min(this.pixelHeight / mapTileSize, tileY + mapviewRadiusY);
    const places: [column: number, row: number][] = [];
    // The camera is over the column before `tileX`. On a wide screen the leftmost of these columns is in sight at once.
    for (let column = Math.max(0, tileX - 1 - mapviewRadiusX); column < endColumn; column++) {
      for (let row = Math.max(0, tileY - mapviewRadiusY); row < endRow; row++) places.push([column, row]);
    }
    // Those in sight are fetched first.
    const distance = ([column, row]: [number, number]) => Math.hypot(column + 1 - tileX, row + 1 - tileY);
    places.sort((a, b) => distance(a) - distance(b));
    this.near = places.map(([column, row]) => this.tileAt(column, row));
    this.sight.left = Number.NaN;
    this.forgetOldest();
  }

  private tileAt(column: number, row: number): Picture {
    const address = `map/${this.folder}/${column + 1}-${row + 1}.jpg`;
    const tile = this.tiles.get(address) ?? this.newTile(address, column, row);
    // Moves the tile to the end of the map: `forgetOldest` begins at its start.
    this.tiles.delete(address);
    this.tiles.set(address, tile);
    return tile;
  }

  private newTile(address: string, column: number, row: number): Picture {
    const { mapTileSize } = CommonCfg;
    const tile = this.root.addChild(new Picture(address));
    tile.position.set(column * mapTileSize, row * mapTileSize);
    // Tiles of any sharpness fill their place.
    tile.width = mapTileSize;
    tile.height = mapTileSize;
    return tile;
  }

  private forgetOldest(): void {
    for (const [address, tile] of this.tiles) {
      if (this.tiles.size <= mostKept) return;
      this.tiles.delete(address);
      tile.destroy();
      loader.drop(address);
    }
  }
}
