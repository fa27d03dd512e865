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
import { withoutDrawing } from './without-drawing.ts';

/** Frames after which a search ends without success: half an hour of the game. */
const PATIENCE = 100_000;
/** Frames between two pauses in which the page can receive messages. */
const BREATH = 10;
const SIGN_IN: LinkState[] = ['choosing', 'opening', 'signing in', 'loading'];

/** A position in the page in CSS pixels, and the game's time in seconds at which a node was there. */
export interface Place {
  x: number;
  y: number;
  time: number;
}

/** The part of `Game` that runs inside the page. */
const inside = {
  /**
   * Finds the topmost visible node of this name, or with this text in it, and returns its centre. `isForTap`: null if
   * another node covers it, such as a closing pop-up. `row`: a text at the same height, if a list contains several
   * such nodes.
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

  /** Runs the game fast until a node shows. */
  hurry: (what: string, isForTap = false) => fly(() => inside.find(what, isForTap) !== null),

  /** Runs the game fast for a number of seconds. */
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

  /** Marks the stage as changed, so that the next frame is drawn: a still screen isn't drawn again. */
  repaint(): void {
    stage.x++;
    stage.x--;
  },

  /** All visible texts in nodes of this name. */
  read(name: string): string[] {
    const nodes = [...stage.descendants()].filter((node) => node.name === name && node.activeInHierarchy);
    return nodes
      .flatMap((node) => [node, ...node.descendants()])
      .flatMap((node) => (node.activeInHierarchy && node.getComponent(TextLook)?.text) || []);
  },
};

const fly = (isThere: () => boolean) =>
  withoutDrawing(async () => {
    for (let frames = 0; !isThere(); frames += BREATH) {
      if (frames >= PATIENCE) throw new Error('waited in vain');
      for (let i = 0; i < BREATH; i++) clock.step(1 / clock.frameRate);
      // A sign-in has time limits, and its servers run at normal speed.
      const isSigningIn = SIGN_IN.includes(GameSocket.Ins.state);
      await new Promise((resolve) =>
        setTimeout(resolve, isSigningIn ? (1000 * BREATH) / clock.frameRate : 0),
      );
    }
  });

/** Visible nodes of this name, or with this text in them, the topmost last. */
const shown = (what: string) =>
  [...stage.descendants()].filter(
    (node) =>
      (node.name === what || node.getComponent(TextLook)?.text.includes(what)) && node.activeInHierarchy,
  );

/** Whether a tap on a node counts for another one: texts belong to their button, and everything in a row to the row. */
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
