import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import type { Attributes, Passive } from '../../rules/card.ts';
import { coreCosts, isRed, substituteFor } from '../../rules/cores.ts';
import { exclusiveAttributes, exclusivePassives } from '../../rules/worn-attributes.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { ExclusiveConfig, ExclusivePassiveConfig } from '../../tables/goods.ts';
import type { ExclusiveRecord } from '../../wire/records.ts';
import { attributeCache } from '../attribute-cache.ts';
import { Bag } from '../bag.ts';
import { held } from '../goods/items.ts';

/**
 * A core ("exclusive"). Each card wears one at most. Prices and highest levels: `src/card-game/rules/cores.ts`.
 */
export class Exclusive {
  id = 0;
  uniqueId = 0;
  level = 0;
  /** Times that its rarity was raised: the server has none of it. */
  readonly limitlevel = 0;
  cfg = new ExclusiveConfig();

  InitByServer({ base_id, id, level }: ExclusiveRecord): void {
    Object.assign(this, { id: base_id, uniqueId: id, level });
    this.cfg = ExclusiveConfig.Get(base_id) ?? new ExclusiveConfig();
  }

  /** The card that wears it. */
  get ownerId(): number | undefined {
    return APP.DATA.ExclusiveBag.wearers().get(this);
  }

  /** General cores fit every card; the others belong to one character. */
  get isGeneral(): boolean {
    return !this.cfg.CharactorID;
  }

  /** Whether its level is high enough to turn it red. */
  get isRed(): boolean {
    return isRed(this);
  }

  GetRare(): number {
    return this.cfg.Rare;
  }

  // Not called in this client

  readonly IsInitial = (): boolean => this.level <= 1;

  get lvPassives(): Passive[] {
    return exclusivePassives(this);
  }

  readonly GetFinalAttribute = (): Attributes => exclusiveAttributes(this);
  readonly GetAttributeValue = (id: number): number => this.GetFinalAttribute()[id]!;
}

const SEEN = 'ExclusiveBag_isClicked';

export class ExclusiveBag extends Bag<ExclusiveRecord, Exclusive> {
  protected readonly type = Exclusive;

  readonly wearers = attributeCache(
    () =>
      new Map(
        APP.DATA.CardBag.Array.flatMap(({ exclusive, uniqueId }) =>
          exclusive ? [[exclusive, uniqueId] as const] : [],
        ),
      ),
  );

  Listen(): void {
    hear(S2C('cultivate.GetExclusive'), this.applyUpdate);
  }

  /** New cores set a red point, which stays until the player opens the list. */
  override OpData(changes: Parameters<Bag<ExclusiveRecord, Exclusive>['OpData']>[0]): void {
    super.OpData(changes);
    if (changes.insert?.length) this.RefreshRedotStatus();
  }

  RefreshRedotStatus(): void {
    APP.PlayerPrefsManager.SetInt(SEEN + APP.DATA.Role.id, 0);
  }

  MarkSeen(): void {
    APP.PlayerPrefsManager.SetInt(SEEN + APP.DATA.Role.id, 1);
  }

  get hasNew(): boolean {
    return APP.PlayerPrefsManager.GetInt(SEEN + APP.DATA.Role.id, 0) === 0;
  }

  /** The first item that the core lacks for its next level. Free copies and their substitute item count together. */
  missingFor({ id, uniqueId, level, cfg }: Exclusive): number | undefined {
    const copies = () => this.copiesOf({ id, uniqueId }) + held(substituteFor(cfg.Rare));
    return coreCosts(id, level).find(
      ([item, count]) => (item === ItemIDEnum.Same_Exclusive ? copies() : held(item)) < count,
    )?.[0];
  }

  /** Number of free cores of the same kind at level 0, without this one. */
  copiesOf({ id, uniqueId }: Pick<Exclusive, 'id' | 'uniqueId'>): number {
    return this.GetInitialExclusiveCount(id)[1].filter((one) => one !== uniqueId).length;
  }

  CanGrow(core: Exclusive): boolean {
    const highest = APP.Helper.SystemHelper.ExlusiveTotalMaxAwakeLevel(core.cfg.Rare, core.id);
    return core.level < highest && this.missingFor(core) === undefined;
  }

  GetData(uniqueId: number): Exclusive | undefined {
    return this.Get(uniqueId);
  }

  /** The cores that no card wears. */
  GetOriExclusive(): Exclusive[] {
    return this.Array.filter(({ ownerId }) => ownerId === undefined);
  }

  /** The free cores of a kind at level 0. */
  GetInitialExclusiveCount(id: number): [count: number, uniqueIds: number[]] {
    const found = this.GetOriExclusive().filter((core) => core.id === id && core.level < 1);
    return [found.length, found.map(({ uniqueId }) => uniqueId)];
  }

  HasExclusive(id: number): boolean {
    return this.GetOriExclusive().some((core) => core.id === id);
  }

  /** Whether a free core fits a card whose own core is `id`. */
  ContainFree(id: number): boolean {
    return this.GetOriExclusive().some((core) => core.id === id || core.isGeneral);
  }

  /** Whether a free core would be better than `worn` for a card whose own core is `id`. Its own core always is. */
  BestFreeLevel(worn: Exclusive, id: number): boolean {
    return this.GetOriExclusive().some(
      (core) =>
        core.id === id ||
        (core.isGeneral &&
          (core.GetRare() > worn.GetRare() ||
            (core.GetRare() === worn.GetRare() && core.level > worn.level))),
    );
  }

  /** A core of level 1 for display, which isn't in the bag. */
  NewTempEqupiment(id: number): Exclusive {
    const core = new Exclusive();
    core.InitByServer({ base_id: id, id: 0, level: 1 });
    return core;
  }

  // Not called in this client

  /** Also counts cores that a card wears. */
  readonly isHaveExclusive = (id: number): boolean => this.Array.some((core) => core.id === id);

  /** Whether the core has learned a special passive at its present level. */
  GetNewSkill({ id, level }: Exclusive): boolean {
    return ExclusivePassiveConfig.Get(id, level)?.IsSpecial === 1;
  }

  AddExclusiveLimitExp(
    exclid: number,
    costtype: number,
    count: number,
    itemid: number,
    done?: () => void,
  ): void {
    askWithRetry(C2S('cs.AddExclusiveLimitExp'), { exclid, costtype, count, itemid }, done);
  }

  BreachExclusiveLimitLevel(exclid: number, done?: () => void): void {
    askWithRetry(C2S('cs.BreachExclusiveLimitLevel'), { exclid }, done);
  }
}

registerRecord('ExclusiveBag', ExclusiveBag);

declare module '../../ground/app.ts' {
  interface CardRecords {
    ExclusiveBag: ExclusiveBag;
  }
}
