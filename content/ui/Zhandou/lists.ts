import { goddesses } from '../../art/catalogue';
import { goddessPicture } from '../../art/goddesses/goddesses';
import { runes } from '../../tables/creatureSkills';
import { shapeSkills } from '../../tables/petSkills';
import { skills } from '../../tables/skills';
import { type Drawing, drawing } from '../build/drawings';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] => [
  ...goddesses.map(({ id }): Named => [`zhandou_${id}`, painting(360, 400, () => goddessPicture(id))]),
  ...[...skillNames()].map(([icon, name]): Named => [String(icon), skillBanner(name)]),
];

/** Of all that a hero can do, by the number of its picture. */
function skillNames() {
  const heroic = Object.values(skills).filter(({ id, Career }) => Career > 0 || id in shapeSkills || id in runes);
  return new Map(heroic.map(({ ICON, Name }) => [ICON, Name]));
}

function skillBanner(name: string): Drawing {
  const words = `x="180" y="60" font-family="ZCOOL KuaiLe" font-size="50" text-anchor="middle"`;
  return drawing(`<svg width="360" height="84" density="1">
    <defs><linearGradient id="b"><stop offset="0" stop-color="#120903" stop-opacity="0"/><stop offset=".5" stop-color="#120903" stop-opacity=".6"/>
      <stop offset="1" stop-color="#120903" stop-opacity="0"/></linearGradient></defs>
    <rect y="16" width="360" height="56" fill="url(#b)"/>
    <text ${words} stroke="$rose4" stroke-width="11" stroke-linejoin="round">${name}</text><text ${words} fill="url(#gold)">${name}</text></svg>`);
}
