import { TOUCH, typeSize } from '../../style.ts';
import { label, layout, node, panel, playerHead, press, sprite, views } from '../kit/index.ts';

const SLOT = { width: 150, height: 44 };
const SLOTS = 4;

/** A currency. Its "+" button is larger than its picture, to be easy to tap. */
const slot = (name: string) =>
  panel(name, 'common:panel/pill', SLOT, [
    sprite('icon', null, { width: 46, height: 46, x: -60 }),
    label('num', '0', { look: 'light', fontSize: typeSize.small, width: 78, height: 32, x: 1, y: 1 }),
    node('addBtn', { width: TOUCH, height: TOUCH, x: 58, with: [press] }, [
      sprite('plus', 'common:btn/plus', { width: 36, height: 36, x: 2 }),
    ]),
    sprite('red', 'common:icon/dot', { x: 74, y: 18, active: false }),
  ]);

/** The player's head and currencies on the main screens. */
export const players = views('ui', {
  'home/UIAssets': node('', { width: 750, height: TOUCH }, [
    layout(
      'Assets',
      { width: 750, height: TOUCH, spacingX: 14 },
      Array.from({ length: SLOTS }, (_, i) => slot(String(i))),
    ),
    label('UITimer', '', { look: 'count', active: false }),
  ]),
  'home/UIRoleHead': playerHead(),
});
