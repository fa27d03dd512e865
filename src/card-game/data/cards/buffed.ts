/** Whoever stands in a fight carries what lasts on him, as screens show it. */
export class Buffed<Buff = object> {
  buffs: Buff[] = [];

  // Not called in this client

  readonly AddBuff = (buff: Buff): number => this.buffs.push(buff);

  ClearBuff(): void {
    this.buffs = [];
  }
}
