/*
 * Describes two popups as trees of nodes: a grid of monster cells below three tabs, and the
 * details of a single monster. The trees hold no monster data: names, description and figures
 * start empty, and the dots and the lock's `mask` start inactive until other code sets them.
 */
import {
  button,
  component,
  label,
  list,
  node,
  panel,
  popup,
  press,
  ribbon,
  sprite,
  tabBar,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Three cells and the two gaps of 12 between them give the list's width: 3 * 196 + 24 = 612.
 * `mask` is as large as the cell, so it covers figure and name alike, while `red` comes after it
 * and stays in front.
 */
const CELL = { width: 196, height: 220 };
const FIGURE = { width: 150, height: 140, y: 16 };

const monster = (): ViewNode =>
  node('monster', { ...CELL, with: [press] }, [
    panel('frame', 'ui:handbook/frame', CELL),
    node('spine', FIGURE),
    label('monsterName', '', { look: 'count', width: 176, height: 34, y: -80 }),
    panel('mask', 'ui:growth/block', { ...CELL, active: false }, [
      sprite('lock', 'common:icon/lock', { y: 16 }),
    ]),
    sprite('red', 'common:icon/dot', { x: 80, y: 92, active: false }),
  ]);

const STAND = { width: 480, height: 340 };

export const handbook = views('ui', {
  'bases/monsterIllust/UIMonsterIllust': popup({ width: 710, top: 545, title: '怪物图鉴' }, [
    tabBar('tapRoot', ['小怪', '精英', '首领'], {}, () => [
      sprite('redDot', 'common:icon/dot', { x: 74, y: 26, active: false }),
    ]),
    list(
      'list',
      {
        width: 3 * CELL.width + 24,
        height: 740,
        columns: 3,
        spacingX: 12,
        spacingY: 12,
        with: [component('HugRows')],
      },
      monster(),
    ),
    label('tip', '击杀怪物可解锁对应图鉴领取奖励', { look: 'soft' }),
    button('btnGetAll', '一键领取', { color: 'green' }),
  ]),
  'bases/monsterIllust/UIMonsterDetail': popup({ width: 600, title: '怪物详情' }, [
    panel('well', 'common:panel/well', { width: 520, height: 380 }, [node('spine', STAND)]),
    ribbon('nameBg', '', { textName: 'monsterName' }),
    label('desc', '', { width: 500 }),
  ]),
});
