import type { Node } from '../../engine/node/node.ts';
import { addHolder, fillWithPartner, type GetPartnerOrCoreSpine } from './figures.ts';

/** Like `GetPartnerOrCoreSpine`, but resolves when the figure has loaded. */
export async function GetPartnerOrCoreSpine$(
  ...[itemId, parent, onLoaded]: Parameters<typeof GetPartnerOrCoreSpine>
): Promise<Node> {
  const holder = addHolder(itemId, parent);
  await fillWithPartner(holder, itemId, onLoaded);
  return holder;
}
