import { audioManager } from '../../../ui/index.ts';
import { action } from './action.ts';
import { BoolParam, DoubleParam, EnumParam, StringParam } from './params.ts';

const VISIBLE = BoolParam('可见');

export const Action_Environment_CameraSwitch = action(
  12001,
  '环境/主相机开关',
  [VISIBLE],
  ({ Arena }, [isOn]) => {
    Arena.Area.active = isOn;
  },
);

export const Action_Environment_BGSwitch = action(12002, '环境/背景开关', [VISIBLE], ({ Arena }, [isOn]) => {
  Arena.BG.active = isOn;
});

/** A close-up leaves only those on the field who take part; a later one brings the others back. */
export const Action_Environment_SkillFeature = action(
  12003,
  '环境/角色特写开关',
  [BoolParam('开关', false), EnumParam('功能索引（对应配置表的功能）', '1', '2', '3', '4')],
  ({ Director }, [isOver]) => {
    const { Caster, Supporter, Targets } = Director;
    const taking = [Caster, Supporter, ...Targets];
    for (const actor of Director.GetAllActors()) {
      if (taking.includes(actor)) continue;
      if (isOver) actor.Show();
      else actor.Hide();
    }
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
      for (const name of names.split('|')) if (name) audioManager.playEffect(name);
    });
  },
);
