/*
 * Builds the friends popup with four tabs and one panel for each. `panelOf` gives the panels the
 * same outer size and takes the space for a bar of buttons from the list, above or below. `cell`
 * makes the row of a player with the buttons of that tab. The first panel starts visible, the
 * others hidden.
 */
import { emptyList } from '../common/empty-list.ts';
import {
  button,
  editBox,
  iconButton,
  label,
  list,
  node,
  PERSON_ROW,
  personRow,
  popup,
  tabBar,
  type ViewNode,
  views,
} from '../kit/index.ts';

const WIDTH = 736;
const HEIGHT = 1120;
const INNER = WIDTH - 40;
/** Height of a tab's content. */
const PANEL = HEIGHT - 160;
/**
 * Height that a bar takes from the list, whether it holds one node or several.
 */
const BAR = 88;

const HALF = { width: 168, height: 72 } as const;
const SMALL = { width: 120, height: 72 } as const;

/**
 * A missing bar and an empty one count the same: neither takes space.
 */
interface Bars {
  above?: ViewNode[];
  below?: ViewNode[];
}

/** One tab: a list of players, a text for an empty list (`nobody`), and the nodes above and below it. */
function panelOf(index: number, cell: ViewNode, nobody: string, { above = [], below = [] }: Bars = {}) {
  const top = above.length ? BAR : 0;
  const bottom = below.length ? BAR : 0;
  // For the friends tab, with a bar below, this is 960 - 0 - 88 = 872.
  const height = PANEL - top - bottom;
  // The centre moves by half the difference of the bars. With a bar below, y is 44 and the list
  // spans 480 to -392, leaving the lowest 88 free. The text for an empty list gets the same box.
  const box = { width: INNER, height, y: (bottom - top) / 2 };
  // Nodes state their y relative to the bar's middle, and a missing one counts as 0. Copies are
  // returned, so the given nodes stay unchanged. In the lower bar, with its middle at -442,
  // `count` at 19 ends up at -423.
  const bar = (middle: number, nodes: ViewNode[]) =>
    nodes.map((each) => ({ ...each, y: middle + (each.y ?? 0) }));
  return node(`typepanel${index}`, { width: INNER, height: PANEL, x: 0, y: -55, active: index === 0 }, [
    list('list', { ...box, spacingY: 10 }, cell),
    emptyList('empty', nobody, box),
    ...bar((PANEL - BAR) / 2 + 6, above),
    ...bar((BAR - PANEL) / 2 - 6, below),
  ]);
}

/**
 * `room` is passed as 190 by the tabs whose row has a single button of 168.
 */
const cell = (buttons: ViewNode[], room?: number) => personRow('person', { ...PERSON_ROW, room }, buttons);
const left = -INNER / 2 + 14;

/**
 * The order of the tab texts has to match the index given to `panelOf`. `one_key_get` exists in
 * panels 0 and 1 with different meanings, so find it through its panel.
 */
export const friends = views('ui', {
  'friend/UIFriend': popup({ width: WIDTH, height: HEIGHT, title: '好友', content: 'root' }, [
    tabBar('tapGroup', ['好友列表', '添加好友', '黑名单', '好友申请'], {
      tabName: (i) => `btn_${i + 1}`,
      x: 0,
      y: HEIGHT / 2 - 92,
    }),
    panelOf(
      0,
      cell([
        iconButton('btnChat', 'ui:home/chat'),
        button('btnGift', '送体力', { ...HALF, width: 150, color: ['green', 'grey'] }),
      ]),
      '暂无好友',
      {
        below: [
          label('count', '', { horizontalAlign: 'left', x: left, y: 19 }),
          label('gifts', '', { look: 'soft', horizontalAlign: 'left', x: left, y: -19 }),
          button('one_key_send', '一键赠送', { ...HALF, color: 'blue', x: 72 }),
          button('one_key_get', '一键领取', { ...HALF, color: 'green', x: 256 }),
        ],
      },
    ),
    panelOf(
      1,
      cell([button('btnAdd', '加为好友', { ...HALF, color: ['green', 'grey'] })], 190),
      '没有找到玩家',
      {
        above: [
          editBox('searchBox', '请输入一个名字', { width: 480, x: -100 }),
          button('btnSearch', '搜索', { ...HALF, color: 'blue', x: 254 }),
        ],
        below: [
          button('btnRefresh', '换一批', { color: 'blue', height: 76, x: -130 }),
          button('one_key_get', '一键添加', { color: 'green', height: 76, x: 130 }),
        ],
      },
    ),
    panelOf(2, cell([button('btnRemove', '移除', { ...HALF, color: ['red', 'grey'] })], 190), '黑名单是空的'),
    panelOf(
      3,
      cell([
        button('btnRefuse', '拒绝', { ...SMALL, color: 'red' }),
        button('btnAgree', '同意', { ...SMALL, color: 'green' }),
      ]),
      '暂无好友',
    ),
  ]),
});
