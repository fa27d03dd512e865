import { component, ref } from '../../../views/kit/component.ts';
import { press } from '../../../views/kit/controls.ts';
import type { HubTab } from '../../../views/kit/hub.ts';
import { layout, node, panel, SAFE, sprite } from '../../../views/kit/node.ts';
import { tapGroup } from '../../../views/kit/tabs.ts';
import { label } from '../../../views/kit/text.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';
import { bottomBar } from './controls.ts';
import { purse } from './purse.ts';

const WIDTH = 600;
const HEIGHT = 118;

/**
 * A screen with pages, and a tab for each in its bottom bar. For controllers made with `withPages`, which put the
 * open page behind it.
 *
 *     pageHost([['升级', 'card-game:item/seedling'], ['核心', 'card-game:item/gear']])
 */
export function pageHost(tabs: readonly HubTab[]): ViewNode {
  const width = Math.min(150, WIDTH / tabs.length);
  const group = tapGroup(tabs.map((_, i) => `tab${i}`));
  const box = { width: width * tabs.length, height: HEIGHT, hold: { right: 12, top: 22 } };
  return node('', SAFE, [
    purse(),
    sprite('btnHelp', 'card-game:btn/help', { hold: { left: 14, top: 16 }, with: [press] }),
    bottomBar([
      layout(
        'tabs',
        { ...box, with: [group] },
        tabs.map((each, i) => pageTab(`tab${i}`, each, width)),
      ),
    ]),
  ]);
}

/** A tab in the bottom bar: `pageTab('tab0', ['升级', 'card-game:item/seedling'], 120)`. The chosen one is larger. */
export function pageTab(name: string, [text, picture]: HubTab, width: number): ViewNode {
  const look = component('TapGroupItemNormal', {
    selectedActiveObjs: [ref('chosen')],
    unSelectActiveObjs: [ref('plain')],
  });
  // With many tabs, the chosen one is wider than its place, so that its name fits
  const chosen = Math.max(80, width - 8);
  const icon = Math.min(78, chosen - 16);
  return node(name, { width, height: HEIGHT, with: [press, look] }, [
    node('plain', { width, height: HEIGHT }, [
      sprite('icon', picture, { width: 60, height: 60, y: 18 }),
      label('text', text, { look: 'count', fontSize: 26, width: width - 8, height: 36, y: -34 }),
    ]),
    panel('chosen', 'card-game:tab/chosen', { width: chosen, height: 168, y: 10, active: false }, [
      sprite('icon', picture, { width: icon, height: icon, y: 28 }),
      label('text', text, { look: 'button', fontSize: icon / 2.2, width: chosen - 8, height: 44, y: -42 }),
    ]),
    sprite('lock', 'card-game:icon/lock', { width: 40, height: 40, x: 22, y: 2, active: false }),
    sprite('dot', 'card-game:icon/dot', { x: width / 2 - 22, y: 44, active: false }),
  ]);
}
