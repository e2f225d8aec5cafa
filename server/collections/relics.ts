/*
 * Digs for fragments of artifacts and spends them on raising the artifacts level by level. A dig
 * turns scrolls into fragments; raising and awakening both end in one function that checks the
 * cost, takes the fragments and stores the new level. The levels feed the hero's strength through
 * a function registered on loading. One message carries all requests, and its type decides what
 * its id means.
 */
import {
  type Artifact,
  artifacts,
  fragmentsFor,
  gainsOf,
  scrollsADig,
  siteOffset,
  sites,
} from '../../content/tables/collectibles';
import { drawFrom, finds, findsADig } from '../../content/tables/luck';
import { ArtifactRequest as Ask } from '../../src/constants/collections';
import { ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { attributeIds, strengthenBy, tellStrength } from '../data/hero';
import { takeKinds, tellBag } from '../data/items';
import { findArtifact, gainRelic, heldOf, levelOf, relics, tellRelicPoint } from '../data/relics';
import { counted, type Reward, sumUp } from '../data/rewards';
import type { Game, Player } from '../framework/game';
import { draw } from '../framework/random';

/**
 * Maps the column names used by the tables to the numbers that the client knows.
 */
const numbers = new Map(attributeIds);
const gainsAt = (artifact: Artifact, level: number) =>
  gainsOf(artifact, level).map(([column, shuxingnum]) => ({ shuxingid: numbers.get(column)!, shuxingnum }));

strengthenBy((player) => artifacts.flatMap((artifact) => gainsAt(artifact, levelOf(player, artifact))));

export default (game: Game) => {
  game.onEnter(tellRelicPoint);

  // Both ends are included: from 2 to 4 the random number is multiplied by 3, giving 0, 1 or 2 on
  // top of 2.
  const between = (least: number, most: number) => least + Math.floor(game.random() * (most - least + 1));

  // Draws the quality first and an artifact of that quality second. The Set enters a quality once
  // however many artifacts share it, so a site with many artifacts of one quality does not make
  // that quality likelier.
  function find(site: readonly Artifact[]): Reward {
    const quality = drawFrom(
      [...new Set(site.map((artifact) => artifact.quality))].map((one) => [one, finds[one].part] as const),
      game.random,
    );
    const alike = site.filter((artifact) => artifact.quality === quality);
    const { least, most } = finds[quality];
    return { id: draw(alike, game.random).fragment, num: between(least, most) };
  }

  function dig(player: Player, siteId: number, times: number): void {
    // The request carries the scroll's item id raised by siteOffset. The distance of that scroll
    // from the power scroll is the index of the site.
    const scroll = siteId - siteOffset;
    const site = sites[scroll - ItemId.powerScroll];
    // The negated comparison also refuses NaN, which a test for less than 1 would let through.
    // Scrolls are taken last, once the site and the number are known to be good.
    if (!site || !(times >= 1) || !takeKinds(player, [{ id: scroll, num: times * scrollsADig }])) {
      player.tip('卷轴不够');
      return;
    }
    const found = sumUp(Array.from({ length: times * findsADig }, () => find(site)));
    tellBag(player);
    for (const { id, num } of found) gainRelic(player, id, num);
    player.send(new Msg.shenqidancichoujiang({ bg: found.map(counted) }));
    player.did('digRelic', times);
  }

  /** Raises it by one level, from 0 on; the last step awakens it. */
  function raise(player: Player, artifact: Artifact): void {
    // With a last level of 5, a step from 3 to 4 is made here, while one from 4 to 5 is left to
    // awaken.
    const next = levelOf(player, artifact) + 1;
    if (next < artifact.lastLevel) grow(player, artifact, [artifact], next);
  }

  /** Awakens it, also with fragments that finished artifacts no longer need. */
  function awaken(player: Player, artifact: Artifact): void {
    // Awakening starts from the level just below the last. The artifact itself is thus not yet
    // finished, and isDone cannot put it among the lenders a second time.
    if (levelOf(player, artifact) !== artifact.lastLevel - 1) return;
    const isDone = (other: Artifact) =>
      other.quality === artifact.quality && levelOf(player, other) === other.lastLevel;
    grow(player, artifact, [artifact, ...artifacts.filter(isDone)], artifact.lastLevel);
  }

  // The sum is checked before anything is taken, so a refusal leaves all fragments alone. Lenders
  // pay in order, the artifact itself first: if 10 are needed, it holds 6 and the next holds 7,
  // then 6 and 4 are taken and 3 remain.
  function grow(player: Player, artifact: Artifact, lenders: readonly Artifact[], level: number): void {
    const kept = relics(player);
    let left = fragmentsFor(artifact, level);
    if (lenders.reduce((sum, lender) => sum + heldOf(player, lender), 0) < left) {
      player.tip('碎片不足');
      return;
    }
    for (const lender of lenders) {
      const taken = Math.min(heldOf(player, lender), left);
      kept.fragments[lender.fragment] = heldOf(player, lender) - taken;
      left -= taken;
    }
    // The strength is worked out from this level, so it is stored before the strength is told.
    kept.levels[artifact.id] = level;
    tellStrength(player);
    tellRelicPoint(player);
    player.did('raiseRelic');
  }

  function tellFragments(player: Player): void {
    const held = artifacts.filter((artifact) => heldOf(player, artifact) > 0);
    player.send(
      new Msg.shenqisuipianbaoguoret({
        bg: held.map((artifact) => ({ id: artifact.fragment, n: heldOf(player, artifact) })),
      }),
    );
  }

  function tellAll(player: Player): void {
    const sqshuju = artifacts.map((artifact) => {
      const lv = levelOf(player, artifact);
      const step = lv < artifact.lastLevel ? { xhid: artifact.fragment, xhn: fragmentsFor(artifact, lv + 1) } : {};
      return { id: artifact.id, lv, maxlv: artifact.lastLevel, dqsx: gainsAt(artifact, lv), ...step };
    });
    player.send(new Msg.shengqisuoyoushujuret({ sqshuju }));
  }

  function tellOne(player: Player, artifact: Artifact): void {
    const { id, lastLevel } = artifact;
    const lv = levelOf(player, artifact);
    // At the last level there is no next one, so the same gains are shown twice.
    const xjsx = gainsAt(artifact, Math.min(lv + 1, lastLevel));
    player.send(new Msg.shengqishujudange({ id, lv, maxlv: lastLevel, dqsx: gainsAt(artifact, lv), xjsx }));
  }

  // Digging and the two lists come before the check for an artifact, because their id need not
  // name one: for a dig it is a site.
  game.on('shenqimianban', (player, { type, id, num, lv }) => {
    const artifact = findArtifact(id);
    if (type === Ask.dig) dig(player, id, num);
    else if (type === Ask.fragments) tellFragments(player);
    else if (type === Ask.all) tellAll(player);
    else if (!artifact) player.tip('没有这样的神器');
    else if (type === Ask.detail) tellOne(player, artifact);
    else if (type === Ask.preview) {
      const level = Math.min(Math.max(lv, 1), artifact.lastLevel);
      player.send(new Msg.shengqizuizhongshuxing({ dqsx: gainsAt(artifact, level) }));
    } else if (type === Ask.upgrade || type === Ask.awaken) {
      if (type === Ask.upgrade) raise(player, artifact);
      else awaken(player, artifact);
      tellFragments(player);
    }
  });
};
