import { assetLoader } from '../../core/resources/asset-loader.ts';
import { Bundle_Name } from '../../core/resources/bundle-name.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { MyTS } from '../core/my-ts.ts';
import { ObjectPond } from '../core/object-pond.ts';
import { UIBattle } from './ui-battle.ts';

/** Shown so early that they must be there from the start. */
const FIGURES = ['Bullet/iceBomb', 'Bullet/boomerang', 'Bullet/track'];

/** Brings the battle's screen. */
export class UIPreManager {
  private battle: UIBattle | null = null;
  private isOver = false;

  constructor() {
    ObjectPond.initHitDamage();
  }

  /** Frames run. */
  get hasBegun(): boolean {
    return this.battle?.hasBegun ?? false;
  }

  /** The screen is added when the figures and the server's data have come, whichever is later. */
  async open(fight: Promise<void>): Promise<void> {
    const [battle] = await Promise.all([this.load(), fight]);
    if (this.isOver) return;
    this.battle = battle;
    MyTS.uiNode.addChild(battle.node);
  }

  private async load(): Promise<UIBattle> {
    await Promise.all(FIGURES.map((path) => ObjectPond.readyLoad(path)));
    const prefab = await assetLoader.loadRes('battle/uiBattle', 'prefab', null, Bundle_Name.UI);
    return instantiate(prefab).addComponent(UIBattle);
  }

  classOver(): void {
    this.isOver = true;
    this.battle?.classOver();
    this.battle?.node.destroy();
    ObjectPond.hitDamageOver();
  }
}
