import { SkillType } from '../../config/kinds.ts';
import type { PetBulletData } from '../bullets/pet-bullet-data.ts';
import type { BattleStatistics } from '../core/battle-statistics.ts';
import { MyTS } from '../core/my-ts.ts';

/** Seconds of battle time after which the energy has been full at least once. */
const ENERGY_FULL = 60;
/** Losses on one stage with which the player's hits begin to grow. */
const ENOUGH_LOSSES = 5;

/** What the player can do about a defeat, the nearest first. */
export function adviceFor({ skills }: BattleStatistics, petBulletData: PetBulletData): string {
  const isRaging = [...skills.keys()].some((id) =>
    petBulletData.roleBulletTableArr.some((row) => row.id === id && row.type === SkillType.superBullet),
  );
  if (!isRaging && MyTS.frame > ENERGY_FULL * MyTS.normalFrame)
    return '能量满了就点发光的超级子弹，一炮清场！';
  if (MyTS.lostCount >= ENOUGH_LOSSES) return '同一关多打几次，越挫越勇，伤害越高！';
  return '去有红点的地方升升级，墙更硬，火力更猛！';
}
