import { SystemConfig } from '../../../config/legacy/system-config.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { askWithRetry, C2S } from '../../ground/requests.ts';
import { raceOfDay } from '../../rules/draws.ts';
import { DrawCardType, DrawType, RACES } from '../../tables/enums/cards.ts';
import { today } from '../schedule/time-windows.ts';

// One race's pool is open each day. The player can unlock others until midnight. Which one is open,
// and the price of others: `server/card-game/draws/races.ts`.

function raceOn(day: number): number {
  const [firstDay = 1] = SystemConfig.Get('RareGachaOpenDay') ?? [];
  const [races = 1] = SystemConfig.Get('RareGachaNum') ?? [];
  return raceOfDay(day, firstDay, races);
}

export const GetDefaultRacePool = (): number => raceOn(today());
export const GetNextDayRacePool = (): number => raceOn(today() + 1);

/** Today's race and those unlocked until midnight, even if the server hasn't sent the new day's data. */
export function GetTodayOpenRacePool(): number[] {
  const { recordOf, infoDay } = APP.DATA.CardDraws;
  const isUnlocked = (race: number) => recordOf(DrawType.card, DrawCardType.RacePool, race).isopen === 1;
  const open = infoDay === today() ? RACES.filter(isUnlocked) : [];
  return open.length ? open : [GetDefaultRacePool()];
}

/** Storage key of the race pool that the player has chosen today. */
const choiceKey = () => `racePool${today()}`;

export function GetSelectRacePool(): number {
  const open = GetTodayOpenRacePool();
  const wanted = [APP.PlayerPrefsManager.GetInt(choiceKey(), 0, true), GetDefaultRacePool()];
  return wanted.find((race) => open.includes(race)) ?? open[0]!;
}

export function SwitchRacePool(race: number): void {
  APP.PlayerPrefsManager.SetInt(choiceKey(), race, true);
  EventManager.TriggerListener(EventType.OnSwitchRacePool);
}

export function OpenNewRacePool(raceid: number, done: () => void): void {
  askWithRetry(C2S('cultivate.BuyGirlRaceDraw'), { raceid }, done);
}
