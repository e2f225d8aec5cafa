import { type Artifact, artifacts, fragmentsFor } from '../../content/tables/collectibles';
import { RedPoint } from '../../src/constants/functions';
import type { Player } from '../framework/game';
import { share } from '../framework/shares';
import { tellRedPoint } from './redPoints';

/** The levels and fragments of the hero's artifacts. They aren't kept in the bag. */
export const relics = share('relics', () => ({
  levels: {} as Record<number, number>,
  fragments: {} as Record<number, number>,
}));

const artifactOf = new Map(
  artifacts.flatMap((artifact) => [[artifact.id, artifact] as const, [artifact.fragment, artifact] as const]),
);

export const findArtifact = (id: number) => artifacts.find((artifact) => artifact.id === id);
export const isRelic = (id: number) => artifactOf.has(id);
export const levelOf = (player: Player, { id }: Artifact) => relics(player).levels[id] ?? 0;
export const heldOf = (player: Player, { fragment }: Artifact) => relics(player).fragments[fragment] ?? 0;

/** `id` stands for a fragment or a whole artifact. An artifact that the hero already has becomes fragments. */
export function gainRelic(player: Player, id: number, num: number): void {
  const kept = relics(player);
  const artifact = artifactOf.get(id)!;
  const isWhole = id === artifact.id;
  let left = num;
  if (isWhole && !levelOf(player, artifact)) {
    kept.levels[id] = 1;
    left--;
  }
  const each = isWhole ? fragmentsFor(artifact, 1) : 1;
  kept.fragments[artifact.fragment] = heldOf(player, artifact) + left * each;
  tellRelicPoint(player);
}

/** Lit while some artifact can be raised. */
export function tellRelicPoint(player: Player): void {
  const canGrow = artifacts.some((artifact) => {
    const level = levelOf(player, artifact);
    return level < artifact.lastLevel && heldOf(player, artifact) >= fragmentsFor(artifact, level + 1);
  });
  tellRedPoint(player, RedPoint.shengQi, canGrow);
}
