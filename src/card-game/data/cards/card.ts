import { SystemConfig } from '../../../config/legacy/SystemConfig.ts';
import type { AttibuteName } from '../../../core/enums/game.ts';
import { attributesOf, finalValue, powerOf } from '../../rules/attributes.ts';
import type { Attributes, CardSheet, GrownCard, Passive } from '../../rules/card.ts';
import { brightLevel } from '../../rules/gems.ts';
import { awakeLimit } from '../../rules/resonance.ts';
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
 * A character's card: how far it has grown, as the server tells it, and what it wears. Its attributes are reckoned when
 * they are asked for, so they are right whatever has changed.
 */
export class Card extends Buffed {
  id = 0;
  /** Whose pictures show it: an enemy looks like somebody. */
  imageID = 0;
  cfg: Row = new CharacterConfig();

  exp = 0;
  overexp = 0;
  awakecost = 0;
  fragdropped = 0;
  /** How many of its talents are opened, counted from the first. */
  upgradelevel = 0;
  activedFetters: readonly number[] = [];
  /** By heart entries. */
  heartlevel: Record<number, Pair> = {};

  loveLevel = 0;
  loveExp = 0;
  storyid = 0;
  islook = 0;
  historylevel = 0;
  girlinvite: number[] = [];

  /** What it wears, by the things' own ids and by slots; 0 for an empty one. */
  exclusiveid = 0;
  gemfeature = 0;
  gems: readonly number[] = [];
  markids: readonly number[] = [];
  resarms: readonly number[] = [];

  /** The server tells nothing of a raised rarity, of honours or of clones: every card is at the beginning of them. */
  readonly limitLevel = 0;
  readonly limitexp = 0;
  readonly limititems: readonly Pair[] = [];
  readonly honorLevel = 0;
  readonly honoritems: readonly number[] = [];
  readonly cloneID = 0;

  /** As it has grown itself; resonance may lend it more. */
  originLevel = 0;
  originAwakeLevel = 0;
  private lent: { level: number; awake: number } | null = null;
  /** Of a card that is only shown, or only fought. */
  private fixed: Attributes | null = null;

  constructor(private readonly owner: CardOwner = player) {
    super();
  }

  InitByServer(record: CardRecord): void {
    const { level, awake, upgrade, lovelevel, loveexp, fetters, heartlevel, ...same } = record;
    Object.assign(this, same, {
      imageID: record.id,
      originLevel: level,
      originAwakeLevel: awake,
      upgradelevel: upgrade,
      loveLevel: lovelevel,
      loveExp: loveexp,
      activedFetters: fetters,
      heartlevel: Object.fromEntries(heartlevel.map((entry) => [entry.key, entry])),
    });
    this.cfg = CharacterConfig.Get(record.id) ?? new CharacterConfig();
  }

  // --- Cards that nobody owns

  /** Somebody of whom only this much is known. */
  InitByTest({ id, level }: { id: number; level: number }): this {
    Object.assign(this, { id, imageID: id, originLevel: level });
    this.cfg = CharacterConfig.Get(id) ?? new CharacterConfig();
    return this;
  }

  /** One to fight: here its attributes don't grow with its level. */
  InitByEnemy(enemyId: number, level: number): this {
    const { ID, ImageID, Skills, PropTypes, PropBases } = EnemyConfig.Get(enemyId) ?? new EnemyConfig();
    Object.assign(this, { id: enemyId, imageID: ImageID, originLevel: level });
    this.cfg = new CharacterConfig({ ID, Skills, PropTypes, PropBases });
    return this.fix();
  }

  /** The same, which goes by its picture. */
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

  // --- Who it is

  /** A player has one card of each character at most. */
  get uniqueId(): number {
    return this.id;
  }

  /** Otherwise it belongs to another player. */
  get isSelf(): boolean {
    return this.owner === player;
  }

  GetShowRarity(): number {
    const [highest = Number.POSITIVE_INFINITY] = SystemConfig.Get('RareUpGirlTimes') ?? [];
    return this.cfg.Rarity + Number(this.limitLevel >= highest);
  }

  // --- How far it has grown

  get level(): number {
    return this.lent?.level ?? this.originLevel;
  }

  get awakeLevel(): number {
    return this.lent?.awake ?? this.originAwakeLevel;
  }

  /** Lends it the growth of stronger cards, as far as its rarity can awaken. */
  SetResonanceData(level: number, awake: number): void {
    this.lent = { level, awake: Math.min(awake, awakeLimit(this.cfg.Rarity)) };
    dropAttributeCaches();
  }

  ClearResonanceData(): void {
    if (!this.lent) return;
    this.lent = null;
    dropAttributeCaches();
  }

  // --- What it wears

  /** By their parts, 1 to 4. */
  get equipments(): Record<number, CardPiece> {
    return Object.fromEntries(this.owner.equipmentOf(this).map((piece) => [piece.cfg.Part, piece]));
  }

  get exclusive(): Exclusive | undefined {
    return this.owner.exclusives.Get(this.exclusiveid);
  }

  /** By slots: the row of an imprint and its own id. */
  get dnas(): ({ ID: number; uid: number } | undefined)[] {
    return this.markids.map((uid) => {
      const imprint = this.owner.imprints.Get(uid);
      return imprint && { ID: imprint.id, uid };
    });
  }

  /** Some cards shine the more, the better their feature gem is. */
  get GemBrightLevel(): number {
    if (this.cfg.ExEffect !== 1) return 0;
    return brightLevel(this.owner.featureGems.Get(this.gemfeature)?.baseID);
  }

  // --- What it is worth

  /** As the rules take it; in another team it wears the equipment of its place there. */
  grown(equipment: readonly CardPiece[] = this.owner.equipmentOf(this)): GrownCard {
    const { owner, exclusive } = this;
    return {
      id: this.id,
      level: this.level,
      awake: this.awakeLevel,
      talent: this.upgradelevel,
      fetters: this.activedFetters,
      hearts: Object.values(this.heartlevel),
      equipment: equipment.map(({ worn }) => worn),
      exclusive,
      gems: this.gems.map((id) => owner.gems.Get(id)?.worn),
      featureGem: owner.featureGems.Get(this.gemfeature)?.baseID,
      arms: this.resarms.flatMap((id) => owner.arms.Get(id)?.worn ?? []),
      imprints: this.dnas.flatMap((imprint) => imprint?.ID ?? []),
    };
  }

  /** All that the rules find out about it, in its team if it stands in one. */
  get sheet(): CardSheet {
    return this.owner.sheetOf(this);
  }

  get finalAttributes(): Attributes {
    return this.fixed ?? this.sheet.attributes;
  }

  get ce(): number {
    return this.fixed ? this.GetCE() : this.sheet.ce;
  }

  /** The rage it begins a battle with. */
  get baseRage(): number {
    return this.sheet.rage;
  }

  /** How much stronger it would be for having grown like that. */
  gainOf(grown: Partial<GrownCard>): number {
    const card = this.grown();
    const [now, then] = [card, { ...card, ...grown }].map((one) => sheetOf(one, { playerLevel: 0 }).ce);
    return then! - now!;
  }

  /** As it is shown: with percentages and the rates that everybody has. */
  GetFinalAttributeValue(id: AttibuteName): number {
    return finalValue(id, this.finalAttributes);
  }

  /** The power of its attributes alone, those of passives and gems among them. */
  GetCE(): number {
    return powerOf(this.finalAttributes);
  }

  // Not called in this client

  readonly InitPVPEnemy = (known: { id: number; level: number }): this => this.InitByTest(known);

  /** One to look at, with the attributes of its row. */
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
