import { SystemConfig } from '../../../config/legacy/system-config.ts';
import type { AttibuteName } from '../../../core/enums/game.ts';
import { attributesOf, finalValue, powerOf } from '../../rules/attributes.ts';
import type { Attributes, CardSheet, GrownCard, Passive } from '../../rules/card.ts';
import { brightLevel } from '../../rules/gems.ts';
import { borrowedGrowth } from '../../rules/resonance.ts';
import { sheetOf } from '../../rules/sheet.ts';
import { CharacterConfig, NewSkillConfig } from '../../tables/cards.ts';
import { EnemyConfig } from '../../tables/stages.ts';
import type { CardRecord, Pair } from '../../wire/records.ts';
import { dropAttributeCaches } from '../attribute-cache.ts';
import type { CardPiece } from '../worn/equipment.ts';
import type { Exclusive } from '../worn/exclusives.ts';
import { Buffed } from './buffed.ts';
import { type CardOwner, player } from './card-owner.ts';

export interface Skill {
  id: number;
  level: number;
  cfg: InstanceType<typeof NewSkillConfig> | null | undefined;
}

/** Skills have no levels of their own. */
export const skillOf = (id: number): Skill => ({ id, level: 1, cfg: NewSkillConfig.Get(id) });

type Row = InstanceType<typeof CharacterConfig>;

/**
 * A character's card as the server sends it: its growth, and the ids of what it wears. Attributes and power are
 * computed when they are read (`rules/sheet.ts`), so they never need a refresh.
 */
export class Card extends Buffed {
  id = 0;
  /** The character whose pictures show the card. Enemies borrow those of a character. */
  imageID = 0;
  cfg: Row = new CharacterConfig();

  exp = 0;
  overexp = 0;
  awakecost = 0;
  fragdropped = 0;
  /** Number of open talents; they open in their order. */
  upgradelevel = 0;
  activedFetters: readonly number[] = [];
  /** Levels of the heart's entries, by the entries' numbers. */
  heartlevel: Record<number, Pair> = {};

  loveLevel = 0;
  loveExp = 0;
  storyid = 0;
  islook = 0;
  historylevel = 0;
  girlinvite: number[] = [];

  /** Ids of the worn things, in lists by slots; 0 is an empty slot. */
  exclusiveid = 0;
  gemfeature = 0;
  gems: readonly number[] = [];
  markids: readonly number[] = [];
  resarms: readonly number[] = [];

  honorLevel = 0;
  /** Certificates for the next honour level, by their places; 0 for a missing one. */
  honoritems: readonly number[] = [];

  /** How often the card's rarity was raised. */
  limitLevel = 0;

  /** The server takes the whole price of a higher rarity at once, and has no clones: these fields never change. */
  readonly limitexp = 0;
  readonly limititems: readonly Pair[] = [];
  readonly cloneID = 0;

  /** The card's own levels. `level` and `awakeLevel` are higher while resonance lends it more. */
  originLevel = 0;
  originAwakeLevel = 0;
  private lent: { level: number; awake: number } | null = null;
  /** Set for cards that are only shown or only fought: their attributes come from a table row. */
  private fixed: Attributes | null = null;

  constructor(private readonly owner: CardOwner = player) {
    super();
  }

  InitByServer(record: CardRecord): void {
    const { level, awake, upgrade, lovelevel, loveexp, fetters, heartlevel, ...others } = record;
    const { limitlevel, honorlevel, ...same } = others;
    Object.assign(this, same, {
      imageID: record.id,
      originLevel: level,
      originAwakeLevel: awake,
      upgradelevel: upgrade,
      loveLevel: lovelevel,
      loveExp: loveexp,
      honorLevel: honorlevel,
      limitLevel: limitlevel,
      activedFetters: fetters,
      heartlevel: Object.fromEntries(heartlevel.map((entry) => [entry.key, entry])),
    });
    this.cfg = CharacterConfig.Get(record.id) ?? new CharacterConfig();
  }

  // --- Cards outside the player's bag

  /** A card of which only the character and the level are known. */
  InitByTest({ id, level }: { id: number; level: number }): this {
    Object.assign(this, { id, imageID: id, originLevel: level });
    this.cfg = CharacterConfig.Get(id) ?? new CharacterConfig();
    return this;
  }

  /** An enemy as a card. Its attributes don't grow with its level. */
  InitByEnemy(enemyId: number, level: number): this {
    const { ID, ImageID, Skills, PropTypes, PropBases } = EnemyConfig.Get(enemyId) ?? new EnemyConfig();
    Object.assign(this, { id: enemyId, imageID: ImageID, originLevel: level });
    this.cfg = new CharacterConfig({ ID, Skills, PropTypes, PropBases });
    return this.fix();
  }

  /** An enemy of the magic cube; `id` is that of its pictures. */
  InitMagicCubeCardByEnemy(enemyId: number, level: number): this {
    this.InitByEnemy(enemyId, level);
    this.id = this.imageID;
    this.upgradelevel = EnemyConfig.Get(enemyId)?.GiftLevel ?? 0;
    return this;
  }

  private fix(): this {
    this.fixed = attributesOf({ PropTypes: this.cfg.PropTypes, PropValues: this.cfg.PropBases });
    return this;
  }

  // --- Identity

  /** The same as `id`: a player has at most one card of each character. */
  get uniqueId(): number {
    return this.id;
  }

  /** False for a card of another player. */
  get isSelf(): boolean {
    return this.owner === player;
  }

  GetShowRarity(): number {
    const [highest = Number.POSITIVE_INFINITY] = SystemConfig.Get('RareUpGirlTimes') ?? [];
    return this.cfg.Rarity + Number(this.limitLevel >= highest);
  }

  // --- Growth

  get level(): number {
    return this.lent?.level ?? this.originLevel;
  }

  get awakeLevel(): number {
    return this.lent?.awake ?? this.originAwakeLevel;
  }

  /** Lends the card the levels of stronger ones. */
  SetResonanceData(level: number, awake: number): void {
    const own = { level: this.originLevel, awake: this.originAwakeLevel, rarity: this.cfg.Rarity };
    this.lent = borrowedGrowth(own, { level, awake });
    dropAttributeCaches();
  }

  ClearResonanceData(): void {
    if (!this.lent) return;
    this.lent = null;
    dropAttributeCaches();
  }

  // --- Equipment

  /** The worn pieces of equipment, by their parts, 1 to 4. */
  get equipments(): Record<number, CardPiece> {
    return Object.fromEntries(this.owner.equipmentOf(this).map((piece) => [piece.cfg.Part, piece]));
  }

  get exclusive(): Exclusive | undefined {
    return this.owner.exclusives.Get(this.exclusiveid);
  }

  /** The worn imprints by slots: the row's `ID` and the imprint's own `uid`. */
  get dnas(): ({ ID: number; uid: number } | undefined)[] {
    return this.markids.map((uid) => {
      const imprint = this.owner.imprints.Get(uid);
      return imprint && { ID: imprint.id, uid };
    });
  }

  /** How brightly the card glows: the better its feature gem, the more. Only some characters glow. */
  get GemBrightLevel(): number {
    if (this.cfg.ExEffect !== 1) return 0;
    return brightLevel(this.owner.featureGems.Get(this.gemfeature)?.baseID);
  }

  // --- Attributes and power

  /** The card as the functions of `rules` take it. Pass the equipment of another place to compute the card there. */
  asGrownCard(equipment: readonly CardPiece[] = this.owner.equipmentOf(this)): GrownCard {
    const { owner, exclusive } = this;
    return {
      id: this.id,
      level: this.level,
      awake: this.awakeLevel,
      talent: this.upgradelevel,
      rareUp: this.limitLevel,
      fetters: this.activedFetters,
      hearts: Object.values(this.heartlevel),
      honor: { level: this.honorLevel, items: this.honoritems },
      equipment: equipment.map(({ worn }) => worn),
      exclusive,
      gems: this.gems.map((id) => owner.gems.Get(id)?.worn),
      featureGem: owner.featureGems.Get(this.gemfeature)?.baseID,
      arms: this.resarms.flatMap((id) => owner.arms.Get(id)?.worn ?? []),
      imprints: this.dnas.flatMap((imprint) => imprint?.ID ?? []),
    };
  }

  /** Attributes, passives and power, with what the other cards of its team add. */
  get sheet(): CardSheet {
    return this.owner.sheetOf(this);
  }

  get finalAttributes(): Attributes {
    return this.fixed ?? this.sheet.attributes;
  }

  get ce(): number {
    return this.fixed ? this.GetCE() : this.sheet.ce;
  }

  /** Anger at the start of a battle. */
  get baseRage(): number {
    return this.sheet.rage;
  }

  /** By how much the card's power would rise if these fields of `asGrownCard()` changed: `card.powerGain({ level: 20 })`. */
  powerGain(grown: Partial<GrownCard>): number {
    const card = this.asGrownCard();
    const [now, then] = [card, { ...card, ...grown }].map((one) => sheetOf(one, { playerLevel: 0 }).ce);
    return then! - now!;
  }

  /** The attribute as screens show it: with its percentage bonus, or with the base rate that every card has. */
  GetFinalAttributeValue(id: AttibuteName): number {
    return finalValue(id, this.finalAttributes);
  }

  /** Combat power of the attributes alone. `ce` is the card's full power. */
  GetCE(): number {
    return powerOf(this.finalAttributes);
  }

  // Not called in this client

  readonly InitPVPEnemy = (known: { id: number; level: number }): this => this.InitByTest(known);

  /** A card with the base attributes of its row. */
  readonly InitTmpGirl = (id: number, level: number): this => this.InitByTest({ id, level }).fix();

  get skills(): Skill[] {
    return this.cfg.Skills.map(skillOf);
  }

  readonly GetTotalTalentLevel = (): number => this.upgradelevel;

  get buffPassives(): Passive[] {
    return this.sheet.buffs;
  }

  readonly GetAttributeValue = (id: AttibuteName): number => this.finalAttributes[id]!;
}
