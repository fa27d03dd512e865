import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { ask, askWithRetry, C2S } from '../../ground/requests.ts';
import { isLoveFull, nextStory } from '../../rules/love.ts';
import { GirlGiftConfig } from '../../tables/cards.ts';
import { ItemMinorType } from '../../tables/enums/cards.ts';
import { ItemConfig } from '../../tables/goods.ts';

export interface LoveRecord {
  baseid: number;
  /** The last story that the player has read. */
  storyid: number;
  lovelevel: number;
}

/**
 * The love level and the stories of each card. Gifts raise the level (`src/card-game/rules/love.ts`), and so do baths
 * (`src/card-game/rules/spring.ts`).
 */
export class GirlLoveContent {
  DicGirlLove: Record<number, LoveRecord> = {};

  /** Whether the card has a new story to read. */
  TheGirlIsHaveRedot(cardId: number): boolean {
    const card = APP.DATA.CardBag.Get(cardId);
    return card !== undefined && canRead(cardId, card.storyid, card.loveLevel);
  }

  /** Makes the card greet the player on the home screen. */
  SetKanban(girl: number, done?: () => void): void {
    askWithRetry(C2S('useract.ThemedGirl'), { girl }, () => {
      APP.DATA.Player.SetData({ defaulthome: girl });
      done?.();
    });
  }

  /** Removes the mark of a new card. The player may look at several before the first reply. */
  WatchTheGirl(girlbaseid: number): void {
    ask(C2S('useract.NewGirlsClick'), { girlbaseid });
  }

  // Not called in this client

  /** Each card has its own red point: `TheGirlIsHaveRedot`. */
  readonly HaveRedPoint = (): boolean => false;

  InsertContent(records: readonly LoveRecord[]): void {
    this.DicGirlLove = Object.fromEntries(records.map((record) => [record.baseid, record]));
  }

  SetGirlLove(record: LoveRecord): void {
    this.DicGirlLove[record.baseid] = record;
  }

  GirlIsHaveMemory(cardId: number): boolean {
    const record = this.DicGirlLove[cardId];
    return record !== undefined && canRead(cardId, record.storyid, record.lovelevel);
  }
}

function canRead(cardId: number, storyid: number, love: number): boolean {
  const story = nextStory(cardId, storyid);
  return (
    story !== undefined &&
    love >= story.UnlockLevel &&
    APP.DATA.ItemBag.GetCount(story.ItemID) >= story.ItemCnt
  );
}

/**
 * Red points for gifts: which cards are fond of a gift that the player holds, and which of them he has opened since.
 */
export class GirlGiftRedotData {
  /** Cards whose page, or whose gift tab, the player has opened. */
  ClickedList = new Set<number>();
  ClickedTapList = new Set<number>();
  CurGirlHasTap = false;

  /** The gifts that the player holds. */
  get NeedClickedItemList(): number[] {
    return ItemConfig.rows()
      .filter(
        ({ ID, MinorType }) => MinorType === ItemMinorType.Girl_Gift && APP.DATA.ItemBag.GetCount(ID) > 0,
      )
      .map(({ ID }) => ID);
  }

  /** A card is listed once for each gift that it is fond of. */
  private get waiting(): number[] {
    return this.NeedClickedItemList.flatMap((gift) =>
      APP.DATA.CardBag.Array.filter(
        ({ id, cfg, loveLevel }) =>
          GirlGiftConfig.Get(gift)?.FondGirl.includes(id) && !isLoveFull(cfg, loveLevel),
      ).map(({ id }) => id),
    );
  }

  get needClickNum(): number {
    const { waiting } = this;
    return waiting.length - [...this.ClickedList].filter((id) => waiting.includes(id)).length;
  }

  AddSelectedGril(cardId: number): void {
    if (this.ClickedList.has(cardId)) return;
    this.ClickedList.add(cardId);
    if (this.needClickNum < 1) EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  AddSelectedTapGril(cardId: number): void {
    if (this.IsInNeedList(cardId)) this.ClickedTapList.add(cardId);
  }

  /** Whether to mark the card's gift tab: it is fond of a gift, and the player hasn't opened the tab yet. */
  hasTap(cardId: number): boolean {
    return this.IsInNeedList(cardId) && !this.IsInTapList(cardId);
  }

  IsInList(cardId: number): boolean {
    return this.ClickedList.has(cardId);
  }

  IsInTapList(cardId: number): boolean {
    return this.ClickedTapList.has(cardId);
  }

  IsInNeedList(cardId: number): boolean {
    return this.waiting.includes(cardId);
  }

  Clear(): void {
    this.ClickedList.clear();
    this.ClickedTapList.clear();
    this.CurGirlHasTap = false;
  }

  // Not called in this client

  readonly SetData = (): void => this.Clear();
  /** All lists here are made when they are read. */
  readonly RefreshClickData = (): void => EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);

  SetIsInTapListFlag(cardId: number): void {
    this.CurGirlHasTap = this.hasTap(cardId);
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }
}

registerRecord('GirlLoveContent', GirlLoveContent);
registerRecord('GirlGiftRedotData', GirlGiftRedotData);

declare module '../../ground/app.ts' {
  interface CardRecords {
    GirlLoveContent: GirlLoveContent;
    GirlGiftRedotData: GirlGiftRedotData;
  }
}
