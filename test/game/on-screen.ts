import { APP } from '../../src/core/app.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { pass, tap } from '../../src/engine/testing.ts';
import { RichText } from '../../src/engine/text/rich-text.ts';
import { TextLook } from '../../src/engine/text/text-look.ts';
import { POPPED } from './home-game.ts';

/** By the name of an open view and the way down from there: "UIBag/down/itemList". Null where it isn't. */
export function find(path: string): Node {
  const [view = '', ...names] = path.split('/');
  return APP.GUI.Search(view, names.join('/'))!;
}

const nodeOf = (target: string | Node) => (typeof target === 'string' ? find(target) : target);

/** As it is read: without the tags of a rich text. */
export function textOf(target: string | Node): string {
  const look = nodeOf(target).getComponent(TextLook)!;
  return look instanceof RichText ? look.text.replace(/<.*?>/g, '') : look.text;
}

/** Taps it, and waits until what has popped up stands still. */
export async function press(target: string | Node): Promise<void> {
  await tap(nodeOf(target));
  await pass(POPPED);
}
