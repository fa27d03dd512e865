import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { askOnce, C2S } from '../../ground/requests.ts';
import { keep } from '../../ground/slots.ts';
import { isLoveFull, nextStory } from '../../rules/love.ts';
import { GirlGiftConfig } from '../../tables/cards.ts';
import { ItemMinorType } from '../../tables/enums/cards.ts';
import { ItemConfig } from '../../tables/goods.ts';

export interface LoveRecord {
  baseid: number;
  /** Of the last story that was read. */
  storyid: number;
  lovelevel: number;
}

/** How much cards like the player, and the stories that they tell for it. */
export class GirlLoveContent {
  DicGirlLove: Record<number, LoveRecord> = {};

  InsertContent(records: readonly LoveRecord[]): void {
    this.DicGirlLove = Object.fromEntries(records.map((record) => [record.baseid, record]));
  }

  SetGirlLove(record: LoveRecord): void {
    this.DicGirlLove[record.baseid] = record;
  }

  /** Whether the next story of a card waits. */
  TheGirlIsHaveRedot(cardId: number): boolean {
    const card = APP.DATA.CardBag.Get(cardId);
    return card !== undefined && canRead(cardId, card.storyid, card.loveLevel);
  }

  GirlIsHaveMemory(cardId: number): boolean {
    const record = this.DicGirlLove[cardId];
    return record !== undefined && canRead(cardId, record.storyid, record.lovelevel);
  }

  /** Lets a card greet at home. */
  SetKanban(girl: number, done?: () => void): void {
    askOnce(C2S('useract.ThemedGirl'), { girl }, () => {
      APP.DATA.Player.SetData({ defaulthome: girl });
      done?.();
    });
  }

  /** A new card has been looked at. */
  WatchTheGirl(girlbaseid: number): void {
    askOnce(C2S('useract.NewGirlsClick'), { girlbaseid });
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

interface LoveInfo {
  girlCardId: number;
  exp: number;
  level: number;
  echos: Record<number, unknown>;
}

interface ChapterInfo {
  characterId: number;
  stageInfo?: readonly { assessment: number }[];
}

const newInfo = (girlCardId: number, level = 1): LoveInfo => ({ girlCardId, exp: 0, level, echos: {} });

/** The chapters in which cards tell about themselves, and how well the player has listened. */
export class LoveContent {
  dicLoveInfos: Record<number, LoveInfo> = {};
  remainderTimes = 0;
  chapterInfos: Record<number, ChapterInfo> = {};

  SetData(
    infos: readonly LoveInfo[] = [],
    chapters: { remainderTimes?: number; chapterInfo?: readonly ChapterInfo[] } = {},
  ): void {
    this.dicLoveInfos = Object.fromEntries(infos.map((info) => [info.girlCardId, info]));
    this.remainderTimes = chapters.remainderTimes ?? 0;
    this.chapterInfos = Object.fromEntries(
      (chapters.chapterInfo ?? []).map((info) => [info.characterId, info]),
    );
  }

  GetLoveInfo(cardId: number): LoveInfo {
    return this.dicLoveInfos[cardId] ?? newInfo(cardId);
  }

  OnLoveLevelUp(cardId: number, level: number): void {
    const known = this.dicLoveInfos[cardId];
    if (known) known.level = level;
    else this.dicLoveInfos[cardId] = newInfo(cardId, level);
  }

  GetLoveChapterAssessment(characterId: number): number {
    const stages = this.chapterInfos[characterId]?.stageInfo ?? [];
    return stages.reduce((sum, { assessment }) => sum + assessment, 0);
  }

  GetTotalLoveAssessment(): number {
    return Object.keys(this.chapterInfos).reduce(
      (sum, id) => sum + this.GetLoveChapterAssessment(Number(id)),
      0,
    );
  }
}

/** Which cards could be given something that they are fond of, and what of it the player has looked at. */
export class GirlGiftRedotData {
  /** Looked at: the card's mark, and its tab. */
  ClickedList = new Set<number>();
  ClickedTapList = new Set<number>();
  CurGirlHasTap = false;

  SetData(): void {
    this.Clear();
  }

  /** What the player could give. */
  get NeedClickedItemList(): number[] {
    return ItemConfig.rows()
      .filter(
        ({ ID, MinorType }) => MinorType === ItemMinorType.Girl_Gift && APP.DATA.ItemBag.GetCount(ID) > 0,
      )
      .map(({ ID }) => ID);
  }

  /** One for each gift that a card waits for. */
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

  /** The card waits for a gift, and the player hasn't opened its tab yet. */
  hasTap(cardId: number): boolean {
    return this.IsInNeedList(cardId) && !this.IsInTapList(cardId);
  }

  SetIsInTapListFlag(cardId: number): void {
    this.CurGirlHasTap = this.hasTap(cardId);
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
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
}

keep('GirlLoveContent', GirlLoveContent);
keep('GirlGiftRedotData', GirlGiftRedotData);

declare module '../../ground/app.ts' {
  interface CardSlots {
    GirlLoveContent: GirlLoveContent;
    GirlGiftRedotData: GirlGiftRedotData;
  }
}
