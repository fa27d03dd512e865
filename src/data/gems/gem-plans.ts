import type { Plain, S2C_GetPetJewellPlan, S2C_JewellOn } from '../../codec/index.ts';
import { GEM_SLOTS, haveSameType } from '../../config/gems.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { requiredRow } from '../changes.ts';

const PARTS = 6;
/** The value of a place without a gem. */
const EMPTY = 0;

type Plan = number[][];

const emptyPlan = (): Plan => Array.from({ length: PARTS }, () => Array<number>(GEM_SLOTS).fill(EMPTY));

/**
 * The gems in the character's equipment. The player switches between several plans. Plans, parts and places are
 * counted from 0 here, from 1 in messages.
 */
export class GemPlans {
  /** Gem ids by plan, part and place. */
  private schema_Detail: Plan[] = [];

  SetSchema({ sch = [] }: Plain<S2C_GetPetJewellPlan>): void {
    this.schema_Detail = [];
    for (const { idx = 0, jewells = [] } of sch) {
      for (const { k = 0, v } of jewells.flatMap(({ data = [] }) => data)) if (v) this.put(idx - 1, v, k - 1);
    }
    APP.DATA.GemsBag.RefreshFlag = true;
  }

  /** Applies the server's reply: puts a gem into a place or takes it out. The previous gem there becomes free. */
  SetGemInlayData({ idx = 0, id = 0, pos = 0 }: Plain<S2C_JewellOn>, isOn = true): void {
    this.put(idx - 1, id, pos - 1, isOn);
    APP.DATA.GemsBag.RefreshFlag = true;
    EventManager.TriggerListener(EventType.OnBagChanged);
  }

  private put(plan: number, gem: number, place: number, isOn = true): void {
    const row = requiredRow('TableGem', gem);
    if (!row) return;
    this.schema_Detail[plan] ??= emptyPlan();
    this.schema_Detail[plan][row.part - 1]![place] = isOn ? gem : EMPTY;
  }

  private get current(): Plan {
    const plan = APP.DATA.PetData.GetCharacter()?.schPid;
    return (plan !== undefined && this.schema_Detail[plan]) || emptyPlan();
  }

  /** Gems in the places of a part; 0 for an empty place. */
  GetInlayDetailByPart(part: number): readonly number[] {
    return this.current[part] ?? [];
  }

  /** Gems in the part for which this gem is made. */
  GetInlayDetailByGemId(gem: number): readonly number[] {
    return this.GetInlayDetailByPart(this.GetGemPartById(gem));
  }

  /** The part for which a gem is made, from 0; -1 for an unknown gem. */
  GetGemPartById(gem: number): number {
    return (gemRows()[gem]?.part ?? 0) - 1;
  }

  /** Gems of the present plan, part by part. */
  GetInlayGems(): number[] {
    return this.current.flat().filter((gem) => gem !== EMPTY);
  }

  /** Gems of all plans. One gem of a kind can be used by all of them. */
  GetAllInlayGems(): ReadonlySet<number> {
    return new Set(this.schema_Detail.flat(2).filter((gem) => gem !== EMPTY));
  }

  // --- Gems of the same type: a part can hold only one

  IsSameTypeGem(one: number, other: number): boolean {
    if (one === other) return true;
    const [attr, otherAttr] = [gemRows()[one]?.attr, gemRows()[other]?.attr];
    return (
      !!attr &&
      !!otherAttr &&
      haveSameType(attr, otherAttr, ResTablesConfig.Ins.getTableByName('skillSelectTable'))
    );
  }

  IsSameTypeGemWithHigherQuality(gem: number, other: number): boolean {
    return this.IsSameTypeGem(gem, other) && isBetter(gem, other);
  }

  /** Whether the present plan has a gem of the same type; with `orBetter`, one of at least the same quality. */
  IsHasSameTypeGemInCurSchema(gem: number, orBetter = false): boolean {
    const worn = this.wornOfType(gem);
    return worn !== undefined && !(orBetter && isBetter(gem, worn));
  }

  /** Whether inserting the gem would improve the present plan. */
  CheckInlayRed(gem: number): boolean {
    const worn = this.wornOfType(gem);
    return worn === undefined ? this.GetInlayDetailByGemId(gem).includes(EMPTY) : isBetter(gem, worn);
  }

  private wornOfType(gem: number): number | undefined {
    return this.GetInlayDetailByGemId(gem).find((worn) => worn !== EMPTY && this.IsSameTypeGem(worn, gem));
  }
}

const gemRows = () => ResTablesConfig.Ins.getTableByName('TableGem');

function isBetter(gem: number, other: number): boolean {
  const tables = ResTablesConfig.Ins;
  return tables.getItemQuality(gem) > tables.getItemQuality(other);
}
