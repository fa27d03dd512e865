import { diamonds } from '../../content/tables/ids.ts';
import { answer } from '../game/answers.ts';
import { Parameter, parameter } from '../tables.ts';
import { spend } from './goods.ts';
import { checkPlayerName } from './people/people.ts';
import { renamings, users } from './user.ts';

const PRICE = parameter(Parameter.PlayerRenamingPrice);

/**
 * Renaming a player. The first one is free, further ones cost diamonds (`Parameter.PlayerRenamingPrice`). Their number
 * has no limit. Two players on a server can't have the same name. Longest name, forbidden words: `texts.ts`.
 */
answer('C2S_ChangeRoleName', (player, { name }) => {
  checkPlayerName(player, name);
  if (renamings.of(player).count++ > 0) spend(player, [diamonds(PRICE)]);
  users.of(player).name = name;
  return { name };
});
