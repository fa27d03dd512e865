import { palette } from '../../style.ts';
import { component, ref } from './component.ts';
import { press } from './controls.ts';
import { column, node, type Place, panel, sprite } from './node.ts';
import { textStates } from './states.ts';
import { label } from './text.ts';
import type { ViewNode } from './view-node.ts';

export interface DropdownOptions extends Place {
  /** Side on which the list opens. */
  opens?: 'up' | 'down';
}

const FIELD = { width: 230, height: 64 };
const LINE = 60;
const EDGE = 12;
const GAP = 6;

/** The closed dropdown: the selected option and an arrow. */
function field(name: string, textName: string, { width = FIELD.width, with: more = [], ...place }: Place) {
  return panel(name, 'common:panel/card', { ...FIELD, width, ...place, with: [press, ...more] }, [
    label(textName, '', { width: width - 84, height: 40, x: -16, y: 0 }),
    sprite('arrow', 'common:icon/more', { x: width / 2 - 34 }),
  ]);
}

/** One option of a list. The controller marks the selected one: `option('Button0', 'Label', '全部', 200)`. */
export function option(name: string, textName: string, text: string, width: number): ViewNode {
  const look = textStates(textName, [palette.text, palette.woodDark]);
  return node(name, { width, height: LINE, with: [press, look] }, [
    panel('select', 'common:panel/choice', { width, height: LINE - 4, active: false }),
    label(textName, text, { width: width - 24, height: 40, x: 0, y: 0 }),
  ]);
}

/**
 * A dropdown with fixed options, for the widget `Dropdown`. Put it behind the nodes that its open list has to cover:
 *
 *     dropdown('quality', ['白色', '绿色', '蓝色'], { opens: 'up' })
 */
export function dropdown(name: string, options: readonly string[], place: DropdownOptions = {}): ViewNode {
  const { opens = 'down', with: more = [], ...rest } = place;
  const { width = FIELD.width, height = FIELD.height } = rest;
  const inner = { width: width - 2 * EDGE, height: options.length * LINE };
  const lines = options.map((text, i) => option(String(i), 'Label', text, inner.width));
  const away = (height + inner.height) / 2 + EDGE + GAP;
  const list = panel(
    'list',
    'common:panel/card',
    { width, height: inner.height + 2 * EDGE, y: opens === 'up' ? away : -away, active: false },
    [column('options', inner, lines)],
  );
  const control = component('Dropdown', { dropdownContent: ref('list') });
  const view = field(name, 'content', { ...rest, with: [control, ...more] });
  view.children!.push(list);
  return view;
}

/**
 * A dropdown whose options the game sets, for the widget `RankTypeDropdown`:
 *
 *     dynamicDropdown('rankType', { width: 280 })
 */
export function dynamicDropdown(name: string, place: DropdownOptions = {}): ViewNode {
  const { opens = 'down', width = FIELD.width, height = FIELD.height, with: more = [], ...rest } = place;
  const beyond = height / 2 + GAP;
  const growing = opens === 'up' ? { anchorY: 0, y: beyond } : { anchorY: 1, y: -beyond };
  const control = component('RankTypeDropdown', {
    btnDropdown: ref('button', 'Button'),
    dropdownContent: ref('list', 'Layout'),
    dropdownOption: ref('list/option'),
    btnMask: ref('mask', 'Button'),
  });
  const grows = component('Layout', {
    kind: 'vertical',
    resize: 'container',
    paddingTop: EDGE,
    paddingBottom: EDGE,
  });
  return node(name, { width, height, ...rest, with: [control, ...more] }, [
    // Covers the whole screen from wherever the dropdown stands.
    node('mask', { width: 3000, height: 4000, active: false, with: [component('Button')] }),
    field('button', 'Label', { width, height }),
    panel('list', 'common:panel/card', { width, height: LINE, ...growing, active: false, with: [grows] }, [
      option('option', 'text', '', width - 2 * EDGE),
    ]),
  ]);
}
