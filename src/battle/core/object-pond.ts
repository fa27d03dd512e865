import { APP } from '../../core/app.ts';
import { Bundle_Name } from '../../core/resources/bundle-name.ts';
import { resourceLoader } from '../../core/resources/resource-loader.ts';
import type { Prefab } from '../../engine/assets/asset.ts';
import { clone, instantiate } from '../../engine/assets/instantiate.ts';
import type { Node } from '../../engine/node/node.ts';
import { EventString, GameEvent } from './game-event.ts';
import { HitDamage } from './hit-damage.ts';
import { effectRandom } from './local-random.ts';
import { MyTS } from './my-ts.ts';

/** Most floating numbers kept for reuse. */
const MOST_IDLE = 500;

/** Caches the prefabs of figures and effects, and reuses the nodes of floating numbers. */
export class ObjectPond {
  /** By path, until the page is closed. */
  private static readonly prefabs = new Map<string, Prefab>();

  private static damageNode: Node | null = null;
  private static idle: HitDamage[] = [];
  /** Share of the damage to enemies that is shown in numbers, from the player's settings. */
  private static damageShare = 1;

  // --- Figures

  /** Loads a prefab into the cache. Null if that fails, which is logged. */
  static async readyLoad(path: string): Promise<Prefab | null> {
    const loaded = ObjectPond.prefabs.get(path);
    if (loaded) return loaded;
    const prefab = await resourceLoader.loadRes(path, 'prefab', null, Bundle_Name.RESOURCES);
    if (prefab) ObjectPond.prefabs.set(path, prefab);
    return prefab;
  }

  /** Creates a node from a prefab, outside the node tree. */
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

  /** Sets the label that all floating numbers are cloned from. */
  static initDamageNode(node: Node): void {
    ObjectPond.damageNode = node;
  }

  /** A floating number, ready for `setAttri`. Null before the battle's screen exists. */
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

  /** A floating number for damage to an enemy. Null for those that the player's settings hide. */
  static getDamageNumber(): HitDamage | null {
    return effectRandom.next() < ObjectPond.damageShare ? ObjectPond.getHitDamage() : null;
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
