import { palette } from '../../style.ts';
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
  openDropdown,
  panel,
  roleHead,
  roleInfo,
  row,
  screen,
  scrollView,
  sprite,
  stars,
  tabBar,
  tintStates,
  views,
} from '../kit/index.ts';

const WIDE = 690;
const CELLS = 5;

const heads = Array.from({ length: CELLS }, (_, i) => roleHead(`head${i}`));

/** What the screens have in common, each alive in `tools/screens/widgets.ts`. */
export const widgets = views('common', {
  'demo/UIWidgets': screen([
    roleInfo(),
    assets(),
    column('body', { width: 750, height: 1200, hold: { top: 116, centerX: 0 }, gap: 10, down: 'top' }, [
      tabBar('tabs', ['全部', '装备', '宝石', '符文']),
      panel('page', 'common:panel/paper', { width: 744, height: 1110 }, [
        column('parts', { width: WIDE, height: 1050, gap: 16, down: 'top' }, [
          panel('bag', 'common:panel/well', { width: WIDE, height: 392 }, [
            list(
              'goods',
              { width: WIDE - 20, height: 372, columns: CELLS, spacingX: 12, spacingY: 10 },
              itemCell('ItemUnit'),
            ),
          ]),
          row('marks', { gap: 12 }, [...Array.from({ length: CELLS }, (_, i) => itemCell(`mark${i}`))]),
          row('heads', { gap: 16 }, heads),
          row('states', { width: WIDE, gap: 18 }, [
            button('btnUp', '升级', { color: ['green', 'grey'] }),
            stars('stars', { lit: 3 }),
            sprite('tint', 'common:icon/gem', {
              with: [tintStates(0xffffff, palette.red), component('Button')],
            }),
          ]),
          row('choices', { width: WIDE, gap: 24 }, [
            openDropdown('rankType'),
            dropdown('qualityScreen', ['白色', '绿色及以下', '蓝色及以下', '紫色及以下'], { opens: 'up' }),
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
        ]),
      ]),
    ]),
  ]),
});
