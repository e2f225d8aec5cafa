/*
 * Builds a gallery page on which players can be dressed from the content files. The patterns in
 * `parts` find the files, and each pattern becomes one select of a form. A change of the form
 * destroys the walkers on display and lets `line` build new ones, which `dress` puts together from
 * the chosen addresses. The latest walkers are kept in `shown`, so that the next change or the
 * returned cleanup can destroy them.
 */
import { EntityFactroy } from '../../actors/factory';
import { MoveCom } from '../../actors/move';
import { HudCom } from '../../actors/plates';
import { MainCityPlayerRenderCom } from '../../actors/walker';
import { GameCommonFunc } from '../../common/game';
import { Job, type MoveDir, type Sex } from '../../constants/figures';
import type { Entity } from '../../framework/entity';
import { contentFiles, type Place, type Section } from '../section';

/** The files of each part of a walker. */
const parts = {
  clothes: /^sceneactor\/[12]\/\w+_yifu\d+\/.*\.json$/,
  weapon: /^sceneactor\/[12]\/\w+_(wuqi|bingzhuang)\d+\/.*\.json$/,
  mount: /^sceneactor\/zuoqi\/.*\.json$/,
  companion: /^sceneactor\/Yingling\/.*\.json$/,
  cart: /^actor\/Zhanchang\/kuangche\.json$/,
  title: /^actor\/chenghao\/.*(\.png|\.atlas)$/,
};
type Look = Record<keyof typeof parts, string>;

const directions = [1, 2, 3, 4, 5, 6, 7, 8] as MoveDir[];

/** Shows players of the maps with chosen clothes, weapons and mounts, standing and running in all directions. */
const walkers: Section = {
  title: 'Walkers',
  entries: () => [{ id: 'parts', label: 'By their parts' }],
  show: async (_, place) => {
    // The results keep the order of `parts`, so `choices[i]` belongs to the i-th key below.
    const choices = await Promise.all(Object.values(parts).map(contentFiles));
    const form = document.createElement('form');
    form.className = 'choices';
    const needed = ['clothes', 'weapon'];
    for (const [i, name] of Object.keys(parts).entries()) {
      const select = document.createElement('select');
      select.name = name;
      // Clothes and weapon get no empty choice, because `dress` reads sex and job from the address
      // of the clothes.
      if (!needed.includes(name)) select.append(new Option(`no ${name}`, ''));
      // Keeps the bare file name as the label: "actor/Zhanchang/kuangche.json" becomes "kuangche".
      select.append(...choices[i].map((address) => new Option(address.replace(/^.*\/|\.\w+$/g, ''), address)));
      form.append(select);
    }
    let shown: Entity[] = [];
    const refresh = () => {
      for (const entity of shown) entity.destroy();
      shown = line(Object.fromEntries(new FormData(form)) as Look, place);
    };
    form.onchange = refresh;
    place.sheet.before(form);
    refresh();
    // The form stands beside the sheet, not in it, so it is removed separately.
    return () => {
      form.remove();
      for (const entity of shown) entity.destroy();
    };
  },
};
export default walkers;

function line(look: Look, { root, width, height }: Place): Entity[] {
  return ['stand', 'run'].flatMap((action, row) =>
    directions.map((direction, i) => {
      const walker = dress(look);
      // Centres each walker in one of eight columns: at a width of 800 they stand at x 50, 150 and
      // so on up to 750. The rows lie at 0.4 and 0.9 of the height.
      walker.setPosition(((i + 0.5) * width) / directions.length, (row + 0.8) * (height / 2));
      walker.getCom(MainCityPlayerRenderCom)!.play(action + GameCommonFunc.getDirName(direction));
      root.addChild(walker.gameObject);
      return walker;
    }),
  );
}

function dress({ clothes, weapon, mount, companion, cart, title }: Look): Entity {
  const walker = EntityFactroy.createMainCityPlayer();
  walker.removeCom(MoveCom);
  const look = walker.getCom(MainCityPlayerRenderCom)!;
  // The folder after "sceneactor" is the sex: "sceneactor/2/..." gives 2.
  look.sex = Number(clothes.split('/')[1]) as Sex;
  // Takes what precedes the last underscore of the folder name, so "/zhanshi_yifu3/" gives
  // "zhanshi". A name that is not in the table falls back to `Job.ZhanShi`.
  look.job =
    { zhanshi: Job.ZhanShi, sheshou: Job.SheShou, fashi: Job.FaShi }[clothes.match(/\/(\w+)_/)![1]] ?? Job.ZhanShi;
  void look.changeFeature(clothes);
  void look.changeWeapon(weapon);
  if (mount) void look.changeRider(mount);
  if (companion) void look.changeYLFeature(companion);
  if (cart) void look.changeKuangcheFeature(cart);
  look.setRider(!!mount);
  const plate = walker.getCom(HudCom)!;
  // A rider sits higher, so the texts move up by 45: the name goes from -130 to -175.
  const lift = mount ? -45 : 0;
  plate.setPosition(0, -130 + lift);
  plate.setPlayerName('晨曦旅人');
  plate.setGangName('听潮', 0, -150 + lift);
  // A title file with "ch_12" in its address gives 12; without a title the number is 0.
  plate.setPlayerTitle(0, -270 + lift, Number(title.match(/ch_(\d+)/)?.[1] ?? 0));
  return walker;
}
