import { assetLoader } from '../../core/resources/asset-loader.ts';
import { Bundle_Name } from '../../core/resources/bundle-name.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { MyTS } from '../core/my-ts.ts';
import { ObjectPond } from '../core/object-pond.ts';
import { UIBattle } from './ui-battle.ts';

/** Effects that are needed right after the start. */
const FIGURES = ['Bullet/iceBomb', 'Bullet/boomerang', 'Bullet/track'];

/** Loads the battle's screen. */
export class UIPreManager {
  private battle: UIBattle | null = null;
  private isOver = false;

  /** `onFail`: called when something that the battle needs can't be loaded. */
  constructor(private readonly onFail: (error: Error) => void) {
    ObjectPond.initHitDamage();
  }

  /** The level is loaded, and its enemies may appear. */
  get hasBegun(): boolean {
    return this.battle?.uiBattleMain?.isAnimalTableLoadOver ?? false;
  }

  /** Adds the screen when both its prefab and the server's data have arrived. */
  async open(data: Promise<void>): Promise<void> {
    try {
      const [battle] = await Promise.all([this.load(), data]);
      if (this.isOver) return;
      battle.onFail = this.onFail;
      this.battle = battle;
      MyTS.uiNode.addChild(battle.node);
    } catch (error) {
      // Errors don't matter once the player has left.
      if (!this.isOver) this.onFail(error as Error);
    }
  }

  private async load(): Promise<UIBattle> {
    const [prefab] = await Promise.all([
      assetLoader.loadRes('battle/uiBattle', 'prefab', null, Bundle_Name.UI),
      ...FIGURES.map((path) => ObjectPond.readyLoad(path)),
    ]);
    return instantiate(prefab).addComponent(UIBattle);
  }

  classOver(): void {
    this.isOver = true;
    this.battle?.classOver();
    this.battle?.node.destroy();
    ObjectPond.hitDamageOver();
  }
}
