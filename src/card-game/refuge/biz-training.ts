/*
 * Shows the training rooms with a suitable lesson in each, and starts that lesson or completes the
 * remaining ones in one go. Once the loader has fetched the player's data, the panel is built from
 * the room table and from DailyResources. A room's row and the main button pick their lesson with
 * the same function and start it through the same fight, so they can't disagree.
 */
import { withMode } from '../panels/mode-panel.ts';
import type { PanelRow } from '../panels/panel.ts';
import { fightFor } from '../panels/with-team.ts';
import { BattleType } from '../tables/enums/fights.ts';
import { TrainingRoomConfig, TrainingRoomStageConfig } from '../tables/modes.ts';
import { APP, GetAwardsByDropId, ItemIDEnum, registerController } from '../toolbox/index.ts';

/**
 * Assigned by the position of the room, starting over after the third: a fourth room would look
 * like the first.
 */
const LOOKS = [
  ['item/money-bag', '往罐子里扔硬币，扔准了归你'],
  ['item/pancakes', '翻饼不落地，落地算早饭'],
  ['item/toothbrush', '刷满两分钟，教练掐着表'],
] as const;
/**
 * Index 0 is Sunday. The rows take the day modulo 7, so a 7 in the table also becomes Sunday.
 */
const DAYS = ['日', '一', '二', '三', '四', '五', '六'];

/**
 * Sends the challenge through fightFor, which gets the cost of the lesson along with the request.
 * A lesson missing from the table gives zeros for battle and cost.
 */
function fight(room: number, lesson: number): void {
  const { BattleID = 0, CostType = 0, CostCnt = 0 } = TrainingRoomStageConfig.Get(room, lesson) ?? {};
  const { DailyResources } = APP.DATA;
  fightFor(
    BattleID,
    { result: 'BIZBattleResult_DailyCopy', type: BattleType.Training },
    (show) => DailyResources.Challenge(room, lesson, show),
    [CostType, CostCnt],
  );
}

/** The next lesson that the player hasn't won, else the highest one he has. */
function lessonOf({ ID, Stages }: TrainingRoomConfig): number {
  const { DailyResources } = APP.DATA;
  // The last won entry counts as the highest, so Stages must run from the lowest lesson upwards.
  // It serves only when newStage gives nothing; with neither, the first lesson is taken, which
  // needs a room with at least one.
  const known = Stages.findLast((id) => DailyResources.GetStageFinish(ID, id));
  return DailyResources.newStage(ID) ?? known ?? Stages[0]!;
}

function roomRow(room: TrainingRoomConfig, i: number): PanelRow {
  const { ID, name, TrainingTimes, AllowFightParam, Stages } = room;
  const { DailyResources } = APP.DATA;
  const [picture, text] = LOOKS[i % LOOKS.length]!;
  const isOpen = APP.Helper.ConditionHelper.IsStageOpen(ID);
  const lesson = lessonOf(room);
  const { Drop = 0, CostType = 0, CostCnt = 0 } = TrainingRoomStageConfig.Get(ID, lesson) ?? {};
  const left = DailyResources.GetChanllengeNum(ID);
  // The number shown is the position in Stages plus one, not the lesson's id. The button has a
  // handler only if the room is open today and has attempts left; a closed room shows its opening
  // days instead of the usual text.
  return {
    picture,
    rarity: 1 + i,
    name: `${name} 第${Stages.indexOf(lesson) + 1}课`,
    text: isOpen ? text : `周${AllowFightParam.map((day) => DAYS[day % 7]).join('')}开门`,
    progress: { now: left, all: TrainingTimes, text: `今天剩 ${left}/${TrainingTimes}` },
    goods: GetAwardsByDropId(Drop).slice(0, 2),
    action: {
      text: isOpen ? '上课' : '今天休息',
      price: { value: CostType, size: CostCnt },
      go: isOpen && left > 0 ? () => fight(ID, lesson) : undefined,
    },
  };
}

/**
 * The training rooms: each gives goods of one kind, a few times a day. Days, attempts and goods:
 * `content/card-game/tables/modes/training.ts`. Attempts start again at midnight. Only victories count, and cost
 * stamina. Unlock level: `Training` in `content/card-game/tables/functions.ts`.
 */
class BIZTraining extends withMode(
  (then) => APP.DATA.DailyResources.GetData(then),
  (panel) => {
    const { DailyResources } = APP.DATA;
    const rooms = TrainingRoomConfig.rows();
    const open = rooms.filter(({ ID }) => APP.Helper.ConditionHelper.IsStageOpen(ID));
    // Counts open rooms only. Two open rooms with 3 attempts each, of which 1 and 3 are left, give
    // 4 of 6.
    const all = open.reduce((sum, { TrainingTimes }) => sum + TrainingTimes, 0);
    const left = open.reduce((sum, { ID }) => sum + DailyResources.GetChanllengeNum(ID), 0);
    // The first open room with an attempt left. If there is none, both the preview of goods and
    // the button for a single lesson are omitted; lesson is undefined in just that case, which is
    // why it can be asserted below.
    const first = open.find(({ ID }) => DailyResources.GetChanllengeNum(ID) > 0);
    const lesson = first && lessonOf(first);
    // If true, the main button completes everything at once and takes precedence over the next
    // lesson.
    const canSweep = DailyResources.todayOpen.some((room) => DailyResources.GetChanllengeNum(room) > 0);
    // The panel is done only if some room is open, because the sum of attempts is 0 on a day
    // without open rooms too.
    return {
      title: '训练室',
      line: '挑一间上课，课越难，带走越多',
      scene: 'quiz',
      purse: [ItemIDEnum.Stamina, ItemIDEnum.Coin],
      state: {
        text: `今天开${open.length}间`,
        note: left ? '趁热打铁' : '都下课了',
        progress: { now: left, all, text: `还能上${left}节课` },
        ...(first && {
          next: {
            text: `${first.name}发`,
            goods: GetAwardsByDropId(TrainingRoomStageConfig.Get(first.ID, lesson!)?.Drop ?? 0).slice(0, 3),
          },
        }),
      },
      rows: rooms.map(roomRow),
      next: canSweep
        ? { text: '一键上完', go: () => DailyResources.FastChallenge(() => panel.Refresh()) }
        : first && { text: '上下一节课', go: () => fight(first.ID, lesson!) },
      isDone: open.length > 0 && left === 0,
    };
  },
) {}

registerController('BIZTraining', BIZTraining);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZTraining: BIZTraining;
  }
}
