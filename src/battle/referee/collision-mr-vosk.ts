/** x and y of four corners, clockwise or counter-clockwise. */
export type Corners = readonly number[];

/** Detects collisions of turned rectangles and other convex quadrilaterals. */
export class CollisionMrVosk {
  /** True also if they only touch. */
  isCollision(a: Corners, b: Corners): boolean {
    return !hasGap(a, a, b) && !hasGap(b, a, b);
  }
}

/** Whether `a` and `b` are separated by a gap that is parallel to an edge of `edges`. */
function hasGap(edges: Corners, a: Corners, b: Corners): boolean {
  for (let i = 0; i < 8; i += 2) {
    const next = (i + 2) % 8;
    const x = edges[i + 1]! - edges[next + 1]!;
    const y = edges[next]! - edges[i]!;
    if (areApart(x, y, a, b)) return true;
  }
  return false;
}

/** Whether `a` and `b` are apart when projected on this direction. */
function areApart(x: number, y: number, a: Corners, b: Corners): boolean {
  let minA = Number.POSITIVE_INFINITY;
  let maxA = Number.NEGATIVE_INFINITY;
  let minB = Number.POSITIVE_INFINITY;
  let maxB = Number.NEGATIVE_INFINITY;
  for (let i = 0; i < 8; i += 2) {
    const atA = x * a[i]! + y * a[i + 1]!;
    const atB = x * b[i]! + y * b[i + 1]!;
    if (atA < minA) minA = atA;
    if (atA > maxA) maxA = atA;
    if (atB < minB) minB = atB;
    if (atB > maxB) maxB = atB;
  }
  return maxA < minB || maxB < minA;
}
