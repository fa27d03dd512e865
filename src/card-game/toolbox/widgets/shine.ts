import type { Node } from '../../../engine/node/node.ts';

/** The light behind somebody who wears a good feature gem. */
export class Shine {
  static make(node: Node): Shine {
    return new Shine(node);
  }

  private constructor(private readonly node: Node) {}

  /** 0 for none at all. */
  Show(level: number): void {
    const { node } = this;
    node.active = level > 0;
    node.opacity = 105 + 50 * level;
    node.setScale(0.7 + 0.15 * level);
  }
}
