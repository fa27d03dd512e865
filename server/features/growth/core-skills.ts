import { SkillType } from '../../../src/config/kinds.ts';
import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import { cores } from '../core.ts';
import { checkOpen } from '../functions.ts';
import { spend } from '../goods.ts';
import { progress } from '../tasks.ts';
import { users } from '../user.ts';

/**
 * Raises a skill by one level, whatever number the request has. Costs: `content/tables/battle/skills/levels.ts`; the
 * player's level that it needs: `roleLevel` in the files beside it. No daily limit.
 */
answer('C2S_CoreSkillUpLv', (player, { skillId }) => {
  checkOpen(player, FunctionType.SkillLevelUp);
  const skill = tables.skillTable[skillId];
  if (skill?.type !== SkillType.main) refuse(Code.NOT_FOUND);
  if (users.of(player).level < skill.roleLevel) refuse(Code.LOW_LEVEL);
  const { skills } = cores.of(player);
  const raised = skills.find(({ K }) => K === skillId) ?? { K: skillId, V: 1 };
  const next = Object.values(tables.TableSkillUp).find(
    (row) => row.skillId === skillId && row.level === raised.V! + 1,
  );
  if (!next) refuse(Code.AT_THE_TOP);
  spend(player, next.costs);
  raised.V = next.level;
  if (!skills.includes(raised)) skills.push(raised);
  progress(player, TaskTarget.RaiseSkill, 0);
  return { lv: raised.V, skillId };
});
