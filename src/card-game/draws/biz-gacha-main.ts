import { drawsUntilShining } from '../data/draws/pool-questions.ts';
import { GetNextDayRacePool, GetSelectRacePool } from '../data/draws/race-pools.ts';
import { isLit } from '../data/red-points/red-points.ts';
import { withPages } from '../panels/page-host.ts';
import { DrawCardType, DrawType } from '../tables/enums/cards.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';
import { APP, FunctionType, GetRaceText, registerController, word } from '../toolbox/index.ts';
import { poolPage } from './pool-page.ts';

const { Normal, RacePool, ShiningPool, ActPool } = DrawCardType;
const { card, exclusice: core } = DrawType;

/** Pages of the draw screen. The last one has cores, all others have cards. */
const PAGES = [
  'BIZDrawCard_3',
  'BIZDrawCard_2',
  'BIZDrawCardAct_1',
  'BIZDrawCardAct',
  'BIZGachaCore',
] as const;

/** Pages with limited-time pools, which show a red point when a new one opens. */
const SEASON_OF: Partial<Record<string, DrawType>> = { BIZDrawCardAct: card, BIZGachaCore: core };

const OPENS_WITH: Partial<Record<string, FunctionType>> = {
  BIZDrawCard_2: FunctionType.RaceDraw,
  BIZDrawCardAct_1: FunctionType.ShiningDraw,
  BIZDrawCardAct: FunctionType.SeasonDraw,
  BIZGachaCore: FunctionType.DrawCore,
};

/**
 * All draw pools, as pages. On the way back from another screen, it opens the same page again. Prices, chances and
 * guarantees: `src/card-game/rules/draws.ts`. Draws have no daily limit. Levels that open the pools:
 * `content/card-game/tables/functions.ts`. What a card becomes that the player already has: `receiveCard` in
 * `server/card-game/goods.ts`.
 */
class BIZGachaMain extends withPages({ name: 'UIGachaMain', view: 'draws/UIGachaMain', pages: PAGES }) {
  /** `tab` is 0 for cards and 1 for cores. */
  override OnOpen(tab?: number): void {
    const { CardDraws } = APP.DATA;
    super.OnOpen(tab === undefined ? CardDraws.BIZIndex : tab === 1 ? PAGES.length - 1 : 0);
    if (CardDraws.IsPopSkinSell()) this.Additive('BIZPopLimitSkinSell', CardDraws.GetSkinSellId());
  }

  protected override hasNews(index: number): boolean {
    const page = PAGES[index]!;
    const type = SEASON_OF[page];
    const hasNewPool = type !== undefined && APP.DATA.CardDraws.AllActPoolNeedShowRedot(type);
    return hasNewPool || (page === 'BIZGachaCore' && isLit(Type.EnouchDrawCore_shine));
  }

  protected override opensWith(index: number): FunctionType | undefined {
    return OPENS_WITH[PAGES[index]!];
  }

  protected override argumentsOf(index: number): unknown[] {
    APP.DATA.CardDraws.BIZIndex = index;
    return super.argumentsOf(index);
  }

  override Leave(): void {
    APP.DATA.CardDraws.BIZIndex = 0;
    super.Leave();
  }
}

registerController('BIZGachaMain', BIZGachaMain);

registerController(
  'BIZDrawCard_3',
  poolPage({
    pools: () => [[card, Normal, 1]],
    line: '铃一响，谁先睁眼就是谁',
    chooser: 'BIZSelectWishCard',
    bestLast: 4,
  }),
);

registerController(
  'BIZDrawCard_2',
  poolPage({
    pools: () => [[card, RacePool, GetSelectRacePool()]],
    line: '只请一族的人，省得语言不通',
    chooser: 'BIZSelectWishCard',
    help: 'how_to_play_race_pool',
    race: {
      today: () =>
        word(
          'race_pool_today',
          GetRaceText(GetSelectRacePool()),
          APP.TIME.S2HMS(APP.TIME.GetTodayRemainTime(0)),
        ),
      next: () => word('race_pool_next', GetRaceText(GetNextDayRacePool())),
      change: (done) => void APP.BIZ.Additive('BIZSelectRacePool', done),
    },
  }),
);

/** How many draws from other pools are still needed to open this one; null if it is open. */
function shiningIsClosed(): string | null {
  const left = drawsUntilShining();
  return left > 0 ? word('shining_pool_closed', left) : null;
}

registerController(
  'BIZDrawCardAct_1',
  poolPage({
    pools: () => [[card, ShiningPool, 1]],
    line: '有虾饺的那种早餐，叫得动最难叫的人',
    chooser: 'BIZSelectShiningWishCard',
    help: 'how_to_play_return_gacha',
    whyClosed: shiningIsClosed,
    forStamps: true,
  }),
);

registerController(
  'BIZDrawCardAct',
  poolPage({
    pools: () => APP.DATA.CardDraws.seasonPools(card).map(({ ID }) => [card, ActPool, ID]),
    line: '榜上这几位，在这儿睡得浅',
    chooser: 'BIZSelectActWishCard',
    bestLast: 2,
    help: 'how_to_play_act_card_pool',
    forStamps: true,
  }),
);

registerController(
  'BIZGachaCore',
  poolPage({
    pools: () => [
      [core, 1, 1],
      [core, 2, 1],
      ...APP.DATA.CardDraws.seasonPools(core).map(({ ID }) => [core, ActPool, ID] as const),
    ],
    line: '每个人都有一样东西，没有它出不了门',
    chooser: 'BIZSelectWishCore',
  }),
);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGachaMain: BIZGachaMain;
  }
}
