import { allHold } from './checks.ts';
import { type Entries, isOfBattle, readEntries, type Step } from './steps.ts';

/** The player's progress in the guide, and which step comes next. */
export class Progress {
  private Entries: Entries = new Map();
  /** Finished entries, as stored by the server. */
  private ServerRecords = new Set<number>();
  /** The next step of each entry. */
  private readonly Execute = new Map<number, number>();

  begin(): void {
    this.Entries = readEntries();
    this.resume();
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

  /** Sets where entries continue, judging by what the player has already done. By default for all entries. */
  resume(isMeant: (entry: number) => boolean = () => true): void {
    for (const [entry, [first]] of this.Entries) {
      if (!isMeant(entry)) continue;
      const step = isOfBattle(entry) ? first! : this.pastDone(first!);
      if (step.isTrigger) this.Execute.delete(entry);
      else this.Execute.set(entry, step.id);
    }
  }

  /** The first step that isn't done yet. The last step always remains, so that the entry gets finished. */
  private pastDone(step: Step): Step {
    const next = this.after(step);
    return next && allHold(step.overMethods) ? this.pastDone(next) : step;
  }

  /** The entry's last step, if the player has already reached its goal in another way. */
  finishedElsewhere(step: Step): Step | null {
    const next = this.after(step);
    if (next) return this.finishedElsewhere(next);
    return step.overMethods.length && allHold(step.overMethods) ? step : null;
  }

  /** Moves on to the following step and returns it. After the last one, the entry is finished. */
  advance(step: Step): Step | null {
    const next = this.after(step);
    if (next) {
      this.Execute.set(next.entry, next.id);
    } else {
      this.Execute.delete(step.entry);
      this.ServerRecords.add(step.entry);
    }
    return next;
  }

  /** The next step to start. Entries that have got further take precedence over those at an earlier step. */
  choose(isMeant: (entry: number) => boolean): Step | null {
    const candidates: Step[] = [];
    let bar = 1;
    for (const entry of this.Entries.keys()) {
      const step = this.get(entry, this.Execute.get(entry) ?? 0);
      if (!step || this.isFinished(entry) || !isMeant(entry)) continue;
      bar = Math.max(bar, step.id);
      const candidate = this.startableStep(step);
      if (!candidate) continue;
      console.log(` - 启动条件达成 - ${candidate.entry}|${candidate.id}`);
      candidates.push(candidate);
    }
    return candidates.find(({ id }) => id >= bar) ?? null;
  }

  /** The step if it may start, or the one after it if the player has done it without the guide. */
  private startableStep(step: Step): Step | null {
    if (allHold(step.startMethods)) return step;
    return step.overMethods.length && allHold(step.overMethods) ? this.after(step) : null;
  }

  /** Forgets that an entry was finished; without an argument, all of them. */
  forget(entry?: number): void {
    if (entry === undefined) this.ServerRecords.clear();
    else this.ServerRecords.delete(entry);
  }
}
