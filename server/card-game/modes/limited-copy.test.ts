/*
 * Checks who is shown as the first winner of a stage, with three players in one world, one of them
 * moved to another server. Each guest is made ready to fight in the constructor, wins through the
 * real request, and then reads the name back from the stage list. The steps build on each other,
 * so their order matters.
 */
import { expect, test } from 'vitest';
import { levelOf } from '../../../content/card-game/tables/functions.ts';
import { item } from '../../../content/card-game/tables/ids.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { LimitCopyConfig } from '../../../src/card-game/tables/modes.ts';
import type { BodyOf } from '../../../src/card-game/wire/messages.ts';
import { users } from '../../features/user.ts';
import { TestPlayer } from '../../testing.ts';
import { DAY } from '../../world/clock.ts';
import { cards } from '../belongings.ts';
import { cast } from '../cast.ts';
import { gain } from '../goods.ts';
import { profiles } from '../player.ts';

const firstStage = () => LimitCopyConfig.Get(1, 1)!.Stages[0]!;

class Guest extends TestPlayer {
  constructor(name: string, ...place: ConstructorParameters<typeof TestPlayer>) {
    super(...place);
    this.ask('cs.C2S_Flush' as never, {} as never);
    this.world.act(() => {
      Object.assign(users.of(this.player), { name });
      Object.assign(profiles.of(this.player), { level: levelOf(FunctionType.Outings) });
      gain(this.player, [...cast().map(({ ID }) => [ID, 1] as const), [item.stamina, 100]]);
      // This loop must come after `gain`, since it goes over the cards that the player owns by
      // then.
      for (const card of Object.values(cards.of(this.player))) card.level = 60;
    });
    const body = { teamtype: 1, teamid: 1, tarpos: 0, baseid: cast()[0]!.ID };
    this.ask('cultivate.C2S_KnightOnBattle' as never, body as never);
  }

  win(): void {
    const body = { stage: firstStage(), difficulty: 1, count: 1, ischallenge: true };
    const { report } = this.ask(
      'cs.C2S_NewGirlChallengePve' as never,
      body as never,
    ) as never as BodyOf<'cs.S2C_NewGirlChallengePve'>;
    // A lost fight fails here, and not later as a missing name that would be harder to explain.
    expect(report?.is_win).toBe(true);
  }

  get firstWinner(): string | undefined {
    const info = this.ask(
      'cs.C2S_NewGirlPVEInfo' as never,
      {} as never,
    ) as never as BodyOf<'cs.S2C_NewGirlPVEInfo'>;
    return info.stage.find(({ stage, difficulty }) => stage === firstStage() && difficulty === 1)
      ?.firstusername;
  }
}

test('all players of a server see the first winner of a stage until the next run', () => {
  const winner = new Guest('阿九');
  const second = new Guest('小满', winner.world, 2);
  const stranger = new Guest('南山', winner.world, 3);
  // The guests share a world, so a different `sid` is all that separates the stranger's list of
  // winners from the others'.
  winner.world.act(() => Object.assign(users.of(stranger.player), { sid: users.of(winner.player).sid + 1 }));
  expect(second.firstWinner).toBeUndefined();
  winner.win();
  expect(second.firstWinner).toBe('阿九');
  // The second victory on the same server must leave the first name in place, while the stranger's
  // starts a list of its own.
  second.win();
  stranger.win();
  expect([winner, second, stranger].map(({ firstWinner }) => firstWinner)).toEqual(['阿九', '阿九', '南山']);
  // Seven days are the length of a run, so the skip reaches the next run from whichever day the
  // test began on.
  winner.world.clock.skip(7 * DAY);
  expect(second.firstWinner).toBeUndefined();
});
