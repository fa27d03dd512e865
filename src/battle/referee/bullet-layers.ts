import { Node } from '../../engine/node/node.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import type { Bullet } from '../bullets/bullet.ts';
import { MyTS } from '../core/my-ts.ts';

/** From back to front. */
const SCENES = { bulletSceneGround: Node, bulletSceneTank: Node, bulletScene: Node };

/** The layers in which bullets are drawn: the higher its `layerLevel`, the further in front. */
export class BulletLayers {
  private readonly scenes: Bound<typeof SCENES>;
  /** One node for each level in use. Bullets are added and removed at its end, which is cheap. */
  private readonly levels = new Map<number, Node>();

  /** `view`: the battle's screen. */
  constructor(view: Node) {
    this.scenes = bindParts(view, SCENES);
  }

  add(bullet: Bullet): void {
    const { id, layerLevel } = bullet.bulletTabel;
    const scene = this.sceneOf(layerLevel);
    if (!scene) {
      MyTS.error('层级有误：', id);
      return;
    }
    const level = this.levels.get(layerLevel) ?? this.open(layerLevel, scene);
    level.addChild(bullet);
  }

  private sceneOf(layerLevel: number): Node | null {
    if (layerLevel >= 1 && layerLevel < 50) return this.scenes.bulletSceneGround;
    if (layerLevel >= 50 && layerLevel < 100) return this.scenes.bulletSceneTank;
    return layerLevel >= 100 && layerLevel < 1000 ? this.scenes.bulletScene : null;
  }

  private open(layerLevel: number, scene: Node): Node {
    const level = new Node(`level${layerLevel}`);
    const above = [...this.levels].filter(([other, node]) => other > layerLevel && node.parent === scene);
    const [, next] = above.sort(([a], [b]) => a - b)[0] ?? [];
    if (next) scene.insertChild(level, next.siblingIndex);
    else scene.addChild(level);
    this.levels.set(layerLevel, level);
    return level;
  }
}
