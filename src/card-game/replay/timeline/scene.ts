/*
 * Timeline actions for what surrounds a skill: which fighters can be seen, and which sounds play.
 */
import { audioManager } from '../../../ui/index.ts';
import { action } from './action.ts';
import { BoolParam, DoubleParam, INDEX, StringParam } from './params.ts';

/** Hides all fighters but those of the current skill, or shows them again. */
export const Action_Environment_SkillFeature = action(
  12003,
  '环境/角色特写开关',
  [BoolParam('开关', false), INDEX],
  ({ Director }, [isOver]) => {
    const { Caster, Supporter, Targets } = Director;
    const taking = [Caster, Supporter, ...Targets];
    for (const actor of Director.GetAllActors()) {
      if (taking.includes(actor)) continue;
      if (isOver) actor.Show();
      else actor.Hide();
    }
    // The skill's living fighters stay visible but lose their head display until the feature ends;
    // one that is also a target keeps it.
    for (const actor of [Caster, Supporter])
      if (actor?.isAlived && !Targets.includes(actor)) actor.HeadInfo.isShown = isOver;
  },
);

export const Action_SE_Play = action(
  13001,
  '音效/播放',
  [StringParam('音效名字'), DoubleParam('播放延迟'), DoubleParam('Fade')],
  (battle, [names, delay]) => {
    battle.wait(delay, () => {
      // A bar separates sounds that start together: 'a|b' plays both, and empty parts are skipped.
      for (const name of names.split('|')) if (name) audioManager.playEffect(name);
    });
  },
);
