/*
 * Builds the rows of the cube's screen for one side, and chooses the step behind its large button.
 * `levels` gives the order, `statusOf` and `lockOf` give each level's condition, and `blocksOf`
 * joins them to blocks that the rows, the counts and the next step share. Nothing is stored here:
 * every function reads `APP.DATA.MagicCube` again, so the screen has to ask for a new record after
 * a fight or a reward.
 */
import type { NextStep, PanelRow, PlaceRecord, RecordScreen } from '../panels/record.ts';
import { withTeam } from '../panels/with-team.ts';
import { leaderOf } from '../rules/enemy.ts';
import { type MagicCubeLevelConfig, MagicCubeRewardConfig } from '../tables/modes.ts';
import { EnemyConfig } from '../tables/stages.ts';
import {
  APP,
  faceOf,
  GetAwardsByDropId,
  GetEnemyNameById,
  type Goods,
  itemPath,
  plainName,
  roughTime,
  sleeperOf,
} from '../toolbox/index.ts';

/**
 * Indexed by `Degree`, which is 1 or 2; the empty first entry keeps the indices right.
 */
const SIDES = ['', '正面', '背面'];
/**
 * Any other status counts as taken in `blockOf`.
 */
const [NEW, WON] = [0, 1];

/**
 * The whole front comes before the back, and each side runs by `MapID`. `nextLevel` and `nextStep`
 * take the first match, so this order decides what is fought or collected first.
 */
const levels = () =>
  Object.values(APP.DATA.MagicCube.GetOpenMap()).sort((a, b) => a.Degree - b.Degree || a.MapID - b.MapID);
/**
 * A level without stage data hasn't been fought yet.
 */
const statusOf = ({ LevelID }: MagicCubeLevelConfig) =>
  APP.DATA.MagicCube.GetStageData(LevelID)?.status ?? NEW;
/**
 * Locked levels are skipped, not waited for: while the next front is still timed, a back that is
 * already open can be the next fight.
 */
export const nextLevel = () => levels().find((level) => !lockOf(level) && statusOf(level) === NEW);
export const levelName = ({ MapID, Degree }: MagicCubeLevelConfig) => `第${MapID}块 · ${SIDES[Degree]}`;

/** Why a level is locked: `sign` is short, `text` a sentence. */
interface Lock {
  sign: string;
  text: string;
  /** It opens after some time. */
  isTimed?: boolean;
}

/**
 * Time is checked first. A back whose block hasn't opened yet shows the wait, and the hint to win
 * the front appears only after that.
 */
function lockOf({ MapID, LevelID }: MagicCubeLevelConfig): Lock | undefined {
  const { MagicCube } = APP.DATA;
  const [isOpen, when] = MagicCube.MapIsUnlock(MapID);
  if (!isOpen) {
    const sign = `再等${roughTime(when - APP.TIME.Now())}`;
    return { sign, text: `还没转过来，${sign}`, isTimed: true };
  }
  return MagicCube.TileIsShow(LevelID) ? undefined : { sign: '先赢正面', text: '先打赢正面，才翻得过去' };
}

function fight({ MapID, LevelID }: MagicCubeLevelConfig): void {
  const { MagicCube } = APP.DATA;
  // Does nothing if the block can't be entered.
  if (!MagicCube.MapCanTeleport(MapID)) return;
  // Selected before the team panel opens; the challenge itself waits for the panel's callback.
  MagicCube.SetSelectMap(MapID);
  withTeam(() => MagicCube.ChallengeStage(LevelID));
}

/**
 * Returns the handler instead of running it, so it can be used directly as `go`. `ShowTaken` is
 * passed on as a bare function and has to work without `screen` as its `this`.
 */
const takeReward =
  (screen: RecordScreen, { LevelID }: MagicCubeLevelConfig) =>
  () =>
    APP.DATA.MagicCube.GetStageRewardBox(LevelID, screen.ShowTaken);

/**
 * The request names no side, so the buttons of both sides send the same one.
 */
const openBoxes = (screen: RecordScreen) => () => APP.DATA.MagicCube.GetRewardBox(screen.ShowTaken);

/** Objects of the view for the blocks of a side. The next fight is always the first one, at the right. */
export const PLACES = ['rightBed', 'leftBed', 'topBed'] as const;

export interface Block {
  level: MagicCubeLevelConfig;
  state: 'locked' | 'awake' | 'won' | 'taken';
  /** Text below the bed: the enemy's name, or why the level is locked. */
  sign: string;
  /** It opens after some time. */
  isTimed: boolean;
}

function blockOf(level: MagicCubeLevelConfig): Block {
  const status = statusOf(level);
  const lock = lockOf(level);
  // The lock matters only for a level that hasn't been won; a won or taken one keeps its state
  // whatever `lockOf` says.
  const state = status === NEW ? (lock ? 'locked' : 'awake') : status === WON ? 'won' : 'taken';
  const sign = lock?.sign ?? GetEnemyNameById(leaderOf(level.BattleID));
  return { level, state, sign, isTimed: lock?.isTimed ?? false };
}

/** The blocks of a side, in the order of `PLACES`. */
export function blocksOf(side: number): Block[] {
  const blocks = levels()
    .filter(({ Degree }) => Degree === side)
    .map(blockOf);
  // The next fight goes first, else the first locked block, else the last one. The others keep
  // their order: taken, awake, locked becomes awake, taken, locked. A side without levels gives an
  // empty list.
  const first =
    blocks.find(({ state }) => state === 'awake') ??
    blocks.find(({ state }) => state === 'locked') ??
    blocks.at(-1);
  return first ? [first, ...blocks.filter((block) => block !== first)] : [];
}

/**
 * `i` is the position in `blocksOf`, and `PLACES` has three names, so a fourth block would have no
 * object in the view. The variants for all four states are built before one is picked, so each
 * expression must also work in the other states; hence the fallback for a missing lock.
 */
function blockRow(screen: RecordScreen, { level, state }: Block, i: number): PanelRow {
  const leader = leaderOf(level.BattleID);
  // The first helper, or 0 without one; the row then names the enemy instead.
  const [helper = 0] = APP.DATA.MagicCube.GetStageData(level.LevelID)?.cur_help_npc ?? [];
  const name = EnemyConfig.Get(helper)?.name;
  const foe = GetEnemyNameById(leader);
  return {
    thing: PLACES[i]!,
    name: levelName(level),
    ...{
      locked: { picture: sleeperOf(leader), text: lockOf(level)?.text ?? '' },
      awake: {
        picture: faceOf(leader),
        text: name ? `${name}来帮忙` : `${foe}坐在这一面`,
        action: { text: '', go: () => fight(level) },
      },
      won: {
        picture: 'cube/chest',
        text: `${foe}睡着了，留下一个箱子`,
        action: { text: '领赏', go: takeReward(screen, level) },
        hasNews: true,
      },
      taken: { picture: sleeperOf(leader), text: '打赢了，箱子也拿过了' },
    }[state],
    goods: state === 'taken' ? [] : rewardOf(level),
  };
}

/**
 * Shows three goods at most, even if the drop has more.
 */
export const rewardOf = ({ Reward }: MagicCubeLevelConfig): Goods[] => GetAwardsByDropId(Reward).slice(0, 3);

const boxOf = (side: number) => MagicCubeRewardConfig.rows().find(({ Degree }) => Degree === side);

/** Items of which the player can add one to the side's big box, before he opens it. */
function extraRows(screen: RecordScreen, side: number): PanelRow[] {
  const { MagicCube } = APP.DATA;
  // A side without a box in the table has no extra items.
  const { ID = 0, OptionalItems = [] } = boxOf(side) ?? {};
  if (MagicCube.IsGetNormalBox(ID)) return [];
  return OptionalItems.map((item) => {
    const isChosen = MagicCube.GetBoxRewardShow(ID) === item;
    // Redraws right after the choice, which moves the mark to the new item and may make the box
    // ready.
    const choose = () => {
      MagicCube.SetBoxReward(ID, item);
      screen.Show();
    };
    return {
      thing: 'extra',
      picture: itemPath(item),
      name: plainName(item),
      text: isChosen ? `已经放进${SIDES[side]}大箱子` : `${SIDES[side]}大箱子能多放一样，选它吗`,
      ...(isChosen ? {} : { action: { text: '', go: choose } }),
    };
  });
}

/** Index of the extra item chosen for the side's big box; -1 without a choice. */
export function chosenExtra(side: number): number {
  const { ID = 0, OptionalItems = [] } = boxOf(side) ?? {};
  return OptionalItems.indexOf(APP.DATA.MagicCube.GetBoxRewardShow(ID));
}

/** The big box of a side. It opens when all levels of the side are won and the player has chosen its extra item. */
export function boxState(side: number) {
  const { MagicCube } = APP.DATA;
  const { ID = 0, RewardGroup = 0, OptionalItems = [] } = boxOf(side) ?? {};
  const chosen = MagicCube.GetBoxRewardShow(ID);
  const isTaken = MagicCube.IsGetNormalBox(ID);
  // A box without optional items needs no choice, so it can be ready at once when the side is won.
  const isMissing = OptionalItems.length > 0 && !chosen;
  return {
    isTaken,
    isMissing,
    isReady: MagicCube.GetBigReward(side) && !isTaken && !isMissing,
    goods: [
      ...GetAwardsByDropId(RewardGroup).slice(0, 3),
      ...(chosen > 0 ? [{ value: chosen, size: 1 }] : []),
    ],
  };
}

function boxRow(screen: RecordScreen, side: number): PanelRow {
  const { isTaken, isMissing, isReady, goods } = boxState(side);
  const all = blocksOf(side);
  // A level counts as soon as it is won, with its chest still closed: won, taken and awake give 2
  // of 3.
  const now = all.filter(({ state }) => state === 'won' || state === 'taken').length;
  const text = isMissing ? '里面多放一样，你来挑' : `全部${SIDES[side]}打通就开`;
  return {
    thing: 'big',
    picture: isTaken ? 'cube/bigOpen' : 'cube/big',
    name: `${SIDES[side]}大箱子`,
    text: isTaken ? '拿过了' : text,
    goods: isTaken ? [] : goods,
    hasNews: isReady,
    ...(isReady
      ? { action: { text: '打开', go: openBoxes(screen) } }
      : { progress: { now, all: all.length, text: `${SIDES[side]} ${now}/${all.length}` } }),
  };
}

/**
 * Puts the news mark on the button that turns the cube, as rewards on the other side can't be seen
 * from here.
 */
const isWaiting = (side: number): boolean =>
  boxState(side).isReady || blocksOf(side).some(({ state }) => state === 'won');

interface Step extends NextStep {
  /** The side of the cube that has it: 1 or 2. */
  side: number;
}

/** The next step for the large button: rewards first, then the next fight, then the big boxes. */
export function nextStep(screen: RecordScreen): Step | undefined {
  // Finds the block by identity, so `GetOpenMap` has to give the same level objects on each call.
  // With copies, the index would be -1 and the step would have no place.
  const placeOf = (level: MagicCubeLevelConfig) =>
    PLACES[blocksOf(level.Degree).findIndex((block) => block.level === level)]!;
  const won = levels().find((level) => statusOf(level) === WON);
  if (won) return { text: '领赏', go: takeReward(screen, won), side: won.Degree, thing: placeOf(won) };
  const level = nextLevel();
  if (level) return { text: '叫醒它', go: () => fight(level), side: level.Degree, thing: placeOf(level) };
  // The front's box comes before the back's if both are ready.
  const ready = [1, 2].find((side) => boxState(side).isReady);
  if (ready) return { text: '开大箱子', go: openBoxes(screen), side: ready, thing: 'big' };
  // No box is ready here, so a won side either has its box taken, which gives no rows, or still
  // lacks its extra item. The button then offers the first item that can be chosen. If there is
  // none, the result is undefined and there is no large button.
  return [1, 2]
    .filter((side) => APP.DATA.MagicCube.GetBigReward(side))
    .flatMap((side) => extraRows(screen, side).map((row) => ({ ...row, side })))
    .flatMap(({ name, action, side }) => (action?.go ? { text: `放${name}`, go: action.go, side } : []))[0];
}

/** The record of the cube's screen, for one of its sides. `turn` shows the other side. */
export function cubeRecord(screen: RecordScreen, side: number, turn: () => void): PlaceRecord {
  const { MagicCube } = APP.DATA;
  const isOpen = MagicCube.ActIsOpen();
  // Also decides about the helper row, which appears only on the side with the next fight. A
  // closed mode has no next level and an empty list of rows.
  const next = isOpen ? nextLevel() : undefined;
  // Turns 1 into 2 and 2 into 1.
  const other = 3 - side;
  const [helper = 0] = (next && MagicCube.GetStageData(next.LevelID)?.cur_help_npc) ?? [];
  const now = MagicCube.AllClearStageCount();
  return {
    title: '魔方',
    line:
      next?.Degree === 2 && MagicCube.PassAllNormalStage()
        ? '正面都打通了，翻过来看看'
        : '转对一面，乱了五面',
    state: { text: isOpen ? `打通${now}面` : '收起来了' },
    rows: isOpen
      ? [
          ...(next?.Degree === side
            ? [
                {
                  thing: 'helper',
                  picture: helper ? faceOf(helper) : 'btn/plus',
                  name: helper ? '换帮手' : '请帮手',
                  text: `${levelName(next)}有人愿意搭把手`,
                  action: { text: '', go: () => void APP.BIZ.Active('BIZMagicCubeHelp') },
                },
              ]
            : []),
          ...blocksOf(side).map((block, i) => blockRow(screen, block, i)),
          boxRow(screen, side),
          ...extraRows(screen, side),
          {
            thing: 'turn',
            name: SIDES[other]!,
            text: '',
            action: { text: '翻过来', tone: 'teal', go: turn },
            hasNews: isWaiting(other),
          },
        ]
      : [],
    next: isOpen ? nextStep(screen) : undefined,
    isDone: [1, 2].every((each) => boxState(each).isTaken),
  };
}
