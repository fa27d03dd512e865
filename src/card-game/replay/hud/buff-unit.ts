import { BuffKind } from '../../tables/enums/fights.ts';
import type { NewBuffConfig } from '../../tables/stages.ts';
import type { Actor } from '../stage/actor.ts';
import type { BIZEmiterManager, Emiter } from '../stage/emiters.ts';

interface Buff {
  /** Missing for a buff that isn't in the table. */
  row: NewBuffConfig | null | undefined;
  value: number;
}

/** The buffs of one fighter, and the effects that show them. Buffs of the same name share an effect. */
export class BuffUnit {
  private readonly DicBuffRecord = new Map<number, Buff>();
  private readonly DicBuffEffects = new Map<string, Emiter>();

  constructor(
    private readonly actor: Actor,
    private readonly emiters: BIZEmiterManager,
  ) {}

  Insert(id: number, buff: Buff): void {
    this.DicBuffRecord.set(id, buff);
    if (buff.row) this.ShowEffect(buff.row.Name);
  }

  /** Removes a buff and returns it. */
  Delete(id: number): Buff | undefined {
    const buff = this.DicBuffRecord.get(id);
    this.DicBuffRecord.delete(id);
    const name = buff?.row?.Name;
    if (name && !this.rows().some(({ row }) => row?.Name === name)) this.DeleteEffect(name);
    return buff;
  }

  /** Sum of all active shield buffs. */
  get shield(): number {
    const shields = this.rows().filter(({ row }) => row?.buffType === BuffKind.Shield);
    return shields.reduce((sum, { value }) => sum + value, 0);
  }

  private rows(): Buff[] {
    return [...this.DicBuffRecord.values()];
  }

  private ShowEffect(name: string): void {
    if (!name || name === '0' || this.IsHaveTheEffect(name)) return;
    const emiter = this.emiters.Show(name, this.actor.GO);
    if (emiter) this.DicBuffEffects.set(name, emiter);
  }

  IsHaveTheEffect(name: string): boolean {
    return this.DicBuffEffects.has(name);
  }

  DeleteEffect(name: string): void {
    this.DicBuffEffects.get(name)?.Recycle();
    this.DicBuffEffects.delete(name);
  }

  ClearAll(): void {
    this.DicBuffRecord.clear();
    for (const name of this.DicBuffEffects.keys()) this.DeleteEffect(name);
  }
}
