import { generateCodec } from './codec/generate.ts';
import { buildContent } from './content/build.ts';
import { listFeatures } from './features.ts';

/** Makes what is built from text: the codec's functions, the lists of features and the content's bundles. Unchanged parts cost nothing. */
export async function prepare(): Promise<void> {
  generateCodec();
  listFeatures();
  await buildContent();
}
