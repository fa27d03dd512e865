/*
 * Finds and masks forbidden words in a text. The checks share one promise for the list, so
 * simultaneous first calls load it only once, and both the yes-or-no check and the masking build
 * on the same search.
 */
import { resourceManager } from '../resources/resource-manager.ts';

/** The forbidden words of the login bundle. The list is loaded when it is first needed. */
export class WordsBlockHelper {
  private static words: Promise<string[]> | null = null;

  /** The forbidden words that the text contains. */
  static async haveBlockWords(text: string): Promise<string[]> {
    WordsBlockHelper.words ??= loadWords().catch((error) => {
      // Forgets a failed load, so the next call tries again; the current callers still get the
      // error.
      WordsBlockHelper.words = null;
      throw error;
    });
    return (await WordsBlockHelper.words).filter((word) => word && text.includes(word));
  }

  static async HasBlockWords(text: string): Promise<boolean> {
    return (await WordsBlockHelper.haveBlockWords(text)).length > 0;
  }

  static async ConvertToFilterWords(text: string): Promise<string> {
    return maskWords(text, await WordsBlockHelper.haveBlockWords(text));
  }
}

/**
 * Words must not be empty, since `replaceAll` would insert asterisks between all characters.
 */
export function maskWords(text: string, words: Iterable<string>): string {
  let masked = text;
  for (const word of words) masked = masked.replaceAll(word, '***');
  return masked;
}

async function loadWords(): Promise<string[]> {
  const { resPrefabLogin } = resourceManager;
  const { NameList } = await resPrefabLogin.loadForbiddenWords();
  resPrefabLogin.releaseForbiddenWords();
  return NameList;
}
