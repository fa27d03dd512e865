import { assetLoader } from '../../core/resources/asset-loader.ts';
import { Bundle_Name } from '../../core/resources/bundle-name.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { MyTS } from '../core/my-ts.ts';
import { ObjectPond } from '../core/object-pond.ts';
import { KeptField } from './kept-field.ts';
import { UIBattle } from './ui-battle.ts';

/** Shown so early that they must be there from the start. */
const FIGURES = ['Bullet/iceBomb', 'Bullet/boomerang', 'Bullet/track'];

/** Brings the battle's screen. */
export class UIPreManager {
  private battle: UIBattle | null = null;
  private isOver = false;

  /** `onFail`: told when something that the battle needs doesn't come. */
  constructor(private readonly onFail: (error: Error) => void) {
    ObjectPond.initHitDamage();
  }

  /** The first enemies may come. */
  get hasBegun(): boolean {
    return this.battle?.uiBattleMain?.isAnimalTableLoadOver ?? false;
  }

  /** The screen is added when the figures and the server's data have come, whichever is later. */
  async open(data: Promise<void>): Promise<void> {
    try {
      const [battle] = await Promise.all([this.load(), data]);
      if (this.isOver) return;
      battle.onFail = this.onFail;
      this.battle = battle;
      MyTS.uiNode.addChild(battle.node);
      MyTS.rootNode.getComponent(KeptField)!.addOverlay(battle.cueScene);
    } catch (error) {
      // Whoever has left meanwhile doesn't care.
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
