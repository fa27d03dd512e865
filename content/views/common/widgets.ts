import { palette, TOUCH } from '../../style.ts';
import {
  assets,
  button,
  column,
  component,
  dropdown,
  ITEM,
  itemCell,
  layout,
  list,
  node,
  openDropdown,
  panel,
  press,
  roleHead,
  roleInfo,
  row,
  screen,
  scrollView,
  sprite,
  stars,
  tabBar,
  tintStates,
  type ViewNode,
  views,
} from '../kit/index.ts';

const WIDE = 690;
const CELLS = 5;

const several = (make: (place: number) => ViewNode) => Array.from({ length: CELLS }, (_, i) => make(i));

/** What the screens have in common, each alive in `tools/screens/widgets.ts`. */
export const widgets = views('common', {
  'demo/UIWidgets': screen([
    roleInfo(),
    assets(),
    node('body', { width: 744, hold: { top: 116, bottom: 20, centerX: 0 } }, [
      tabBar('tabs', ['全部', '装备', '宝石', '符文'], { hold: { top: 0, centerX: 0 } }),
      panel('page', 'common:panel/paper', { hold: { left: 0, right: 0, top: 84, bottom: 0 } }, [
        column('parts', { width: WIDE, gap: 16, hold: { top: 30, centerX: 0 } }, [
          panel('bag', 'common:panel/well', { width: WIDE, height: 392 }, [
            list(
              'goods',
              { width: WIDE - 20, height: 372, columns: CELLS, spacingX: 12, spacingY: 10 },
              itemCell('ItemUnit'),
            ),
          ]),
          row(
            'marks',
            { gap: 12 },
            several((i) => itemCell(`mark${i}`)),
          ),
          row(
            'heads',
            { gap: 16 },
            several((i) => roleHead(`head${i}`)),
          ),
          row('states', { gap: 18 }, [
            button('btnUp', '升级', { color: ['green', 'grey'] }),
            stars('stars', { lit: 3 }),
            sprite('tint', 'common:icon/gem', {
              width: TOUCH,
              height: TOUCH,
              with: [tintStates(0xffffff, palette.red), press],
            }),
          ]),
          scrollView(
            'few',
            {
              width: WIDE,
              height: ITEM,
              horizontal: true,
              vertical: false,
              with: [component('ExtendScroll')],
            },
            layout('', { height: ITEM, resize: 'container', spacingX: 12 }),
          ),
          row('choices', { gap: 24 }, [
            openDropdown('rankType', { opens: 'up' }),
            dropdown('qualityScreen', ['白色', '绿色及以下', '蓝色及以下', '紫色及以下'], { opens: 'up' }),
          ]),
        ]),
      ]),
    ]),
  ]),
});
