import { clone } from '../../engine/assets/instantiate.ts';
import { Node } from '../../engine/node/node.ts';
import { MyTS } from '../core/my-ts.ts';
import { ObjectPond } from '../core/object-pond.ts';

/** Hit area at scale 1: its centre, relative to the bullet's position, and its size. */
export interface CollisionBox {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface BulletView {
  /** Cloned for each bullet. */
  node: Node;
  box: CollisionBox | null;
}

/**
 * The views of all bullets in a battle. They are loaded before it begins, so that every bullet starts in the same
 * frame on every device.
 */
export class BulletViews {
  private static readonly views = new Map<string, BulletView>();

  static async load(paths: Iterable<string>): Promise<void> {
    const missing = [...new Set(paths)].filter((path) => !BulletViews.views.has(path));
    await Promise.all(
      missing.map(async (path) => {
        // Without its view a bullet is invisible and hits nothing, but the battle goes on.
        const node = (await ObjectPond.getSpine(path)) ?? new Node();
        BulletViews.views.set(path, { node, box: takeBox(node) });
      }),
    );
  }

  static create(path: string): Node {
    const view = BulletViews.views.get(path);
    if (!view) MyTS.error('没有预加载的子弹：', path);
    return view ? clone(view.node) : new Node();
  }

  static boxOf(path: string): CollisionBox | null {
    return BulletViews.views.get(path)?.box ?? null;
  }
}

function takeBox(view: Node): CollisionBox | null {
  const node = view.find('effect/collision');
  if (!node) return null;
  node.removeFromParent();
  const { x, y, width, height } = node;
  return { x, y, width, height };
}
