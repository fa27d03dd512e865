import { APP } from '../core/app.ts';
import type { Path } from '../core/text/syntax.ts';
import type { Node } from '../engine/node/node.ts';
import type { Step } from './steps.ts';

/** The controls that the player can see. */
export const shownControls = (step: Step): Node[] => step.controls.flatMap((path) => find(path) ?? []);

/** In a path it stands for the part of the equipment that can be forged: "leftRoot/EquipSlot%s". */
const FORGEABLE = '%s';

/** What the player sees at the end of that path. */
export function find({ head, content }: Path): Node | null {
  const view = APP.GUI.Search(head);
  if (!view) return null;
  const path = content?.includes(FORGEABLE)
    ? content.replace(FORGEABLE, String(APP.DATA.PetData.FirstPartToStrengthen()))
    : content;
  return findShown(view, path?.split('/') ?? []);
}

/** Lists keep hidden rows among the others, all of one name. */
function findShown(node: Node, [name, ...rest]: string[]): Node | null {
  if (name === undefined) return node;
  for (const child of node.children) {
    const found = child.active && child.name === name ? findShown(child, rest) : null;
    if (found) return found;
  }
  return null;
}
