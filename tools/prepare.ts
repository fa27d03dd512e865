import { generateCodec } from './codec/generate.ts';
import { buildContent } from './content/build.ts';

/** Makes what is built from text: the codec's functions and the content's bundles. Unchanged parts cost nothing. */
export async function prepare(): Promise<void> {
  await generateCodec();
  await buildContent();
}
