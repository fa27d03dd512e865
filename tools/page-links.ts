import { readdirSync, readFileSync } from 'node:fs';
import type { HtmlTagDescriptor, Plugin, Rolldown } from 'vite';

interface Options {
  /** Folder of the built bundles. */
  folder: string;
  /** Beginnings of the paths of files that the first picture needs. */
  first: readonly string[];
  /** Like `first`, for files that are needed right after it. */
  next: readonly string[];
  /** Files whose code the page imports dynamically at its start. */
  modules: readonly string[];
  /** Whether browsers may cache the files: the index files then get a mark of the release. */
  isCached: boolean;
}

/**
 * Lets the built page request the files of its start together. Otherwise it asks for each only when the one before has
 * arrived, which takes long on a slow connection. The links of `modules` and `next` stay inactive until `src/main.ts`
 * runs.
 */
export function pageLinks({ folder, first, next, modules, isCached }: Options): Plugin {
  return {
    name: 'page-links',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(_, { bundle = {} }) {
        // Changes with the content
        const release = isCached ? readFileSync(`${folder}/stamp`, 'utf8').slice(0, 10) : '';
        const files = filesIn(folder);
        const addresses = (starts: readonly string[]) =>
          starts
            .flatMap((start) => files.filter((file) => file.startsWith(start)))
            .map((file) => `bundles/${file}${release && file.endsWith('/index.json') ? `?${release}` : ''}`);
        const tags: HtmlTagDescriptor[] = [
          { tag: 'meta', attrs: { name: 'release', content: release } },
          ...addresses(first).map((href) => link({ rel: 'preload', as: 'fetch', href })),
          ...chunksOf(bundle, modules).map((file) =>
            link({ 'data-rel': 'modulepreload', href: `./${file}` }),
          ),
          ...addresses(next).map((href) => link({ 'data-rel': 'preload', as: 'fetch', href })),
        ];
        // Behind the page's own script, which is needed first
        return tags.map((tag) => ({ ...tag, injectTo: 'head' }));
      },
    },
  };
}

const link = (attrs: Record<string, string>): HtmlTagDescriptor => ({
  tag: 'link',
  attrs: { crossorigin: true, ...attrs },
});

/** All files by their path in the folder, those at the top of a bundle first. */
function filesIn(folder: string): string[] {
  const entries = readdirSync(folder, { recursive: true, withFileTypes: true });
  const paths = entries
    .filter((entry) => entry.isFile())
    .map(({ parentPath, name }) => `${parentPath}/${name}`.replaceAll('\\', '/').slice(folder.length + 1));
  const depth = (path: string) => path.split('/').length;
  return paths.sort((a, b) => depth(a) - depth(b));
}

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
