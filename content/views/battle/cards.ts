/*
 * Builds the overlay on which the player picks skill cards or reads the rules of the abyss.
 * `cards` is a single node that starts inactive and holds the parts for all its uses at once: four
 * cards, four rules, five wave marks and the buttons. The running battle shows, hides and fills
 * them by node name, so the numbers in names like `skillSelect1` and `type2Bar1` start at 1. Texts
 * and icons given here are samples or empty.
 */
import { palette } from '../../style.ts';
import { button, COVER, component, label, node, panel, row, sprite, type ViewNode } from '../kit/index.ts';
import { CARD_PICTURE } from './card-pictures.ts';

const CARD = { width: 240, height: 600 };
/** Font size of all cards' texts. In the abyss, cards are shown at three quarters of their size. */
const TEXT = 30;

/** A skill card to pick. Up to four stand side by side. */
function card(place: number): ViewNode {
  // Without a transition, the button itself does not change the card's look when pressed; `select`
  // is there to mark the choice.
  const press = component('Button', { transition: 'none' });
  // Neighbours are 220 apart but 240 wide, so their edges overlap by 20. Places 1 to 3 are centred
  // at -220, 0 and 220, and place 4 continues the step at 440, so four cards are not centred by
  // these values alone. Order matters among the children: `picture` covers `sky` exactly, and the
  // frame lies over both.
  return node(`skillSelect${place}`, { ...CARD, x: 220 * (place - 2), with: [press] }, [
    // Seen only until the picture has loaded
    sprite('sky', 'ui:battle/card-force', { ...CARD_PICTURE, y: 123 }),
    node('picture', { ...CARD_PICTURE, y: 123 }),
    panel('cardFrame', 'ui:battle/card', CARD),
    sprite('skillIcon', null, { width: 48, height: 48, x: -74, y: 250 }),
    label('title', '双响炮', { look: 'heading', fontSize: 36, width: 200, height: 46, y: -76 }),
    label('content', '火球数量+1', {
      fontSize: TEXT,
      lineHeight: 36,
      isBalanced: true,
      width: 200,
      height: 150,
      y: -190,
    }),
    panel('select', 'ui:battle/chosen', { width: 260, height: 620, active: false }, [
      sprite('check', 'common:icon/check', { x: 84, y: -262 }),
    ]),
    sprite('new', 'ui:battle/new', { x: 92, y: 270 }, [
      label('newText', '新', { look: 'count', fontSize: TEXT }),
    ]),
  ]);
}

/** A trait of the enemies in the abyss. It slides in from the left. */
function rule(order: number): ViewNode {
  // The bars are 128 high and 132 apart, which leaves gaps of 4: their centres are at 210, 78, -54
  // and -186.
  return panel(
    `type2Bar${order}`,
    'common:panel/night',
    { width: 640, height: 128, y: 210 - 132 * (order - 1) },
    [
      sprite('barIcon', null, { width: 84, height: 84, x: -252 }),
      label('barTitle', '防风外套', {
        ...{ look: 'heading', color: palette.gold },
        ...{ horizontalAlign: 'left', width: 460, height: 40, x: 50, y: 22 },
      }),
      label('barContent', '敌人受到的风系伤害降低60%', {
        ...{ look: 'light', horizontalAlign: 'left', width: 460, height: 56, x: 50, y: -24 },
      }),
    ],
  );
}

/**
 * The five marks stand 80 apart, at -160 to 160 around the centre. `state1` and `state2` share
 * this size and place, so switching between them does not move the mark.
 */
const MARK = { width: 40, height: 40 };

/** Everything that pauses the battle until the player has chosen. */
export const cards = node('cueScene', { ...COVER, active: false, with: [component('TouchBlocker')] }, [
  panel('cueDim', 'common:dim', COVER),
  sprite('cueLight', 'ui:battle/spot', { width: 1100, height: 760, y: 20, opacity: 120 }),
  panel('cueTitle', 'common:title', { width: 460, y: 366 }),
  label('cueSceneTitleTxt', '选择技能', { look: 'title', width: 320, height: 56, y: 373 }),
  node('skillSelect', { width: 750, height: 600 }, [card(1), card(2), card(3), card(4)]),
  node('type2Mode', { width: 750, height: 540, active: false }, [rule(1), rule(2), rule(3), rule(4)]),
  node('type2Other', { width: 750, height: 500 }, [
    ...Array.from({ length: 5 }, (_, i) =>
      node(`selectWave${i + 1}`, { ...MARK, x: 80 * (i - 2), y: 284, active: false }, [
        sprite('state1', 'ui:battle/dot', MARK),
        sprite('state2', 'ui:battle/dot-now', MARK),
      ]),
    ),
    label('skillSelectedCounts', '数量：0/2', { look: 'button', y: -266, active: false }),
  ]),
  button('confirm', '确定', { color: 'green', width: 260, y: -360 }),
  button('refreshSkill', '刷新', { color: 'blue', width: 220, y: -360 }, [
    sprite('ad', 'ui:battle/ad', { x: -70, y: 4 }),
  ]),
  row('autoSelect', { gap: 10, width: 200, height: 50, y: -450 }, [
    sprite('autoSelectIcon', 'ui:battle/turning'),
    label('autoSelectTime', '30', { look: 'button', isNumber: true, width: 60, height: 44 }),
  ]),
]);
