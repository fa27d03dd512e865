import { readdirSync, readFileSync } from 'node:fs';
import type { HtmlTagDescriptor, Plugin, Rolldown } from 'vite';

interface Options {
  /** Folder of the built bundles. */
  folder: string;
  /** The bundle of the first picture. */
  bundle: string;
  /** Files whose code the page imports dynamically at its start. */
  modules: readonly string[];
  /** Whether browsers may cache the files: the index files then get the release's hash. */
  isCached: boolean;
}

/**
 * Lets the built page request the first bundle and the game's code together with its first script, which otherwise
 * asks for them only when it runs.
 */
export function pageLinks({ folder, bundle, modules, isCached }: Options): Plugin {
  return {
    name: 'page-links',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(_, { bundle: output = {} }) {
        // Changes with the content
        const release = isCached ? readFileSync(`${folder}/stamp`, 'utf8').slice(0, 10) : '';
        const files = filesIn(`${folder}/${bundle}`).map((file) => {
          const address = `bundles/${bundle}/${file}`;
          return file === 'index.json' && release ? `${address}?${release}` : address;
        });
        return [
          ...(release ? [{ tag: 'meta', attrs: { name: 'release', content: release } }] : []),
          ...files.map((href) => link({ rel: 'preload', as: 'fetch', href })),
          ...chunksOf(output, modules).map((file) => link({ rel: 'modulepreload', href: `./${file}` }, 'head')),
        ];
      },
    },
  };
}

const link = (attrs: Record<string, string>, injectTo?: HtmlTagDescriptor['injectTo']): HtmlTagDescriptor => ({
  tag: 'link',
  attrs: { crossorigin: true, ...attrs },
  injectTo,
});

const filesIn = (folder: string): string[] =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map(({ parentPath, name }) => `${parentPath}/${name}`.replaceAll('\\', '/').slice(folder.length + 1));

/** The built files of these modules and of what they import, without those that the page's script imports itself. */
function chunksOf(output: Rolldown.OutputBundle, modules: readonly string[]): string[] {
  const chunks = Object.values(output).filter((part) => part.type === 'chunk');
  const reach = (isStart: (chunk: Rolldown.OutputChunk) => boolean) => {
    const reached = new Set(chunks.filter(isStart).map(({ fileName }) => fileName));
    for (const name of reached)
      for (const next of chunks.find(({ fileName }) => fileName === name)?.imports ?? []) reached.add(next);
    return reached;
  };
  const linked = reach(({ isEntry }) => isEntry);
  const wanted = reach(({ facadeModuleId }) => modules.some((file) => facadeModuleId?.endsWith(file)));
  return [...wanted].filter((file) => !linked.has(file));
}
