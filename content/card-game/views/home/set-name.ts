/*
 * Builds the popup for the player's nickname, with a text box of at most 12 characters, a dice
 * button beside it, and a button to confirm.
 */
import { button, editBox, label, morning, node, popup, press, sprite, views } from '../kit/index.ts';

/**
 * The box spans x from -260 to 160 and the dice from 178 to 278, within the popup's half width of
 * 320.
 */
export const setName = views('card-game', {
  'home/UISetName': popup({ width: 640, height: 460, title: '设置昵称', close: null }, [
    label('line', '闹钟响了，总得有个名字好叫你起床', {
      fontSize: 26,
      width: 540,
      height: 40,
      x: 0,
      y: 116,
      color: morning.textSoft,
    }),
    editBox('inputName', '输入昵称', { width: 420, maxLength: 12, x: -50, y: 30 }),
    node('btnRandom', { width: 100, height: 100, x: 228, y: 30, with: [press] }, [
      sprite('dice', 'card-game:home/dice'),
    ]),
    button('btnOK', '确认', { tone: 'gold', width: 280, height: 100, x: 0, y: -110 }),
  ]),
});
