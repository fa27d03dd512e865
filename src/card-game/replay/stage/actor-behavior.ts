import { stopTweens, tween } from '../../../engine/clock/tween.ts';
import { WHITE } from '../../../engine/look/color.ts';
import { Skeleton } from '../../../engine/motion/skeleton.ts';
import type { Point } from '../../../engine/node/matrix.ts';
import type { Node } from '../../../engine/node/node.ts';
import type { Actor } from './actor.ts';
import { FIGURE } from './figures.ts';
import { makeNode } from './prefabs.ts';
import { SpineMove } from './spine-move.ts';

/** Colour of a fighter that has just been hit. */
const HIT_COLOR = 0xff9c86;
/** Scale of a fighter that uses a special skill. */
const SPECIAL_SCALE = 1.45;
/** Seconds of a figure's attack that are skipped: a weapon is already lifted, and hits with the timeline's blow. */
const SWING_START = 0.228;
/** Height of a jump for each second that it lasts. */
const JUMP_HEIGHT = 240;

/** Animates a fighter: `Mover` moves its carrier node across the field, tweens move its body relative to that. */
export class ActorBehavior {
  readonly Mover: SpineMove;
  private readonly body: Node;
  private readonly ring: Node;
  private readonly skeleton: Skeleton | null;
  /** Figures without a weapon strike with their whole body. */
  private readonly hasWeapon: boolean;
  /** Thrown off the field. */
  private isAway = false;

  constructor(private readonly actor: Actor) {
    const { GO, figure, growth, Camp, isPet } = actor;
    this.body = GO.getChild('body')!;
    this.ring = GO.getChild(`ring${Camp}`)!;
    this.ring.active = !isPet;
    this.ring.setScale(growth);
    const node = makeNode(`figure/${figure}`);
    node?.setParent(this.body);
    this.skeleton = node?.getComponent(Skeleton) ?? null;
    const { front, weapon } = this.skeleton?.figure?.points ?? {};
    this.hasWeapon = weapon !== undefined;
    const side = front && front[0] < 0 ? -1 : 1;
    this.Mover = new SpineMove(GO, node, FIGURE.scale * growth, side);
    this.Mover.Forward({ x: 0, y: 0 });
    this.Idle();
  }

  /** Height of the top of the figure's head, above its foot. */
  get height(): number {
    const figure = this.skeleton?.figure;
    const top = figure?.points.top?.[1] ?? figure?.height ?? 0;
    return top * FIGURE.scale * this.actor.growth;
  }

  // --- Animations by name

  /** Plays an animation that a timeline names. "atk1" and "rage" are made by code, others belong to the figure. */
  Action(name: string, loop: boolean): void {
    if (name === 'atk1') {
      this.Attack();
    } else if (name === 'rage') {
      this.Swell(SPECIAL_SCALE);
    } else {
      this.Swell(1);
      this.SetAnimation(name, loop);
    }
  }

  private SetAnimation(name: string, loop: boolean): void {
    // A blow ends by itself
    if (name === 'idle' && this.skeleton?.current()?.name === 'atk1') return;
    this.skeleton?.setAnimation(0, name, loop);
    if (!loop) this.skeleton?.addAnimation(0, 'idle', true);
  }

  Idle(): void {
    this.SetAnimation('idle', true);
  }

  /** Draws back and strikes towards the enemy: forwards from the own place, sideways beside a target. */
  Attack(): void {
    const { body, actor, Mover } = this;
    const { facing } = Mover;
    const { x, y } = actor.GO.x === actor.anchor.x ? actor.Front : { x: facing, y: 0 };
    this.rest();
    if (this.hasWeapon) {
      this.SetAnimation('atk1', false);
      this.skeleton!.current()!.time = SWING_START;
    }
    tween(body)
      .to(0.08, { x: -16 * x, y: -16 * y, angle: 9 * facing, scaleY: 0.92 }, 'quadOut')
      .to(0.07, { x: 34 * x, y: 34 * y, angle: -16 * facing, scaleY: 1.1 }, 'quadIn')
      .to(0.16, { x: 0, y: 0, angle: 0, scaleY: 1 }, 'quadOut')
      .start();
  }

  private Swell(size: number): void {
    if (size === this.Mover.size) return;
    this.actor.HeadInfo.lift((size - 1) * FIGURE.height * this.actor.growth);
    tween(this.Mover).to(0.16, { size }, 'backOut').start();
  }

  /** Hops after a victory. Fighters start one after the other. */
  Cheer(): void {
    const { body, actor } = this;
    actor.HeadInfo.isShown = false;
    this.Action('walk', true);
    this.rest();
    const hops = tween(body).delay(0.07 * actor.Pos);
    for (let i = 0; i < 2; i++) hops.to(0.15, { y: 42 }, 'quadOut').to(0.13, { y: 0 }, 'quadIn');
    hops.start();
  }

  DealHit(): void {
    const { body, skeleton } = this;
    this.rest();
    if (skeleton) skeleton.color = HIT_COLOR;
    const { y } = this.actor.Front;
    tween(body)
      .to(0.05, { y: -18 * y, scaleX: 1.14, scaleY: 0.84 }, 'quadOut')
      .call(() => {
        if (skeleton) skeleton.color = WHITE;
      })
      .to(0.16, { y: 0, scaleX: 1, scaleY: 1 }, 'backOut')
      .start();
  }

  Dizzy(): void {
    if (this.skeleton) this.skeleton.timeScale = 0.25;
  }

  Awake(): void {
    if (this.skeleton) this.skeleton.timeScale = 1;
  }

  DealDeath(): void {
    this.Awake();
    this.land();
    this.rest();
    this.skeleton?.setAnimation(0, 'dead');
    tween(this.ring).to(0.4, { opacity: 90 }).start();
  }

  Rise(): void {
    this.Idle();
    this.ring.opacity = 255;
    this.rest();
    this.body.y = 60;
    tween(this.body).to(0.5, { y: 0 }, 'bounceOut').start();
  }

  /** Fades the whole fighter, with its bar. One that was thrown off the field stays invisible. */
  fade(opacity: number): void {
    if (!this.isAway) tween(this.actor.GO).to(0.15, { opacity }).start();
  }

  private rest(): void {
    const { body } = this;
    stopTweens(body);
    body.setPosition(0, 0);
    body.setScale(1);
    body.angle = 0;
    if (this.skeleton) this.skeleton.color = WHITE;
  }

  // --- Moving

  /** Jumps to a point. */
  Move(to: Point, seconds: number, face: boolean): void {
    const { HeadInfo, anchor } = this.actor;
    // The life bar only shows at the fighter's own place, as it would cover a target
    const isHome = to.x === anchor.x && to.y === anchor.y;
    HeadInfo.isShown = false;
    this.Mover.Move(to, seconds, face, () => {
      HeadInfo.isShown = isHome && this.actor.isAlived;
      if (isHome) this.Mover.Forward({ x: 0, y: 0 });
    });
    this.rest();
    const height = Math.min(46, JUMP_HEIGHT * seconds);
    tween(this.body)
      .to(seconds / 2, { y: height }, 'quadOut')
      .to(seconds / 2, { y: 0 }, 'quadIn')
      .start();
  }

  // --- Knocked off the field, and back

  KnockFlyHide(): void {
    const { GO, Front } = this.actor;
    this.isAway = true;
    stopTweens(this.body);
    tween(this.body)
      .to(0.35, { y: -Front.y * 40 + 700, angle: 540 }, 'quadIn')
      .start();
    tween(GO).delay(0.3).to(0.1, { opacity: 0 }).start();
  }

  KnockFlyBack(): void {
    this.land();
    this.rest();
    this.body.y = 700;
    tween(this.body).to(0.45, { y: 0 }, 'bounceOut').start();
  }

  /** Makes a thrown fighter visible again. */
  private land(): void {
    if (!this.isAway) return;
    this.isAway = false;
    stopTweens(this.actor.GO);
    this.actor.GO.opacity = 255;
  }

  // Not called in this client

  KnockFly([x, y]: readonly number[], seconds: number, face: boolean, angle: number, scale: number): void {
    const { body } = this;
    this.rest();
    if (face) this.Mover.Forward({ x: x!, y: y! });
    tween(body).to(seconds, { x: x!, y: y!, angle, scaleX: scale, scaleY: scale }, 'quadOut').start();
  }
}
