import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { Log } from '../framework/log';
import type { Label } from '../ui/label';
import type { Loader } from '../ui/loader';
import { holdLastTap } from '../ui/touch';
import { Patience } from './patience';
import { bustOf, bustOfNpc } from './portraits';

enum Speaker {
  player = 1,
  /** Nobody speaks: the line is a hint. */
  hint = 3,
}

interface Line {
  pos: number;
  text: string;
}

export interface TalkView {
  readonly left: Loader;
  readonly right: Loader;
  readonly name: Label;
  readonly text: { text: string };
  /** The picture behind the speakers. */
  readonly scene?: Loader;
}

const stranger = bustOfNpc(30000);
const betweenTaps = 500;
/** After the last line a player may still tap for another one. Such taps must not hit what comes next. */
const untilMissed = 1500;

/** A conversation of the plot table, one line at a time. */
export class Talk {
  private readonly row;
  private readonly lines: readonly Line[];
  private index = 0;
  private readonly patience = new Patience(betweenTaps);

  constructor(
    plotid: number,
    private readonly view: TalkView,
    private readonly onEnd: () => void,
  ) {
    this.row = GameDBCfg.Instance.getPlotCfg(plotid);
    const lines = readLines(plotid, this.row?.ShowText);
    this.lines = lines ?? [];
    // The speaker may be the hero who joins the player, and that one depends on the player's job.
    view.right.url = this.row?.RightRes?.replace('{job}', String(model(DataPlayer).job));
    if (view.scene) view.scene.url = this.row?.Scene;
    // All portraits look to the right: this one is mirrored, so that the two face each other.
    view.right.setPivot(0.5, 0.5).scaleX = -1;
    this.showLine();
    // A quick tap that was meant for the former screen must not pass over the first line.
    this.patience.accepts();
    // A talk that can't be read ends at once: something may wait for its end.
    if (!lines) onEnd();
  }

  /** To be called at each tap. The second of two quick taps is ignored, so that no line is passed over. */
  next() {
    if (!this.patience.accepts()) return;
    this.index++;
    this.showLine();
    if (this.index < this.lines.length) return;
    holdLastTap(untilMissed);
    this.onEnd();
  }

  private showLine() {
    const line = this.lines[this.index];
    if (!line) return;
    const { left, right, name, text } = this.view;
    const { pos } = line;
    left.visible = pos === Speaker.player;
    right.visible = pos !== Speaker.player && pos !== Speaker.hint;
    if (left.visible) left.url = this.playersBust;
    name.text = left.visible ? `${model(DataPlayer).roleName}:` : right.visible ? (this.row?.Rightname ?? '') : '提示:';
    text.text = line.text;
  }

  private get playersBust() {
    return this.row?.LeftRes ? stranger : bustOf(model(DataPlayer).looks);
  }
}

function readLines(plotid: number, text?: string): Line[] | undefined {
  try {
    const lines = JSON.parse(text ?? '');
    if (Array.isArray(lines)) return lines;
  } catch {}
  Log.error(`剧情对话无法播放  ${plotid}`);
  return undefined;
}
