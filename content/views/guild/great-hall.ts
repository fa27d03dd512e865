import { HALL } from '../../pictures/lived/great-hall.ts';
import { BACK_HEIGHT, COVER, node, panel, sprite, type ViewNode } from '../kit/index.ts';

/** What the hall has of a short phone. On a tall one it also has what the part below doesn't need. */
const HALL_HEIGHT = 468;
export const LOWER = COVER.height - HALL_HEIGHT - BACK_HEIGHT;

/** Where people stand in the hall, the leader first: from its middle and its lower edge, with their sizes. */
const PLACES = [
  [0, 74, 132],
  [-148, 14, 124],
  [148, 14, 124],
  [-256, 32, 118],
  [256, 32, 118],
] as const;

/** `faces`: who stands there from the start. Without them, the places stay hidden until code fills them. */
export const folk = (faces: readonly string[] = []): ViewNode =>
  node(
    'folk',
    { width: 750, height: 2, hold: { top: 0, centerX: 0 } },
    PLACES.map(([x, y, size], i) =>
      node(String(i), { width: size, height: size, x, y, anchorY: 0, active: faces[i] !== undefined }, [
        sprite('feet', 'ui:lived/feet', { width: size, height: size * 0.31, y: size * 0.08 }),
        sprite('face', faces[i] ?? null, { width: size, height: size, y: size * 0.56 }),
      ]),
    ),
  );

/** Belongs into the lower part. Its floor goes on below the rest. */
export const hall = panel('hall', 'ui:lived/great-hall', {
  width: 1020,
  hold: { top: HALL.top - HALL_HEIGHT, bottom: -20, centerX: 0 },
});
