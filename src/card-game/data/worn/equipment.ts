import { APP } from '../../ground/app.ts';
import { hear, S2C } from '../../ground/requests.ts';
import { keep } from '../../ground/slots.ts';
import type { Attributes, WornEquipment } from '../../rules/card.ts';
import { type Food, worthOf } from '../../rules/feeding.ts';
import { isFine, nextRefineTalent, polish, type Refined, refineNeed } from '../../rules/refining.ts';
import { equipmentAttributes } from '../../rules/worn.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { EquipmentConfig } from '../../tables/goods.ts';
import type { EquipmentRecord } from '../../wire/records.ts';
import { Bag } from '../bag.ts';
import { held } from '../goods/items.ts';

/** What pieces can be refined with. */
export const polishHeld = (): Food[] => polish(held);

/** A piece of equipment. A place of a team wears it, and whoever stands there has it. */
export class CardPiece {
  id = 0;
  uniqueId = 0;
  level = 0;
  refinelevel = 0;
  /** Refining steps that have given their passive. */
  refineawake = 0;
  refineexp = 0;
  /** No piece has reached one; screens show them. */
  readonly reformLevel = 0;
  readonly limitlevel = 0;
  cfg = new EquipmentConfig();

  InitByServer({ baseid, id, ...grown }: EquipmentRecord): void {
    Object.assign(this, grown, { id: baseid, uniqueId: id });
    this.cfg = EquipmentConfig.Get(baseid) ?? new EquipmentConfig();
  }

  /** The card that stands in its place of the main team. */
  get ownerId(): number | undefined {
    return APP.DATA.Team.wearers().get(this);
  }

  /** As the rules take it. */
  get worn(): WornEquipment {
    const { id, level, refinelevel: refineLevel, refineawake: refineAwake } = this;
    return { id, level, refineLevel, refineAwake };
  }

  // --- Refining

  get refined(): Refined {
    const { cfg, refinelevel: level, refineexp: exp, refineawake: awake } = this;
    return { part: cfg.Part, level, exp, awake };
  }

  /** What lies about is enough for its next level. */
  get canRefine(): boolean {
    const need = refineNeed(this.refined);
    return isFine(this.cfg) && need !== undefined && this.refineexp + worthOf(polishHeld()) >= need;
  }

  /** It has come far enough to learn something. */
  get canAwake(): boolean {
    const talent = nextRefineTalent(this.refined);
    return (
      isFine(this.cfg) &&
      !!talent &&
      this.refinelevel >= talent.RefLvl &&
      APP.DATA.ItemBag.GetCount(ItemIDEnum.Coin) >= talent.Gold
    );
  }

  // Not called in this client

  readonly GetFinalAttribute = (): Attributes => equipmentAttributes(this.worn);
  readonly GetAttributeValue = (id: number): number => this.GetFinalAttribute()[id]!;
}

/** Not the live game's bag, which holds the character's equipment. */
export class CardEquipment extends Bag<EquipmentRecord, CardPiece> {
  protected readonly type = CardPiece;

  Listen(): void {
    hear(S2C('cultivate.GetEquipment'), this.take);
  }

  // Not called in this client

  readonly GetData = (uniqueId: number): CardPiece | undefined => this.Get(uniqueId);

  /** How rare the best free piece for a part is; 0 without one. */
  GetFreeBestRare(part: number): number {
    const free = this.Array.filter(({ ownerId, cfg }) => ownerId === undefined && cfg.Part === part);
    return Math.max(0, ...free.map(({ cfg }) => cfg.Rare));
  }
}

keep('CardEquipment', CardEquipment);

declare module '../../ground/app.ts' {
  interface CardSlots {
    CardEquipment: CardEquipment;
  }
}
