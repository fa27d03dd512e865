/*
 * Builds two message boxes from one layout, which differ just in height. The single button
 * `btnClose` starts inactive and the pair active, so showing one button means switching all three.
 */
import { button, label, node, popup, richText, type ViewNode, views } from '../kit/index.ts';

/** The message box, with two buttons to decide something, or a single one to close it. */
function dialog(height: number): ViewNode {
  // Lower edge, measured from the middle of the box: -230 for a height of 460.
  const bottom = -height / 2;
  // Spread last into all three buttons, so they share one line.
  const buttons = { y: bottom + 90 };
  const look = { content: 'Content', mask: 'bgMask', frame: 'boarder', title: '系统提示', close: null };
  return popup({ ...look, width: 640, height }, [
    richText('txtContent', '', {
      width: 540,
      height: height - 270,
      look: 'heading',
      isBalanced: true,
      x: 0,
      y: 55,
    }),
    node('desc', { x: 0, y: bottom + 165 }, [
      label('txtContentExtra', '', { look: 'soft', width: 540, height: 36 }),
    ]),
    button('btnClose', '确定', { textName: 'txtClose', x: 0, active: false, ...buttons }),
    button('btnCancel', '取消', { textName: 'txtCancel', color: 'blue', x: -140, ...buttons }),
    button('btnEnsure', '确定', { textName: 'txtEnsure', x: 140, ...buttons }),
  ]);
}

/**
 * The text gets 190 in the small box and 550 in the big one.
 */
export const dialogs = views('ui', {
  'common/UIDialog': dialog(460),
  'common/UIDialogBig': dialog(820),
});
