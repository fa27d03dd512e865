/** What tests let go wrong. */
export class Faults {
  /** The game server neither reads nor says anything, as when the network has gone away. */
  silent = false;
  /** The next frame of the game server breaks off half-way, and its link with it. */
  cutNextFrame = false;

  private readonly refusals = new Map<string, number[]>();

  /** Answers the next use of an action of the login server ("chooseServer") or of a request ("C2S_Login") by a code. */
  refuse(name: string, code: number, times = 1): void {
    const codes = this.refusals.get(name) ?? [];
    for (let i = 0; i < times; i++) codes.push(code);
    this.refusals.set(name, codes);
  }

  /** The code that this use is to be answered by. */
  take(name: string): number | undefined {
    return this.refusals.get(name)?.shift();
  }
}
