/*
 * Builds the card with a guild's flag, name, level, id and experience for the pop-ups that show
 * one guild.
 */
import { iconButton, label, type Place, panel, progressBar, sprite, type ViewNode } from '../kit/index.ts';

const SIGN = { width: 600, height: 156 };
/** Size of the flag. */
const FLAG = 112;

/** A guild's flag, name, level, id and experience. `children` are further nodes on the same card. */
export function guildSign(name: string, place: Place = {}, children: ViewNode[] = []): ViewNode {
  const box = { ...SIGN, ...place };
  // Left edge of the texts, 16 beyond the flag. For the usual width of 600 it is -300 + 112 + 34 =
  // -154, `room` is 430 and the bar's centre is 61. A wider `place` lengthens the bar, but the
  // texts keep their widths.
  const start = -box.width / 2 + FLAG + 34;
  const room = box.width / 2 - 24 - start;
  const line = { horizontalAlign: 'left', height: 34 } as const;
  const bar = { width: room, x: start + room / 2, y: -46 };
  return panel(name, 'common:panel/card', box, [
    sprite('flag', null, { width: FLAG, height: FLAG, x: -box.width / 2 + FLAG / 2 + 18 }),
    label('guildName', '', { look: 'heading', ...line, height: 42, width: 250, x: start + 125, y: 46 }),
    label('lv_txt', 'Lv.10', { ...line, width: 78, x: start + 39, y: 4 }),
    label('caption', '编号：', { look: 'soft', ...line, width: 70, x: start + 123, y: 4 }),
    label('id_txt', '', { look: 'soft', ...line, width: 90, x: start + 213, y: 4 }),
    iconButton('copy_btn', 'ui:settings/copy', { x: start + 298, y: 4 }),
    progressBar('progress', { ...bar, height: 30, color: 'green' }),
    label('exp_txt', '', { look: 'count', ...bar, height: 26 }),
    ...children,
  ]);
}
