/*
 * Checks who is recorded as the first to pass a main stage. The records are read from the
 * S2C_UpdateStageServerInfo messages and compared with the ranking. After that, the player wins
 * one stage that is already taken and one that is still open.
 */
import { expect, test } from 'vitest';
import { mainStage } from '../../../content/tables/ids.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { RankType } from '../../../src/core/enums/social.ts';
import { TestPlayer } from '../../testing.ts';
import { progressOf } from '../stages.ts';
import { FakeBattle } from './testing.ts';

interface First {
  id: number;
  uid: number;
}

/** First players on stages, as the latest messages say. */
const firstsIn = ({ heard }: TestPlayer) =>
  heard.flatMap(({ name, body }) => (name === 'S2C_UpdateStageServerInfo' ? (body.infos as First[]) : []));

/**
 * Sets the progress straight to the stage, so that it can be fought without winning those before
 * it.
 */
function win(client: TestPlayer, stage: number): First[] {
  client.world.act(() => {
    progressOf(client.player, BattleType.Main)!.stage_id = stage;
  });
  const battle = new FakeBattle(client, stage);
  battle.clearField();
  battle.finish(true);
  return firstsIn(client);
}

test('players in the ranking were first on the stages that they have passed', () => {
  const client = new TestPlayer();
  const ranks = client.ask('C2S_GetEleRank', { rank_id: RankType.Main }).ranks as {
    user_id: number;
    val: number;
  }[];
  client.ask('C2S_Flush', {});
  const firsts = firstsIn(client);
  expect(firsts.map(({ id }) => id)).toContain(mainStage(5));
  for (const { id, uid } of firsts)
    expect(ranks.find(({ user_id }) => user_id === uid)!.val).toBeGreaterThanOrEqual(id);

  // Stage 5 already has its first player, so `addPass` returns null and nothing is pushed.
  expect(win(client, mainStage(5))).toEqual([]);
  expect(win(client, mainStage(50))).toMatchObject([{ id: mainStage(50), uid: client.player.id }]);
});
