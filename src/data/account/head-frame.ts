import type { OpFrame, Plain, S2C_GetFrame } from '../../codec/index.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';

/** The frames that the player owns for the head. */
export class HeadFrame {
  /** By id, in the order in which they were received. */
  readonly Dic = new Map<number, number>();
  /** New frames that the player hasn't looked at. */
  readonly red = new Map<number, boolean>();

  SetData({ frames = [] }: Plain<S2C_GetFrame>): void {
    this.Clear();
    for (const { id = 0 } of frames) this.add(id);
  }

  OpData({ update = [], insert = [], delete: gone = [] }: Plain<OpFrame>): void {
    for (const { id = 0 } of update) this.add(id);
    for (const { id = 0 } of insert) {
      if (!this.add(id)) continue;
      this.red.set(id, true);
      EventManager.TriggerListener(EventType.OnCheckHeadFrameRed);
    }
    for (const id of gone) this.Dic.delete(id);
  }

  Clear(): void {
    this.Dic.clear();
    this.red.clear();
  }

  /** Returns whether the frame is new. */
  private add(id: number): boolean {
    const isNew = !this.Dic.has(id);
    this.Dic.set(id, id);
    return isNew;
  }

  // Not called in this client

  get Array(): number[] {
    return [...this.Dic.keys()];
  }
}
