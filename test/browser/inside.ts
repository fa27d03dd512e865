import { APP } from '../../src/core/app.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import { centerOf, topmostAt } from '../../src/engine/input/hit-test.ts';
import { takesTouches } from '../../src/engine/input/touches.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { stage } from '../../src/engine/node/scene.ts';
import { screen } from '../../src/engine/platform/screen.ts';
import { TextLook } from '../../src/engine/text/text-look.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import type { LinkState } from '../../src/net/socket/link-state.ts';
import type { BIZBase } from '../../src/ui/controller/biz-base.ts';
import { unseen } from './unseen.ts';

/** Frames after which nobody believes any more that something will show: half an hour. */
const PATIENCE = 100_000;
/** Frames in a row: between them the page hears from the network. */
const BREATH = 10;
const SIGN_IN: LinkState[] = ['choosing', 'opening', 'signing in', 'loading'];

/** A position in the page in CSS pixels, and the game's time in seconds at which a node was there. */
export interface Place {
  x: number;
  y: number;
  time: number;
}

/** For the side of a test that runs inside the game's page. */
const inside = {
  /**
   * Where in the window the middle of a shown node is: of the topmost one with that name, or that text in it. One that
   * is to be tapped must not lie behind something else, such as a pop-up that is still closing. `row`: what stands at
   * the same height, where a list has several.
   */
  find(what: string, isForTap = false, row = ''): Place | null {
    const height = row ? shown(row).at(-1)?.worldPosition.y : 0;
    if (height === undefined) return null;
    const away = (node: Node) => (row ? Math.abs(node.worldPosition.y - height) : 0);
    const found = shown(what).reduceRight<Node | null>(
      (best, node) => (best && away(best) <= away(node) ? best : node),
      null,
    );
    if (!found) return null;
    const { x, y } = centerOf(found);
    if (isForTap && !isOneOf(topmostAt(stage, x, y, takesTouches), found)) return null;
    const { left, top } = document.querySelector('#game')!.getBoundingClientRect();
    return { x: left + x * screen.scale, y: top + (screen.height - y) * screen.scale, time: clock.time };
  },

  /** Lets the game's time fly until that shows. */
  hurry: (what: string, isForTap = false) => fly(() => inside.find(what, isForTap) !== null),

  /** Lets so many seconds of it fly. */
  pass(seconds: number): Promise<void> {
    const end = clock.time + seconds;
    return fly(() => clock.time >= end);
  },

  /** Closes all pop-ups over the current screen, and returns how many were open. */
  closePopUps(): number {
    const screen = APP.BIZ.Focus as BIZBase;
    const { length } = screen.activeBranches();
    if (length) screen.CloseAllAddtive();
    return length;
  },

  /** A still screen is drawn once, and may have been while nobody looked. */
  repaint(): void {
    stage.x++;
    stage.x--;
  },

  /** All texts in the shown nodes with that name. */
  read(name: string): string[] {
    const nodes = [...stage.descendants()].filter((node) => node.name === name && node.activeInHierarchy);
    return nodes
      .flatMap((node) => [node, ...node.descendants()])
      .flatMap((node) => (node.activeInHierarchy && node.getComponent(TextLook)?.text) || []);
  },
};

const fly = (isThere: () => boolean) =>
  unseen(async () => {
    for (let frames = 0; !isThere(); frames += BREATH) {
      if (frames >= PATIENCE) throw new Error('waited in vain');
      for (let i = 0; i < BREATH; i++) clock.step(1 / clock.frameRate);
      // A sign-in has only so much time, and its servers don't fly.
      const isSigningIn = SIGN_IN.includes(GameSocket.Ins.state);
      await new Promise((resolve) =>
        setTimeout(resolve, isSigningIn ? (1000 * BREATH) / clock.frameRate : 0),
      );
    }
  });

/** By its name or a text in it, the topmost last. */
const shown = (what: string) =>
  [...stage.descendants()].filter(
    (node) =>
      (node.name === what || node.getComponent(TextLook)?.text.includes(what)) && node.activeInHierarchy,
  );

/** A button is tapped by its text, a list's row by anything in it. */
function isOneOf(touched: Node | null, meant: Node): boolean {
  for (let node: Node | null = meant; node; node = node.parent) {
    if (node === touched) return true;
  }
  return false;
}

declare global {
  interface Window {
    inside: typeof inside;
  }
}
window.inside = inside;
