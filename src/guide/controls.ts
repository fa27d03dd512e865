import { APP } from '../core/app.ts';
import type { Path } from '../core/text/syntax.ts';
import type { Node } from '../engine/node/node.ts';
import type { Step } from './steps.ts';

/** The step's controls that are visible. */
export const shownControls = (step: Step): Node[] => step.controls.flatMap((path) => find(path) ?? []);

/** Placeholder in a path for the first part of the equipment that can be strengthened: "leftRoot/EquipSlot%s". */
const FORGEABLE = '%s';

/** The visible node at a path of the guide's table, or null. */
export function find({ head, content }: Path): Node | null {
  const view = APP.GUI.Search(head);
  if (!view) return null;
  const path = content?.includes(FORGEABLE)
    ? content.replace(FORGEABLE, String(APP.DATA.PetData.FirstPartToStrengthen()))
    : content;
  return findShown(view, path?.split('/') ?? []);
}

/** Tries all children of the name, since lists keep hidden rows of the same name. */
function findShown(node: Node, [name, ...rest]: string[]): Node | null {
  if (name === undefined) return node;
  for (const child of node.children) {
    const found = child.active && child.name === name ? findShown(child, rest) : null;
    if (found) return found;
  }
  return null;
}
