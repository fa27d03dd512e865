import { settingOf } from '../../../config/legacy/system-config.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { askWithRetry, C2S } from '../../ground/requests.ts';
import { addAttributes } from '../../rules/attributes.ts';
import type { Attributes } from '../../rules/card.ts';
import { cloneAttributes } from '../../rules/clones.ts';
import { CharacterAwakePassiveConfig, NucleusConfig, NucleusConnectConfig } from '../../tables/cards.ts';
import { ItemConfig } from '../../tables/goods.ts';
import type { Card } from './card.ts';

type ItemRow = InstanceType<typeof ItemConfig>;
type NucleusRow = InstanceType<typeof NucleusConfig>;

interface Connection {
  ConnectID: number;
  isEffect: boolean;
}

/** The latest round of the clone event: clones of later rounds are hidden. */
const LATEST_ROUND = 1;
const isOut = (row?: NucleusRow | null): boolean => (row?.CloneActivityRounds ?? 0) <= LATEST_ROUND;

const levelsOf = (cardId: number) => Object.keys(CharacterAwakePassiveConfig.data?.[cardId] ?? {}).length;

/**
 * Clone items ("cells"): a card that carries one shows another character. A full set of them (a "connection") gives
 * attributes to all cards. Sets and their attributes: `NucleusConnectConfig` in `content/card-game/tables/social.ts`.
 */
export class CloneItemBag {
  /** The card that is selected on the clone screen. */
  private cruCard: Card | null = null;

  IsEffect(connectId: number): boolean {
    return APP.DATA.Player.cloneconnects.includes(connectId);
  }

  /** Whether the player holds all items of a connection. */
  CanEffect(connectId: number): boolean {
    const needed = NucleusConnectConfig.Get(connectId)?.NucleusID;
    return Boolean(needed?.every((id) => this.IsHaveCell(id)));
  }

  Effective(id: number, done?: () => void): void {
    APP.PowerNews.ForceUpdatePower();
    askWithRetry(C2S('cs.CloneCollect'), { id }, () => {
      done?.();
      EventManager.TriggerListener(EventType.OnCheckAttrChange);
    });
  }

  IsHaveCell(itemId: number): boolean {
    return APP.DATA.ItemBag.GetCount(itemId) > 0;
  }

  IsHaveCell_history(itemId: number): boolean {
    return APP.DATA.CollectionBag.IsHave(itemId);
  }

  /** Whether a card of the line-up carries the item, and the card's id. */
  IsImplanted(itemId: number): [isImplanted: boolean, uniqueId: number] {
    const card = APP.DATA.Team.lineup.find((other) => other?.cloneID === itemId);
    return [card !== undefined, card?.uniqueId ?? 0];
  }

  /** Always false: the server has no cards that carry clones. */
  IsCloneGirl(_uniqueId: number): boolean {
    return false;
  }

  /** The character that a clone item shows. */
  GetImageID(itemId: number): number {
    return ItemConfig.Get(itemId)?.ItemEffect ?? 0;
  }

  private rowOf(cardId: number) {
    return NucleusConfig.rows().find(({ NucleusID }) => this.GetImageID(NucleusID) === cardId);
  }

  GetSkillID(cardId: number): number | undefined {
    return this.rowOf(cardId)?.HaloSkillType;
  }

  /** The clones that are already available. */
  ShowCellList(): NucleusRow[] {
    return NucleusConfig.rows().filter(isOut);
  }

  /** Whether all clones of a connection are already available. */
  ShowCloneHandBookList({ NucleusID }: InstanceType<typeof NucleusConnectConfig>): boolean {
    return NucleusID.every((id) => isOut(NucleusConfig.Get(id)));
  }

  /**
   * Whether `a` comes before `b`: carried ones first, then those that the player has ever had from the rarest down,
   * then the others from the most common up.
   */
  Sort(a: ItemRow, b: ItemRow): boolean {
    const [carried, otherCarried] = [a, b].map(({ ID }) => this.IsImplanted(ID)[0]);
    if (carried !== otherCarried) return carried!;
    const [known, otherKnown] = [a, b].map(({ ID }) => this.IsHaveCell_history(ID));
    if (known !== otherKnown) return known!;
    if (a.Rare !== b.Rare) return known ? a.Rare > b.Rare : a.Rare < b.Rare;
    return a.ID < b.ID;
  }

  // Not called in this client

  GetHandbook(): Map<number, Connection> {
    return new Map(
      NucleusConnectConfig.rows().map(({ ConnectID }) => [
        ConnectID,
        { ConnectID, isEffect: this.IsEffect(ConnectID) },
      ]),
    );
  }

  isHaveRedot(): boolean {
    return [...this.GetHandbook().values()].some(
      ({ ConnectID, isEffect }) => !isEffect && this.CanEffect(ConnectID),
    );
  }

  /** Adds the attributes that active connections give. */
  GetFateAttrs(attributes: Attributes): void {
    addAttributes(attributes, cloneAttributes(APP.DATA.Player.cloneconnects));
  }

  readonly GetCloneID = (cardId: number): number => this.rowOf(cardId)?.NucleusID ?? 0;

  CloneCard(cloneid: number, kid: number, done?: () => void): void {
    askWithRetry(C2S('cs.CloneKnight'), { cloneid, kid }, done);
  }

  CancelClone(kid: number, done?: () => void): void {
    askWithRetry(C2S('cs.CloneConcelKnight'), { kid }, done);
  }

  SetSelectCard(card: Card | null): void {
    this.cruCard = card;
  }

  readonly GetSelectCard = (): Card | null => this.cruCard;
  readonly GetAwakeNum = (): number => this.cruCard?.awakeLevel ?? 0;

  /** The awakening level that the selected card would have with that clone. */
  GetCloneAwakeNum(itemId: number): number {
    const awake = this.GetAwakeNum();
    if (this.cruCard && awake > levelsOf(this.cruCard.cfg.ID)) return levelsOf(this.GetImageID(itemId));
    return Math.max(awake, settingOf('ClonePassiveLevel'));
  }
}

registerRecord('CardClone', CloneItemBag);

declare module '../../ground/app.ts' {
  interface CardRecords {
    CardClone: CloneItemBag;
  }
}
