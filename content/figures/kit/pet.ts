import type { Drawing } from '../../pictures/draw/drawing.ts';
import { node } from '../../views/kit/node.ts';
import { type CreatureLook, creature } from './creature.ts';
import { type FigurePlan, figureView, footBox } from './figure.ts';
import { lunge, squash, together } from './moves.ts';

/** The battle shows partners at about a third of this size. */
export const PET_SIZE = 340;

/** Partners shoot upwards, at the enemies above them, and recoil. */
const kick = together(lunge(0, PET_SIZE * 0.14), squash(0.1));

/** A partner in battle. The battle's code reads the points where its shots start and where its middle is. */
export function pet(drawing: Drawing, look: CreatureLook): FigurePlan {
  const plan = creature({ ...drawing, density: 1.25 }, look);
  const { idle, walk } = plan.animations;
  return {
    ...plan,
    animations: { idle: idle!, walk: walk!, atk1: { seconds: 0.45, moves: { body: kick } } },
    view: (figure) => ({
      ...figureView(figure, '', '', [
        node('attackPosition', { x: 0, y: plan.height * 0.9 }),
        node('cenerPoint', { x: 0, y: plan.height / 2 }),
      ]),
      ...footBox(plan),
    }),
  };
}
