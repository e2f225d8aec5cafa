import { loader } from './loader';
import { logError } from './log';

/** Music is streamed, one track at a time; effects are short and lie decoded in memory. */
class Sound {
  private readonly music = new Audio();
  private musicAddress = '';
  private roundsLeft = 0;

  private context?: AudioContext;
  private volume?: GainNode;
  private effectsMuted = false;
  private readonly effects = new Map<string, Promise<AudioBuffer | undefined>>();
  private readonly playing = new Set<AudioBufferSourceNode>();

  constructor() {
    this.music.onended = () => this.repeatMusic();
    this.music.onerror = () => this.giveUpMusic();
    // Browsers keep silent until the player has touched the page.
    for (const touch of ['pointerdown', 'pointerup', 'keydown']) window.addEventListener(touch, () => this.wake());
  }

  /** No rounds: for ever. The track that plays already goes on. */
  playMusic(address: string, rounds = 0): void {
    const changed = address !== this.musicAddress;
    this.musicAddress = address;
    this.music.loop = rounds <= 0;
    this.roundsLeft = rounds;
    if (changed) this.music.src = loader.urlOf(address);
    this.startMusic();
  }

  stopMusic(): void {
    this.musicAddress = '';
    this.music.pause();
    this.music.removeAttribute('src');
  }

  async playSound(address: string, rounds = 1): Promise<void> {
    const buffer = await this.effect(address);
    if (!buffer || !this.context || !this.volume) return;
    // What would have sounded before the first touch is not made up for afterwards, all at once.
    if (this.context.state !== 'running') return;
    const source = new AudioBufferSourceNode(this.context, { buffer, loop: rounds !== 1 });
    source.connect(this.volume);
    source.onended = () => this.playing.delete(source);
    this.playing.add(source);
    source.start();
    if (rounds > 1) source.stop(this.context.currentTime + buffer.duration * rounds);
  }

  stopAll(): void {
    this.stopMusic();
    for (const source of this.playing) source.stop();
  }

  get musicMuted(): boolean {
    return this.music.muted;
  }

  set musicMuted(value: boolean) {
    this.music.muted = value;
  }

  get soundMuted(): boolean {
    return this.effectsMuted;
  }

  set soundMuted(value: boolean) {
    this.effectsMuted = value;
    if (this.volume) this.volume.gain.value = value ? 0 : 1;
  }

  private startMusic(): void {
    // Refused before the first touch, which tries again.
    this.music.play().catch(() => {});
  }

  private repeatMusic(): void {
    this.roundsLeft--;
    if (this.roundsLeft > 0) this.startMusic();
  }

  private giveUpMusic(): void {
    if (this.musicAddress) logError(`Could not play ${this.musicAddress}`);
    this.musicAddress = '';
  }

  private wake(): void {
    if (this.musicAddress && this.music.paused && !this.music.ended) this.startMusic();
    if (this.context?.state === 'suspended') void this.context.resume();
  }

  private effect(address: string): Promise<AudioBuffer | undefined> {
    const known = this.effects.get(address) ?? this.decode(address);
    this.effects.set(address, known);
    return known;
  }

  private async decode(address: string): Promise<AudioBuffer | undefined> {
    const context = this.openContext();
    const bytes = await loader.load<Uint8Array>(address, { type: 'bytes' });
    if (!bytes) return undefined;
    try {
      // A copy, since decoding takes the bytes away.
      return await context.decodeAudioData(bytes.slice().buffer as ArrayBuffer);
    } catch (error) {
      logError(`Could not decode ${address}: ${error}`);
      return undefined;
    }
  }

  private openContext(): AudioContext {
    if (this.context) return this.context;
    this.context = new AudioContext();
    this.volume = new GainNode(this.context, { gain: this.effectsMuted ? 0 : 1 });
    this.volume.connect(this.context.destination);
    return this.context;
  }
}

export const sound = new Sound();
