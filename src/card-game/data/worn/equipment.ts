import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { hear, S2C } from '../../ground/requests.ts';
import type { Attributes, WornEquipment } from '../../rules/card.ts';
import { type Food, worthOf } from '../../rules/feeding.ts';
import {
  canBeRefined,
  nextRefineTalent,
  type Refined,
  refineNeed,
  refiningItems,
} from '../../rules/refining.ts';
import { equipmentAttributes } from '../../rules/worn-attributes.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { EquipmentConfig } from '../../tables/goods.ts';
import type { EquipmentRecord } from '../../wire/records.ts';
import { Bag } from '../bag.ts';
import { held } from '../goods/items.ts';

/** The items that refine equipment, as far as the player holds them. */
export const refiningItemsHeld = (): Food[] => refiningItems(held);

/**
 * A piece of equipment. It belongs to a place of a team: the card that stands there wears it. Prices and highest
 * levels: `src/card-game/rules/equipment.ts`, `refining.ts`.
 */
export class CardPiece {
  id = 0;
  uniqueId = 0;
  level = 0;
  refinelevel = 0;
  /** Number of refining talents that the piece has learned. */
  refineawake = 0;
  refineexp = 0;
  /** The server has no reforming and no raised rarities: these fields never change. */
  readonly reformLevel = 0;
  readonly limitlevel = 0;
  cfg = new EquipmentConfig();

  InitByServer({ baseid, id, ...grown }: EquipmentRecord): void {
    Object.assign(this, grown, { id: baseid, uniqueId: id });
    this.cfg = EquipmentConfig.Get(baseid) ?? new EquipmentConfig();
  }

  /** The card of the line-up that wears the piece. */
  get ownerId(): number | undefined {
    return APP.DATA.Team.wearers().get(this);
  }

  /** The piece as the functions of `rules` take it. */
  get worn(): WornEquipment {
    const { id, level, refinelevel: refineLevel, refineawake: refineAwake } = this;
    return { id, level, refineLevel, refineAwake };
  }

  // --- Refining

  get refined(): Refined {
    const { cfg, refinelevel: level, refineexp: exp, refineawake: awake } = this;
    return { part: cfg.Part, level, exp, awake };
  }

  /** Whether the player's items are enough for the next refining level. */
  get canRefine(): boolean {
    const need = refineNeed(this.refined);
    return (
      canBeRefined(this.cfg) && need !== undefined && this.refineexp + worthOf(refiningItemsHeld()) >= need
    );
  }

  /** Whether the piece's refining level allows its next talent, and the player has the coins for it. */
  get canAwake(): boolean {
    const talent = nextRefineTalent(this.refined);
    return (
      canBeRefined(this.cfg) &&
      !!talent &&
      this.refinelevel >= talent.RefLvl &&
      APP.DATA.ItemBag.GetCount(ItemIDEnum.Coin) >= talent.Gold
    );
  }

  // Not called in this client

  readonly GetFinalAttribute = (): Attributes => equipmentAttributes(this.worn);
  readonly GetAttributeValue = (id: number): number => this.GetFinalAttribute()[id]!;
}

/** The cards' equipment. `APP.DATA.EquipBag` of the live game holds the character's. */
export class CardEquipment extends Bag<EquipmentRecord, CardPiece> {
  protected readonly type = CardPiece;

  Listen(): void {
    hear(S2C('cultivate.GetEquipment'), this.applyUpdate);
  }

  // Not called in this client

  readonly GetData = (uniqueId: number): CardPiece | undefined => this.Get(uniqueId);

  /** The rarity of the best free piece for a part; 0 without one. */
  GetFreeBestRare(part: number): number {
    const free = this.Array.filter(({ ownerId, cfg }) => ownerId === undefined && cfg.Part === part);
    return Math.max(0, ...free.map(({ cfg }) => cfg.Rare));
  }
}

registerRecord('CardEquipment', CardEquipment);

declare module '../../ground/app.ts' {
  interface CardRecords {
    CardEquipment: CardEquipment;
  }
}
