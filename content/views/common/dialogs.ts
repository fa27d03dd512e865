import { button, label, popup, richText, row, views } from '../kit/index.ts';

/** The message box: either the two buttons that decide something, or the single one that closes it. */
const dialog = (height: number) =>
  popup(
    {
      content: 'Content',
      mask: 'bgMask',
      frame: 'boarder',
      title: '系统提示',
      close: null,
      width: 640,
      height,
    },
    [
      richText('txtContent', '', { width: 540, height: height - 280, look: 'heading' }),
      row('desc', { height: 36 }, [label('txtContentExtra', '', { look: 'soft', width: 540, height: 36 })]),
      button('btnClose', '确定', { textName: 'txtClose', x: 0, y: 90 - height / 2, active: false }),
      button('btnCancel', '取消', { textName: 'txtCancel', color: 'blue', x: -140, y: 90 - height / 2 }),
      button('btnEnsure', '确定', { textName: 'txtEnsure', x: 140, y: 90 - height / 2 }),
    ],
  );

export const dialogs = views('ui', {
  'common/UIDialog': dialog(460),
  'common/UIDialogBig': dialog(820),
});
