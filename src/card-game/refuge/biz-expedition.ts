/*
 * Turns the player's progress along a row of stations into the rows of a place screen, and starts
 * the fights there. `makeRecord` derives the station rows, the next step and the closing state
 * from one number, the count of stations won. `UpdateScene` then finds the rows that belong to
 * signs by their `thing` and draws them. Progress, team and helper live in
 * `APP.DATA.NewCommonBattleData`, which `sync` fills by three requests in a row. The actions in
 * the rows call that object or open another screen, so no copy of the progress is kept here.
 */
import { withPlace } from '../panels/place.ts';
import type { PanelRow, PlaceRecord, RecordScreen } from '../panels/record.ts';
import { fightFor } from '../panels/with-team.ts';
import { leaderOf } from '../rules/enemy.ts';
import { TeamType } from '../tables/enums/cards.ts';
import { EnemyConfig, RailwayStageConfig } from '../tables/stages.ts';
import {
  APP,
  EventType,
  faceOf,
  GetAwardsByDropId,
  GoodsSign,
  Label,
  Node,
  registerController,
  Thing,
  tween,
} from '../toolbox/index.ts';

/**
 * Names by index of the stage row. They are read without a check, so there must be a name for each
 * row of `RailwayStageConfig`. A full-width colon splits off an addition that is dropped once the
 * station is won: the last name then shrinks to 终点.
 */
const STATIONS = ['起床站', '牙刷站', '早餐站', '堵车站', '打卡站', '终点：还是床'];

/**
 * Limits the number in the cab's text, not the team itself.
 */
const SEATS = 6;

function fight({ StageID, BattleID }: RailwayStageConfig): void {
  // `show` goes straight into `Fight` as its callback, so the outcome reaches the result screen
  // without passing through this screen.
  fightFor(BattleID, { result: 'BIZBattleResult' }, (show) =>
    APP.DATA.NewCommonBattleData.Fight(StageID, show),
  );
}

/**
 * The object that shows a station: a ticket for passed ones, a sign on the platform for the present one, signs along
 * the track for the next ones.
 */
function signOf(i: number, won: number): string | undefined {
  // With 2 stations won, indexes 0 and 1 are `past`, 2 is `here`, 3 and 4 are `ahead0` and
  // `ahead1`, and 5 is `last`. With none won, 3 and 4 lie beyond the two signs and get undefined.
  // `here` is tested before `last`, so that the final station counts as the present one when the
  // train gets there.
  if (i < won) return 'past';
  if (i === won) return 'here';
  if (i === STATIONS.length - 1) return 'last';
  return ['ahead0', 'ahead1'][i - won - 1];
}

/**
 * Gives one row for a passed or coming station and two for the present one: its sign and the guard
 * to fight. For a station too far ahead `thing` is undefined in spite of the `!`; its row stays in
 * the list, but no sign in `UpdateScene` matches it.
 */
function stationRows(stage: RailwayStageConfig, i: number, won: number): PanelRow[] {
  const station = {
    thing: signOf(i, won)!,
    name: STATIONS[i]!,
    text: i < won ? '检过票了' : '还没到，先看风景',
    goods: GetAwardsByDropId(stage.BattleDrop).slice(0, 3),
  };
  if (i < won) return [{ ...station, name: station.name.split('：')[0]! }];
  if (i > won) return [station];
  // While `CheckInRoute4Guild` holds for this stage, the guard is still shown but has no action:
  // spreading `false` adds no property.
  const isOpen = !APP.DATA.NewCommonBattleData.CheckInRoute4Guild(stage.StageID);
  return [
    station,
    {
      ...station,
      thing: 'guard',
      picture: faceOf(leaderOf(stage.BattleID)),
      text: '站台上有人不让下车',
      ...(isOpen && { action: { text: '', go: () => fight(stage) } }),
    },
  ];
}

/** The team that travels: the main team, until the player changes it for the train. */
function crewRow(): PanelRow {
  const { NewCommonBattleData } = APP.DATA;
  const { KnightsData, SupportData } = NewCommonBattleData;
  const knights = KnightsData?.knights ?? [];
  // A `support_pos` of 0 means that nobody helps; `passengerRows` sends the same 0 to dismiss a
  // helper. Cards that come back as undefined are dropped, so they aren't counted as seated.
  const crew = [
    ...knights.map((id) => NewCommonBattleData.GetById(id)),
    SupportData?.support_pos ? NewCommonBattleData.GetById(SupportData.support_pos, true) : undefined,
  ].filter((one) => one !== undefined);
  // Six knights and a helper make seven entries, yet the text says 6 because of `SEATS`. Without a
  // first knight a ticket takes the place of the face.
  return {
    thing: 'cab',
    picture: knights[0] ? faceOf(knights[0]) : 'item/ticket',
    name: '这趟车坐谁',
    text: `${Math.min(SEATS, crew.length)}位坐稳了，每趟都能换`,
    action: {
      text: '换人',
      tone: 'teal',
      go: () => APP.BIZ.Additive('BIZTeamSetting', TeamType.RAILWAY_TEAM),
    },
  };
}

/** Passengers, of whom one can help in the fights. */
function passengerRows(panel: RecordScreen): PanelRow[] {
  const { SupportData } = APP.DATA.NewCommonBattleData;
  // `i` picks the object in the scene, and `ui` has `traveller0` to `traveller2`, so a fourth
  // helper would have a row but no object.
  return (SupportData?.Support_knights ?? []).map(({ support_id }, i) => {
    const isHere = SupportData!.support_pos === support_id;
    // One button asks and dismisses: it sends 0 if this passenger already helps, otherwise his id.
    // `support_pos` holds a single id, so asking another passenger needs no dismissal first.
    const turn = () => APP.DATA.NewCommonBattleData.TakeAlong(isHere ? 0 : support_id, () => panel.Refresh());
    return {
      thing: `traveller${i}`,
      picture: faceOf(support_id),
      name: `同车的${EnemyConfig.Get(support_id)?.name ?? '旅客'}`,
      text: isHere ? '答应帮忙，条件是靠窗' : '坐过站了，闲着也是闲着',
      action: { text: isHere ? '答应了' : '请帮忙', tone: isHere ? 'teal' : 'blue', go: turn },
    };
  });
}

/**
 * The requests are nested, so each starts after the one before has answered, and `then` isn't
 * called if one of them stays without an answer.
 */
function sync(then: () => void): void {
  const { NewCommonBattleData } = APP.DATA;
  NewCommonBattleData.GetData(() =>
    NewCommonBattleData.GetKnightsData(() =>
      NewCommonBattleData.GetSupportData(() => {
        // Both lists are created after the three answers and before `then`, so whatever `then`
        // draws finds them ready.
        NewCommonBattleData.CreateCardListData();
        NewCommonBattleData.CreateExpeditionCardData();
        then();
      }),
    ),
  );
}

/** X from which the train arrives: outside of the widest screen. */
const TRAIN_START = 900;

/**
 * The expedition: each day from midnight on, a train passes stations where an enemy waits. Fights are free, and can be
 * repeated until the station is won. Stations and rewards: `content/card-game/tables/modes/refuge.ts`. Who can help,
 * also for free: `server/card-game/refuge/railway.ts`. Unlock level: `Expedition` in
 * `content/card-game/tables/functions.ts`.
 */
class BIZExpedition extends withPlace({
  name: 'UIExpedition',
  sync,
  ui: {
    ...{ past: [Thing], guard: Thing, cab: Thing },
    ...{ traveller0: Thing, traveller1: Thing, traveller2: Thing },
    ...{ here: GoodsSign, ahead0: GoodsSign, ahead1: GoodsSign, last: GoodsSign },
    train: Node,
    refusalBubble: Node,
    refusal: Label,
    closing: Label,
  },
}) {
  override OnOpen(): void {
    const team = () => APP.DATA.Team.GetTeamInfo(TeamType.RAILWAY_TEAM);
    // Teams are compared by reference. An event that leaves the same object in place causes no
    // refresh, so a new team has to arrive as a new object to be noticed.
    let known = team();
    this.Listen(EventType.OnNeedCheckRedPoint, () => {
      if (team() === known) return;
      // Stored before the refresh, so that another event during it doesn't start a second one.
      known = team();
      this.Refresh();
    });
    const { train } = this.ui;
    // The tween starts from the current `x`, so the train has to be moved out of sight first; it
    // then takes 1.1 seconds to reach 0.
    train.x = TRAIN_START;
    tween(train).to(1.1, { x: 0 }, 'quadOut').start();
  }

  protected override makeRecord(): PlaceRecord {
    const stages = RailwayStageConfig.rows();
    const { cur_num: won = 0 } = APP.DATA.NewCommonBattleData.BaseData ?? {};
    // One step past the last row this is undefined, and that alone marks the end of the line: the
    // state text changes, the next step disappears and `isDone` becomes true. Without `BaseData`
    // nothing counts as won, and the first stage is next.
    const next = stages[won];
    return {
      title: '远足',
      line: '一站一站打过去，站站有东西',
      state: { text: next ? STATIONS[won]! : '到终点了，明早再来' },
      rows: [crewRow(), ...stages.flatMap((stage, i) => stationRows(stage, i, won)), ...passengerRows(this)],
      next: next && { text: '下车看看', go: () => fight(next), thing: 'guard' },
      isDone: !next,
    };
  }

  protected override UpdateScene({ rows, state, isDone }: PlaceRecord): void {
    const { here, ahead0, ahead1, last, refusalBubble, refusal, closing } = this.ui;
    // These keys have to equal the names that `signOf` returns, since the rows are looked up by
    // them.
    for (const [name, sign] of Object.entries({ here, ahead0, ahead1, last })) {
      const row = rows.find(({ thing }) => thing === name);
      // The parent is switched instead of the sign, so that whatever else hangs under it
      // disappears too.
      sign.node.parent!.active = row !== undefined;
      if (row) sign.Show(row.name, row.goods ?? []);
    }
    refusalBubble.active = !isDone;
    refusal.text = '本站不下客';
    closing.text = isDone ? state.text : '';
  }
}

registerController('BIZExpedition', BIZExpedition);

/**
 * Adds the screen's type to the shared interface by declaration merging; it has no effect at run
 * time.
 */
declare module '../../core/screens.ts' {
  interface Screens {
    BIZExpedition: BIZExpedition;
  }
}
