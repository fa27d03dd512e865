import type { Node } from '../../engine/node/node.ts';
import { GetPartnerOrCoreSpine, GetRoleSpine } from '../toolbox/figures.ts';

/** A place for a player's figure. Shown again with the same looks, it goes on as it is. */
export class RoleFigure {
  private looks = '';

  static make(node: Node): RoleFigure {
    return new RoleFigure(node);
  }

  private constructor(readonly node: Node) {}

  Show(skinId: number, weaponSkin: number): void {
    if (this.isNew(`${skinId} ${weaponSkin}`)) GetRoleSpine(this.node, skinId, weaponSkin);
  }

  ShowCore(coreSkin: number): void {
    if (this.isNew(`${coreSkin}`)) GetPartnerOrCoreSpine(coreSkin, this.node);
  }

  Clear(): void {
    this.isNew('');
  }

  private isNew(looks: string): boolean {
    if (looks === this.looks) return false;
    this.looks = looks;
    this.node.destroyAllChildren();
    return true;
  }
}
