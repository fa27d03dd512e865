// Parameters of timeline actions. Each has a label for a timeline editor, and a default value.

export interface Param<Value> {
  type: 'string' | 'double' | 'bool' | 'enum' | 'curve' | 'vector3';
  des: string;
  value: Value;
  /** Options of an enumeration, whose value counts from 1. */
  options?: string;
}

export type Vector = readonly [x: number, y: number, z: number];

/** Motion curve as a list of keys. It isn't used: motions are linear or have an easing of their own. */
export interface Curve {
  frames: Readonly<Record<number, readonly [number, number, number, number]>>;
}
const STRAIGHT: Curve = { frames: { 1: [0, 0, 0, 0], 2: [1, 1, 0, 0] } };

export const StringParam = (des: string, value = ''): Param<string> => ({ type: 'string', des, value });
export const DoubleParam = (des: string, value = 0): Param<number> => ({ type: 'double', des, value });
export const BoolParam = (des: string, value = true): Param<boolean> => ({ type: 'bool', des, value });
export const CurveParam = (des = '运动曲线'): Param<Curve> => ({ type: 'curve', des, value: STRAIGHT });
export const Vector3Param = (des: string): Param<Vector> => ({ type: 'vector3', des, value: [0, 0, 0] });
export const EnumParam = (des: string, ...options: string[]): Param<number> => ({
  type: 'enum',
  des,
  value: 1,
  options: options.join(','),
});

/** Points of a fighter's body. The value of an anchor parameter counts them from 1. */
export const AnchorKey = [
  '武器',
  '左手',
  '右手',
  '头顶',
  '身体',
  '脚底',
  '基底',
  '武器一',
  '左手一',
  '右手一',
  '头顶一',
  '身体一',
  '脚底一',
] as const;
export type AnchorKey = (typeof AnchorKey)[number];

export const AnchorParam = (des: string, count: number): Param<number> =>
  EnumParam(des, ...AnchorKey.slice(0, count));

/** Which column of the skill's row an action is about. */
export const INDEX = EnumParam('功能索引（对应配置表的功能）', '1', '2', '3', '4');
