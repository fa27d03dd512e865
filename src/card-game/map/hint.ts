/*
 * Picks one piece of advice after a defeat. The order of the checks is their priority: an empty
 * place in the team first, then ten draws that the player can pay for now, then the growth of the
 * cards in the lineup.
 */
import { SystemConfig } from '../../config/legacy/SystemConfig.ts';
import { findDrawPool } from '../data/draws/draw-pool.ts';
import { levelCap } from '../rules/levels.ts';
import { DrawCardType, DrawType } from '../tables/enums/cards.ts';
import { APP, word } from '../toolbox/index.ts';

/** After a defeat: what would help most, and is at hand. */
export function hint(): string {
  const { CardBag, ItemBag, Player, Team } = APP.DATA;
  const places = (SystemConfig.Get('TeamPosUnlockLevels') ?? []).filter(
    (level) => level <= Player.level,
  ).length;
  // The smaller number counts: with 5 places but 3 cards, a lineup of 3 is complete.
  if (Team.lineupCount < Math.min(places, CardBag.GetTotalCount())) return word('hint_places');
  if (findDrawPool(DrawType.card, DrawCardType.Normal, 1)?.priceOf(10).missing === 0)
    return word('hint_draw');
  const team = Team.lineup.filter((card) => card !== undefined);
  const isFull = team.every(({ cfg, awakeLevel, level }) => level >= levelCap(cfg.Rarity, awakeLevel));
  const food = (SystemConfig.Get('UpCardLvItems') ?? []).reduce((sum, id) => sum + ItemBag.GetCount(id), 0);
  if (isFull) return word('hint_awake');
  return food >= A_MEAL ? word('hint_feed') : word('hint_sweep');
}

/** Food for a level or two. */
const A_MEAL = 10;
