/*
 * Runs two panels over the shared state in `LimitCopy`: the stall with its stages, and the counter
 * with tasks and shop. The stall lists the stages of the current difficulty; a row either starts a
 * fight through `challenge` or sweeps, and another row switches the difficulty. Its last row opens
 * the counter by its registered name. Both panels load the stages from the server first, and the
 * counter then loads its tasks too. The activity's coin links them: the stall gives it, and the
 * counter sells for it.
 */
import { withMode } from '../panels/mode-panel.ts';
import type { Panel, PanelRow } from '../panels/panel.ts';
import { fightFor } from '../panels/with-team.ts';
import { amountsOf, asGained } from '../rules/goods.ts';
import { COOKIES } from '../rules/limited-copy.ts';
import { ItemConfig } from '../tables/goods.ts';
import { LimitCopyStageConfig, LimitTaskConfig } from '../tables/modes.ts';
import { ShopItemConfig } from '../tables/shops.ts';
import {
  APP,
  affordableTimes,
  faceOf,
  GetAwardsByDropId,
  GetEnemyNameById,
  ItemIDEnum,
  itemPath,
  plainName,
  registerController,
  roughTime,
} from '../toolbox/index.ts';

/**
 * Texts by the task's `Type`. The empty first place makes the types count from 1, and an unknown
 * type shows no text.
 */
const TASKS = ['', '一共拿几颗星', '一共打几场'];

function challenge(stage: number, difficulty: number): void {
  const { BattleID = 0, CostType = 0, CostCnt = 0 } = LimitCopyStageConfig.Get(stage, difficulty) ?? {};
  // The fight itself is sent from the callback, which gets `show` from `fightFor` and passes it
  // the report and the awards once they arrive. The cost goes along as a pair of item and amount.
  fightFor(
    BattleID,
    { result: 'BIZBattleResult_LimitCopy', hasStars: true },
    (show) =>
      APP.DATA.LimitCopy.Fight(stage, difficulty, 1, true, (report, awards) => show({ report, awards })),
    [CostType, CostCnt],
  );
}

function stageRow(panel: Panel, stage: number, difficulty: number): PanelRow {
  const { LimitCopy } = APP.DATA;
  const {
    EnemySpine = 0,
    FirstBonus = 0,
    CostType = 0,
    CostCnt = 0,
  } = LimitCopyStageConfig.Get(stage, difficulty) ?? {};
  const left = LimitCopy.GetSurplusFightCount(stage, difficulty);
  const { star = 0, firstusername = '' } = LimitCopy.GetStageInfo(stage, difficulty)?.TimeStgae ?? {};
  // Both conditions are needed: an unlocked stage without attempts left is closed too, and then
  // has neither a price nor an action.
  const isOpen = LimitCopy.IsStageUnlocked(stage, difficulty) && left > 0;
  const times = affordableTimes([CostType, CostCnt], LimitCopy.GetSweepCount(stage, difficulty));
  // Uses the same `Fight` as a challenge, but for `times` fights at once and with `false` as the
  // flag. The report is ignored, and the panel shows just the awards.
  const sweep = () =>
    LimitCopy.Fight(stage, difficulty, times, false, (_, awards) => panel.ShowTaken(awards));
  const canSweep = LimitCopy.IsCanSweep(stage, difficulty);
  // The order of the checks decides the text. No attempts left comes before all else, then the
  // name of the first winner, and only a stage without one shows its boss: with the attempts left
  // if it is open, with the boss's words if it is not.
  const textOf = (): string => {
    if (left <= 0) return '今天的卖完了';
    if (firstusername) return `首胜：${firstusername}${isOpen ? `，还能来${left}次` : ''}`;
    const boss = GetEnemyNameById(EnemySpine);
    const { CopyID = 0 } = LimitCopy.ActivityCopy ?? {};
    return isOpen
      ? `${boss}守着，今天还能来${left}次`
      : `${boss}：${LimitCopy.GetBossChat(CopyID, difficulty)}`;
  };
  // The row's rarity grows with the stars, from 1 for none to 4 for three. The price covers all
  // the fights of a click: at a cost of 6, a sweep of 5 times shows 30, a challenge 6.
  return {
    picture: faceOf(EnemySpine),
    rarity: 1 + star,
    name: LimitCopy.GetStageName(stage, difficulty),
    text: textOf(),
    progress: { now: star, all: LimitCopy.MaxStageStar, text: `${star}/${LimitCopy.MaxStageStar}星` },
    goods: GetAwardsByDropId(FirstBonus).slice(0, 2),
    action: {
      text: !isOpen ? '等等' : canSweep ? `扫${times}次` : '挑战',
      price: isOpen ? { value: CostType, size: CostCnt * (canSweep ? times : 1) } : undefined,
      go: !isOpen ? undefined : canSweep ? sweep : () => challenge(stage, difficulty),
    },
  };
}

/**
 * The snack stall, which opens for a week: stages in two difficulties. They give more if certain cards are in the team.
 * Prices and attempts a day, until midnight: `content/card-game/tables/modes/stall.ts`; how much more, and what starts
 * again each week: `server/card-game/modes/limited-copy.ts`. It opens with all outings: `Outings` in
 * `content/card-game/tables/functions.ts`.
 */
class BIZLimitCopy extends withMode(
  (then) => APP.DATA.LimitCopy.AsyncStagesFromServer(then),
  (panel) => {
    const { LimitCopy } = APP.DATA;
    const { NoOpen } = LimitCopy.OpenStatus;
    const { Normal, Cream } = LimitCopy.DifficultType;
    const isOpen = LimitCopy.GetOpenStatus() !== NoOpen;
    // The chosen difficulty is kept in `LimitCopy` and not in the panel, so it outlasts a refresh,
    // and the whole record below follows from it.
    const difficulty = LimitCopy.CurDifficult;
    const stages = LimitCopy.GetLimitCopyConfig(difficulty)?.Stages ?? [];
    const cleared = stages.filter((id) => LimitCopy.GetStageInfo(id, difficulty)?.TimeStgae.star).length;
    // The first stage that is unlocked but has no stars yet. If there is none, the panel has no
    // large button.
    const next = stages.find(
      (id) =>
        LimitCopy.IsStageUnlocked(id, difficulty) && !LimitCopy.GetStageInfo(id, difficulty)?.TimeStgae.star,
    );
    const guests = LimitCopy.GetUpGirls().map(plainName);
    const other = difficulty === Normal ? Cream : Normal;
    const turn = () => {
      // Must be set before the refresh, because the panel reads the difficulty again when it
      // builds its record.
      LimitCopy.CurDifficult = other;
      panel.Refresh();
    };
    // While the stall is closed there are no rows at all, so nothing can be fought or bought from
    // here. With no stages the progress is 0 of 1, which avoids a total of zero.
    return {
      title: '夜宵摊',
      line: isOpen
        ? `带${guests.join('或')}来，多给${LimitCopy.ActivityCopy?.FubenAddition}%`
        : '老板睡了，下周再来',
      scene: 'stall',
      purse: [LimitCopy.ActivityCoinID, ItemIDEnum.Stamina],
      state: {
        text: isOpen ? LimitCopy.GetActivityName(difficulty) : '收摊了',
        note: isOpen ? `还剩${roughTime(LimitCopy.until - APP.TIME.Now())}` : '',
        progress: { now: cleared, all: stages.length || 1 },
        next: {
          text: '打赢都给饼干',
          goods: [{ value: LimitCopy.ActivityCoinID, size: COOKIES[difficulty]! }],
        },
      },
      rows: !isOpen
        ? []
        : [
            ...stages.map((id) => stageRow(panel, id, difficulty)),
            {
              picture: 'item/key',
              rarity: 3,
              name: difficulty === Normal ? '后厨' : '回前台',
              text: difficulty === Normal ? '前台都赢过，后厨才开门' : '前台好说话一点',
              action: { text: '进去', tone: 'teal' as const, go: turn },
            },
            {
              picture: 'item/cookie',
              rarity: 4,
              name: '柜台',
              text: '饼干换东西，顺便领任务的赏',
              action: { text: '去', go: () => APP.BIZ.Active('BIZLimitCopyShop') },
            },
          ],
      next: next ? { text: '打下一关', go: () => challenge(next, difficulty) } : undefined,
    };
  },
) {}

/**
 * The mode's tasks, and the shop that takes its cookies. Rewards, prices and limits:
 * `content/card-game/tables/modes/stall.ts`. Both start again with the next stall, but cookies stay.
 */
class BIZLimitCopyShop extends withMode(
  (then) => {
    const { LimitCopy } = APP.DATA;
    // The requests run one after the other: tasks are asked for in the callback of the stages, and
    // `then` goes to the second request alone, so it doesn't run before both have been answered.
    LimitCopy.AsyncStagesFromServer(() => LimitCopy.GetTasksFromServer(then));
  },
  (panel) => {
    const { LimitCopy } = APP.DATA;
    const coin = LimitCopy.ActivityCoinID;
    // Entries without a task are dropped here, and tasks without a config row in the loop below.
    const tasks = Object.values(LimitCopy.DicLimitCopyTask).flatMap((task) => task ?? []);
    return {
      title: '柜台',
      line: '概不赊账，概不找零，概不叫醒老板',
      scene: 'counter',
      purse: [coin, ItemIDEnum.Gem],
      state: {
        text: `${LimitCopy.GetHavedCoins()}块饼干`,
        hint: '打赢夜宵摊的关就有',
        picture: itemPath(coin),
      },
      sells: true,
      rows: [
        ...tasks.flatMap(({ taskid, process, status }): PanelRow[] => {
          const row = LimitTaskConfig.Get(taskid);
          if (!row) return [];
          // Used only at status 2. At any other status the button has a text but no action.
          const go = () => LimitCopy.GetTaskAward(taskid, panel.ShowTaken);
          return [
            {
              picture: 'item/notebook',
              rarity: 4,
              name: '跑腿单',
              text: TASKS[row.Type] ?? '',
              progress: { now: process, all: row.Value1 },
              goods: asGained(amountsOf(row.Rewards, row.RewardCnts)),
              action: { text: status === 2 ? '领赏' : '没跑完', go: status === 2 ? go : undefined },
            },
          ];
        }),
        ...ShopItemConfig.rows()
          .filter(({ CostItem }) => CostItem[0] === coin)
          .map(({ ID, ItemID, Num, FinalCount, BuyCountLimit }): PanelRow => {
            // An item never bought has no record and counts as 0. With a limit of 5 and 2 bought,
            // 3 are left; at 0 the row stays, but loses its price and its action.
            const left = BuyCountLimit - (LimitCopy.ShopBuyRecord[ID] ?? 0);
            const go = () => LimitCopy.Buy(ID, 1, panel.ShowTaken);
            return {
              picture: itemPath(ItemID),
              rarity: ItemConfig.Get(ItemID)?.Rare,
              name: `${plainName(ItemID)} ×${Num}`,
              text: left > 0 ? `还剩${left}份` : '卖光了',
              action: {
                text: left > 0 ? '换' : '没了',
                price: left > 0 ? { value: coin, size: FinalCount[0]! } : undefined,
                go: left > 0 ? go : undefined,
              },
            };
          }),
      ],
    };
  },
) {}

registerController('BIZLimitCopy', BIZLimitCopy);
// The name must stay the same as the one that the stall's last row passes to `APP.BIZ.Active`.
registerController('BIZLimitCopyShop', BIZLimitCopyShop);

/**
 * Merges both panels into the shared `Screens` interface, so that their names are known to the
 * type checker. It has no effect at run time.
 */
declare module '../../core/screens.ts' {
  interface Screens {
    BIZLimitCopy: BIZLimitCopy;
    BIZLimitCopyShop: BIZLimitCopyShop;
  }
}
