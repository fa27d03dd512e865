import { HALL } from '../../pictures/backdrops/great-hall.ts';
import { BACK_HEIGHT, COVER, node, panel, sprite, type ViewNode } from '../kit/index.ts';

/** Height of the hall on a short phone. On tall ones, it also gets the space that the part below doesn't need. */
const HALL_HEIGHT = 468;
export const LOWER = COVER.height - HALL_HEIGHT - BACK_HEIGHT;

/** Positions of the members in the hall, the leader first: from its middle and lower edge, and their size. */
const PLACES = [
  [0, 74, 132],
  [-148, 14, 124],
  [148, 14, 124],
  [-256, 32, 118],
  [256, 32, 118],
] as const;

/** The members in the hall. Without `faces`, they stay hidden until the controller sets them. */
export const hallMembers = (faces: readonly string[] = []): ViewNode =>
  node(
    'folk',
    { width: 750, height: 2, hold: { top: 0, centerX: 0 } },
    PLACES.map(([x, y, size], i) =>
      node(String(i), { width: size, height: size, x, y, anchorY: 0, active: faces[i] !== undefined }, [
        sprite('feet', 'ui:backdrops/feet', { width: size, height: size * 0.31, y: size * 0.08 }),
        sprite('face', faces[i] ?? null, { width: size, height: size, y: size * 0.56 }),
      ]),
    ),
  );

/**
 * The hall's picture. It belongs into the node of the lower part, and its floor continues behind that part's content.
 */
export const hall = panel('hall', 'ui:backdrops/great-hall', {
  width: 1020,
  hold: { top: HALL.top - HALL_HEIGHT, bottom: -20, centerX: 0 },
});
