/*
 * Checks the stored places of helpers, the opening times of maps, and the deletion of stored
 * choices in a new period. Each test starts one day after the server opened, in a cube that runs
 * by server days and has two maps with one level each. The choices go through the device's
 * storage, so the tests read them back from there.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { APP } from '../../ground/app.ts';
import { GMActivityType } from '../../tables/enums/shops.ts';
import { beginRecords, setNow } from '../testing.ts';
import './magic-cube.ts';

const DAY = 86_400;
/**
 * Nine in the morning UTC; map openings count from the midnight before it.
 */
const OPENED = Date.UTC(2027, 0, 4, 9) / 1000;

let end: () => void;
beforeEach(() => {
  // Levels 101 and 102 lie on maps 1 and 2. Tile 5 is the entrance of both.
  end = beginRecords({
    MagicCubeLevelConfig: [1, 2].map((MapID) => ({
      ...{ LevelID: 100 + MapID, MapID, Degree: 1 },
      ServerTime: [1, 99],
      UniqueID: 5,
    })),
    MagicCubeRewardConfig: [{ ID: 1, Degree: 1 }],
  });
  APP.DATA.serverOpenTime = OPENED;
  setNow(OPENED + DAY);
  const open = { Type: 1, OpenTime: '1', EndTime: '9', OpenCond: [], Para1: [], Para2: [] };
  APP.DATA.GMActivityManager.SetGMActivityData(GMActivityType.MagicCubeWorld, {
    act_id: 1,
    act_info: {
      MagicCubeOpen: [{ ...open, Stage: [1, 2], StageOpenTime: [-1, 2], Level: 0, AwakeLevel: 0 }],
    },
    is_close: false,
  });
});
afterEach(() => end());

test('each helper has one place, the last one chosen', () => {
  const { MagicCube } = APP.DATA;
  MagicCube.SetHelpNpcPos(101, 7, 1);
  MagicCube.SetHelpNpcPos(101, 9, 3);
  expect(APP.PlayerPrefsManager.GetString('magic_npc_stage101')).toBe('1|7|3|9|');
  expect(MagicCube.GetHelpNpcPos(101)).toEqual({ 1: 7, 3: 9 });
  // Picture 7 moves from place 1 to place 2, and null stays behind in place 1.
  MagicCube.SetHelpNpcPos(101, 7, 2);
  expect(MagicCube.GetHelpNpcPos(101)).toEqual({ 1: null, 2: 7, 3: 9 });
});

test('maps open one after the other', () => {
  const { MagicCube } = APP.DATA;
  const midnight = APP.TIME.GetServerOpenTimeZeroTime();
  // Each map is its own group. A delay of -1 gives midnight + 0 days, and a delay of 2 gives
  // midnight + 3 days, which is still ahead.
  expect([1, 2].map((map) => MagicCube.MapIsUnlock(map))).toEqual([
    [true, 0],
    [false, midnight + 3 * DAY],
  ]);
});

test('deletes the stored choices when a new period begins, and only then', () => {
  const { MagicCube } = APP.DATA;
  const noted = () => [MagicCube.GetSelectMap(), MagicCube.GetMapStartPos(2), MagicCube.GetBoxRewardShow(1)];
  const choose = () => {
    MagicCube.SetSelectMap(2);
    MagicCube.SetMapPos(2, 33);
    MagicCube.SetBoxReward(1, 21);
  };
  const start = APP.TIME.GetServerOpenTimeZeroTime();
  const SetClietDataNew = vi.fn();
  const told = (begun: number) => {
    const GetClientLocalData = () => begun;
    // `RecordData` must be set, or `TryClearLocalData` would first ask for the server's notes.
    const notes = { RecordData: {}, DataEnum: { magic_map_start_time: '11' } };
    Object.assign(APP.Helper, { NetworkHelper: { ...notes, GetClientLocalData, SetClietDataNew } });
  };
  choose();
  // The noted start equals the current one, so the choices stay.
  told(start);
  MagicCube.InitData();
  expect(noted()).toEqual([2, 33, 21]);
  told(start - 14 * DAY);
  MagicCube.InitData();
  // Back to the defaults: the first map, the entrance tile, and no chosen item.
  expect(noted()).toEqual([1, 5, 0]);
  // Called once over both runs, so the unchanged period wrote nothing.
  expect(SetClietDataNew).toHaveBeenCalledExactlyOnceWith('11', start);
});
