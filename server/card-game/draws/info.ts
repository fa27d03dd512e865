/*
 * Builds one message with a player's state in all card and core pools, and sends the same content
 * as a notice and as an answer. placesOf lists the permanent pools and then those of the season,
 * recordsOf turns each place into a record, and counts adds the counters that several pools share.
 * Nothing is stored here: a pool without draws shows its default record.
 */
import { LuckDrawConfig, OnlyWeaponConfig } from '../../../src/card-game/tables/draws.ts';
import { DrawCardType, DrawType } from '../../../src/card-game/tables/enums/cards.ts';
import type { DrawInfo, PoolRecord } from '../../../src/card-game/wire/draws.ts';
import type { Pair } from '../../../src/card-game/wire/records.ts';
import type { Player } from '../../world/player.ts';
import { answerNamed, tellNamed } from '../named.ts';
import { drawRecords, drawsOf, recordOf } from './pools.ts';
import { boughtRaces, racePool } from './races.ts';
import { season } from './season.ts';

// Tells clients the state of all pools. Their rules: `src/card-game/rules/draws.ts`.

const { card, exclusice: core } = DrawType;

/** Kind and number of each pool, for cards or cores. */
const placesOf = (type: DrawType): (readonly [kind: number, id: number])[] => [
  ...(type === card ? LuckDrawConfig : OnlyWeaponConfig)
    .rows()
    .map(({ PoolType, GachaID }) => [PoolType, GachaID] as const),
  ...(type === card ? season.OnlyDraw : season.OnlyWeapon).map(({ PoolType, ID }) => [PoolType, ID] as const),
];

/**
 * Only peoples' pools of cards pass through racePool, which adds `isopen`. The same kind number
 * among cores gets a plain record.
 */
const recordsOf = (player: Player, type: DrawType): PoolRecord[] =>
  placesOf(type).map(([kind, id]) =>
    type === card && kind === DrawCardType.RacePool ? racePool(player, id) : recordOf(player, type, kind, id),
  );

/**
 * Object keys are strings, so they become numbers again for the wire.
 */
const counts = (player: Player, type: DrawType, of: 'curRound' | 'total'): Pair[] =>
  Object.entries(drawsOf(player, type).special).map(([key, count]) => ({
    key: Number(key),
    value: count[of],
  }));

const infoOf = (player: Player): DrawInfo => ({
  girldraw: recordsOf(player, card),
  girl_num: counts(player, card, 'curRound'),
  girl_total: counts(player, card, 'total'),
  excludraw: recordsOf(player, core),
  exclu_num: counts(player, core, 'curRound'),
  exclu_total: counts(player, core, 'total'),
  furnituredraw: [],
});

// `boughtRaces` stands beside the draw records because `isopen` depends on it too.
tellNamed([drawRecords, boughtRaces], 'cultivate.S2C_DrawCardInfo', infoOf);
answerNamed('cultivate.C2S_DrawCardInfo', infoOf);
