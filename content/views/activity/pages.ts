/*
 * Defines four activity screens. Two are usual pages that differ only in picture and words, and so
 * keep the default task rows and the remaining time. The other two are popups with their parts
 * placed around the centre.
 */
import {
  button,
  checkbox,
  goodsList,
  ITEM_SIZE,
  iconButton,
  label,
  layout,
  list,
  node,
  panel,
  popup,
  press,
  ribbon,
  sprite,
  TASK_ROW,
  taskRow,
  views,
} from '../kit/index.ts';
import { activityPage, leftTime } from './page.ts';

/**
 * Shared by `btnGet` and `btnBuy`, which lie on top of each other, so only one of them should be
 * visible at a time.
 */
const BUY = { width: 280, height: 92, x: 0, y: -264 };

/**
 * `leftTime` returns two sibling nodes, so the popups wrap them in `time` to place them together.
 * In the popup 1130 high, the edges are at ±565: the picture spans 532 to 212, the time 170 to 122
 * and the list 104 to -536. A change of one part or of the height has to keep them apart.
 */
export const activityPages = views('ui', {
  'activity/UIActLimitChallengPanel': activityPage({
    head: 'challenge',
    words: '每天一个主题，当天领奖',
  }),
  'activity/UIActWeekAndDay': activityPage({
    head: 'gift',
    words: '有免费的，也有打折的',
  }),

  'activity/UIActPerfectClear': popup(
    { width: 736, height: 1130, title: '', titleName: 'name', content: 'root' },
    [
      sprite('prize', 'ui:prize/perfect', { width: 496, height: 320, x: 0, y: 372 }),
      label('words', '城墙毫发无伤地通关，就算完美', { x: 0, y: 196 }),
      node('time', { width: 300, height: 48, y: 146 }, leftTime(0, 0)),
      list('scroll', { width: TASK_ROW.width, height: 640, spacingY: 10, x: 0, y: -216 }, taskRow('temp')),
    ],
  ),

  'activity/UIActLimit': popup({ width: 690, height: 920, title: '限时特惠', content: 'root' }, [
    sprite('prize', 'ui:prize/sevenDay/6', { x: 0, y: 170, width: 558, height: 360 }),
    node('time', { width: 300, height: 48, x: 0, y: 374 }, leftTime(0, 0, 'timeLeft')),
    iconButton('btnGiftPre', 'common:btn/back', { x: -286, y: 170 }),
    iconButton('btnGiftNext', 'common:btn/back', { x: 286, y: 170, scaleX: -1 }),
    ribbon('giftBg', '', { textName: 'giftName', x: 0, y: -22 }),
    node('award', { width: 600, height: ITEM_SIZE, x: 0, y: -126 }, [goodsList('list', { x: 0, y: 0 })]),
    button('btnGet', '已领取', { ...BUY, textName: 'Label', color: ['green', 'grey'] }),
    panel('btnBuy', 'common:btn/yellow', { ...BUY, with: [press] }, [
      layout('price', { width: 240, height: 60, y: 4, spacingX: 8 }, [
        sprite('icon', null, { width: 48, height: 48 }),
        label('num', '', { look: 'button' }),
      ]),
    ]),
    // The arrows beside the picture turn to the group's other gifts.
    button('btnPre', '上一组', { color: 'blue', width: 136, height: 68, x: -250, y: 374 }),
    button('btnNext', '下一组', { color: 'blue', width: 136, height: 68, x: 250, y: 374 }),
    checkbox('popToggle', '今日不再提示', { x: -90, y: -378 }),
  ]),
});
