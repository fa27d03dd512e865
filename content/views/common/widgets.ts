/*
 * Lays out a gallery of the kit's parts: a hub with five tabs, a page for each tab in the same
 * order, and a popup. `page` puts a tab's parts into one common frame, where a column stacks them,
 * so the parts are given without positions of their own. Lists get a single cell or row as their
 * template and no data. `several` makes numbered copies where a plain row is shown instead of a
 * list.
 */
import { palette, TOUCH } from '../../style.ts';
import {
  BACK_HEIGHT,
  boostRow,
  button,
  column,
  component,
  costItem,
  costList,
  currencyBar,
  dropdown,
  dynamicDropdown,
  editBox,
  hub,
  hubPage,
  ITEM_SIZE,
  iconButton,
  itemCell,
  label,
  layout,
  list,
  node,
  PERSON_ROW,
  panel,
  personRow,
  popup,
  press,
  progressBar,
  ribbon,
  roleHead,
  roleInfo,
  row,
  scrollView,
  section,
  skinCell,
  sprite,
  stars,
  TASK_ROW,
  tabBar,
  taskRow,
  tintStates,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Width of the column on the 744 wide paper, which leaves 27 free on both sides. Parts with a
 * fixed width must stay within it.
 */
const WIDE = 690;
/**
 * Sets both the columns of the goods list and the number of copies that `several` makes. The list
 * is 670 wide, and four gaps of 12 leave 622, about 124 for a cell; a sixth column would have to
 * fit there too.
 */
const CELLS = 5;

/**
 * Calls `make` with 0 to 4. The callers put that number into the node's name, as in `mark0` to
 * `mark4`, so that siblings can be told apart.
 */
const several = (make: (place: number) => ViewNode) => Array.from({ length: CELLS }, (_, i) => make(i));

/**
 * The paper hangs between two fixed edges, 116 below the top and `BACK_HEIGHT` above the bottom,
 * so its height follows the screen. The column starts 30 below the paper's edge and puts 16
 * between children. Its height isn't limited here: a page with too many parts would run past the
 * paper.
 */
const page = (children: ViewNode[]) =>
  hubPage([
    roleInfo(),
    currencyBar(),
    panel(
      'paper',
      'common:panel/paper',
      { width: 744, hold: { top: 116, bottom: BACK_HEIGHT, centerX: 0 } },
      [column('parts', { width: WIDE, gap: 16, hold: { top: 30, centerX: 0 } }, children)],
    ),
  ]);

/** Examples of all shared parts, filled by `tools/screens/widgets.ts`. */
export const widgets = views('common', {
  'demo/UIWidgets': hub(
    [
      ['物品', 'common:tab/runes'],
      ['养成', 'common:tab/strengthen'],
      ['控件', 'common:tab/skills'],
      ['任务', 'common:icon/target'],
      ['玩家', 'ui:friend/tab/friends'],
    ],
    { tabWidth: 118 },
  ),
  'demo/UIWidgetGoods': page([
    tabBar('tabs', ['全部', '装备', '宝石', '符文']),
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
    scrollView(
      'few',
      {
        width: WIDE,
        height: ITEM_SIZE,
        horizontal: true,
        vertical: false,
        with: [component('ExtendScroll')],
      },
      layout('', { height: ITEM_SIZE, resize: 'container', spacingX: 12 }),
    ),
  ]),
  'demo/UIWidgetGrowth': page([
    stars('stars', { size: 56 }),
    node('rows', { width: 600, height: 200 }, [
      list('boosts', { width: 600, height: 200, spacingY: 8 }, boostRow('row')),
    ]),
    costList('costs'),
    row('prices', { gap: 30 }, [
      costItem('price0'),
      label('or', '或', { look: 'heading' }),
      costItem('price1'),
    ]),
    list('skins', { width: WIDE, height: 388, columns: 4, spacingX: 4 }, skinCell('skin')),
  ]),
  'demo/UIWidgetControls': page([
    ribbon('nameBg', '星辉法杖'),
    row(
      'heads',
      { gap: 16 },
      several((i) => roleHead(`head${i}`)),
    ),
    row('states', { gap: 18 }, [
      button('btnUp', '升级', { color: ['green', 'grey'] }),
      sprite('tint', 'common:icon/gem', {
        width: TOUCH,
        height: TOUCH,
        with: [tintStates(0xffffff, palette.red), press],
      }),
    ]),
    row('pop-ups', { gap: 24 }, [
      button('btnPopup', '弹窗', { color: 'blue' }),
      editBox('words', '很长的文字', { width: 300 }),
    ]),
    section('effects', '建设效果', { width: 600, height: 190 }, [
      progressBar('progress', { width: 500, height: 36, progress: 0.45, color: 'green' }, [
        label('value', '450/1000', { look: 'count', y: 0 }),
      ]),
      label('effect', '城墙血量提高，修理也更快', { look: 'soft' }),
    ]),
    row('choices', { gap: 24 }, [
      dynamicDropdown('rankType'),
      dropdown('qualityScreen', ['白色', '绿色及以下', '蓝色及以下', '紫色及以下']),
    ]),
  ]),
  'demo/UIWidgetTasks': page([
    list('tasks', { width: TASK_ROW.width, height: 900, spacingY: 10 }, taskRow('task')),
  ]),
  'demo/UIWidgetPeople': page([
    list(
      'people',
      { width: PERSON_ROW.width, height: 500, spacingY: 10 },
      personRow('person', {}, [
        iconButton('btnChat', 'ui:chat/faces'),
        button('btnGift', '送体力', { width: 160, height: 72, color: ['green', 'grey'] }),
      ]),
    ),
    list(
      'ranks',
      { width: PERSON_ROW.width, height: 400, spacingY: 10 },
      personRow('rank', { hasRank: true }),
    ),
  ]),
  /** Grows with its list. */
  'demo/UIWidgetPopup': popup({ width: 640, title: '成长' }, [
    label('words', '', { width: 540 }),
    list('lines', { width: 600, height: 68, spacingY: 8 }, boostRow('line')),
    row('amount', { gap: 40 }, [
      iconButton('btnLess', 'common:btn/minus'),
      iconButton('btnMore', 'common:btn/plus'),
    ]),
  ]),
});
