import { palette } from '../../style.ts';
import {
  button,
  costCell,
  ITEM_SIZE,
  itemCell,
  label,
  layout,
  list,
  node,
  panel,
  screen,
  scrollView,
  sprite,
  textStates,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { celebration, moving } from './celebration.ts';

const COLUMNS = 5;
/** An item with the space in which it glows when it appears. */
const CELL = ITEM_SIZE + 14;
const HEAD = 74;
const FOOT = 28;
const ROOM = { width: COLUMNS * CELL, height: CELL, hold: { top: HEAD, bottom: FOOT } };

/** Shows received goods one by one, for `RewardAnimation`, which adds height for further rows. */
const revealing = (title: string, ways?: ViewNode[]): ViewNode =>
  celebration(
    title,
    HEAD + CELL + FOOT,
    [
      list(
        'list',
        { ...ROOM, columns: COLUMNS, active: false },
        node('itemRoot', { width: CELL, height: CELL }, [
          itemCell('ItemUnit'),
          sprite('flash', 'common:reward/flash', { active: false, with: [moving('appear')] }),
        ]),
      ),
      scrollView('scroll', ROOM, layout('layout', { width: ROOM.width, kind: 'grid', resize: 'container' })),
    ],
    ways,
  );

/** Shown when the player receives goods. */
export const rewards = views('common', { UIGetItemNew: revealing('恭喜获得') });

const way = { width: 250, height: 88, hold: { bottom: -130 } };

export const draws = views('ui', {
  'bases/draw/UIGachaAward': revealing('恭喜获得', [
    button('btnOneMore', '', { ...way, color: 'purple', textName: 'tip', x: -150 }, [
      costCell('price', '1', { look: 'light', y: 64 }),
    ]),
    button('btnConfirm', '确定', { ...way, color: 'green', x: 150 }),
  ]),
});

/** A function that this level unlocks, or that a later one will. */
const opening = panel(
  'func',
  'common:panel/cave',
  { width: 660, height: 108, with: [textStates('state', [palette.textSoftOnDark, 0x8be25c])] },
  [
    sprite('flash', 'common:reward/flash', { x: -274, active: false, with: [moving('appear')] }),
    sprite('icon', null, { width: 76, height: 76, x: -274 }),
    label('funcName', '', { look: 'light', horizontalAlign: 'left', x: -220, y: 20 }),
    label('desc', '', { look: 'softLight', horizontalAlign: 'left', width: 400, height: 34, x: -20, y: -20 }),
    label('state', '', { look: 'light', width: 130, height: 40, x: 246 }),
  ],
);

const LEVELS = 170;

export const growth = views('ui', {
  /** The controller adds the height of the unlocked functions. */
  'common/UILevelUp': celebration('等级提升', LEVELS, [
    node('levels', { width: 660, height: 100, hold: { top: 60 } }, [
      label('caption', '角色等级:', { look: 'light', x: -190 }),
      label('oldLevel', '9', { look: 'title', fontSize: 60, x: -40, y: 2 }),
      sprite('arrow', 'common:icon/up', { angle: -90, scaleX: 1.3, scaleY: 1.3, x: 50 }),
      node('level', { x: 175, y: 6, with: [moving('land')] }, [
        label('newLevel', '10', { look: 'title', fontSize: 84, color: palette.gold }),
      ]),
    ]),
    list(
      'funcInfo',
      { width: 660, height: 1, spacingY: 12, hold: { top: LEVELS - 10, bottom: 10 } },
      opening,
    ),
  ]),

  /**
   * Shows how the player's power has changed, for a moment. Taps pass through it. It covers neither the currencies
   * nor the values in the middle of the screen that have just changed.
   */
  'common/UICapChange': screen([
    node('content', { width: 480, height: 88, hold: { top: 98, centerX: 0 }, with: [moving('land')] }, [
      panel('bg', 'common:panel/night', { width: 480, height: 96 }),
      sprite('Combatpower', 'common:reward/power', { width: 92, height: 92, x: -218 }),
      layout('numbers', { width: 400, height: 80, x: 24, spacingX: 16 }, [
        label('text', '12345', { look: 'title', fontSize: 46, color: palette.gold }),
        label('changeText', '+25', { look: 'title', with: [textStates('', [0xff8a6e, 0x8be25c])] }),
      ]),
    ]),
  ]),
});
