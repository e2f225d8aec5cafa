import { FrameAnimation } from '../../engine/animation';
import type { Description } from '../../engine/clips';
import { Label } from '../../engine/label';
import { loader } from '../../engine/loader';
import { byFolder, contentFiles, type Place, type Section } from '../section';

/** Every clip of a figure at once; walkers in eight directions. */
const figures: Section = {
  title: 'Figures',
  entries: async () =>
    (await contentFiles(/^(sceneactor|actor)\/.*\.json$/)).map((address) => {
      const { id, label, group } = byFolder(address);
      return { id, label: label.replace('.json', ''), group: group!.replace(/\/[^/]*$/, '') };
    }),
  show: ({ id }, place) => showClips(id, place, [id, weaponFor(id)]),
};
export default figures;

/** Clothes are shown with the weapon that goes with them. */
function weaponFor(address: string) {
  return address.includes('_yifu') ? address.replaceAll('_yifu', '_wuqi') : '';
}

export async function showClips(address: string, { root, width, height }: Place, layers: string[]): Promise<void> {
  const description = await loader.load<Description & { width: number; height: number }>(address, { type: 'json' });
  if (!description) return;
  const { clips } = description;
  const columns = clips.length % 8 === 0 ? 8 : Math.ceil(Math.sqrt((clips.length * width) / height));
  const cell = { width: width / columns, height: height / Math.ceil(clips.length / columns) };
  const scale = Math.min(cell.width / description.width, cell.height / description.height, 1.5) * 1.2;

  clips.forEach(({ clip }, i) => {
    const x = ((i % columns) + 0.5) * cell.width;
    const y = (Math.floor(i / columns) + 0.5) * cell.height;
    for (const layer of layers.filter(Boolean)) {
      const animation = root.addChild(new FrameAnimation());
      animation.position.set(x, y);
      animation.scale.set(scale);
      void animation.load(layer).then(() => animation.play(clip, 0, true));
    }
    const caption = root.addChild(new Label());
    caption.text = clip;
    caption.size = 14;
    caption.position.set(x - caption.textWidth / 2, y + cell.height / 2 - 20);
  });
}
