import { rowsOf, seed } from '../seed.ts';

export const parameters = seed('TablePara', [
  { id: 100067, value: '400' }, // Diamonds for founding a guild
  { id: 100156, value: '6' }, // Energy gifts from friends a day
  { id: 100163, value: '5' }, // Energy of a gift
  { id: 100211, value: '100' }, // Diamonds for a further renaming
  { id: 120003, value: '8' }, // Hours of idle reward that pile up
  { id: 120005, value: '3' }, // Costume skills at once
  { id: 120006, value: '3' }, // Core skills at once
  { id: 120007, value: '3' }, // Wall skills at once
  { id: 120012, value: '30' }, // Energy cap
  { id: 120013, value: '600' }, // Seconds to the next energy
  { id: 120014, value: '5' }, // Energy of a battle or sweep
  { id: 120015, value: '3' }, // Double idle rewards a day
  { id: 120016, value: '6_15;12_15;18_15' }, // Canteen: hour of the day and energy
  { id: 120017, value: '60' }, // Energy packs that the canteen holds
  { id: 120018, value: '5_3_3012002_6;6_3_3012002_12;7_3_3012002_20' }, // Gem washing: quality and price
  { id: 120019, value: '3' }, // Free abyss challenges a day
  { id: 120021, value: '1_15_999999_50;3_15_999999_100' }, // Prices of further ones, each up to a number bought
  { id: 120022, value: '09:00_15:00;17:00_23:00' }, // When the world boss is open
  { id: 120023, value: '3_5' }, // Sweeps a day: paid with energy, for an advertisement
  { id: 120025, value: '100' }, // Free mutation challenges a day
  { id: 120026, value: '10_15_999999_50;99_15_999999_100' }, // Prices of further ones
  { id: 120029, value: '2' }, // Guild boss challenges a day
  { id: 120031, value: '' }, // The questionnaire page; the deployment sets it
  { id: 120033, value: '3' }, // Days offline before a guild leader may be impeached
  { id: 120034, value: '100' }, // Diamonds for renaming a guild
  { id: 120035, value: '2' }, // Free challenges of the free mode a day
  { id: 120036, value: '1_15_999999_50;2_15_999999_100' }, // Prices of further ones
  { id: 120038, value: '10:00_24:00' }, // When group buying is open
  { id: 120046, value: '700' }, // Share of quality-up costs that decomposing returns, in thousandths
  { id: 120047, value: '43200' }, // Seconds of idle arena reward that pile up
  { id: 120049, value: '7' }, // Days between two settlements of the arena
  { id: 120052, value: '1_15_999999_100' }, // Prices of further arena challenges
  { id: 120055, value: '100' }, // Free arena challenges a day
  { id: 120059, value: '900' }, // Seconds between two energies for advertisements
]);

/** For texts and prices that are made from a parameter. */
export const parameterValue = (id: number) =>
  rowsOf('TablePara', [parameters]).find((row) => row.id === id)!.value;

const hours = parameterValue(120016)
  .split(';')
  .map((meal) => `${Number.parseInt(meal, 10)}点`);
/** When the canteen serves: "6点、12点和18点". */
export const mealTimes = `${hours.slice(0, -1).join('、')}和${hours.at(-1)}`;
