import { type Card, type CardGift, cardSets, percentOf } from '../../content/tables/tavern';
import type { SceneType } from '../../src/constants/battles';
import { buildingType } from '../../src/constants/buildings';
import type { Player } from '../framework/game';
import { share } from '../framework/shares';
import { levelOf } from './buildings';

/** How often each card was upgraded. The tavern brings it at level 1. */
const cards = share('cards', () => ({ upgrades: {} as Record<number, number> }));

/** 0 while the tavern doesn't have the card yet. */
export function levelOfCard(player: Player, { id, from }: Card): number {
  return levelOf(player, buildingType.bar) < from ? 0 : 1 + (cards(player).upgrades[id] ?? 0);
}

export function upgradeCard(player: Player, { id }: Card): void {
  const { upgrades } = cards(player);
  upgrades[id] = (upgrades[id] ?? 0) + 1;
}

export interface Played {
  id: number;
  lv: number;
  gift: CardGift;
  percent: number;
}

export const playedFrom = (player: Player, hand: readonly Card[]): Played[] =>
  hand
    .map((card) => ({ id: card.id, gift: card.gift, lv: levelOfCard(player, card) }))
    .filter(({ lv }) => lv > 0)
    .map((card) => ({ ...card, percent: percentOf(card.gift, card.lv) }));

/** Only the set for that kind of battle is played. */
export const cardsFor = (player: Player, kind: SceneType) =>
  playedFrom(player, cardSets.find(({ battles }) => battles.includes(kind))?.cards ?? []);
