import { figureView } from '../../figures/kit/figure.ts';
import { palette } from '../../style.ts';
import {
  BACK_HEIGHT,
  type ButtonColor,
  bagCell,
  boostRow,
  button,
  component,
  cost,
  costItem,
  costList,
  FILL,
  hub,
  label,
  list,
  node,
  panel,
  partShade,
  press,
  ref,
  ribbon,
  richText,
  row,
  SAFE,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { forge } from './forge.ts';

/** Where the piece floats, from the upper edge. */
const PIECE = { size: 176, top: 118, stage: 318 };
const PAPER = 448;
const SHELF = 158;
const WIDE = 650;
const PARTS = [0, 1, 2, 3, 4, 5];

const develop = hub(
  [
    ['锻造', 'ui:growth/tab/strengthen'],
    ['升品', 'ui:growth/tab/quality'],
  ],
  { strip: 'bottom', back: 'btnBack', tabName: (i) => `tap${i}` },
);
// The tabs lie over it: what they lead to has to lie over them.
develop.children!.unshift(forge());

const levelText = { look: 'light', fontSize: 30, width: 180, height: 44 } as const;
const { size } = PIECE;
const inPiece = { width: size, height: size };

const piece = node('equip', { ...inPiece, hold: { top: PIECE.top, centerX: 0 } }, [
  sprite('glow', 'ui:growth/glow', { width: 380, height: 380 }),
  sprite('slot', 'ui:growth/slot', inPiece),
  partShade({ width: 120, height: 120 }),
  sprite('qualityIcon', null, inPiece),
  sprite('icon', null, { width: 138, height: 138 }),
  figureView('resources:Effect/10007', '10007'),
  panel('gradeBg', 'common:tag', { width: 84, height: 40, x: -54, y: 72 }, [
    label('grade', '', { look: 'count', fontSize: 28, width: 76, height: 36 }),
  ]),
]);

/** A part of the equipment to choose, with what is worn there. */
const partTab = (part: number): ViewNode => {
  const chosen = component('TapGroupItemNormal', { selectedActiveObjs: [ref('select')] });
  return node(`equip${part}`, { width: 112, height: 112, with: [press, chosen] }, [
    sprite('slot', 'ui:growth/slot'),
    sprite('part', `ui:growth/part/${part + 1}`),
    bagCell(),
    sprite('select', 'common:item/glow', { active: false }),
  ]);
};

const partTabs = (): ViewNode => {
  const item = (part: number) => ref(`equip${part}`, 'TapGroupItemNormal');
  const group = component('TapGroup', { template: item(0), items: PARTS.map(item) });
  const box = { width: 750, height: SHELF, hold: { left: 0, right: 0, bottom: BACK_HEIGHT } };
  return panel('equipBg', 'common:panel/shelf', box, [
    row('root', { gap: 8, with: [group] }, PARTS.map(partTab)),
  ]);
};

const toLower = (bottom: number) => ({ bottom: BACK_HEIGHT + SHELF + bottom, centerX: 0 });
const filling = (top: number) => ({ width: 750, height: 1334, hold: { ...FILL, top } });

interface Page {
  /** How many attributes show without scrolling. */
  attributes: number;
  cost: ViewNode;
  buttons: readonly (readonly [name: string, text: string, color: ButtonColor])[];
  more?: ViewNode[];
}

/** A part of the equipment, and what its next step costs and brings. */
const growingPart = ({ attributes, cost, buttons, more = [] }: Page): ViewNode =>
  node('', SAFE, [
    panel('paper', 'common:panel/paper', {
      width: 718,
      hold: { left: 16, right: 16, top: PAPER, bottom: BACK_HEIGHT + SHELF + 8 },
    }),
    node('up', filling(0), [
      sprite('stage', 'ui:growth/stage', { hold: { top: PIECE.stage, centerX: 0 } }),
      ribbon('nameBg', '', { textName: 'equipName', hold: { top: 24, centerX: 0 } }),
      piece,
    ]),
    node('middle', filling(PAPER + 28), [
      panel('levelBoost', 'common:panel/count', { width: 440, height: 60, hold: { top: 0, centerX: 0 } }, [
        richText('curLevel', '', { ...levelText, x: -120 }),
        sprite('arrow', 'common:icon/next'),
        richText('nextLevel', '', { ...levelText, x: 120 }),
      ]),
      node('attrBoost', { width: WIDE, height: 60 * attributes, hold: { top: 74, centerX: 0 } }, [
        list(
          'attrList',
          { width: WIDE, height: 60 * attributes, spacingY: 6 },
          boostRow('row', { width: WIDE, height: 54 }),
        ),
      ]),
    ]),
    node('down', filling(0), [
      label('maxLevel', '已达最高等级', { look: 'heading', color: palette.good, hold: toLower(76) }),
      node('costRoot', { width: WIDE, height: cost.height, hold: toLower(132) }, [
        costList('costList', {}, cost),
      ]),
      ...buttons.map(([name, text, color], i) => {
        const centerX = 300 * (i - (buttons.length - 1) / 2);
        return button(name, text, { color, width: 260, height: 92, hold: { ...toLower(26), centerX } }, [
          sprite('redDot', 'common:icon/dot', { x: 116, y: 36, active: false }),
        ]);
      }),
      partTabs(),
    ]),
    ...more,
  ]);

export const developViews = views('ui', {
  'bag/UIEquipDevelop': develop,
  'bag/UIEquipForge': growingPart({
    attributes: 1,
    cost: costItem('cost'),
    buttons: [
      ['btnBoost', '锻造', 'yellow'],
      ['btnQuickBoost', '一键锻造', 'green'],
    ],
  }),
  'bag/UIEquipQualityUp': growingPart({
    attributes: 4,
    cost: cost('cost'),
    buttons: [['btnBoost', '升品', 'yellow']],
    more: [label('nothing', '尚未穿戴装备', { look: 'heading', hold: { top: PAPER + 180, centerX: 0 } })],
  }),
});
