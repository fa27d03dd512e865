import { diamonds } from '../../content/tables/ids.ts';
import { answer } from '../game/answers.ts';
import { parameter } from '../tables.ts';
import { spend } from './goods.ts';
import { neighbours } from './people/people.ts';
import { checkName } from './texts.ts';
import { renamings, users } from './user.ts';

const PRICE = parameter(100211);

/** The first one is free. */
answer('C2S_ChangeRoleName', (player, { name }) => {
  checkName(
    name,
    neighbours(player).map((other) => users.of(other).name),
  );
  if (renamings.of(player).count++ > 0) spend(player, [diamonds(PRICE)]);
  users.of(player).name = name;
  return { name };
});
