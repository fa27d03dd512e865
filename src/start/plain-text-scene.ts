/*
 * Builds a scene in code from two nodes and a label, so it needs no bundle, and turns the first
 * tap on it into a resolved promise.
 */
import { Node } from '../engine/node/node.ts';
import { runScene } from '../engine/node/scene.ts';
import { screen } from '../engine/platform/screen.ts';
import { Label } from '../engine/text/label.ts';

/** Shows a text before any picture has loaded. Resolves when the player taps it. */
export function showPlainText(text: string): Promise<void> {
  const scene = new Node('BareScene');
  // With the origin in the corner, half the screen's size is its centre: on 750 × 1334, the text
  // stands at (375, 667).
  scene.setAnchor(0, 0);
  scene.setSize(screen.width, screen.height);
  const words = new Node('text');
  words.setPosition(screen.width / 2, screen.height / 2);
  scene.addChild(words);
  const label = words.addComponent(Label);
  Object.assign(label, { fontSize: 32, lineHeight: 56, text });
  runScene(scene);
  return new Promise((resolve) => scene.once('touch-end', () => resolve()));
}
