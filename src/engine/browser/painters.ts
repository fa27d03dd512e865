/*
 * Picks the class that draws a component by testing the component's own class, and returns that
 * class unconstructed, to be created with the component and its node view.
 */
import { Graphics } from '../look/graphics.ts';
import { Mask } from '../look/mask.ts';
import { Sprite } from '../look/sprite.ts';
import { Skeleton } from '../motion/skeleton.ts';
import type { Component } from '../node/component.ts';
import { TextLook } from '../text/text-look.ts';
import { FigurePainter } from './figure-painter.ts';
import { GraphicsPainter } from './graphics-painter.ts';
import { MaskPainter } from './mask-painter.ts';
import type { NodeView } from './node-view.ts';
import { NumberPainter } from './number-painter.ts';
import type { Painter } from './painter.ts';
import { SpritePainter } from './sprite-painter.ts';
import { TextPainter } from './text-painter.ts';

// biome-ignore lint/suspicious/noExplicitAny: each painter takes its own component type, which painterFor has checked
export type PainterClass = new (component: any, view: NodeView) => Painter;

/** Returns null for a component that draws nothing. */
export function painterFor(component: Component): PainterClass | null {
  // `instanceof` also matches subclasses and the first match wins, so a class derived from another
  // one tested here must be tested before it.
  if (component instanceof Sprite) return SpritePainter;
  // `isNumber` is read only during this call: if it changes later, the painter class already
  // returned stays the same.
  if (component instanceof TextLook) return component.isNumber ? NumberPainter : TextPainter;
  if (component instanceof Skeleton) return FigurePainter;
  if (component instanceof Mask) return MaskPainter;
  if (component instanceof Graphics) return GraphicsPainter;
  return null;
}
