import { Mesh, MeshGeometry, type Texture } from 'pixi.js';

/** The first corner is shared by all triangles. */
const corners = 7;
const turns = [0, 45, 135, 225, 315, 360];

/** Shows a part of a picture without a mask: from the left, or clockwise from the top. */
export class ShareMesh extends Mesh<MeshGeometry> {
  constructor(texture: Texture) {
    const geometry = new MeshGeometry({
      positions: new Float32Array(corners * 2),
      uvs: new Float32Array(corners * 2),
      indices: new Uint32Array(Array.from({ length: corners - 2 }, (_, i) => [0, i + 1, i + 2]).flat()),
    });
    super({ geometry, texture });
  }

  show(share: number, turn: boolean, width: number, height: number): void {
    const points = turn ? sector(share) : strip(share);
    const { geometry } = this;
    geometry.uvs = new Float32Array(points.flat());
    geometry.positions = new Float32Array(points.flatMap(([x, y]) => [x * width, y * height]));
    this.onViewUpdate();
  }

  destroy(): void {
    this.geometry.destroy(true);
    super.destroy();
  }
}

type Point = [x: number, y: number];

function strip(share: number): Point[] {
  return [[0, 0], [share, 0], [share, 1], ...Array.from({ length: corners - 3 }, (): Point => [0, 1])];
}

/** The part clockwise from the top. Corners that aren't needed coincide with the last one. */
function sector(share: number): Point[] {
  return [[0.5, 0.5], ...turns.map((turn) => rim(Math.min(turn, share * 360)))];
}

/** The point on the picture's edge in that direction, seen from the middle. */
function rim(degrees: number): Point {
  const x = Math.sin((degrees * Math.PI) / 180);
  const y = -Math.cos((degrees * Math.PI) / 180);
  const length = 0.5 / Math.max(Math.abs(x), Math.abs(y));
  return [0.5 + x * length, 0.5 + y * length];
}
