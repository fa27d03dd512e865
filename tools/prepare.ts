import { generateCodec } from './codec/generate.ts';
import { buildContent } from './content/build.ts';
import { listFeatures } from './features.ts';

/** Generates the codec, the import lists and the content's bundles. Skips parts whose sources haven't changed. */
export async function prepare(): Promise<void> {
  generateCodec();
  listFeatures();
  await buildContent();
}
