import type { Node } from '../../engine/node/node.ts';
import { effectRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';
import { ObjectPond } from '../core/object-pond.ts';
import { PlaySoundManager } from '../core/play-sound-manager.ts';
import { SpineMovie } from '../core/spine-movie.ts';

/** The wall's look above each share of its blood. The last one is for all lower shares. */
const LOOKS = [
  [0.7, 'enclosure-intact'],
  [0.4, 'enclosure-broken'],
  [Number.NEGATIVE_INFINITY, 'enclosure-damaged'],
] as const;

/** Battle frames of a shake: half of them out, half back. */
const SHAKE_FRAMES = 10;
/** Strength of the shake when the wall's look gets worse. */
const BREAK_STRENGTH = 3;

const CRUMBLE = 'Effect/crumble';
/** Height of the wall's middle in its parent. */
const MIDDLE_Y = 230;

/**
 * The wall's picture. It shakes when hit, and breaks in steps as its blood falls. Its life is decided in
 * `wall-blood.ts`.
 */
export class Wall {
  private wallNode: Node | null = null;
  private isGone = false;
  /** Index of the current look in `LOOKS`. */
  private look = 0;
  private readonly sounds = new PlaySoundManager();
  private moveFrame = SHAKE_FRAMES;
  private speedX = 0;
  private speedY = 0;

  /** Adds the wall behind all other children of `home`. */
  async init(path: string, home: Node): Promise<void> {
    ObjectPond.readyLoad(CRUMBLE);
    const node = await ObjectPond.getSpine(path);
    if (!node || !home.isValid) return;
    home.insertChild(node, 0);
    this.wallNode = node;
    this.updateWallBloodView();
  }

  updateWallBloodView(): void {
    const share = MyTS.leftBlood / MyTS.wallBlood;
    const look = Math.max(
      0,
      LOOKS.findIndex(([above]) => share > above),
    );
    if (look > this.look) this.crumble();
    this.look = look;
    const name = LOOKS[look]?.[1];
    for (const child of this.wallNode?.children ?? []) child.active = child.name === name && !this.isGone;
  }

  private crumble(): void {
    const home = this.wallNode?.parent;
    if (!home) return;
    const effect = new SpineMovie(home);
    effect.setPosition(0, MIDDLE_Y);
    effect.init(CRUMBLE, 'effect', 'idle');
    this.sounds.play('wallBreak', { sound: 'wallBreak' });
    this.shake(BREAK_STRENGTH);
  }

  /** Removes the fallen wall. */
  activeFalse(): void {
    this.isGone = true;
    this.crumble();
    this.updateWallBloodView();
  }

  attacked(): void {
    if (this.moveFrame >= SHAKE_FRAMES) this.shake();
  }

  /** Shakes sideways and down, never up. */
  private shake(strength = 1): void {
    const speed = strength * (1 + effectRandom.next());
    const angle = Math.PI * (0.5 + effectRandom.next());
    this.speedX = speed * Math.sin(angle);
    this.speedY = speed * Math.cos(angle);
    this.moveFrame = 0;
  }

  run(): void {
    if (this.moveFrame >= SHAKE_FRAMES) return;
    this.moveFrame++;
    const way = Math.min(this.moveFrame, SHAKE_FRAMES - this.moveFrame);
    this.wallNode?.setPosition(way * this.speedX, way * this.speedY);
  }
}
