/*
 * Plays the wheel through a test client: it sends draw and claim requests, then checks the wheel
 * state that the server pushes and the refusal codes that it throws. Draw counts build up from one
 * request to the next, so the order of calls inside a test matters. Moving the world's clock
 * brings on a new day or a new run, and a keep-alive request then fetches the changed state.
 */
import { expect, test } from 'vitest';
import { activityId } from '../../content/tables/activity/tasks.ts';
import { diamonds, item } from '../../content/tables/ids.ts';
import { TestPlayer } from '../testing.ts';
import { count } from './goods.ts';

const WHEEL = activityId.wheel;
const turn = (client: TestPlayer, t: number) => client.ask('C2S_DrawTurnTable', { t_tp: WHEEL, t });

interface Changes {
  turnTable: {
    turn_table: {
      dayDrawNum: number;
      drst: number;
      awardIds: number[];
      ads: { id: number }[];
      notice: { id: number; nkv: { value: string; parm?: number }[] }[];
    }[];
  };
}
/**
 * Takes the newest message that holds wheel state, so after a clock change it shows old values
 * until another request has been made.
 */
const wheelOf = (client: TestPlayer) => {
  const told = client.heard.filter(({ body }) => body.turnTable).at(-1)!.body as unknown as Changes;
  return told.turnTable.turn_table[0]!;
};

test('one draw a day is free, others cost diamonds, and all count for the milestones', () => {
  const client = new TestPlayer();
  const { clock } = client.world;
  const free = turn(client, 0);
  const { ads, ...state } = wheelOf(client);
  expect(state).toMatchObject({ dayDrawNum: 1, drst: 1, awardIds: [] });
  expect(ads.map(({ id }) => id)).toContain((free.ids as number[])[0]);
  // The reply comes last: the changed wheel state has to reach the client before it.
  expect(client.heard.at(-1)!.name).toBe('S2C_DrawTurnTable');
  expect(() => turn(client, 0)).toThrow('code 1005');
  expect(() => turn(client, 1)).toThrow('code 1002');
  expect(() => turn(client, 3)).toThrow('code 1003');

  client.give(diamonds(540));
  const before = count(client.player, item.diamonds);
  expect(turn(client, 5).ids).toHaveLength(5);
  // Only an upper bound, because prizes are gained in the same request and diamonds among them
  // would shrink the difference.
  expect(before - count(client.player, item.diamonds)).toBeLessThanOrEqual(270);
  const takeAt = (t: number) => client.ask('C2S_AwardLuckNumAward', { t_tp: WHEEL, t });
  expect(() => takeAt(10)).toThrow('code 1004');
  // One day and one minute after midnight, so the free draw is back while the run's 1 + 5 = 6
  // draws stay.
  clock.set(new Date((clock.midnight() + 86_460) * 1000));
  client.ask('C2S_KeepAlive', {});
  expect(wheelOf(client)).toMatchObject({ dayDrawNum: 6, drst: 0 });
  for (let i = 0; i < 3; i++) turn(client, 1);
  // 6 + 3 = 9 draws are still one short of the milestone at 10.
  expect(() => takeAt(10)).toThrow('code 1004');
  turn(client, 1);
  expect(takeAt(10).award).toMatchObject([{ value: item.luckyCoin, size: 10 }]);
  expect(wheelOf(client).awardIds).toEqual([10]);
  expect(() => takeAt(10)).toThrow('code 1013');
  // The milestone is looked up before the draws are compared, so an unlisted 15 gives 1003 and not
  // 1004, although only 10 were drawn.
  expect(() => takeAt(15)).toThrow('code 1003');

  // The wheel's next run starts afresh.
  clock.set(new Date((clock.now() + 7 * 86_400) * 1000));
  client.ask('C2S_KeepAlive', {});
  expect(wheelOf(client)).toMatchObject({ dayDrawNum: 0, awardIds: [] });
});

test('rare prizes are announced, including those of made-up players', () => {
  const client = new TestPlayer();
  const friend = new TestPlayer(client.world, 2);
  const names = (notices: { nkv: { value: string }[] }[]) => notices.map(({ nkv }) => nkv[0]!.value);
  expect(names(wheelOf(friend).notice)).not.toContain('守卫1');
  client.give(diamonds(27_000));
  // 20 × 5 = 100 draws make it very likely that a rare prize is among them.
  for (let i = 0; i < 20; i++) turn(client, 5);
  friend.ask('C2S_KeepAlive', {});
  const { notice } = wheelOf(friend);
  // The friend sees the other player's find because players of one server share the list, which is
  // newest first.
  expect(names(notice)[0]).toBe('守卫1');
  expect(notice.length).toBeLessThanOrEqual(20);
  // Clients list only prizes with a quality above 3.
  expect(notice.every(({ nkv }) => nkv[1]!.parm! > 3)).toBe(true);
});
