import { APP } from '../../core/app.ts';
import { Bundle_Name } from '../../core/resources/bundle-name.ts';
import { resourceLoader } from '../../core/resources/resource-loader.ts';
import type { Prefab } from '../../engine/assets/asset.ts';
import { clone, instantiate } from '../../engine/assets/instantiate.ts';
import type { Node } from '../../engine/node/node.ts';
import { EventString, GameEvent } from './game-event.ts';
import { HitDamage } from './hit-damage.ts';
import { showRandom } from './local-random.ts';
import { MyTS } from './my-ts.ts';

/** Floating numbers that are kept for later. */
const MOST_IDLE = 500;

/** What the battle shows often and briefly: figures are loaded once, floating numbers used again. */
export class ObjectPond {
  /** By path, for the whole run. */
  private static readonly prefabs = new Map<string, Prefab>();

  private static damageNode: Node | null = null;
  private static idle: HitDamage[] = [];
  /** Of the damage that enemies take, how much the player wants to see in numbers. */
  private static damageShare = 1;

  // --- Figures

  /** Null when it can't be loaded, which the console tells. */
  static async readyLoad(path: string): Promise<Prefab | null> {
    const loaded = ObjectPond.prefabs.get(path);
    if (loaded) return loaded;
    const prefab = await resourceLoader.loadRes(path, 'prefab', null, Bundle_Name.RESOURCES);
    if (prefab) ObjectPond.prefabs.set(path, prefab);
    return prefab;
  }

  /** A new node of the figure's view, outside the tree. */
  static async getSpine(path: string): Promise<Node | null> {
    const prefab = await ObjectPond.readyLoad(path);
    return prefab && instantiate(prefab);
  }

  // --- Floating numbers

  static initHitDamage(): void {
    ObjectPond.idle = [];
    ObjectPond.damageShare = APP.PlayerPrefsManager.GetFloat('DamageLabelCount', 1);
    GameEvent.addEventListener(EventString.HitDamagePlayOver, ObjectPond.hitDamagePlayOver);
  }

  /** The label that all of them are copies of. */
  static initDamageNode(node: Node): void {
    ObjectPond.damageNode = node;
  }

  /** Ready for its `setAttri`. Null before the battle's screen is there. */
  static getHitDamage(): HitDamage | null {
    const idle = ObjectPond.idle.shift();
    if (idle) {
      idle.node.active = true;
      return idle;
    }
    if (!ObjectPond.damageNode) {
      MyTS.error('getHitDamage时，damageNode为空！');
      return null;
    }
    const node = clone(ObjectPond.damageNode);
    node.active = true;
    MyTS.uperNode.addChild(node);
    return node.addComponent(HitDamage);
  }

  /** Null also for what the player doesn't want to see. */
  static getDamageNumber(): HitDamage | null {
    return showRandom.next() < ObjectPond.damageShare ? ObjectPond.getHitDamage() : null;
  }

  private static hitDamagePlayOver(this: void, number: HitDamage): void {
    if (ObjectPond.idle.length < MOST_IDLE) {
      number.node.active = false;
      ObjectPond.idle.push(number);
    } else {
      number.node.destroy();
    }
  }

  static hitDamageOver(): void {
    for (const { node } of ObjectPond.idle) node.destroy();
    ObjectPond.idle = [];
    ObjectPond.damageNode = null;
    GameEvent.removeEventListener(EventString.HitDamagePlayOver, ObjectPond.hitDamagePlayOver);
  }
}
