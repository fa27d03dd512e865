import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { ask, askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import type { WornArms } from '../../rules/card.ts';
import { armsSlotRarity } from '../../rules/worn-attributes.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { ItemMinorType } from '../../tables/enums/cards.ts';
import { ItemConfig, ResArmsConfig } from '../../tables/goods.ts';
import type { ArmsRecord } from '../../wire/records.ts';
import { Bag } from '../bag.ts';
import type { Card } from '../cards/card.ts';
import { heldItems } from '../goods/items.ts';

/**
 * Arms ("res arms"): several cards can wear the same ones. Items inlaid in their slots give passives. Number of
 * wearers, and prices of levels: `ResArmsConfig` in `content/card-game/tables/gear.ts`.
 */
export class Arms {
  id = 0;
  /** The cards that wear it; 0 for a free place. */
  knightids: number[] = [];
  level = 0;
  slots: ArmsRecord['setitems'] = [];

  InitByServer({ baseid, knightids, level, setitems }: ArmsRecord): void {
    Object.assign(this, { id: baseid, knightids, level, slots: setitems });
  }

  /** The arms as the functions of `rules` take them. */
  get worn(): WornArms {
    return { id: this.id, slots: this.slots.map(({ id, ids }) => ({ id, items: ids })) };
  }

  /** The rarity of the slot's effect, 1 to 3; 0 while items are missing. */
  GetSlotRarity(slotId: number): number {
    const slot = this.slots.find(({ id }) => id === slotId);
    return slot ? armsSlotRarity(this.id, slotId, slot.ids) : 0;
  }

  IsEquipByCardID(cardId: number): boolean {
    return this.knightids.includes(cardId);
  }

  get inlaid(): number[] {
    return this.slots.flatMap(({ ids }) => ids).filter(Boolean);
  }

  get canLevelUp(): boolean {
    const {
      ArmsCost = 0,
      ArmsCostReplace = 0,
      ArmsCostNum = 0,
    } = ResArmsConfig.Get(this.id, this.level) ?? {};
    const held = APP.DATA.ItemBag.GetCount(ArmsCost) + APP.DATA.ItemBag.GetCount(ArmsCostReplace);
    return Boolean(ResArmsConfig.Get(this.id, this.level + 1)) && held >= ArmsCostNum;
  }

  get hasRoom(): boolean {
    return this.knightids.filter(Boolean).length < (ResArmsConfig.Get(this.id, this.level)?.AdornNum ?? 0);
  }

  // Not called in this client

  readonly IsEquipByCard = ({ id }: Card): boolean => this.IsEquipByCardID(id);
}

/** The items that can be inlaid, by their ids. */
const inlayItems = () =>
  ItemConfig.rows()
    .filter(({ MinorType }) => MinorType === ItemMinorType.ResArms_InlayItem)
    .sort((a, b) => a.ID - b.ID);

export class ArmsBag extends Bag<ArmsRecord, Arms> {
  protected readonly type = Arms;
  readonly First_Click_Key = 'FIRST_CLICK_LABORATORY';
  /** Cards that have brought their inlay item. Each card brings one. */
  getitemknights: number[] = [];

  Listen(): void {
    hear(S2C('cultivate.GetResArms'), ({ getitemknights, ...told }) => {
      this.applyUpdate(told);
      if (getitemknights) this.UpdataKnightData(getitemknights);
    });
  }

  protected override idOf({ baseid }: ArmsRecord): number {
    return baseid;
  }

  IsHaveTheArms(id: number): boolean {
    return this.Dic.has(id);
  }

  UpdataKnightData(cardIds: number[]): void {
    this.getitemknights = cardIds;
  }

  // --- Inlay items

  /** The inlay items that the cards have brought: each one has the rarity of its card. */
  GetAllInlayItemByGirls(): { value: number; size: number }[] {
    const cards = this.getitemknights.flatMap((id) => CharacterConfig.Get(id) ?? []);
    return inlayItems()
      .map(({ ID, Rare, Rare2 }) => ({
        value: ID,
        size: cards.filter(({ Rarity, Rarity2 }) => Rarity === Rare && Rarity2 === Rare2).length,
      }))
      .filter(({ size }) => size > 0);
  }

  GetLastInlayNums(itemId: number, brought: readonly { value: number; size: number }[]): number {
    const size = brought.find(({ value }) => value === itemId)?.size ?? 0;
    return size - this.Array.flatMap(({ inlaid }) => inlaid).filter((id) => id === itemId).length;
  }

  // --- Possible actions

  CanUpResArm(): boolean {
    return this.Array.some(({ canLevelUp }) => canLevelUp);
  }

  CanWearResArm(card?: Card): boolean {
    return Boolean(card?.resarms.some((id) => !id)) && this.Array.some(({ hasRoom }) => hasRoom);
  }

  /** The pieces of arms that can be broken down. */
  GetResolveList() {
    return heldItems(ItemMinorType.Piece_ResArm);
  }

  // --- Requests

  /** `isdown` takes the arms off; `changeknightid` is the card that gets them instead. */
  PutOnArms(
    knightid: number,
    resarmid: number,
    pos: number,
    isdown: boolean,
    changeknightid: number,
    done?: () => void,
  ): void {
    askWithRetry(C2S('cultivate.ResArmsOnKnight'), { knightid, resarmid, pos, isdown, changeknightid }, done);
  }

  ArmsLevelUp(resarmid: number, uplevel: number, done?: () => void): void {
    askWithRetry(C2S('cultivate.ResArmsLevelUp'), { resarmid, uplevel }, done);
  }

  /** `place` counts from 1. */
  ArmsInlay(resarmid: number, effectorder: number, place: number, itemid: number, done?: () => void): void {
    askWithRetry(C2S('cultivate.ResArmsSetItem'), { resarmid, effectorder, pos: place - 1, itemid }, done);
  }

  GetArmInlayItem(done?: (reply: object) => void): void {
    ask(C2S('cultivate.GetKnightItems'), {}, done);
  }

  // Not called in this client

  readonly IsCardGotItem = (cardId: number): boolean => this.getitemknights.includes(cardId);

  GetArmAllInlayItemNum(id: number): { value: number; count: number }[] {
    const inlaid = this.Get(id)?.inlaid ?? [];
    return inlayItems().map(({ ID }) => ({ value: ID, count: inlaid.filter((item) => item === ID).length }));
  }

  GetInlayNums(id: number): number {
    return this.GetArmAllInlayItemNum(id).reduce((sum, { count }) => sum + count, 0);
  }

  GetCanUpResArmList(): number[] {
    return this.Array.filter(({ canLevelUp }) => canLevelUp).map(({ id }) => id);
  }
}

registerRecord('ArmsBag', ArmsBag);

declare module '../../ground/app.ts' {
  interface CardRecords {
    ArmsBag: ArmsBag;
  }
}
