import { palette } from '../../style.ts';
import { component, ref } from './component.ts';
import { press } from './controls.ts';
import { column, node, type Place, panel, sprite } from './node.ts';
import { textStates } from './states.ts';
import { label } from './text.ts';
import type { ViewNode } from './view-node.ts';

export interface DropdownOptions extends Place {
  /** Where the list goes. */
  opens?: 'up' | 'down';
}

const FIELD = { width: 230, height: 64 };
const LINE = 60;
const EDGE = 12;
const GAP = 6;

/** What is chosen, and that there is more. */
function field(name: string, textName: string, { width = FIELD.width, with: more = [], ...place }: Place) {
  return panel(name, 'common:panel/card', { ...FIELD, width, ...place, with: [press, ...more] }, [
    label(textName, '', { width: width - 84, height: 40, x: -16, y: 0 }),
    sprite('arrow', 'common:icon/more', { x: width / 2 - 34 }),
  ]);
}

/** One of the choices, for code that marks the chosen one. */
export function option(name: string, textName: string, text: string, width: number): ViewNode {
  const look = textStates(textName, [palette.text, palette.woodDark]);
  return node(name, { width, height: LINE, with: [press, look] }, [
    panel('select', 'common:panel/choice', { width, height: LINE - 4, active: false }),
    label(textName, text, { width: width - 24, height: 40, x: 0, y: 0 }),
  ]);
}

/** A choice among a few options, for code's `Dropdown`. Its list lies over what stands before it in the view. */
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

/** The same for options that code names, for its `RankTypeDropdown`. */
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
    // Wherever the dropdown stands, it reaches beyond the screen.
    node('mask', { width: 3000, height: 4000, active: false, with: [component('Button')] }),
    field('button', 'Label', { width, height }),
    panel('list', 'common:panel/card', { width, height: LINE, ...growing, active: false, with: [grows] }, [
      option('option', 'text', '', width - 2 * EDGE),
    ]),
  ]);
}
