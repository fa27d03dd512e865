/*
 * Fills a node with one animated figure and remembers which one it is. Each `Show` method
 * describes its figure as a text, and builds it only if `isNew` finds that the text has changed.
 */
import type { Node } from '../../engine/node/node.ts';
import { GetMonsterSpineAdditional, GetPartnerOrCoreSpine, GetRoleSpine } from '../toolbox/figures.ts';

/** A place for one animated figure. Showing the same figure again doesn't restart it. */
export class FigurePlace {
  /**
   * For example "core 5". The kind is included because a core and a monster may share a number.
   * Empty means no figure.
   */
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

  /** `monsterId` is an id of `animalTable`. */
  ShowMonster(monsterId: number): void {
    if (this.isNew(`monster ${monsterId}`)) GetMonsterSpineAdditional(monsterId, this.node);
  }

  Clear(): void {
    this.isNew('');
  }

  private isNew(figure: string): boolean {
    if (figure === this.shown) return false;
    this.shown = figure;
    // This removes everything below the node, so other content must not be placed there.
    this.node.destroyAllChildren();
    return true;
  }
}
