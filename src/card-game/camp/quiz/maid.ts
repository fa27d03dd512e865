import { HostLinesConfig } from '../../tables/camp.ts';
import type { CardFigure, Label } from '../../toolbox/index.ts';

/** What the hostess reacts to, as in the column `Occasion` of her lines. */
export enum Mood {
  Idel = 1,
  win = 2,
  Lose = 3,
  AllRight = 4,
  NotAllRight = 5,
}

/** Seconds between two lines. */
const BETWEEN_LINES = 3;

/** The quiz's hostess, an owl: plays an animation and says random lines for the present mood. */
export class Maid {
  private mood = Mood.Idel;

  constructor(
    private readonly figure: CardFigure,
    private readonly chat: Label,
  ) {
    figure.ShowFigure('owl');
  }

  setMood(mood: Mood): void {
    this.mood = mood;
    if (mood !== Mood.Idel) this.figure.Play(mood === Mood.Lose ? 'walk' : 'atk1');
    this.chat.unscheduleAllCallbacks();
    this.chat.schedule(() => this.talk(), BETWEEN_LINES);
    this.talk();
  }

  /** Shows a text until the mood changes. */
  say(text: string): void {
    this.chat.unscheduleAllCallbacks();
    this.chat.text = text;
  }

  private talk(): void {
    const lines = HostLinesConfig.rows().filter(({ Occasion }) => Occasion === this.mood);
    this.chat.text = pickLine(lines, Math.random())?.Content ?? '';
  }
}

/** Picks a random line by its weight. `luck` is a random number from 0 to 1. */
export function pickLine<Line extends { Weight: number }>(
  lines: readonly Line[],
  luck: number,
): Line | undefined {
  const all = lines.reduce((sum, { Weight }) => sum + Weight, 0);
  let left = Math.floor(luck * all);
  return lines.find(({ Weight }) => {
    if (Weight > left) return true;
    left -= Weight;
    return false;
  });
}
