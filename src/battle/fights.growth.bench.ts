import { fightOnce, openBouts } from '../../tests/bout';
import { growth } from '../../tools/bench/page';

await openBouts();
// The first ones still load what not every fight needs.
growth('after 20 fights', { limit: 1.02, first: 6, more: 14, round: fightOnce });
