import { NucleusConnectConfig } from '../../src/card-game/tables/cards.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { Code, refuse } from '../game/refusal.ts';
import { checkFunction } from './conditions.ts';
import { count } from './goods.ts';
import { answerNamed } from './named.ts';
import { profiles } from './player.ts';

// Sets of clones and their bonuses: `NucleusConnectConfig` in `content/card-game/tables/social.ts`.

/** Activates the bonus of a set of clones once the player has all of them. The clones aren't used up. */
answerNamed('cs.C2S_CloneCollect', (player, { id }) => {
  checkFunction(player, FunctionType.Clone);
  const { NucleusID } = NucleusConnectConfig.Get(id) ?? refuse(Code.NOT_FOUND);
  const { cloneconnects } = profiles.of(player);
  if (cloneconnects.includes(id)) refuse(Code.OWNED);
  if (NucleusID.some((clone) => count(player, clone) < 1)) refuse(Code.TOO_LITTLE);
  cloneconnects.push(id);
});
