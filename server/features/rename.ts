import { diamonds } from '../../content/tables/ids.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import { part } from '../world/part.ts';
import { spend } from './goods.ts';
import { neighbours } from './people/people.ts';
import { users } from './user.ts';

const PRICE = Number(tables.TablePara[100211]!.value);
const LONGEST = 20;
const forbidden = Object.values(tables.TableMaskWord).map(({ text }) => text);

/** Refuses a name that nobody may have, or that somebody has. */
export function checkName(name: string, taken: readonly string[]): void {
  if (!name.trim() || name.length > LONGEST || forbidden.some((word) => word && name.includes(word)))
    refuse(Code.NOT_FOUND);
  if (taken.includes(name)) refuse(Code.NAME_TAKEN);
}

const renamings = part('renamings', () => ({ count: 0 }));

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
