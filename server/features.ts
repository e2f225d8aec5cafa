import achievements from './achievements';
import bag from './bag';
import battles from './battles';
import bounties from './bounties';
import calendar from './calendar';
import chapters from './campaign/chapters';
import dungeons from './campaign/dungeons';
import challenges from './challenges';
import chat from './chat';
import clientData from './clientData';
import copies from './copies/copies';
import maze from './copies/maze';
import tower from './copies/tower';
import dailyChest from './dailyChest';
import digging from './digging';
import compose from './forging/compose';
import decompose from './forging/decompose';
import jewels from './forging/jewels';
import refining from './forging/refining';
import strengthen from './forging/strengthen';
import tattoos from './forging/tattoos';
import transition from './forging/transition';
import wash from './forging/wash';
import type { Game } from './game';
import guide from './guide';
import guilds from './guilds';
import hero from './hero';
import idle from './idle';
import items from './items';
import previews from './previews';
import quests from './quests';
import ringQuests from './ringQuests';
import secondRole from './secondRole';
import secondRoleTasks from './secondRoleTasks';
import shop from './shop';
import skills from './skills';
import sky from './sky';
import stages from './stages';
import tasks from './tasks';
import traits from './traits';
import treasure from './treasure';
import troops from './troops';
import unlocking from './unlocking';
import wealth from './wealth';
import world from './world';
import worldBoss from './worldBoss';

/** A player who enters hears from them in this order. */
export const features: ((game: Game) => void)[] = [
  guide,
  hero,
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
  treasure,
  digging,
  sky,
  dailyChest,
  chat,
  world,
  worldBoss,
  copies,
  tower,
  maze,
  guilds,
  clientData,
];
