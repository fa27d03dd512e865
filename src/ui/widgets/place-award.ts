/*
 * Shows one reward row of a ranking, with either a medal or a text for its places, above the goods
 * list.
 */
import { Label } from '../../engine/text/label.ts';
import { textOf } from '../toolbox/texts.ts';
import { madeOf } from '../view/parts.ts';
import { type Goods, GoodsList } from './goods-list.ts';
import { ImageChange } from './image-change.ts';

const PLACES = 10827; // {0}名-{1}名
const MEDALS = 3;

/** The rewards for a range of places in a ranking. */
export class PlaceAward extends madeOf({ rank: ImageChange, rankText: Label, award: GoodsList }) {
  Show(row: { rankMin: number; rankMax: number; award: readonly Goods[] }): void {
    const { rank, rankText, award } = this.ui;
    const { rankMin, rankMax } = row;
    // Only a single place gets a medal: 2 to 2 shows image 1 and no text, while 1 to 3 shows the
    // text.
    const hasMedal = rankMin === rankMax && rankMin <= MEDALS;
    rank.node.active = hasMedal;
    if (hasMedal) rank.ShowImage(rankMin - 1);
    rankText.text = hasMedal ? '' : textOf(PLACES, rankMin, rankMax);
    award.Show(row.award);
  }
}
