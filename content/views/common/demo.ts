/*
 * Builds a single screen that shows the kit's components in seven rows on a paper panel, below a
 * tab bar. Its contents are fixed sample values, so that it needs no game data. The templates for
 * cells, pages and chips are constants that must stand above `demo`, because the whole tree is
 * built while the module loads. The swinging clip is registered in a table of its own, and a
 * sprite in the last row refers to it by its path. The node `cover` comes last, so it lies in
 * front of everything once it is activated.
 */
import { assetTable } from '../../asset-table.ts';
import {
  asset,
  button,
  COVER,
  checkbox,
  column,
  component,
  costCell,
  editBox,
  itemCell,
  label,
  layout,
  list,
  node,
  nodeWith,
  pageView,
  panel,
  progressBar,
  richText,
  row,
  screen,
  scrollView,
  slider,
  sprite,
  stars,
  tabBar,
  views,
} from '../kit/index.ts';

/**
 * Width of the rows and of the column around them. It leaves 15 on each side of the 740 wide
 * paper. The widest fixed row, `lists`, needs 346 + 16 + 326 = 688.
 */
const WIDE = 710;

/**
 * One row of the demo. The type of `children` is taken from `row` itself, so it follows any change
 * there. The heights of the seven rows add up to 972, and six gaps of 14 make it 1056, while the
 * column has 1060. A row can therefore hardly grow unless another one shrinks or the column and
 * its paper grow too.
 */
const section = (name: string, height: number, children: Parameters<typeof row>[2]) =>
  row(name, { width: WIDE, height, gap: 16 }, children);

/**
 * The cell that `mails` repeats. Five cells with gaps of 8 need 5 * 84 + 4 * 8 = 452, more than
 * the list's 434, so a test of scrolling needs at least five.
 */
const mail = panel('cell', 'common:panel/card', { width: 322, height: 84 }, [
  sprite('icon', 'common:icon/gem', { width: 52, height: 52, x: -120 }),
  label('title', '每日补给', { look: 'body', horizontalAlign: 'left', x: -80, y: 14 }),
  label('time', '剩余 3 天', { look: 'soft', horizontalAlign: 'left', x: -80, y: -18 }),
]);

/**
 * Has the same size as the page view, so that one page fills it. With the nested scroll view and
 * the gap above, the column is 270 + 10 + 170 = 450 high, exactly the height of its row.
 */
const page = panel('page', 'common:panel/night', { width: 326, height: 170 }, [
  sprite('picture', 'common:icon/star', { width: 90, height: 90, y: 10 }),
]);

/**
 * The first chip is yellow because its index 0 counts as false; the others are blue. Six chips
 * with gaps of 8 are 940 wide, so they scroll sideways in a view of 310. That view lies inside one
 * that scrolls vertically, which lets tests check both directions together.
 */
const chips = ['全部', '武器', '宝石', '符文', '伙伴', '时装'].map((text, i) =>
  button(`chip${i}`, text, { width: 150, height: 72, color: i ? 'blue' : 'yellow' }),
);

/** An animation of a view's own nodes. */
export const clips = assetTable('common', 'clip', {
  'demo/swing': {
    length: 1.2,
    loop: true,
    tracks: [
      {
        path: '',
        property: 'angle',
        keys: [
          [0, -14],
          [0.6, 14],
          [1.2, -14],
        ],
      },
    ],
  },
});
/**
 * The track's path is empty, so the clip turns the very node that has this component, here the
 * lock. `autoplay` takes the last part of the clip's path, not the whole path. The angle goes from
 * -14 to 14 and back within 1.2 seconds, and as the first and last keys are equal, the loop has no
 * jump.
 */
const swings = component('Animation', { clips: [asset('common:demo/swing')], autoplay: 'swing' });

/** Contains each type of component once, for tests of taps, inputs and scrolling. */
export const demo = views('common', {
  'demo/all': screen([
    sprite('back', 'common:panel/night', {
      mode: 'sliced',
      width: 830,
      height: 1400,
      hold: { left: -40, right: -40, top: -40, bottom: -40 },
    }),
    node('top', { width: 750, height: 80, hold: { top: 8, left: 0, right: 0 } }, [
      tabBar('tabs', ['日常', '成就', '活动', '商店']),
    ]),
    column('body', { width: 750, height: 1230, y: -40, x: 0, gap: 14, down: 'top' }, [
      panel('page', 'common:panel/paper', { width: 740, height: 1120 }, [
        column('parts', { width: WIDE, height: 1060, gap: 14 }, [
          section('items', 124, [
            itemCell('item1', { quality: 2, icon: 'common:icon/coin', count: '1200' }),
            itemCell('item2', { quality: 4, icon: 'common:icon/gem', count: '88' }),
            itemCell('item3', { quality: 6, icon: 'common:icon/energy', count: '5' }),
            column('side', { gap: 12, width: 250 }, [
              stars('stars', { lit: 3, size: 44 }),
              costCell('cost', '3200 / 5000'),
            ]),
          ]),
          section('texts', 96, [
            richText(
              'rich',
              '守城<color=#d8402f>三十</color>波，得<size=32><color=#a64ad1>传说</color></size>宝箱 <on click="more" param="7"><color=#1a7cc9>查看</color></on><br/><outline color=#5b3222 width=3><color=#ffffff>描边的字</color></outline>也能换行',
              { width: 430, height: 90 },
            ),
            skeletonOf('figure', 'resources:Animal/2007_Frog'),
            node('mask', { width: 90, height: 90, with: [component('Mask', { shape: 'ellipse' })] }, [
              sprite('face', 'common:icon/gear', { width: 130, height: 130 }),
            ]),
          ]),
          section('buttons', 92, [
            button('btnClick', '点我', { color: 'green' }),
            button('btnGrey', '未解锁', { color: 'grey' }),
            label('clicks', '0', { look: 'heading', width: 80, height: 40 }),
          ]),
          section('typing', 72, [
            editBox('name', '请输入名字', { width: 330, maxLength: 8 }),
            checkbox('agree', '同意协议', { isChecked: true }),
          ]),
          section('bars', 66, [
            slider('volume', { width: 300, progress: 0.6 }),
            progressBar('exp', { width: 320, height: 34, progress: 0.45, color: 'green' }, [
              label('value', '450 / 1000', { look: 'count' }),
            ]),
          ]),
          section('lists', 450, [
            panel('well', 'common:panel/well', { width: 346, height: 450 }, [
              list('mails', { width: 330, height: 434, spacingY: 8 }, mail),
            ]),
            column('right', { gap: 10 }, [
              panel('nest', 'common:panel/well', { width: 326, height: 270 }, [
                scrollView(
                  'outer',
                  { width: 310, height: 254 },
                  column('', { gap: 12, width: 310 }, [
                    scrollView(
                      'inner',
                      { width: 310, height: 76, horizontal: true, vertical: false },
                      row('', { gap: 8 }, chips),
                    ),
                    label(
                      'story',
                      '城墙之外，怪物一波接一波。法师举起法杖，机器人校准炮口，伙伴们各就各位。今夜，谁也别想越过这道墙！\n\n据守城老兵说，最怕的不是石像，而是那只会笑的南瓜。',
                      { width: 290, horizontalAlign: 'left' },
                    ),
                  ]),
                ),
              ]),
              pageView('pages', { width: 326, height: 170 }, page),
            ]),
          ]),
          section('places', 72, [
            layout('flow', { width: 420, height: 64, spacingX: 10, alignX: 'left' }, [
              sprite('a', 'common:icon/star'),
              sprite('b', 'common:icon/lock', { with: [swings] }),
              sprite('c', 'common:icon/clock'),
            ]),
            sprite('ring', 'common:icon/coin', { mode: 'radial', share: 0.7 }),
            sprite('share', 'common:icon/gem', { mode: 'column', share: 0.5, isGrey: true }),
            nodeWith('lines', 'Graphics', { width: 60, height: 60 }),
          ]),
        ]),
      ]),
    ]),
    node('cover', { ...COVER, active: false }),
  ]),
});

/**
 * The row arranges the outer node of 90 by 90, so the figure's own scale and offset don't affect
 * its neighbours. At y -40 the figure's origin is 5 above the lower edge of that node. This must
 * remain a function declaration: `demo` calls it further up while the module loads, and a constant
 * defined here would not be initialised yet.
 */
function skeletonOf(name: string, figure: string) {
  return node(name, { width: 90, height: 90 }, [
    nodeWith('skeleton', 'Skeleton', {
      figure: { asset: figure },
      autoplay: 'walk',
      scaleX: 0.4,
      scaleY: 0.4,
      y: -40,
    }),
  ]);
}
