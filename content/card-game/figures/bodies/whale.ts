/*
 * Splits one emoji into layers that can move apart. Part 4 of the symbol becomes the fountain,
 * while the rest, with the hat laid over it, becomes the head. The quilt is plain drawn shapes,
 * and the trumpet layer joins a mirrored emoji with a drawn arm. `body` then gets these layers,
 * thrusts for the trumpet and the fountain, and the data for the eyes and the fall.
 */
import { at } from '../../../pictures/draw/drawing.ts';
import { line } from '../../../pictures/draw/shapes.ts';
import { type EmojiLook, emoji } from '../../../pictures/draw/symbols.ts';
import { body, thrust } from './body.ts';
import { cut, limb, paw, solid } from './kit.ts';

const HIDE = 0x00a6ed;
const SIZE = 450;
/**
 * `look` is spread last, so a caller can override the rim. The fountain doesn't use this helper:
 * it has its own size and position, so moving the whale means moving the fountain too.
 */
const whole = (look: EmojiLook) => at(emoji('spouting-whale', SIZE, { rim: 0.7, ...look }), 404, 592);

/** A guard's hat, from which the whale's fountain rises like a plume. */
const hat =
  `<g transform="translate(338 496) rotate(-8)">` +
  solid('M-56 44 L-50 -42 Q0 -60 50 -42 L56 44 Q0 60 -56 44 Z', 0xe0453a) +
  solid('M-58 26 Q0 44 58 26 L60 48 Q0 68 -60 48 Z', 0xffc83d, 7) +
  solid('M-60 48 Q-20 64 16 60 Q-20 84 -76 66 Z', 0x3b2d4f, 7) +
  at(emoji('sun', 46, { rim: 1 }), 0, -8) +
  `</g>`;

/** 起床号鲸鱼: one breath blows three islands away, but not the quilt. */
export const whale = body(
  {
    fountain: cut(
      [207, 343, 457, 469],
      [344, 470],
      at(emoji('spouting-whale', 460, { rim: 0.8, only: [4] }), 398, 552),
    ),
    head: cut([204, 392, 591, 794], [404, 760], whole({ without: [4] }) + hat),
    quilt: cut(
      [430, 560, 620, 730],
      [520, 580],
      solid('M444 590 Q510 560 584 584 Q606 640 604 700 Q540 724 452 706 Q440 650 444 590 Z', 0xf5a8c6) +
        line(
          'M490 578 Q490 650 498 714 M540 576 Q546 650 552 712 M444 632 Q520 616 598 632 M448 672 Q520 660 604 672',
          0xffffff,
          5,
          0.65,
        ),
    ),
    trumpet: cut(
      [29, 401, 345, 731],
      [312, 690],
      at(emoji('trumpet', 200, { rim: 1.1 }), 152, 560, { scaleX: -1, scale: 1 }) +
        line('M62 436 Q40 452 36 480 M88 416 Q100 408 120 408', 0xffffff, 9) +
        limb('M318 704 Q246 708 206 640', HIDE, 40) +
        paw(200, 622, HIDE, 24),
    ),
  },
  { trumpet: thrust(-44, 8, 1.2), fountain: thrust(0, 40, 1.3) },
  {
    eyes: [
      [290, 560],
      [436, 560],
    ],
    side: -1,
    falls: 50,
  },
);
