export { DialogChallenge } from './idle/challenge';
export { Dialoglixianguaji, DialogRewardUp } from './idle/offline';
export { DialogQuickBattle, DialogQuickBattleResult } from './idle/quickBattle';
