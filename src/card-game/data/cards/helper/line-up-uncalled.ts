/*
 * Tells whether a card is busy in the line-up or on patrol, and looks up worn pieces and races.
 * `IsFree` joins the first two: a card is free when neither holds it.
 */
import { APP } from '../../../ground/app.ts';
import type { CardPiece } from '../../worn/equipment.ts';
import type { Card } from '../card.ts';
import { lineUp } from './line-up.ts';

export const IsLineUp = (card: Card): boolean => lineUp().includes(card);
export const IsLineUpByUid = (id: number): boolean => lineUp().some(({ uniqueId }) => uniqueId === id);
/**
 * Matches by picture, so another card with the same `imageID` counts too, whereas `IsLineUp` wants
 * the very same object.
 */
export const CardInFormation = (card: Card): boolean =>
  lineUp().some(({ imageID }) => imageID === card.imageID);

/**
 * An area that nobody occupies adds nothing to the list.
 */
const patrolling = (): number[] =>
  Object.values(APP.DATA.Patrol.Areas).flatMap(({ occupy }) => occupy?.uid || []);

export const IsInPatrol_2 = (uniqueId: number): boolean => patrolling().includes(uniqueId);
export const IsInPatrol = ({ uniqueId }: Card): boolean => IsInPatrol_2(uniqueId);
/**
 * Patrols store unique ids, so each is looked up in the bag to compare the card's own id.
 */
export const SameIsInPatrol = (cardId: number): boolean =>
  patrolling().some((uid) => APP.DATA.CardBag.Get(uid)?.id === cardId);
export const IsFree = (card: Card): boolean => !IsLineUp(card) && !IsInPatrol(card);

export const IsContainEquipPart = (card: Card, part: number): CardPiece | undefined =>
  Object.values(card.equipments).find(({ cfg }) => cfg.Part === part);

/** The race behind a tab: tabs are in another order than races. */
const RACES: Readonly<Record<number, number>> = { 1: 1, 2: 3, 3: 4, 4: 2 };
export const GetRaceByIndex = (tab: number): number | undefined => RACES[tab];
