import { readdirSync } from 'node:fs';
import type { Plugin } from 'vite';

/**
 * Lets the built page request the files of a bundle together with its code, which otherwise asks for them only when it
 * runs. The bundle is needed for the first picture.
 */
export function preloadLinks(folder: string, bundle: string): Plugin {
  return {
    name: 'preload-links',
    apply: 'build',
    transformIndexHtml: () =>
      readdirSync(`${folder}/${bundle}`, { recursive: true, withFileTypes: true })
        .filter((entry) => entry.isFile())
        .map(({ parentPath, name }) => ({
          tag: 'link',
          attrs: {
            rel: 'preload',
            as: 'fetch',
            crossorigin: true,
            href: `bundles${`${parentPath}/${name}`.replaceAll('\\', '/').slice(folder.length)}`,
          },
        })),
  };
}
