/*
 * Declares the screen before a fight of several rounds, registered under panels/UICardRounds. Each
 * row of its list sets the enemies of a round above the player's own team, with the power of both
 * at the right.
 */
import {
  bottomBar,
  button,
  guest,
  label,
  layout,
  list,
  morning,
  morningScreen,
  node,
  panel,
  press,
  ribbon,
  roundFace,
  sprite,
  tag,
  views,
} from '../kit/index.ts';

/**
 * The row is tightly packed: own reaches up to y 21, foes covers 25 to 91 and the title line
 * starts at 96.
 */
const ROW = { width: 700, height: 306 };
/**
 * Six places fit, as 6 * 100 + 5 * 11 = 655 is within 660. The press sits on the place and not on
 * the face, so it does not depend on who stands there.
 */
const OWN = 100;
const FOE = 66;

/**
 * Returns two siblings to be spread into a panel. The panel own is centred in its row, so the same
 * x values line up both powers in one column.
 */
const power = (name: string, y: number) => [
  sprite(`${name}Sign`, 'card-game:icon/power', { width: 36, height: 36, x: 196, y }),
  label(name, '', {
    look: 'heading',
    fontSize: 28,
    horizontalAlign: 'left',
    width: 130,
    height: 44,
    x: 284,
    y,
  }),
];

export const rounds = views('card-game', {
  /** Shown before a fight of several rounds: the teams of each round. */
  'panels/UICardRounds': morningScreen([
    ribbon('ribbon', '', { width: 460, textName: 'title', hold: { top: 36, centerX: 0 } }),
    label('hint', '', {
      fontSize: 26,
      width: 660,
      height: 44,
      color: morning.textTeal,
      hold: { top: 132, centerX: 0 },
    }),
    list(
      'rounds',
      { ...ROW, height: 960, spacingY: 12, hold: { left: 25, right: 25, top: 186, bottom: 150 } },
      panel('round', 'card-game:panel/card', ROW, [
        tag('number', '', { width: 116, height: 44, x: -272, y: 118 }),
        label('foe', '', {
          look: 'heading',
          fontSize: 28,
          horizontalAlign: 'left',
          width: 360,
          height: 44,
          x: -20,
          y: 118,
        }),
        ...power('foePower', 118),
        layout('foes', { width: 660, height: FOE, y: 58, spacingX: 12 }, [
          roundFace('member', { size: FOE }),
        ]),
        panel('own', 'card-game:panel/well', { width: 684, height: 166, y: -62 }, [
          label('ownText', '我的队伍', {
            look: 'heading',
            fontSize: 28,
            horizontalAlign: 'left',
            width: 300,
            height: 40,
            x: -170,
            y: 56,
          }),
          ...power('ownPower', 56),
          layout('members', { width: 660, height: OWN, y: -22, spacingX: 11 }, [
            node('place', { width: OWN, height: OWN, with: [press] }, [roundFace('who', { size: OWN })]),
          ]),
        ]),
      ]),
    ),
    guest({ hold: { centerX: 0, bottom: 150 } }),
    bottomBar([
      button('btnGo', '开打', { tone: 'gold', width: 320, height: 108, hold: { centerX: -20, top: 24 } }),
      button('btnDeal', '自动分队', { width: 180, hold: { right: 24, top: 28 } }),
    ]),
  ]),
});
