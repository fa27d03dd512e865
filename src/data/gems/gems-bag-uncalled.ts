import { GemsBag } from './gems-bag.ts';

const methods = {
  IsHaveTheGems(this: GemsBag, id: number): boolean {
    return this.Dic.has(id);
  },

  /** Gives the displayed gems the counts of the whole bag again, as if no plan used any. */
  ResetDisplay(this: GemsBag): void {
    for (const [id, gem] of this.DisplayDic) gem.num = this.Dic.get(id)?.num ?? 0;
  },
};

Object.assign(GemsBag.prototype, methods);

type Methods = typeof methods;

declare module './gems-bag.ts' {
  interface GemsBag extends Methods {}
}
