/*
 * Builds the benchmark battle from plain PixiJS objects and returns a function that places them
 * for a given time. Positions, texts and counts come from `battle-scene.ts`, so that both versions
 * show the same load. Each call computes everything from `seconds` alone and keeps no state
 * between calls.
 */
import { BitmapText, Container, ImageSource, Rectangle, Sprite, Texture } from 'pixi.js';
import type { Picture } from '../../src/engine/assets/asset.ts';
import {
  BODY_HOP,
  BODY_SWAY,
  BULLETS,
  FIGURES,
  floatAt,
  HOP_SECONDS,
  NUMBERS,
  PARTS,
  placeAt,
} from './battle-scene.ts';

/**
 * The same pictures and movements as `battleScene`, drawn by PixiJS alone. Returns a function that moves them to a
 * point in time.
 */
export async function bareBattle(
  root: Container,
  shadow: Picture,
  body: Picture,
  bullet: Picture,
): Promise<(seconds: number) => void> {
  const image = new Image();
  image.src = body.page;
  await image.decode();
  // The one source serves all three pictures, so their frames must lie on the page of `body`.
  const source = new ImageSource({ resource: image, autoGenerateMipmaps: true });
  const sprite = (picture: Picture, width: number, height: number) => {
    const made = new Sprite(new Texture({ source, frame: new Rectangle(...picture.frame) }));
    made.anchor.set(0.5);
    made.setSize(width, height);
    return made;
  };
  const figures = Array.from({ length: FIGURES }, () => {
    const parts = PARTS.map(({ name, x, y, scaleX, scaleY, alpha }) => {
      const { width, height } = name === 'body' ? body : shadow;
      const part = sprite(name === 'body' ? body : shadow, width * scaleX, height * scaleY);
      // The shared positions count y upwards, PixiJS counts it downwards, hence the minus here and
      // below.
      part.position.set(x, -y);
      part.alpha = alpha;
      return part;
    });
    return { node: root.addChild(new Container({ children: parts })), parts };
  });
  const bullets = Array.from({ length: BULLETS }, () => root.addChild(sprite(bullet, 20, 20)));
  const style = { fontSize: 30, fill: 0xffffff, stroke: { color: 0x000000, width: 4 } };
  const numbers = Array.from({ length: NUMBERS }, () => {
    const text = new BitmapText({ text: '0', style });
    text.anchor.set(0.5);
    return root.addChild(text);
  });
  return (seconds) => {
    figures.forEach(({ node, parts }, i) => {
      const { x, y } = placeAt(i, seconds);
      node.position.set(x, -y);
      const phase = ((seconds / HOP_SECONDS + i / FIGURES) % 1) * 2 * Math.PI;
      // Goes from 0 at the start of a hop to -12 in its middle, which is 12 units up, and back.
      const hop = (Math.cos(phase) - 1) * (BODY_HOP / 2);
      // The indexes follow the order of `PARTS`: 1 and 2 are the feet, 3 is the body. The shadow
      // at 0 stays on the ground.
      parts[1]!.y = hop + 28;
      parts[2]!.y = hop + 28;
      parts[3]!.y = hop;
      parts[3]!.angle = Math.cos(phase) * BODY_SWAY;
    });
    bullets.forEach((node, i) => {
      // The half step gives bullets other paths than the figures, and the doubled time makes them
      // twice as fast.
      const { x, y } = placeAt(i + 0.5, seconds * 2);
      node.position.set(x, -y);
      node.angle = -seconds * 90 - i;
    });
    numbers.forEach((node, i) => {
      // Time 0 fixes the starting point, so a number only rises and fades.
      const { x, y } = placeAt(i, 0);
      const { share, text } = floatAt(i, seconds);
      node.text = text;
      node.position.set(x, -y - share * 60);
      node.alpha = 1 - share;
    });
  };
}
