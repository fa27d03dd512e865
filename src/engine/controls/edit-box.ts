import type { Touch } from '../input/touch.ts';
import type { Color } from '../look/color.ts';
import { Node } from '../node/node.ts';
import { registerComponent } from '../node/registry.ts';
import type { TextField } from '../platform/platform.ts';
import { platform } from '../platform/services.ts';
import { Label } from '../text/label.ts';
import { Button } from './button.ts';

/**
 * A text that the player can change. It is what the label of the child "TEXT_LABEL" shows; while that is
 * empty, the one of "PLACEHOLDER_LABEL" shows. Emits on its node, with itself: "text-changed" at every change
 * that the player makes, and "editing-ended" when the player leaves it.
 */
export class EditBox extends Button implements TextField {
  static override readonly saved = [...Button.saved, 'maxLength', 'kind', 'placeholder', 'text'];

  /** Characters; 0 for as many as one likes. */
  maxLength = 0;
  kind: TextField['kind'] = 'line';
  private isEditing = false;
  private suggestion = '';

  get text(): string {
    return this.label('TEXT_LABEL').text;
  }
  set text(value: string) {
    // By whole characters: half of one can't be shown.
    const kept = this.maxLength > 0 ? Array.from(value).slice(0, this.maxLength).join('') : value;
    this.label('TEXT_LABEL').text = kept;
  }

  /** Puts in a text that the player's first letter replaces. */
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
    // The system's own field covers both while the player types.
    this.label('TEXT_LABEL').node.active = !this.isEditing;
    this.label('PLACEHOLDER_LABEL').node.active = !this.isEditing && this.text === '';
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
    this.text = text;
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
