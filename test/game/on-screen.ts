import { APP } from '../../src/core/app.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { pass, tap } from '../../src/engine/testing.ts';
import { RichText } from '../../src/engine/text/rich-text.ts';
import { TextLook } from '../../src/engine/text/text-look.ts';
import { buttons } from './buttons.ts';
import { POPPED } from './home-game.ts';

/** Returns the functions below for paths that begin at `place`, such as "UIBag/down". */
export function within(place: string) {
  const search = (path: string): [Node | null, at: string] => {
    const [view = '', ...names] = `${place}/${path}`.split('/').filter(Boolean);
    return [APP.GUI.Search(view, names.join('/')), [view, ...names].join('/')];
  };
  /** Finds a node by the name of an open view and the path from there. */
  const find = (path = ''): Node => {
    const [node, at] = search(path);
    if (!node) throw new Error(`no open view has a node "${at}"; paths begin with the name of a view`);
    return node;
  };
  const nodeOf = (target: string | Node) => (typeof target === 'string' ? find(target) : target);
  return {
    find,
    isThere: (path = ''): boolean => search(path)[0] !== null,

    /** Text without rich text tags. */
    textOf(target: string | Node): string {
      const look = nodeOf(target).getComponent(TextLook)!;
      return look instanceof RichText ? look.text.replace(/<.*?>/g, '') : look.text;
    },

    /** Taps a node, and waits for the animation of a pop-up. */
    async press(target: string | Node): Promise<void> {
      await tap(nodeOf(target));
      await pass(POPPED);
    },
  };
}

export const { find, isThere, textOf, press } = within('');

/** All texts below a node that aren't hidden. */
export const textsOf = (node: Node): string[] =>
  [...node.descendants()]
    .filter((each) => each.activeInHierarchy && each.getComponent(TextLook)?.text)
    .map(textOf);

/**
 * Taps the first button with this text, or with this name, that a tap can reach. A button inside a row comes before the
 * whole row.
 */
export async function pressText(text: string): Promise<void> {
  const [button] = buttons()
    .filter((each) => each.name === text || textsOf(each).includes(text))
    .sort((a, b) => textsOf(a).length - textsOf(b).length);
  if (!button) throw new Error(`no button says "${text}", only "${buttons().flatMap(textsOf).join('", "')}"`);
  await press(button);
}
