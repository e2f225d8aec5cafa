/*
 * Calls fight ninety times in an opened bout, then measures it against rendering a copy built from
 * the stage at that moment.
 */
import { enterBout, fight, openBouts, renderer } from '../../tests/bout';
import { moveAlike } from '../../tools/bench/alike';
import { bench } from '../../tools/bench/page';
import { stage } from '../engine/stage';

await openBouts();
await enterBout();
for (let i = 0; i < 90; i++) fight();
const alike = moveAlike(stage.root, (copy) => renderer.render(copy));
bench('a frame of a fight of 16', { limit: 1.5, ours: fight, bare: alike });
