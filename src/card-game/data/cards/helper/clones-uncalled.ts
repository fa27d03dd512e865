import { confirm } from '../../../../net/feedback.ts';
import { APP } from '../../../ground/app.ts';
import { toast } from '../../../ground/toast.ts';
import { word } from '../../../ground/words.ts';
import { NucleusUseConfig } from '../../../tables/cards.ts';
import { ItemConfig } from '../../../tables/goods.ts';
import type { Card } from '../card.ts';
import { isClone } from './is-clone.ts';
import { lineUp } from './line-up.ts';

// Cards that carry a clone item ("cell") and show the character that it stands for.

type CloneCell = [isThere: boolean, itemId: number];

const cellOf = (card?: Card): CloneCell => [Boolean(card?.cloneID), card?.cloneID ?? 0];

export const GetCloneCellID = (uniqueId: number): CloneCell => cellOf(APP.DATA.CardBag.Get(uniqueId));
export const CloneInLine = (): boolean => lineUp().some(isClone);
export const IsCloneGirlByBaseId = (cardId: number): CloneCell =>
  cellOf(lineUp().find((card) => card.id === cardId && isClone(card)));
export const GetTeamCloneId = (): number => lineUp().find(isClone)?.cloneID ?? -1;

export const IsCloneByRare = (cardRarity: number, cellRarity: number): boolean =>
  NucleusUseConfig.Get(cellRarity)?.GirlRare.includes(cardRarity) ?? false;
export const isCanCloenThisVer = (cellId: number): boolean =>
  NucleusUseConfig.rows().some(({ GirlRare }) => GirlRare.includes(ItemConfig.Get(cellId)?.Rare ?? 0));

/** Runs `goOn` when the card can carry the cell, and shows the reason when it can't. The line-up has one clone at most. */
export function CanClone(uniqueId: number, cellId: number, goOn?: () => void): void {
  const card = APP.DATA.CardBag.Get(uniqueId);
  const cell = ItemConfig.Get(cellId);
  if (!card || !cell) return;
  if (card.cfg.ID === cell.ItemEffect) toast(word('cant_clone_same_girl'), 2);
  else if (!IsCloneByRare(card.cfg.Rarity, cell.Rare)) toast(word('cant_clone_high_rarity'), 2);
  else if (!CloneInLine()) goOn?.();
  else confirm(word(isClone(card) ? 'clone_another_girl_self' : 'another_clone_tips'), () => goOn?.());
}
