/*
 * Describes what the player sees while the game is busy: a full screen with progress, a small box,
 * a popup for a broken connection and a bare mask. The first three turn a `spinner`; the popup
 * also has a button for going back to the login.
 */
import { button, COVER, component, label, node, panel, popup, screen, views } from '../kit/index.ts';
import { backdrop } from './backdrop.ts';
import { spinner } from './spinner.ts';

/**
 * One description serves the two loading screens and the mask, so a change here reaches all three.
 * The popup doesn't use it.
 */
const blocker = component('TouchBlocker');

/** Screens that cover the game while the player waits. */
export const waiting = views('common', {
  UILoading: screen(
    [
      backdrop(),
      node('middle', { width: 400, height: 300, hold: { top: 330, centerX: 0 } }, [
        spinner(120, { y: 50 }),
        label('process', '0%', { look: 'button', y: -60 }),
        label('hint', '正在打开…', { look: 'light', y: -110 }),
      ]),
    ],
    { with: [blocker] },
  ),
  UISmallLoading: screen(
    [
      panel('box', 'common:panel/tip', { width: 240, height: 210 }, [
        spinner(96, { y: 24 }),
        label('Label', '加载中', { look: 'light', y: -66 }),
      ]),
    ],
    { with: [blocker] },
  ),
  UILostLink: popup({ width: 520, height: 400, content: 'Content', close: null }, [
    spinner(110, { x: 0, y: 95 }),
    label('text', '连接已断开，正在重连...', { look: 'heading', width: 460, x: 0, y: -15 }),
    button('btnLeave', '返回登录', { color: 'blue', x: 0, y: -120 }),
  ]),
  UIMask: screen([node('mask', { ...COVER, with: [blocker] })]),
});
