import { GameCommonFunc } from '../../common/game';
import type { StarRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { FrameAnimation } from '../../engine/animation';
import type { Control } from '../../ui/control';
import type { Label } from '../../ui/label';
import type { Loader } from '../../ui/loader';

const interval = 150;
const drawnAt = 72;

/** The moving picture of a star in a cell, with its name and level. One view serves its cell for every star. */
export class StarView {
  private readonly star = new FrameAnimation();
  private address = '';

  /** The picture takes the place of the control `place`. */
  constructor(
    place: Control,
    private readonly beside: { name?: Label; level?: Label; frame?: Loader; sky?: Control } = {},
  ) {
    const holder = place.parent!;
    this.star.interval = interval;
    // Goes on for every star that is loaded later.
    this.star.play('', 0, true);
    this.star.touchable = false;
    this.star.position.set(place.x, place.y);
    this.star.scale.set(place.width / drawnAt);
    holder.addChildAt(this.star, holder.children.indexOf(place));
    place.visible = false;
  }

  /** Without a star, or without a row for it, the cell is empty. */
  show(id?: number): StarRow | undefined {
    const row = id ? GameDBCfg.Instance.getStarItemCfg(id) : undefined;
    const { name, level, frame, sky } = this.beside;
    const color = GameCommonFunc.getQualityColorStr(row?.Profile ?? 0);
    if (name) write(name, row?.TemplateName ?? '', color);
    if (level) write(level, row ? `LV.${row.Level}` : '', color);
    if (frame) frame.url = row ? GameCommonFunc.getItemQualityIconURL(row.Profile) : '';
    if (sky) sky.visible = !!row;
    this.star.visible = !!row;
    if (row && row.Icon !== this.address) void this.turnInto(row.Icon);
    return row ?? undefined;
  }

  /** Hides the former star until the new one is loaded, and also if that fails. */
  private async turnInto(address: string) {
    const { star } = this;
    this.address = address;
    star.stop();
    star.renderable = false;
    await star.load(address);
    if (address !== this.address) return;
    star.renderable = star.playing;
    if (!star.playing) this.address = '';
  }
}

function write(label: Label, text: string, color: string) {
  label.text = text;
  label.color = color;
}

/** The marks on a cell of the star bag. */
export const bagCell = { lock: 'n6', closed: 'n7', chosen: 'n8', frame: 'n10' } as const;

/** The luck that the worn stars add up to. */
export const luckOf = (worn: readonly { id: number }[]) =>
  worn.reduce((sum, { id }) => sum + (GameDBCfg.Instance.getStarItemCfg(id)?.xingyunzhi ?? 0), 0);
