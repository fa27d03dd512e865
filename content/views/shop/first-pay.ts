/*
 * Builds one popup in which a picture, three tabs and three day panels are stacked above a shared
 * bottom slot. TIERS drives both the picture states and the day panels, so the two stay equal in
 * number. The texts of the tabs, the button and the time label are empty here and have to be set
 * on the built view.
 */
import {
  button,
  itemCell,
  label,
  list,
  node,
  panel,
  pictureStates,
  popup,
  press,
  sprite,
  tabBar,
  type ViewNode,
  views,
} from '../kit/index.ts';

const WIDTH = 700;
/**
 * The panels stand 206 + 8 = 214 apart, at x -214, 0 and 214. Together they take 3 * 206 + 2 * 8 =
 * 634 of the popup's 700.
 */
const DAY = { width: 206, height: 168 };
/**
 * `day` centres its row on tier 2 through `n - 2`, so a fourth tier would land at x 428, outside
 * the popup.
 */
const TIERS = [1, 2, 3];

/**
 * State order follows TIERS, and the first picture is also the one the sprite starts with.
 */
const tierPictures = TIERS.map((tier) => `ui:prize/firstPay/${tier}`);

/** The rewards of one day. It can be tapped when they can be taken. */
const day = (n: number): ViewNode =>
  panel(
    `award_node_${n}`,
    'common:panel/well',
    { ...DAY, x: (n - 2) * (DAY.width + 8), y: -158, with: [press] },
    [
      panel('head', 'common:btn/yellow', { width: 150, height: 50, y: 74 }),
      label('tip_txt', '', { look: 'count', width: 130, height: 34, y: 77 }),
      list(
        'award_group',
        { width: 200, height: 100, columns: 2, y: 0 },
        node('cell', { width: 98, height: 98 }, [itemCell('ItemUnit', { scaleX: 0.8, scaleY: 0.8 })]),
      ),
      label('day', `第${n}天`, { look: 'soft', width: 190, height: 30, y: -62 }),
      sprite('select', 'common:icon/check', { x: 84, y: 70, active: false }),
    ],
  );

/**
 * `get_btn` and `timeLab` share y -320, so the label starts inactive and one has to be hidden when
 * the other shows.
 */
export const firstPay = views('ui', {
  'activity/UIFirstPay': popup(
    { width: WIDTH, height: 840, title: '首充礼包', content: 'root', close: 'closeBtn' },
    [
      sprite('di_1', tierPictures[0]!, { y: 180, with: [pictureStates(...tierPictures)] }),
      tabBar('tapGroup', ['', '', ''], { tabWidth: 200, y: -24 }),
      ...TIERS.map(day),
      button('get_btn', '', { color: ['yellow', 'grey'], textName: 'Label', width: 300, y: -320 }),
      label('timeLab', '', { look: 'heading', width: 560, height: 44, y: -320, active: false }),
    ],
  ),
});
