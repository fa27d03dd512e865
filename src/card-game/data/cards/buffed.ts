/** The buffs of a card or an enemy. */
export class Buffed<Buff = object> {
  buffs: Buff[] = [];

  // Not called in this client

  readonly AddBuff = (buff: Buff): number => this.buffs.push(buff);

  ClearBuff(): void {
    this.buffs = [];
  }
}
