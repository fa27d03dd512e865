import { TOUCH } from '../../style.ts';
import { head, label, layout, node, panel, press, sprite, views } from '../kit/index.ts';

const SLOT = { width: 156, height: 44 };
const SLOTS = 4;

/** One currency: its "+" is as large as a finger, and larger than it looks. */
const slot = (name: string) =>
  panel(name, 'common:panel/tip', SLOT, [
    sprite('icon', null, { width: 50, height: 50, x: -62 }),
    label('num', '0', { look: 'light', width: 82, height: 34, x: -1 }),
    node('addBtn', { width: TOUCH, height: TOUCH, x: 62, with: [press] }, [
      sprite('plus', 'common:btn/plus', { width: 42, height: 42 }),
    ]),
    sprite('red', 'common:icon/dot', { x: 74, y: 18, active: false }),
  ]);

/** What shows the player on the main screens. */
export const players = views('ui', {
  'home/UIAssets': node('', { width: 750, height: TOUCH }, [
    layout(
      'Assets',
      { width: 750, height: TOUCH, spacingX: 8 },
      Array.from({ length: SLOTS }, (_, i) => slot(String(i))),
    ),
    label('UITimer', '', { look: 'count', active: false }),
  ]),
  'home/UIRoleHead': head(),
});
