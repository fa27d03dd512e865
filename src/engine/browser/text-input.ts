import { clock } from '../clock/clock.ts';
import type { TextField, TextInputHost } from '../platform/platform.ts';
import { screen } from '../platform/screen.ts';
import { cssColor, cssFont } from './draw-text.ts';

type Input = HTMLInputElement | HTMLTextAreaElement;

/** Edits text fields with an HTML input element that is laid over the field's node. */
export class BrowserTextInput implements TextInputHost {
  private field: TextField | null = null;
  private input: Input | null = null;

  constructor(private readonly element: HTMLElement) {
    if (getComputedStyle(element).position === 'static') element.style.position = 'relative';
    // Runs before the game receives the touch, so that a tapped button reads the finished text.
    window.addEventListener(
      'pointerdown',
      (event) => {
        if (event.target !== this.input) this.input?.blur();
      },
      { capture: true },
    );
    clock.on('draw', () => this.follow());
  }

  open(field: TextField): void {
    this.input?.blur();
    this.field = field;
    const input = document.createElement(field.kind === 'lines' ? 'textarea' : 'input');
    this.input = input;
    input.value = field.text;
    input.placeholder = field.placeholder;
    input.inputMode = field.kind === 'number' ? 'numeric' : 'text';
    input.autocomplete = 'off';
    input.spellcheck = false;
    input.addEventListener('input', (event) => {
      // While Chinese is being composed, the input holds Latin letters, which must not be counted or cut off.
      if (!(event as InputEvent).isComposing) this.passText();
    });
    input.addEventListener('compositionend', () => this.passText());
    (input as HTMLElement).addEventListener('keydown', (event) => {
      const isDone = event.key === 'Escape' || (event.key === 'Enter' && field.kind !== 'lines');
      if (isDone && !event.isComposing) input.blur();
    });
    input.addEventListener('blur', () => this.finish());
    styleInput(input, field);
    this.follow();
    this.element.append(input);
    input.focus({ preventScroll: true });
    if (field.isSuggested) input.select();
  }

  close(field: TextField): void {
    if (field === this.field) this.remove();
  }

  private passText(): void {
    const { input, field } = this;
    if (!input || !field) return;
    field.type(input.value);
    if (input.value !== field.text) input.value = field.text;
  }

  private finish(): void {
    const { field } = this;
    if (!field) return;
    this.remove();
    field.finish();
  }

  /** Clears the fields first: removing the element fires another `blur` event. */
  private remove(): void {
    const { input } = this;
    this.field = this.input = null;
    input?.remove();
  }

  /** Follows the node, which may move during editing, for example when a page makes room for the keyboard. */
  private follow(): void {
    const { field, input } = this;
    if (!field || !input) return;
    const { width, height, anchorX, anchorY } = field.node;
    const corner = field.node.toWorld(-anchorX * width, (1 - anchorY) * height);
    const right = field.node.toWorld((1 - anchorX) * width, (1 - anchorY) * height);
    const x = corner.x * screen.scale;
    const y = (screen.height - corner.y) * screen.scale;
    const scale = ((right.x - corner.x) / width) * screen.scale;
    input.style.transform = `translate(${x}px, ${y}px) scale(${scale})`;
  }
}

/** Padding in design units that puts the letters where the game's own label draws them. */
const PADDING = { x: 20, y: 8 };

/** Browsers centre a line by the font's full height, which puts letters lower by this share of the font size. */
const LOWER = 0.06;

/** Styles the element in design units; `follow` scales it like the game. */
function styleInput(input: Input, { node, fontSize, color }: TextField): void {
  Object.assign(input.style, {
    position: 'absolute',
    left: '0',
    top: '0',
    transformOrigin: '0 0',
    boxSizing: 'border-box',
    width: `${node.width}px`,
    height: `${node.height}px`,
    padding: `${PADDING.y}px ${PADDING.x}px ${PADDING.y + 2 * LOWER * fontSize}px`,
    border: 'none',
    outline: 'none',
    resize: 'none',
    background: 'transparent',
    // The page around it forbids selecting text, and some browsers then refuse input.
    userSelect: 'text',
    webkitUserSelect: 'text',
    color: cssColor(color),
    font: cssFont(fontSize),
  });
}
