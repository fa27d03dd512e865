import { SystemConfig } from '../../config/legacy/system-config.ts';
import type { Card } from '../data/cards/card.ts';
import { canAwake, canLevelUp } from '../data/cards/card-actions.ts';
import { findDrawPool } from '../data/draws/draw-pool.ts';
import { DrawCardType, DrawType } from '../tables/enums/cards.ts';
import { APP, FunctionType, ItemIDEnum, word } from '../toolbox/index.ts';

interface Hint {
  text: string;
  /** Opens the screen where the player can follow the hint. */
  go(): void;
}

/** Food items needed before the hint to feed a card shows: enough for a level or two. */
const LEAST_FOOD = 10;
/** Index of the growth page in a card's home (`card-pages.ts`). */
const GROWTH = 1;

/** The next step that would strengthen the team most, if the player can take it now. */
export function teamHint(): Hint | undefined {
  const { CardBag, ItemBag, Team } = APP.DATA;
  if (Team.lineupCount < Math.min(Team.openPlaces, CardBag.GetTotalCount()))
    return { text: word('hint_places'), go: () => APP.BIZ.Active('BIZTeam') };
  if (findDrawPool(DrawType.card, DrawCardType.Normal, 1)?.priceOf(10).missing === 0)
    return { text: word('hint_draw'), go: () => APP.BIZ.Active('BIZGachaMain') };
  // The card with the lowest level first
  const team = Team.lineup.filter((card) => card !== undefined).sort((a, b) => a.level - b.level);
  const lookAt = (card: Card) => () => APP.BIZ.Active('BIZCardHome', team, card.uniqueId, GROWTH);
  const sleepy = team.find(canAwake);
  if (sleepy) return { text: word('hint_awake'), go: lookAt(sleepy) };
  const hungry = team.find(canLevelUp);
  const food = (SystemConfig.Get('UpCardLvItems') ?? []).reduce((sum, id) => sum + ItemBag.GetCount(id), 0);
  return hungry && food >= LEAST_FOOD ? { text: word('hint_feed'), go: lookAt(hungry) } : undefined;
}

/** The least stamina that a stage costs. */
const CHEAPEST_STAGE = 6;

/** When stamina doesn't suffice for any stage: where or when the player gets more. */
export function staminaHint(): Hint | undefined {
  if (APP.DATA.ItemBag.GetCount(ItemIDEnum.Stamina) >= CHEAPEST_STAGE) return undefined;
  const { ConditionHelper } = APP.Helper;
  const canEat = ConditionHelper.IsFunctionOpen(FunctionType.Recovery, true);
  const [isServed, next] = canEat ? ConditionHelper.IsCanGetStamina() : [false, -1];
  const eat = () => ConditionHelper.Goto(FunctionType.Recovery);
  if (isServed) return { text: word('hint_meal'), go: eat };
  return next > 0
    ? { text: word('hint_next_meal', next), go: eat }
    : { text: word('hint_tomorrow'), go: () => ConditionHelper.Goto(FunctionType.Tasks) };
}
