/*
 * Shows a pop-up with two groups of attribute units, filled once on opening from the fixed lists
 * `BASE` and `MORE`.
 */
import { AttibuteName as A } from '../../../core/enums/game.ts';
import {
  AttrUnit,
  attributeName,
  cardView,
  registerController,
  withPopUp,
  word,
} from '../../toolbox/index.ts';

/** Percentages that are added to the attributes of the same name. */
const SHARES = [A.HPPercent, A.ATKPercent, A.DEFPercent];
/**
 * The order is the order on screen: `OnOpen` gives each attribute the unit at the same position.
 */
const BASE = [A.HP, A.ATK, A.DEF, ...SHARES];
const MORE = [
  ...[A.HIT, A.CRT, A.CRD, A.DamageOutputAdd, A.PVPDamageAdd, A.CureAdd],
  ...[A.AVD, A.BLK, A.CRDR, A.DamageGetReduce, A.PVPDamageReduce, A.BeCureAdd],
];

/** Lists a card's attributes. `attributes` has their values by `AttibuteName`. */
export class BIZAttrsDetail extends withPopUp({
  name: 'UIAttrsDetail',
  load: cardView('cards/UIAttrsDetail'),
  ui: { base: [AttrUnit], more: [AttrUnit] },
}) {
  override OnOpen(attributes: Readonly<Record<number, number>>): void {
    const { base, more } = this.ui;
    for (const [units, shown] of [
      [base, BASE],
      [more, MORE],
    ] as const) {
      // The layout must have a unit for each entry, 6 in `base` and 12 in `more`; with fewer,
      // `units[i]!` is undefined and the call throws.
      for (const [i, attribute] of shown.entries()) {
        const isShare = SHARES.includes(attribute);
        // An attribute without a value shows as 0, so the list keeps its length.
        units[i]!.SetAttr(attribute, attributes[attribute] ?? 0, isShare);
        if (isShare) units[i]!.Rename(word('attribute_share', attributeName(attribute)));
      }
    }
  }
}

registerController('BIZAttrsDetail', BIZAttrsDetail);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZAttrsDetail: BIZAttrsDetail;
  }
}
