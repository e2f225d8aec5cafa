import { clamp } from '../draw';

/** How a monster is moved and stretched as a whole; its own drawing moves legs, wings and mouth by these. */
export interface Motion {
  x: number;
  y: number;
  stretchX: number;
  stretchY: number;
  angle: number;
  /** Degrees through one round of steps or wing beats. */
  phase: number;
  mouth: number;
  hurt: boolean;
  /** Runs or strikes: the legs reach out. */
  lively: boolean;
}

export const monsterClips: Record<string, { frames: number; loop: boolean }> = {
  stand: { frames: 8, loop: true },
  hold: { frames: 8, loop: true },
  run: { frames: 8, loop: true },
  attack: { frames: 9, loop: false },
  skill: { frames: 10, loop: false },
  beaten: { frames: 5, loop: false },
  die: { frames: 8, loop: false },
  show: { frames: 10, loop: false },
};

/** Rises from 0 to 1 and falls again between two moments. */
const hump = (moment: number, from: number, to: number) =>
  Math.max(0, Math.sin(clamp((moment - from) / (to - from)) * Math.PI));

export function motionOf(clip: string, frame: number): Motion {
  const { frames, loop } = monsterClips[clip];
  const moment = loop ? frame / frames : frame / (frames - 1);
  const wave = Math.sin((frame / frames) * Math.PI * 2);
  const still = { x: 0, y: 0, stretchX: 1, stretchY: 1, angle: 0, mouth: 0, hurt: false, lively: false };
  const base: Motion = { ...still, phase: (frame / frames) * 360 };
  switch (clip) {
    case 'stand':
      return { ...base, stretchY: 1 + wave * 0.035, stretchX: 1 - wave * 0.025 };
    case 'hold':
      return { ...base, stretchY: 0.9 + wave * 0.02, stretchX: 1.06, x: wave * 1.5, mouth: 0.4 };
    case 'run': {
      const hop = Math.abs(wave);
      return { ...base, y: hop * 9, stretchY: 1 + hop * 0.06, angle: 4 * wave, lively: true };
    }
    case 'attack': {
      const gather = hump(moment, 0, 0.45);
      const strike = hump(moment, 0.36, 1);
      return {
        ...base,
        x: -16 * gather + 38 * strike,
        y: 10 * strike,
        stretchX: 1 - 0.12 * gather + 0.16 * strike,
        stretchY: 1 + 0.08 * gather - 0.08 * strike,
        angle: -13 * gather + 13 * strike,
        mouth: strike,
        lively: strike > 0.1,
      };
    }
    case 'skill': {
      const crouch = hump(moment, 0, 0.35);
      const rise = hump(moment, 0.2, 1);
      return {
        ...base,
        phase: base.phase * 2,
        y: 26 * rise,
        stretchY: 1 - 0.18 * crouch + 0.1 * rise,
        stretchX: 1 + 0.12 * crouch,
        angle: Math.sin(moment * 25) * 3 * rise,
        mouth: rise,
        lively: rise > 0.1,
      };
    }
    case 'beaten': {
      const blow = hump(moment, -0.4, 1.1);
      return { ...base, x: -16 * blow, angle: -14 * blow, stretchX: 1 - 0.08 * blow, hurt: true };
    }
    case 'die':
      return {
        ...base,
        phase: 0,
        x: -10 * moment,
        angle: -16 * moment,
        stretchY: 1 - 0.66 * moment * moment,
        stretchX: 1 + 0.22 * moment,
        hurt: true,
      };
    default:
      return {
        ...base,
        y: 20 * Math.abs(Math.sin(moment * Math.PI * 2)),
        stretchY: 1 + 0.08 * Math.sin(moment * Math.PI * 4),
        mouth: moment > 0.15 ? 1 : 0,
      };
  }
}
