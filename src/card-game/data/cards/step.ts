import { APP } from '../../ground/app.ts';
import { nextAwakening, rareUpCosts } from '../../rules/levels.ts';
import { CharactorLevelDataConfig } from '../../tables/cards.ts';
import type { Card } from './card.ts';

/**
 * What a card can do next: eat, awaken, rise to a higher rarity, or nothing. `lent` cards get their level from the
 * resonance.
 */
export type Step = 'feed' | 'wake' | 'rareUp' | 'lent' | 'grown';

export function stepOf({ id, cfg, level, awakeLevel, limitLevel }: Card): Step {
  if (APP.DATA.Resonance.isPositionGirl(id)) return 'lent';
  const next = nextAwakening(id, awakeLevel);
  if (next && level >= next.cardLevel) return 'wake';
  if (CharactorLevelDataConfig.Get(cfg.LevelQ, level + 1)) return 'feed';
  return rareUpCosts(id, awakeLevel, limitLevel) ? 'rareUp' : 'grown';
}

/** Whether the player can still raise the card's level, stars or rarity. */
export const canGrow = (card: Card): boolean => !['lent', 'grown'].includes(stepOf(card));

/** Whether a card that can still eat could also rise to a higher rarity: a golden one with all stars. */
export const hasChoice = (card: Card): boolean =>
  stepOf(card) === 'feed' && rareUpCosts(card.id, card.awakeLevel, card.limitLevel) !== undefined;
