import { SystemConfig } from '../../../config/legacy/SystemConfig.ts';
import { APP } from '../../ground/app.ts';
import { askOnce, C2S } from '../../ground/requests.ts';
import { raceOfDay } from '../../rules/draws.ts';
import { DrawCardType, DrawType, RACES } from '../../tables/enums/cards.ts';
import { today } from '../schedule/time-windows.ts';

// Each day the pool of another people is open; the player may open others for the day.

function raceOn(day: number): number {
  const [firstDay = 1] = SystemConfig.Get('RareGachaOpenDay') ?? [];
  const [races = 1] = SystemConfig.Get('RareGachaNum') ?? [];
  return raceOfDay(day, firstDay, races);
}

export const GetDefaultRacePool = (): number => raceOn(today());
export const GetNextDayRacePool = (): number => raceOn(today() + 1);

/** Today's own, and those that the player has opened: after midnight none of these, even before the server says so. */
export function GetTodayOpenRacePool(): number[] {
  const { recordOf, toldOn } = APP.DATA.CardDraws;
  const isTold = (race: number) => recordOf(DrawType.card, DrawCardType.RacePool, race).isopen === 1;
  const open = toldOn === today() ? RACES.filter(isTold) : [];
  return open.length ? open : [GetDefaultRacePool()];
}

/** What the player has turned to today lasts until midnight. */
const choiceKey = () => `racePool${today()}`;

export function GetSelectRacePool(): number {
  const open = GetTodayOpenRacePool();
  const wanted = [APP.PlayerPrefsManager.GetInt(choiceKey(), 0, true), GetDefaultRacePool()];
  return wanted.find((race) => open.includes(race)) ?? open[0]!;
}

export function SwitchRacePool(race: number): void {
  APP.PlayerPrefsManager.SetInt(choiceKey(), race, true);
}

export function OpenNewRacePool(raceid: number, done: () => void): void {
  askOnce(C2S('cultivate.BuyGirlRaceDraw'), { raceid }, done);
}
