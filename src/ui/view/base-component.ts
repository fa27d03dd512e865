import { Component } from '../../engine/node/component.ts';
import type { BIZBase } from '../controller/biz-base.ts';
import { type Bound, bindParts, type Parts } from './parts.ts';

/** A component whose fields are parts of its view. It can pass each frame on to a controller. */
export class BaseComponent extends Component {
  /** Parts by name, found when the component loads. See `withParts`. */
  static readonly parts: Parts = {};

  bizManager: BIZBase | null = null;

  override onLoad(): void {
    Object.assign(this, bindParts(this.node, (this.constructor as typeof BaseComponent).parts));
  }

  setCurrBiz(controller: BIZBase | null): void {
    this.bizManager = controller;
  }

  override update(seconds: number): void {
    this.bizManager?.OnUpdate?.(seconds);
  }

  override lateUpdate(seconds: number): void {
    this.bizManager?.OnLateUpdate?.(seconds);
  }

  override onDestroy(): void {
    this.bizManager?.OnDestroy?.();
  }

  Close(): void {
    this.node.destroy();
  }

  // Not called in this client

  /** Removes the view from the screen without destroying it. */
  TurnOff(): void {
    this.node.removeFromParent();
  }
}

/** Rejects parts with the name of an existing field. */
type Free<P, Base> = { [K in keyof P]: K extends keyof Base ? never : P[K] };

/**
 * Makes a base class with these parts as fields:
 *
 *     class RoleHead extends withParts(BaseComponent, { head: Sprite, level: Label }) {
 *       show(role: PlayerRole): void {
 *         this.level.text = String(role.level);
 */
export function withParts<Base extends BaseComponent, P extends Parts>(
  base: new () => Base,
  parts: P & Free<P, Base>,
): (new () => Base & Bound<P>) & { readonly saved: readonly string[] } {
  const type = class extends (base as new () => BaseComponent) {
    static readonly parts: Parts = parts;
  };
  return type as never;
}
