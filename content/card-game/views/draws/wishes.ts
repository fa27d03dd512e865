/*
 * Builds two popups in which the player picks something for a draw. Each holds a single sample of
 * its repeated part, a card cell in a scrolling list or a panel in a vertical layout, with the
 * texts that depend on the choice left empty. Positions count from the popup's middle, with y
 * growing upwards.
 */
import {
  button,
  cardCell,
  label,
  layout,
  list,
  morning,
  node,
  panel,
  pictureStates,
  popup,
  press,
  priceButton,
  sprite,
  views,
} from '../kit/index.ts';

/**
 * Room for a card of 184 by 262 at scale 0.81, which is about 149 by 212. Four columns with gaps
 * of 8 take 4 * 152 + 3 * 8 = 632 of the list's 640, so a wider cell needs a wider list.
 */
const CELL = { width: 152, height: 216 };

/**
 * Heights are fitted to the content. Two rows of cards take 2 * 216 + 10 = 442 of the list's 450.
 * Four race panels, one for each race picture, take 4 * 138 + 3 * 12 = 588 of the layout's 600.
 */
export const wishes = views('card-game', {
  /** Choice of the cards that a pool favours. */
  'draws/UISelectUpRareCard': popup(
    { width: 700, height: 850, title: '许个愿', close: 'btnClose', gap: 10 },
    [
      label('line', '', { fontSize: 25, width: 620, height: 40, x: 0, y: 346, color: morning.textSoft }),
      list(
        'cards',
        { width: 640, height: 450, columns: 4, spacingX: 8, spacingY: 10, x: 0, y: 86 },
        node('cell', CELL, [cardCell('card', { scaleX: 0.81, scaleY: 0.81 })]),
      ),
      label('count', '', { look: 'heading', width: 600, height: 44, x: 0, y: -178 }),
      button('btnOK', '就这么许', { tone: 'gold', width: 340, height: 108, x: 0, y: -284 }),
    ],
  ),

  /** Choice of the race whose pool is open today. */
  'draws/UISelectRacePool': popup({ width: 680, height: 800, title: '今天请哪族', close: 'btnClose' }, [
    label('tips', '', { fontSize: 25, width: 600, height: 40, x: 0, y: 314, color: morning.textSoft }),
    layout('races', { width: 620, height: 600, kind: 'vertical', spacingY: 12, x: 0, y: -30 }, [
      panel(
        'race',
        'card-game:panel/card',
        {
          width: 612,
          height: 138,
          with: [press, pictureStates('card-game:panel/card', 'card-game:panel/next')],
        },
        [
          sprite('sign', 'card-game:card/race1', {
            width: 84,
            height: 84,
            x: -240,
            with: [pictureStates(...[1, 2, 3, 4].map((race) => `card-game:card/race${race}`))],
          }),
          label('name', '', {
            look: 'heading',
            horizontalAlign: 'left',
            width: 220,
            height: 44,
            x: -70,
            y: 22,
          }),
          label('state', '', {
            fontSize: 24,
            horizontalAlign: 'left',
            width: 220,
            height: 36,
            x: -70,
            y: -22,
            color: morning.textSoft,
          }),
          priceButton('open', '', { width: 180, height: 104, x: 200 }),
        ],
      ),
    ]),
  ]),
});
