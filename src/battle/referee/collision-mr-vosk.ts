/** x and y of four corners in order, in either direction. */
export type Corners = readonly number[];

/** Finds whether two turned rectangles, or other convex quadrilaterals, meet. */
export class CollisionMrVosk {
  /** Those that only touch meet. */
  isCollision(a: Corners, b: Corners): boolean {
    return !hasGap(a, a, b) && !hasGap(b, a, b);
  }
}

/** Whether an edge of `edges` is parallel to a gap between the two. */
function hasGap(edges: Corners, a: Corners, b: Corners): boolean {
  for (let i = 0; i < 8; i += 2) {
    const next = (i + 2) % 8;
    const x = edges[i + 1]! - edges[next + 1]!;
    const y = edges[next]! - edges[i]!;
    if (areApart(x, y, a, b)) return true;
  }
  return false;
}

/** Seen along that direction. */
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
