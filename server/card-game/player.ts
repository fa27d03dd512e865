import { ExpConfig } from '../../src/card-game/tables/stages.ts';
import type { PlayerRecord } from '../../src/card-game/wire/records.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { tellNamed } from './named.ts';

// The player's level. Stamina that he spends on victories gives experience (`experienceOf` in
// `src/card-game/rules/stage-prices.ts`), and so do patrols, the factory and the first victory over a chapter.

/** The player's record in the card game, with a level of its own. */
export const profiles = part<PlayerRecord>('card player', () => ({
  level: 1,
  exp: 0,
  defaulthome: 0,
  // 2 is open: a new outing always follows the last one
  coopinvitationstatus: 2,
  racetowercount: 0,
  knightstageadditemcount: 0,
  knightchaptercount: 0,
  infectioncount: 0,
  refuge_last_get_stamina: 0,
  thirdcardovertime: 0,
  sevenlogin: 0,
  ticket: 0,
  markgetedtask: [],
  markcount: 0,
  cloneconnects: [],
}));

tellNamed([profiles], 'cs.S2C_GetUserExtand', (player) => profiles.of(player));

/**
 * Raises the player's level as far as his experience reaches. What a level needs (`Exp`) and the stamina that it brings
 * (`RecoverStamina`) are in `content/card-game/tables/stages.ts`. At the highest level experience only adds up. There
 * is no daily limit.
 */
export function addExperience(player: Player, amount: number): void {
  const profile = profiles.of(player);
  profile.exp += amount;
  for (;;) {
    const needed = ExpConfig.Get(profile.level)?.Exp;
    if (!needed || profile.exp < needed) return;
    profile.exp -= needed;
    profile.level++;
  }
}
