/**
 * What the player has arranged or chosen. It shows at once, until the server has answered his last move:
 *
 *     const move = this.plan.move(swapped);
 *     ask(C2S('cultivate.KnightTeamDeploy'), body, undefined, () => {
 *       move();
 *       this.Refresh();
 *     });
 */
export class Plan<T> {
  private arranged: T | null = null;
  private moves = 0;

  /** What to show: `actual` is the server's arrangement. */
  over(actual: T): T {
    return this.arranged ?? actual;
  }

  /** Shows a new arrangement. Call the result when the server has answered, also after a refusal. */
  move(arranged: T): () => void {
    this.arranged = arranged;
    this.moves++;
    return () => {
      this.moves--;
      if (!this.moves) this.arranged = null;
    };
  }
}
