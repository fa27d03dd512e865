import { component } from '../../../views/kit/component.ts';
import { press } from '../../../views/kit/controls.ts';
import { COVER, layout, node, panel, SAFE, screen, sprite } from '../../../views/kit/node.ts';
import { label } from '../../../views/kit/text.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';
import { morning } from '../../style.ts';
import { bottomBar, button } from './controls.ts';
import { ribbon } from './frames.ts';
import { goodsCell, goodsRow } from './goods.ts';
import { purse } from './purse.ts';
import { type SkyOptions, sky } from './scenery.ts';

interface PlaceOptions extends SkyOptions {
  /**
   * A figure in the scene says the record's `line`, in a `speech('line')`. Otherwise the line is shown below the
   * title.
   */
  hasSpeaker?: boolean;
  /** Width of the golden button, and its distance from the screen's middle. */
  next?: { width: number; x?: number };
  /** Further buttons in the bottom bar. */
  buttons?: ViewNode[];
}

/**
 * A place: a scene with objects to tap, and around it the player's goods, the title and the bottom bar. Each object
 * shows a row of the controller's record: see `withPlace` in `src/card-game/panels/place.ts`.
 *
 *     'places/UIBakery': placeScreen([
 *       sprite('oven', 'card-game:bakery/oven', spot(375, 700)),
 *       thing('bread', 'card-game:item/bread', { ...spot(375, 640), motion: 'bob' }),
 *     ]),
 */
export function placeScreen(scene: ViewNode[], options: PlaceOptions = {}): ViewNode {
  const { hasSpeaker = false, next = { width: 400 }, buttons = [], ...skyOptions } = options;
  const line = panel(
    'saying',
    'card-game:panel/tag',
    { width: 392, height: 60, hold: { top: 138, centerX: 0 } },
    // Below the ribbon's ends, which would cover the sides of a long text
    [label('line', '', { look: 'count', fontSize: 24, width: 366, height: 34, y: -9 })],
  );
  return screen(
    [
      sky(skyOptions),
      node('scene', COVER, scene),
      node('content', SAFE, [
        purse('purse', { hold: { top: 10, centerX: 0 }, alignX: 'center' }),
        ...(hasSpeaker ? [] : [line]),
        ribbon('ribbon', '', { hold: { top: 72, centerX: 0 }, textName: 'title' }),
        bottomBar([
          button(
            'btnNext',
            '',
            { tone: 'gold', height: 112, ...next, hold: { centerX: next.x ?? 0, top: 20 } },
            [
              layout('nextPrice', { width: next.width - 30, height: 34, spacingX: 5, y: -20 }, [
                sprite('nextIcon', null, { width: 34, height: 34 }),
                label('nextNote', '', { look: 'count', fontSize: 27 }),
              ]),
            ],
          ),
          label('rest', '', {
            look: 'count',
            fontSize: 27,
            ...next,
            height: 44,
            hold: { centerX: next.x ?? 0, top: 56 },
          }),
          sprite('btnHelp', 'card-game:btn/help', { hold: { right: 32, top: 34 }, with: [press] }),
          ...buttons,
        ]),
        layout('prizes', { width: 700, height: 90, spacingX: 10, active: false }, [
          goodsCell('won', { size: 84 }),
        ]),
        // The speech bubble. Its anchor is its lower edge, so that it grows upwards from the speaker
        panel('bubble', 'card-game:panel/bubble', { width: 420, height: 120, anchorY: 0, active: false }, [
          sprite('tail', 'card-game:place/tail', { y: -9 }),
          layout('said', { width: 384, height: 100, kind: 'vertical', hold: { centerX: 0, centerY: 0 } }, [
            label('about', '', { look: 'heading', fontSize: 28, width: 380, height: 38 }),
            label('words', '', { width: 384, height: 58, fontSize: 25, color: morning.textSoft }),
            goodsRow('spoils', { width: 384, size: 66 }),
          ]),
        ]),
      ]),
    ],
    { with: [component('TouchBlocker')] },
  );
}
