/*
 * Builds the popup for changing a name, with a length limit on the input.
 */
import { button, costCell, editBox, label, popup, views } from '../kit/index.ts';

/** Longest name that the server accepts. */
const LONGEST = 12;

/**
 * `firstChange` and `costInfo` share the same spot, so one has to be hidden.
 */
export const rename = views('ui', {
  'home/UIRename': popup({ width: 600, height: 430, title: '修改名字' }, [
    editBox('inputName', '请输入新的名字', { width: 460, maxLength: LONGEST, x: 0, y: 84 }),
    label('firstChange', '首次修改免费', { look: 'soft', x: 0, y: 0 }),
    costCell('costInfo', '100', {
      icon: 'common:icon/gem',
      iconName: 'imgCost',
      textName: 'textCost',
      x: 0,
      y: 0,
    }),
    button('btnSure', '确定', { color: ['green', 'grey'], width: 240, x: 0, y: -110 }),
  ]),
});
