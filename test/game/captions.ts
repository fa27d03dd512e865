import { centerOf, isOver } from '../../src/engine/input/hit-test.ts';
import { takesTouches } from '../../src/engine/input/touches.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { Label } from '../../src/engine/text/label.ts';
import { buttons, pathOf } from './buttons.ts';

/** Finds texts of a button that lie outside of its touch area: a tap on them does nothing. */
export function captionsOutsideButtons(): string[] {
  return buttons().flatMap((button) => {
    const names = textsOf(button).filter((node) => {
      const { x, y } = centerOf(node);
      return !isOver(button, x, y);
    });
    return names.map((node) => `${pathOf(button)} "${node.getComponent(Label)!.text}"`);
  });
}

/** Texts below a node, without those of buttons inside it. */
const textsOf = (node: Node): Node[] =>
  node.children
    .filter((child) => child.active && child.opacity > 0 && !takesTouches(child))
    .flatMap((child) => [...(child.getComponent(Label)?.text ? [child] : []), ...textsOf(child)]);
