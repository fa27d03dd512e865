/*
 * Checks each registered view against its prefab: the nodes and components that its class declares
 * as parts, and the paths that its options name. The views register when their modules are
 * imported, which must happen before `it.each` reads `View.all`, earlier than `beforeAll` runs.
 */
import { beforeAll, expect, it } from 'vitest';
import '../card-game/entry.ts';
import { ResLoadBase } from '../core/resources/res-load-base.ts';
import { componentByName } from '../engine/node/registry.ts';
import { until } from '../engine/testing.ts';
import type { BaseComponent } from '../ui/view/base-component.ts';
import { bindParts } from '../ui/view/parts.ts';
import { View } from '../ui/view/view.ts';
import { startGame } from './testing.ts';

beforeAll(async () => {
  await startGame();
});

it.each(View.all.map((view) => [view.options.name, view.options] as const))(
  '%s has all that its code uses',
  async (name, { load, pop, mask = 'mask', back = [] }) => {
    await until(load());
    const root = ResLoadBase.getNode(name)!;
    const problems: string[] = [];
    const { parts } = componentByName(name) as unknown as typeof BaseComponent;
    // Collects the problems instead of stopping at the first, so that a failure lists all that the
    // prefab lacks.
    bindParts(root, parts, (problem) => problems.push(problem));
    // A view that pops up also needs its dark background: with the default mask, the path is
    // `mask/Image`.
    const paths = [...back, ...(pop ? [pop, `${mask}/Image`] : [])];
    expect([...problems, ...paths.filter((path) => !root.find(path))]).toEqual([]);
  },
);
