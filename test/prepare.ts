import { rmSync } from 'node:fs';
import { prepare } from '../tools/prepare.ts';
import { PASTS } from './pasts-folder.ts';

/** Before the first test: what changed in the messages and in the content is built. */
export async function setup(): Promise<void> {
  rmSync(PASTS, { recursive: true, force: true });
  await prepare();
}
