import { maskWords, WordsBlockHelper } from './words-block-helper.ts';

declare module '../app.ts' {
  interface Helpers {
    WordBlockHelper: Helper_WordBlock;
  }
}

/**
 * Checks names in the card game against the forbidden words from the server and those of the login bundle. The live
 * game uses `MaskWordManager`.
 */
export class Helper_WordBlock {
  private readonly serverData = new Set<string>();

  async HasBlockWords(text: string): Promise<boolean> {
    const isBlocked = [...this.serverData].some((word) => text.includes(word));
    return isBlocked || WordsBlockHelper.HasBlockWords(text);
  }

  /** Whether a name contains forbidden characters: ASCII other than letters and digits, or rare Chinese characters. */
  SpecialCharacters(text: string): boolean {
    return /[^A-Za-z0-9\u0080-\uffff]|[\u4000-\u4dff\u9fa6-\u9fff]/.test(text);
  }

  // Not called in this client

  SetData(added: readonly string[] = [], removed: readonly string[] = []): void {
    for (const word of added) if (word) this.serverData.add(word);
    for (const word of removed) this.serverData.delete(word);
  }

  ConvertToFilterWords(text: string): Promise<string> {
    return WordsBlockHelper.ConvertToFilterWords(maskWords(text, this.serverData));
  }
}
