import { bossStrengths, campHours } from '../../../content/card-game/tables/camp.ts';
import { bossStrength } from '../../../src/card-game/rules/camp.ts';
import { CampsiteWantedConfig } from '../../../src/card-game/tables/camp.ts';
import { ActivityType } from '../../../src/card-game/tables/enums/modes.ts';
import { serverDay } from '../../features/functions.ts';
import { isMadeUp } from '../../features/people/made-up.ts';
import { HOUR } from '../../world/clock.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { cardsOfMadeUp } from '../people.ts';
import { bossOf, latestRun } from '../schedule.ts';
import { type Camp, camps, memberships } from './camps.ts';
import { formOf, rankingFields } from './damage.ts';

// A camp's ranking by damage to its boss. Damage stays with the camp for which it was done, whoever leaves or joins it:
// so nobody gains a place by changing camps, or because others are expelled. Fights and rewards: `boss.ts`.

/** Seconds after which the next computer player attacks. */
const ATTACK_INTERVAL = 60;

interface Damage {
  score: number;
  /** The cards that did it. */
  team: readonly number[];
}

/** The best damage of each player for a camp, in the run of the boss that began at `start`. */
interface Tally {
  start: number;
  best: Record<number, Damage>;
  /** The places are stored with the players. */
  isSettled: boolean;
}

/** By camp, also those that were dissolved since. */
const tallies = part<Record<number, Tally>, World>('card boss damage', () => ({}));

/** A player's best place in the run that began at `start`, once it is over. */
const places = part('card boss place', () => ({ start: 0, place: 0 }));

export function bossAt(player: Player, start: number) {
  const row = CampsiteWantedConfig.Get(bossOf(start))!;
  const { clock } = player.world;
  const strength = bossStrength(row, serverDay(player) - clock.day() + clock.day(start));
  return { row, battle: row.BattleID[strength]!, thresholds: bossStrengths[strength]![2] };
}

/** A computer player's damage so far: they attack one after the other. The best ones open the second box. */
function madeUpDamage(member: Player, start: number, turn: number): Damage {
  const isDone = member.world.clock.now() - start >= ATTACK_INTERVAL * (turn + 1);
  const usual = bossAt(member, start).thresholds[1];
  return { score: isDone ? Math.round(usual * formOf(member, start)) : 0, team: cardsOfMadeUp(member) };
}

/** All who have hurt the boss for a camp, the best first. */
function standings(world: World, camp: number, start: number): (Damage & { id: number })[] {
  const tally = tallies.of(world)[camp];
  const end = start + campHours.boss.hours * HOUR;
  const found: Record<number, Damage> = {};
  const members = world.readable((camps.of(world)[camp]?.members ?? []).map(({ id }) => id));
  for (const [turn, member] of members.entries()) {
    // Whoever joined after the run isn't in its ranking
    const isIn = isMadeUp(member.id) && memberships.of(member).joined < end;
    if (isIn) found[member.id] = madeUpDamage(member, start, turn);
  }
  if (tally?.start === start) Object.assign(found, tally.best);
  return Object.entries(found)
    .map(([id, damage]) => ({ ...damage, id: Number(id) }))
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score);
}

/** The ranking of the latest run, as clients show it. */
export const ranking = ({ world }: Player, { id: camp }: Camp) =>
  standings(world, camp, latestRun(world, ActivityType.CampBoss).start).flatMap(({ id, score, team }) =>
    world.readable([id]).map((member) => ({ ...rankingFields(member), score, ext: team.join('|') })),
  );

/** Stores the places of a run that is over with the players, before the next run replaces the damage. */
function settle(world: World, camp: number): void {
  const tally = tallies.of(world)[camp];
  const { start, isRunning } = latestRun(world, ActivityType.CampBoss);
  if (!tally || tally.isSettled || (tally.start === start && isRunning)) return;
  tally.isSettled = true;
  for (const [i, { id }] of standings(world, camp, tally.start).entries()) {
    if (isMadeUp(id)) continue;
    for (const player of world.readable([id])) {
      const kept = places.of(player);
      const isBetter = kept.start !== tally.start || i + 1 < kept.place;
      if (isBetter) Object.assign(kept, { start: tally.start, place: i + 1 });
    }
  }
  if (!camps.of(world)[camp]) delete tallies.of(world)[camp];
}

/** The camp's damage in the latest run. */
function tallyOf(world: World, camp: number): Tally {
  settle(world, camp);
  const { start } = latestRun(world, ActivityType.CampBoss);
  const all = tallies.of(world);
  if (all[camp]?.start !== start) all[camp] = { start, best: {}, isSettled: false };
  return all[camp];
}

/** Counts a player's damage for a camp. Only his best attack matters. */
export function countDamage({ id, world }: Player, camp: Camp, score: number, team: readonly number[]): void {
  const { best } = tallyOf(world, camp.id);
  if (score > (best[id]?.score ?? 0)) best[id] = { score, team };
}

/** To be called before a member is expelled: what a computer player has done is calculated only for members. */
export function keepDamage({ id: camp }: Camp, { id, world }: Player): void {
  if (!isMadeUp(id)) return;
  const { best } = tallyOf(world, camp);
  const { start } = latestRun(world, ActivityType.CampBoss);
  const done = standings(world, camp, start).find((one) => one.id === id);
  if (done) best[id] = { score: done.score, team: done.team };
}

/** A player's place in a run that is over: the best one if he has fought for several camps, 0 if for none. */
export function placeIn(player: Player, start: number): number {
  const { world } = player;
  for (const [camp, tally] of Object.entries(tallies.of(world)))
    if (tally.start === start && tally.best[player.id]) settle(world, Number(camp));
  const kept = places.of(player);
  return kept.start === start ? kept.place : 0;
}
