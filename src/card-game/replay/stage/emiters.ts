import { tween } from '../../../engine/clock/tween.ts';
import { type Color, WHITE } from '../../../engine/look/color.ts';
import { Skeleton } from '../../../engine/motion/skeleton.ts';
import type { Point } from '../../../engine/node/matrix.ts';
import type { Node } from '../../../engine/node/node.ts';
import type { Actor } from './actor.ts';
import { makeNode } from './prefabs.ts';

/** One effect: it stands or flies for its time, and then waits to be used again. */
export class Emiter {
  /** Seconds left; 0 stays until somebody takes it away. */
  duration = 0;
  trackTime = 0;
  isUse = true;
  private readonly skeletons: readonly Skeleton[];

  constructor(readonly node: Node) {
    this.skeletons = node.getComponentsInChildren(Skeleton);
  }

  /** From its beginning. */
  Restart(color: Color): void {
    this.isUse = true;
    this.node.active = true;
    this.node.angle = 0;
    this.node.setScale(1);
    for (const skeleton of this.skeletons) {
      skeleton.color = color;
      skeleton.setAnimation(0, 'idle', true);
    }
  }

  /** Its life, and how long it flies. */
  SetTime(life: number, flight: number): void {
    this.duration = life;
    this.trackTime = flight;
  }

  /** As whoever sends it looks. */
  SetForward(facing: number): void {
    this.node.scaleX = Math.abs(this.node.scaleX) * facing;
  }

  Rotate(degrees: number): void {
    this.node.angle = degrees;
  }

  /** Stands there at once, a little off if it is told so; or flies there. */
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

/** Behind the fighters, among them, or before them. */
export type Layer = 'ground' | 'Area' | 'front';

/** Effects that lie on the ground, and those that nobody may hide. All others stand among the fighters. */
const LAYERS: Readonly<Record<string, Layer>> = {
  wave: 'ground',
  circle: 'ground',
  charge: 'ground',
  dust: 'ground',
  // Whoever is hit is seen before the light of it
  impact: 'ground',
  burst: 'ground',
  slash: 'front',
  hearts: 'front',
};

/** These shine in the light of whoever sends them; a blow is a blow. */
const LIT: readonly string[] = ['slash', 'shot', 'wave', 'charge', 'clone'];

/** Makes effects by their names, and keeps them for the next time. */
export class BIZEmiterManager {
  private readonly cacheNode = new Map<string, Emiter[]>();

  constructor(private readonly layers: Readonly<Record<Layer, Node>>) {}

  /** "a$b" are two, at the same place. */
  Achieve(names: string, { x, y }: Point, color: Color = WHITE): Emiter[] {
    return names.split('$').flatMap((name) => {
      const emiter = this.createEmiter(name, this.layers[LAYERS[name] ?? 'Area'], color);
      emiter?.node.setPosition(x, y);
      return emiter ?? [];
    });
  }

  /** On a node, with which it moves; without a time until it is taken away. */
  Show(name: string, parent: Node, life = 0, color: Color = WHITE): Emiter | null {
    const emiter = this.createEmiter(name, parent, color);
    emiter?.node.setPosition(0, 0);
    emiter?.SetTime(life, 0);
    return emiter;
  }

  ShowCoin(actor: Actor, isHeads: boolean): Emiter | null {
    const emiter = this.Show(isHeads ? 'COIN_FRONT' : 'COIN_BACK', actor.GO, 0.6);
    emiter?.node.setPosition(0, 70);
    return emiter;
  }

  private createEmiter(name: string, parent: Node, color: Color): Emiter | null {
    const made = this.cacheNode.get(name) ?? [];
    this.cacheNode.set(name, made);
    let emiter = made.find(({ isUse }) => !isUse);
    if (!emiter) {
      const node = makeNode(`fight/${name}`);
      if (!node) return null;
      emiter = new Emiter(node);
      made.push(emiter);
    }
    if (emiter.node.parent !== parent) emiter.node.setParent(parent);
    emiter.Restart(LIT.includes(name) ? color : WHITE);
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
