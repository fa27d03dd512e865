import { APP } from '../../ground/app.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { RedPointType as Type } from '../../tables/enums/red-points.ts';
import type { Card } from '../cards/card.ts';
import { canAwake, canHonor, canOpenTalent, canRareUp } from '../cards/card-actions.ts';
import { CanActiveFetter } from '../cards/helper/bonds.ts';
import { GetShowExclusive } from '../cards/helper/identity.ts';
import { GetAllValidBattleGirls } from '../cards/helper/line-up.ts';
import type { CardPiece } from '../worn/equipment.ts';
import { canFillGemSlot } from '../worn/gem-slots.ts';

// Red points of the cards in the line-up. `place` counts from 0.

type Rule = (place: number) => boolean;

export const ofCard =
  (rule: (card: Card) => boolean): Rule =>
  (place) => {
    const card = APP.DATA.Team.lineup[place];
    return card !== undefined && rule(card);
  };
export const ofPieces = (rule: (piece: CardPiece) => boolean): Rule =>
  ofCard(({ equipments }) => Object.values(equipments).some(rule));

const isOpen = (id: FunctionType) => APP.Helper.ConditionHelper.IsFunctionOpen(id, true);
const coreOf = (card: Card) => GetShowExclusive(card);

/** Whether the card's own core lies unused while it wears another one, or none. */
export const hasFreeOwnCore = (card: Card): boolean =>
  card.exclusive?.id !== coreOf(card) && APP.DATA.ExclusiveBag.HasExclusive(coreOf(card));

export const canWearCore = (card: Card): boolean =>
  !card.exclusive && isOpen(FunctionType.ExclusiveCore) && APP.DATA.ExclusiveBag.ContainFree(coreOf(card));

/**
 * Whether a better core is free, unless the card wears its own, the best one. Looking through the cores turns the
 * point off.
 */
export function hasBetterCore(card: Card): boolean {
  const { exclusive } = card;
  const own = coreOf(card);
  if (!exclusive || exclusive.id === own) return false;
  return APP.DATA.ExclusiveBag.hasNew && APP.DATA.ExclusiveBag.BestFreeLevel(exclusive, own);
}

export const canReform = (piece: CardPiece) => APP.Helper.BagHelper.IsEquipmentCanRefit(piece);

export const ofCards = {
  [Type.Girl_CanLineUp]: (place) => {
    const { CardBag, Team } = APP.DATA;
    return place < Team.openPlaces && !Team.lineup[place] && CardBag.GetTotalCount() > Team.lineupCount;
  },
  [Type.LineupGirl_CanAwake]: ofCard(canAwake),
  [Type.RareUpGirl]: ofCard(canRareUp),
  [Type.LineupGirl_Can_Honor_LvUp]: ofCard(canHonor),
  [Type.LineupGirl_CanAdvanceTalent]: ofCard(canOpenTalent),
  [Type.LineupGirl_CanActiveLink]: ofCard(({ id }) => CanActiveFetter(id)),
  [Type.LineupGirl_CanChangeBetter]: ofCard((card) => APP.DATA.CardBag.GetFreeRareBetter(card)),
  [Type.TeamGirl_First_Get_Skin]: ofCard(({ id }) => APP.DATA.CardSkins.HaveNoWaredSkin(id)[0]),

  [Type.LineupGirl_CanEquip_Exclusive]: ofCard(canWearCore),
  [Type.LineupGirl_CanEquipBetter_Exclusive]: ofCard(hasBetterCore),

  [Type.EquipDevelopDevelop]: ofPieces(({ canRefine }) => canRefine),
  [Type.EquipDevelopAwake]: ofPieces(({ canAwake }) => canAwake),
  [Type.LineupGirl_Equipment_CanReform]: ofPieces(canReform),

  [Type.CanWearResArm]: ofCard((card) => APP.DATA.ArmsBag.CanWearResArm(card)),
  [Type.GemCanUpRedot]: ofCard((card) => isOpen(FunctionType.Gem) && canFillGemSlot(card)),
} satisfies Partial<Record<Type, Rule>>;

/** Whether a bond can be activated for a card that fights in any team. */
export function ShowRelationRedot_Team(cardId: number): boolean {
  return CanActiveFetter(cardId) && GetAllValidBattleGirls().includes(cardId);
}

/** Whether a bond can be activated for a card that lends or borrows levels. */
export function ShowRelationRedot_Resonance(cardId: number): boolean {
  const { Resonance } = APP.DATA;
  const isPart = Resonance.isPositionGirl(cardId) || Resonance.isResonanceGirl(cardId);
  return isPart && Resonance.isOpenResonance() && CanActiveFetter(cardId);
}

/** Red points that mark a card in the list. Level-ups are left out: they are possible nearly always. */
export const IMPROVEMENTS = [
  Type.Girl_CanLineUp,
  Type.LineupGirl_CanAwake,
  Type.RareUpGirl,
  Type.LineupGirl_Can_Honor_LvUp,
  Type.LineupGirl_CanAdvanceTalent,
  Type.LineupGirl_CanActiveLink,
  Type.LineupGirl_CanEquip_Exclusive,
  Type.LineupGirl_CanEquipBetter_Exclusive,
  Type.LineupGirl_Equipment_CanReform,
  Type.EquipDevelopDevelop,
  Type.EquipDevelopAwake,
  Type.TeamGirl_First_Get_Skin,
  Type.CanWearResArm,
  Type.GemCanUpRedot,
] as const;
