import type { Node } from '../../../engine/node/node.ts';

/** The light behind a card: the better its feature gem, the brighter it is. */
export class Shine {
  static make(node: Node): Shine {
    return new Shine(node);
  }

  private constructor(private readonly node: Node) {}

  /** Sets the brightness; 0 hides the light. */
  Show(level: number): void {
    const { node } = this;
    node.active = level > 0;
    node.opacity = 105 + 50 * level;
    node.setScale(0.7 + 0.15 * level);
  }
}
