/** Whoever stands in a fight carries what lasts on him, as screens show it. */
export class Buffed<Buff = object> {
  buffs: Buff[] = [];

  AddBuff(buff: Buff): void {
    this.buffs.push(buff);
  }

  ClearBuff(): void {
    this.buffs = [];
  }
}
