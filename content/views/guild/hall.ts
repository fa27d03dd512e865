import { guildPlot, house, town } from '../common/town.ts';
import {
  assets,
  backButton,
  bottomBack,
  COVER,
  component,
  label,
  node,
  panel,
  SAFE,
  sideButton,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

type Plot = Parameters<typeof guildPlot>[0];

const door = (name: string, plot: Plot, text: string, more?: ViewNode[]): ViewNode =>
  house(name, `ui:guild/${plot}`, guildPlot(plot), text, more);

/** Below the name of a house that isn't always open. */
const hours = (): ViewNode =>
  panel('hours', 'common:panel/pill', { width: 250, height: 40, y: -144, active: false }, [
    label('openTime', '', { look: 'softLight', width: 236, height: 32, y: 1 }),
  ]);

const line = { horizontalAlign: 'left', height: 40 } as const;

export const hall = views('ui', {
  'gang/UIGang': node('', { ...SAFE, with: [...SAFE.with, component('TouchBlocker')] }, [
    town('guild'),
    node('content', COVER, [
      door('gang_center', 'center', '公会大厅'),
      door('gang_task', 'task', '公会任务'),
      door('gang_jx', 'donate', '公会捐献'),
      door('gang_shop', 'shop', '公会商店'),
      door('gang_tuan_shop', 'groupBuy', '公会团购', [hours()]),
      door('gang_boss', 'boss', '公会BOSS', [hours()]),
    ]),
    assets(),
    sideButton('btnApplication', 'ui:friend/tab/requests', '申请', { right: 14, top: 120 }),
    bottomBack([], {
      strip: 'bottom',
      back: null,
      over: [
        backButton('back_btn'),
        sprite('qizhi', null, { width: 92, height: 92, hold: { left: 130, top: 12 } }),
        label('gang_name', '', { look: 'light', ...line, width: 330, hold: { left: 236, top: 18 } }),
        label('gang_lv', '', { look: 'softLight', ...line, width: 80, hold: { left: 236, top: 60 } }),
        label('gang_memnum', '', { look: 'softLight', ...line, width: 200, hold: { left: 326, top: 60 } }),
      ],
    }),
  ]),
});
