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
  /** Nobody: a hint. */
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
  /** Behind them. */
  readonly scene?: Loader;
}

const stranger = bustOfNpc(30000);
const betweenTaps = 500;
/** As long as a line takes to read: whoever expects another one still taps for it. */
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
    // Who has joined him stands there, too, and that is another one for each calling.
    view.right.url = this.row?.RightRes?.replace('{job}', String(model(DataPlayer).job));
    if (view.scene) view.scene.url = this.row?.Scene;
    // All are painted looking to the right, and the two are to face each other.
    view.right.setPivot(0.5, 0.5).scaleX = -1;
    this.showLine();
    // Nor must the tap that was meant for whatever stood here before.
    this.patience.accepts();
    // Whoever waits for its end must not wait for one that can't be read.
    if (!lines) onEnd();
  }

  /** A tap. Two quick ones must not pass over a line. */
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
