import { SkinSeriesConfig } from '../../tables/stages.ts';

/** Whose skin a rule belongs to: the caster's or the supporter's. */
export type SkinRole = 'CAT' | 'SUP';

export interface Replaced {
  effect: string;
  /** Seconds as the timeline has them; -1 keeps those of the clip. */
  time: number;
}

/** "3_fire" belongs to the skins of series 3. */
const SERIES = /^(100|[1-9]\d?)(?!\d)/;

/** Costumes of a series have effects of their own. What a timeline sets here holds for the rest of the report. */
export class SkinRules {
  private readonly muted: Record<SkinRole, readonly string[]> = { CAT: [], SUP: [] };
  private readonly replaced: Record<SkinRole, ReadonlyMap<string, Replaced>> = {
    CAT: new Map(),
    SUP: new Map(),
  };

  mute(role: SkinRole, names: readonly string[]): void {
    this.muted[role] = names;
  }

  replace(role: SkinRole, names: readonly string[], effects: readonly string[], times: readonly string[]) {
    this.replaced[role] = new Map(
      names.map((name, i) => [name, { effect: effects[i] ?? '', time: Number(times[i] ?? -1) }]),
    );
  }

  /** Null for an effect that isn't shown with this skin. `others`: the supporter's and the caster's, if there are two. */
  SkinFunction(skin: number, effect: string, role: SkinRole, casterSkin?: number): Replaced | null {
    const own = SkinSeriesConfig.Get(skin)?.SeriesID;
    const series = Number(SERIES.exec(effect)?.[1] ?? 0);
    if (!own) return series && effect.endsWith(role) ? null : { effect: '', time: -1 };
    if (this.muted.CAT.includes(effect) || this.muted.SUP.includes(effect)) return null;
    if (series && series !== own) {
      const casters = casterSkin === undefined ? 0 : SkinSeriesConfig.Get(casterSkin)?.SeriesID;
      if (casterSkin === undefined || (casters && casters !== series)) return null;
    }
    return this.replaced.CAT.get(effect) ?? this.replaced.SUP.get(effect) ?? { effect: '', time: -1 };
  }
}
