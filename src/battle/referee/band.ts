import type { Point } from '../../engine/node/matrix.ts';
import type { Corners } from './collision-mr-vosk.ts';

/** What is that near to a line is on it, and how clearly points must lie on both sides of one. */
const ON_LINE = 0.1;
const CLEAR = 0.01;

/**
 * Another way to find whether an upright box meets a turned rectangle, of which `thickness` is the first edge: a corner
 * of the box lies in the band between the two edges next to that one, or edges cross.
 */
export function isCollision_Rect_ParalleLine(box: Corners, rectangle: Corners, thickness: number): boolean {
  const corners = pointsOf(box);
  const [q1, q2, q3, q4] = pointsOf(rectangle) as [Point, Point, Point, Point];
  if (corners.some((corner) => isPointInParallelLine(corner, q2, q3, q1, q4, thickness))) return true;
  const edges = edgesOf([q1, q2, q3, q4]);
  if (edgesOf(corners).some(([a, b]) => edges.some(([c, d]) => isCollision_Linel_Line(a, b, c, d))))
    return true;
  // All of it inside the box
  return isBetween(q1.x, box[0]!, box[4]!) && isBetween(q1.y, box[1]!, box[5]!);
}

/** Between the line through a and b and the parallel one through c and d. */
export function isPointInParallelLine(
  point: Point,
  a: Point,
  b: Point,
  c: Point,
  d: Point,
  thickness = distance(c, a, b),
): boolean {
  return distance(point, a, b) + distance(point, c, d) - thickness < ON_LINE;
}

/** Lines that only touch don't cross. */
export function isCollision_Linel_Line(p1: Point, p2: Point, q1: Point, q2: Point): boolean {
  return mult(q1, p2, p1) * mult(p2, q2, p1) >= CLEAR && mult(p1, q2, q1) * mult(q2, p2, q1) >= CLEAR;
}

/** Above 0 when v lies to the left of the way from the origin to u. */
export function mult(u: Point, v: Point, origin: Point): number {
  return (u.x - origin.x) * (v.y - origin.y) - (v.x - origin.x) * (u.y - origin.y);
}

function distance(point: Point, a: Point, b: Point): number {
  return Math.abs(mult(point, b, a)) / Math.hypot(b.x - a.x, b.y - a.y);
}

const isBetween = (value: number, low: number, high: number) => value >= low && value <= high;

function pointsOf(corners: Corners): Point[] {
  return [0, 2, 4, 6].map((i) => ({ x: corners[i]!, y: corners[i + 1]! }));
}

function edgesOf(points: readonly Point[]): [Point, Point][] {
  return points.map((point, i) => [point, points[(i + 1) % points.length]!]);
}
