import { MyTS } from '../../src/battle/core/my-ts.ts';
import { APP } from '../../src/core/app.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { BIZBase } from '../../src/ui/controller/biz-base.ts';
import { registerController } from '../../src/ui/controller/registry.ts';

/** The screen before the battle, here an empty one. */
registerController('BIZCamp', class extends BIZBase {});

/** `opponent`: rank and id in the arena. */
export function enterBattle(battleId: number, ...opponent: number[]): void {
  MyTS.traceLog = '';
  APP.BIZ.Active('BIZCamp');
  APP.BIZ.Active('BIZBattle', battleId, ...opponent);
}

export const isInBattle = () => APP.BIZ.Focus?.Name === 'BIZBattle';

/** Finds a visible node of the battle by its name. */
export function shown(name: string, below: Node | null = MyTS.rootNode): Node | undefined {
  for (const child of below?.children ?? []) {
    const found = child.active ? (child.name === name ? child : shown(name, child)) : undefined;
    if (found) return found;
  }
  return undefined;
}
