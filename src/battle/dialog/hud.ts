/*
 * Builds the small displays over the fighters' heads and finds them again by place. A maker chosen
 * by the entity type creates the component and sorts its controls into one common set of parts, so
 * that the rest works the same for both layouts. Changes of health, effects and awakening then go
 * to the Hud at the fighter's place.
 */
import { MonsterRenderCom } from '../../actors/monster';
import type { FightDataCom } from '../../actors/records';
import { EntityType } from '../../constants/figures';
import { GameDBCfg } from '../../data/tables';
import { tween } from '../../engine/tween';
import type { Msg } from '../../net/messages';
import type { AnyComponent } from '../../ui/component';
import type { Image } from '../../ui/image';
import type { Label } from '../../ui/label';
import { createComponent } from '../../ui/packages';
import { fullAwakening } from './vitals';

const own = '#ffffff';
const hostile = '#de1616';
const trailDelay = 500;
/**
 * The time for a trail as long as the whole bar. A loss of 0.3 takes 0.3 * 500 = 150.
 */
const trailOfFullBar = 500;
const [helpful, harmful] = [1, 2];
/** The height of most monsters. The bar is drawn right above it. */
const usualHeight = 102;

/** How much taller a fighter is than most. */
function surplusOf({ entity }: FightDataCom): number {
  // A fighter without a MonsterRenderCom counts as height 0. The result never falls below 0: a
  // height of 150 gives 48, one of 80 gives 0.
  return Math.max((entity.getCom(MonsterRenderCom)?.height ?? 0) - usualHeight, 0);
}

/**
 * The controls a Hud works with, whatever their names in the layout. Only the actors' layout has
 * an awakening.
 */
interface Parts {
  name: Label;
  health: Image;
  /** Follows the health when it falls. */
  trail: Image;
  buffs: [icon: Image, count: Label];
  debuffs: [icon: Image, count: Label];
  awakening?: Image;
}

/** What stands over a fighter's head: name, health, and how many effects help and harm. */
class Hud {
  constructor(
    readonly root: AnyComponent,
    private readonly parts: Parts,
    private readonly fighter: FightDataCom,
  ) {
    const { posX = 0, posY = 0, hp = 0, isSelf, ylPosition } = fighter;
    root.setPosition(posX, posY - surplusOf(fighter));
    if (!isSelf) parts.name.wear('foe');
    parts.name.color = isSelf ? own : hostile;
    // Both start at the same share, so a fighter who arrives hurt shows no fresh loss.
    parts.health.fillAmount = parts.trail.fillAmount = this.shareOf(hp);
    if (parts.awakening) {
      parts.awakening.visible = !!ylPosition;
      parts.awakening.fillAmount = 0;
    }
    // An empty list hides the icons and counts until the first effects come.
    this.refreshBuff([]);
  }

  /**
   * Without a highest health the bar is empty, which also avoids a division by zero.
   */
  private shareOf(health: number) {
    const { maxHp = 0 } = this.fighter;
    return maxHp > 0 ? health / maxHp : 0;
  }

  /**
   * The bar jumps and the trail follows only downwards. From full to 700 of 1000 the bar shows 0.7
   * at once, and the trail waits 500 and then slides the lost 0.3. After healing above the trail,
   * it jumps up with the bar, or the next loss would be measured from too low.
   */
  changeHp(health: number) {
    const { health: bar, trail } = this.parts;
    const share = this.shareOf(health);
    bar.fillAmount = share;
    const lost = trail.fillAmount - share;
    if (lost > 0) tween(trail, { fillAmount: share }, lost * trailOfFullBar, { delay: trailDelay });
    else trail.fillAmount = share;
  }

  refreshBuff(buffs: readonly Msg.buffjiegou[]) {
    // An id without a row has no type and is counted on neither side.
    const kinds = buffs.map(({ id }) => GameDBCfg.Instance.getBuff(id)?.Type);
    this.showCount(this.parts.buffs, kinds.filter((kind) => kind === helpful).length);
    this.showCount(this.parts.debuffs, kinds.filter((kind) => kind === harmful).length);
  }

  private showCount([icon, label]: Parts['buffs'], count: number) {
    icon.visible = label.visible = count > 0;
    label.text = count;
  }

  refreshJxz(value: number) {
    if (this.parts.awakening) this.parts.awakening.fillAmount = value / fullAwakening;
  }
}

function actorHud(fighter: FightDataCom): Hud {
  const root = createComponent('Zhandou', 'HUD_Renwu');
  // The generic keeps the literal name, so each control comes back with its own type and fits into
  // Parts without a cast.
  const part = <N extends Parameters<typeof root.getChild>[0]>(name: N) => root.getChild(name);
  const name = part('n3');
  name.text = fighter.name ?? '';
  return new Hud(
    root,
    {
      name,
      health: part('n4'),
      trail: part('n8'),
      awakening: part('n6'),
      buffs: [part('n9'), part('n10')],
      debuffs: [part('n11'), part('n12')],
    },
    fighter,
  );
}

/**
 * The names hold for this layout only: n6 is an effect's icon here but the awakening in the other.
 * For harmful effects the icon is n10 and the count n9.
 */
function monsterHud(fighter: FightDataCom): Hud {
  const root = createComponent('Zhandou', 'HUD_guaiwu');
  const part = <N extends Parameters<typeof root.getChild>[0]>(name: N) => root.getChild(name);
  const name = part('n3');
  name.text = `lv.${fighter.level ?? 1} ${fighter.name ?? ''}`;
  // A tamed monster looks like a wild one. The colour of its bar tells them apart.
  if (fighter.isSelf) part('n4').picture = 'Common/bar-jade';
  return new Hud(
    root,
    {
      name,
      health: part('n4'),
      trail: part('n5'),
      buffs: [part('n6'), part('n7')],
      debuffs: [part('n10'), part('n9')],
    },
    fighter,
  );
}

/**
 * A type that isn't listed gets no HUD, because the lookup in add then finds no maker.
 */
const makers: Record<number, (fighter: FightDataCom) => Hud> = {
  [EntityType.Player]: actorHud,
  [EntityType.SecondRole]: actorHud,
  [EntityType.Monster]: monsterHud,
  [EntityType.Pet]: monsterHud,
};

/** The HUDs of one fight, by the places of their fighters. */
export class Huds {
  private readonly huds = new Map<number, Hud>();

  constructor(private readonly layer: AnyComponent) {}

  /** Companions, goddesses and bosses have none. */
  add(fighter: FightDataCom) {
    const hud = makers[fighter.entity.enType ?? 0]?.(fighter);
    if (!hud || fighter.posIndex === undefined) return;
    this.layer.addChild(hud.root);
    // A place can be taken over. Without this the earlier HUD would stay on the layer with nothing
    // left to find it by.
    this.remove(fighter.posIndex);
    this.huds.set(fighter.posIndex, hud);
  }

  at = (place: number) => this.huds.get(place);

  /**
   * A place without a HUD is allowed and changes nothing, so a boss's death can be passed on like
   * any other.
   */
  remove(place: number) {
    this.huds.get(place)?.root.dispose();
    this.huds.delete(place);
  }

  clear() {
    for (const place of [...this.huds.keys()]) this.remove(place);
  }
}
