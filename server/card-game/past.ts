import { coreOf, item } from '../../content/card-game/tables/ids.ts';
import { chaptersOf } from '../../src/card-game/rules/chapters.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import type { BodyOf, NamedRequest } from '../../src/card-game/wire/messages.ts';
import { ask } from '../pasts/ask.ts';
import { pastOf } from '../pasts/pasts.ts';
import type { Player } from '../world/player.ts';
import { exclusives } from './belongings.ts';
import { addMember, campsOnServer } from './camps/camps.ts';
import { cast } from './cast.ts';
import { type Amount, gain } from './goods.ts';

/** Goods with which a player of one month has raised his cards. */
const HAD: Amount[] = [
  [item.experience, 15_000],
  [item.coin, 2_000_000],
  [item.honey, 60],
  [item.toothbrush, 300],
  [item.alarmClock, 200],
];
/** Goods that he has left. */
const SAVED: Amount[] = [
  [item.coin, 500_000],
  [item.diamond, 20_000],
  [item.stamina, 120],
  [item.drawTicket, 30],
  [item.shineTicket, 20],
  [item.raceTicket, 20],
  [item.coreTicket, 20],
  [item.honey, 10],
  [item.friedEgg, 30],
  [item.sunbeam, 20],
  [item.screw, 500],
  [item.magnet, 100],
  [item.tulip, 20],
  [item.campCoin, 3000],
  [item.arenaCoin, 3000],
];
/** Gear: gems of each kind, imprints, shared gear with its parts, and cores that any card can wear. */
const WORN: Amount[] = [
  ...[72012, 72022, 72032, 72042, 72013, 72023, 72033, 72043, 72014, 72101, 72102].map(
    (id) => [id, 2] as const,
  ),
  ...[73001, 73002, 73003, 73005].map((id) => [id, 1] as const),
  ...[71001, 71002].map((id) => [id, 1] as const),
  ...[65101, 65103, 65105].map((id) => [id, 1] as const),
  [71201, 30],
  [item.frosting, 200],
  [74001, 2],
  [item.screw, 800],
];

/** Selects two thirds of all cards. */
const isHeld = (_: unknown, i: number) => i % 3 !== 2;
const GROWN = 6;

const request = <Name extends NamedRequest>(player: Player, name: Name, body: BodyOf<Name>) =>
  ask(player, name as never, body as never);

/** Puts cards into the main team. Each gets this many pots of honey before each awakening. */
function lead(player: Player, team: readonly number[], pots: readonly number[]): void {
  const [teamtype, teamid] = [TeamType.MAIN_TEAM, 1];
  for (const [tarpos, baseid] of team.entries()) {
    for (const num of pots) {
      request(player, 'cultivate.C2S_KnightLevelUp', { baseid, items: [{ id: item.honey, num }] });
      request(player, 'cultivate.C2S_KnightPotentialUp', { baseid, cost_items: [] });
    }
    request(player, 'cultivate.C2S_KnightUpGrade', { baseid });
    request(player, 'cultivate.C2S_KnightOnBattle', { teamtype, teamid, tarpos, baseid });
  }
}

/** Wins whole chapters with their star boxes, and the first stages of the next chapter. */
function travel(player: Player, chapters: number, stages: number): void {
  const type = 1;
  for (const { ID, Stages } of chaptersOf(type).slice(0, chapters + 1)) {
    const isWhole = ID <= chapters;
    for (const sid of isWhole ? Stages : Stages.slice(0, stages))
      request(player, 'mainchapter.C2S_ChallengeStage', { type, sid });
    if (isWhole) request(player, 'mainchapter.C2S_OneKeyDrawChapterReward', { type, chid: ID });
  }
}

/**
 * A player after a few days: some cards, an empty place in the team, and the last chapter of the first island ahead.
 */
pastOf('week').cards = (player) => {
  const team = [91001, 91004, 91002, 91005, 91007];
  player.world.act(() =>
    gain(player, [
      [item.experience, 1200],
      [item.coin, 100_000],
      [item.honey, 20],
      [item.toothbrush, 60],
      [item.alarmClock, 20],
      ...team.map((id) => [id, 1] as const),
    ]),
  );
  lead(player, team, [1]);
  travel(player, 2, 2);
  player.world.act(() =>
    gain(player, [
      [item.coin, 20_000],
      [item.diamond, 600],
      [item.stamina, 60],
      [item.drawTicket, 5],
      [item.honey, 5],
      [item.screw, 30],
    ]),
  );
};

/** The grown account: a strong team, some of most goods, and a camp. */
pastOf('grown').cards = (player) => {
  const held = cast()
    .filter(isHeld)
    .map(({ ID }) => ID);
  player.world.act(() => gain(player, [...HAD, ...held.map((id) => [id, 2] as const)]));
  lead(player, held.slice(0, GROWN), [3, 3, 3]);
  const cores = held.slice(0, GROWN).map((id) => coreOf(id));
  player.world.act(() => gain(player, [...SAVED, ...WORN, ...cores.map((id) => [id, 1] as const)]));
  // All cores but the last are worn by their cards
  for (const [i, core] of cores.slice(0, -1).entries()) {
    const { id } = Object.values(exclusives.of(player)).find(({ base_id }) => base_id === core)!;
    for (let level = 0; level < 8; level++)
      request(player, 'cultivate.C2S_ExclusiveLevelUp', { id, uplevel: 1 });
    request(player, 'cultivate.C2S_ExclusiveOnBattle', { id, baseid: held[i]! });
  }
  // Wins the first island and begins the second
  travel(player, 3, 2);
  player.world.act(() => addMember(campsOnServer(player)[0]!, player));
};
