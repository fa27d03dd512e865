import { BattleType } from '../../../src/core/enums/game.ts';
import { answer } from '../../game/answers.ts';
import { tables } from '../../tables.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import type { Dealt } from './dealt-numbers.ts';
import { type Wave, wavesOf } from './waves.ts';
import { Witness } from './witness.ts';

/** A battle that has begun and has no result yet. */
export interface Battle {
  /** The stage; in a chain, the current level. */
  stage: number;
  /** Levels of a chain that were already won. */
  passed: number[];
  /** The day on which the battle was started. */
  day: number;
  /** The client has reported something, so the battle can't be started again for free. */
  hasBegun: boolean;
  dealt: Dealt;
  /** The wall's full life. */
  wall: number;
  /** Waves that replace the stage's own, as in the arena. */
  waves?: Wave[];
  /** Only in the arena. */
  opponent?: Opponent;
}

/** A place in the arena, and the id of the player who held it when the battle began, or 0 for a robot. */
export interface Opponent {
  place: number;
  id: number;
}

export const battles = part<{ now: Battle | null }>('battle', () => ({ now: null }));

/** Replies to the requests that ended the latest battle, kept until the next one begins. */
const answered = part<{ replies: Record<string, object> }>('battleAnswered', () => ({ replies: {} }));

/**
 * Like `answer`, for requests that pay once per battle. If the link broke before the reply, the client repeats the
 * request and gets the first reply again.
 */
export const answerOnce: typeof answer = (name, work) =>
  answer(name, (player, request) => {
    const { replies } = answered.of(player);
    replies[name] ??= work(player, request) ?? {};
    return replies[name] as ReturnType<typeof work>;
  });

/** In memory only: thousands of reports arrive each second. */
const witnesses = new WeakMap<Player, { witness: Witness | null; links: number }>();

export function beginBattle(
  player: Player,
  battle: Omit<Battle, 'passed' | 'day' | 'hasBegun' | 'dealt'>,
): void {
  const dealt = { seed: player.world.random.from(1, 1_000_000_000), counts: {} };
  const now: Battle = { ...battle, passed: [], day: player.world.clock.day(), hasBegun: false, dealt };
  battles.of(player).now = now;
  answered.of(player).replies = {};
  witnesses.set(player, { witness: witnessTo(now), links: player.links });
}

function witnessTo({ stage, dealt, wall, waves = wavesOf(stage) }: Battle): Witness {
  return new Witness(dealt, waves, wall, tables.battleInfoTable[stage]?.functionId === BattleType.Abyss);
}

/** The check of the player's latest battle, or null before any battle. */
export function witnessOf(player: Player): Witness | null {
  let heard = witnesses.get(player);
  if (!heard) {
    // The server was restarted during the battle.
    const { now } = battles.of(player);
    heard = { witness: now && witnessTo(now), links: -1 };
    witnesses.set(player, heard);
  }
  if (heard.links !== player.links) {
    heard.links = player.links;
    if (heard.witness) heard.witness.hasGaps = true;
  }
  return heard.witness;
}

/** Ends the running battle. Its witness stays, to take reports that arrive late. */
export function endBattle(player: Player): { battle: Battle; witness: Witness } | null {
  const { now: battle } = battles.of(player);
  const witness = witnessOf(player);
  battles.of(player).now = null;
  return battle && witness && { battle, witness };
}
