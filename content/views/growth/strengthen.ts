import { palette } from '../../style.ts';
import { growingScene, room, STAGE } from '../common/rooms.ts';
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

/** The subject of a workshop screen, on a pedestal in a room. */
export interface Subject {
  room: Parameters<typeof room>[0];
  /** Names of the nodes that show its figure and its name. */
  figure: string;
  nameLabel: string;
}

/** Distance of the name from the upper edge, below the currencies. */
const NAME = 128;
const FIGURE = { width: 460, height: 330 };

export function stageName({ nameLabel }: Subject): ViewNode {
  return ribbon('nameBg', '', { textName: nameLabel, hold: { top: NAME, centerX: 0 } });
}

/** The subject's figure on its pedestal, in a node that can be scaled about the figure's feet. */
export function stageFigure({ figure }: Subject): ViewNode {
  return node('subject', { width: 2, height: 0, hold: { top: STAGE, centerX: 0 } }, [
    sprite('stage', 'ui:growth/stage', { hold: { top: -50, centerX: 0 } }),
    node(figure, { ...FIGURE, hold: { bottom: 0, centerX: 0 } }),
  ]);
}

const FILLS = { width: 750, height: 1334, hold: { left: 0, right: 0, top: 0, bottom: 0 } } as const;

/**
 * A tab of a workshop screen. Controllers find its content in the three nodes "up", "mid" and "down". "down" has a
 * panel with a list. `over` is drawn on top.
 */
export function workshop(
  subject: Subject,
  parts: Record<'up' | 'mid' | 'down', ViewNode[]>,
  over: ViewNode[] = [],
) {
  const attributes = parts.up.filter(({ name }) => name === 'attrs').map(({ name }) => `up/${name}`);
  const grows = growingScene(['down/panel/list'], ['mid', 'down', ...attributes], ['mid/subject']);
  return screen(
    [
      room(subject.room),
      node('content', SAFE, [
        node('up', FILLS, [stageName(subject), ...parts.up]),
        node('mid', FILLS, [stageFigure(subject), ...parts.mid]),
        node('down', FILLS, parts.down),
        ...over,
      ]),
    ],
    { with: [grows] },
  );
}

/** Distance from the upper edge at which the lower half begins, for lists that reach down to the back button. */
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

/** An attribute, and how much the next level adds to it. */
export function growingAttribute(name: string, caption: string, width = 330): ViewNode {
  const place = { height: 36, y: 0 } as const;
  return panel(name, 'common:panel/card', { width, height: 56 }, [
    label('attrName', caption, { ...place, look: 'soft', width: width * 0.44, x: -width * 0.25 }),
    label('value', '', { ...place, width: width * 0.27, x: width * 0.12 }),
    label('addValue', '', { ...place, width: width * 0.2, x: width * 0.36, color: palette.good }),
  ]);
}

/** Costs and the upgrade button, below the pedestal. */
export const growButtons = (): ViewNode[] => [
  costList('costList', { hold: { top: STAGE + 122, centerX: 0 } }),
  button('btnUp', '升级', {
    color: ['green', 'grey'],
    width: 280,
    height: 92,
    hold: { top: STAGE + 194, centerX: 0 },
  }),
];

/** A level with a special effect. It is covered until the player reaches it. */
export const milestone = (): ViewNode =>
  panel('milestone', 'common:panel/well', { width: 670, height: 64 }, [
    label('level', '10级', { look: 'heading', width: 110, height: 40, x: -266 }),
    label('desc', '', { width: 500, height: 40, x: 60, horizontalAlign: 'left' }),
    panel('mask', 'ui:growth/block', { width: 670, height: 64, opacity: 130 }),
  ]);
