import { component } from '../../../views/kit/component.ts';
import { type ButtonOptions, bar, press } from '../../../views/kit/controls.ts';
import { FILL, layout, node, type Options, type Place, panel, sprite } from '../../../views/kit/node.ts';
import { pictureStates } from '../../../views/kit/states.ts';
import { label } from '../../../views/kit/text.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';
import { type ButtonTone, buttonColors } from '../../style.ts';

type ToneOptions = Omit<ButtonOptions, 'color'> & { tone?: ButtonTone };

/**
 * A button: `button('btnNext', '出发', { tone: 'gold', height: 112 })`. Its tone tells what it does: gold is the
 * screen's next step, green collects or repeats, blue pays or chooses, and night changes the difficulty.
 */
export function button(
  name: string,
  text: string,
  options: ToneOptions = {},
  children: ViewNode[] = [],
): ViewNode {
  const { tone = 'blue', textName = 'label', look = 'button', with: more = [], ...place } = options;
  const { width = 200, height = 100 } = place;
  const box = { width: width - 32, height: height - 36, x: 0, y: 5 };
  // Buttons for the next step are higher, and their text is larger.
  const words = label(textName, text, height > 100 ? { look, ...box, fontSize: 42 } : { look, ...box });
  return panel(name, `card-game:btn/${tone}`, { width, height, ...place, with: [press, ...more] }, [
    words,
    ...children,
  ]);
}

const TONES = Object.keys(buttonColors).map((tone) => `card-game:btn/${tone}`);

/** Prices stand on a dark field, as tickets and coins are as yellow as golden buttons. */
const PRICE: Options<'Layout'> = {
  ...{ height: 36, resize: 'container', spacingX: 6, paddingLeft: 10, paddingRight: 12 },
  with: [component('Sprite', { picture: { asset: 'card-game:panel/price' }, mode: 'sliced' })],
};

/**
 * A button with its price below its text: `priceButton('btnBuy', '买下')`. For the widget `PriceButton`, which also
 * sets the tone.
 */
export function priceButton(name: string, text: string, options: ToneOptions = {}): ViewNode {
  const { tone = 'blue', with: more = [], ...place } = options;
  const { width = 164, height = 108 } = place;
  const box = { width, height, ...place, with: [press, pictureStates(...TONES), ...more] };
  return panel(name, `card-game:btn/${tone}`, box, [
    layout('lines', { width: width - 20, height: height - 22, y: 6, kind: 'vertical', spacingY: -2 }, [
      label('text', text, { look: 'button', width: width - 24, height: 44 }),
      layout('price', PRICE, [
        sprite('icon', null, { width: 32, height: 32 }),
        label('count', '', { look: 'count', fontSize: 26 }),
      ]),
    ]),
  ]);
}

export type BarTone = 'teal' | 'gold' | 'green' | 'blue' | 'red';

/**
 * A bar that fills from the left: `progressBar('exp', { tone: 'gold', text: '' })`. Its label "text" exists only if
 * `text` is given.
 */
export function progressBar(
  name: string,
  options: Options<'ProgressBar'> & { tone?: BarTone; text?: string } = {},
): ViewNode {
  const { tone = 'teal', text, width = 300, height = 36, ...rest } = options;
  const words = label('text', text ?? '', { look: 'count', width: width - 24, height: height - 4, y: 1 });
  const pictures = ['card-game:bar/well', `card-game:bar/${tone}`] as const;
  return bar(name, pictures, { width, height, ...rest }, text === undefined ? [] : [words]);
}

const HEIGHT = 142;

/**
 * The bar along the lower edge of a screen, with the back button at its left:
 *
 *     bottomBar([button('btnNext', '出发', { tone: 'gold' })], { back: 'btnClose' })
 */
export function bottomBar(
  children: ViewNode[] = [],
  { back = 'btnBack', ...place }: Place & { back?: string } = {},
) {
  const button = sprite(back, 'card-game:btn/back', { hold: { left: 32, top: 32 }, with: [press] });
  return node('shelf', { width: 750, height: HEIGHT, hold: { left: 0, right: 0, bottom: 0 }, ...place }, [
    panel('board', 'card-game:panel/shelf', {
      hold: { ...FILL, bottom: -100 },
      with: [component('TouchBlocker')],
    }),
    button,
    ...children,
  ]);
}
