/*
 * Declares the pop-up with the player's own profile: a scene with figure and avatar, a card with
 * name, id and level, two cards with attack and stage, a field for gift codes and a button to
 * choose the server. Blocks are stacked with a gap of 14, while the parts inside a block are
 * placed from its middle.
 */
import {
  button,
  editBox,
  iconButton,
  label,
  node,
  panel,
  popup,
  progressBar,
  roleHead,
  sprite,
  views,
} from '../kit/index.ts';

const WIDTH = 644;
/**
 * Left edge of the texts as an x from the middle: 30 - 322 = -292.
 */
const LEFT = 30 - WIDTH / 2;
const STAGE = { width: WIDTH, height: 358 };
/**
 * The two cards inside span -322 to -78 and -66 to 322, so they fill the width with a gap of 12.
 */
const FEATS = { width: WIDTH, height: 112 };

/**
 * Spans -292 to 232: it begins at the texts' left edge and ends before the buttons at x 280.
 */
const line = (y: number) => panel('line', 'common:panel/well', { width: 524, height: 4, x: -30, y });

/** Place of a text beside the picture of an achievement. */
const beside = (x: number, width: number) => ({ horizontalAlign: 'left', x: x + width / 2, width }) as const;

/**
 * `beside` turns a left edge into a centre: LEFT with a width of 500 gives x = -292 + 250 = -42.
 * It sets alignment, x and width, so an x written before its spread would be lost. The experience
 * text has the same x as the bar and follows it, so it is drawn over the bar.
 */
export const player = views('ui', {
  'home/UISettings': popup({ width: 704, title: '个人信息', padding: [0, 46], gap: 14, isHeadOver: true }, [
    // The character on the wall, as in a battle
    sprite('watch', 'ui:backdrops/watch', STAGE, [
      node('figure', { width: 250, height: 250, x: 124, y: -18 }),
      roleHead('head', { size: 196, x: -188, y: 32 }),
      button('btnChangeHead', '更换头像', { width: 222, height: 82, x: -188, y: -122 }, [
        sprite('red', 'common:icon/dot', { x: 102, y: 32, active: false }),
      ]),
    ]),
    panel('card', 'common:panel/card', { width: WIDTH, height: 212 }, [
      node('info', { width: WIDTH, height: 212 }, [
        label('roleName', '', { look: 'heading', fontSize: 42, ...beside(LEFT, 500), height: 54, y: 64 }),
        iconButton('btnRename', 'ui:settings/rename', { x: 280, y: 64 }),
        line(32),
        label('id', '', { ...beside(LEFT, 500), height: 38, y: 2 }),
        iconButton('btnCopy', 'ui:settings/copy', { x: 280, y: 0 }),
        line(-28),
      ]),
      node('level', { width: WIDTH, height: 60, y: -62 }, [
        label('level', '', { ...beside(LEFT, 130), height: 38 }),
        progressBar('expProgress', { width: 452, height: 40, x: 82, color: 'green', progress: 0 }),
        label('exp', '', { look: 'count', fontSize: 26, width: 420, height: 34, x: 82 }),
      ]),
    ]),
    node('chapterProgress', FEATS, [
      panel('attack', 'common:panel/card', { width: 244, height: 112, x: -200 }),
      sprite('attackPicture', 'ui:settings/attack', { x: -278 }),
      label('attackCaption', '攻击力', { look: 'soft', height: 32, y: 24, ...beside(-236, 144) }),
      label('cap', '', { look: 'heading', height: 46, y: -14, ...beside(-236, 144) }),
      panel('stage', 'common:panel/card', { width: 388, height: 112, x: 128 }),
      sprite('stagePicture', 'ui:settings/stage', { x: -20 }),
      label('stageCaption', '关卡进度', { look: 'soft', height: 32, y: 24, ...beside(22, 284) }),
      label('chapter', '', { height: 46, y: -14, ...beside(22, 284) }),
    ]),
    panel('cdk', 'common:panel/card', { width: WIDTH, height: 108 }, [
      label('caption', '兑换码', { horizontalAlign: 'left', x: LEFT }),
      editBox('cdkInput', '在此输入兑换码', { width: 340, maxLength: 32, x: -16 }),
      button('btnGet', '兑换', { color: 'green', width: 144, height: 80, x: 238 }),
    ]),
    button('btnSwitchServer', '选服', { color: 'blue', width: 304, height: 90 }),
  ]),
});
