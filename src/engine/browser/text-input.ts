import { clock } from '../clock/clock.ts';
import type { TextField, TextInputHost } from '../platform/platform.ts';
import { screen } from '../platform/screen.ts';
import { cssColor, cssFont } from './ink.ts';

type Input = HTMLInputElement | HTMLTextAreaElement;

/** Lays an input element over the field that is being edited, inside the game's own element. */
export class BrowserTextInput implements TextInputHost {
  private field: TextField | null = null;
  private input: Input | null = null;

  constructor(private readonly element: HTMLElement) {
    if (getComputedStyle(element).position === 'static') element.style.position = 'relative';
    // Before the game hears of a touch elsewhere: a button that reads the text must find it whole.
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
      // Half-typed Chinese is Latin letters, which must be neither counted nor cut.
      if (!(event as InputEvent).isComposing) this.pass();
    });
    input.addEventListener('compositionend', () => this.pass());
    (input as HTMLElement).addEventListener('keydown', (event) => {
      const isDone = event.key === 'Escape' || (event.key === 'Enter' && field.kind !== 'lines');
      if (isDone && !event.isComposing) input.blur();
    });
    input.addEventListener('blur', () => this.finish());
    dress(input, field);
    this.follow();
    this.element.append(input);
    input.focus({ preventScroll: true });
    if (field.isSuggested) input.select();
  }

  close(field: TextField): void {
    if (field === this.field) this.remove();
  }

  private pass(): void {
    const { input, field } = this;
    if (!input || !field) return;
    field.type(field.kind === 'number' ? input.value.replace(/[^\d.-]/g, '') : input.value);
    if (input.value !== field.text) input.value = field.text;
  }

  private finish(): void {
    const { field } = this;
    if (!field) return;
    this.remove();
    field.finish();
  }

  /** Forgets them first: an element that leaves the page tells of a blur once more. */
  private remove(): void {
    const { input } = this;
    this.field = this.input = null;
    input?.remove();
  }

  /** The node may move while it is edited, as a page does that makes room for the keyboard. */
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

/** Letters stand where our own label has them: that one is drawn this far inside the box. */
const INSIDE = { x: 20, y: 8 };

/** The browser centres a line by its font's full height, which lies lower: by this share of the font size. */
const LOWER = 0.06;

/** In the design's units: the element is scaled as the game is. */
function dress(input: Input, { node, fontSize, color }: TextField): void {
  Object.assign(input.style, {
    position: 'absolute',
    left: '0',
    top: '0',
    transformOrigin: '0 0',
    boxSizing: 'border-box',
    width: `${node.width}px`,
    height: `${node.height}px`,
    padding: `${INSIDE.y}px ${INSIDE.x}px ${INSIDE.y + 2 * LOWER * fontSize}px`,
    border: 'none',
    outline: 'none',
    resize: 'none',
    background: 'transparent',
    // The game around it allows no selecting; some browsers then refuse to type.
    userSelect: 'text',
    webkitUserSelect: 'text',
    color: cssColor(color),
    font: cssFont(fontSize),
  });
}
