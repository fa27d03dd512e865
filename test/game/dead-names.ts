import { centerOf, isOver } from '../../src/engine/input/hit-test.ts';
import { takesTouches } from '../../src/engine/input/touches.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { Label } from '../../src/engine/text/label.ts';
import { buttons, pathOf } from './buttons.ts';

/** Texts of a button that stand beside what answers: whoever taps its name finds it dead. */
export function deadNames(): string[] {
  return buttons().flatMap((button) => {
    const names = textsOf(button).filter((node) => {
      const { x, y } = centerOf(node);
      return !isOver(button, x, y);
    });
    return names.map((node) => `${pathOf(button)} "${node.getComponent(Label)!.text}"`);
  });
}

/** Those of buttons within aren't its own. */
const textsOf = (node: Node): Node[] =>
  node.children
    .filter((child) => child.active && child.opacity > 0 && !takesTouches(child))
    .flatMap((child) => [...(child.getComponent(Label)?.text ? [child] : []), ...textsOf(child)]);
