import { FrameAnimation } from '../../engine/animation';
import type { Description } from '../../engine/clips';
import { Label } from '../../engine/label';
import { loader } from '../../engine/loader';
import { byFolder, contentFiles, type Place, type Section } from '../section';

/** Shows all clips of a figure at once. */
const figures: Section = {
  title: 'Figures',
  entries: async () =>
    (await contentFiles(/^(sceneactor|actor)\/.*\.json$/)).map((address) => {
      const { id, label, group } = byFolder(address);
      return { id, label: label.replace('.json', ''), group: group!.replace(/\/[^/]*$/, '') };
    }),
  show: ({ id }, place) => showClips([id, weaponFor(id)], place, { ground: 0.8, room: 2.2 }),
};
export default figures;

/** Returns the weapon that belongs to the clothes. */
function weaponFor(address: string) {
  return address.includes('_yifu') ? address.replaceAll('_yifu', '_wuqi') : '';
}

interface Stance {
  /** The clip's position in its cell: 0 is the top, 1 the bottom. */
  ground: number;
  /** How much larger than the cell the clip's canvas may be, as most of it is empty. */
  room: number;
}

export async function showClips(layers: string[], { root, width, height }: Place, { ground, room }: Stance) {
  const description = await loader.load<Description & { width: number; height: number }>(layers[0], { type: 'json' });
  if (!description) return;
  const { clips } = description;
  const { columns, scale } = arrange(
    clips.length,
    (room * width) / description.width,
    (room * height) / description.height,
  );
  const cell = { width: width / columns, height: height / Math.ceil(clips.length / columns) };

  clips.forEach(({ clip }, i) => {
    const x = ((i % columns) + 0.5) * cell.width;
    const top = Math.floor(i / columns) * cell.height;
    for (const layer of layers.filter(Boolean)) {
      const animation = root.addChild(new FrameAnimation());
      animation.position.set(x, top + ground * cell.height);
      animation.scale.set(scale);
      void animation.load(layer).then(() => animation.play(clip, 0, true));
    }
    const caption = root.addChild(new Label());
    caption.text = clip;
    caption.size = 14;
    caption.position.set(x - caption.textWidth / 2, top + cell.height - 20);
  });
}

/** Finds the number of columns that leaves most room for each clip. */
function arrange(count: number, across: number, down: number) {
  const choices = Array.from({ length: count }, (_, i) => {
    const columns = i + 1;
    const scale = Math.min(across / columns, down / Math.ceil(count / columns));
    return { columns, scale: Math.min(scale, 1.5) };
  });
  const turns = choices[7];
  return count % 8 === 0 ? turns : choices.reduce((best, choice) => (choice.scale > best.scale ? choice : best));
}
