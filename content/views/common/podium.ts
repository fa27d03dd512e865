import { label, node, press, sprite, type ViewNode } from '../kit/index.ts';

/** Height of the podium's picture, and of the ground in it. */
const PICTURE = 190;
export const PODIUM = { width: 700, height: PICTURE };
const GROUND = 22;
/** Position of each step: distance from the middle, and height. */
const STEPS = [
  [0, 136],
  [-228, 96],
  [228, 70],
] as const;

/**
 * A podium for the first three players. `stand` makes the node on each step: its origin is at the podium's lower edge,
 * below the middle of the step, and `step` is the height on which to stand.
 */
export function podium(stand: (index: number, step: number) => ViewNode, y = 0): ViewNode[] {
  return [
    sprite('steps', 'ui:rank/podium', { x: 0, y }),
    ...STEPS.map(([x, step], i) => ({ ...stand(i, GROUND + step), x, y: y - PICTURE / 2 })),
  ];
}

const NAME = { width: 212, height: 36 };
/** Height of the text below the podium. */
const WORDS = 76;

/** One of the first three players, filled by `TopPlayer`. */
export function topPlayer(index: number, step: number): ViewNode {
  const figure = { width: 176, height: 196 };
  // The touch area reaches from the head to the text.
  const height = WORDS + step + figure.height;
  const area = { width: 220, height, anchorY: WORDS / height };
  return node(`roleDisplay${index + 1}`, { ...area, with: [press] }, [
    node('coreSpine', { width: 84, height: 84, x: 72, y: step + 60 }),
    node('spineShow', { ...figure, x: -14, y: step + figure.height / 2 - 6 }),
    sprite('medal', `ui:rank/medal${index + 1}`, { width: 60, height: 60, x: -80, y: step + 176 }),
    node('nameBg', { ...NAME, y: -22 }, [label('roleName', '', { look: 'light', ...NAME, x: 0, y: 0 })]),
    label('rankValue', '', { look: 'softLight', width: 212, height: 32, y: -56 }),
  ]);
}
