import { FakeMiniGame } from '../../src/core/platform/minigame/testing.ts';
import { centerOf } from '../../src/engine/input/hit-test.ts';
import type { Node } from '../../src/engine/node/node.ts';

/**
 * Runs the built mini-game in a page as its platform does: scripts load by `require`, and everything else goes
 * through `FakeMiniGame`.
 */
const BASE = '/mini-package/';
document.querySelector('base')!.href = BASE;

const loaded = new Map<string, { exports: object }>();

function requireFrom(folder: string) {
  return (path: string): object => {
    const { href } = new URL(path, folder);
    const known = loaded.get(href);
    if (known) return known.exports;
    const request = new XMLHttpRequest();
    // Synchronous, as the platform loads the package's own files.
    request.open('GET', href, false);
    request.send();
    const module = { exports: {} };
    loaded.set(href, module);
    new Function('module', 'exports', 'require', request.responseText)(
      module,
      module.exports,
      requireFrom(href),
    );
    return module.exports;
  };
}

const fake = new FakeMiniGame();
Object.assign(globalThis, {
  miniGame: fake.runtime,
  fake,
  /** Centre of a node in the page, which has half the design's size. */
  placeOf(name: string): { x: number; y: number } | null {
    const { APP } = globalThis as unknown as { APP?: { GUI?: { Container: Node } } };
    const root = APP?.GUI?.Container;
    const node =
      root && [...root.descendants()].findLast((each) => each.name === name && each.activeInHierarchy);
    if (!node) return null;
    const { x, y } = centerOf(node);
    return { x: x / 2, y: (1334 - y) / 2 };
  },
});
requireFrom(new URL(BASE, location.href).href)('./game.js');
document.title = 'ready';
