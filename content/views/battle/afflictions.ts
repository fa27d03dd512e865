import { figureView } from '../../figures/kit/figure.ts';
import { node } from '../kit/index.ts';

const templates = (names: readonly string[]) =>
  names.map((name) => figureView(`resources:Affliction/${name}`, name, 'idle'));

/** For the battle's screen, which shows neither: what lies on enemies is copied from here. */
export const effect = node(
  'effect',
  { active: false },
  templates(['frost', 'vertigo', 'paralysis', 'combustiono', 'damageShield', 'iceShield', 'fireWheel']),
);

export const specialSkill = node('specialSkill', { active: false }, templates(['seckill', 'transHold']));
