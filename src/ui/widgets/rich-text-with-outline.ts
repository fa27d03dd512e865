import { StringUtils } from '../../core/text/string-utils.ts';
import { type Color, WHITE } from '../../engine/look/color.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import { Label } from '../../engine/text/label.ts';
import { RichText } from '../../engine/text/rich-text.ts';
import { TextLook } from '../../engine/text/text-look.ts';

const hex = (color: Color) => color.toString(16).padStart(6, '0');

/**
 * A rich text that adds one colour and one outline to each text it gets. On a node with a label, it replaces the
 * label and looks like it.
 */
export class RichTextWithOutline extends RichText {
  // `orginString` comes last and replaces `text`: a copy would otherwise wrap its text twice.
  static override readonly saved = [
    ...TextLook.saved.filter((name) => name !== 'text'),
    'mainColor',
    'orginString',
  ];

  mainColor = WHITE;
  private given = '';

  constructor() {
    super();
    this.outlineColor = WHITE;
    this.outlineWidth = 0;
  }

  override onLoad(): void {
    const label = this.node.getComponent(Label);
    if (!label) return;
    const { width } = this.node;
    this.mainColor = label.color;
    if (label.hasOutline) {
      this.outlineColor = label.outlineColor;
      this.outlineWidth = label.outlineWidth;
    }
    this.fontSize = label.fontSize;
    this.lineHeight = label.lineHeight;
    this.horizontalAlign = label.horizontalAlign;
    this.verticalAlign = label.verticalAlign;
    if (label.overflow !== 'none') this.maxWidth = width;
    const { text } = label;
    label.destroy();
    this.text = text;
  }

  get orginString(): string {
    return this.given;
  }
  set orginString(value: string) {
    this.text = value;
  }

  /** The text with its tags. */
  override get text(): string {
    return super.text;
  }
  override set text(value: string) {
    this.given = value;
    super.text = this.wrapped(value);
  }

  /** Applies a change of colours or width to the text. */
  forceUpdate(): void {
    this.text = this.given;
  }

  private wrapped(text: string): string {
    const { mainColor, outlineColor, outlineWidth } = this;
    const colored =
      mainColor === WHITE ? text : StringUtils.format$('<color=#{0}>{1}</color>', hex(mainColor), text);
    if (outlineWidth <= 0) return colored;
    return StringUtils.format$(
      '<outline color=#{0} width={1}>{2}</outline>',
      hex(outlineColor),
      outlineWidth,
      colored,
    );
  }
}

registerComponent('RichTextWithOutline', RichTextWithOutline);
