import type { StepState } from '../data/events/event-boards.ts';
import { held } from '../data/goods/items.ts';
import type { PanelRecord, PanelRow, RecordScreen } from '../panels/panel.ts';
import { boards, type Period } from '../rules/events/boards.ts';
import { asGained } from '../rules/goods.ts';
import { CharacterConfig } from '../tables/cards.ts';
import type { RewardBoard } from '../tables/enums/events.ts';
import { ItemConfig, SkinConfig } from '../tables/goods.ts';
import {
  type Action,
  APP,
  confirmPurchase,
  FastGet,
  ItemIDEnum,
  isDear,
  itemPath,
  plainName,
  roughTime,
  word,
} from '../toolbox/index.ts';
import { deedTexts, MAP, screenFor, UNCOUNTED } from './deed-texts.ts';

export interface BoardLook {
  board: RewardBoard;
  /** A short joke for each row; rows beyond the last text start again. Skins show their owner instead. */
  texts?: readonly string[];
  /** Describes a row in place of `texts`. */
  describe?(needs: number): string;
  /** Names a row in place of its task or goods. */
  name?(needs: number): string;
  /** The most rows that are shown. */
  maxRows?: number;
}

/** Pays, or shows where to get the missing item. */
export const payOrShowSource = (item: number, count: number, pay: () => void) => () =>
  held(item) < count ? FastGet(item) : pay();

function actionOf(panel: RecordScreen, board: RewardBoard, step: StepState): Action {
  const { id, state, deed, price, taken, end, limit = 1, goods } = step;
  if (state === 'over' && !price) return { text: '已领' };
  if (state === 'over') return { text: taken ? '卖完了' : end ? '错过了' : '已有' };
  if (state === 'far') {
    const isOpen = APP.DATA.EventBoards.isOpen(board);
    const way = isOpen ? screenFor(deed) : undefined;
    if (way) return { text: '去做', tone: 'teal', go: () => APP.BIZ.Active(way.screen) };
    return { text: isOpen ? '还早' : '先开通' };
  }
  const take = (count = 1) => APP.DATA.EventBoards.Take(board, id, count, panel.ShowTaken);
  if (!price) return { text: '领取', go: () => take() };
  const [value, size] = price;
  const left = limit ? limit - taken : null;
  const [[item, count]] = goods as [readonly [number, number]];
  // Asks for the quantity only if more than one can be bought
  const isOne = left === 1 || !boards[board].ask.times;
  // Other money is earned by playing, so it is spent without a question
  const buyOne = () =>
    isDear(value) ? confirmPurchase({ goods: asGained(goods), price: () => price, buy: take }) : take();
  const choose = () =>
    APP.BIZ.Additive('BIZBuyItemDetailsActivity', {
      goods: { value: item, size: count },
      price: [price],
      left,
      buy: take,
    });
  return {
    text: value <= ItemIDEnum.Gem ? '买' : '换',
    price: { value, size },
    go: payOrShowSource(value, size, isOne ? buyOne : choose),
  };
}

/**
 * The large button: claims all rewards that are ready, else opens the screen where the next one is earned. Undefined if
 * all are taken.
 */
export function takeAll(panel: RecordScreen, looks: readonly BoardLook[]): PanelRecord['next'] {
  const { EventBoards } = APP.DATA;
  const all = looks.map(({ board }) => board);
  if (all.some((board) => EventBoards.hasNews(board))) {
    return { text: '全部领取', go: () => EventBoards.TakeAll(all, panel.ShowTaken) };
  }
  const steps = all.flatMap((board) => EventBoards.steps(board));
  // Offers are only bought, also those that appear after a deed
  if (steps.every(({ deed, price, state }) => !deed || price || state === 'over')) return undefined;
  const [way = MAP] = steps.flatMap(
    ({ deed, state, price }) => (state === 'far' && !price && screenFor(deed)) || [],
  );
  return { text: way.text, go: () => APP.BIZ.Active(way.screen) };
}

const timeLeftText = (seconds: number) => `还剩${roughTime(seconds)}`;

/** The remaining time of the first board that starts again; empty if none does. `text` fits it into a sentence. */
export function timeLeft(looks: readonly BoardLook[], text = (time: string) => `还剩${time}`): string {
  const now = new Date(APP.TIME.Now() * 1000);
  const end = (days: number) => new Date(now.getFullYear(), now.getMonth(), now.getDate() + days);
  const ends: Partial<Record<Period, Date>> = {
    day: end(1),
    week: end(7 - ((now.getDay() + 6) % 7)),
    month: new Date(now.getFullYear(), now.getMonth() + 1, 1),
  };
  const all = looks.flatMap(({ board }) => ends[boards[board].period]?.getTime() ?? []);
  if (!all.length) return '';
  return text(roughTime(Math.min(...all) / 1000 - APP.TIME.Now()));
}

/** Order of rows by state. */
const ORDER = { ready: 0, open: 1, far: 2, over: 3 } as const;

/** For a skin: the name of its card, and whether the player has it. */
function wearerOf(id: number): string | undefined {
  const skin = SkinConfig.Get(id);
  if (!skin) return undefined;
  const name = CharacterConfig.Get(skin.GirlID)?.name;
  return `${name}穿的${APP.DATA.CardBag.IsHaveTheHero(skin.GirlID) ? '' : '，它还没报到'}`;
}

/** A row for each step of a board: a reward or an offer. */
export function boardRows(
  panel: RecordScreen,
  { board, texts = [], describe, name, maxRows = 10 }: BoardLook,
): PanelRow[] {
  return APP.DATA.EventBoards.steps(board)
    .map((step, i) => ({ step, text: describe?.(step.needs ?? 0) ?? texts[i % texts.length] ?? '' }))
    .sort((a, b) => ORDER[a.step.state] - ORDER[b.step.state])
    .slice(0, maxRows)
    .map(({ step, text }) => {
      const { goods, isChance, deed, needs = 0, now, limit = 1, taken, end, state } = step;
      const [[first, count]] = goods as [readonly [number, number]];
      const offered = isChance ? `第${step.id}份，猜猜看` : `${plainName(first)}×${count}`;
      const isCounted = deed && needs > 1 && !UNCOUNTED.includes(deed);
      return {
        picture: isChance ? 'item/wrapped-gift' : itemPath(first),
        rarity: isChance ? 3 : (ItemConfig.Get(first)?.Rare ?? 2),
        name: name?.(needs) ?? (deed ? deedTexts[deed](needs) : offered),
        text: end && state === 'open' ? timeLeftText(end - APP.TIME.Now()) : (wearerOf(first) ?? text),
        progress: isCounted ? { now, all: needs } : undefined,
        left: !isCounted && limit > 1 && taken < limit ? word('buy_limit_count', limit - taken) : undefined,
        goods: isChance ? [] : asGained(goods),
        action: actionOf(panel, board, step),
      };
    });
}
