import { hold } from './checks.ts';
import { type Entries, isOfBattle, readEntries, type Step } from './steps.ts';

/** How far the player has come, and what he is ready for. */
export class Progress {
  private Entries: Entries = new Map();
  /** Entries that the player has behind him, as the server knows it. */
  private ServerRecords = new Set<number>();
  /** By entry, the step that comes next. */
  private readonly Execute = new Map<number, number>();

  begin(): void {
    this.Entries = readEntries();
    this.offer();
  }

  clear(): void {
    this.Entries = new Map();
    this.ServerRecords.clear();
    this.Execute.clear();
  }

  set finished(entries: readonly number[]) {
    this.ServerRecords = new Set(entries);
  }

  isFinished(entry: number): boolean {
    return this.ServerRecords.has(entry);
  }

  get(entry: number, id: number): Step | null {
    return this.Entries.get(entry)?.find((step) => step.id === id) ?? null;
  }

  private after(step: Step): Step | null {
    return this.get(step.nextEntry, step.nextStep);
  }

  /** Offers each entry, or those meant, from where the player stands in it. */
  offer(isMeant: (entry: number) => boolean = () => true): void {
    for (const [entry, [first]] of this.Entries) {
      if (!isMeant(entry)) continue;
      const step = isOfBattle(entry) ? first! : this.pastDone(first!);
      if (step.isTrigger) this.Execute.delete(entry);
      else this.Execute.set(entry, step.id);
    }
  }

  /** The last step stays, so that the player is led to an end. */
  private pastDone(step: Step): Step {
    const next = this.after(step);
    return next && hold(step.overMethods) ? this.pastDone(next) : step;
  }

  /** The last step of the entry, if the player has reached by another way what it leads to. */
  goal(step: Step): Step | null {
    const next = this.after(step);
    if (next) return this.goal(next);
    return step.overMethods.length && hold(step.overMethods) ? step : null;
  }

  /** From a step that is done to the one that follows. After the last the player has the entry behind him. */
  goOn(step: Step): Step | null {
    const next = this.after(step);
    if (next) {
      this.Execute.set(next.entry, next.id);
    } else {
      this.Execute.delete(step.entry);
      this.ServerRecords.add(step.entry);
    }
    return next;
  }

  /** An entry that has got further holds back those behind it. */
  choose(isMeant: (entry: number) => boolean): Step | null {
    const candidates: Step[] = [];
    let bar = 1;
    for (const entry of this.Entries.keys()) {
      const step = this.get(entry, this.Execute.get(entry) ?? 0);
      if (!step || this.isFinished(entry) || !isMeant(entry)) continue;
      bar = Math.max(bar, step.id);
      const candidate = this.readyFor(step);
      if (!candidate) continue;
      console.log(` - 启动条件达成 - ${candidate.entry}|${candidate.id}`);
      candidates.push(candidate);
    }
    return candidates.find(({ id }) => id >= bar) ?? null;
  }

  /** The step itself, or the one after it if the player has done it without being led. */
  private readyFor(step: Step): Step | null {
    if (hold(step.startMethods)) return step;
    return step.overMethods.length && hold(step.overMethods) ? this.after(step) : null;
  }

  /** What has been seen counts no more. */
  forget(entry?: number): void {
    if (entry === undefined) this.ServerRecords.clear();
    else this.ServerRecords.delete(entry);
  }
}
