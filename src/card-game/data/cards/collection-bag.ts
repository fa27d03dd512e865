import { SystemConfig } from '../../../config/legacy/system-config.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { hear, S2C } from '../../ground/requests.ts';
import type { Pair } from '../../wire/records.ts';

const byKey = (entries: readonly Pair[]) => entries.map((entry) => [entry.key, entry] as const);

/** Every card, item and core that the player has ever owned. */
export class CollectionBag {
  /** `value` is 1 for an entry that is new to the player. */
  readonly Dic = new Map<number, Pair>();
  /** How often the rarity of each card or treasure was raised. */
  readonly LimitDic = new Map<number, Pair>();

  Listen(): void {
    hear(S2C('cs.GetHistory'), ({ all, insert = [], update = [], limits }) => {
      if (all) this.SetData(all);
      else this.OpData([...insert, ...update]);
      if (limits) this.OpLimitData(limits);
    });
  }

  /** Clears the raised rarities, too: the server sends them after this. */
  SetData(entries: readonly Pair[] = []): void {
    this.Clear();
    this.OpData(entries);
  }

  OpData(entries: readonly Pair[]): void {
    for (const [key, entry] of byKey(entries)) this.Dic.set(key, entry);
  }

  OpLimitData(entries: readonly Pair[]): void {
    for (const [key, entry] of byKey(entries)) this.LimitDic.set(key, entry);
  }

  IsHave(key: number): boolean {
    return this.Dic.has(key);
  }

  IsNew(key: number): boolean {
    return this.Dic.get(key)?.value === 1;
  }

  isHaveCard(cardId: number): boolean {
    return APP.DATA.CardBag.IsHaveTheHero(cardId);
  }

  Clear(): void {
    this.Dic.clear();
    this.LimitDic.clear();
  }

  // Not called in this client

  readonly AddData = (entry: Pair): void => this.OpData([entry]);

  SetLimitData(entries: readonly Pair[] = []): void {
    this.LimitDic.clear();
    this.OpLimitData(entries);
  }

  readonly AddLimitData = (entry: Pair): void => this.OpLimitData([entry]);
  readonly GetItem = (key: number): Pair | undefined => this.Dic.get(key);
  readonly IsLimitTreasure = (key: number): boolean => this.LimitDic.get(key)?.value === 1;

  /** Whether the card's rarity was raised as often as possible. */
  IsLimitGirl(cardId: number): boolean {
    const [highest] = SystemConfig.Get('RareUpGirlTimes') ?? [];
    const raised = this.LimitDic.get(cardId)?.value;
    return raised !== undefined && raised === highest;
  }
}

registerRecord('CollectionBag', CollectionBag);

declare module '../../ground/app.ts' {
  interface CardRecords {
    CollectionBag: CollectionBag;
  }
}
