import { Node } from '../../engine/node/node.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { showRandom } from '../core/local-random.ts';
import { SpineMovie } from '../core/spine-movie.ts';

/** Units by which the ground trembles at first, and battle frames until it lies still. */
const STRENGTH = 16;
const FRAMES = 18;

/** The ground and who stands on it or above it. The player's side stands firm. */
const GROUND = { sceneBack: Node, bulletSceneGround: Node, animalSceneGround: Node, animalSceneFly: Node };

/** What is seen when the player lets off a super bullet: a flash in its colour, and the field trembles. */
export class SuperStrike {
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
    const x = strength * (2 * showRandom.next() - 1);
    // Never down: nothing lies beyond the upper edge of the ground.
    const y = strength * showRandom.next();
    for (const node of Object.values(this.ground)) node.setPosition(x, y);
  }
}
