/*
 * Builds the pop-up in which gems are put into a piece of equipment. The upper part shows the
 * piece with its grade and level, and the lower part holds a tab bar, five gem slots, a list of
 * attributes and the forge button. The content of both tabs lies in one vertical layout, so hiding
 * one lets the other move up. Slots are named by index, "0" to "4", as in the gem's details.
 */
import {
  button,
  label,
  layout,
  list,
  node,
  panel,
  partSilhouette,
  pictureStates,
  popup,
  sprite,
  tabBar,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { lockButton } from './facts.ts';

const WIDE = 654;
/**
 * The quality background, 336 high at y 27, ends level with the stage's upper edge at 195 and
 * leaves 54 free below. The values at y -166, 42 high, fit into that strip.
 */
const STAGE = { width: WIDE, height: 390 };
const SLOT = { width: WIDE, height: 98 };
/**
 * Positions count from the row's centre, so this puts the gem's centre 56 from the left edge: 56 -
 * 327 = -271. With a width of 80 it keeps a margin of 16.
 */
const GEM = { width: 80, height: 80, x: 56 - WIDE / 2 };
const PIECE = { width: 236, height: 236, y: 56 };

/** A value of the selected piece, below its picture. */
const fact = (name: string, caption: string, x: number): ViewNode[] => [
  label(`${name}Title`, caption, { look: 'light', fontSize: 30, horizontalAlign: 'right', x, y: -166 }),
  label(name, '无', {
    look: 'light',
    fontSize: 30,
    horizontalAlign: 'left',
    width: 130,
    height: 42,
    x: x + 67,
    y: -166,
  }),
];

/**
 * A slot with a gem takes a whole row. The controller makes empty slots narrower and places them side by side at the
 * end.
 */
const slot = (name: string): ViewNode =>
  panel(
    name,
    'common:panel/card',
    { ...SLOT, with: [pictureStates('common:panel/card', 'common:panel/well')] },
    [
      node('gem', GEM, [
        sprite('qualityBg', null, { width: 80, height: 80 }),
        sprite('icon', null, { width: 62, height: 62 }),
      ]),
      label('desc', '', { width: 276, height: 78, x: -76, horizontalAlign: 'left' }),
      layout('noInlay', { width: 130, height: 124, kind: 'vertical', spacingY: 2 }, [
        sprite('place', 'ui:growth/slot-gem', { width: 84, height: 84 }),
        label('text', '未镶嵌', { look: 'soft', fontSize: 24, width: 96, height: 32 }),
      ]),
      lockButton({ x: 104 }),
      button('btnDemount', '卸下', { color: 'blue', width: 152, height: 74, x: 228 }),
    ],
  );

/**
 * A row serves either as a heading or as a name with its value. `title` spans -200 to 200 and
 * would overlap `attrName`, which spans -300 to 40, so fill just one of the two kinds and leave
 * the other empty.
 */
const attribute = panel('attribute', 'common:panel/card', { width: WIDE, height: 60 }, [
  label('title', '', { width: 400, height: 44 }),
  label('attrName', '', { look: 'soft', width: 340, height: 44, x: -130, horizontalAlign: 'left' }),
  label('value', '', { width: 200, height: 44, x: 204, horizontalAlign: 'right' }),
]);

/**
 * `as const` keeps the literal types; without it both values would widen to `string` when spread
 * into the layout's options.
 */
const down = { kind: 'vertical', resize: 'container' } as const;

/**
 * Five full rows in `slotRoot` need 5 * 98 + 4 * 10 = 530, more than its height of 500. That
 * height is just a starting value, and the container has to resize with its rows.
 */
export const gemInlay = views('ui', {
  'bag/UIGemInlay': popup(
    { width: 690, title: '', titleName: 'equipName', padding: [0, 16], gap: 12, isHeadOver: true },
    [
      node('up', STAGE, [
        sprite('qualityBg', null, { width: WIDE, height: 336, y: 27, mode: 'sliced' }),
        sprite('stage', 'ui:backdrops/show'),
        partSilhouette({ width: 150, height: 150, y: 40 }),
        sprite('equipIcon', null, PIECE),
        ...fact('grade', '品阶：', -142),
        ...fact('level', '强化：', 158),
      ]),
      layout('down', { ...down, width: WIDE, height: 600, spacingY: 12, paddingBottom: 14 }, [
        tabBar('tapGroup', ['宝石', '属性']),
        layout(
          'slotRoot',
          { width: WIDE, height: 500, kind: 'grid', resize: 'container', spacingX: 8, spacingY: 10 },
          ['0', '1', '2', '3', '4'].map(slot),
        ),
        list('attrRoot', { width: WIDE, height: 390, spacingY: 6 }, attribute),
        button('btnForge', '锻造', { color: 'green', look: 'call', width: 280, height: 98 }),
      ]),
    ],
  ),
});
