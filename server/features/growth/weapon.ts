import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import { checkOpen } from '../functions.ts';
import { spend } from '../goods.ts';
import { character, checkCharacter } from '../pets.ts';
import { reach } from '../tasks.ts';

/**
 * Raises the weapon by one level. Costs and gains: `content/tables/growth/weapon.ts`. No daily limit. It doesn't
 * depend on the player's level, and can't be taken back.
 */
answer('C2S_WeaponStren', (player, { petId }) => {
  checkOpen(player, FunctionType.WeaponDevelop);
  checkCharacter(petId);
  const hero = character(player);
  const next = tables.TableWeaponIntensify[(hero.wpStren ?? 0) + 1] ?? refuse(Code.AT_THE_TOP);
  spend(player, next.intensify_consume);
  hero.wpStren = next.intensify_level;
  reach(player, TaskTarget.WeaponLevel, 0, hero.wpStren);
  return { petId, wpLv: hero.wpStren };
});
