import { BattleType } from '../../../src/core/enums/game.ts';
import { answer } from '../../game/answers.ts';
import { tables } from '../../tables.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import type { Dealt } from './dealt-numbers.ts';
import { type Wave, wavesOf } from './waves.ts';
import { Witness } from './witness.ts';

/** A battle that was begun and has no result yet. */
export interface Battle {
  /** In a chain the level that is fought now. */
  stage: number;
  /** The chain's levels before it. */
  passed: number[];
  /** On which it was begun. */
  day: number;
  dealt: Dealt;
  /** The wall's full blood. */
  wall: number;
  /** The waves where they aren't the stage's own. */
  waves?: Wave[];
  /** Who is fought in the arena: a place, and the player there or 0. */
  opponent?: { place: number; id: number };
}

export const battles = part<{ now: Battle | null }>('battle', () => ({ now: null }));

/** What the end of a battle was answered by, until the next one begins. */
const answered = part<{ replies: Record<string, object> }>('battleAnswered', () => ({ replies: {} }));

/** For what a battle pays once: a client whose link broke before the reply asks again, and gets the first one. */
export const answerOnce: typeof answer = (name, work) =>
  answer(name, (player, request) => {
    const { replies } = answered.of(player);
    replies[name] ??= work(player, request) ?? {};
    return replies[name] as ReturnType<typeof work>;
  });

/** Thousands of reports come in a second: they are heard here, and nothing is stored. */
const witnesses = new WeakMap<Player, { witness: Witness | null; links: number }>();

export function begin(player: Player, battle: Omit<Battle, 'passed' | 'day' | 'dealt'>): void {
  const dealt = { seed: player.world.random.from(1, 1_000_000_000), counts: {} };
  const now: Battle = { ...battle, passed: [], day: player.world.clock.day(), dealt };
  battles.of(player).now = now;
  answered.of(player).replies = {};
  witnesses.set(player, { witness: witnessTo(now), links: player.links });
}

function witnessTo({ stage, dealt, wall, waves = wavesOf(stage) }: Battle): Witness {
  return new Witness(dealt, waves, wall, tables.battleInfoTable[stage]?.functionId === BattleType.Abyss);
}

/** Null when there has been no battle. */
export function witnessOf(player: Player): Witness | null {
  let heard = witnesses.get(player);
  if (!heard) {
    // The server has begun anew since the battle did.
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

/** Takes the battle away. Its witness still hears what comes late. */
export function end(player: Player): { battle: Battle; witness: Witness } | null {
  const { now: battle } = battles.of(player);
  const witness = witnessOf(player);
  battles.of(player).now = null;
  return battle && witness && { battle, witness };
}
