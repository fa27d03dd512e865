import { toast as show } from '../../net/feedback.ts';

const SHORTEST = 1;
const LONGEST = 2;

/** Seconds in which a player notices and reads a text. */
const readingTime = (text: string): number => Math.max(SHORTEST, Math.min(LONGEST, 0.5 + text.length / 10));

/** Shows a short message, by default for as long as its text takes to read. */
export function toast(text: string, seconds = readingTime(text)): void {
  show(text, seconds);
}
