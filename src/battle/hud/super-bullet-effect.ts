import { Node } from '../../engine/node/node.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { effectRandom } from '../core/local-random.ts';
import { SpineMovie } from '../core/spine-movie.ts';

/** Strength of the shake in units, and its battle frames. */
const STRENGTH = 16;
const FRAMES = 18;

/** The nodes that shake: the ground and the enemies. The player's side doesn't. */
const GROUND = { sceneBack: Node, bulletSceneGround: Node, animalSceneGround: Node, animalSceneFly: Node };

/** The effect of activating a super bullet: a flash in its colour, and a shake of the field. */
export class SuperBulletEffect {
  private readonly scene: Node;
  private readonly ground: Bound<typeof GROUND>;
  private leftFrames = 0;

  constructor(view: Node) {
    this.scene = bindParts(view, { bulletScene: Node }).bulletScene;
    this.ground = bindParts(view, GROUND);
  }

  show(effect: string, { x, y }: Node): void {
    const flash = new SpineMovie(this.scene);
    flash.setPosition(x, y);
    flash.init(effect, 'effect', 'idle');
    this.leftFrames = FRAMES;
  }

  run(): void {
    if (this.leftFrames === 0) return;
    const strength = (STRENGTH * --this.leftFrames) / FRAMES;
    const x = strength * (2 * effectRandom.next() - 1);
    // Never down: the picture of the ground ends at its upper edge.
    const y = strength * effectRandom.next();
    for (const node of Object.values(this.ground)) node.setPosition(x, y);
  }
}
