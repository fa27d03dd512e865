import { expect, test, vi } from 'vitest';
import { item } from '../../../content/tables/ids.ts';
import { enemiesIn, wavesOf } from '../../../server/features/battle/waves.ts';
import { gain } from '../../../server/features/goods.ts';
import { createGuild } from '../../../server/features/guild/guilds.ts';
import { progressOf } from '../../../server/features/stages.ts';
import { users } from '../../../server/features/user.ts';
import { Random } from '../../../server/world/random.ts';
import { MyTS } from '../../../src/battle/core/my-ts.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { DAY } from '../../../src/core/time/calendar.ts';
import { BattlePlayer } from '../../../tools/balance/battle-player.ts';
import { BattleCheck } from '../battle-check.ts';
import { battleMessagesOf } from '../battle-messages.ts';
import { HomeGame } from '../home-game.ts';

const LAST_STAGE = 1550;
const TOP_LEVEL = 60;
/** Damage factor with which a new player wins a stage in time, per stage number. */
const forceFor = (stage: number) => (stage <= 24 ? 2.5 : 14);

const isOnMainLine = (battleId: number) => battleId <= LAST_STAGE;
const enemiesOf = (stage: number) => wavesOf(stage).reduce((sum, wave) => sum + enemiesIn(wave).count, 0);

/** A player who can enter every battle. */
export class Fighter {
  private readonly battlePlayer = new BattlePlayer(new Random(1));

  private constructor(private readonly game: HomeGame) {}

  static async start(): Promise<Fighter> {
    vi.spyOn(console, 'log').mockImplementation(() => {});
    const game = await HomeGame.start({ level: TOP_LEVEL });
    const { player, world } = game;
    world.act(() => {
      users.of(player).create_time -= 30 * DAY;
      progressOf(player, BattleType.Main)!.stage_id = LAST_STAGE;
      createGuild(player, { name: '晨光' });
      gain(player, [[15, item.energy, 1000]]);
    });
    return new Fighter(game);
  }

  /** Fights a battle with the given damage factor. Returns the result and all contradictions in its messages. */
  async fight(damageUp: number, battleId: number, ...opponent: number[]) {
    const { sent, player } = this.game;
    MyTS.damageUp = damageUp;
    sent.length = 0;
    const { won, faults } = (await this.battlePlayer.fight(player, battleId, ...opponent))!;
    const check = new BattleCheck(battleMessagesOf(sent), isOnMainLine(battleId));
    return { won, check, faults: [...faults, ...check.faults] };
  }
}

/**
 * Fights main stages and checks all messages about them. A battle takes long, so the stages are divided among several
 * files, which run in parallel.
 */
export function testStages(first: number, last: number): void {
  test(`stages ${first} to ${last} are won, with consistent messages to the server`, async () => {
    const fighter = await Fighter.start();
    const lost: number[] = [];
    for (let stage = first; stage <= last; stage++) {
      const battle = 1000 + 10 * stage;
      const { won, check, faults } = await fighter.fight(forceFor(stage) * stage, battle);
      expect([stage, faults]).toEqual([stage, []]);
      if (won) expect([stage, check.came, check.died]).toEqual([stage, enemiesOf(battle), enemiesOf(battle)]);
      else lost.push(stage);
    }
    expect(lost).toEqual([]);
  });
}
