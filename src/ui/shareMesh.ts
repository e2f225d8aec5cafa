import { Mesh, MeshGeometry, type Texture } from 'pixi.js';

/** One corner from which the others fan out. */
const corners = 7;
const turns = [0, 45, 135, 225, 315, 360];

/** Shows a part of a picture: from the left, or clockwise like a clock's hand. Costs no mask. */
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

/** Corners beyond the hand lie on the hand. */
function sector(share: number): Point[] {
  return [[0.5, 0.5], ...turns.map((turn) => rim(Math.min(turn, share * 360)))];
}

/** Where a hand that points there leaves the square. */
function rim(degrees: number): Point {
  const x = Math.sin((degrees * Math.PI) / 180);
  const y = -Math.cos((degrees * Math.PI) / 180);
  const length = 0.5 / Math.max(Math.abs(x), Math.abs(y));
  return [0.5 + x * length, 0.5 + y * length];
}
