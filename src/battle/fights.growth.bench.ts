import { fightOnce, openBouts } from '../../tests/bout';
import { growth } from '../../tools/bench/page';

await openBouts();
growth('after 20 fights', { limit: 1.02, first: 3, more: 17, round: fightOnce });
