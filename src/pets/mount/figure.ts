import type { MountRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { FrameAnimation } from '../../engine/animation';
import type { Control } from '../../ui/control';

/** The scale of a mount, and its position relative to its marker. */
interface Stand {
  readonly scale: number;
  readonly x: number;
  readonly y: number;
}

export const standInCell = ({ scale, offsetX, offsetY }: MountRow): Stand => ({ scale, x: offsetX, y: offsetY });
export const standAlone = ({ Outscale, OutsetX, OutsetY }: MountRow): Stand => ({
  scale: Outscale,
  x: OutsetX,
  y: OutsetY,
});

/** An animated mount at a marker of a screen or of a list's cell. */
export class MountFigure {
  private readonly figure = new FrameAnimation();
  private look = 0;

  constructor(
    marker: Control,
    private readonly standOf: (row: MountRow) => Stand,
  ) {
    this.figure.interval = 150;
    marker.node.addChild(this.figure);
  }

  /** Of several looks asked for in a row the last one stays, whichever is loaded first. */
  async show(look: number) {
    if (look === this.look) return;
    const tables = GameDBCfg.Instance;
    const [row, feature] = [tables.getMountCfg(look), tables.getFeatureCfg(look)];
    if (!row || !feature) return;
    this.look = look;
    // The new look's name is shown already: until it is loaded, the former one is hidden.
    this.figure.renderable = false;
    await this.figure.load(feature.neiguanrespath);
    if (look !== this.look) return;
    this.figure.renderable = true;
    const { scale, x, y } = this.standOf(row);
    this.figure.scale.set(scale);
    this.figure.position.set(x, y);
    this.figure.play('', 0, true);
  }

  set visible(value: boolean) {
    this.figure.visible = value;
  }
}
