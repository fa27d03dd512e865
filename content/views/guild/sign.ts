import {
  iconButton,
  label,
  type Place,
  panel,
  progressBar,
  row,
  sprite,
  type ViewNode,
} from '../kit/index.ts';

const SIGN = { width: 600, height: 156 };
/** Of the badge. */
const FLAG = 112;

/** Who a guild is, for code's `GuildSign`. What else stands in it comes with `children`. */
export function guildSign(name: string, place: Place = {}, children: ViewNode[] = []): ViewNode {
  const box = { ...SIGN, ...place };
  const start = -box.width / 2 + FLAG + 34;
  const room = box.width / 2 - 24 - start;
  const line = { horizontalAlign: 'left', height: 34 } as const;
  return panel(name, 'common:panel/card', box, [
    sprite('flag', null, { width: FLAG, height: FLAG, x: -box.width / 2 + FLAG / 2 + 18 }),
    label('guildName', '', { look: 'heading', ...line, height: 42, width: 250, x: start + 125, y: 46 }),
    row('id', { width: room, height: 60, x: start + room / 2, y: 4, across: 'left', gap: 10 }, [
      label('lv_txt', 'Lv.10', { ...line, width: 78 }),
      label('caption', '编号：', { look: 'soft', ...line, width: 70 }),
      label('id_txt', '', { look: 'soft', ...line, width: 90 }),
      iconButton('copy_btn', 'ui:settings/copy'),
    ]),
    progressBar('progress', { width: room, height: 30, x: start + room / 2, y: -46, color: 'green' }, [
      label('exp_txt', '', { look: 'count', width: room - 20, height: 26 }),
    ]),
    ...children,
  ]);
}
