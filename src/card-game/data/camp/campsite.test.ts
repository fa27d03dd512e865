/*
 * Tests the camp's records against small tables and a fixed clock, both set up anew before each
 * test and ended after it. The tests put data straight into the records in place of server
 * replies, then compare what the query methods return. The mission test needs none of that and
 * works on an object of its own.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { CampsiteThrones } from '../../tables/enums/modes.ts';
import type { AbyssPlayer } from '../../wire/camp.ts';
import { beginRecords, setNow } from '../testing.ts';
import './abysm.ts';
import './camp-boss.ts';
import './campsite.ts';
import { ScoreState } from './abysm.ts';
import { CampsiteMission } from './campsite-content-uncalled.ts';

const RENAME = CampsiteThrones.Opreating_SetCampName;

let end: () => void;
beforeEach(() => {
  // Only position 3 gets the renaming right, and a line may have one captain. The score rows are
  // the steps that the test of rewards sorts.
  end = beginRecords({
    parameters: { BaseTeamCaptain: [1], AbyssAttackTimes: [3] },
    CampsiteThronesConfig: [{ Thrones: 3, ThronesNums: [RENAME] }],
    AbyssScoreRewardConfig: [50, 100, 200, 300].map((AllScore) => ({ ChapterID: 1, AllScore })),
  });
  setNow(1_800_000_000);
});
// Wrapped in a function because `end` gets its value only in beforeEach; passing it directly would
// hand over undefined.
afterEach(() => end());

const record = {
  id: 7,
  name: '早八营',
  pos: 0b01001,
  ct: 1,
  joined: 1,
  level: 1,
  cnt: 3,
  notice: '',
  declaration: '',
  ownername: '',
  popularity: 0,
  column_name: [],
  isclosed: false,
  applies: 0,
};

test('the highest position decides the rights, and a camp without a name counts as none', () => {
  const { Campsite } = APP.DATA;
  expect([Campsite.GetMyPos(), Campsite.IsHaveThrone(RENAME)]).toEqual([undefined, false]);
  const changed = vi.fn();
  EventManager.AddListener(EventType.OnNeedCheckRedPoint, changed);
  Campsite.SetData({ camp: record });
  // 0b00100 has bit 2 as its highest, and 3 is above 2.
  expect([Campsite.GetMyPos(), Campsite.IsHaveThrone(RENAME), Campsite.IsHighLevel(0b00100)]).toEqual([
    3,
    true,
    true,
  ]);
  expect(Campsite.AllPos(record.pos)).toEqual({ 0: true, 1: false, 2: false, 3: true, 4: false });
  Campsite.SetData({ camp: { ...record, name: '' } });
  // The nameless record is still stored, so its id can be read although the camp counts as none.
  expect([Campsite.GetSelfCampsite(), Campsite.GetCid()]).toEqual([null, 7]);
  // One call for each SetData.
  expect(changed).toHaveBeenCalledTimes(2);
  EventManager.RemoveListener(EventType.OnNeedCheckRedPoint, changed);
});

test('a line of tents has a limit of captains, without the member who is asked about', () => {
  const { Campsite } = APP.DATA;
  const members = [
    { isdata: true, uid: 1, pos: 0b10 },
    { isdata: false, uid: 2, pos: 0b10 },
  ];
  // Asked about 1, member 2 doesn't count because `isdata` is false, so 0 of 1 places are held.
  // Asked about 2, member 1 fills the only place. Without a uid nobody is counted.
  expect([1, 2, undefined].map((uid) => Campsite.IsHavePosInLine(members, 1, uid))).toEqual([
    false,
    true,
    false,
  ]);
});

test('sorts rewards for points by state, and turns the red point for fights off once seen today', () => {
  const { Abysm } = APP.DATA;
  const player = {
    atkcnt: 2,
    receivecnt: 0,
    score: 250,
    sucboss: [{ bossid: 9, difficuty: 1 }],
    atkboss: [],
    playcarton_mid: [],
  };
  Object.assign(Abysm, {
    AbysmNotifyBoss: { monster: { stage: 1, layer: 1, monsters: [] } },
    AbysmPlayerData: { player, notify: '', st: 1, stages: [] } satisfies AbyssPlayer,
    HasDrawTask: { hasdraw_score: [100] },
  });
  // 250 points reach 50, 100 and 200 but not 300, and 100 is already drawn. Within one state,
  // lower scores come first.
  expect(Abysm.scoreRewards().map(({ row, state }) => [row.AllScore, state])).toEqual([
    [100, ScoreState.Drawn],
    [300, ScoreState.Low],
    [50, ScoreState.Ready],
    [200, ScoreState.Ready],
  ]);
  expect(Abysm.ISAttackRed()).toBe(true);
  Abysm.SetAttackKey();
  expect(Abysm.ISAttackRed()).toBe(false);
  // One day later, in seconds, the mark that SetAttackKey left no longer counts.
  setNow(1_800_000_000 + 86_400);
  expect(Abysm.ISAttackRed()).toBe(true);
  // `sucboss` lists boss 9 with difficulty 1, not with 2.
  expect(Abysm.ISSkipAttackTip(9, 2)).toEqual([true, false]);
});

test('stores a finished mission for its role only', () => {
  const missions = new CampsiteMission();
  for (const [role, mission] of [
    [1, 11],
    [2, 12],
    [1, 13],
  ] as const)
    missions.FinshMission(role, mission);
  // Role 1 keeps its missions in the order they were finished, although role 2 came between them.
  expect([1, 2, 3].map((role) => missions.GetFinishedMission(role))).toEqual([[11, 13], [12], undefined]);
});
