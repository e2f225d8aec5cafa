/** The ranks in a guild, with the numbers used in messages. */
export enum EmOfficialRank {
  /** An ordinary member. */
  QunZhong = 0,
  HuiZhang = 1,
  FuHuiZhang = 2,
  GuanYuan = 3,
}

/** The activities of a guild, with the row ids of the activity table. */
export enum GuildActivity {
  prayer = 1,
  technology = 2,
  boss = 3,
}

/** `type` of `hanghuishengqing`. */
export enum Application {
  apply = 1,
  withdraw = 2,
}

/** `type` of `hanghuiquedingtianjiachengyuan`. */
export enum Verdict {
  accept = 1,
  refuse = 2,
}

/** `type` of `hanghuijuanxian`. */
export enum Donation {
  diamonds = 1,
  gold = 2,
}

/** `type` of `hanghuibossmianbandakai`. */
export enum GuildBossRequest {
  look = 1,
  challenge = 2,
  guilds = 3,
  members = 4,
}

/** `type` of the guild list. */
export enum GuildList {
  toJoin = 1,
  others = 2,
}

/** `type` of `hanghuiqifu`. 1 to 6 pray once or ten times in one of three tiers, and 7 to 9 ask for the odds of a tier. */
export const prayerLook = 0;
export const tiersOfPrayer = 3;
export const firstOdds = 7;

export const priceOfGuild = 200;
export const priceOfRenaming = 100;
