const kept = new WeakMap<object, Map<string, object>>();

/**
 * What the player has chosen on a page, such as a shop's counter. The page is created anew when he returns to its
 * screen, which stays the same, so his choices are kept there:
 *
 *     private own = { counter: 0 };
 *
 *     override OnOpen(host: PageHost): void {
 *       this.own = keptBy(host, this.Name, this.own);
 *     }
 */
export function keptBy<T extends object>(screen: object, page: string, fresh: T): T {
  const pages = kept.get(screen) ?? new Map<string, object>();
  kept.set(screen, pages);
  const own = (pages.get(page) as T | undefined) ?? fresh;
  pages.set(page, own);
  return own;
}
