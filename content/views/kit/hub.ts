import type { ComponentData } from '../../../src/engine/assets/node-data.ts';
import { palette } from '../../style.ts';
import { BACK_HEIGHT, type BackNames, bottomBack } from './back.ts';
import { component, ref } from './component.ts';
import { press } from './controls.ts';
import { layout, node, panel, SAFE, sprite } from './node.ts';
import { tapGroup } from './tabs.ts';
import { label } from './text.ts';
import type { ViewNode } from './view-node.ts';

export interface HubNames extends BackNames {
  /** Name of the tab bar. */
  bar?: string;
  /** Name of each tab, by its index. */
  tabName?: (index: number) => string;
  /** Below 132, the tabs stand without gaps: five fit. */
  tabWidth?: number;
  /** Further components of each tab, by its index. */
  tabWith?: (index: number) => ComponentData[];
  /** Further nodes in each tab, for example a red point. */
  tabMarks?: () => ViewNode[];
}

export type HubTab = readonly [text: string, icon: string];

const HEIGHT = 104;
const WIDTH = 132;
const GAP = 10;

/**
 * The tab bar and back button of a screen with several pages, for controllers made with `withTabs`. They replace the
 * main bar. Each tab opens a view of its own behind them, made with `hubPage`.
 *
 *     'bases/wall/UIWall': hub([['城墙', 'ui:growth/tab/wall'], ['外观', 'ui:growth/tab/skin']])
 */
export function hub(tabs: readonly HubTab[], names: HubNames = {}): ViewNode {
  const {
    bar = 'tapRoot',
    tabName = (i) => `BottomTap${i}`,
    tabWidth = WIDTH,
    tabWith = () => [],
    tabMarks = () => [],
    ...back
  } = names;
  const gap = tabWidth < WIDTH ? 0 : GAP;
  const group = tapGroup(tabs.map((_, i) => tabName(i)));
  const width = (tabWidth + gap) * tabs.length - gap;
  const box = { width, height: HEIGHT, spacingX: gap, hold: { right: 24, top: 11 } };
  const children = tabs.map((each, i) => tab(tabName(i), each, tabWidth, tabWith(i), tabMarks()));
  return node('', SAFE, [bottomBack([layout(bar, { ...box, with: [group] }, children)], back)]);
}

function tab(
  name: string,
  [text, icon]: HubTab,
  width: number,
  more: ComponentData[],
  marks: ViewNode[],
): ViewNode {
  const look = component('TapGroupItemNormal', {
    text: ref('label', 'Label'),
    unselectLabelMainColor: palette.textSoftOnDark,
    unselectLabelBorderColor: palette.ink,
    selectLabelBorderColor: palette.ink,
    selectedActiveObjs: [ref('select')],
  });
  const box = { width, height: HEIGHT };
  return node(name, { ...box, with: [press, look, ...more] }, [
    panel('select', 'common:tab/chosen', { ...box, active: false }),
    sprite('icon', icon, { width: 58, height: 58, y: 18 }),
    label('label', text, {
      look: 'button',
      fontSize: width < WIDTH ? 23 : 26,
      width: width - 16,
      height: 34,
      x: 0,
      y: -28,
    }),
    ...marks,
  ]);
}

/** The view that a tab of a hub opens: `hubPage([list], 'common:hall')`. It ends above the hub's strip. */
export function hubPage(children: ViewNode[], picture = 'common:hall'): ViewNode {
  // Ends below the upper edge of the hub's strip, so that no gap shows between them.
  const hold = { left: -60, right: -60, top: -160, bottom: BACK_HEIGHT - 6 };
  return node('', SAFE, [sprite('back', picture, { hold, with: [component('TouchBlocker')] }), ...children]);
}
