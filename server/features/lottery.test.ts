/*
 * Plays one card-flip run with a single player's requests. The steps build on each other: sixteen
 * turns complete layer 1, which opens its box and layer 2, and then layer 1 is covered and played
 * again. Refused requests surface as thrown codes.
 */
import { expect, test } from 'vitest';
import { activityId } from '../../content/tables/activity/tasks.ts';
import { diamonds, item } from '../../content/tables/ids.ts';
import { TestPlayer } from '../testing.ts';
import { count } from './goods.ts';

const act_id = activityId.cardFlip;

test('sixteen cards complete a layer, which unlocks its box and the next layer', () => {
  const client = new TestPlayer();
  client.give(diamonds(5000));
  const turn = (cell_id: number) => client.ask('C2S_LotteryOpenCell', { act_id, cell_id });
  const goTo = (layer: number) => client.ask('C2S_LotteryGetLayer', { act_id, layer });
  const box = (box_id: number) => client.ask('C2S_LotteryOpenLayerBox', { act_id, box_id });
  const score = (box_id: number) => client.ask('C2S_LotteryOpenScoreBox', { act_id, box_id });

  const found = new Set<number>();
  for (let cell = 1; cell <= 15; cell++) {
    // Before this turn the score is 9, so the box at 10 stays closed; the turn itself raises it to
    // 10.
    if (cell === 10) expect(() => score(10)).toThrow('code 1004');
    found.add((turn(cell).cell as { v: number }).v);
    if (cell === 10) expect(score(10).awards).toMatchObject([{ value: item.coins, size: 100 }]);
  }
  expect(() => turn(3)).toThrow('code 1017');
  expect(() => turn(17)).toThrow('code 1003');
  expect(() => box(1)).toThrow('code 1004');
  expect(() => goTo(2)).toThrow('code 1004');
  const last = turn(16);
  found.add((last.cell as { v: number }).v);
  expect(last).toMatchObject({ layer_id: 1, consume_score: 16, lottery_times: 16, complete: true });
  // Sixteen different ids mean that no prize was drawn twice.
  expect(found.size).toBe(16);
  // The client needs the old layer while it handles the reply, so the new record comes later.
  const names = client.heard.map(({ name }) => name);
  expect(names.indexOf('S2C_LotteryGetInfo')).toBeGreaterThan(names.indexOf('S2C_LotteryOpenCell'));

  box(1);
  expect(() => box(1)).toThrow('code 1013');
  expect(() => score(10)).toThrow('code 1013');
  expect(() => score(20)).toThrow('code 1004');

  expect(goTo(2)).toMatchObject({ layer: 2 });
  const before = count(client.player, item.diamonds);
  turn(1);
  expect(before - count(client.player, item.diamonds)).toBe(80);
  // Cards are turned in the layer visited last, so layer 1 has to be entered again. A refresh
  // empties only its cells: card 3 can be turned once more, while the layer stays complete and its
  // count goes on from 16 to 17.
  goTo(1);
  client.ask('C2S_LotteryRefresh', { act_id, layer_id: 1 });
  expect(turn(3)).toMatchObject({ layer_id: 1, complete: true, lottery_times: 17 });
});
