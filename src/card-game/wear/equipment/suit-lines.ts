/*
 * Turns an equipment row into display lines for its suit: a heading with the count, the pieces
 * ordered by part, then the bonus texts. Everything is read from the tables and the list of worn
 * pieces, and nothing is kept between calls. A row without a suit gives no lines, and without a
 * worn list every piece is grey.
 */
import type { CardPiece } from '../../data/worn/equipment.ts';
import { EquipmentConfig, SuitConfig } from '../../tables/goods.ts';
import { GetHaveColorStr, GetPropertyNumber, ShowItemDetails, word } from '../../toolbox/index.ts';
import { type Line, pieceLines } from '../look/lines.ts';

type Row = InstanceType<typeof EquipmentConfig>;

/** The pieces of a suit, and the bonuses for two, three and four of them. Pieces that aren't worn are grey. */
export function suitLines({ SuitID }: Row, head: string, worn: readonly CardPiece[] = []): Line[] {
  if (!SuitID) return [];
  // Counts by suit, whereas the grey state below goes by the exact ID of a piece.
  const count = worn.filter(({ cfg }) => cfg.SuitID === SuitID).length;
  // `filter` makes a new array, so sorting it in place below leaves the table's own order alone.
  const pieces = EquipmentConfig.rows().filter((row) => row.SuitID === SuitID);
  // With three pieces worn, the bonuses for two and three are marked as reached and the one for
  // four isn't. A step without a table row is skipped.
  const bonuses = [2, 3, 4].flatMap((needed): Line[] => {
    const bonus = SuitConfig.Get(SuitID, needed);
    if (!bonus) return [];
    const gives = bonus.PropTypes.map((type, i) => GetPropertyNumber(type, bonus.PropValues[i]!)).join(' ');
    const text = `${word('suit_title', needed)}　${gives}`;
    return [{ effect: count >= needed ? GetHaveColorStr(text) : text, isReached: count >= needed }];
  });
  return [
    { head, note: `${count}/4` },
    ...pieceLines(
      pieces
        .sort((a, b) => a.Part - b.Part)
        .map(({ ID }) => ({
          item: ID,
          isGrey: !worn.some((each) => each.id === ID),
          go: () => ShowItemDetails(ID),
        })),
    ),
    ...bonuses,
  ];
}
