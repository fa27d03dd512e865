/*
 * Shows one item of a price as an owned and a needed amount, tinted by whether the first covers
 * the second. `Show` stores the item and the need, writes the text and requests the icon. Later
 * changes of the bag write only the text again, from the stored values.
 */
import { APP } from '../../core/app.ts';
import { EventType } from '../../core/events/event-type.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import type { Node } from '../../engine/node/node.ts';
import { RichText } from '../../engine/text/rich-text.ts';
import { onClick } from '../nodes/clicks.ts';
import { listen } from '../nodes/listen.ts';
import { GetFormatCountStr } from '../toolbox/counts.ts';
import { GetItemIcon$ } from '../toolbox/icons.ts';
import { ShowItemDetail } from '../toolbox/navigation.ts';
import { tinted, tonesFor } from '../toolbox/tones.ts';
import { type Bound, bindParts, type Report } from '../view/parts.ts';

const PARTS = { icon: Sprite, num: RichText };

const short = (count: number): string => GetFormatCountStr(count)[0];

/** The owned and the needed amount of an item. A tap opens its description. */
export class CostUnit {
  itemId = 0;
  need = 0;
  /**
   * Replaces the bag's amount in the text and its tint alone; `isCovered` reads the bag.
   */
  private ownedElsewhere: number | undefined;

  static make(node: Node, report?: Report): CostUnit {
    return new CostUnit(node, bindParts(node, PARTS, report));
  }

  private constructor(
    readonly node: Node,
    private readonly ui: Bound<typeof PARTS>,
  ) {
    onClick(node, () => ShowItemDetail(this.itemId, this.owned));
    listen(node, EventType.OnBagChanged, () => this.showCount());
  }

  get owned(): number {
    return APP.DATA.ItemBag.GetCount(this.itemId);
  }

  get isCovered(): boolean {
    return this.owned >= this.need;
  }

  /** `owned` replaces the amount in the bag. */
  Show(itemId: number, need: number, owned?: number): void {
    this.itemId = itemId;
    this.need = need;
    this.ownedElsewhere = owned;
    this.showCount();
    const { icon } = this.ui;
    // The cell may have shown another item before, whose picture must not stay beside the new
    // amounts.
    icon.picture = null;
    GetItemIcon$(itemId, null, icon, this.node.getChild('qualityBg')?.getComponent(Sprite));
  }

  private showCount(): void {
    // A change of the bag can arrive before the first `Show`, while there is no item to count.
    if (!this.itemId) return;
    const { num } = this.ui;
    const held = this.ownedElsewhere ?? this.owned;
    const { enough, lacking } = tonesFor(num.color);
    // The full numbers are compared, not their short texts. With a need of 12, 11 held gives
    // "11/12" in the lacking tone, and 12 held gives "12/12" in the other.
    num.text = `${tinted(short(held), held >= this.need ? enough : lacking)}/${short(this.need)}`;
  }
}
