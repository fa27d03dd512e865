import { tween } from '../../../engine/clock/tween.ts';
import { type Color, WHITE } from '../../../engine/look/color.ts';
import { Skeleton } from '../../../engine/motion/skeleton.ts';
import type { Point } from '../../../engine/node/matrix.ts';
import type { Node } from '../../../engine/node/node.ts';
import type { Actor } from './actor.ts';
import { makeNode } from './prefabs.ts';

/** An effect's node. It stands or flies for its time, and is then reused. */
export class Emiter {
  /** Seconds left; 0 keeps the effect until `Recycle`. */
  duration = 0;
  trackTime = 0;
  isUse = true;
  private readonly skeletons: readonly Skeleton[];

  constructor(
    readonly node: Node,
    private readonly size: number,
  ) {
    this.skeletons = node.getComponentsInChildren(Skeleton);
  }

  /** Starts the effect's animation from its beginning. */
  Restart(color: Color): void {
    this.isUse = true;
    this.node.active = true;
    this.node.angle = 0;
    this.node.setScale(this.size);
    for (const skeleton of this.skeletons) {
      skeleton.color = color;
      skeleton.setAnimation(0, 'idle', true);
    }
  }

  /** Sets how long the effect lasts, and how long it flies. */
  SetTime(life: number, flight: number): void {
    this.duration = life;
    this.trackTime = flight;
  }

  /** Makes the effect face the same way as its caster. */
  SetForward(facing: number): void {
    this.node.scaleX = Math.abs(this.node.scaleX) * facing;
  }

  Rotate(degrees: number): void {
    this.node.angle = degrees;
  }

  /** Flies to a point, or stands there at once, moved by `offset`. */
  Launch({ x, y }: Point, offset: Point = { x: 0, y: 0 }): void {
    if (this.trackTime > 0) tween(this.node).to(this.trackTime, { x, y }).start();
    else this.node.setPosition(x + offset.x, y + offset.y);
  }

  Recycle(): void {
    this.isUse = false;
    this.duration = 0;
    if (this.node.isValid) this.node.active = false;
  }
}

/** Layers behind the fighters, among them, and in front of them. */
export type Layer = 'ground' | 'Area' | 'front';

/** Layers of effects. Others are drawn among the fighters. */
const LAYERS: Readonly<Record<string, Layer>> = {
  wave: 'ground',
  circle: 'ground',
  charge: 'ground',
  dust: 'ground',
  // Behind the fighters, so that it doesn't cover the one that is hit
  impact: 'ground',
  burst: 'ground',
  slash: 'front',
  hearts: 'front',
};

/** This effect is as large as the field, and doesn't grow with the fighters. */
const FIELD_EFFECT = 'wave';

/** Effects that take the colour of their caster. Others keep their own. */
const CASTER_COLORED: readonly string[] = ['slash', 'shot', 'wave', 'charge', 'clone'];

/** Creates effects by name and reuses them. */
export class BIZEmiterManager {
  private readonly cacheNode = new Map<string, Emiter[]>();

  /** `growth` is the size of effects on fighters. */
  constructor(
    private readonly layers: Readonly<Record<Layer, Node>>,
    private readonly growth: number,
  ) {}

  /** Shows effects at a point. "a$b" names two of them. */
  Achieve(names: string, { x, y }: Point, color: Color = WHITE): Emiter[] {
    return names.split('$').flatMap((name) => {
      const emiter = this.createEmiter(name, this.layers[LAYERS[name] ?? 'Area'], color);
      emiter?.node.setPosition(x, y);
      return emiter ?? [];
    });
  }

  /** Shows an effect on a node and moves with it. Without `life` it stays until `Recycle`. */
  Show(name: string, parent: Node, life = 0, color: Color = WHITE): Emiter | null {
    const emiter = this.createEmiter(name, parent, color);
    emiter?.node.setPosition(0, 0);
    emiter?.SetTime(life, 0);
    return emiter;
  }

  ShowCoin(actor: Actor, isHeads: boolean): Emiter | null {
    const emiter = this.Show(isHeads ? 'COIN_FRONT' : 'COIN_BACK', actor.GO, 0.6);
    emiter?.node.setPosition(0, 70 * this.growth);
    return emiter;
  }

  private createEmiter(name: string, parent: Node, color: Color): Emiter | null {
    const made = this.cacheNode.get(name) ?? [];
    this.cacheNode.set(name, made);
    let emiter = made.find(({ isUse }) => !isUse);
    if (!emiter) {
      const node = makeNode(`fight/${name}`);
      if (!node) return null;
      emiter = new Emiter(node, name === FIELD_EFFECT ? 1 : this.growth);
      made.push(emiter);
    }
    if (emiter.node.parent !== parent) emiter.node.setParent(parent);
    emiter.Restart(CASTER_COLORED.includes(name) ? color : WHITE);
    return emiter;
  }

  update(seconds: number): void {
    for (const made of this.cacheNode.values()) {
      for (const emiter of made) {
        if (!emiter.isUse || emiter.duration <= 0) continue;
        emiter.duration -= seconds;
        if (emiter.duration <= 0) emiter.Recycle();
      }
    }
  }
}
