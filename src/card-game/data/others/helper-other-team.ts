/*
 * Rebuilds another player's team from a single record, so that its cards can be shown with full
 * attributes. `SetData` stores the record, fills the bags and makes the cards with this object as
 * their owner. The cards then come back here for what they wear and for their attribute sheets,
 * which are worked out for the whole team together. The next record replaces the team, so cards
 * kept from an earlier one no longer have a sheet here.
 */
import { registerHelper } from '../../ground/records.ts';
import { addAttributes, attributesOf } from '../../rules/attributes.ts';
import type { CardSheet } from '../../rules/card.ts';
import { placeOf } from '../../rules/equipment-key.ts';
import { teamSheets } from '../../rules/sheet.ts';
import { CharacterConfig, GirlManualConfig } from '../../tables/cards.ts';
import type { OtherTeamRecord, SkinsRecord } from '../../wire/records.ts';
import { attributeCache } from '../attribute-cache.ts';
import { Card, type Skill } from '../cards/card.ts';
import type { CardOwner } from '../cards/card-owner.ts';
import { ArmsBag } from '../worn/arms.ts';
import { CardEquipment, type CardPiece } from '../worn/equipment.ts';
import { ExclusiveBag } from '../worn/exclusives.ts';
import { CardGems, FeatureGemsBag } from '../worn/gems.ts';
import { DNAImprintBag } from '../worn/imprints.ts';

/**
 * Stands in until the first `SetData`, so the getters have lists to read and needn't check for a
 * missing record.
 */
const NOBODY: OtherTeamRecord = { level: 0, power: 0, knight: [], first_team: [], first_formation: [] };

type SkinList = SkinsRecord['skin_ids'];

/** Another player's team for viewing. Its cards find what they wear in bags of this object, not in the player's own. */
export class Helper_OtherTeam implements CardOwner {
  private record = NOBODY;
  readonly isOthersTeam = true;

  readonly equipBag = new CardEquipment();
  readonly exclusiveBag = new ExclusiveBag();
  readonly armsBag = new ArmsBag();
  readonly gemsBag = new CardGems();
  readonly gemfeaturesBag = new FeatureGemsBag();
  private readonly marks = new DNAImprintBag();
  /** By card ids. */
  readonly cardBag = new Map<number, Card>();

  get first_team(): number[] {
    return this.record.first_team;
  }

  GetSameRaceCount(race: number): number {
    return [...this.cardBag.values()].filter(({ cfg }) => cfg.Race === race).length;
  }

  // --- `CardOwner`: where the cards find what they wear

  readonly exclusives = this.exclusiveBag;
  /**
   * These are second names for the bags above and must stay below them, as fields are set in the
   * order they are written. `SetData` refills the bags and doesn't replace them, so the names
   * remain valid.
   */
  readonly imprints = this.marks;
  readonly gems = this.gemsBag;
  readonly featureGems = this.gemfeaturesBag;
  readonly arms = this.armsBag;

  equipmentOf({ uniqueId }: Card): CardPiece[] {
    // A key holds a place in the team, not a card. In a team of [11, 0, 0, 0, 12, 0], a piece
    // keyed to position 4 belongs to card 12. Entries with an unreadable key or an unknown piece
    // are passed over.
    return (this.record.equipment_team ?? []).flatMap(({ Key, Value }) => {
      const place = placeOf(Key);
      const piece = this.equipBag.Get(Value);
      return place && this.first_team[place.position] === uniqueId && piece ? [piece] : [];
    });
  }

  private readonly sheets = attributeCache(() => {
    const cards = [...this.cardBag.values()];
    const sheets = teamSheets(
      cards.map((card) => card.asGrownCard()),
      {
        playerLevel: this.record.level,
        sameRace: (race) => this.GetSameRaceCount(race),
        lent: [this.collected()],
      },
    );
    // The sheets come in the order of `cards`, so the index pairs them again. The keys are the
    // card objects themselves, not their ids.
    return new Map(cards.map((card, i) => [card, sheets[i]!]));
  });

  sheetOf(card: Card): CardSheet {
    // The card must come from the current `cardBag`; for another one there is no sheet, whatever
    // the `!` says.
    return this.sheets().get(card)!;
  }

  /** The attributes that the owner's handbook gives to all his cards. */
  private collected() {
    const sum = attributesOf();
    // An entry is a card id with its handbook level, and needn't be about a card of this team.
    // Level 2 for card 12 of rarity 3 finds the row for rarity 3 and level 2, whose attributes go
    // to the whole team. Entries without a row add nothing.
    for (const { key, value } of this.record.knight_manual ?? []) {
      const card = CharacterConfig.Get(key);
      const row = card && GirlManualConfig.Get(card.Rarity, card.Rarity2, value);
      if (row)
        addAttributes(sum, attributesOf({ PropTypes: row.AttributeType, PropValues: row.AttributeValue }));
    }
    return sum;
  }

  // Not called in this client

  SetData(record: OtherTeamRecord): void {
    this.record = record;
    this.equipBag.SetData(record.equipments);
    this.exclusiveBag.SetData(record.exclusives);
    this.armsBag.SetData(record.resarms);
    this.gemsBag.SetData(record.gems);
    this.gemfeaturesBag.SetData(record.gemFeatures);
    this.marks.SetData(record.marks);
    // The map is kept and reused, so the cards of the player viewed before have to go first. The
    // new ones are made last, when the bags they look into are filled.
    this.cardBag.clear();
    for (const known of record.knight) {
      const card = new Card(this);
      card.InitByServer(known);
      this.cardBag.set(card.uniqueId, card);
    }
  }

  get power(): number {
    return this.record.power;
  }

  get skin_ids(): SkinList {
    return this.record.skin_ids ?? [];
  }

  get first_formation(): number[] {
    return this.record.first_formation;
  }

  get validArrangement(): number[] {
    // In the order of the record's `knight` list, not by place in the team.
    return [...this.cardBag.keys()];
  }

  GetCardByIndex(position: number): Card | undefined {
    // An empty place holds 0, and a position past the end also becomes 0.
    return this.cardBag.get(this.first_team[position] ?? 0);
  }

  CardContains(cardId: number): boolean {
    return this.cardBag.has(cardId);
  }

  GetSkillIDs({ skills }: Card): Skill[] {
    return skills;
  }

  /** The skin that the card wears, or the card itself. */
  GetOtherImageIDByCard(skins: SkinList, { id }: Card): number {
    return this.GetOtherImageIDByCardID(skins, id);
  }

  GetOtherImageIDByCardID(skins: SkinList, cardId: number): number {
    // An entry with a `skin_id` of 0 is passed over, so the card's own id is the result.
    return skins.find((skin) => skin.knight_baseid === cardId && skin.skin_id)?.skin_id ?? cardId;
  }
}

registerHelper('OtherTeamHelper', Helper_OtherTeam);

declare module '../../ground/app.ts' {
  interface CardHelpers {
    OtherTeamHelper: Helper_OtherTeam;
  }
}
