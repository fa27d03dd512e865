import { withMode } from '../panels/mode-panel.ts';
import type { Panel, PanelRow } from '../panels/panel.ts';
import { withTeam } from '../panels/with-team.ts';
import { leaderOf } from '../rules/enemy.ts';
import { helperPrice, helpersOf } from '../rules/magic-cube.ts';
import { type MagicCubeLevelConfig, MagicCubeRewardConfig } from '../tables/modes.ts';
import { EnemyConfig } from '../tables/stages.ts';
import {
  APP,
  faceOf,
  GetAwardsByDropId,
  GetEnemyNameById,
  itemPath,
  plainName,
  registerController,
  roughTime,
} from '../toolbox/index.ts';

const SIDES = ['', '正面', '背面'];
const [NEW, WON, TAKEN] = [0, 1, 2];

const levels = () =>
  Object.values(APP.DATA.MagicCube.GetOpenMap()).sort((a, b) => a.Degree - b.Degree || a.MapID - b.MapID);
const nextLevel = () =>
  levels().find((level) => !lockOf(level) && !APP.DATA.MagicCube.GetStageData(level.LevelID)?.status);
const nameOf = ({ MapID, Degree }: MagicCubeLevelConfig) => `第${MapID}块 · ${SIDES[Degree]}`;

/** Why nobody can go there yet. */
function lockOf({ MapID, LevelID, Degree }: MagicCubeLevelConfig): string | undefined {
  const { MagicCube } = APP.DATA;
  const [isOpen, when] = MagicCube.MapIsUnlock(MapID);
  if (!isOpen) return `还没转过来，再等${roughTime(when - APP.TIME.Now())}`;
  return Degree > 1 && !MagicCube.PassPreStage(LevelID) ? '先打赢正面，才翻得过去' : undefined;
}

function fight({ MapID, LevelID }: MagicCubeLevelConfig): void {
  const { MagicCube } = APP.DATA;
  if (!MagicCube.MapCanTeleport(MapID)) return;
  MagicCube.SetSelectMap(MapID);
  withTeam(() => MagicCube.ChallengeStage(LevelID));
}

function levelRow(panel: Panel, level: MagicCubeLevelConfig): PanelRow {
  const { MagicCube } = APP.DATA;
  const { status = NEW, cur_help_npc = [] } = MagicCube.GetStageData(level.LevelID) ?? {};
  const leader = leaderOf(level.BattleID);
  const lock = lockOf(level);
  const helper = EnemyConfig.Get(cur_help_npc[0] ?? 0)?.name;
  const take = () => MagicCube.GetStageRewardBox(level.LevelID, () => panel.Refresh());
  const actions = {
    [NEW]: {
      text: lock ? '没转到' : '挑战',
      tone: 'blue' as const,
      go: lock ? undefined : () => fight(level),
    },
    [WON]: { text: '领赏', go: take },
    [TAKEN]: { text: '拿过了' },
  };
  return {
    picture: faceOf(leader),
    rarity: 1 + level.Degree,
    name: nameOf(level),
    text: lock ?? (helper ? `${helper}来帮忙` : `${GetEnemyNameById(leader)}坐在这一面`),
    goods: GetAwardsByDropId(level.Reward).slice(0, 3),
    action: actions[status as 0 | 1 | 2],
  };
}

/** A side's box: the plain one lets the player choose what else is in it. */
function boxRow(panel: Panel, { ID, Degree, RewardGroup, OptionalItems }: MagicCubeRewardConfig): PanelRow {
  const { MagicCube } = APP.DATA;
  const chosen = MagicCube.GetBoxRewardShow(ID);
  const isTaken = MagicCube.IsGetNormalBox(ID);
  const isReady = MagicCube.GetBigReward(Degree);
  const choose = () => {
    const next = OptionalItems[(OptionalItems.indexOf(chosen) + 1) % OptionalItems.length]!;
    MagicCube.SetBoxReward(ID, next);
    panel.Refresh();
  };
  const take = () => MagicCube.GetRewardBox(undefined, undefined, () => panel.Refresh());
  const canTake = isReady && (!OptionalItems.length || chosen !== 0);
  return {
    picture: chosen ? itemPath(chosen) : 'map/box3',
    rarity: 4,
    name: `${SIDES[Degree]}大箱子`,
    text: OptionalItems.length
      ? chosen
        ? `多放一份${plainName(chosen)}`
        : '里面多放一样，你来挑'
      : `全部${SIDES[Degree]}打通就开`,
    goods: GetAwardsByDropId(RewardGroup).slice(0, 3),
    action: isTaken
      ? { text: '拿过了' }
      : canTake
        ? { text: '打开', go: take }
        : {
            text: OptionalItems.length ? '挑一样' : '没打通',
            tone: 'teal',
            go: OptionalItems.length ? choose : undefined,
          },
  };
}

/** Three blocks with two sides each, all of which are somebody's bed. */
class BIZMagicCubeWorld extends withMode(
  (then) => APP.DATA.MagicCube.GetServerData(then),
  (panel) => {
    const { MagicCube } = APP.DATA;
    const isOpen = MagicCube.ActIsOpen();
    const all = isOpen ? levels() : [];
    const next = isOpen ? nextLevel() : undefined;
    return {
      title: '魔方',
      line: '转对一面，乱了五面',
      scene: 'cube',
      state: {
        text: isOpen ? `打通${MagicCube.AllClearStageCount()}面` : '收起来了',
        progress: { now: MagicCube.AllClearStageCount(), all: all.length || 1 },
        next: next && { text: '下一面给', goods: GetAwardsByDropId(next.Reward).slice(0, 3) },
      },
      rows: isOpen
        ? [
            ...(next
              ? [
                  {
                    picture: 'item/bell',
                    rarity: 3,
                    name: '找个帮手',
                    text: `${nameOf(next)}有人愿意搭把手`,
                    action: { text: '去找', go: () => APP.BIZ.Active('BIZMagicCubeHelp') },
                  },
                ]
              : []),
            ...all.map((level) => levelRow(panel, level)),
            ...MagicCubeRewardConfig.rows().map((box) => boxRow(panel, box)),
          ]
        : [],
      next: next && { text: '打下一面', go: () => fight(next) },
    };
  },
) {}

/** Who helps on a level, and in whose place. */
class BIZMagicCubeHelp extends withMode(
  (then) => APP.DATA.MagicCube.GetServerData(then),
  (panel) => {
    const { MagicCube, Team } = APP.DATA;
    const row = nextLevel();
    const level = row?.LevelID ?? 0;
    const { cur_help_npc = [], help_cnt = 0, last_time = 0 } = MagicCube.GetStageData(level) ?? {};
    const isFree = !help_cnt || !APP.TIME.IsSameDay(last_time, APP.TIME.Now());
    const [value, size] = helperPrice(help_cnt);
    // A free place, or that of the weakest
    const weakest = Team.lineup.map((card) => card?.ce ?? 0);
    const place = 1 + weakest.indexOf(Math.min(...weakest));
    return {
      title: '找帮手',
      line: '收费不高，起得来就行',
      scene: 'cube',
      state: {
        text: row ? nameOf(row) : '',
        hint: `帮手站${place}号位，顶替那里的人`,
        picture: 'item/bell',
      },
      rows: helpersOf(row?.SupportPool ?? 0).map((id) => {
        const helper = EnemyConfig.Get(id)!;
        const isHere = cur_help_npc.includes(id);
        const choose = () =>
          MagicCube.SelectCard(level, [id], () => {
            MagicCube.SetHelpNpcPos(level, helper.ImageID, place);
            panel.Refresh();
          });
        return {
          picture: faceOf(id),
          rarity: 3,
          name: helper.name,
          text: `战力${APP.Helper.CEHelper.GetEnemyCE(id)}，${isHere ? '已经站好了' : '还在刷牙'}`,
          action: isHere
            ? { text: '就它了' }
            : { text: '请它来', price: isFree ? undefined : { value, size }, go: choose },
        };
      }),
      next: { text: '就这样', go: () => panel.Leave() },
    };
  },
) {}

registerController('BIZMagicCubeWorld', BIZMagicCubeWorld);
registerController('BIZMagicCubeHelp', BIZMagicCubeHelp);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZMagicCubeWorld: BIZMagicCubeWorld;
    BIZMagicCubeHelp: BIZMagicCubeHelp;
  }
}
