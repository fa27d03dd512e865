import type { Plain, WallSkin } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { applyChanges, type Changes, requiredRow } from '../changes.ts';
import { isEitherCovered } from '../costs.ts';

/** Messages describe all types of skins in the same way. */
type WireSkin = Plain<WallSkin>;

/** A skin that the player owns. */
export interface OwnedSkin {
  id: number;
  /** 1 to 5 if the skin is active. */
  star: number;
  /** Whether the skin is worn. */
  isOn: boolean;
  /** Whether the player has activated the skin. Only then it can be worn and gives its attributes. */
  active: boolean;
  cfg: RowOf<'TableItem'>;
}

type SkinTable = 'TableWeaponSkin' | 'TableWallSkin' | 'TableCoreSkin' | 'TableMainCharacterSkin';

/** Base class for the player's skins of one type: costumes, weapons, walls, cores. */
export abstract class SkinCollection {
  /** By item id, in the order in which they were received. */
  protected readonly skins = new Map<number, OwnedSkin>();
  /** A skin with a skill was activated since the player last looked at the skills. */
  SkillNoticeRed = false;

  /** `firstStar`: star of an active skin for which the server sends none. */
  constructor(
    private readonly table: SkinTable,
    private readonly firstStar = 0,
  ) {}

  protected loadSkins(records: readonly WireSkin[] = []): void {
    this.skins.clear();
    for (const record of records) this.put(record);
  }

  protected changeSkins(changes: Changes<WireSkin>): void {
    applyChanges(
      changes,
      (record) => this.put(record),
      (id) => this.skins.delete(id),
    );
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  private put({ id = 0, star, on, ac }: WireSkin): void {
    const held = this.skins.get(id);
    const cfg = held?.cfg ?? requiredRow('TableItem', id);
    if (!cfg) return;
    const active = ac === 1;
    if (held && active && !held.active && this.hasSkill(id)) this.SkillNoticeRed = true;
    const skin = { id, star: star ?? (active ? this.firstStar : 0), isOn: on === 1, active, cfg };
    this.skins.set(id, Object.assign(held ?? {}, skin));
  }

  private hasSkill(id: number): boolean {
    return !!ResTablesConfig.Ins.getTableByName(this.table)[id]?.add_attrs.length;
  }

  /** The skin, or null if the player doesn't own it. */
  GetIsHasSkin(id: number): OwnedSkin | null {
    return this.skins.get(id) ?? null;
  }

  GetIsSkinUsing(id: number): boolean {
    return this.skins.get(id)?.isOn ?? false;
  }

  GetIsSkinActive(id: number): boolean {
    return this.skins.get(id)?.active ?? false;
  }

  GetSkinStarLevel(id: number): number {
    const skin = this.skins.get(id);
    return skin?.active ? skin.star : 0;
  }

  /** Whether a skin can be activated. */
  CanSkinActive(): boolean {
    return [...this.skins.values()].some(({ active }) => !active);
  }

  /** Whether the player can pay one of the two prices of the next star. */
  GetSkinCanStarUp(id: number): boolean {
    if (!this.GetIsSkinActive(id)) return false;
    const next = this.GetSkinStarLevel(id) + 1;
    const stars = Object.values(ResTablesConfig.Ins.getTableByName(`${this.table}Up`));
    const row = stars.find(({ skinId, level }) => skinId === id && level === next);
    return !!row && isEitherCovered(row.cost1, row.cost2);
  }

  CanSkinStarUp(): boolean {
    return [...this.skins.keys()].some((id) => this.GetSkinCanStarUp(id));
  }

  Clear(): void {
    this.skins.clear();
    this.SkillNoticeRed = false;
  }
}
