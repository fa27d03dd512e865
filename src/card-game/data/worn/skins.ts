import { groupBy } from '../../../config/table-index.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { ask, C2S, hear, S2C } from '../../ground/requests.ts';
import { GetOriginID } from '../../rules/skins.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { EmojiConfig, SkinConfig } from '../../tables/goods.ts';
import type { SkinsRecord } from '../../wire/records.ts';

/**
 * The cards' skins, and the emojis that come with them. The live game's skins belong to the character. Prices:
 * `content/card-game/tables/skins.ts`.
 */
export class CardSkins implements SkinsRecord {
  skin_ids: SkinsRecord['skin_ids'] = [];
  emoji_ids: number[] = [];
  buyskins: number[] = [];
  /** Skins that were bought and never worn. */
  wearoff: number[] = [];

  Listen(): void {
    hear(S2C('cultivate.GetSkin'), (skins) => this.OnGetSkin(skins));
    hear(S2C('cs.AutoDecompose'), ({ ids }) => this.OnAutoDecompose(ids));
  }

  /** Fields that the message leaves out become empty; only `buyskins` stays as it is. */
  OnGetSkin({ skin_ids = [], emoji_ids = [], wearoff = [], buyskins }: Partial<SkinsRecord> = {}): void {
    Object.assign(this, { skin_ids, emoji_ids, wearoff });
    if (buyskins) {
      this.buyskins = buyskins;
      const brought = buyskins.flatMap((id) => SkinConfig.Get(id)?.EmojiID ?? []);
      this.emoji_ids = [...new Set([...emoji_ids, ...brought])];
    }
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  /** Shows which things the server has broken down automatically. */
  OnAutoDecompose(ids: number[]): void {
    APP.BIZ.Additive('BIZAutoDecompose', ids);
  }

  WearSkin(skin_id: number, flag: number, kid: number, done?: () => void): void {
    ask(C2S('cultivate.WearSkin'), { skin_id, flag, kid }, done);
  }

  /** Also true for an id without a skin row: that is a card's own look, which needn't be bought. */
  IsHaveSkin(skinId: number): boolean {
    return this.buyskins.includes(skinId) || !SkinConfig.Get(skinId);
  }

  IsHaveEmoji(emojiId: number): boolean {
    return this.emoji_ids.includes(emojiId);
  }

  /** The skin that the card wears, or the card itself. */
  GetCardSkin(cardId: number): number {
    return this.skin_ids.find(({ knight_baseid }) => knight_baseid === cardId)?.skin_id ?? cardId;
  }

  readonly GetOriGrilID = GetOriginID;

  GetAllSkinCount(cardId: number): number {
    return skinsOf(cardId).length;
  }

  HaveNoWared(skinId: number): boolean {
    return this.wearoff.includes(skinId);
  }

  /** The first skin of the card that the player has bought and never worn. */
  HaveNoWaredSkin(cardId: number): [isThere: true, skinId: number] | [isThere: false, skinId?: undefined] {
    if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Skin, true)) return [false];
    const skin = skinsOf(cardId).find(({ SkinID }) => this.HaveNoWared(SkinID));
    return skin ? [true, skin.SkinID] : [false];
  }

  HaveNoWareSkinAll(): boolean {
    return [...APP.DATA.CollectionBag.Dic.keys()].some((id) => this.HaveNoWaredSkin(id)[0]);
  }

  // Not called in this client

  GetHaveSkinCount(cardId: number): number {
    return skinsOf(cardId).filter(({ SkinID }) => this.buyskins.includes(SkinID)).length;
  }

  /** Emojis by their themes, once `InitEmojiData` was called. */
  dic_emoji: ReturnType<typeof emojisByTheme> | null = null;

  InitEmojiData(): void {
    this.dic_emoji = emojisByTheme();
  }
}

const emojisByTheme = () => groupBy(EmojiConfig.rows(), ({ Theme }) => Theme);
const skinsOf = (cardId: number) => SkinConfig.rows().filter(({ GirlID }) => GirlID === cardId);

registerRecord('CardSkins', CardSkins);

declare module '../../ground/app.ts' {
  interface CardRecords {
    CardSkins: CardSkins;
  }
}
