/*
 * Offers a panel of emojis and passes the number of the tapped one to a callback. `make` finds the
 * faces and registers their pictures for use in texts, `Bind` connects the touches, and `Open`
 * unfolds the panel, which hides again after a choice or a touch elsewhere.
 */
import {
  type Bound,
  bindParts,
  type Node,
  onClick,
  type Report,
  Sprite,
  textPictures,
  tween,
} from '../ui/index.ts';

const PARTS = { face: [Sprite] } as const;
const SECONDS = 0.3;

/** The emoji panel. Emojis are numbered from 1. */
export class EmojiPanel {
  static make(node: Node, report: Report): EmojiPanel {
    return new EmojiPanel(node, bindParts(node, PARTS, report));
  }

  private constructor(
    readonly node: Node,
    private readonly ui: Bound<typeof PARTS>,
  ) {
    // Messages show the same pictures.
    for (const [i, { picture }] of ui.face.entries()) textPictures.set(`face${i + 1}`, picture!);
  }

  /** A touch anywhere else in `view` closes the panel. */
  Bind(view: Node, onFace: (face: number) => void): void {
    view.on('capture-touch-start', (touch) => {
      if (!touch.isOver(this.node)) this.node.active = false;
    });
    for (const [i, face] of this.ui.face.entries()) {
      onClick(face, () => {
        // Hides the panel first, so it is already closed when `onFace` runs.
        this.node.active = false;
        onFace(i + 1);
      });
    }
  }

  Open(): void {
    this.node.active = true;
    // Without this reset a second opening would start at full height and show no movement.
    this.node.scaleY = 0;
    tween(this.node).to(SECONDS, { scaleY: 1 }, 'sineOut').start();
  }
}
