import type { Prefab } from '../../../engine/assets/asset.ts';
import type { Node } from '../../../engine/node/node.ts';
import type { ProgressObserver } from '../asset-loader.ts';
import { ResLoadBase } from '../res-load-base.ts';

const WEAPON = [
  'UIWeapon',
  'UIWeaponUpgrade',
  'UIWeaponAttr',
  'UIWeaponAttrItem1',
  'UIWeaponAttrItem2',
  'UIWeaponSkin',
  'UIWeaponSkinUp',
  'UIWeaponSkillEquip',
];

/** Views of the weapon, runes and the gem filter. */
export class ResPrefabGem extends ResLoadBase {
  readonly loadUIWeapon = this.group('weapon/', ...WEAPON);
  readonly loadUIWeaponSkillSelect = this.one('weapon/UIWeaponSkillSelect');
  readonly loadUIRuneScreen = this.one('weapon/UIRuneScreen');
  readonly loadUIRuneDetail = this.one('weapon/UIRuneDetail');

  load(name: string, progress?: ProgressObserver): Promise<Prefab> {
    return this.loadPath(`bag/${name}`, progress);
  }

  // Not called in this client

  isUIWeaponComplete(): boolean {
    return this.hasAll(WEAPON);
  }

  /** Loads a view and adds a new node of it to the parent. */
  async LoadChild(name: string, parent: Node): Promise<Node | null> {
    await this.load(name);
    const node = ResLoadBase.getNode(name);
    if (node) parent.addChild(node);
    return node;
  }

  readonly loadUIRename = this.one('home/UIRename');
}
