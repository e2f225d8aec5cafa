import type { Rows, Table } from '../../src/data/rows';
import { faces } from '../art/catalogue';
import { achievementRows } from './achievements';
import { stronger } from './activities';
import { weaponRows } from './ancientWeapons';
import { battlePositions, stages } from './battlefield';
import { buildingRows } from './buildings';
import { campaignRows, chapterRows, dungeonRows } from './campaign';
import { artifactLevelRows, artifactRows, showcaseRows } from './collectibles';
import { companionRows } from './companions';
import { copies, tower } from './copies';
import { digTalks, quiz } from './digging';
import { parcelProducts } from './events';
import { pieceEffects, recipes, washAttributes } from './forging';
import { buffs, functions, functionsByDay } from './functions';
import { goddessRows } from './goddesses';
import { shopLinks } from './goods';
import { guildActivityRows } from './guild';
import { catRows, homeStoreRows } from './home';
import { actors, features, music, robots } from './looks';
import { mountRows } from './mounts';
import { randomNames } from './names';
import { mapRedPoints, npcRows } from './npcs';
import { pets } from './pets';
import { questPlots, quests } from './quests';
import { monthCards, products, recharges } from './recharge';
import { ringLottery, ringQuests } from './ringQuests';
import { rows } from './rows';
import { laboratoryRows, seminaryRows } from './seminary';
import { effects, skills, strings } from './skills';
import { findableItems, sources } from './sources';
import { starRows } from './stars';
import { guide, plots } from './story';
import { bountyRows, challengeRows, taskRows } from './tasks';
import { cardRows, guestRows } from './tavern';
import { traits, troops } from './troops';
import { vipRows } from './vip';
import { idleMaps, idleStages, maps, statuePlaces } from './world';

/** The stand-in rows, by the field that the client keeps them in. The other tables start empty. */
export const tables = {
  mapDataJson: maps,
  lvDataJson: stages,
  playerNameJson: randomNames,
  actorJson: actors,
  featureJson: features,
  battlePosJson: battlePositions,
  skillJson: skills,
  skillEffectJson: effects,
  troopsJson: troops,
  troopsCharacterJson: traits,
  itemJson: findableItems,
  compose: recipes,
  purifyJson: washAttributes,
  speacialEffectJson: pieceEffects,
  stringJson: strings,
  autoFightJson: idleMaps,
  robotJson: robots,
  npcJson: npcRows,
  smallMapRedPointJson: mapRedPoints,
  PHBshixiangZuobiaoCfg: statuePlaces,
  buff: buffs,
  faceJson: rows(faces),
  petJson: pets,
  mountJson: mountRows,
  weaponJson: weaponRows,
  guaiguaiJson: companionRows,
  nvShenJson: goddessRows,
  questJson: quests,
  huanRenwu: ringQuests,
  huanrenwuChoujiangJson: ringLottery,
  musicJson: music,
  autoFightLvJson: idleStages,
  funcOpenJson: functions,
  DailyCopyJson: copies,
  BaBieTaJson: tower,
  shopTabJson: shopLinks,
  funcOpenByDayJson: functionsByDay,
  obtainItemJson: sources,
  guideJson: guide,
  strongerJson: stronger,
  dailyweeklyquest: taskRows,
  chengjiuTaskJson: achievementRows,
  tiaozhanBox: challengeRows,
  xuanShang: bountyRows,
  chaptersJson: chapterRows,
  campaignJson: campaignRows,
  campaignDataJson: dungeonRows,
  buildingJson: buildingRows,
  seminaryJson: seminaryRows,
  LabJson: laboratoryRows,
  cardJson: cardRows,
  pubNPCJson: guestRows,
  poltJson: { ...plots, ...questPlots, ...digTalks },
  WabaoDati: quiz,
  homeStore: homeStoreRows,
  catHome: catRows,
  starJson: starRows,
  ShenqiJson: artifactRows,
  ShenqiZhanshiJson: showcaseRows,
  ShenqilevelUp: artifactLevelRows,
  chongzhiJson: recharges,
  productJson: { ...products, ...parcelProducts },
  vipJson: vipRows,
  yuekaJson: monthCards,
  guildEventJson: guildActivityRows,
} satisfies { [Field in keyof Rows]?: Table<Rows[Field]> };
