/*
 * Fills rows that show an attribute, a card's level or a value before and after a change.
 * `AttrUnit` turns numbers into a name, an icon and a formatted text and leaves the drawing to the
 * inherited `Show`. `CompareUnit` has labels of its own and takes values as they are, without
 * formatting them.
 */
import { AttibuteName as A } from '../../../core/enums/game.ts';
import { Node } from '../../../engine/node/node.ts';
import { Label } from '../../../engine/text/label.ts';
import { madeOf } from '../../../ui/view/parts.ts';
import { APP } from '../../ground/app.ts';
import { word } from '../../ground/words.ts';
import { attributeName, GetPropertyShowNumber } from '../passive-texts.ts';
import { AttributeRow } from './bonds.ts';

const ICONS: Partial<Record<A, string>> = {
  [A.HP]: 'red-heart',
  [A.ATK]: 'crossed-swords',
  [A.MAT]: 'megaphone',
  [A.DEF]: 'shield',
  [A.MDF]: 'billed-cap',
  [A.HIT]: 'bow-and-arrow',
  [A.AVD]: 'running-shoe',
  [A.CRT]: 'high-voltage',
  [A.CRD]: 'fire',
  [A.BLK]: 'umbrella',
  [A.HPPercent]: 'red-heart',
  [A.ATKPercent]: 'crossed-swords',
  [A.DEFPercent]: 'shield',
  [A.DamageOutputAdd]: 'hammer',
  [A.DamageGetReduce]: 'coat',
  [A.CRDR]: 'bed',
  [A.PVPDamageAdd]: 'trophy',
  [A.PVPDamageReduce]: 'sports-medal',
  [A.CureAdd]: 'steaming-bowl',
  [A.BeCureAdd]: 'bowl-with-spoon',
};

/**
 * An attribute without an entry in the table gets the star, so new attributes work without an icon
 * of their own.
 */
export const attributeIcon = (attribute: number): string => `item/${ICONS[attribute as A] ?? 'glowing-star'}`;

/** A row with an attribute, by its number. The value "?" shows as unknown. */
export class AttrUnit extends AttributeRow {
  SetAttr(attribute: number, value: number | '?', plusSign = false): void {
    const text = value === '?' ? '???' : GetPropertyShowNumber(attribute, value);
    // Only values above 0 get the plus: 120 with `plusSign` shows "+120", while 0, negative values
    // and "?" get no sign here.
    const sign = plusSign && value !== '?' && value > 0 ? '+' : '';
    this.Show(attributeName(attribute), attributeIcon(attribute), sign + text);
  }

  /** A card's level. A bell marks a level borrowed from stronger cards (resonance). */
  ShowLevel({ id, level }: { id: number; level: number }): void {
    const isLent = APP.DATA.Resonance.isPositionGirl(id);
    this.Show(word('lv'), isLent ? 'item/bell' : 'item/ladder', String(level));
  }

  /** An attribute now and after the next step. */
  SetGrowth(attribute: number, now: number, next: number): void {
    const [from, to] = [now, next].map((value) => GetPropertyShowNumber(attribute, value));
    // The formatted texts are compared, not the numbers. HP growing from 1234 to 1234.9 reads
    // "1234" both times, so `Show` gets no next value and hides the arrow.
    this.Show(attributeName(attribute), attributeIcon(attribute), from!, to === from ? undefined : to);
  }
}

/** A value now and after a change, with the difference. */
export class CompareUnit extends madeOf({
  Name: Label,
  NowValue: Label,
  Arrow: Node,
  NextValue: Label,
  AddValue: Label,
}) {
  SetData(
    name: string,
    now: string | number,
    next?: string | number | null,
    increase?: string | number,
  ): void {
    const { ui } = this;
    // A next value of 0 still counts as one; only null and undefined hide the arrow and empty the
    // label.
    const hasNext = next !== undefined && next !== null;
    ui.Name.text = name;
    ui.NowValue.text = String(now);
    ui.Arrow.active = hasNext;
    ui.NextValue.text = hasNext ? String(next) : '';
    // An increase of 5 shows as "(+5)". Without a next value, or with an increase of 0, the label
    // stays empty.
    ui.AddValue.text = hasNext && increase ? `(+${increase})` : '';
  }
}
