import { Parameter } from '../../../src/config/parameter-ids.ts';
import { rowsOf, seed } from '../seed.ts';

// Limits, prices and times of the game. Prices are in diamonds, or in lists such as "1_15_999999_50;3_15_999999_100":
// the first purchase costs 50 diamonds (kind 15, item 999999), the second and third cost 100.
export const parameters = seed('TablePara', [
  // Players
  { id: Parameter.PlayerRenamingPrice, value: '100' }, // The first renaming is free
  { id: Parameter.FriendGiftsPerDay, value: '6' },
  { id: Parameter.FriendGiftEnergy, value: '5' },
  { id: Parameter.SurveyPage, value: '' }, // Address of the questionnaire, set for each deployment

  // Energy
  { id: Parameter.EnergyCap, value: '30' },
  { id: Parameter.EnergyRecoverySeconds, value: '600' },
  { id: Parameter.BattleEnergy, value: '5' }, // For a battle or a sweep
  { id: Parameter.CanteenMeals, value: '6_15;12_15;18_15' }, // Hour and energy of each meal
  { id: Parameter.CanteenCapacity, value: '60' }, // Meals that wait for the player
  { id: Parameter.AdEnergySeconds, value: '900' }, // Wait between two advertisements for energy; only the client checks it

  // Idle rewards and sweeps
  { id: Parameter.IdleRewardHours, value: '8' }, // Idle rewards stop growing after this time
  { id: Parameter.SweepsPerDay, value: '3_5' }, // Sweeps without and with an advertisement
  { id: Parameter.RewardDoublingsPerDay, value: '3' }, // Times that an advertisement doubles a main stage's rewards

  // Character
  { id: Parameter.CostumeSkills, value: '3' }, // Skills that can be equipped at the same time
  { id: Parameter.CoreSkills, value: '3' },
  { id: Parameter.WallSkills, value: '3' },
  { id: Parameter.GemWashingPrices, value: '5_3_3012002_6;6_3_3012002_12;7_3_3012002_20' }, // By quality of the gem
  { id: Parameter.DecomposingShare, value: '700' }, // Thousandths of the upgrade costs that decomposing returns

  // Battle modes: challenges per day, and prices of further ones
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
  { id: Parameter.ArenaIdleRewardSeconds, value: '43200' }, // Idle rewards stop growing after this time
  { id: Parameter.ArenaSeasonDays, value: '7' },

  // Guilds
  { id: Parameter.GuildFoundingPrice, value: '400' },
  { id: Parameter.GuildRenamingPrice, value: '100' },
  { id: Parameter.LeaderAbsenceDays, value: '3' }, // Days after which any member can replace an absent leader
  { id: Parameter.GuildBossChallengesPerDay, value: '2' },
  { id: Parameter.GroupBuyingHours, value: '10:00_24:00' },
]);

/** The value of a parameter, for texts and prices derived from it. */
export const parameterValue = (id: Parameter) =>
  rowsOf('TablePara', [parameters]).find((row) => row.id === id)!.value;

const hours = parameterValue(Parameter.CanteenMeals)
  .split(';')
  .map((meal) => `${Number.parseInt(meal, 10)}点`);
/** Times at which the canteen serves, for texts: "6点、12点和18点". */
export const mealTimes = `${hours.slice(0, -1).join('、')}和${hours.at(-1)}`;
