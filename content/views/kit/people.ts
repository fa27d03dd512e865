import { layout, type Place, panel, sprite } from './node.ts';
import { roleHead } from './players.ts';
import { pictureStates } from './states.ts';
import { goodsList } from './tasks.ts';
import { label } from './text.ts';
import type { ViewNode } from './view-node.ts';

/** Size of a `personRow`. */
export const PERSON_ROW = { width: 670, height: 124 };

const HEAD = 96;
const RANK = 92;
const EDGE = 16;
/** Least distance between the name and the buttons. */
const GAP = 12;

export interface PersonOptions extends Place {
  /** Shows the player's place in a ranking, or a medal, in front of the head. */
  hasRank?: boolean;
  /** Width reserved for buttons at the right. */
  room?: number;
}

/**
 * A player in a list, for the widget `PersonRow`. Its buttons stand side by side at the right. Hidden ones leave no
 * gap, so a row can contain the buttons of several states.
 *
 *     list('friends', { ...PERSON_ROW, height: 800 }, personRow('person', {}, [button('btnDelete', '删除')]))
 */
export function personRow(name: string, options: PersonOptions = {}, buttons: ViewNode[] = []): ViewNode {
  const { hasRank = false, room = buttons.length ? 250 : 0, ...place } = options;
  const { width, height } = { ...PERSON_ROW, ...place };
  const left = -width / 2 + EDGE;
  const start = hasRank ? left + RANK : left;
  const text = start + HEAD + 18;
  const words = width / 2 - EDGE - (room && room + GAP) - text;
  const rank = { x: left + RANK / 2 - 4 };
  return panel(name, 'common:panel/card', { ...PERSON_ROW, ...place }, [
    sprite('medal', 'ui:rank/medal1', { ...rank, with: [pictureStates(...MEDALS)], active: false }),
    label('rankNum', '', { ...rank, look: 'heading', width: RANK - 12, height: 44, y: 0, active: hasRank }),
    roleHead('head', { size: HEAD, x: start + HEAD / 2 }),
    label('roleName', '', {
      look: 'heading',
      fontSize: 28,
      horizontalAlign: 'left',
      width: words,
      height: 40,
      x: text + words / 2,
      y: 24,
    }),
    layout('line', { width: words, height: 36, x: text + words / 2, y: -22, alignX: 'left', spacingX: 14 }, [
      layout('cap', { height: 36, resize: 'container', spacingX: 4 }, [
        sprite('icon', 'ui:growth/power', { width: 34, height: 30 }),
        label('text', '', { horizontalAlign: 'left' }),
      ]),
      label('note', '', { look: 'soft', horizontalAlign: 'left' }),
    ]),
    layout(
      'buttons',
      {
        width: room,
        height: height - 16,
        x: width / 2 - EDGE - room / 2,
        alignX: 'right',
        spacingX: 12,
      },
      buttons,
    ),
  ]);
}

const MEDALS = [1, 2, 3].map((place) => `ui:rank/medal${place}`);

/** Size of a `placeAward`. */
export const PLACE_AWARD = { width: 640, height: 124 };

/**
 * The rewards for a range of places in a ranking, for the widget `PlaceAward`:
 *
 *     list('list', { ...PLACE_AWARD, height: 744, spacingY: 8 }, placeAward('award'))
 */
export function placeAward(name: string, place: Place = {}): ViewNode {
  const places = { x: -220, y: 0 };
  return panel(name, 'common:panel/card', { ...PLACE_AWARD, ...place }, [
    sprite('rank', null, { ...places, width: 84, height: 84, with: [pictureStates(...MEDALS)] }),
    label('rankText', '', { ...places, width: 180, height: 44 }),
    goodsList('award', { size: 92, alignX: 'left', anchorX: 0, x: -110 }),
  ]);
}
