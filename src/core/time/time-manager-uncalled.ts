import * as words from './duration-words-uncalled.ts';
import { TimeManager } from './time-manager.ts';

Object.assign(TimeManager.prototype, words);

type Words = typeof words;

declare module './time-manager.ts' {
  interface TimeManager extends Words {}
}
