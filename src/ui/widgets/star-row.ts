/*
 * Collects the stars among a node's direct children once, then sets the look of each whenever the
 * count changes.
 */
import type { Node } from '../../engine/node/node.ts';
import type { Report } from '../view/parts.ts';
import { ImageChange } from './image-change.ts';

/** A row of stars. `lit` sets how many are lit. */
export class StarRow {
  static make(node: Node, report: Report): StarRow {
    const stars = node.children.flatMap((child) => child.getComponent(ImageChange) ?? []);
    if (!stars.length) report(`"${node.name}" has no stars`);
    return new StarRow(node, stars);
  }

  private constructor(
    readonly node: Node,
    private readonly stars: readonly ImageChange[],
  ) {}

  set lit(count: number) {
    // Of three stars, a count of 2 gives the looks 1, 1, 0. Higher counts than stars light them
    // all.
    for (const [i, star] of this.stars.entries()) star.ShowImage(i < count ? 1 : 0);
  }
}
