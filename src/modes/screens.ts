export { DialogWorldBossInfo } from './boss/choice';
export { DialogWorldBoss } from './boss/hud';
export { DialogRelive } from './boss/relive';
export { DialogChallenge } from './idle/challenge';
export { Dialoglixianguaji, DialogRewardUp } from './idle/offline';
export { DialogQuickBattle, DialogQuickBattleResult } from './idle/quickBattle';
