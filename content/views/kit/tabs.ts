import type { ComponentData } from '../../../src/engine/assets/node-data.ts';
import { lighter, palette, spacing } from '../../style.ts';
import { asset, component, ref } from './component.ts';
import { press } from './controls.ts';
import { layout, type Options, panel, sprite } from './node.ts';
import { label } from './text.ts';
import type { ViewNode } from './view-node.ts';

export interface TabOptions extends Options<'Layout'> {
  tabWidth?: number;
  /** Name of each tab, by its index. */
  tabName?: (index: number) => string;
  /** Name of the label in each tab. */
  textName?: string;
  /** Pictures after the captions, by index. Red points lie on them instead of on the text. */
  icons?: readonly string[];
}

const HEIGHT = 76;
const ICON = { width: 52, height: 52, y: 4 };

/**
 * Component that selects one of several tabs, for bars of a special form; `tabBar` makes the usual one. `names` are the
 * tabs' nodes, each with a `TapGroupItemNormal`.
 *
 *     row('tabs', { with: [tapGroup(['tab0', 'tab1'])] }, tabs)
 */
export function tapGroup(names: readonly string[]): ComponentData {
  const items = names.map((name) => ref(name, 'TapGroupItemNormal'));
  return component('TapGroup', { template: items[0]!, items });
}

/**
 * A bar of tabs for the widget `TapGroup`, which marks the selected one and can add further tabs. `children` makes the
 * further nodes of each tab, such as a red point.
 *
 *     tabBar('tabs', ['世界', '公会'], { tabWidth: 200, hold: { top: 20, centerX: 0 } })
 */
export function tabBar(
  name: string,
  texts: readonly string[],
  options: TabOptions = {},
  children: () => ViewNode[] = () => [],
): ViewNode {
  const {
    tabWidth = 168,
    tabName = (i) => `tap${i}`,
    textName = 'label',
    icons = [],
    with: more = [],
    ...rest
  } = options;
  const tabs = texts.map((text, i) =>
    tab(tabName(i), { text, width: tabWidth, textName, icon: icons[i] }, children()),
  );
  const group = tapGroup(texts.map((_, i) => tabName(i)));
  const width = (tabWidth + spacing.tight) * texts.length - spacing.tight;
  const place = { width, height: HEIGHT, spacingX: spacing.tight, spacingY: spacing.tight, ...rest };
  return layout(name, { ...place, with: [group, ...more] }, tabs);
}

interface Tab {
  text: string;
  width: number;
  /** Name of the node that contains the text. */
  textName: string;
  icon: string | undefined;
}

function tab(name: string, { text, width, textName, icon }: Tab, children: ViewNode[]): ViewNode {
  const taken = icon ? ICON.width : 0;
  const sign = icon ? [sprite('icon', icon, { ...ICON, x: (width - taken - 22) / 2 })] : [];
  const look = component('TapGroupItemNormal', {
    img: ref('', 'Sprite'),
    Sprite_UnSelect: asset('common:tab/off'),
    Sprite_Selected: asset('common:tab/on'),
    text: ref(textName, 'Label'),
    unselectLabelMainColor: lighter(palette.paperDeep, 0.2),
    unselectLabelBorderColor: palette.woodDark,
    selectLabelBorderColor: palette.ink,
  });
  return panel(name, 'common:tab/off', { width, height: HEIGHT, with: [press, look] }, [
    label(textName, text, { look: 'button', width: width - 28 - taken, height: 52, x: -taken / 2, y: 4 }),
    ...sign,
    ...children,
  ]);
}
