import { Button } from '../../src/engine/controls/button.ts';
import { centerOf, topmostAt } from '../../src/engine/input/hit-test.ts';
import { takesTouches, touches } from '../../src/engine/input/touches.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { stage } from '../../src/engine/node/scene.ts';

/** All buttons that a tap can reach. */
export function buttons(node: Node = stage): Node[] {
  if (!node.active) return [];
  const below = node.children.flatMap((child) => buttons(child));
  const { x, y } = centerOf(node);
  return node.getComponent(Button) && topmostAt(stage, x, y, takesTouches) === node
    ? [node, ...below]
    : below;
}

/** Touches a node and lets go within the same frame. */
export function tap(node: Node): void {
  const { x, y } = centerOf(node);
  touches.start(1, x, y);
  touches.end(1, x, y);
}

/** Names from the root to the node. Rows of a list have the same path. */
export const pathOf = (node: Node): string => (node.parent ? `${pathOf(node.parent)}/${node.name}` : '');

/**
 * Returns the next button that isn't in `tried`, and adds it there. Of buttons with the same path, such as those in a
 * list, only the first `rows` count.
 */
export function nextUntried(
  found: readonly Node[],
  tried: Set<string>,
  rows: number,
): [name: string, button: Node] | undefined {
  const counts = new Map<string, number>();
  for (const button of found) {
    const path = pathOf(button);
    const row = (counts.get(path) ?? 0) + 1;
    counts.set(path, row);
    const name = row > 1 ? `${path} ${row}` : path;
    if (row > rows || tried.has(name)) continue;
    tried.add(name);
    return [name, button];
  }
  return undefined;
}
