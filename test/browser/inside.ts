import { APP } from '../../src/core/app.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { screen } from '../../src/engine/platform/screen.ts';
import { TextLook } from '../../src/engine/text/text-look.ts';

/** For the side of a test that runs inside the game's page. */
const inside = {
  /** Where the middle of an open view's node shows in the window; null while it doesn't. */
  middle(view: string, path: string): { x: number; y: number } | null {
    const node = find(view, path);
    if (!node) return null;
    const { x, y } = node.toWorld((0.5 - node.anchorX) * node.width, (0.5 - node.anchorY) * node.height);
    const { left, top } = document.querySelector('#game')!.getBoundingClientRect();
    return { x: left + x * screen.scale, y: top + (screen.height - y) * screen.scale };
  },

  textOf: (view: string, path: string) => find(view, path)?.getComponent(TextLook)?.text ?? null,
};

function find(view: string, path: string): Node | null {
  const node = APP.GUI?.Search(view, path);
  return node?.activeInHierarchy ? node : null;
}

declare global {
  interface Window {
    inside: typeof inside;
  }
}
window.inside = inside;
