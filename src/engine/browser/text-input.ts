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
    this.follow();
    this.element.append(input);
    input.focus();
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

  private follow(): void {
    const { field, input } = this;
    if (!field || !input) return;
    const { node, fontSize, color } = field;
    const { width, height, anchorX, anchorY } = node;
    const corner = node.toWorld(-anchorX * width, (1 - anchorY) * height);
    const opposite = node.toWorld((1 - anchorX) * width, -anchorY * height);
    const { scale } = screen;
    const size = (fontSize * (corner.y - opposite.y)) / height;
    const style = {
      position: 'absolute',
      boxSizing: 'border-box',
      left: `${corner.x * scale}px`,
      top: `${(screen.height - corner.y) * scale}px`,
      width: `${(opposite.x - corner.x) * scale}px`,
      height: `${(corner.y - opposite.y) * scale}px`,
      padding: `0 ${size * scale * 0.5}px`,
      border: 'none',
      outline: 'none',
      resize: 'none',
      background: 'transparent',
      color: cssColor(color),
      font: cssFont(size * scale),
    };
    Object.assign(input.style, style);
  }
}
