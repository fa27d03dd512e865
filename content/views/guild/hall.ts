/*
 * Declares the guild's home screen: a town with six houses as entrances, and a bar with the
 * guild's flag, name, level and member count. Two of the houses also carry a pill for opening
 * hours.
 */
import { guildPlot, house, town } from '../common/town.ts';
import {
  backButton,
  bottomBack,
  COVER,
  component,
  currencyBar,
  label,
  node,
  panel,
  SAFE,
  sideButton,
  sprite,
  touchableDownTo,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Taken from `guildPlot`, so that a misspelt plot fails type checking. The plot's name also
 * selects the house's picture.
 */
type Plot = Parameters<typeof guildPlot>[0];

const door = (name: string, plot: Plot, text: string): ViewNode =>
  house(name, `ui:guild/${plot}`, guildPlot(plot), text);

/** Distance from the middle of a house down to the lower edge of its opening hours. */
const HOURS_END = 164;

/** A house with opening hours below its name. Taps on them count as taps on the house. */
function doorWithHours(name: string, plot: Plot, text: string): ViewNode {
  const place = guildPlot(plot);
  // Hidden until something activates it. Its lower edge is at -144 - 20 = -164, which `HOURS_END`
  // repeats as a distance; change them together, or taps would miss part of the pill.
  const hours = panel('hours', 'common:panel/pill', { width: 250, height: 40, y: -144, active: false }, [
    label('openTime', '', { look: 'softLight', width: 236, height: 32, y: 1 }),
  ]);
  // The touch settings are spread after the place, so they win where both set the same field.
  return house(name, `ui:guild/${plot}`, { ...place, ...touchableDownTo(HOURS_END, place.height) }, text, [
    hours,
  ]);
}

const line = { horizontalAlign: 'left', height: 40 } as const;

/**
 * `SAFE.with` is spread again because a new `with` replaces the old list. The bar's own back
 * button is switched off with `back: null`, since `over` supplies one named `back_btn`.
 */
export const hall = views('ui', {
  'gang/UIGang': node('', { ...SAFE, with: [...SAFE.with, component('TouchBlocker')] }, [
    town('guild'),
    node('content', COVER, [
      door('gang_center', 'center', '公会大厅'),
      door('gang_task', 'task', '公会任务'),
      door('gang_jx', 'donate', '公会捐献'),
      door('gang_shop', 'shop', '公会商店'),
      doorWithHours('gang_tuan_shop', 'groupBuy', '公会团购'),
      doorWithHours('gang_boss', 'boss', '公会BOSS'),
    ]),
    currencyBar(),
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
