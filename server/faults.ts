/**
 * How something goes wrong: it is refused with that code, nobody answers, or the link breaks: before the work is done,
 * before the answer is sent, or right behind the answer.
 */
export type Fault = number | 'silence' | 'cut' | 'cut after' | 'cut behind';

/** What tests let go wrong, and how much clients have asked for. */
export class Faults {
  /** The game server neither reads nor says anything, as when the network has gone away. */
  silent = false;
  /** The next frame of the game server breaks off half-way, and its link with it. */
  cutNextFrame = false;
  /** Every use so far, in order. */
  readonly uses: string[] = [];

  private readonly planned = new Map<string, { fault: Fault; times: number }>();

  /**
   * For the next uses of an action of the login server ("chooseServer"), of a request ("C2S_Login"), of "link", or of
   * what a player who signs in elsewhere is told ("S2C_KickOutUser").
   */
  plan(name: string, fault: Fault, times = 1): void {
    this.planned.set(name, { fault, times });
  }

  clear(): void {
    this.planned.clear();
  }

  /** What is to happen to this use. */
  take(name: string): Fault | undefined {
    this.uses.push(name);
    const plan = this.planned.get(name);
    if (!plan || plan.times <= 0) return undefined;
    plan.times--;
    return plan.fault;
  }
}
