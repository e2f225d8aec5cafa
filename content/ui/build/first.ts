import type { PackageFile } from '../../../src/ui/format';
import type { Files } from '../../jobs';
import { packPictures } from './atlas';
import type { Drawing } from './drawings';
import { firstPackages } from './inventory';
import { type Library, paintGlyph } from './library';
import { describePackage, writePackage } from './package';
import { iconPackage } from './sources';

const atlas = 'res/ui/first.atlas';

/**
 * The shared packages with no more pictures than the first screens show. The start loads these, and the whole ones
 * behind the login, where they take their place.
 */
export async function buildFirstPictures(library: Library): Promise<Files> {
  const common = describePackage(library.source('Common'), library, atlas);
  const pictures = new Map<string, Drawing>();
  for (const address of reach(
    firstPackages.map((name) => library.compileAll(name)),
    common,
  )) {
    const name = address.slice(address.indexOf('/') + 1);
    const drawing = address.startsWith(iconPackage)
      ? paintGlyph(`gi:${name}`)
      : library.source('Common').pictures.get(name);
    if (drawing) pictures.set(name, drawing);
  }
  const icons: PackageFile = { name: iconPackage, atlas, pictures: {}, clips: {}, looks: {}, components: {} };
  return {
    'res/ui/Common.first.txt': writePackage(common),
    [`res/ui/${iconPackage}.first.txt`]: writePackage(icons),
    ...(await packPictures(atlas, pictures, library.problems)),
  };
}

/** The shared addresses that stand in the components, and in the shared components among these. */
function reach(components: unknown, common: PackageFile): Set<string> {
  const found = new Set<string>();
  const follow = (data: unknown) => {
    for (const [, address] of (JSON.stringify(data) ?? '').matchAll(/"(?:ui:\/\/)?((?:Common|ICON)\/[^"]+)"/g)) {
      if (found.has(address)) continue;
      found.add(address);
      follow(common.components[address.slice('Common/'.length)]);
    }
  };
  follow(components);
  return found;
}
