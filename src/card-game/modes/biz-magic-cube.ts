import { withMode } from '../panels/mode-panel.ts';
import type { Panel, PanelRecord, PanelRow } from '../panels/panel.ts';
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
function lockOf({ MapID, LevelID }: MagicCubeLevelConfig): string | undefined {
  const { MagicCube } = APP.DATA;
  const [isOpen, when] = MagicCube.MapIsUnlock(MapID);
  if (!isOpen) return `还没转过来，再等${roughTime(when - APP.TIME.Now())}`;
  return MagicCube.TileIsShow(LevelID) ? undefined : '先打赢正面，才翻得过去';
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

const openBoxes = (panel: Panel) => () =>
  APP.DATA.MagicCube.GetRewardBox(undefined, undefined, () => panel.Refresh());

/** What the player may add to a side's box, as long as it is closed. */
function extraRows(panel: Panel, { ID, Degree, OptionalItems }: MagicCubeRewardConfig): PanelRow[] {
  const { MagicCube } = APP.DATA;
  if (MagicCube.IsGetNormalBox(ID)) return [];
  return OptionalItems.map((item) => {
    const isChosen = MagicCube.GetBoxRewardShow(ID) === item;
    const choose = () => {
      MagicCube.SetBoxReward(ID, item);
      panel.Refresh();
    };
    return {
      picture: itemPath(item),
      rarity: 3,
      name: plainName(item),
      text: isChosen ? `已经放进${SIDES[Degree]}大箱子` : `${SIDES[Degree]}大箱子能多放一样，选它吗`,
      action: isChosen ? { text: '选好了' } : { text: '放这个', tone: 'teal', go: choose },
    };
  });
}

function boxRow(panel: Panel, { ID, Degree, RewardGroup, OptionalItems }: MagicCubeRewardConfig): PanelRow {
  const { MagicCube } = APP.DATA;
  const chosen = MagicCube.GetBoxRewardShow(ID);
  const isReady = MagicCube.GetBigReward(Degree);
  const isMissing = OptionalItems.length > 0 && !chosen;
  const ways = MagicCube.IsGetNormalBox(ID)
    ? { text: '拿过了' }
    : isReady && !isMissing
      ? { text: '打开', go: openBoxes(panel) }
      : { text: isReady ? '还差一样' : '没打通' };
  return {
    picture: 'map/box3',
    rarity: 4,
    name: `${SIDES[Degree]}大箱子`,
    text: isMissing ? '里面多放一样，你来挑' : `全部${SIDES[Degree]}打通就开`,
    goods: [
      ...GetAwardsByDropId(RewardGroup).slice(0, 3),
      ...(chosen > 0 ? [{ value: chosen, size: 1 }] : []),
    ],
    action: ways,
  };
}

/** Rewards first, then the next side, and the boxes at the end. */
function nextStep(panel: Panel): PanelRecord['next'] {
  const { MagicCube } = APP.DATA;
  const won = levels().find(({ LevelID }) => MagicCube.GetStageData(LevelID)?.status === WON);
  if (won) return { text: '领赏', go: () => MagicCube.GetStageRewardBox(won.LevelID, () => panel.Refresh()) };
  const level = nextLevel();
  if (level) return { text: '打下一面', go: () => fight(level) };
  if (MagicCube.CanGetBoxReward()) return { text: '开大箱子', go: openBoxes(panel) };
  return MagicCubeRewardConfig.rows()
    .filter(({ Degree }) => MagicCube.GetBigReward(Degree))
    .flatMap((box) => extraRows(panel, box))
    .flatMap(({ name, action }) => (action?.go ? { text: `放${name}`, go: action.go } : []))[0];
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
      line:
        next?.Degree === 2 && MagicCube.PassAllNormalStage()
          ? '正面都打通了，翻过来看看'
          : '转对一面，乱了五面',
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
            ...MagicCubeRewardConfig.rows().flatMap((box) => [boxRow(panel, box), ...extraRows(panel, box)]),
          ]
        : [],
      next: isOpen ? nextStep(panel) : undefined,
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
