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
  bar?: string;
  /** By place, from 0. */
  tabName?: (index: number) => string;
  /** Narrower ones leave room for five. */
  tabWidth?: number;
  /** What else a tab carries, by its place. */
  tabWith?: (index: number) => ComponentData[];
  /** What else stands in each tab. */
  tabMarks?: () => ViewNode[];
}

export type HubTab = readonly [text: string, icon: string];

const HEIGHT = 104;
const WIDTH = 132;
const GAP = 10;

/** For code's `withTabs`: tabs and the way back in place of the main bar. What a tab opens lies behind it. */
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

/** What a tab of a hub shows, down to the hub's strip. */
export function hubPage(children: ViewNode[], picture = 'common:hall'): ViewNode {
  // Its lower edge lies under that of the strip, which may also stand below this view.
  const hold = { left: -60, right: -60, top: -160, bottom: BACK_HEIGHT - 6 };
  return node('', SAFE, [sprite('back', picture, { hold, with: [component('TouchBlocker')] }), ...children]);
}
