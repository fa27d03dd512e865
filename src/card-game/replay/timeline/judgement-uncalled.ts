/*
 * Registers further judgement actions: a death check, markers without any effect, and one that
 * throws fighters back when the current attack has added a buff of the knock-fly kind.
 */
import { BuffKind } from '../../tables/enums/fights.ts';
import { NewBuffConfig } from '../../tables/stages.ts';
import { action } from './action.ts';
import { judgeDeaths } from './judgement.ts';
import { BoolParam, CurveParam, DoubleParam, INDEX, Vector3Param } from './params.ts';

/**
 * Shares its function with action 16003, so both ids let killed targets die.
 */
export const Action_Judgement_Target_Death = action(50002, '判定/目标/是否死亡', [], judgeDeaths);

// These actions do nothing: they only mark a moment of the timeline
export const Action_Judgement_Target2Effective = action(16004, '判定/目标/受到效果', [INDEX]);
export const Action_Judgement_Self_Death = action(50001, '判定/自身/是否死亡', []);
export const Action_Judgement_buffs_end = action(50003, '判定/全体/增删BUFF', []);

export const Action_Judgement_KnockFly = action(
  50010,
  '技能/击飞',
  [
    BoolParam('是否朝向目标运动'),
    Vector3Param('偏移'),
    DoubleParam('运动时间', 1),
    CurveParam(),
    DoubleParam('旋转角度'),
    DoubleParam('缩放', 1),
  ],
  ({ Director }, [face, offset, seconds, , angle, scale]) => {
    // Goes by the buffs the attack has added, not by its hits, so a fighter with two such buffs is
    // thrown twice.
    for (const { buff_id, target, is_resist, is_live } of Director.GetCurrentAttack().add_buffs) {
      // Buffs that are unknown, of another kind, resisted or on a fighter that doesn't survive
      // throw nobody.
      if (NewBuffConfig.Get(buff_id)?.buffType !== BuffKind.KnockFly || is_resist || !is_live) continue;
      Director.ActorInAnchor(target)?.ActorBehavior.KnockFly(offset, seconds, face, angle, scale);
    }
  },
);
