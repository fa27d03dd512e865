import type { Label } from '../../engine/text/label.ts';

const FRAMES = 60;

/** A line of text that rises from the middle of the battle; a new one takes its place. */
export class Cue {
  private static label: Label;
  private static counts = 0;

  /** Hidden as yet. */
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

  /** Each frame of the engine. */
  static run(): void {
    const { node } = Cue.label;
    if (!node.active) return;
    Cue.counts++;
    if (Cue.counts < FRAMES) node.y++;
    else node.active = false;
  }
}
