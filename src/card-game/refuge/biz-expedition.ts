import { withMode } from '../panels/mode-panel.ts';
import type { Panel, PanelRow } from '../panels/panel.ts';
import { fightFor } from '../panels/with-team.ts';
import { leaderOf } from '../rules/enemy.ts';
import { TeamType } from '../tables/enums/cards.ts';
import { EnemyConfig, RailwayStageConfig } from '../tables/stages.ts';
import { APP, EventType, faceOf, GetAwardsByDropId, registerController } from '../toolbox/index.ts';

const STATIONS = ['起床站', '牙刷站', '早餐站', '堵车站', '打卡站', '终点：还是床'];

/** Stations ahead; those who may help stand below them. */
const SHOWN = 3;
const SEATS = 6;

function ride({ StageID, BattleID }: RailwayStageConfig): void {
  fightFor(BattleID, { result: 'BIZBattleResult' }, (show) =>
    APP.DATA.NewCommonBattleData.Fight(StageID, show),
  );
}

function stationRow(stage: RailwayStageConfig, i: number, won: number): PanelRow {
  const isNext = i === won && !APP.DATA.NewCommonBattleData.CheckInRoute4Guild(stage.StageID);
  return {
    picture: i < won ? 'item/ticket' : faceOf(leaderOf(stage.BattleID)),
    rarity: i < won ? 1 : isNext ? 3 : 0,
    name: STATIONS[i] ?? `第${i + 1}站`,
    text: i < won ? '检过票了' : isNext ? '站台上有人不让下车' : '还没到，先看风景',
    goods: GetAwardsByDropId(stage.BattleDrop).slice(0, 3),
    action: {
      text: i < won ? '到过了' : isNext ? '下车' : '没到站',
      go: isNext ? () => ride(stage) : undefined,
    },
  };
}

/** The train has a team of its own, which the player may change. */
function crewRow(): PanelRow {
  const { NewCommonBattleData, Team } = APP.DATA;
  const { KnightsData, SupportData } = NewCommonBattleData;
  const knights = KnightsData?.knights ?? [];
  const hasOwnTeam = Team.GetValidCardNum(TeamType.RAILWAY_TEAM) > 0;
  const crew = [
    ...knights.map((id) => NewCommonBattleData.GetById(id)),
    SupportData?.support_pos ? NewCommonBattleData.GetById(SupportData.support_pos, true) : undefined,
  ].filter((one) => one !== undefined);
  return {
    picture: knights[0] ? faceOf(knights[0]) : 'item/ticket',
    rarity: 3,
    name: '这趟车坐谁',
    text: hasOwnTeam ? `${Math.min(SEATS, crew.length)}位坐稳了，每趟都能换` : '现在坐着主队，也能另组一队',
    action: {
      text: '换人',
      tone: 'teal',
      go: () => APP.BIZ.Additive('BIZTeamSetting', TeamType.RAILWAY_TEAM),
    },
  };
}

/** Who else is on the train. */
function travellers(panel: Panel): PanelRow[] {
  const { SupportData } = APP.DATA.NewCommonBattleData;
  return (SupportData?.Support_knights ?? []).map(({ support_id }) => {
    const isHere = SupportData!.support_pos === support_id;
    const turn = () => APP.DATA.NewCommonBattleData.TakeAlong(isHere ? 0 : support_id, () => panel.Refresh());
    return {
      picture: faceOf(support_id),
      rarity: isHere ? 3 : 2,
      name: `同车的${EnemyConfig.Get(support_id)?.name ?? '旅客'}`,
      text: isHere ? '答应帮忙，条件是靠窗' : '坐过站了，闲着也是闲着',
      action: { text: isHere ? '谢谢' : '请帮忙', tone: isHere ? 'teal' : 'blue', go: turn },
    };
  });
}

/** A train a day. */
class BIZExpedition extends withMode(
  (then) => {
    const { NewCommonBattleData } = APP.DATA;
    NewCommonBattleData.GetData(() =>
      NewCommonBattleData.GetKnightsData(() =>
        NewCommonBattleData.GetSupportData(() => {
          NewCommonBattleData.CreateCardListData();
          NewCommonBattleData.CreateExpeditionCardData();
          then();
        }),
      ),
    );
  },
  (panel) => {
    const stages = RailwayStageConfig.rows();
    const { cur_num: won = 0 } = APP.DATA.NewCommonBattleData.BaseData ?? {};
    const next = stages[won];
    const first = Math.min(won, stages.length - SHOWN);
    return {
      title: '远足',
      line: '一站一站打过去，站站有东西',
      scene: 'train',
      state: {
        text: next ? (STATIONS[won] ?? '') : '到终点了',
        note: next ? '每天一班' : '明早再来',
        progress: { now: won, all: stages.length, text: `${won}/${stages.length}站` },
        ...(next && { next: { text: '这一站有', goods: GetAwardsByDropId(next.BattleDrop).slice(0, 3) } }),
      },
      rows: [
        crewRow(),
        ...stages.map((stage, i) => stationRow(stage, i, won)).slice(first, first + SHOWN),
        ...travellers(panel),
      ],
      next: next && { text: '下车看看', go: () => ride(next) },
      isDone: !next,
    };
  },
) {
  override OnOpen(): void {
    const team = () => APP.DATA.Team.GetTeamInfo(TeamType.RAILWAY_TEAM);
    let known = team();
    this.Listen(EventType.OnNeedCheckRedPoint, () => {
      if (team() === known) return;
      known = team();
      this.Refresh();
    });
  }
}

registerController('BIZExpedition', BIZExpedition);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZExpedition: BIZExpedition;
  }
}
