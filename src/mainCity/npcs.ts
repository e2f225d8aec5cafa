/*
 * Turns a table row into an entity that is ready to stand in the city: size, place, name plate and
 * figure.
 */
import { EntityFactroy } from '../actors/factory';
import { placeOfCell } from '../actors/ground/cells';
import { NpcCom, NpcRenderCom } from '../actors/npc';
import { NpcHUDCom } from '../actors/plates';
import { GameCommonFunc } from '../common/game';
import type { NpcRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';

/** Creates an NPC from its row. It takes no taps itself: the scene finds out which NPC was tapped. */
export function createNpc(row: NpcRow) {
  const npc = EntityFactroy.createNpc();
  const { gameObject } = npc;
  gameObject.name = row.Name;
  gameObject.width = row.TouchRangeWidth;
  gameObject.height = row.TouchRangeHeight;
  gameObject.touchable = false;
  const { x, y } = placeOfCell({ x: row.PositionX, y: row.PositionY });
  npc.setPosition(x, y);
  Object.assign(npc.getCom(NpcCom)!, { npcID: row.ID, npcName: row.Name });

  const plate = npc.getCom(NpcHUDCom)!;
  // Both offsets are negative, which puts the name and the icon above the NPC's own position.
  plate.setPosition(0, -135);
  plate.setPlayerName(row.Name);
  plate.setImgFunc(0, -140, row.HudIcon);

  const look = npc.getCom(NpcRenderCom)!;
  look.showShadow(row.Shadow === 1);
  const feature = GameDBCfg.Instance.getFeatureCfg(row.FeatureID);
  // The figure loads without being awaited, so the caller gets the NPC at once and its looks may
  // follow later. A row whose feature is unknown keeps the look it was created with.
  if (feature) void look.changeFeature(feature.respath);
  look.play(`stand${GameCommonFunc.getDirName(row.Towards)}`);
  return npc;
}
