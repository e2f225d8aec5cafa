import battles from '../battle/battles';
import ancientWeapon from '../collections/ancientWeapon';
import astrology from '../collections/astrology';
import dragonBox from '../collections/dragonBox';
import fashions from '../collections/fashions';
import relics from '../collections/relics';
import titles from '../collections/titles';
import arena from '../competition/arena/arena';
import battlefield from '../competition/battlefield';
import ladder from '../competition/ladder';
import plunder from '../competition/plunder';
import rankings from '../competition/rankings/rankings';
import transport from '../competition/transport';
import absence from '../data/absence';
import guildRoll from '../data/guilds';
import hero from '../data/hero';
import items from '../data/items';
import looks from '../data/looks';
import skills from '../data/skills';
import unlocking from '../data/unlocking';
import wealth from '../data/wealth';
import type { Game } from '../framework/game';
import guide from '../guide/guide';
import buildings from '../innerCity/buildings';
import cards from '../innerCity/cards';
import guests from '../innerCity/guests';
import laboratory from '../innerCity/laboratory';
import seminary from '../innerCity/seminary';
import taxes from '../innerCity/taxes';
import calendar from '../main/calendar';
import clientData from '../main/clientData';
import dailyChest from '../main/dailyChest';
import previews from '../main/previews';
import world from '../mainCity/world';
import boxes from '../modes/boxes';
import chapters from '../modes/campaign/chapters';
import dungeons from '../modes/campaign/dungeons';
import copies from '../modes/copies/copies';
import maze from '../modes/copies/maze';
import tower from '../modes/copies/tower';
import digging from '../modes/digging';
import idle from '../modes/idle';
import sky from '../modes/sky';
import stages from '../modes/stages';
import worldBoss from '../modes/worldBoss';
import companions from '../pets/companions/companions';
import '../pets/companions/escort';
import ovens from '../pets/companions/ovens';
import forest from '../pets/forest/forest';
import mount from '../pets/mount/mount';
import '../pets/goddesses/escort';
import goddesses from '../pets/goddesses/goddesses';
import goddessTrials from '../pets/goddesses/trials';
import petAdvance from '../pets/pet/advance';
import '../pets/pet/escort';
import catHouse from '../innerCity/home/catHouse';
import farm from '../innerCity/home/farm';
import homeFire from '../innerCity/home/fire';
import home from '../innerCity/home/hub';
import ranch from '../innerCity/home/ranch';
import petGear from '../pets/pet/gear';
import pets from '../pets/pet/pets';
import petSkills from '../pets/pet/skills';
import petStrengthen from '../pets/pet/strengthen';
import achievements from '../quests/achievements';
import bounties from '../quests/bounties';
import challenges from '../quests/challenges';
import quests from '../quests/quests';
import ringQuests from '../quests/ringQuests';
import secondRoleTasks from '../quests/secondRoleTasks';
import tasks from '../quests/tasks';
import bag from '../role/bag';
import compose from '../role/forging/compose';
import decompose from '../role/forging/decompose';
import jewels from '../role/forging/jewels';
import refining from '../role/forging/refining';
import strengthen from '../role/forging/strengthen';
import tattoos from '../role/forging/tattoos';
import transition from '../role/forging/transition';
import wash from '../role/forging/wash';
import secondRole from '../role/secondRole';
import dailyRecharge from '../shop/events/dailyRecharge';
import eventPacks from '../shop/events/packs';
import parcels from '../shop/events/parcels';
import race from '../shop/events/race';
import recharges from '../shop/events/recharges';
import streak from '../shop/events/streak';
import firstRecharge from '../shop/firstRecharge';
import monthCards from '../shop/monthCards';
import payment from '../shop/payment';
import recharge from '../shop/recharge';
import shop from '../shop/shop';
import unclaimed from '../shop/unclaimed';
import vip from '../shop/vip';
import banquet from '../shop/welfare/banquet';
import giftCodes from '../shop/welfare/giftCodes';
import levelGifts from '../shop/welfare/levelGifts';
import monthSign from '../shop/welfare/monthSign';
import pass from '../shop/welfare/pass';
import recall from '../shop/welfare/recall';
import weekSign from '../shop/welfare/weekSign';
import chat from '../social/chat';
import friends from '../social/friends';
import guildBoss from '../social/guild/boss';
import guildHall from '../social/guild/hall';
import guildJoining from '../social/guild/joining';
import guildMembers from '../social/guild/members';
import guildNeighbours from '../social/guild/neighbours';
import guildPrayer from '../social/guild/prayer';
import guildTechnology from '../social/guild/technology';
import mail from '../social/mail';
import neighbours from '../social/neighbours';
import people from '../social/people';
import traits from '../troops/traits';
import troops from '../troops/troops';

/** Their `onEnter` and `onSceneReady` run in this order. Which map the player is on is known only below `world`. */
export const features: ((game: Game) => void)[] = [
  guide,
  guildRoll,
  absence,
  hero,
  looks,
  wealth,
  items,
  bag,
  secondRole,
  strengthen,
  jewels,
  wash,
  compose,
  transition,
  decompose,
  refining,
  tattoos,
  shop,
  unlocking,
  previews,
  calendar,
  quests,
  ringQuests,
  tasks,
  achievements,
  challenges,
  bounties,
  secondRoleTasks,
  skills,
  troops,
  traits,
  idle,
  battles,
  stages,
  chapters,
  dungeons,
  boxes,
  digging,
  sky,
  dailyChest,
  chat,
  people,
  friends,
  mail,
  neighbours,
  world,
  worldBoss,
  battlefield,
  copies,
  tower,
  maze,
  pets,
  petAdvance,
  petStrengthen,
  petSkills,
  petGear,
  mount,
  ancientWeapon,
  companions,
  ovens,
  forest,
  guildHall,
  guildJoining,
  guildMembers,
  guildNeighbours,
  guildBoss,
  guildPrayer,
  guildTechnology,
  goddesses,
  goddessTrials,
  astrology,
  relics,
  dragonBox,
  titles,
  fashions,
  transport,
  buildings,
  taxes,
  seminary,
  cards,
  guests,
  laboratory,
  clientData,
  vip,
  recharge,
  firstRecharge,
  monthCards,
  payment,
  unclaimed,
  recharges,
  streak,
  dailyRecharge,
  parcels,
  eventPacks,
  race,
  banquet,
  giftCodes,
  levelGifts,
  monthSign,
  weekSign,
  pass,
  recall,
  home,
  farm,
  ranch,
  catHouse,
  homeFire,
  plunder,
  arena,
  rankings,
  ladder,
];
