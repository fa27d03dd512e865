/*
 * Tests the client's activity and task managers in a running game: what a sign-in loads, how tasks
 * are finished and claimed, and when the result of a draw reaches the records. The managers are
 * singletons shared by all tests here, while the game is new for each. `APP.BIZ.Additive` is
 * mocked to open nothing and to store its arguments in `opened`, where the tests find the reward
 * window that was requested.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { activityId } from '../../content/tables/activity/tasks.ts';
import { diamonds, energy, item } from '../../content/tables/ids.ts';
import { gain, spend } from '../../server/features/goods.ts';
import {
  decodeS2C_LotteryOpenCell,
  encodeC2S_DrawTurnTable,
  encodeC2S_LotteryOpenCell,
  encodeID,
  plain,
} from '../../src/codec/index.ts';
import { APP } from '../../src/core/app.ts';
import { EventManager } from '../../src/core/events/event-manager.ts';
import { EventType } from '../../src/core/events/event-type.ts';
import { ActivityManager } from '../../src/data/activity/activity-manager.ts';
import { TaskKind, TaskManager } from '../../src/data/activity/task-manager.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { HomeGame } from './home-game.ts';

let game: HomeGame;
let opened: unknown[][];
const activities = ActivityManager.getInstance();
const tasks = TaskManager.getInstance();

beforeEach(async () => {
  // Comes first, so that the spy of the previous test is gone before a new game starts and a new
  // spy is set.
  vi.restoreAllMocks();
  game = await HomeGame.start();
  opened = [];
  vi.spyOn(APP.BIZ, 'Additive').mockImplementation((...args) => {
    opened.push(args);
    return null;
  });
});

test('a sign-in loads the open activities, and signing out removes them', () => {
  const icons = activities.topBigTypes.filter((bigType) => activities.checkCityActIcon(bigType));
  expect(icons).toEqual([1, 3, 4, 5, 6, 7, 8, 10, 11]);
  expect(tasks.getActTasksByParam(activityId.levelFund)).toHaveLength(100);
  expect(tasks.getDailyTasksByParam(TaskKind.Daily, 0, 2).length).toBeGreaterThan(5);
  // The managers outlive the account, so clearing has to empty them: icons and daily tasks become
  // empty lists, and a single lookup gives null.
  APP.DATA.Clear();
  expect(activities.topBigTypes.filter((bigType) => activities.checkCityActIcon(bigType))).toEqual([]);
  expect(tasks.getDailyTasksByParam(TaskKind.Daily)).toEqual([]);
  expect(tasks.getServerActTaskByActid(activityId.levelFund)).toBeNull();
});

test('tasks show their progress, and claims show their rewards', async () => {
  const spent = () => tasks.getDailyTasksByParam(TaskKind.Daily, 0, 2).find(({ id }) => id === 2001)!;
  const updates = vi.fn();
  EventManager.AddListener(EventType.UPDATE_TASK_VIEW, updates);
  game.world.act(() => {
    gain(game.player, [energy(100)]);
    spend(game.player, [energy(50)]);
  });
  await game.until(() => spent().isFinish);
  // Gaining and spending happen in one action, so they have to reach the screens as one update,
  // not two.
  expect(updates).toHaveBeenCalledOnce();
  EventManager.RemoveListener(EventType.UPDATE_TASK_VIEW, updates);

  activities.send_ID_S2C_GetAchTaskAward(spent());
  await game.until(() => opened.length);
  expect(opened[0]!.slice(0, 2)).toEqual(['BIZGetItemNew', [{ id: item.diamonds, num: 30 }]]);
  expect(spent().showType).toBe(2);

  // Emptied so that the next wait ends with the window of the second claim, not with the one that
  // is already stored.
  opened = [];
  const levels = tasks.getActTasksByParam(activityId.levelFund, 1).filter(({ isFinish }) => isFinish);
  // The second row of the first level belongs to the paid track.
  const [free] = levels.map(({ id, sysType, tarType }) => ({ id, ach_task: sysType, type: tarType }));
  activities.send_ID_C2S_OneKeyGetAchTaskAward([free!]);
  await game.until(() => opened.length);
  // Both rows of the first level are finished, the free one and the paid one, but only the free
  // one was sent in the claim.
  expect(levels).toHaveLength(2);
});

test('the record of the lucky wheel updates before the callback, that of the card flip only when the screen sets it', async () => {
  const wheel = () => APP.DATA.Role.luckRickData!.turn_table![0]!;
  expect(wheel()).toMatchObject({ t_tp: activityId.wheel, drst: 0 });
  // Checked inside the callback, so the record must already contain the draw when the callback
  // runs, without any help from the test.
  const onTurned = vi.fn(() => expect(wheel()).toMatchObject({ drst: 1, dayDrawNum: 1 }));
  const turn = encodeC2S_DrawTurnTable({ t_tp: activityId.wheel, t: 0 });
  GameSocket.Ins.send(encodeID.C2S_DrawTurnTable, turn, encodeID.S2C_DrawTurnTable, onTurned);
  await game.until(() => onTurned.mock.calls.length);

  // Pays for one flip, which costs 40 diamonds.
  game.world.act(() => gain(game.player, [diamonds(40)]));
  const flip = activityId.cardFlip;
  const onOpened = vi.fn((bytes: Uint8Array) => {
    // The reply alone doesn't change the record: cell 5 can still be flipped until the decoded
    // reply is passed to `setFanpaiCellData`, as a screen has to do in its own callback.
    expect(activities.getCanFanpai(flip, 5)).toBe(true);
    activities.setFanpaiCellData(plain(decodeS2C_LotteryOpenCell(bytes)));
    expect(activities.getCanFanpai(flip, 5)).toBe(false);
  });
  const open = encodeC2S_LotteryOpenCell({ act_id: flip, cell_id: 5 });
  GameSocket.Ins.send(encodeID.C2S_LotteryOpenCell, open, encodeID.S2C_LotteryOpenCell, onOpened);
  await game.until(() => onOpened.mock.calls.length);
  expect(activities.getFanpaiDataByActId(flip)).toMatchObject({ consume_score: 1, layerId: 1 });
});
