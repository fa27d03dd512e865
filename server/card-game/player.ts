import { ExpConfig } from '../../src/card-game/tables/stages.ts';
import type { PlayerRecord } from '../../src/card-game/wire/records.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { tellNamed } from './named.ts';

/** Who plays the card game: it has a level of its own. */
export const profiles = part<PlayerRecord>('card player', () => ({
  level: 1,
  exp: 0,
  defaulthome: 0,
  // Open: one outing follows the other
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

/** Fills the level, and the next ones with what is left. At the last level it adds up. */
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
