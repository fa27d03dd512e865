import { APP } from '../../core/app.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import type { Node } from '../../engine/node/node.ts';
import { RichText } from '../../engine/text/rich-text.ts';
import { onClick } from '../nodes/clicks.ts';
import { GetFormatCountStr } from '../toolbox/counts.ts';
import { GetItemIcon$ } from '../toolbox/icons.ts';
import { ShowItemDetail } from '../toolbox/navigation.ts';
import { tinted, tonesFor } from '../toolbox/tones.ts';
import { type Bound, bindParts, type Report } from '../view/parts.ts';

const PARTS = { icon: Sprite, num: RichText };

const short = (count: number): string => GetFormatCountStr(count)[0];

/** How much of an item the player has, and how much is needed. A tap tells where to get it. */
export class CostUnit {
  itemId = 0;
  need = 0;

  static make(node: Node, report?: Report): CostUnit {
    return new CostUnit(node, bindParts(node, PARTS, report));
  }

  private constructor(
    readonly node: Node,
    private readonly ui: Bound<typeof PARTS>,
  ) {
    onClick(node, () => ShowItemDetail(this.itemId, this.owned));
  }

  get owned(): number {
    return APP.DATA.ItemBag.GetCount(this.itemId);
  }

  get isCovered(): boolean {
    return this.owned >= this.need;
  }

  /** `owned` where the bag alone doesn't tell it. */
  Show(itemId: number, need: number, owned?: number): void {
    this.itemId = itemId;
    this.need = need;
    const { icon, num } = this.ui;
    const held = owned ?? this.owned;
    const { enough, lacking } = tonesFor(num.color);
    num.text = `${tinted(short(held), held >= need ? enough : lacking)}/${short(need)}`;
    icon.picture = null;
    GetItemIcon$(itemId, null, icon, this.node.getChild('qualityBg')?.getComponent(Sprite));
  }
}
