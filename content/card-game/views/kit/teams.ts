/*
 * Builds one team's row as a panel whose contents are placed from its width and height, so a
 * resized row keeps its margins. The caller's children come last, after the name, power and faces.
 */
import { press } from '../../../views/kit/controls.ts';
import { layout, type Place, panel, sprite } from '../../../views/kit/node.ts';
import { pictureStates } from '../../../views/kit/states.ts';
import { label } from '../../../views/kit/text.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';
import { roundFace } from './cards.ts';

export const TEAM_SIZE = { width: 700, height: 196 };
const PANELS = ['card-game:panel/card', 'card-game:panel/next'] as const;

/** A team with its name, power and cards: `teamRow('team', { y: 120 })`. For the widget `TeamRow`. */
export function teamRow(name: string, place: Place = {}, children: ViewNode[] = []): ViewNode {
  // A given `with` replaces `press`, so `with: []` makes a row without it; the picture states stay
  // either way.
  const { with: more = [press], ...rest } = place;
  const { width, height } = { ...TEAM_SIZE, ...place };
  // For a height of 196 this is 62, which puts the faces at -26.
  const top = height / 2 - 36;
  // At width 700 the gap is 9.6, so six faces of 102 fill 660 exactly; below 652 it turns
  // negative.
  return panel(name, PANELS[0], { width, height, ...rest, with: [pictureStates(...PANELS), ...more] }, [
    label('name', '', {
      look: 'heading',
      horizontalAlign: 'left',
      width: 300,
      height: 44,
      x: 170 - width / 2,
      y: top,
    }),
    sprite('sign', 'card-game:icon/power', { width: 40, height: 40, x: width / 2 - 182, y: top }),
    label('power', '', {
      look: 'heading',
      horizontalAlign: 'left',
      width: 130,
      height: 44,
      x: width / 2 - 88,
      y: top,
    }),
    layout('members', { width: width - 40, height: 108, y: top - 88, spacingX: (width - 652) / 5 }, [
      roundFace('member', { size: 102 }),
    ]),
    ...children,
  ]);
}
