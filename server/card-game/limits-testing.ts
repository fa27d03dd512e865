import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import type { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import type { BodyOf, NamedRequest, ReplyTo } from '../../src/card-game/wire/messages.ts';
import { Refusal } from '../game/refusal.ts';
import { pastOf } from '../pasts/pasts.ts';
import { TestPlayer } from '../testing.ts';
import { Clock, DAY } from '../world/clock.ts';
import type { Player } from '../world/player.ts';
import { memoryStorage } from '../world/storage.ts';
import { World } from '../world/world.ts';
import { cards } from './belongings.ts';
import { cast, goldenCast } from './cast.ts';
import { type Amount, count, gain } from './goods.ts';
import { profiles } from './player.ts';

// Tests every limit of the card game in the same way: a request is accepted up to its limit and refused beyond it.
//
//     testLimits(['refuge'], {
//       'sweeps of a tower': {
//         times: TOWER_LIMITS.sweep,
//         isDaily: true,
//         ask: (me) => me.named('refuge.C2S_TowerSweep', { difficult: 1 }),
//       },
//     });
//
// The limits of a folder are found in its code. One that no case reaches fails the test.

export interface Limit {
  /**
   * How often the request is accepted before it is refused: 1 by default. `ENDLESS` where only `needs` or `until`
   * matter.
   */
  times?: number;
  /** An amount that the request needs, and how to reach it. With one less the request is refused. */
  needs?: readonly [amount: number, reach: (me: Limited, amount: number) => void];
  /** The second from which on the request is refused, as in `clock.now()`. */
  until?(me: Limited): number;
  /** What the player has less of after the first request. */
  costs?: readonly (keyof typeof item)[];
  /** The limit resets at midnight. */
  isDaily?: boolean;
  /** Seconds after which the request is accepted again. */
  pause?: number;
  /** Runs once before the first request. */
  prepare?(me: Limited): void;
  /** Runs after each accepted request, for example to wait. */
  between?(me: Limited): void;
  ask(me: Limited, nth: number): unknown;
}

export const ENDLESS = Number.POSITIVE_INFINITY;

/** Codes of refusals by a limit or an unmet condition. The others answer requests that no client sends. */
const LIMITING =
  /\bCode\.(NOT_YET|NO_PLACE|NOT_OPEN|CLOSED|USED_UP|TAKEN|DONE|OWNED|AT_THE_TOP|ENOUGH|GIFT_TAKEN|TOO_OFTEN|CAMP_FULL|CAMP_PAUSE|IN_CAMP|LOW_LEVEL)\b/;

const HERE = import.meta.dirname.replaceAll('\\', '/');

/** The lines of a folder's code that refuse by a limit, such as `refuge/tower.ts:110`. */
function limitsIn(folder: string): string[] {
  return readdirSync(`${HERE}/${folder}`)
    .filter((file) => file.endsWith('.ts') && !/(\.test|testing)\.ts$/.test(file))
    .flatMap((file) =>
      readFileSync(`${HERE}/${folder}/${file}`, 'utf8')
        .split('\n')
        .flatMap((line, i) => (LIMITING.test(line) ? [`${folder}/${file}:${i + 1}`] : [])),
    );
}

/** The lines of the card game's code in a refusal's stack. */
const placesOf = ({ stack = '' }: Refusal): string[] =>
  stack
    .replaceAll('\\', '/')
    .split(`${HERE}/`)
    .slice(1)
    .map((frame) => frame.match(/^.*?:\d+/)![0]);

/** A Tuesday at noon, while the camp's boss can be fought. */
const NOW = '2027-01-05T12:30';

export class Limited extends TestPlayer {
  /** A player with two months of progress, all cards at a high level and plenty of all goods. */
  static begin(): Limited {
    played ??= playedTexts();
    const me = new Limited(new World(memoryStorage(new Map(played)), 1, true, clockAt(NOW)));
    me.named('cs.C2S_Flush', {});
    return me;
  }

  /** The time at which the test began. */
  readonly since = this.world.clock.now();

  named<Name extends NamedRequest>(name: Name, body: BodyOf<Name>): BodyOf<ReplyTo<Name>> {
    return this.ask(name as never, body as never) as BodyOf<ReplyTo<Name>>;
  }

  own(...goods: Amount[]): void {
    this.change(() => gain(this.player, goods));
  }

  has = (id: number): number => count(this.player, id);

  change(work: () => void): void {
    this.world.act(work);
  }

  reachCardLevel(level: number): void {
    this.change(() => Object.assign(profiles.of(this.player), { level }));
  }

  /** Changes stored data by the name of its part, such as 'card tower today'. */
  set<T extends object>(part: string, values: Partial<T>, of: Player | World = this.player): void {
    this.change(() => {
      const kept = of.part<{ day?: number; value?: object }>(part, () => {
        throw new Error(`nothing is stored as ${part}`);
      });
      // `dailyPart` stores `{ day, value }`
      Object.assign(kept.day && kept.value ? kept.value : kept, values);
    });
  }

  /** Puts cards into a team, from its first place on. */
  team(teamtype: TeamType, teamid: number, ...ids: number[]): void {
    for (const [tarpos, baseid] of ids.entries())
      this.named('cultivate.C2S_KnightOnBattle', { teamtype, teamid, tarpos, baseid });
  }

  /** Lets time pass and sends a keep-alive. */
  wait(seconds: number): void {
    this.world.clock.skip(seconds);
    this.ask('C2S_KeepAlive', {});
  }

  waitUntil(moment: number): void {
    this.wait(moment - this.world.clock.now());
  }
}

let played: Map<string, string> | undefined;

const clockAt = (time: string): Clock => {
  const clock = new Clock(() => 0);
  clock.set(time);
  return clock;
};

/** Info requests that create the stored data of their pages, so that `set` can change it. */
const PAGES = [
  'abysm.C2S_AbysmGetTask',
  'camp.C2S_CampGetSelfHelpInfo',
  'camp.C2S_CampTaskInfo',
  'coopinvitation.C2S_GetCoopInvitationInfo',
  'cs.C2S_NewGirlPVEInfo',
  'factory.C2S_RefugeFactoryGetInfo',
  'group_arena.C2S_GroupArenaInfo',
  'group_arena.C2S_GroupArenaRankFresh',
  'magic_cube.C2S_MagicCubeInfo',
  'mainchapter.C2S_GetTowerInfo',
  'mainchapter.C2S_TrainingRoomGetInfo',
  'railway.C2S_RailwayInfo',
  'refuge.C2S_InvasionInfo',
  'useract.C2S_GetPatrol',
  'useract.C2S_ShelterInfo',
] as const;

/** The stored data of such a player. */
function playedTexts(): Map<string, string> {
  const texts = new Map<string, string>();
  const clock = clockAt('2026-11-02T10:00');
  const me = new Limited(new World(memoryStorage(texts), 1, true, clock));
  const { player } = me;
  pastOf('grown').cards!(player);
  me.own(...cast().map(({ ID }) => [ID, 1] as const), ...RICH);
  me.reachCardLevel(60);
  me.change(() => {
    for (const card of Object.values(cards.of(player))) Object.assign(card, { level: 60, awake: 4 });
  });
  clock.set(NOW);
  me.named('cs.C2S_Flush', {});
  for (const name of PAGES) me.named(name, {});
  me.named('mainchapter.C2S_GirlStageGetInfo', { baseid: goldenCast()[0]!.ID });
  return texts;
}

const RICH: Amount[] = Object.values(item)
  .filter((id) => id !== item.experience && id !== item.anyArmsPiece)
  .map((id) => [id, 1_000_000]);

const KINDS = Object.keys(item) as (keyof typeof item)[];
const purseOf = (me: Limited) => KINDS.map((kind) => me.has(item[kind]));

export function testLimits(folders: readonly string[], limits: Readonly<Record<string, Limit>>): void {
  const reached = new Set<string>();

  /** Expects a refusal that changes nothing the player has. */
  const refused = (me: Limited, ask: () => unknown, when: string) => {
    const before = me.player.text;
    let refusal: unknown;
    try {
      ask();
    } catch (error) {
      refusal = error;
    }
    expect(refusal, `accepted ${when}`).toBeInstanceOf(Refusal);
    for (const place of placesOf(refusal as Refusal)) reached.add(place);
    expect(me.player.text === before, `changed something ${when}`).toBe(true);
  };

  test.each(Object.entries(limits))('%s', (_, limit) => {
    const { times = 1, needs, until, costs = [], isDaily, pause, prepare, between, ask } = limit;
    const me = Limited.begin();
    prepare?.(me);
    if (needs) {
      const [amount, reach] = needs;
      reach(me, amount - 1);
      refused(me, () => ask(me, 1), `with ${amount - 1} of ${amount}`);
      reach(me, amount);
    }
    if (until) {
      const end = until(me);
      me.waitUntil(end);
      refused(me, () => ask(me, 1), 'too late');
      me.waitUntil(end - 1);
    }
    const isEndless = times === ENDLESS;
    for (let nth = 1; nth <= (isEndless ? 1 : times); nth++) {
      const before = purseOf(me);
      ask(me, nth);
      const after = purseOf(me);
      if (nth === 1) expect(KINDS.filter((_, i) => after[i]! < before[i]!)).toEqual(costs);
      between?.(me);
    }
    if (isEndless) return;
    refused(me, () => ask(me, times + 1), `${times + 1} times`);
    const { clock } = me.world;
    const again = isDaily ? clock.midnight() + DAY : clock.now() + (pause ?? 0);
    if (!isDaily && !pause) return;
    me.waitUntil(again - 1);
    refused(me, () => ask(me, times + 1), 'a second too early');
    me.waitUntil(again);
    needs?.[1](me, needs[0]);
    ask(me, 1);
  });

  test('every limit of this code is tested', () => {
    expect(folders.flatMap(limitsIn).filter((place) => !reached.has(place.replace(/^\//, '')))).toEqual([]);
  });
}
