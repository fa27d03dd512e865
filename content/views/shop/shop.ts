/*
 * Builds the shop's frame, two scrolling pages and two sections of goods. The frame has an empty
 * `root` between tabs and bottom bar as the space for a page; the pages have an empty `columeRoot`
 * for sections. Sizes flow upwards from there: the grid grows with its cards, the section with its
 * grid, and the page's layout with its sections.
 */
import { BAR_HEIGHT } from '../home/bottom.ts';
import {
  component,
  currencyBar,
  FILL,
  layout,
  node,
  SAFE,
  scrollView,
  section,
  tabBar,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { diamondPack, shopItem } from './goods.ts';
import { BELOW_COUNTER, GOODS, stall } from './stall.ts';

/** Distance of the tabs from the upper edge, between the currencies and the goods. */
const TABS = 98;

const WIDTH = 716;
/**
 * Must equal the size that goods.ts gives its cards, because the grid's width and the section's
 * first height are computed from it.
 */
const CARD = { width: 224, height: 344 };
const GAP = 6;
const COLUMNS = 3;

const tabs: [text: string, icon: string][] = [
  ['抽奖', 'draw'],
  ['道具', 'coin'],
  ['钻石', 'diamond'],
  ['月卡', 'card'],
];

/**
 * `root` has the same edges as the `page` node in `stall`. That makes percentages in both refer to
 * the same height, so a page that starts at BELOW_COUNTER (18.4%) lies just under the counter's
 * edge at 18%.
 */
const shop = node('', SAFE, [
  stall(),
  currencyBar(),
  tabBar(
    'tapRoot',
    tabs.map(([text]) => text),
    {
      tabWidth: 176,
      tabName: (i) => `tapBtn${i}`,
      icons: tabs.map(([, icon]) => `ui:shop/tab/${icon}`),
      hold: { top: TABS, centerX: 0 },
    },
  ),
  node('root', { width: 750, height: 1000, hold: { left: 0, right: 0, top: GOODS, bottom: BAR_HEIGHT } }),
]);

const page = { width: 750, height: 1000, hold: FILL };

/** A scrolling page. The controller adds its sections. */
const scrolled = (top: typeof BELOW_COUNTER | 0): ViewNode =>
  node('', page, [
    scrollView(
      'scroll',
      { ...page, hold: { ...FILL, top } },
      layout('columeRoot', {
        width: 750,
        kind: 'vertical',
        resize: 'container',
        spacingY: 34,
        paddingTop: 30,
        paddingBottom: 24,
        hold: { top: 0, centerX: 0 },
      }),
    ),
  ]);

/**
 * A section of goods in three columns, with a title. The controller copies `template` for each item, and the height
 * follows.
 */
const column = (title: string, template: ViewNode): ViewNode => {
  // Stacks the section's content and fits its height to it. The upper padding of 44 keeps the
  // title's space free.
  const follows = component('Layout', {
    kind: 'vertical',
    resize: 'container',
    paddingTop: 44,
    paddingBottom: 20,
  });
  // Exactly three columns wide: 3 * (224 + 6) - 6 = 684, which leaves 16 at either side of the
  // section. Anything narrower would push the third card into the next row.
  const goods = layout(
    'layout',
    {
      width: COLUMNS * (CARD.width + GAP) - GAP,
      height: CARD.height,
      kind: 'grid',
      resize: 'container',
      spacingX: GAP,
      spacingY: GAP,
    },
    [template],
  );
  // The height for a single row: 344 + 44 + 20 = 408, the card and both paddings of `follows`.
  return section('', title, { width: WIDTH, height: CARD.height + 64, with: [follows] }, [goods]);
};

/**
 * The first page uses the full height and covers the merchant, the second leaves him visible. Both
 * templates start inactive, so a copy has to be activated.
 */
export const shopScreen = views('ui', {
  'shop/UIShop': shop,
  'shop/UIShopTap1': scrolled(0),
  'shop/UIShopTap2': scrolled(BELOW_COUNTER),
  'shop/UICoinShopColume': column('', shopItem('tmp')),
  'shop/UIDiamondShopColume': column('钻石', diamondPack('tmp')),
});
