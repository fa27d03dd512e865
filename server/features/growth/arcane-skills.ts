import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import { checkOpen } from '../functions.ts';
import { spendEither } from '../goods.ts';
import { pets } from '../pets.ts';

/**
 * Raises an arcane skill by one star, for `cost1` or else `cost2` in `TableArcaneSkillUp`
 * (`content/tables/growth/arcane.ts`). No daily limit. Where players get arcane skills is in the same file.
 */
answer('C2S_UpgradeAoshuSkill', (player, { id }) => {
  checkOpen(player, FunctionType.ArcaneSkill);
  const skill = pets.of(player)[id];
  if (!skill || !tables.TableArcaneSkill[skill.baseId]) refuse(Code.NOT_FOUND);
  const next = Object.values(tables.TableArcaneSkillUp).find(
    ({ skillId, level }) => skillId === id && level === skill.star + 1,
  );
  if (!next) refuse(Code.AT_THE_TOP);
  spendEither(player, next.cost1, next.cost2);
  skill.star++;
  // Sent after the reply, since the client adds the star itself when it arrives.
  player.tellLast(pets);
  return { id };
});
