/*
 * Describes a popup with a list of rune slots and one button to confirm, as it has no close button
 * of its own. Each row is built with its dimming `mask` and its `lock` visible, so the code that
 * fills the list has to hide them for slots in use.
 */
import { palette } from '../../style.ts';
import { button, label, list, panel, popup, sprite, views } from '../kit/index.ts';

/**
 * `mask` and `lock` reuse this size to cover the whole row. With gaps of 10, seven rows take 7 *
 * 92 + 6 * 10 = 704 of the list's 740.
 */
const ROW = { width: 580, height: 92 };

/** The character's runes, and which of them are active in this battle. */
export const roleSkill = views('ui', {
  'battle/uiRoleSkill': popup(
    { width: 660, height: 960, title: '主子弹升级次数：0', titleName: 'title', close: null },
    [
      list(
        'list',
        { width: 600, height: 740, spacingY: 10, y: 20 },
        panel('slot', 'common:panel/card', ROW, [
          sprite('seal', 'ui:battle/slot', { width: 64, height: 64, x: -246 }),
          label('level', '1', { look: 'button', width: 56, height: 44, x: -246 }),
          label('desc', '未装配', { horizontalAlign: 'left', width: 450, height: 70, x: 34 }),
          panel('mask', 'common:panel/tip', { ...ROW, opacity: 130 }),
          panel('lock', 'common:panel/tip', ROW, [
            sprite('lockIcon', 'common:icon/lock', { width: 48, height: 48, x: -180 }),
            label('unlockDesc', '武器强化5级解锁', { look: 'light', color: palette.textOnDark, x: 20 }),
          ]),
        ]),
      ),
      button('confirm', '确定', { color: 'green', width: 240, y: -410 }),
    ],
  ),
});
