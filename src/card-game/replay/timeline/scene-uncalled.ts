/*
 * Two timeline actions that switch the battle arena's area or its background on or off by a single
 * boolean.
 */
import { action } from './action.ts';
import { BoolParam } from './params.ts';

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
