/*
 * Fights the 30 stages of the main line and one battle of each other mode, and checks what the
 * server was told. beforeEach builds a player who may enter them all, and fight then sets the
 * damage factor, plays the battle and has BattleCheck go through its story. The faults of the
 * player's hands and of the check are joined in one list, which has to be empty.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { crowdOf, wavesOf } from '../../server/features/battle/waves.ts';
import { gain } from '../../server/features/goods.ts';
import { newGuild } from '../../server/features/guild/guilds.ts';
import { progressOf } from '../../server/features/stages.ts';
import { users } from '../../server/features/user.ts';
import { Random } from '../../server/world/random.ts';
import { MyTS } from '../../src/battle/core/my-ts.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { Hands } from '../../tools/balance/hands.ts';
import { BattleCheck } from './battle-check.ts';
import { storyOf } from './battle-story.ts';
import { HomeGame } from './home-game.ts';

const STAGES = 30;
const DAY = 86_400;
const TOP_LEVEL = 60;

let game: HomeGame;
let hands: Hands;

/** Everything is unlocked, a guild too. */
beforeEach(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  game = await HomeGame.start();
  hands = new Hands(new Random(1));
  const { player, world } = game;
  world.act(() => {
    const user = users.of(player);
    user.level = TOP_LEVEL;
    user.create_time -= 30 * DAY;
    // The last stage of the main line: 1000 + 10 * 30 = 1300.
    progressOf(player, BattleType.Main)!.stage_id = 1000 + 10 * STAGES;
    newGuild(player, { name: '晨光' });
    gain(player, [[15, item.energy, 1000]]);
  });
});

afterEach(() => {
  // damageUp is static, so it would carry over into the next test.
  MyTS.damageUp = 1;
  vi.restoreAllMocks();
});

/** From its start to its result, by somebody who hits that much harder. */
async function fight(damageUp: number, battleId: number, ...opponent: number[]) {
  MyTS.damageUp = damageUp;
  // Empties the same array that the game fills, so the story below holds this battle alone.
  game.asked.length = 0;
  const { won, faults } = (await hands.fight(game.player, battleId, ...opponent))!;
  const check = new BattleCheck(storyOf(game.asked), isOnMainLine(battleId));
  return { won, check, faults: [...faults, ...check.faults] };
}

/**
 * Also ends the loop over the stages: 1300 still belongs to the main line, 1310 doesn't.
 */
const isOnMainLine = (battleId: number) => battleId <= 1000 + 10 * STAGES;

const enemiesOf = (stage: number) => wavesOf(stage).reduce((sum, wave) => sum + crowdOf(wave).count, 0);

test('the stages of the main line are won, and all that is told of them adds up', async () => {
  const lost: number[] = [];
  for (let stage = 1010; isOnMainLine(stage); stage += 10) {
    // The factor grows with the stage: 1 for 1010, 15 for 1150, 30 for 1300.
    const { won, check, faults } = await fight((stage - 1000) / 10, stage);
    // The stage is part of the compared value so that a failure names it.
    expect([stage, faults]).toEqual([stage, []]);
    // After a win, the enemies that came and those that died must both match the number in the
    // stage's waves. A lost battle may end before all have come, so it is just noted.
    if (won) expect([stage, check.came, check.died]).toEqual([stage, enemiesOf(stage), enemiesOf(stage)]);
    else lost.push(stage);
  }
  expect(lost).toEqual([]);
});

test.each<[name: string, damageUp: number, battleId: number, ...opponent: number[]]>([
  // Far enough for several levels
  ['the abyss', 50, 10001],
  ['the world boss', 10, 20001],
  ['the guild boss', 10, 21001],
  ['free mode', 3, 22001],
  ['mutation', 10, 23001],
  ['the arena', 3, 90000, 2, 0],
])('%s comes to a result', async (_, damageUp, battleId, ...opponent) => {
  const { check, faults } = await fight(damageUp, battleId, ...opponent);
  expect(faults).toEqual([]);
  // A battle that breaks off right after its start would have no faults either.
  expect(check.frame).toBeGreaterThan(500);
});
