import type { TextField, TextInputHost } from '../../../engine/platform/platform.ts';
import type { MiniGameRuntime } from './runtime.ts';

/** Edits text fields with the keyboard of a messaging platform. */
export class KeyboardInput implements TextInputHost {
  readonly isSeparate = true;
  /** Stays after the end of its editing: the platform may report the close of an earlier keyboard late. */
  private field: TextField | null = null;
  private isOpen = false;

  constructor(private readonly runtime: MiniGameRuntime) {
    runtime.onKeyboardInput((text) => this.field?.type(text));
    runtime.onKeyboardClose(() => this.finish());
  }

  open(field: TextField): void {
    if (this.isOpen) this.finish();
    this.field = field;
    this.isOpen = true;
    const { isSuggested, kind, maxLength } = field;
    const text = isSuggested ? '' : field.text;
    this.runtime.showKeyboard({ text, maxLength, kind }).catch((error) => {
      console.error('showKeyboard', error);
      this.finish();
    });
  }

  close(field: TextField): void {
    if (field !== this.field) return;
    this.field = null;
    this.isOpen = false;
    this.runtime.hideKeyboard().catch((error) => console.error('hideKeyboard', error));
  }

  private finish(): void {
    this.isOpen = false;
    this.field?.finish();
  }
}
