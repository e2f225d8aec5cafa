import { CommonCfg } from '../constants/config';
import { gameClock } from '../engine/clock';
import type { Label } from '../engine/label';
import { loader } from '../engine/loader';
import { Node } from '../engine/node';
import { createPrefab, type Prefab } from '../engine/prefab';
import { stage } from '../engine/stage';
import { storage } from '../engine/storage';
import { CommonFunc } from '../framework/common';
import { SDKHelper } from '../shell/sdk';

/** "zipversion.txt": the newest version of the resources, and the size of its archive in bytes. */
interface ZipVersion {
  zipversion: string | number;
  size: number;
}

const storedVersion = 'zipversion';
const megabyte = 1024 * 1024;
/** Milliseconds after which the game starts without having heard of a newer version. */
const patience = 15_000;

/**
 * Updates the phone's resources, then enters the game. After a failed download it stays on this screen, whose text asks the
 * player to start the game again.
 */
export async function checkUpdate(enter: () => Promise<void>): Promise<void> {
  const screen = await openScreen();
  const cdn = SDKHelper.Instance.getCDN();
  const asked = CommonFunc.doHttpRequest(`${cdn}zipversion.txt`);
  const newest = readVersion((await Promise.race([asked, CommonFunc.wait(patience, screen)])) ?? undefined);
  if (!newest) console.log('获取资源版本失败，直接进游戏');
  else if (String(newest.zipversion) !== storage.get(storedVersion)) {
    console.error('需要zip更新');
    await new Download(screen, newest.size).run(cdn, String(newest.zipversion));
  }
  const leaving = CommonFunc.wait(500, screen).then(() => screen.destroy());
  await Promise.all([enter(), leaving]);
}

async function openScreen(): Promise<Node> {
  const prefab = await loader.load<Prefab>('prefabs/DialogUpdate.json');
  const screen = prefab ? createPrefab(prefab) : new Node();
  screen.x = CommonCfg.halfScreenWidth;
  const logo = screen.children.find((child) => child instanceof Node);
  if (logo) logo.visible = false;
  const text = screen.find<Label>('LabProgress');
  if (text) text.text = '检测资源更新...';
  return stage.root.addChild(screen);
}

/** Returns nothing for an invalid answer. */
function readVersion(answer: string | undefined): ZipVersion | undefined {
  try {
    const version = JSON.parse(answer ?? '');
    return version.zipversion ? version : undefined;
  } catch {
    return undefined;
  }
}

/** The shell downloads. Its calls only store how far it is, and every frame shows that. */
class Download {
  private readonly text: Label | undefined;
  private readonly spinner: Node | undefined;
  private readonly total: number;
  private state = '';
  private value: string | number = 0;
  private finished = false;
  private dots = 0;

  constructor(screen: Node, size: number) {
    this.text = screen.find<Label>('LabProgress');
    this.spinner = screen.find('imgProgress');
    this.total = size / megabyte;
  }

  /** Resolves when the new resources are installed. Never resolves if that fails. */
  run(cdn: string, version: string): Promise<void> {
    const { updateByZip } = globalThis;
    // A shell that can't update starts the game with the resources it has.
    if (!updateByZip) return Promise.resolve();
    return new Promise((done) => {
      gameClock.frameLoop(1, this, () => this.follow(done));
      updateByZip(
        `${cdn}${version}.zip`,
        (state, value) => {
          this.state = state;
          this.value = value;
        },
        () => {
          storage.set(storedVersion, version);
          this.finished = true;
        },
      );
    });
  }

  private follow(done: () => void): void {
    if (this.spinner) this.spinner.angle += 0.15 * gameClock.delta;
    const text = this.describe();
    if (this.text && text) this.text.text = text;
    if (this.finished || this.state === 'downloadError') gameClock.clearAll(this);
    if (this.finished) done();
  }

  private describe(): string | undefined {
    if (this.state === 'downloadError') return '更新资源出错，请检查网路重新打开游戏!';
    if (this.state === 'updating') return `解压中不消耗流量${'.'.repeat(1 + (Math.floor(this.dots++ / 20) % 3))}`;
    if (this.state !== 'downloading') return undefined;
    const percent = Number(this.value);
    if (percent > 98) return '解压中不消耗流量...';
    const loaded = (percent / 100) * this.total;
    return `资源下载中${this.value}%   ${loaded.toFixed(1)}/${this.total.toFixed(1)}M`;
  }
}
