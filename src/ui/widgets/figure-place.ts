import type { Node } from '../../engine/node/node.ts';
import { GetMonsterSpineAdditional, GetPartnerOrCoreSpine, GetRoleSpine } from '../toolbox/figures.ts';

/** Where one figure stands. Shown again it goes on as it is, in place of beginning anew. */
export class FigurePlace {
  private shown = '';

  static make(node: Node): FigurePlace {
    return new FigurePlace(node);
  }

  private constructor(readonly node: Node) {}

  ShowRole(skinId: number, weaponSkin: number): void {
    if (this.isNew(`role ${skinId} ${weaponSkin}`)) GetRoleSpine(this.node, skinId, weaponSkin);
  }

  ShowCore(coreSkin: number): void {
    if (this.isNew(`core ${coreSkin}`)) GetPartnerOrCoreSpine(coreSkin, this.node);
  }

  /** By its row of `animalTable`. */
  ShowMonster(monsterId: number): void {
    if (this.isNew(`monster ${monsterId}`)) GetMonsterSpineAdditional(monsterId, this.node);
  }

  Clear(): void {
    this.isNew('');
  }

  private isNew(figure: string): boolean {
    if (figure === this.shown) return false;
    this.shown = figure;
    this.node.destroyAllChildren();
    return true;
  }
}
