import type { Node } from '../../engine/node/node.ts';
import { addHolder, fillWithPartner, type OnLoaded, type Parent } from './figures.ts';

/** Like `GetPartnerOrCoreSpine`, but resolves when the figure has loaded. */
export async function GetPartnerOrCoreSpine$(
  itemId: number,
  parent: Parent,
  onLoaded?: OnLoaded,
): Promise<Node> {
  const holder = addHolder(itemId, parent);
  await fillWithPartner(holder, itemId, onLoaded);
  return holder;
}
