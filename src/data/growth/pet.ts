import { C2S_UseJewellPlan, type Int64MapTo, type Plain, type Pet as WirePet } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { CharacterBaseId, DEFAULT_WEAPON } from '../../core/enums/default-looks.ts';
import { ask } from '../../net/messages.ts';
import { Equipment } from './equipment.ts';

/** Parts of the body, from 0. Tables and messages count from 1. */
const PARTS = [0, 1, 2, 3, 4, 5];

/** The player's character, a partner or an arcane skill. Most fields are only used by the character. */
export class Pet {
  /** The server's number. For arcane skills it equals `baseId`. */
  id = 0;
  baseId = 0;
  /** For arcane skills: the level. */
  star = 1;
  level = 0;
  time = 0;
  power = 0;
  qu = 0;
  /** Steps within the quality, up to the number of the quality. */
  quLv = 0;

  wpStren = 0;
  wpSkinId = DEFAULT_WEAPON;
  skinId = CharacterBaseId;
  /** Present gem plan, from 0. */
  schPid = 0;

  // By part of the body
  stren: Record<number, number> = {};
  equips: Record<number, Equipment> = {};
  /** Attributes from strengthening, by "kind_id". */
  addAttrs: Record<number, Record<string, number>> = {};

  // Active skill cards
  wpSkills = new Set<number>();
  coreSkinSkills = new Set<number>();
  wallSkinSkills = new Set<number>();
  petSkinSkills = new Set<number>();

  /** Present rune plan, from 0. */
  slotPos = 0;
  /** Runes by plan and slot (1 to 10). */
  skillSlot = new Map<number, Map<number, number>>();
  /** Highest slot that the weapon's level has unlocked. */
  unlockedMaxSlot = 0;

  /** Replaces the whole record: missing fields get their default values. */
  InitByServer(wire: Plain<WirePet>): void {
    const { id = 0, baseId = 0, star = 1, level = 0, time = 0, power = 0, qu = 0, quLv = 0 } = wire;
    Object.assign(this, { id, baseId, star, level, time, power, qu, quLv });
    this.wpStren = wire.wpStren ?? 0;
    this.wpSkinId = wire.wpSkinId || DEFAULT_WEAPON;
    this.skinId = wire.skinId || CharacterBaseId;
    this.slotPos = wire.slotPos ?? 0;
    if (wire.schPid) this.schPid = wire.schPid - 1;
    else this.SchemaInit();

    this.wpSkills = activeSkills(wire.wpSkills);
    this.coreSkinSkills = activeSkills(wire.coreSkinSkills);
    this.wallSkinSkills = activeSkills(wire.wallSkinSkills);
    this.petSkinSkills = activeSkills(wire.petSkinSkills);
    this.skillSlot = runePlans(wire);
    this.unlockSlots();
    if (baseId === CharacterBaseId) this.readEquipment(wire);
  }

  private readEquipment({ stren = [], equips = [] }: Plain<WirePet>): void {
    this.stren = Object.fromEntries(PARTS.map((part) => [part, 0]));
    for (const { k = 0, v = 0 } of stren) this.stren[k - 1] = v;
    this.addAttrs = Object.fromEntries(PARTS.map((part) => [part, {}]));
    ResTablesConfig.Ins.getEquipAddAttr(this.stren, this.addAttrs);
    this.equips = {};
    for (const wire of equips) {
      const piece = Equipment.make(wire);
      if (piece) this.equips[piece.cfg.part! - 1] = piece;
    }
  }

  /** Recomputes the attributes from the strengthening of a part. */
  UpdateStrength(part: number): void {
    this.addAttrs[part] = {};
    ResTablesConfig.Ins.getEquipAddAttr({ [part]: this.stren[part] ?? 0 }, this.addAttrs);
  }

  /** The weapon's level in a reply. If it is missing, the old one stays. */
  set WpStren(level: number | undefined) {
    this.wpStren = level ?? this.wpStren;
    this.unlockSlots();
  }

  private unlockSlots(): void {
    for (const { intensify_level, unlock_slot_level } of ResTablesConfig.Ins.getTableWepons()) {
      if (intensify_level > this.wpStren) return;
      this.unlockedMaxSlot = Math.max(this.unlockedMaxSlot, unlock_slot_level);
    }
  }

  /** Selects the first gem plan, for a character without one. */
  SchemaInit(): void {
    this.schPid = 0;
    ask(C2S_UseJewellPlan, { petId: this.id, idx: 1 }, ({ idx = 1 }) => {
      this.schPid = idx - 1;
    });
  }
}

function activeSkills(skills: Plain<Int64MapTo>[] = []): Set<number> {
  return new Set(skills.flatMap(({ K = 0, V }) => (V ? K : [])));
}

function runePlans({ skillSlot = [] }: Plain<WirePet>): Pet['skillSlot'] {
  return new Map(
    skillSlot.map(({ pos = 0, skills = [] }) => {
      const runes = skills.flatMap(({ K, V }) => (K && V ? [[V, K] as const] : []));
      return [pos, new Map(runes)];
    }),
  );
}
