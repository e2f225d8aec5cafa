import { loader } from './loader';
import { logError } from './log';

interface Music {
  readonly address: string;
  /** Missing until the track is decoded. */
  source?: AudioBufferSourceNode;
}

/** Samples below this are the padding that encoders add at both ends of a file. */
const silence = 0.002;
/** Seconds within which the same effect doesn't play again: it would only be louder. */
const leastDistance = 0.05;

/** Plays one track of music and short effects. Music isn't streamed, as that leaves a gap whenever it repeats. */
class Sound {
  private context?: AudioContext;
  private musicVolume?: GainNode;
  private effectVolume?: GainNode;
  private isMusicMuted = false;
  private areEffectsMuted = false;

  private music?: Music;
  private readonly effects = new Map<string, Promise<AudioBuffer | undefined>>();
  private readonly playing = new Set<AudioBufferSourceNode>();
  private readonly playedAt = new Map<string, number>();

  constructor() {
    // Browsers play no sound before the player's first touch.
    for (const touch of ['pointerdown', 'pointerup', 'keydown']) window.addEventListener(touch, () => this.wake());
  }

  /** Repeats for ever unless `rounds` is given. Does nothing if that track plays already. */
  async playMusic(address: string, rounds = 0): Promise<void> {
    if (address === this.music?.address) return;
    this.stopMusic();
    const music: Music = { address };
    this.music = music;
    const buffer = await this.decode(address);
    if (this.music !== music) return;
    if (buffer) music.source = this.startMusic(buffer, rounds);
    else this.music = undefined;
  }

  stopMusic(): void {
    this.music?.source?.stop();
    this.music = undefined;
  }

  async playSound(address: string, rounds = 1): Promise<void> {
    const buffer = await this.effect(address);
    // Before the first touch effects are dropped, or they would all play together at that touch.
    if (!buffer || this.context?.state !== 'running') return;
    const { currentTime } = this.context;
    if (currentTime - (this.playedAt.get(address) ?? -1) < leastDistance) return;
    this.playedAt.set(address, currentTime);
    const source = new AudioBufferSourceNode(this.context, { buffer, loop: rounds !== 1 });
    source.connect(this.effectVolume!);
    source.onended = () => this.playing.delete(source);
    this.playing.add(source);
    source.start();
    if (rounds > 1) source.stop(currentTime + buffer.duration * rounds);
  }

  stopAll(): void {
    this.stopMusic();
    for (const source of this.playing) source.stop();
  }

  get musicMuted(): boolean {
    return this.isMusicMuted;
  }

  set musicMuted(value: boolean) {
    this.isMusicMuted = value;
    if (this.musicVolume) this.musicVolume.gain.value = value ? 0 : 1;
  }

  get soundMuted(): boolean {
    return this.areEffectsMuted;
  }

  set soundMuted(value: boolean) {
    this.areEffectsMuted = value;
    if (this.effectVolume) this.effectVolume.gain.value = value ? 0 : 1;
  }

  /** Before the player's first touch the music waits at its beginning. */
  private startMusic(buffer: AudioBuffer, rounds: number): AudioBufferSourceNode {
    const [loopStart, loopEnd] = findSound(buffer);
    const source = new AudioBufferSourceNode(this.context!, { buffer, loop: true, loopStart, loopEnd });
    source.connect(this.musicVolume!);
    source.onended = () => {
      if (this.music?.source === source) this.music = undefined;
    };
    if (rounds > 0) source.start(0, loopStart, (loopEnd - loopStart) * rounds);
    else source.start(0, loopStart);
    return source;
  }

  private wake(): void {
    if (this.context && this.context.state !== 'running') void this.context.resume();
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
      // A copy, since decoding empties the buffer.
      return await context.decodeAudioData(bytes.slice().buffer as ArrayBuffer);
    } catch (error) {
      logError(`Could not decode ${address}: ${error}`);
      return undefined;
    }
  }

  private openContext(): AudioContext {
    if (this.context) return this.context;
    const context = new AudioContext();
    const openVolume = (isMuted: boolean) => {
      const volume = new GainNode(context, { gain: isMuted ? 0 : 1 });
      volume.connect(context.destination);
      return volume;
    };
    this.context = context;
    this.musicVolume = openVolume(this.isMusicMuted);
    this.effectVolume = openVolume(this.areEffectsMuted);
    return context;
  }
}

/** The part without the silence at both ends, in seconds. */
function findSound(buffer: AudioBuffer): [from: number, to: number] {
  const samples = buffer.getChannelData(0);
  const isHeard = (value: number) => Math.abs(value) > silence;
  const from = Math.max(samples.findIndex(isHeard), 0);
  const to = samples.findLastIndex(isHeard) + 1 || samples.length;
  return [from / buffer.sampleRate, to / buffer.sampleRate];
}

export const sound = new Sound();
