import { Helper_WordBlock } from '../../core/words/helper-word-block.ts';
import { lend } from '../ground/slots.ts';
import { DelStr } from './plain-texts.ts';

const WIDE = [
  [192, 222],
  [224, 238],
  [240, 247],
] as const;
/** How many letters one with this code stands for: 2, 3 or 4 for the wide ones. */
const widthOf = (code: number) => WIDE.findIndex(([first, last]) => code >= first && code <= last) + 2;

/** The live game's filter, which also sees through signs between the letters. */
export class CardWordBlock extends Helper_WordBlock {
  /** For what a whole camp reads. */
  HasBlockWordsByDelStr(text: string): Promise<boolean> {
    return this.HasBlockWords(DelStr(text));
  }

  // Not called in this client

  /** Only the letters, digits and ideographs that a name may hold. */
  DelCode(text: string): string {
    return text.replace(/[^A-Za-z0-9\u4e00-\u9fa5]/g, '');
  }

  /** Whether no letter or digit stands second. */
  CheckChar(text: string): boolean {
    return !/^.[A-Za-z0-9\u00e0-\u00ef]/s.test(text);
  }

  showStar(text: string): string {
    return '*'.repeat(this.widthSingle(text));
  }

  /** The first letter doesn't count. An address, which has a full stop, is as wide as six. */
  widthSingle(text: string): number {
    let width = 0;
    for (let at = 1; at <= text.length; at += widthOf(text.charCodeAt(at))) {
      if (text[at] === '.') return 6;
      width++;
    }
    return width;
  }

  /** Hides whatever a link could be made of. */
  ShieldHref(text: string): string {
    return text.replace(/[(-{#}]/g, '***');
  }
}

lend('WordBlockHelper', CardWordBlock);

declare module '../ground/app.ts' {
  interface CardHelpers {
    WordBlockHelper: CardWordBlock;
  }
}
