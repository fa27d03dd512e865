/**
 * What goes wrong: a refusal with this code, no reply, or a broken link: before the work is done, before the reply is
 * sent, or just after it.
 */
export type Fault = number | 'silence' | 'cut' | 'cut after' | 'cut behind';

/** Faults that tests plan for the servers, and a record of all requests. */
export class Faults {
  /** The game server neither reads nor sends, as if the network were down. */
  silent = false;
  /** Seconds by which the game server's messages arrive late. */
  delay = 0;
  /** The game server's next frame is cut in half, and the link breaks. */
  cutNextFrame = false;
  /** Names of all requests so far, in order. */
  readonly uses: string[] = [];

  private readonly planned = new Map<string, { fault: Fault; times: number }>();

  /**
   * Plans a fault for the next uses of a name: an action of the login server ("chooseServer"), a request
   * ("C2S_Login"), "link", or the message to a player who signs in elsewhere ("S2C_KickOutUser").
   */
  plan(name: string, fault: Fault, times = 1): void {
    this.planned.set(name, { fault, times });
  }

  clear(): void {
    this.planned.clear();
  }

  /** Records a use, and returns its planned fault. */
  take(name: string): Fault | undefined {
    this.uses.push(name);
    const plan = this.planned.get(name);
    if (!plan || plan.times <= 0) return undefined;
    plan.times--;
    return plan.fault;
  }
}
