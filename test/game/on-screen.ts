import { APP } from '../../src/core/app.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { pass, tap } from '../../src/engine/testing.ts';
import { RichText } from '../../src/engine/text/rich-text.ts';
import { TextLook } from '../../src/engine/text/text-look.ts';
import { POPPED } from './home-game.ts';

/** For a test that looks at one place: paths count from there, such as "UIBag/down". */
export function within(place: string) {
  /** By the name of an open view and the way down from there. Null where it isn't. */
  const find = (path = ''): Node => {
    const [view = '', ...names] = `${place}/${path}`.split('/').filter(Boolean);
    return APP.GUI.Search(view, names.join('/'))!;
  };
  const nodeOf = (target: string | Node) => (typeof target === 'string' ? find(target) : target);
  return {
    find,

    /** As it is read: without the tags of a rich text. */
    textOf(target: string | Node): string {
      const look = nodeOf(target).getComponent(TextLook)!;
      return look instanceof RichText ? look.text.replace(/<.*?>/g, '') : look.text;
    },

    /** Taps it, and waits until what has popped up stands still. */
    async press(target: string | Node): Promise<void> {
      await tap(nodeOf(target));
      await pass(POPPED);
    },
  };
}

export const { find, textOf, press } = within('');
