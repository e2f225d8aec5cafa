import { callCompanion } from '../../actors/companions';
import { EntityFactroy } from '../../actors/factory';
import { FightPlayerRenderCom } from '../../actors/fight/looks';
import { lookAddress } from '../../actors/fight/setup';
import { DataGuaiGuai } from '../../data/pets/companions';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { DataBuDui } from '../../data/troops/troops';
import { CommonFunc } from '../../framework/common';
import { model } from '../../framework/data';
import type { Entity } from '../../framework/entity';
import type { Control } from '../../ui/control';
import { createFromUrl } from '../../ui/packages';

type Place = readonly [x: number, y: number];
type Line = 'first' | 'second';

/**
 * Where the figures' feet stand. There are two slanting lines, the first one at the right: heroes in the middle of a line,
 * troops or monster companions at its ends.
 */
const heroes: Record<Line, Place> = { first: [446, 226], second: [226, 226] };
const secondRoles: Record<Line, Place> = { first: [399, 306], second: [179, 306] };
const troops: Record<Line, Place[]> = {
  first: [
    [493, 146],
    [352, 386],
  ],
  second: [
    [273, 146],
    [132, 386],
  ],
};
const companions: Record<Line, Place[]> = {
  first: [
    [485, 150],
    [335, 365],
  ],
  second: [
    [250, 150],
    [110, 365],
  ],
};

/** From the lower edge of a troop's clip to its soles. */
const soles = 18;
/** Small enough that nobody hides the figure behind. */
const size = 0.72;

interface Looks {
  job: number;
  sex: number;
  clothes: number;
  weapon: number;
}

/** Shows everybody who fights for the player, lined up in the chosen formation. */
export class Parade {
  private readonly data = model(DataBuDui);
  private hero?: Entity;
  private secondRole?: Entity;
  private readonly monsters = new Map<number, Entity>();
  private readonly troops = new Map<number, Control[]>();

  constructor(private readonly field: Control) {}

  refresh() {
    const { looks, looksOfSecondRole, isHaveSecondRole } = model(DataPlayer);
    this.hero ??= this.dress(looks);
    if (isHaveSecondRole) this.secondRole ??= this.dress(looksOfSecondRole);
    this.lineUp();
  }

  /** Figures that exist already are only moved. */
  lineUp() {
    const formation = this.data.playerPos ?? 1;
    const heroLine: Line = formation <= 2 ? 'first' : 'second';
    const [troopLine, companionLine]: Line[] = formation % 2 === 1 ? ['first', 'second'] : ['second', 'first'];
    this.hero?.setPosition(...heroes[heroLine]);
    this.secondRole?.setPosition(...secondRoles[heroLine]);
    this.showTroop(troops[troopLine]);
    this.showCompanions(companions[companionLine]);
    // Figures further down stand in front.
    const { node } = this.field;
    node.addChild(...[...node.children].sort((a, b) => a.y - b.y));
  }

  private dress({ job, sex, clothes, weapon }: Looks) {
    const entity = EntityFactroy.createShowPlayer();
    const render = entity.getCom(FightPlayerRenderCom)!;
    render.job = job;
    render.sex = sex;
    const [body, arms] = [clothes, weapon].map((look) => lookAddress(GameDBCfg.Instance.getFeatureCfg(look), sex));
    void Promise.all([render.changeFeature(body), render.changeWeapon(arms)]).then(() => render.play('stand'));
    entity.gameObject.scale.set(size);
    this.field.node.addChild(entity.gameObject);
    return entity;
  }

  private showTroop(places: readonly Place[]) {
    for (const figures of this.troops.values()) for (const figure of figures) figure.visible = false;
    const { chuZhanId } = this.data;
    if (!chuZhanId) return;
    const figures = this.troops.get(chuZhanId) ?? places.flatMap(() => this.figureOf(chuZhanId) ?? []);
    this.troops.set(chuZhanId, figures);
    for (const [i, figure] of figures.entries()) {
      figure.setPosition(...places[i]);
      figure.visible = true;
    }
  }

  private figureOf(troop: number) {
    const figure = createFromUrl(`ui://budui/${troop}_idle`);
    if (!figure) return undefined;
    figure.setPivot(0.5, 1 - soles / figure.height, true);
    figure.setScale(size);
    CommonFunc.setSpriteColor(figure.node, this.data.getBuiDuiColor(troop));
    this.field.node.addChild(figure.node);
    return figure;
  }

  private showCompanions(places: readonly Place[]) {
    const { mainBattleMonsterID, assistantBattleMonsterID } = model(DataGuaiGuai);
    for (const monster of this.monsters.values()) monster.gameObject.visible = false;
    for (const [i, id] of [mainBattleMonsterID, assistantBattleMonsterID].entries()) {
      const monster = id ? (this.monsters.get(id) ?? this.call(id)) : undefined;
      if (!monster) continue;
      monster.gameObject.visible = true;
      monster.setPosition(...places[i]);
    }
  }

  private call(id: number) {
    const entity = callCompanion(id)?.entity;
    if (!entity) return undefined;
    this.field.node.addChild(entity.gameObject);
    this.monsters.set(id, entity);
    return entity;
  }

  destroy() {
    for (const entity of [this.hero, this.secondRole, ...this.monsters.values()]) entity?.destroy();
    for (const figures of this.troops.values()) for (const figure of figures) figure.dispose();
  }
}
