import type { Card } from '../../data/cards/card.ts';
import { APP } from '../../ground/app.ts';
import { CharacterAwakeCostConfig, CharactorLevelDataConfig } from '../../tables/cards.ts';

/** What a card can do next: eat, awaken, follow the level of others, or nothing more. */
export type Step = 'feed' | 'wake' | 'lent' | 'grown';

export function stepOf({ id, cfg, level, awakeLevel }: Card): Step {
  if (APP.DATA.Resonance.isPositionGirl(id)) return 'lent';
  const row = CharacterAwakeCostConfig.Get(cfg.Rarity, awakeLevel);
  if (row?.NeedLevel && level >= row.MaxLevel) return 'wake';
  return CharactorLevelDataConfig.Get(cfg.LevelQ, level + 1) ? 'feed' : 'grown';
}
