import { SkinSeriesConfig } from '../../tables/stages.ts';

/** Whose skin a rule belongs to: the caster's (CAT) or the supporter's (SUP). */
export type SkinRole = 'CAT' | 'SUP';

export interface Replaced {
  effect: string;
  /** Seconds that the replacement stays; -1 keeps the clip's own time. */
  time: number;
}

type ReplaceLists = [names: readonly string[], effects: readonly string[], times: readonly string[]];

const paired = ([names, effects, times]: ReplaceLists): ReadonlyMap<string, Replaced> =>
  new Map(names.map((name, i) => [name, { effect: effects[i] ?? '', time: Number(times[i] ?? -1) }]));

/** Number of a skin series at the start of an effect's name: "3_fire" belongs to series 3. */
const SERIES = /^(100|[1-9]\d?)(?!\d)/;

/**
 * Replaces or hides effects, depending on the series of the skin that a fighter wears. Rules set by a timeline stay
 * until the end of the report.
 */
export class SkinRules {
  private MuteTargetsCAT: readonly string[] = [];
  private MuteTargetsSUP: readonly string[] = [];
  private replaceTargetsCAT: ReadonlyMap<string, Replaced> = new Map();
  private replaceTargetsSUP: ReadonlyMap<string, Replaced> = new Map();

  private IsTheEffMuted(name: string): boolean {
    return this.MuteTargetsCAT.includes(name) || this.MuteTargetsSUP.includes(name);
  }

  private GetReplacedEffect(name: string): Replaced | undefined {
    return this.replaceTargetsCAT.get(name) ?? this.replaceTargetsSUP.get(name);
  }

  /** What replaces an effect, or null to hide it. `casterSkin` is given if there is a supporter. */
  SkinFunction(skin: number, effect: string, role: SkinRole, casterSkin?: number): Replaced | null {
    const own = SkinSeriesConfig.Get(skin)?.SeriesID;
    const series = Number(SERIES.exec(effect)?.[1] ?? 0);
    if (!own) return series && effect.endsWith(role) ? null : { effect: '', time: -1 };
    if (this.IsTheEffMuted(effect)) return null;
    if (series && series !== own) {
      const casters = casterSkin === undefined ? 0 : SkinSeriesConfig.Get(casterSkin)?.SeriesID;
      if (casterSkin === undefined || (casters && casters !== series)) return null;
    }
    return this.GetReplacedEffect(effect) ?? { effect: '', time: -1 };
  }

  // Not called in this client

  SetSkinEffMutedTargesCAT(names: readonly string[]): void {
    this.MuteTargetsCAT = names;
  }

  SetSkinEffMutedTargesSUP(names: readonly string[]): void {
    this.MuteTargetsSUP = names;
  }

  SetSkinEffReplaceListCAT(...lists: ReplaceLists): void {
    this.replaceTargetsCAT = paired(lists);
  }

  SetSkinEffReplaceListSUP(...lists: ReplaceLists): void {
    this.replaceTargetsSUP = paired(lists);
  }
}
