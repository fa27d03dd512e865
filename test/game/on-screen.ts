import { APP } from '../../src/core/app.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { pass, tap } from '../../src/engine/testing.ts';
import { RichText } from '../../src/engine/text/rich-text.ts';
import { TextLook } from '../../src/engine/text/text-look.ts';
import { POPPED } from './home-game.ts';

/** Returns the functions below for paths that begin at `place`, such as "UIBag/down". */
export function within(place: string) {
  /** Finds a node by the name of an open view and the path from there. Null if it doesn't exist. */
  const find = (path = ''): Node => {
    const [view = '', ...names] = `${place}/${path}`.split('/').filter(Boolean);
    return APP.GUI.Search(view, names.join('/'))!;
  };
  const nodeOf = (target: string | Node) => (typeof target === 'string' ? find(target) : target);
  return {
    find,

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

export const { find, textOf, press } = within('');
