import { rmSync } from 'node:fs';
import { prepare } from '../tools/prepare.ts';
import { PASTS } from './pasts-folder.ts';

/** Runs once before all tests: builds what has changed in the messages and content. */
export async function setup(): Promise<void> {
  rmSync(PASTS, { recursive: true, force: true });
  await prepare();
}
