import { LEAST_TEXT } from '../../content/style.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { stage } from '../../src/engine/node/scene.ts';
import { Label } from '../../src/engine/text/label.ts';
import { RichText } from '../../src/engine/text/rich-text.ts';

/** Finds texts that are too small to read. Measures them as they are drawn, including all scaling. */
export function smallTexts(node: Node = stage, scale = 1): string[] {
  if (!node.active || node.opacity === 0) return [];
  const whole = scale * Math.abs(node.scaleY);
  const text = node.getComponent(Label) ?? node.getComponent(RichText);
  const sizes = text?.enabled
    ? text.layout.runs.filter((run) => run.text.trim()).map((run) => run.style.size * whole)
    : [];
  const smallest = Math.min(...sizes);
  const below = node.children.flatMap((child) => smallTexts(child, whole));
  // A difference of half a unit isn't visible.
  return smallest < LEAST_TEXT - 0.5
    ? [`${node.parent?.name}/${node.name} "${text!.text}": ${smallest.toFixed(1)}`, ...below]
    : below;
}
