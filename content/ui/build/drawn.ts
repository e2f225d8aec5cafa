/*
 * Makes pictures and movie clips out of the game's tables and art, grouped by the package they
 * belong to. The two exported records hold functions, so a package's list is put together only
 * when its entry is called; the constants further down must be set by then. An entry pairs names
 * with drawings from paintedGlyph, the dice or the small helpers below. Most helpers paint only
 * when `svg()` is called, while `words` and `skillBanner` build their text at once and let
 * `drawing` read the size from it. Many names are numbered by position in a list, so reordering
 * that list moves pictures to other names.
 */
import { FuncOpen } from '../../../src/constants/functions';
import { companions, goddesses, sexes, troops } from '../../art/catalogue';
import { dayPicture, guardPicture } from '../../art/copies';
import { gemPacks, packHeight, packWidth } from '../../art/gemPacks';
import { goddessPicture } from '../../art/goddesses';
import { heroLook, type JobName, jobs, type Sex } from '../../art/human/people';
import { clipsOf, drawMonster } from '../../art/monsters/monsters';
import { warriors } from '../../art/monsters/warriors';
import { mazeHalls } from '../../art/pictures/halls';
import { homeTown, houses, plot, scaffolding, shell, site, wonderDoor } from '../../art/pictures/homeTown';
import { stillSize, stills } from '../../art/pictures/laboratory';
import { skyStairs } from '../../art/pictures/skyStairs';
import { cardPictures, cardSize, guestPictures, guestSize } from '../../art/pictures/tavern';
import { monsterPortrait, portrait, wholeBody } from '../../art/portraits';
import { towerGuards } from '../../tables/copies';
import { runes, shapeSkills } from '../../tables/creatureSkills';
import { functionsByDay } from '../../tables/functions';
import { itemIcons } from '../../tables/items';
import { technologies } from '../../tables/seminary';
import { skills } from '../../tables/skills';
import { cardSets } from '../../tables/tavern';
import { die, magicDie } from './dice';
import { type Clip, type Drawing, drawing } from './drawings';
import { paintedGlyph } from './glyphs';

/**
 * The name is the picture's key within its package; whoever reads the list has to cope with an
 * undefined drawing.
 */
type Named = [name: string, drawing: Drawing | undefined];

/** Pictures that follow from the game's own lists, by package. Without a drawing the icon set lacks the glyph. */
export const drawnPictures: Record<string, () => Named[]> = {
  // The numbers count jobs from 1 in the order of `jobs`, followed by the sex. The same head is
  // given twice, at density 2 and, under `touxiangxiao`, at density 1.
  Common: () => [
    ...jobs.flatMap((job, at) =>
      sexes.flatMap((sex): Named[] => [
        [`touxiang_${at + 1}_${sex}`, head(job, sex, 2)],
        [`touxiangxiao_${at + 1}_${sex}`, head(job, sex, 1)],
      ]),
    ),
    ...Object.entries(currencies).map(([name, glyph]): Named => [name, paintedGlyph(...glyph)]),
    ['disuo', paintedGlyph('padlock', 'gold')],
  ],
  // Tattoos are numbered from 1 by their place in the table below, so the first, the wolf's head,
  // is `wenshenicon_1`.
  BAG: () => [
    ...tattoos.map((tattoo, i): Named => [`wenshenicon_${i + 1}`, paintedGlyph(...tattoo)]),
    ['body-man', body(1)],
    ['body-woman', body(2)],
  ],
  budui: () => troops.map(({ id, art }): Named => [String(id), troopHead(art)]),
  // The small heads repeat those of Common under the same names, so this package has its own
  // copies.
  dixiamigong: () => [
    ...mazeHalls.map((paint, i): Named => [`BG_${i + 1}`, painting(1536, 640, paint)]),
    ...jobs.flatMap((job, at) => sexes.map((sex): Named => [`touxiangxiao_${at + 1}_${sex}`, head(job, sex, 1)])),
  ],
  Chuqibiaoxian: () => ['slime', 'greenSlime', 'bat'].map((art): Named => [art, monster(art)]),
  ICON: () => Object.entries(itemIcons).map(([id, [glyph, color]]) => [`itemicon_${id}`, paintedGlyph(glyph, color)]),
  // The ids count from 1 and `abilities` from 0, so id 3 takes entry 2, the crowned skull. A
  // further id in the table needs a further entry there, as spreading undefined throws.
  gongnengjiefang: () =>
    Object.entries(functionsByDay).flatMap(([id, { title, OpenDay }]): Named[] => [
      [`func_${id}`, paintedGlyph(...abilities[Number(id) - 1], 210)],
      [`name_${id}`, words(title, 290, 62, 46)],
      [`day_${id}`, words(`第${OpenDay}天`, 170, 50, 34)],
    ]),
  MeiRi: () => [1, 2, 3, 4, 5, 6, 7].map((day): Named => [`icon_${day}`, painting(300, 210, () => dayPicture(day))]),
  // Guards may come up more than once in the table; the set leaves one picture for each art name.
  babieta: () =>
    [...new Set(towerGuards)].map((art): Named => [`boss_${art}`, painting(150, 160, () => guardPicture(art), 1.5)]),
  // The number in the name is the value of FuncOpen, not a day's number as in `gongnengjiefang`,
  // though both use the prefix `func_`.
  Main: () => [
    ...Object.entries(functionGlyphs).map(([id, glyph]): Named => [`func_${id}`, paintedGlyph(...glyph)]),
    ['buff_1', paintedGlyph('star-medal', 'sky')],
    ['buff_2', paintedGlyph('two-coins', 'gold')],
  ],
  // Houses come first and the three further pictures after them, in one run, since they share the
  // size of a plot.
  NeiCheng: () => [
    ['town', painting(1536, 640, homeTown)],
    ...[...houses, site, shell, scaffolding].map((paint, i): Named => {
      // For a house the index is negative, finds nothing and falls through to the numbered name.
      // With ten houses, i = 0 looks up -10 and gives `house_1`, while i = 10 looks up 0 and gives
      // `site`. The three names must keep the order in which the paintings are spread above.
      const name = ['site', 'shell', 'scaffolding'][i - houses.length] ?? `house_${i + 1}`;
      return [name, painting(plot.width, plot.height, paint, 2)];
    }),
    ['door', painting(104, 126, wonderDoor, 2)],
  ],
  // Cards and guests bring their own names; the titles of the card sets are numbered from 1 by
  // position.
  Jiuguan: () => [
    ...cardPictures().map(([name, paint]): Named => [name, painting(cardSize.width, cardSize.height, paint, 1.5)]),
    ...guestPictures().map(([name, paint]): Named => [name, painting(guestSize.width, guestSize.height, paint, 2)]),
    ...cardSets.map(({ name }, i): Named => [`mingzi_${i + 1}`, words(name, 150, 56, 42)]),
  ],
  // The house is the seventh of the town, painted at the same size and density as in NeiCheng.
  Bojinshiyanshi: () => [
    ...stills.map((paint, i): Named => [`shiyan_${i + 1}`, painting(stillSize.width, stillSize.height, paint, 2)]),
    ['house', painting(plot.width, plot.height, houses[6], 2)],
  ],
  Shenxueyuan: () => technologies.map(({ id, glyph }): Named => [`keji_${id}`, paintedGlyph(...glyph)]),
  // The same houses as in NeiCheng, but at the default density of 1 instead of 2.
  neizhengting: () => houses.map((paint, i) => [`jiantou_${i + 1}`, painting(plot.width, plot.height, paint)]),
  Tianjietanxian: () => [
    ...[1, 2, 3, 4, 5, 6].map((pips): Named => [`icon${pips}`, die(pips)]),
    ['magic', magicDie],
    ['stairs', painting(560, 250, skyStairs, 1.5)],
  ],
  vip: () => gemPacks.map((paint, i): Named => [`pack_${i + 1}`, painting(packWidth, packHeight, paint, 1.5)]),
  // The banners are named by the bare number of the skill's icon, the goddesses by a prefix and
  // their id.
  Zhandou: () => [
    ...goddesses.map(({ id }): Named => [`zhandou_${id}`, painting(360, 400, () => goddessPicture(id))]),
    ...[...skillNames()].map(([icon, name]): Named => [String(icon), skillBanner(name)]),
  ],
};

/** The same for movie clips: each with the pictures of its frames. */
export const drawnClips: Record<string, () => [name: string, clip: Clip, frames: Drawing[]][]> = {
  // The frames are made with the default clip, so `idleClip` has to be the one named here too;
  // otherwise size and number of frames would disagree.
  budui: () => troops.map(({ id, art }) => [`${id}_idle`, idleClip, idleFrames(art)]),
  // The companions are numbered from 1 by position. The larger clip is handed to idleFrames as
  // well, so the frames get its size and leave room for the zoom.
  yinglingfuben: () => companions.map(({ art }, i) => [`Movie${i + 1}`, trialClip, idleFrames(art, trialClip, 1.25)]),
};

/** Feet stand in the middle, a little above the lower edge. */
const idleClip: Clip = { width: 190, height: 190, bleed: 0, frames: 8, fps: 7 };

/**
 * Only the box differs; the number of frames and the speed follow `idleClip`.
 */
const trialClip: Clip = { ...idleClip, width: 260, height: 260 };

/**
 * Spreads the figure's standing movement evenly over the clip's frames, whatever number of frames
 * the movement has itself. A rider's size replaces the zoom rather than multiplying it, so he is
 * drawn at 0.84 in the larger clip too.
 */
function idleFrames(art: string, { width, height, bleed, frames } = idleClip, zoom = 1): Drawing[] {
  // On horseback he would not fit in.
  const size = warriors[art]?.horse ? 0.84 : zoom;
  // The figure's origin goes to the middle, 18 above the lower edge: (95, 172) in a box of 190.
  // The scale stands after the translation and so doesn't shift that point.
  const place = `translate(${width / 2} ${height - 18}) scale(${size})`;
  return Array.from({ length: frames }, (_, i) => {
    // With 24 standing frames and 8 in the clip this gives 0, 3, 6 and so on up to 21; 24 itself
    // is never reached. With 12 it gives steps of 1.5, so the frame need not be a whole number.
    const frame = (i * clipsOf(art).stand.frames) / frames;
    const figure = () => `<g transform="${place}">${drawMonster(art, 'stand', frame)}</g>`;
    const svg = () => `<svg width="${width}" height="${height}">${figure()}</svg>`;
    return { width, height, bleed, density: 1.5, svg };
  });
}

function troopHead(art: string): Drawing {
  const svg = () => `<svg width="96" height="96">${monsterPortrait(art)}</svg>`;
  return { width: 96, height: 96, bleed: 0, density: 2, svg };
}

/** Facing right, as it stands. */
function monster(art: string): Drawing {
  // Puts the figure's origin in the middle of the width, 10 above the lower edge.
  const figure = () => `<g transform="translate(65 100)">${drawMonster(art, 'stand', 0)}</g>`;
  return {
    width: 130,
    height: 110,
    bleed: 0,
    density: 2,
    svg: () => `<svg width="130" height="110">${figure()}</svg>`,
  };
}

/** Of all that a hero can do, by the number of its picture. */
function skillNames() {
  // A skill counts if it has a career above 0, or if its id is a key in the tables of shapes or
  // runes.
  const heroic = Object.values(skills).filter(({ id, Career }) => Career > 0 || id in shapeSkills || id in runes);
  // Skills that share an icon leave one entry, with the name of the last, so no picture name comes
  // up twice among the banners.
  return new Map(heroic.map(({ ICON, Name }) => [ICON, Name]));
}

function skillBanner(name: string): Drawing {
  // Shared by the outline and the filled text, which must lie exactly on each other.
  const words = `x="180" y="60" font-family="ZCOOL KuaiLe" font-size="50" text-anchor="middle"`;
  // `drawing` reads the size from this tag, and the density of 1 written here overrides its
  // default of 2. The band behind the name fades out to both sides. The outline comes first, so
  // the fill covers the half of the stroke that runs inside the letters.
  return drawing(`<svg width="360" height="84" density="1">
    <defs><linearGradient id="b"><stop offset="0" stop-color="#120903" stop-opacity="0"/><stop offset=".5" stop-color="#120903" stop-opacity=".6"/>
      <stop offset="1" stop-color="#120903" stop-opacity="0"/></linearGradient></defs>
    <rect y="16" width="360" height="56" fill="url(#b)"/>
    <text ${words} stroke="$rose4" stroke-width="11" stroke-linejoin="round">${name}</text><text ${words} fill="url(#gold)">${name}</text></svg>`);
}

/**
 * Wraps a paint function in an SVG of the given size and calls it afresh whenever `svg()` is
 * called. Nothing is clipped or scaled here, so the painting has to suit the width and height.
 */
function painting(width: number, height: number, paint: () => string, density = 1): Drawing {
  const svg = () => `<svg width="${width}" height="${height}">${paint()}</svg>`;
  return { width, height, bleed: 0, density, svg };
}

/**
 * The portrait is laid out for a square of 96; only the density differs between the large and the
 * small head.
 */
function head(job: JobName, sex: Sex, density: number): Drawing {
  const svg = () => `<svg width="96" height="96">${portrait(heroLook(job, sex, 0))}</svg>`;
  return { width: 96, height: 96, bleed: 0, density, svg };
}

/** What opens day by day, by its number. */
const abilities: [glyph: string, family: string][] = [
  ['rally-the-troops', 'amber'],
  ['fox', 'rose'],
  ['crowned-skull', 'sky'],
  ['paw-heart', 'jade'],
  ['angel-outfit', 'gold'],
  ['armor-upgrade', 'steel'],
  ['double-face-mask', 'lilac'],
];

function words(text: string, width: number, height: number, size: number): Drawing {
  // The baseline lies at 0.74 of the height, 37 for a height of 50, which leaves room below for
  // the outline. The x is the middle, as the text is anchored there.
  const place = `x="${width / 2}" y="${height * 0.74}" font-family="ZCOOL KuaiLe" font-size="${size}" text-anchor="middle"`;
  // No density is written in the tag, so `drawing` takes its default of 2. As in the banner, the
  // fill has to follow the outline.
  return drawing(`<svg width="${width}" height="${height}">
    <text ${place} stroke="$wood4" stroke-width="9" stroke-linejoin="round">${text}</text><text ${place} fill="url(#gold)">${text}</text></svg>`);
}

/** On which tattoos show. */
function body(sex: Sex): Drawing {
  // The view of 148 by 232 is enlarged about 1.55 times to fill 230 by 360. Its origin lies 74
  // from the left and 222 from the top, so it lands in the middle, some 15 above the lower edge.
  // Both sexes are shown as the same job.
  const svg = () =>
    `<svg width="230" height="360" viewBox="-74 -222 148 232">${wholeBody(heroLook('zhanshi', sex, 0))}</svg>`;
  return { width: 230, height: 360, bleed: 0, density: 1.5, svg };
}

/** By the attribute that a tattoo raises most. */
const tattoos: [glyph: string, family: string][] = [
  ['wolf-head', 'rose'],
  ['turtle-shell', 'steel'],
  ['owl', 'lilac'],
  ['bear-head', 'jade'],
  ['lion', 'gold'],
];

/** What the shops take. */
const currencies: Record<string, [glyph: string, family: string]> = {
  mian_zuanshi: ['cut-diamond', 'sky'],
  'icon-cz': ['emerald', 'lilac'],
  icon_youqing: ['hearts', 'rose'],
  itemicon_9: ['laurels', 'gold'],
  YB: ['token', 'hide'],
  self: ['star-medal', 'gold'],
};

/**
 * The record type asks for an entry for each member of FuncOpen, so a new member doesn't compile
 * until it has a glyph here.
 */
const functionGlyphs: Record<FuncOpen, [glyph: string, family: string]> = {
  [FuncOpen.quickBattle]: ['fast-forward-button', 'gold'],
  [FuncOpen.battle]: ['crossed-swords', 'steel'],
  [FuncOpen.barracks]: ['barracks', 'hide'],
  [FuncOpen.homeOffice]: ['capitol', 'gold'],
  [FuncOpen.undergroundMaze]: ['dungeon-gate', 'steel'],
  [FuncOpen.campaign]: ['treasure-map', 'hide'],
  [FuncOpen.make]: ['anvil', 'steel'],
  [FuncOpen.rewardQuest]: ['wanted-reward', 'gold'],
  [FuncOpen.home]: ['house', 'rose'],
  [FuncOpen.astrolog]: ['crystal-ball', 'lilac'],
  [FuncOpen.godCollegre]: ['spell-book', 'lilac'],
  [FuncOpen.catHouse]: ['cat', 'amber'],
  [FuncOpen.soloArena]: ['trophy-cup', 'gold'],
  [FuncOpen.ord]: ['compass', 'gold'],
  [FuncOpen.runes]: ['rune-stone', 'sky'],
  [FuncOpen.magicBar]: ['beer-stein', 'amber'],
  [FuncOpen.pet]: ['paw-print', 'rose'],
  [FuncOpen.factory]: ['factory', 'steel'],
  [FuncOpen.archaeological]: ['war-pick', 'hide'],
  [FuncOpen.molongBox]: ['dragon-head', 'jade'],
  [FuncOpen.dailyCopy]: ['castle', 'sky'],
  [FuncOpen.babieta]: ['stone-tower', 'steel'],
  [FuncOpen.petCopy]: ['wolf-head', 'sky'],
  [FuncOpen.qianrendi]: ['crested-helmet', 'steel'],
  [FuncOpen.bingzhuang]: ['sword-altar', 'lilac'],
  [FuncOpen.resMap]: ['mining', 'hide'],
  [FuncOpen.battleSpeedUp]: ['wingfoot', 'sky'],
  [FuncOpen.playerRank]: ['podium', 'gold'],
  [FuncOpen.guild]: ['tower-flag', 'rose'],
  [FuncOpen.mount]: ['horse-head', 'hide'],
  [FuncOpen.guaiguaiForest]: ['forest', 'jade'],
  [FuncOpen.skyAdventure]: ['perspective-dice-six-faces-random', 'lilac'],
  [FuncOpen.nvshenfuben]: ['angel-wings', 'sky'],
  [FuncOpen.bag]: ['knapsack', 'hide'],
  [FuncOpen.shop]: ['shop', 'gold'],
  [FuncOpen.monthSign]: ['calendar', 'steel'],
  [FuncOpen.weekSign]: ['gift-of-knowledge', 'gold'],
  [FuncOpen.challageBox]: ['locked-chest', 'amber'],
  [FuncOpen.abilityUnlock]: ['padlock-open', 'gold'],
  [FuncOpen.resTransport]: ['old-wagon', 'hide'],
  [FuncOpen.zhanling]: ['rank-3', 'gold'],
  [FuncOpen.activityRili]: ['balloons', 'sky'],
  [FuncOpen.shengYan]: ['meal', 'amber'],
  [FuncOpen.levelGift]: ['present', 'lilac'],
};
