import { figureView } from '../../figures/kit/figure.ts';
import { palette } from '../../style.ts';
import {
  COVER,
  component,
  ITEM,
  itemCell,
  label,
  layout,
  list,
  node,
  panel,
  screen,
  scrollView,
  sprite,
  views,
} from '../kit/index.ts';

const ROOM = { width: 690, height: 420 };
const cell = { width: ITEM + 18, height: ITEM + 18 };

export const rewards = views('common', {
  /** What the player has won: few things in a list, many one by one in a grid. */
  UIGetItemNew: screen([
    node('mask', { ...COVER, with: [component('Button')] }, [panel('Image', 'common:dim', COVER)]),
    node('content', { width: 750, height: 800 }, [
      sprite('bg', 'common:glow', { width: 750, height: 470, y: -20, opacity: 110 }),
      node('effect', { width: 750, height: 200, y: 250, active: false }, [
        figureView('resources:Effect/gain', 'gain'),
      ]),
      label('title', '恭喜获得', { look: 'title', fontSize: 60, color: palette.gold, y: 250 }),
      list(
        'list',
        { ...ROOM, columns: 5, spacingX: 4, spacingY: 4, y: -20, active: false },
        node('itemRoot', cell, [itemCell('ItemUnit')]),
      ),
      scrollView(
        'scroll',
        { ...ROOM, y: -20 },
        node('', ROOM, [
          layout('layout', {
            width: ROOM.width,
            height: ROOM.height,
            kind: 'grid',
            spacingX: 14,
            spacingY: 14,
          }),
        ]),
      ),
      label('next', '点击继续', { look: 'softLight', y: -290 }),
    ]),
  ]),
});
