import { ResTablesConfig } from '../../config/res-tables-config.ts';

/**
 * Checks chat messages, names and guild texts against the forbidden words (`content/words.ts`). The client doesn't
 * send a text that contains one, and tells the player.
 */
export class MaskWordManager {
  private static instance: MaskWordManager | null = null;

  /** The tables must have been loaded before. */
  static getInstance(): MaskWordManager {
    MaskWordManager.instance ??= new MaskWordManager();
    return MaskWordManager.instance;
  }

  private readonly words = ResTablesConfig.Ins.getTableAllMaskWord().filter(Boolean);
  /** The shorter list, for longer texts. */
  private readonly words2 = ResTablesConfig.Ins.getTableAllMaskWord2().filter(Boolean);

  /** For names and chat messages. A message with an emoji ("[E…") is always allowed. */
  checkMaskWordToBool(text: string): boolean {
    return !text.includes('[E') && this.words.some((word) => text.includes(word));
  }

  /** For guild declarations and notices. */
  checkMaskWordToBool2(text: string): boolean {
    return this.words2.some((word) => text.includes(word));
  }

  // Not called in this client

  checkMaskWordToStr(text: string): string {
    return this.words.reduce((masked, word) => masked.replaceAll(word, '*'), text);
  }
}
