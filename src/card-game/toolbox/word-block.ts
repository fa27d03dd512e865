import { Helper_WordBlock } from '../../core/words/helper-word-block.ts';
import { registerHelper } from '../ground/records.ts';
import { DelStr } from './plain-texts.ts';

const WIDE = [
  [192, 222],
  [224, 238],
  [240, 247],
] as const;
/** How many positions a character code takes: 1, or 2 to 4 for the ranges of `WIDE`. */
const widthOf = (code: number) => WIDE.findIndex(([first, last]) => code >= first && code <= last) + 2;

/** The live game's word filter, with checks that ignore punctuation between letters. */
export class CardWordBlock extends Helper_WordBlock {
  /** Checks a text without its punctuation. Used for the camp's texts. */
  HasBlockWordsByDelStr(text: string): Promise<boolean> {
    return this.HasBlockWords(DelStr(text));
  }

  // Not called in this client

  /** Removes all but the letters, digits and Chinese characters that names may hold. */
  DelCode(text: string): string {
    return text.replace(/[^A-Za-z0-9\u4e00-\u9fa5]/g, '');
  }

  /** True unless the second character is a letter or a digit. */
  CheckChar(text: string): boolean {
    return !/^.[A-Za-z0-9\u00e0-\u00ef]/s.test(text);
  }

  showStar(text: string): string {
    return '*'.repeat(this.widthSingle(text));
  }

  /** Width of a text without its first letter. A text with a full stop counts as an address, with a width of 6. */
  widthSingle(text: string): number {
    let width = 0;
    for (let at = 1; at <= text.length; at += widthOf(text.charCodeAt(at))) {
      if (text[at] === '.') return 6;
      width++;
    }
    return width;
  }

  /** Masks the characters that links are made of. */
  ShieldHref(text: string): string {
    return text.replace(/[(-{#}]/g, '***');
  }
}

registerHelper('WordBlockHelper', CardWordBlock);

declare module '../ground/app.ts' {
  interface CardHelpers {
    WordBlockHelper: CardWordBlock;
  }
}
