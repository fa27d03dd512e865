import { FASTEST_FRAMES } from '../../../src/config/limits.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { answer, type RequestName } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { keepInPast } from '../../world/stored-times.ts';
import type { Dealt } from './dealt-numbers.ts';
import { leastFrames, type Wave, wavesOf } from './waves.ts';
import { Witness } from './witness.ts';

/** A battle that has begun and has no result yet. */
export interface Battle {
  /** The stage; in a chain, the current level. */
  stage: number;
  /** Levels of a chain that were already won. */
  passed: number[];
  /** The day on which the battle was started. */
  day: number;
  /** When it was started; unknown after the clock was set back. */
  since?: number;
  /** The client has reported something, so the battle can't be started again for free. */
  hasBegun: boolean;
  dealt: Dealt;
  /** The wall's full life. */
  wall: number;
  /** Waves that replace the stage's own, as in the arena. */
  waves?: Wave[];
  /** Only in the arena. */
  opponent?: Opponent;
  /** Only against a guild's boss: the guild's id. The player may lose his membership during the battle. */
  guild?: number;
}

/** A place in the arena, and the id of the player who held it when the battle began, or 0 for a robot. */
export interface Opponent {
  place: number;
  id: number;
}

export const battles = part<{ now: Battle | null }>('battle', () => ({ now: null }));

// After the clock was set back, nobody knows how long the battle has lasted.
keepInPast(battles, ({ now }, latest) => {
  if (now?.since && latest(now.since) < now.since) delete now.since;
});

/** Whether a battle has lasted until the last enemy may have come, in each of its levels. */
export function isLongEnough({ world }: Player, battle: Battle): boolean {
  const { since } = battle;
  if (since === undefined) return true;
  const frames = levelsOf(battle).reduce((sum, level) => sum + leastFrames(level), 0);
  // Both times are rounded down to seconds
  return world.clock.now() + 1 - since >= frames / FASTEST_FRAMES;
}

/** Replies to the requests that ended the latest battle, and its levels: kept until the next one begins. */
const answered = part<{ replies: Record<string, object>; levels?: number[] }>('battleAnswered', () => ({
  replies: {},
}));

/**
 * Like `answer`, for requests that pay once per battle. If the link broke before the reply, the client repeats the
 * request and gets the first reply again.
 */
export const answerOnce = <Name extends RequestName>(
  name: Name,
  work: Parameters<typeof answer<Name>>[1],
  check: (player: Player, request: Parameters<typeof work>[1]) => void = () => {},
): void =>
  answer(name, (player, request) => {
    check(player, request);
    const { replies } = answered.of(player);
    replies[name] ??= work(player, request) ?? {};
    return replies[name] as ReturnType<typeof work>;
  });

/**
 * Refuses the result of another battle than the latest: the player may have begun one on a second device since. `stage`
 * is 0 in results that were sent at once. In the abyss, it may be any level of the run.
 */
export function checkSameBattle(player: Player, { tp, stage }: { tp: number; stage: number }): void {
  const { now } = battles.of(player);
  const levels = now ? levelsOf(now) : answered.of(player).levels;
  if (!levels) return;
  const isSame = tables.battleInfoTable[levels[0]!]?.functionId === tp && (!stage || levels.includes(stage));
  if (!isSame) refuse(Code.NO_BATTLE);
}

const levelsOf = ({ passed, stage }: Battle) => [...passed, stage];

/** In memory only: thousands of reports arrive each second. */
const witnesses = new WeakMap<Player, { witness: Witness | null; links: number }>();

export function beginBattle(
  player: Player,
  battle: Omit<Battle, 'passed' | 'day' | 'since' | 'hasBegun' | 'dealt'>,
): void {
  const { clock, random } = player.world;
  const dealt = { seed: random.from(1, 1_000_000_000), counts: {} };
  const now: Battle = {
    ...battle,
    passed: [],
    day: clock.day(),
    since: clock.now(),
    hasBegun: false,
    dealt,
  };
  battles.of(player).now = now;
  Object.assign(answered.of(player), { replies: {}, levels: undefined });
  witnesses.set(player, { witness: witnessTo(now), links: player.links });
}

function witnessTo({ stage, dealt, wall, waves = wavesOf(stage) }: Battle): Witness {
  const canRise = tables.battleInfoTable[stage]?.functionId === BattleType.Abyss;
  return new Witness({ dealt, waves, wall, canRise });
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
  if (battle) answered.of(player).levels = levelsOf(battle);
  return battle && witness && { battle, witness };
}
