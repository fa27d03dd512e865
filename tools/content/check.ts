import { buildContent } from './build.ts';

/** What is wrong with the content, one line each. */
export async function checkContent(): Promise<string[]> {
  try {
    await buildContent();
  } catch (error) {
    return [String(error)];
  }
  return [];
}
