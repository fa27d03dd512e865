/*
 * Builds the upper part of a card's screen, where its figure stands between its name and a column
 * of round buttons. `cardStage` calls `platform` for the figure and passes in what lies behind and
 * before it. The node `things` has its anchor at its lower edge and sits at y -280, the bottom of
 * an island 560 high, so heights within it count up from the ground. The figure is anchored at its
 * feet too and stands at 114, so a figure of another height keeps its footing.
 */
import {
  cardCell,
  cardRarities,
  iconButton,
  label,
  layout,
  node,
  type Place,
  panel,
  pictureStates,
  press,
  RACE_PICTURES,
  sprite,
  stars,
  type ViewNode,
} from '../kit/index.ts';

/** A small round button, which opens another screen about the card. */
const medal = (): ViewNode =>
  node('way', { width: 84, height: 84, with: [press] }, [
    sprite('ring', 'card-game:medal', { width: 68, height: 68, y: 8 }),
    sprite('picture', null, { width: 42, height: 42, y: 9 }),
    label('text', '', { look: 'count', fontSize: 22, width: 92, height: 30, y: -29 }),
    sprite('dot', 'card-game:icon/dot', { width: 28, height: 28, x: 28, y: 34, active: false }),
  ]);

/** A card's figure on a platform with its stars, `behind` and `before` other nodes. */
export const platform = (behind: ViewNode[], before: ViewNode[]): ViewNode =>
  node('things', { width: 750, height: 560, anchorY: 0, y: -280 }, [
    ...behind,
    sprite('platform', null, { width: 440, height: 150, y: 94 }),
    sprite('shadow', 'card-game:shadow', { width: 230, height: 44, y: 112 }),
    node('figure', { width: 460, height: 420, y: 114, anchorY: 0, with: [press] }),
    stars('stars', { size: 44, y: 58 }),
    ...before,
  ]);

/**
 * A card's figure on an island, with its name at the left edge and buttons at the right one. The node ends where the
 * sheet below it begins. For the widget `CardStage`.
 */
export function cardStage(name: string, place: Place): ViewNode {
  // `place` is spread last and may replace the size. The island is pinned to the bottom and leaves
  // 70 free above it, while `who` and `ways` hang from the top and are drawn over it. The framed
  // card, scaled by 1.42, is about 372 high, so at y 306 its lower edge lies near 120, close to
  // the figure's feet. `ways` has room for exactly five medals: 5 * 84 + 4 * 1 = 424. The rank has
  // one picture for each entry of `cardRarities`, numbered from 0.
  return node(name, { width: 750, height: 630, ...place }, [
    node('island', { width: 750, height: 560, hold: { centerX: 0, bottom: 0 } }, [
      sprite('light', null, { width: 700, height: 700, y: 20, opacity: 110 }),
      platform(
        [sprite('shine', 'card-game:sky/glow', { y: 320, active: false })],
        [
          node('framed', { width: 184, height: 262, y: 306, scaleX: 1.42, scaleY: 1.42, active: false }, [
            { ...cardCell('card', { x: 0, y: 0 }), components: [] },
          ]),
          sprite('zzz', 'card-game:icon/zzz', { x: -150, y: 470, active: false }),
        ],
      ),
      label('gain', '', { look: 'title', fontSize: 54, width: 300, height: 70, x: 150, y: 150 }),
      iconButton('btnLeft', 'card-game:btn/left', { x: -317, y: -222 }),
      iconButton('btnRight', 'card-game:btn/right', { x: 317, y: -222 }),
    ]),
    node('who', { width: 120, height: 440, hold: { left: 14, top: 24 } }, [
      panel('pennant', 'card-game:card/pennant', { width: 84, height: 308, y: 34 }),
      panel('rank', 'card-game:card/rank3', {
        width: 112,
        height: 56,
        y: 190,
        with: [pictureStates(...cardRarities.map((_, i) => `card-game:card/rank${i}`))],
      }),
      label('rankText', '', { look: 'count', fontSize: 28, width: 92, height: 38, y: 193 }),
      label('name', '', { look: 'title', fontSize: 40, lineHeight: 42, width: 60, height: 226, y: 42 }),
      sprite('race', RACE_PICTURES[0]!, {
        width: 60,
        height: 60,
        y: -146,
        with: [pictureStates(...RACE_PICTURES)],
      }),
      sprite('job', null, { width: 44, height: 44, x: 40, y: -124 }),
      label('raceText', '', { look: 'count', fontSize: 24, width: 120, height: 34, y: -192 }),
      sprite('rare', null, { width: 48, height: 48, x: 44, y: 156, active: false }),
    ]),
    layout(
      'ways',
      {
        width: 92,
        height: 424,
        kind: 'vertical',
        alignY: 'top',
        spacingY: 1,
        hold: { right: 10, top: 80 },
      },
      [medal()],
    ),
  ]);
}
