/*
 * Decides which peoples' pools are open to a player today, and sells the closed ones for the rest
 * of the day. isRaceOpen joins the pool whose turn it is with those in the daily part, and both
 * the pool's record and the purchase rely on it.
 */
import { raceOfDay } from '../../../src/card-game/rules/draws.ts';
import { DrawCardType, DrawType } from '../../../src/card-game/tables/enums/cards.ts';
import type { PoolRecord } from '../../../src/card-game/wire/draws.ts';
import { SystemConfig } from '../../../src/config/legacy/system-config.ts';
import { serverDay } from '../../features/functions.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { dailyPart } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { spend } from '../goods.ts';
import { answerNamed } from '../named.ts';
import { findPool, recordOf } from './pools.ts';

// The pools of single peoples take turns: one is open each day (`RareGachaOpenDay`, `RareGachaNum`). Players can open
// others until midnight, for `SwitchRaceDraw`: all in `content/card-game/tables/parameters.ts`.

/** Peoples' pools that the player has bought for today. */
export const boughtRaces = dailyPart<number[]>('card races', () => []);

export function isRaceOpen(player: Player, race: number): boolean {
  const [firstDay = 1] = SystemConfig.Get('RareGachaOpenDay') ?? [];
  const [races = 1] = SystemConfig.Get('RareGachaNum') ?? [];
  return race === raceOfDay(serverDay(player), firstDay, races) || boughtRaces.of(player).includes(race);
}

/**
 * Adds `isopen` to a copy, so the stored record never holds a state that is out of date tomorrow.
 */
export function racePool(player: Player, race: number): PoolRecord {
  return {
    ...recordOf(player, DrawType.card, DrawCardType.RacePool, race),
    isopen: isRaceOpen(player, race) ? 1 : 0,
  };
}

answerNamed('cultivate.C2S_BuyGirlRaceDraw', (player, { raceid }) => {
  // Called for its check: an unknown pool is refused before anything is paid.
  findPool(player, DrawType.card, DrawCardType.RacePool, raceid);
  if (isRaceOpen(player, raceid)) refuse(Code.OWNED);
  const [item = 0, count = 0] = SystemConfig.Get('SwitchRaceDraw') ?? [];
  spend(player, [[item, count]]);
  // Comes after the payment, so a refusal there leaves the pool closed, and before racePool, so
  // that the answer already shows it as open.
  boughtRaces.of(player).push(raceid);
  return { drawinfo: racePool(player, raceid) };
});
