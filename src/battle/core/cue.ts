import type { Label } from '../../engine/text/label.ts';

const FRAMES = 60;

/** A line of text that rises from the middle of the battle screen for 60 frames. A new text replaces the old one. */
export class Cue {
  private static label: Label;
  private static counts = 0;

  /** The label stays hidden until the first text. */
  static init(label: Label): void {
    Cue.label = label;
  }

  static addCue(text: string): void {
    const { label } = Cue;
    label.text = text;
    label.node.setPosition(0, 0);
    label.node.active = true;
    Cue.counts = 0;
  }

  /** Called in each engine frame, also while the battle is paused. */
  static run(): void {
    const { node } = Cue.label;
    if (!node.active) return;
    Cue.counts++;
    if (Cue.counts < FRAMES) node.y++;
    else node.active = false;
  }
}
