import { SkinSeriesConfig } from '../../tables/stages.ts';

/** Whose skin a rule belongs to: the caster's or the supporter's. */
export type SkinRole = 'CAT' | 'SUP';

export interface Replaced {
  effect: string;
  /** Seconds as the timeline has them; -1 keeps those of the clip. */
  time: number;
}

type ReplaceLists = [names: readonly string[], effects: readonly string[], times: readonly string[]];

const paired = ([names, effects, times]: ReplaceLists): ReadonlyMap<string, Replaced> =>
  new Map(names.map((name, i) => [name, { effect: effects[i] ?? '', time: Number(times[i] ?? -1) }]));

/** "3_fire" belongs to the skins of series 3. */
const SERIES = /^(100|[1-9]\d?)(?!\d)/;

/** Costumes of a series have effects of their own. What a timeline sets here holds for the rest of the report. */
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

  /** Null for an effect that isn't shown with this skin. `others`: the supporter's and the caster's, if there are two. */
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
