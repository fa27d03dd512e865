import type { Touch } from '../input/touch.ts';
import type { Color } from '../look/color.ts';
import { Node } from '../node/node.ts';
import { registerComponent } from '../node/registry.ts';
import type { TextField } from '../platform/platform.ts';
import { platform } from '../platform/services.ts';
import { Label } from '../text/label.ts';
import { Button } from './button.ts';

/**
 * A text field. The label on the child "TEXT_LABEL" shows its text, the one on "PLACEHOLDER_LABEL" the hint while it
 * is empty. Emits on its node, with itself as argument: "text-changed" after each input of the player, and
 * "editing-ended" when the field loses focus.
 */
export class EditBox extends Button implements TextField {
  static override readonly saved = [...Button.saved, 'maxLength', 'kind', 'placeholder', 'text'];

  /** Maximum number of characters; 0 for no limit. */
  maxLength = 0;
  kind: TextField['kind'] = 'line';
  private isEditing = false;
  private suggestion = '';

  get text(): string {
    return this.label('TEXT_LABEL').text;
  }
  set text(value: string) {
    // Counts whole characters, since half of a surrogate pair can't be displayed.
    const kept = this.maxLength > 0 ? Array.from(value).slice(0, this.maxLength).join('') : value;
    this.label('TEXT_LABEL').text = kept;
  }

  /** Sets a text that is selected for editing, so that the first letter typed replaces it. */
  suggest(text: string): void {
    this.text = this.suggestion = text;
  }

  get isSuggested(): boolean {
    return this.text !== '' && this.text === this.suggestion;
  }

  get placeholder(): string {
    return this.label('PLACEHOLDER_LABEL').text;
  }
  set placeholder(value: string) {
    this.label('PLACEHOLDER_LABEL').text = value;
  }

  get fontSize(): number {
    return this.label('TEXT_LABEL').fontSize;
  }

  get color(): Color {
    return this.label('TEXT_LABEL').color;
  }

  override lateUpdate(): void {
    // While the player types, the platform's own input field usually covers both labels.
    const isCovered = this.isEditing && !platform.textInput.isSeparate;
    this.label('TEXT_LABEL').node.active = !isCovered;
    this.label('PLACEHOLDER_LABEL').node.active = !isCovered && this.text === '';
  }

  override onDisable(): void {
    super.onDisable();
    if (this.isEditing) platform.textInput.close(this);
    this.isEditing = false;
  }

  protected override click(touch: Touch): void {
    super.click(touch);
    if (this.isEditing) return;
    platform.textInput.open(this);
    this.isEditing = true;
  }

  type(text: string): void {
    this.text = this.kind === 'number' ? text.replace(/[^\d.-]/g, '') : text;
    this.node.emit('text-changed', this);
  }

  finish(): void {
    this.isEditing = false;
    this.node.emit('editing-ended', this);
  }

  private label(name: string): Label {
    let node = this.node.getChild(name);
    if (!node) {
      node = new Node(name);
      this.node.addChild(node);
    }
    return node.getComponent(Label) ?? node.addComponent(Label);
  }
}

registerComponent('EditBox', EditBox);
