import type { Node } from '../../src/engine/node/node.ts';
import { stage } from '../../src/engine/node/scene.ts';
import { screen } from '../../src/engine/platform/screen.ts';
import { TextLook } from '../../src/engine/text/text-look.ts';

/** For the side of a test that runs inside the game's page. */
const inside = {
  /** Where in the window the middle of a shown node is: of the topmost one with that name, or that text in it. */
  find(what: string): { x: number; y: number } | null {
    let found: Node | null = null;
    for (const node of stage.descendants()) {
      const isMeant = node.name === what || node.getComponent(TextLook)?.text.includes(what);
      if (isMeant && node.activeInHierarchy) found = node;
    }
    if (!found) return null;
    const { anchorX, anchorY, width, height } = found;
    const { x, y } = found.toWorld((0.5 - anchorX) * width, (0.5 - anchorY) * height);
    const { left, top } = document.querySelector('#game')!.getBoundingClientRect();
    return { x: left + x * screen.scale, y: top + (screen.height - y) * screen.scale };
  },
};

declare global {
  interface Window {
    inside: typeof inside;
  }
}
window.inside = inside;
