import { Mask } from '../look/mask.ts';
import { applyInverse, type Point } from '../node/matrix.ts';
import type { Node } from '../node/node.ts';

/** The topmost node under a point that takes touches. The point is relative to the anchor of the node's parent. */
export function topmostAt(
  node: Node,
  x: number,
  y: number,
  takesTouches: (node: Node) => boolean,
): Node | null {
  if (!node.active || !node.isValid) return null;
  const matrix = node.matrix();
  // A node scaled to 0, such as a pop-up before it opens, has no area.
  if (matrix.a * matrix.d === matrix.b * matrix.c) return null;
  const point = applyInverse(matrix, x, y);
  if (!isClipped(node, point)) {
    for (let i = node.children.length - 1; i >= 0; i--) {
      const found = topmostAt(node.children[i]!, point.x, point.y, takesTouches);
      if (found) return found;
    }
  }
  return isInBox(node, point, 0) && takesTouches(node) ? node : null;
}

/** Whether a node is drawn in front of another one. Its own descendants don't count as in front of it. */
export function isInFront(node: Node, other: Node): boolean {
  const [line, otherLine] = [pathTo(node), pathTo(other)];
  const fork = line.findIndex((each, depth) => each !== otherLine[depth]);
  const parent = line[fork - 1];
  if (!parent || fork === otherLine.length) return false;
  return parent.children.indexOf(line[fork]!) > parent.children.indexOf(otherLine[fork]!);
}

function pathTo(node: Node): Node[] {
  return node.parent ? [...pathTo(node.parent), node] : [node];
}

/** Whether a point of the stage is inside the node's box, or at most `slack` outside it. */
export function isOver(node: Node, x: number, y: number, slack = 0): boolean {
  return isInBox(node, node.toLocal(x, y), slack);
}

/** In stage coordinates. */
export function centerOf(node: Node): Point {
  return node.toWorld((0.5 - node.anchorX) * node.width, (0.5 - node.anchorY) * node.height);
}

function isInBox(node: Node, { x, y }: Point, slack: number): boolean {
  const left = -node.anchorX * node.width;
  const bottom = -node.anchorY * node.height;
  return (
    x >= left - slack &&
    x < left + node.width + slack &&
    y >= bottom - slack &&
    y < bottom + node.height + slack
  );
}

function isClipped(node: Node, point: Point): boolean {
  const mask = node.getComponent(Mask);
  if (!mask?.enabled) return false;
  if (mask.shape === 'box') return !isInBox(node, point, 0);
  const { width, height } = node;
  const fromCentreX = point.x / width + node.anchorX - 0.5;
  const fromCentreY = point.y / height + node.anchorY - 0.5;
  return fromCentreX ** 2 + fromCentreY ** 2 > 0.25;
}
