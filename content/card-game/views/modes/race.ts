/*
 * Declares the popup for one tournament match, with a panel per team and a button to watch. One
 * side panel is declared, in a layout sized for two.
 */
import {
  button,
  label,
  layout,
  morning,
  panel,
  popup,
  priceButton,
  roundFace,
  sprite,
  views,
} from '../kit/index.ts';

/**
 * The layout's height is derived from this: 2 * 222 plus the gap of 14 gives 458, so both panels
 * follow a change here.
 */
const SIDE = { width: 630, height: 222 };
/**
 * Six faces fit in the row of 600, as 6 * 88 + 5 * 12 = 588. A seventh would need 688.
 */
const FACE = 88;

export const raceMatch = views('card-game', {
  /** A match of the tournament: both teams, and buttons to cheer for one until it ends. */
  'modes/UIRaceMatch': popup({ width: 700, title: '', gap: 16, padding: [0, 66] }, [
    label('hint', '', { fontSize: 26, width: 620, height: 40, color: morning.textTeal }),
    layout('sides', { width: SIDE.width, height: 2 * SIDE.height + 14, kind: 'vertical', spacingY: 14 }, [
      panel('side', 'card-game:panel/card', SIDE, [
        label('name', '', {
          look: 'heading',
          horizontalAlign: 'left',
          width: 380,
          height: 44,
          x: -108,
          y: 70,
        }),
        sprite('powerSign', 'card-game:icon/power', { width: 36, height: 36, x: -280, y: 26 }),
        label('power', '', {
          look: 'heading',
          fontSize: 28,
          horizontalAlign: 'left',
          width: 240,
          height: 40,
          x: -134,
          y: 26,
        }),
        priceButton('btnCheer', '', { tone: 'green', width: 176, height: 84, x: 208, y: 50 }),
        layout('members', { width: 600, height: FACE, y: -52, spacingX: 12 }, [
          roundFace('member', { size: FACE }),
        ]),
      ]),
    ]),
    button('btnWatch', '看比赛', { tone: 'gold', width: 300, height: 100 }),
  ]),
});
