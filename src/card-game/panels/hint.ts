/*
 * Picks at most one suggestion for the player from the current state of cards, items and draws.
 * Both exported functions return a text with the name of a screen and leave opening it to the
 * caller. Their checks run in order and the first match wins; `undefined` means there is nothing
 * to suggest.
 */
import { SystemConfig } from '../../config/legacy/SystemConfig.ts';
import { canAwake, canLevelUp } from '../data/cards/news.ts';
import { findDrawPool } from '../data/draws/draw-pool.ts';
import { DrawCardType, DrawType } from '../tables/enums/cards.ts';
import { APP, ItemIDEnum, word } from '../toolbox/index.ts';

interface Hint {
  text: string;
  screen: 'BIZTeam' | 'BIZGachaMain' | 'BIZCardList' | 'BIZSanctuaryNew' | 'BIZWarToken';
}

/** Food for a level or two. */
const A_MEAL = 10;

/** What would help the team most, and is at hand. */
export function hint(): Hint | undefined {
  const { CardBag, ItemBag, Team } = APP.DATA;
  // Capped by the cards owned: with 5 open places, 3 cards and all 3 lined up, 3 < 3 fails and the
  // next check runs.
  if (Team.lineupCount < Math.min(Team.openPlaces, CardBag.GetTotalCount()))
    return { text: word('hint_places'), screen: 'BIZTeam' };
  // Without a pool the left side is `undefined`, which isn't 0, so no draw is suggested.
  if (findDrawPool(DrawType.card, DrawCardType.Normal, 1)?.priceOf(10).missing === 0)
    return { text: word('hint_draw'), screen: 'BIZGachaMain' };
  const team = Team.lineup.filter((card) => card !== undefined);
  if (team.some(canAwake)) return { text: word('hint_awake'), screen: 'BIZCardList' };
  const food = (SystemConfig.Get('UpCardLvItems') ?? []).reduce((sum, id) => sum + ItemBag.GetCount(id), 0);
  if (food >= A_MEAL && team.some(canLevelUp)) return { text: word('hint_feed'), screen: 'BIZCardList' };
  return undefined;
}

/** What a stage costs at least. */
const A_FIGHT = 6;

/** Nobody can fight any more: when there is something to eat. */
export function rest(): Hint | undefined {
  if (APP.DATA.ItemBag.GetCount(ItemIDEnum.Stamina) >= A_FIGHT) return undefined;
  const [isServed, next] = APP.Helper.ConditionHelper.IsCanGetStamina();
  if (isServed) return { text: word('hint_meal'), screen: 'BIZSanctuaryNew' };
  return next > 0
    ? { text: word('hint_next_meal', next), screen: 'BIZSanctuaryNew' }
    : { text: word('hint_tomorrow'), screen: 'BIZWarToken' };
}
