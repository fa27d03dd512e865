import type { Named } from '../../../src/engine/assets/asset.ts';
import type { AssetRef, ComponentData, NodeRef } from '../../../src/engine/assets/node-data.ts';
import type { Graphics } from '../../../src/engine/look/graphics.ts';
import type { Mask } from '../../../src/engine/look/mask.ts';
import type { Sprite } from '../../../src/engine/look/sprite.ts';
import type { Skeleton } from '../../../src/engine/motion/skeleton.ts';
import type { Component } from '../../../src/engine/node/component.ts';
import type { Node } from '../../../src/engine/node/node.ts';

/** Components by the name that they are registered under. Add yours: then its settings are checked. */
export interface Components {
  Sprite: Sprite;
  Mask: Mask;
  Graphics: Graphics;
  Skeleton: Skeleton;
}

/** What a view may set on a component: its plain writable properties. */
export type Settings<T> = { [K in Exclude<WritableKeys<T>, keyof Component>]?: Stored<T[K]> } & {
  enabled?: boolean;
};

/** Assets, nodes and other components stand in a view by reference. */
type Stored<V> = V extends Named
  ? AssetRef
  : V extends Node | Component
    ? NodeRef
    : V extends readonly (infer Each)[]
      ? readonly Stored<Each>[]
      : V;

type WritableKeys<T> = {
  [K in keyof T]-?: T[K] extends (...args: never[]) => unknown
    ? never
    : Same<{ [P in K]: T[K] }, { -readonly [P in K]: T[K] }> extends true
      ? K
      : never;
}[keyof T];

type Same<A, B> = (<T>() => T extends A ? 1 : 2) extends <T>() => T extends B ? 1 : 2 ? true : false;

export function component<Name extends keyof Components>(
  name: Name,
  settings: Settings<Components[Name]> = {},
): ComponentData {
  return [name, settings];
}

export const asset = (address: string): AssetRef => ({ asset: address });
