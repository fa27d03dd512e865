/*
 * Draws the pictures for chat, rankings, mail and friends. Most are emoji under a name, while
 * bubble() and podium() build theirs from shapes. The numbered names, for faces and medals, come
 * from positions in their lists, so the order of those lists matters to whoever asks for a picture
 * by number.
 */
import type { Color } from '../../src/engine/look/color.ts';
import { darker, lighter, palette } from '../style.ts';
import { digits } from './draw/digits.ts';
import { type Drawing, draw, folder, gradient, layers, pictures, plain } from './draw/drawing.ts';
import { halo } from './draw/glow.ts';
import { box, ellipse, path, roundButton } from './draw/shapes.ts';
import { emoji, withBadge } from './draw/symbols.ts';
import { twoStates } from './growth.ts';

const { ink, gold } = palette;

/** Emoji of the chat. Messages contain their numbers, from 1. */
const FACES = [
  'grinning-face-with-big-eyes',
  'beaming-face-with-smiling-eyes',
  'face-with-tears-of-joy',
  'rolling-on-the-floor-laughing',
  'winking-face-with-tongue',
  'smiling-face-with-heart-eyes',
  'face-blowing-a-kiss',
  'smiling-face-with-sunglasses',
  'star-struck',
  'smiling-face-with-halo',
  'face-with-monocle',
  'face-with-rolling-eyes',
  'downcast-face-with-sweat',
  'smiling-face-with-tear',
  'face-screaming-in-fear',
  'exploding-head',
  'face-with-steam-from-nose',
  'angry-face-with-horns',
  'face-with-spiral-eyes',
  'thumbs-up',
  'flexed-biceps',
  'red-heart',
  'party-popper',
];

/** A speech bubble with its tail at the side. */
function bubble(color: Color, edge: Color, isMine: boolean): Drawing {
  // Mirrors the tail for one's own messages: its tip moves from x 2 to x 94. The box needs no
  // mirroring, since it runs from 14 to 82 and is symmetric in a width of 96.
  const x = (value: number) => (isMine ? 96 - value : value);
  const shape = { x: 14, y: 2, width: 68, height: 64, radius: 20 };
  // A negative grow shrinks the tail: at -3.5 the tip moves from 2 to 5.5, so the edge colour
  // stays visible around it.
  const tail = (grow: number) =>
    `M${x(20)} ${18 - grow} L${x(2 - grow)} ${22 - grow / 2} L${x(20)} ${38 + grow} Z`;
  // Both edge shapes come before both fills. The filled tail is last and starts inside the box, so
  // it covers the edge where the two meet and no line separates them.
  const svg =
    box(shape, plain(edge)) + path(tail(0), edge) + box(shape, plain(color), 3) + path(tail(-3.5), color);
  return draw(96, 68, svg, { slice: [40, 42, 40, 22] });
}

/** The podium of a ranking: the second place is at the left, the third at the right. */
function podium(): Drawing {
  // Centre, height, colour and place of each block. The winner is last, so its outline lies over
  // those of its neighbours.
  const steps = [
    [122, 96, 0xc9d3e6, '2'],
    [578, 70, 0xe0a070, '3'],
    [350, 136, 0xffd45c, '1'],
  ] as const;
  const blocks = steps.map(([x, height, color, place]) => {
    // The top follows the height but the bottom is 182 for all three, so the blocks stand on one
    // line. The centres are 228 apart and the blocks 224 wide, which leaves gaps of 4.
    const shape = { x: x - 112, y: 168 - height, width: 224, height: height + 14, radius: 12 };
    const face = gradient([
      [0, lighter(color, 0.2)],
      [1, darker(color, 0.28)],
    ]);
    // The digit grows with its block up to 62: the third place gets about 39, while the first
    // would get 76 and is capped.
    return (
      box(shape, plain(ink), -4) +
      box(shape, face) +
      box({ ...shape, height: 18 }, plain(lighter(color, 0.55))) +
      digits(place, x, 168 - height / 2 + 12, Math.min(62, height * 0.56), 0xffffff, darker(color, 0.6))
    );
  });
  return draw(700, 190, ellipse(350, 178, 346, 12, palette.shade, 0.4) + blocks.join(''), { density: 1.25 });
}

const medals = ['1st-place-medal', '2nd-place-medal', '3rd-place-medal'];

/**
 * The faces become face1 to face23. New ones belong at the end of the list, as an insertion would
 * change what later numbers show.
 */
export const chat = pictures('ui', {
  ...folder('chat/', {
    ...Object.fromEntries(FACES.map((name, i) => [`face${i + 1}`, emoji(name, 48, { rim: 0.5 })])),
    faces: layers(
      roundButton(palette.yellow, 72),
      emoji('grinning-face-with-smiling-eyes', 48, { rim: 0.5 }),
    ),
    mine: bubble(0xd8f3b4, 0x7fae55, true),
    other: bubble(0xfffaf0, 0xd6b88a, false),
  }),
});

/** In front of notices from the server. */
export const horn = pictures('common', { horn: emoji('megaphone', 44) });

/** Pictures of mail, friends, rankings and the arena. */
export const people = pictures('ui', {
  ...folder('rank/', {
    ...Object.fromEntries(medals.map((name, i) => [`medal${i + 1}`, emoji(name, 84)])),
    podium: podium(),
    crown: emoji('crown', 72),
    spot: halo(gold, 240, 0.8),
  }),
  ...folder('mail/', {
    closed: emoji('envelope', 84),
    gift: withBadge('envelope', 'wrapped-gift', 84),
    open: withBadge('envelope', 'check-mark-button', 84),
  }),
  ...folder(
    'friend/tab/',
    twoStates({
      friends: emoji('handshake', 72),
      add: emoji('magnifying-glass-tilted-left', 72),
      requests: emoji('love-letter', 72),
      blocked: emoji('prohibited', 72),
    }),
  ),
  ...folder('friend/', {
    gift: emoji('high-voltage', 64),
  }),
});
