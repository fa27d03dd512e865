import { Parameter } from '../../../src/config/parameter-ids.ts';
import { rowsOf, seed } from '../seed.ts';

// Prices are in diamonds, unless they are lists such as "1_15_999999_50;3_15_999999_100": each entry holds up to a
// number of purchases (here 1, then 3), followed by the goods to pay.
export const parameters = seed('TablePara', [
  // Players
  { id: Parameter.PlayerRenamingPrice, value: '100' }, // The first renaming is free
  { id: Parameter.FriendGiftsPerDay, value: '6' },
  { id: Parameter.FriendGiftEnergy, value: '5' },
  { id: Parameter.SurveyPage, value: '' }, // Set by the deployment

  // Energy
  { id: Parameter.EnergyCap, value: '30' },
  { id: Parameter.EnergyRecoverySeconds, value: '600' },
  { id: Parameter.BattleEnergy, value: '5' }, // Also for a sweep
  { id: Parameter.CanteenMeals, value: '6_15;12_15;18_15' }, // The hour and the energy of each meal
  { id: Parameter.CanteenCapacity, value: '60' }, // Meals
  { id: Parameter.AdEnergySeconds, value: '900' }, // Between two advertisements for energy

  // Idle rewards and sweeps
  { id: Parameter.IdleRewardHours, value: '8' }, // Time after which no more reward piles up
  { id: Parameter.SweepsPerDay, value: '3_5' }, // For energy alone, and with an advertisement
  { id: Parameter.RewardDoublingsPerDay, value: '3' }, // Of a main stage's rewards, for an advertisement

  // Character
  { id: Parameter.CostumeSkills, value: '3' }, // Skills equipped at once
  { id: Parameter.CoreSkills, value: '3' },
  { id: Parameter.WallSkills, value: '3' },
  { id: Parameter.GemWashingPrices, value: '5_3_3012002_6;6_3_3012002_12;7_3_3012002_20' }, // By the gem's quality
  { id: Parameter.DecomposingShare, value: '700' }, // Thousandths of the upgrade's costs that are returned

  // Battle modes: challenges a day, and prices of further ones
  { id: Parameter.AbyssChallengesPerDay, value: '3' },
  { id: Parameter.AbyssChallengePrices, value: '1_15_999999_50;3_15_999999_100' },
  { id: Parameter.MutationChallengesPerDay, value: '100' },
  { id: Parameter.MutationChallengePrices, value: '10_15_999999_50;99_15_999999_100' },
  { id: Parameter.FreeModeChallengesPerDay, value: '2' },
  { id: Parameter.FreeModeChallengePrices, value: '1_15_999999_50;2_15_999999_100' },
  { id: Parameter.WorldBossHours, value: '09:00_15:00;17:00_23:00' },

  // Arena
  { id: Parameter.ArenaChallengesPerDay, value: '100' },
  { id: Parameter.ArenaChallengePrices, value: '1_15_999999_100' },
  { id: Parameter.ArenaIdleRewardSeconds, value: '43200' }, // Time after which no more reward piles up
  { id: Parameter.ArenaSeasonDays, value: '7' },

  // Guilds
  { id: Parameter.GuildFoundingPrice, value: '400' },
  { id: Parameter.GuildRenamingPrice, value: '100' },
  { id: Parameter.LeaderAbsenceDays, value: '3' }, // Days offline after which any member may take the leader's place
  { id: Parameter.GuildBossChallengesPerDay, value: '2' },
  { id: Parameter.GroupBuyingHours, value: '10:00_24:00' },
]);

/** For texts and prices that are made from a parameter. */
export const parameterValue = (id: Parameter) =>
  rowsOf('TablePara', [parameters]).find((row) => row.id === id)!.value;

const hours = parameterValue(Parameter.CanteenMeals)
  .split(';')
  .map((meal) => `${Number.parseInt(meal, 10)}点`);
/** When the canteen serves: "6点、12点和18点". */
export const mealTimes = `${hours.slice(0, -1).join('、')}和${hours.at(-1)}`;
