/*
 * Applies one of two looks to a tab each time its group calls `Fresh`. The look is computed from
 * the view's settings and the flag alone, apart from a font size of 0, which keeps what the text
 * has. Picture, caption and extra nodes are handled separately, so a tab may lack any of them.
 */
import type { Picture } from '../../engine/assets/asset.ts';
import { WHITE } from '../../engine/look/color.ts';
import type { Sprite } from '../../engine/look/sprite.ts';
import type { Node } from '../../engine/node/node.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import type { Label } from '../../engine/text/label.ts';
import { RichTextWithOutline } from './rich-text-with-outline.ts';
import { TapGroupItemBase } from './tap-group.ts';

interface Size {
  width: number;
  height: number;
}

/** A tab whose picture, text and size depend on whether it is selected. The view sets which of them change. */
export class TapGroupItemNormal extends TapGroupItemBase {
  /**
   * The base's names come first, so that `button` stays among them. Each string must match its
   * field to the letter, including `selectLableSize`.
   */
  static override readonly saved = [
    ...TapGroupItemBase.saved,
    ...['img', 'Sprite_UnSelect', 'Sprite_Selected', 'setNativeSize'],
    ...['ImgColor_UnSelect', 'ImgColor_Selected', 'vec_UnSelect', 'vec_Selected'],
    ...['text', 'unselectLabelMainColor', 'selectLabelMainColor'],
    ...['unselectLabelBorderColor', 'selectLabelBorderColor', 'unselectLabelSize', 'selectLableSize'],
    ...['selectedActiveObjs', 'unSelectActiveObjs'],
  ];

  img: Sprite | null = null;
  /** The picture changes only if both are set. */
  Sprite_UnSelect: Picture | null = null;
  Sprite_Selected: Picture | null = null;
  /** Gives the node the size of its picture. */
  setNativeSize = false;
  /**
   * The colours are applied even if the view sets none, so white replaces a tint that the picture
   * was drawn with.
   */
  ImgColor_UnSelect = WHITE;
  ImgColor_Selected = WHITE;
  /** Size of the picture. Ignored while the selected one is 0 by 0. */
  vec_UnSelect: Size = { width: 0, height: 0 };
  vec_Selected: Size = { width: 0, height: 0 };

  text: Label | RichTextWithOutline | null = null;
  unselectLabelMainColor = WHITE;
  selectLabelMainColor = WHITE;
  unselectLabelBorderColor = WHITE;
  selectLabelBorderColor = WHITE;
  /** 0 keeps the present size. */
  unselectLabelSize = 0;
  selectLableSize = 0;

  selectedActiveObjs: Node[] = [];
  unSelectActiveObjs: Node[] = [];

  override Fresh(isSelected: boolean): void {
    this.showPicture(isSelected);
    this.showCaption(isSelected);
    for (const node of this.selectedActiveObjs) node.active = isSelected;
    // Runs second, so a node in both lists is shown only while the tab isn't selected.
    for (const node of this.unSelectActiveObjs) node.active = !isSelected;
  }

  private showPicture(isSelected: boolean): void {
    const { img, Sprite_UnSelect, Sprite_Selected, vec_UnSelect, vec_Selected } = this;
    if (!img) return;
    // With just one picture set, the sprite keeps its own in both states, and `setNativeSize` has
    // no effect.
    if (Sprite_UnSelect && Sprite_Selected) {
      const picture = isSelected ? Sprite_Selected : Sprite_UnSelect;
      img.picture = picture;
      if (this.setNativeSize) img.node.setSize(picture.width, picture.height);
    }
    img.color = isSelected ? this.ImgColor_Selected : this.ImgColor_UnSelect;
    const { width, height } = isSelected ? vec_Selected : vec_UnSelect;
    // Comes after the native size and so overrides it. One side of the selected size other than 0
    // turns on both sizes, so a view that sets the selected one needs the unselected one too: left
    // at 0 by 0, it would shrink the picture to nothing.
    if (vec_Selected.width || vec_Selected.height) img.node.setSize(width, height);
  }

  private showCaption(isSelected: boolean): void {
    const { text } = this;
    if (!text) return;
    const color = isSelected ? this.selectLabelMainColor : this.unselectLabelMainColor;
    const border = isSelected ? this.selectLabelBorderColor : this.unselectLabelBorderColor;
    // With 30 for selected and 0 for unselected, the text would stay at 30 after its first
    // selection, as 0 keeps whatever size it has by then. To switch back, a view sets both.
    text.fontSize = (isSelected ? this.selectLableSize : this.unselectLabelSize) || text.fontSize;
    if (text instanceof RichTextWithOutline) {
      text.mainColor = color;
      text.outlineColor = border;
      // A rich text writes its colours into tags, so it is rebuilt once, after both fields have
      // changed.
      text.forceUpdate();
    } else {
      text.color = color;
      // A label drawn without an outline is left without one.
      if (text.hasOutline) text.outlineColor = border;
    }
  }
}

registerComponent('TapGroupItemNormal', TapGroupItemNormal);
