import { palette, TOUCH } from '../../style.ts';
import { STAGE } from '../common/rooms.ts';
import {
  BACK_HEIGHT,
  type ButtonColor,
  boostRow,
  button,
  component,
  costUnit,
  currencyBar,
  FILL,
  label,
  list,
  node,
  nodeWith,
  type Place,
  panel,
  popup,
  press,
  priceChoice,
  roleInfo,
  row,
  section,
  skinCell,
  sprite,
  stars,
  type ViewNode,
} from '../kit/index.ts';
import { LOWER, type Subject, workshop } from './strengthen.ts';

const redDot = () => sprite('redDot', 'common:icon/dot', { x: 112, y: 34, active: false });

interface Looks {
  /** Caption of the button that leads to the stars. */
  grow: string;
  /** Colours of the other button, for putting the skin on and taking it off. */
  wear: readonly [ButtonColor, ButtonColor];
  /** Nodes in the middle that show the skin's effects. */
  mid: ViewNode[];
  over: ViewNode[];
}

/** All skins of one type, with the selected one above, for controllers made with `withGallery`. */
function gallery(subject: Subject, { grow, wear, mid, over }: Looks): ViewNode {
  const place = { width: 260, height: 88, textName: 'Label', hold: { top: STAGE + 190 } } as const;
  const inside = { width: 670, height: 290 };
  return workshop(
    subject,
    {
      up: [stars('stars', { size: 36, hold: { top: 188, centerX: 0 } })],
      mid: [
        ...mid,
        button('btnStren', grow, { ...place, x: -150 }, [redDot()]),
        button('btnReplace', '装备', { ...place, color: wear, x: 150 }, [redDot()]),
      ],
      down: [
        section(
          'panel',
          '外观',
          { ...inside, hold: { left: 16, right: 16, top: LOWER, bottom: BACK_HEIGHT + 8 } },
          [
            list(
              'list',
              { ...inside, columns: 4, spacingX: 4, hold: { left: 24, right: 24, top: 40, bottom: 18 } },
              skinCell('skin'),
            ),
          ],
        ),
      ],
    },
    over,
  );
}

const outlined = (name: string, place: Place): ViewNode =>
  nodeWith(name, 'RichTextWithOutline', {
    overflow: 'shrink',
    fontSize: 28,
    outlineColor: palette.ink,
    outlineWidth: 3,
    mainColor: palette.textOnDark,
    ...place,
  });

/** The skill of the selected skin, filled by `SkillTip`. */
const tip = (): ViewNode =>
  outlined('tip', {
    width: 640,
    height: TOUCH,
    hold: { top: STAGE + 100, centerX: 0 },
    with: [press],
  });

/** The description of that skill, in front of everything else. */
const skillInfo = (): ViewNode =>
  node('skillInfo', { width: 750, height: 1334, hold: FILL, active: false }, [
    panel('mask', 'common:dim', {
      width: 870,
      height: 1654,
      hold: { left: -60, right: -60, top: -160, bottom: -160 },
      with: [component('Button')],
    }),
    panel('panel', 'common:panel/paper', { width: 560, height: 260 }, [
      label('skillName', '', { look: 'heading', width: 480, height: 44, y: 70 }),
      label('skillDesc', '', { width: 480, height: 120, y: -30 }),
    ]),
  ]);

export const skillGallery = (subject: Subject): ViewNode =>
  gallery(subject, { grow: '升星', wear: ['green', 'blue'], mid: [tip()], over: [skillInfo()] });

/** A gallery with the attributes of the selected skin and the price of unlocking it, filled by `WeaponBonus`. */
export const weaponGallery = (subject: Subject): ViewNode =>
  gallery(subject, {
    grow: '改装',
    // Both states look alike.
    wear: ['green', 'green'],
    mid: [
      panel('tipBg', 'common:panel/tip', { width: 560, height: 84, hold: { top: STAGE + 90, centerX: 0 } }, [
        label('tip', '解锁后获得以下加成', { look: 'softLight', width: 500, height: 30, y: 20 }),
        outlined('addAttr', { width: 520, height: 40, y: 0 }),
      ]),
      costUnit('unlockCost', { x: 240, hold: { top: STAGE + 204 } }),
    ],
    over: [roleInfo(), currencyBar()],
  });

/**
 * The next star of a skin, for controllers made with `withStarUp`. `gains` is the number of lines for what the star
 * adds.
 */
export const starUp = (gains = 1): ViewNode =>
  popup({ width: 660, title: '升星' }, [
    node('item', { width: 120, height: 120 }, [
      sprite('qualityBg', null, { width: 120, height: 120 }),
      sprite('icon', null, { width: 96, height: 96 }),
    ]),
    row('starBoost', { gap: 18, width: 580, height: 48 }, [
      stars('curStars', { size: 42 }),
      sprite('arrow', 'common:icon/next'),
      stars('nextStars', { size: 42 }),
    ]),
    list('attrBoost', { width: 580, height: 78 * gains, spacingY: 8 }, boostRow('boost', { height: 70 })),
    label('costTitle', '升星消耗', { look: 'heading', width: 400, height: 40 }),
    priceChoice('costRoot'),
    button('btnUp', '升星', { color: ['green', 'grey'], textName: 'Label', width: 280 }),
  ]);
