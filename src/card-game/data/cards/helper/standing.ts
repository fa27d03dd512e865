/*
 * Answers where a card stands (line-up, patrol, teams), which bonds it can activate, and whether
 * it can become a clone. Nearly all answers are worked out afresh from `APP.DATA` and the config
 * tables, so they follow each change of the player's data. The line-up is read through `lineup`,
 * which drops empty places, and serves the bond and clone checks as well. `CanClone` alone acts:
 * it shows a message or calls back.
 */
import { ItemMajorType } from '../../../../core/enums/game.ts';
import { confirm, toast } from '../../../../net/feedback.ts';
import { APP } from '../../../ground/app.ts';
import { word } from '../../../ground/words.ts';
import { ActivableFetterConfig, CharacterConfig, NucleusUseConfig } from '../../../tables/cards.ts';
import { ItemMinorType, TeamType } from '../../../tables/enums/cards.ts';
import { ItemConfig } from '../../../tables/goods.ts';
import type { CardPiece } from '../../worn/equipment.ts';
import type { Card } from '../card.ts';
import { isClone } from './is-clone.ts';

// Where a card stands, whom it is bound to, and whom it can turn into.

const lineup = (): Card[] => APP.DATA.Team.lineup.filter((card) => card !== undefined);

/** The player's cards that aren't in that team. */
export const GetCanLineUpList = (type: number = TeamType.MAIN_TEAM, teamId?: number): Card[] =>
  APP.DATA.CardBag.Array.filter(({ id }) => !APP.DATA.Team.CardContains(id, type, teamId)[0]);

/**
 * Looks for the same object; the two checks after it compare `uniqueId` and `imageID`, so they
 * also accept a different object with the same value.
 */
export const IsLineUp = (card: Card): boolean => lineup().includes(card);
export const IsLineUpByUid = (id: number): boolean => lineup().some(({ uniqueId }) => uniqueId === id);
export const CardInFormation = (card: Card): boolean =>
  lineup().some(({ imageID }) => imageID === card.imageID);
export const IsSameIdLineUp = (cardId: number): boolean => lineup().some(({ cfg }) => cfg.ID === cardId);

/** Whoever is out on patrol. */
function patrolling(): number[] {
  // `occupy` can be absent, and such an area adds nothing.
  return Object.values(APP.DATA.Patrol.Areas).flatMap(({ occupy }) => occupy?.uid || []);
}

export const IsInPatrol_2 = (uniqueId: number): boolean => patrolling().includes(uniqueId);
export const IsInPatrol = ({ uniqueId }: Card): boolean => IsInPatrol_2(uniqueId);
export const SameIsInPatrol = (cardId: number): boolean =>
  patrolling().some((uid) => APP.DATA.CardBag.Get(uid)?.id === cardId);
export const IsFree = (card: Card): boolean => !IsLineUp(card) && !IsInPatrol(card);

/** All who stand in a team that can fight; 0 where one on battle has an empty place. */
export function GetAllValidBattleGirls(): number[] {
  // A numeric enum also holds its names as values, because of its reverse mapping. Only the
  // numbers are team types.
  const types = Object.values(TeamType).filter((type) => typeof type === 'number');
  const teams = types.flatMap((type) => APP.DATA.Team.GetValidBattleTeams(type));
  // The set leaves each id once, however many teams it stands in. All empty places together leave
  // a single 0.
  return [...new Set(teams.flatMap(({ baseids }) => baseids))];
}

export const IsContainEquipPart = (card: Card, part: number): CardPiece | undefined =>
  Object.values(card.equipments).find(({ cfg }) => cfg.Part === part);

/** Tabs show the races in an order of their own. */
const RACES: Readonly<Record<number, number>> = { 1: 1, 2: 3, 3: 4, 4: 2 };
export const GetRaceByIndex = (tab: number): number | undefined => RACES[tab];

// --- Bonds

export const IsActivableFettersActived = (card: Card, fetter: number): boolean =>
  card.activedFetters.includes(fetter);

/**
 * `every` holds for an empty list, so a bond without a row or without targets counts as owned.
 */
const areOwned = (fetter: number) =>
  (ActivableFetterConfig.Get(fetter)?.Targets ?? []).every((id) => APP.DATA.CardBag.IsHaveTheHero(id));

export const IsActivableFettersCanActive = (card: Card, fetter: number): boolean =>
  !IsActivableFettersActived(card, fetter) && areOwned(fetter);

/** Whether a bond of the card waits only to be activated. */
export function CanActiveFetter(cardId: number): boolean {
  // For a card that the player lacks, no bond counts as active, and the targets alone decide.
  const active = APP.DATA.CardBag.Get(cardId)?.activedFetters ?? [];
  const fetters = CharacterConfig.Get(cardId)?.ActivableFetters ?? [];
  return fetters.some((fetter) => !active.includes(fetter) && areOwned(fetter));
}

/** Whether a card, or what it is put together from, is what a bond of the line-up lacks. */
export function IsAllowToUnlockedLink(itemId: number): boolean {
  // An unknown item gets a blank row, so the destructuring doesn't fail.
  const { MajorType, MinorType, ItemEffect } = ItemConfig.Get(itemId) ?? new ItemConfig();
  const isPiece = MinorType === ItemMinorType.Piece_Card;
  if (MajorType !== ItemMajorType.Card && !isPiece) return false;
  // Pieces name their card in `ItemEffect`, while a card item is its own id. Everything below
  // compares card ids, so this has to come first.
  const cardId = isPiece ? ItemEffect : itemId;
  // A card that is already in the collection can't be what a bond lacks.
  if (APP.DATA.CollectionBag.IsHave(cardId)) return false;
  return lineup().some((card) =>
    card.cfg.ActivableFetters.some(
      (fetter) =>
        ActivableFetterConfig.Get(fetter)?.Targets.includes(cardId) &&
        !IsActivableFettersActived(card, fetter),
    ),
  );
}

/**
 * The inner filter yields one `ID` per match, so a row that listed the bond twice would give its
 * `ID` twice.
 */
export const GetCardIDsByFetterID = (fetter: number): number[] =>
  CharacterConfig.rows().flatMap(({ ID, AutoFetters }) =>
    AutoFetters.filter((one) => one === fetter).map(() => ID),
  );

// --- Clones

type CloneCell = [isThere: boolean, itemId: number];

/**
 * A missing card and a card without a clone item both give `[false, 0]`.
 */
const cellOf = (card?: Card): CloneCell => [Boolean(card?.cloneID), card?.cloneID ?? 0];

export const GetCloneCellID = (uniqueId: number): CloneCell => cellOf(APP.DATA.CardBag.Get(uniqueId));
export const CloneInLine = (): boolean => lineup().some(isClone);
/**
 * Searches the line-up only, by the card's own `id`, while `GetCloneCellID` searches the whole bag
 * by unique id.
 */
export const IsCloneGirlByBaseId = (cardId: number): CloneCell =>
  cellOf(lineup().find((card) => card.id === cardId && isClone(card)));
/**
 * Without a clone in the line-up the result is -1, not the 0 that a `CloneCell` uses.
 */
export const GetTeamCloneId = (): number => lineup().find(isClone)?.cloneID ?? -1;

/**
 * The row is chosen by the rarity of the cell and lists the card rarities that it accepts. Without
 * a row nothing is accepted.
 */
export const IsCloneByRare = (cardRarity: number, cellRarity: number): boolean =>
  NucleusUseConfig.Get(cellRarity)?.GirlRare.includes(cardRarity) ?? false;
export const isCanCloenThisVer = (cellId: number): boolean =>
  NucleusUseConfig.rows().some(({ GirlRare }) => GirlRare.includes(ItemConfig.Get(cellId)?.Rare ?? 0));

/** Goes on when the card can turn into whom the cell stands for, and says why when it can't. */
export function CanClone(uniqueId: number, cellId: number, goOn?: () => void): void {
  const card = APP.DATA.CardBag.Get(uniqueId);
  const cell = ItemConfig.Get(cellId);
  // An unknown card or cell ends this without a message, and `goOn` isn't called.
  if (!card || !cell) return;
  // The checks run from refusal to consent, and the first that applies decides. `goOn` runs at
  // once only while the line-up has no clone. If any card there is one, the player has to confirm
  // first, with a text that depends on whether this card is itself a clone.
  if (card.cfg.ID === cell.ItemEffect) toast(word('cant_clone_same_girl'), 2);
  else if (!IsCloneByRare(card.cfg.Rarity, cell.Rare)) toast(word('cant_clone_high_rarity'), 2);
  else if (!CloneInLine()) goOn?.();
  else confirm(word(isClone(card) ? 'clone_another_girl_self' : 'another_clone_tips'), () => goOn?.());
}
