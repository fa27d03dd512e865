import { ResTablesConfig } from '../../config/ResTablesConfig.ts';

/** Checks what players write before it is sent, against the censor lists in the tables. */
export class MaskWordManager {
  private static instance: MaskWordManager | null = null;

  /** The tables must have been loaded. */
  static getInstance(): MaskWordManager {
    MaskWordManager.instance ??= new MaskWordManager();
    return MaskWordManager.instance;
  }

  private readonly words = ResTablesConfig.Ins.getTableAllMaskWord().filter(Boolean);
  /** For longer texts: fewer words. */
  private readonly words2 = ResTablesConfig.Ins.getTableAllMaskWord2().filter(Boolean);

  /** For names and chat lines. "[E" begins an emoji: such a line is let through. */
  checkMaskWordToBool(text: string): boolean {
    return !text.includes('[E') && this.words.some((word) => text.includes(word));
  }

  /** For declarations and notices. */
  checkMaskWordToBool2(text: string): boolean {
    return this.words2.some((word) => text.includes(word));
  }

  checkMaskWordToStr(text: string): string {
    return this.words.reduce((masked, word) => masked.replaceAll(word, '*'), text);
  }
}
