/*
 * Defines the benchmark battle: how many objects there are, where each is at a given time, and
 * what a figure looks like. `battleScene` builds it from the engine's own nodes and moves them on
 * each clock update, while the walk itself is left to the skeletons. The movement functions and
 * constants are exported so that a second version of the scene can follow the same paths.
 * Positions depend only on index and time, without randomness, so runs are comparable.
 */
import type { Figure, Picture } from '../../src/engine/assets/asset.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import { Sprite } from '../../src/engine/look/sprite.ts';
import { Skeleton } from '../../src/engine/motion/skeleton.ts';
import { Node } from '../../src/engine/node/node.ts';
import { Label } from '../../src/engine/text/label.ts';

/**
 * With four parts per figure and three digits per number, these counts make 300 * 4 + 600 + 100 *
 * 3 = 2100 quads.
 */
export const FIGURES = 300;
export const BULLETS = 600;
export const NUMBERS = 100;

/** Position of the i-th object of a kind at a time, in design units from the lower left corner. */
export function placeAt(i: number, seconds: number): { x: number; y: number } {
  // The sines keep x between 35 and 715 and y between 67 and 1267. The index shifts the phase,
  // which spreads the objects out.
  return {
    x: 375 + 340 * Math.sin(i * 1.7 + seconds * 0.7),
    y: 667 + 600 * Math.sin(i * 2.3 + seconds * 0.9),
  };
}

/** Seconds for which a number floats. */
const FLOAT = 1;

/** How far the i-th number has floated, from 0 to 1, and its text. */
export function floatAt(i: number, seconds: number): { share: number; text: string } {
  // The index staggers the numbers, so they don't all restart in the same frame. For i = 50 at 0.6
  // seconds, time is 1.1: the share is 0.1 and the text is 100 + (1850 + 91) % 900 = 241. The text
  // stays between 100 and 999, as the three digits in `QUADS` require, and changes only when a new
  // float begins.
  const time = seconds / FLOAT + i / NUMBERS;
  return { share: time % 1, text: String(100 + ((i * 37 + Math.floor(time) * 91) % 900)) };
}

/**
 * Changes to these three affect the keys of the walk below as well as any scene that computes the
 * hop itself.
 */
export const BODY_HOP = 12;
export const BODY_SWAY = 8;
export const HOP_SECONDS = 0.8;

/** The figure's parts at rest: a shadow, two feet and the body. */
export const PARTS = [
  { name: 'shadow', x: 0, y: -30, scaleX: 1, scaleY: 0.3, angle: 0, alpha: 0.5 },
  { name: 'left', x: -14, y: -28, scaleX: 0.4, scaleY: 0.3, angle: 0, alpha: 1 },
  { name: 'right', x: 14, y: -28, scaleX: 0.4, scaleY: 0.3, angle: 0, alpha: 1 },
  { name: 'body', x: 0, y: 0, scaleX: 1, scaleY: 1, angle: 0, alpha: 1 },
];

/** Number of quads in each frame. A number has three digits. */
export const QUADS = FIGURES * PARTS.length + BULLETS + NUMBERS * 3;

/**
 * The keys hold whole positions, not offsets, so `y` must be the part's height at rest in `PARTS`.
 * First and last key are equal, which lets the loop repeat without a jump.
 */
const hop = (part: string, y: number): Figure['animations'][string]['tracks'][number] => ({
  part,
  motion: 'y',
  keys: [
    [0, y],
    [HOP_SECONDS / 2, y + BODY_HOP],
    [HOP_SECONDS, y],
  ],
});

function figureOf(shadow: Picture, body: Picture): Figure {
  return {
    type: 'figure',
    name: 'enemy',
    address: 'bench:enemy',
    width: 64,
    height: 64,
    parts: PARTS.map((part) => ({ ...part, picture: part.name === 'body' ? body : shadow })),
    points: {},
    skins: {},
    animations: {
      walk: {
        length: HOP_SECONDS,
        tracks: [
          hop('left', -28),
          hop('right', -28),
          hop('body', 0),
          {
            part: 'body',
            motion: 'angle',
            keys: [
              [0, -BODY_SWAY],
              [HOP_SECONDS / 2, BODY_SWAY],
              [HOP_SECONDS, -BODY_SWAY],
            ],
          },
        ],
      },
    },
  };
}

/** A scene like a busy battle, in which everything moves in every frame. */
export function battleScene(shadow: Picture, body: Picture, bullet: Picture): Node {
  const scene = new Node('battle');
  const add = (name: string) => {
    const node = new Node(name);
    scene.addChild(node);
    return node;
  };
  // One figure's data serves all skeletons.
  const figure = figureOf(shadow, body);
  const figures = Array.from({ length: FIGURES }, (_, i) => {
    const node = add('enemy');
    const skeleton = node.addComponent(Skeleton);
    skeleton.figure = figure;
    // Spreads the figures over the hop, so they don't move in step: figure 150 of 300 starts at
    // 0.4 of 0.8 seconds.
    skeleton.setAnimation(0, 'walk', true).time = (i / FIGURES) * HOP_SECONDS;
    return node;
  });
  const bullets = Array.from({ length: BULLETS }, () => {
    const node = add('bullet');
    node.setSize(20, 20);
    node.addComponent(Sprite).picture = bullet;
    return node;
  });
  const numbers = Array.from({ length: NUMBERS }, () => {
    const label = add('number').addComponent(Label);
    label.isNumber = true;
    label.fontSize = 30;
    label.hasOutline = true;
    return label;
  });
  // Registered once per call and not removed here, so a second scene on the same clock would be
  // moved in addition to the first.
  clock.on('update', () => {
    const seconds = clock.time;
    figures.forEach((node, i) => {
      const { x, y } = placeAt(i, seconds);
      node.setPosition(x, y);
    });
    bullets.forEach((node, i) => {
      // Half an index apart from the figures and at double speed, so bullets don't just follow
      // them.
      const { x, y } = placeAt(i + 0.5, seconds * 2);
      node.setPosition(x, y);
      node.angle = seconds * 90 + i;
    });
    numbers.forEach((label, i) => {
      const { x, y } = placeAt(i, 0);
      const { share, text } = floatAt(i, seconds);
      label.text = text;
      label.node.setPosition(x, y + share * 60);
      // Opacity runs from 0 to 255 here, so a number fades from full to almost nothing before it
      // restarts.
      label.node.opacity = 255 * (1 - share);
    });
  });
  return scene;
}
