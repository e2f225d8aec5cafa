/** From which level of the hero on each trial may be tried, and how many shards it yields. */
export const goddessTrials = [
  { lv: 36, shards: 3 },
  { lv: 42, shards: 4 },
  { lv: 48, shards: 5 },
  { lv: 55, shards: 6 },
  { lv: 62, shards: 7 },
  { lv: 70, shards: 8 },
  { lv: 80, shards: 9 },
  { lv: 90, shards: 10 },
];

/** Who stands in the way to each goddess, and on which battlefield. */
export const trialGuards: { guards: string[]; land: number }[] = [
  { guards: ['bandit', 'wolf', 'sandKing'], land: 1 },
  { guards: ['ghost', 'bat', 'moonFox'], land: 6 },
  { guards: ['mushroom', 'snake', 'treant'], land: 2 },
  { guards: ['skeleton', 'golem', 'lavaGolem'], land: 7 },
  { guards: ['slime', 'bee', 'slimeKing'], land: 4 },
];
