import type { Plain, S2C_GetPetJewellPlan, S2C_JewellOn } from '../../codec/index.ts';
import { haveSameType } from '../../config/gems.ts';
import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { knownRow } from '../changes.ts';

const PARTS = 6;
const PLACES = 5;
/** Of a place without a gem. */
const EMPTY = 0;

type Plan = number[][];

const emptyPlan = (): Plan => Array.from({ length: PARTS }, () => Array<number>(PLACES).fill(EMPTY));

/**
 * Which gems lie in the character's equipment, by plans that the player switches between. Plans, parts and places count
 * from 0 here and from 1 on the wire.
 */
export class GemPlans {
  /** By plans, parts and places. */
  private schema_Detail: Plan[] = [];

  SetSchema({ sch = [] }: Plain<S2C_GetPetJewellPlan>): void {
    this.schema_Detail = [];
    for (const { idx = 0, jewells = [] } of sch) {
      for (const { k = 0, v } of jewells.flatMap(({ data = [] }) => data)) if (v) this.put(idx - 1, v, k - 1);
    }
    APP.DATA.GemsBag.RefreshFlag = true;
  }

  /** Does what the server has agreed to. Whatever lay in the place is free again. */
  SetGemInlayData({ idx = 0, id = 0, pos = 0 }: Plain<S2C_JewellOn>, isOn = true): void {
    this.put(idx - 1, id, pos - 1, isOn);
    APP.DATA.GemsBag.RefreshFlag = true;
    EventManager.TriggerListener(EventType.OnBagChanged);
  }

  private put(plan: number, gem: number, place: number, isOn = true): void {
    const row = knownRow('TableGem', gem);
    if (!row) return;
    this.schema_Detail[plan] ??= emptyPlan();
    this.schema_Detail[plan][row.part - 1]![place] = isOn ? gem : EMPTY;
  }

  private get current(): Plan {
    const plan = APP.DATA.PetData.GetCharacter()?.schPid;
    return (plan !== undefined && this.schema_Detail[plan]) || emptyPlan();
  }

  /** What lies in the places of a part, 0 where nothing does. */
  GetInlayDetailByPart(part: number): readonly number[] {
    return this.current[part] ?? [];
  }

  /** For the gem's own part. */
  GetInlayDetailByGemId(gem: number): readonly number[] {
    return this.GetInlayDetailByPart(this.GetGemPartById(gem));
  }

  /** From 0; -1 for a gem that the tables don't know. */
  GetGemPartById(gem: number): number {
    return (gemRows()[gem]?.part ?? 0) - 1;
  }

  /** By the plan in use, part by part. */
  GetInlayGems(): number[] {
    return this.current.flat().filter((gem) => gem !== EMPTY);
  }

  /** Of all plans: one gem of each kind serves them all. */
  GetAllInlayGems(): ReadonlySet<number> {
    return new Set(this.schema_Detail.flat(2).filter((gem) => gem !== EMPTY));
  }

  // --- Gems of one type: a part holds only one of them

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

  /** With `orBetter` only one that is at least as good counts. */
  IsHasSameTypeGemInCurSchema(gem: number, orBetter = false): boolean {
    const worn = this.wornOfType(gem);
    return worn !== undefined && !(orBetter && isBetter(gem, worn));
  }

  /** Putting it in would be a gain. */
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
