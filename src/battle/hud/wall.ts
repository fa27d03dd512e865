import type { Node } from '../../engine/node/node.ts';
import { showRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';
import { ObjectPond } from '../core/object-pond.ts';

/** Above which share of its blood the wall looks like that; the last one holds for all below. */
const LOOKS = [
  [0.7, 'enclosure-intact'],
  [0.4, 'enclosure-broken'],
  [Number.NEGATIVE_INFINITY, 'enclosure-damaged'],
] as const;

/** Battle frames of a shake: half away, half back. */
const SHAKE = 10;

/** What is seen of the wall. */
export class Wall {
  private wallNode: Node | null = null;
  private isGone = false;
  private moveFrame = SHAKE;
  private speedX = 0;
  private speedY = 0;

  /** Behind all that stands in `home`. */
  async init(path: string, home: Node): Promise<void> {
    const node = await ObjectPond.getSpine(path);
    if (!node || !home.isValid) return;
    home.insertChild(node, 0);
    this.wallNode = node;
    this.updateWallBloodView();
  }

  updateWallBloodView(): void {
    const share = MyTS.leftBlood / MyTS.wallBlood;
    const [, look] = LOOKS.find(([above]) => share > above) ?? LOOKS[0];
    for (const child of this.wallNode?.children ?? []) child.active = child.name === look && !this.isGone;
  }

  /** It has fallen. */
  activeFalse(): void {
    this.isGone = true;
    this.updateWallBloodView();
  }

  /** Sideways and down, never up. */
  attacked(): void {
    if (this.moveFrame < SHAKE) return;
    const speed = 1 + showRandom.next();
    const angle = Math.PI * (0.5 + showRandom.next());
    this.speedX = speed * Math.sin(angle);
    this.speedY = speed * Math.cos(angle);
    this.moveFrame = 0;
  }

  run(): void {
    if (this.moveFrame >= SHAKE) return;
    this.moveFrame++;
    const way = Math.min(this.moveFrame, SHAKE - this.moveFrame);
    this.wallNode?.setPosition(way * this.speedX, way * this.speedY);
  }
}
