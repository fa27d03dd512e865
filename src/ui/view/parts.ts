import type { Component } from '../../engine/node/component.ts';
import { Node } from '../../engine/node/node.ts';
import { nameOfComponent } from '../../engine/node/registry.ts';

/** Called for each part of a view that is missing, or whose name occurs twice. */
export type Report = (problem: string) => void;

/** Makes a part from a node: a widget, `cell(…)`, `rows(…)` or `copies(…)`. */
export interface PartMaker<T> {
  make(node: Node, report: Report): T;
}

/** A class that extends `madeOf(…)`. */
type Made<T> = new (node: Node, ui: never) => T;
type ComponentType = abstract new () => Component;
type Single = typeof Node | ComponentType | PartMaker<unknown>;

/**
 * A part of a view that code uses: a node, a component on it or a widget. A list stands for nodes with numbered
 * names.
 */
export type Part = Single | readonly [Single] | At<Single | readonly [Single]>;
export type Parts = Readonly<Record<string, Part>>;

type Found<P> = P extends typeof Node
  ? Node
  : P extends abstract new () => infer C
    ? C
    : P extends Made<infer T>
      ? T
      : P extends PartMaker<infer T>
        ? T
        : P extends At<infer Inner>
          ? Found<Inner>
          : P extends readonly [infer Each]
            ? Found<Each>[]
            : never;

export type Bound<P extends Parts> = { readonly [K in keyof P]: Found<P[K]> };

class At<P> {
  constructor(
    readonly path: string,
    readonly part: P,
  ) {}
}

/**
 * Declares a part by its path instead of its name, for names that occur twice or another field name. "" is the root.
 */
export const at = <P extends Single | readonly [Single]>(path: string, part: P): At<P> => new At(path, part);

/**
 * Finds the parts of a view or cell by their nodes' names: `{ title: Label, btnGet: Button }`. A name must occur only
 * once. `{ star: [Sprite] }` finds "star0", "star1" and so on, or starts at 1. Missing parts are reported and left
 * out.
 */
export function bindParts<P extends Parts>(root: Node, parts: P, report: Report = console.error): Bound<P> {
  const finder = new Finder(root, report);
  const bound: Record<string, unknown> = {};
  for (const name in parts) bound[name] = finder.find(name, parts[name]!);
  return bound as Bound<P>;
}

/**
 * Makes a base class for a widget: a class with a node and its parts. Views declare it like a component, for example
 * `{ plate: QualityPlate }`:
 *
 *     class QualityPlate extends madeOf({ plate: at('', Sprite), text: Label }) {
 *       Show(quality: number): void {
 *         this.ui.text.text = GetQualityName(quality);
 */
export function madeOf<P extends Parts>(parts: P) {
  return class {
    static make<T>(this: new (node: Node, ui: Bound<P>) => T, node: Node, report?: Report): T {
      return new this(node, bindParts(node, parts, report));
    }

    constructor(
      readonly node: Node,
      protected readonly ui: Bound<P>,
    ) {}
  };
}

/** Like `bindParts`, but searches each node only once, for cells that lists reuse. */
export function cachedParts<P extends Parts>(parts: P): (node: Node, report?: Report) => Bound<P> {
  const known = new WeakMap<Node, Bound<P>>();
  return (node, report) => {
    let bound = known.get(node);
    if (!bound) {
      bound = bindParts(node, parts, report);
      known.set(node, bound);
    }
    return bound;
  };
}

class Finder {
  private readonly named = new Map<string, Node | 'several'>();

  constructor(
    private readonly root: Node,
    private readonly report: Report,
  ) {
    const { named } = this;
    for (const node of root.descendants()) named.set(node.name, named.has(node.name) ? 'several' : node);
  }

  find(name: string, part: Part): unknown {
    if (!(part instanceof At)) return this.findBy((each) => this.named.get(each), name, part);
    return this.findBy((path) => this.root.find(path) ?? undefined, part.path, part.part);
  }

  private findBy(
    find: (name: string) => Node | 'several' | undefined,
    name: string,
    part: Single | readonly [Single],
  ): unknown {
    const one = (each: string, type: Single) => {
      const node = find(each);
      if (node === undefined) return this.fail(`lacks "${each}"`);
      if (node === 'several') return this.fail(`has several nodes "${each}": use at('path', …)`);
      return this.make(node, type);
    };
    if (!isList(part)) return one(name, part);
    const found: unknown[] = [];
    for (let i = find(`${name}0`) ? 0 : 1; find(name + i); i++) found.push(one(name + i, part[0]));
    return found.length ? found : (this.fail(`lacks "${name}1"`) ?? []);
  }

  private make(node: Node, part: Single): unknown {
    if (part === Node) return node;
    if ('make' in part) return part.make(node, this.report);
    return (
      node.getComponent(part as ComponentType) ??
      this.fail(`lacks a ${nameOfComponent(part)} on "${node.name}"`)
    );
  }

  private fail(problem: string): null {
    this.report(`view "${this.root.name}" ${problem}`);
    return null;
  }
}

const isList = (part: Single | readonly [Single]): part is readonly [Single] => Array.isArray(part);
