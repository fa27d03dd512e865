import { SkillType } from '../../config/kinds.ts';
import { APP } from '../../core/app.ts';
import type { PetBulletData } from '../bullets/pet-bullet-data.ts';
import type { BattleStatistics } from '../core/battle-statistics.ts';
import { MyTS } from '../core/my-ts.ts';

/** Losses on one stage after which the player's damage grows (`LOSS_FACTORS` in `my-ts.ts`). */
const ENOUGH_LOSSES = 5;
/** A player with fewer active skills after this many picks has chosen too few new ones. */
const ENOUGH_PICKS = 5;
const ENOUGH_SKILLS = 4;

/** The advice after a defeat: the first that applies. It names the same places as the red points. */
export function adviceFor(
  { skills }: Pick<BattleStatistics, 'skills'>,
  { roleBulletTableArr }: Pick<PetBulletData, 'roleBulletTableArr'>,
): string {
  const isRaging = [...skills.keys()].some((id) =>
    roleBulletTableArr.some((row) => row.id === id && row.type === SkillType.superBullet),
  );
  if (!isRaging && MyTS.hasHadFullEnergy) return '能量满了就点发光的超级子弹，一炮清场！';
  if (MyTS.mainBulletUpCounts >= ENOUGH_PICKS && MyTS.activeMainSkillCounts < ENOUGH_SKILLS)
    return '先挑带“新”字的技能卡，技能越多，火力越密！';
  if (APP.DATA.PetData?.CanEquipStrengh()) return '“角色”里的装备可以强化了，火力更猛！';
  if (APP.DATA.Core?.CanSkillLevelUp()) return '“机甲”里有技能可以升级了，伤害更高！';
  if (MyTS.lostCount >= ENOUGH_LOSSES) return '同一关多打几次，越挫越勇，伤害越高！';
  return '去领领任务和宝箱的奖励，变强了再来！';
}
