import { palette } from '../../style.ts';
import { room, STAGE } from '../common/rooms.ts';
import {
  BACK_HEIGHT,
  button,
  costList,
  label,
  list,
  node,
  panel,
  ribbon,
  SAFE,
  screen,
  section,
  sprite,
  type ViewNode,
} from '../kit/index.ts';

/** Something of the player's on its stage, for the tabs of a workshop. */
export interface Shown {
  room: Parameters<typeof room>[0];
  /** Names of the nodes that hold it and say what it is called. */
  figure: string;
  nameLabel: string;
}

/** Below the currencies. */
const NAME = 128;
const FIGURE = { width: 460, height: 330 };

export function stageName({ nameLabel }: Shown): ViewNode {
  return ribbon('nameBg', '', { textName: nameLabel, hold: { top: NAME, centerX: 0 } });
}

export function stageFigure({ figure }: Shown): ViewNode[] {
  return [
    sprite('stage', 'ui:growth/stage', { hold: { top: STAGE - 50, centerX: 0 } }),
    node(figure, { ...FIGURE, hold: { top: STAGE - FIGURE.height, centerX: 0 } }),
  ];
}

const FILLS = { width: 750, height: 1334, hold: { left: 0, right: 0, top: 0, bottom: 0 } } as const;

/** What stands on a tab of a workshop, in the three parts that code knows; `over` lies above them. */
export function workshop(
  shown: Shown,
  parts: Record<'up' | 'mid' | 'down', ViewNode[]>,
  over: ViewNode[] = [],
) {
  return screen([
    room(shown.room),
    node('content', SAFE, [
      node('up', FILLS, [stageName(shown), ...parts.up]),
      node('mid', FILLS, [...stageFigure(shown), ...parts.mid]),
      node('down', FILLS, parts.down),
      ...over,
    ]),
  ]);
}

/** Where the lower half begins, for lists that reach down to the strip. */
export const LOWER = 872;

export function lowerSection(text: string, cell: ViewNode): ViewNode {
  const inside = { width: 670, height: 290 };
  return section(
    'panel',
    text,
    { width: 718, height: 340, hold: { left: 16, right: 16, top: LOWER, bottom: BACK_HEIGHT + 8 } },
    [list('list', { ...inside, spacingY: 8, hold: { left: 24, right: 24, top: 40, bottom: 18 } }, cell)],
  );
}

/** An attribute, and what the next level adds to it. */
export function growingAttribute(name: string, caption: string, width = 330): ViewNode {
  const place = { height: 36, y: 0 } as const;
  return panel(name, 'common:panel/card', { width, height: 56 }, [
    label('attrName', caption, { ...place, look: 'soft', width: width * 0.44, x: -width * 0.25 }),
    label('value', '', { ...place, width: width * 0.27, x: width * 0.12 }),
    label('addValue', '', { ...place, width: width * 0.2, x: width * 0.36, color: palette.good }),
  ]);
}

/** Costs and the button below the stage. */
export const growButtons = (): ViewNode[] => [
  costList('costList', { hold: { top: STAGE + 122, centerX: 0 } }),
  button('btnUp', '升级', {
    color: ['green', 'grey'],
    width: 280,
    height: 92,
    hold: { top: STAGE + 194, centerX: 0 },
  }),
];

/** A level that brings more than the others. It is covered until it is reached. */
export const milestone = (): ViewNode =>
  panel('milestone', 'common:panel/well', { width: 670, height: 64 }, [
    label('level', '10级', { look: 'heading', width: 110, height: 40, x: -266 }),
    label('desc', '', { width: 500, height: 40, x: 60, horizontalAlign: 'left' }),
    panel('mask', 'ui:growth/block', { width: 670, height: 64, opacity: 130 }),
  ]);
