import { figureView } from '../../figures/kit/figure.ts';
import { node } from '../kit/index.ts';

const templates = (names: readonly string[]) =>
  names.map((name) => figureView(`resources:Affliction/${name}`, name, 'idle'));

/** Templates of status effects. The battle copies them onto enemies, and never shows this node itself. */
export const effect = node(
  'effect',
  { active: false },
  templates(['frost', 'vertigo', 'paralysis', 'combustiono', 'damageShield', 'iceShield', 'fireWheel']),
);

export const specialSkill = node('specialSkill', { active: false }, templates(['seckill', 'transHold']));
