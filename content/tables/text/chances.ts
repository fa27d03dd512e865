/*
 * Writes the help texts that tell players the odds. Rows of draws and of the wheel are reduced to
 * prizes with a weight, `list` turns these into coloured lines, and the lines of each text are
 * joined under its id. The seeds passed in must already hold the items and their names.
 */
import { qualityColor } from '../../style.ts';
import { rowsOf, type Seed } from '../seed.ts';
import { textsById } from '../texts.ts';

interface Prize {
  item: number;
  count: number;
  weight: number;
}

/** Text ids behind the help buttons: for the three types of draws, and for the lucky wheel. */
const DRAWS: Record<number, number> = { 1: 4204, 2: 4205, 3: 4206 };
const WHEEL = 4210;

const LINE_BREAK = '\\n';

/** Texts with the chances of all prizes, made from the rows by which the server draws. */
export function chances(seeds: Seed[]): Seed {
  const texts = new Map(rowsOf('TableLanager', seeds).map(({ id, tp }) => [id, tp]));
  const items = new Map(rowsOf('TableItem', seeds).map((item) => [item.id, item]));

  function list(prizes: Prize[]): string[] {
    const total = prizes.reduce((sum, { weight }) => sum + weight, 0);
    return prizes.map(({ item, count, weight }) => {
      const { name = 0, quality = 1 } = items.get(item) ?? {};
      const color = qualityColor(quality).toString(16).padStart(6, '0');
      // A weight of 1 in 1000 gives "0.10", and `Number` drops the last zero: 0.1%. Rounding means
      // that a list may not add up to exactly 100.
      const percent = Number(((100 * weight) / total).toFixed(2));
      return `<color=#${color}>${texts.get(name)}x${count}: ${percent}%</color>`;
    });
  }

  const prizes = rowsOf('TableDrawCardAward', seeds);
  const group = (pool: number) =>
    prizes
      .filter(({ cardPoolId }) => cardPoolId === pool)
      .map(({ itemId, num, gailv }) => ({ item: itemId, count: num, weight: gailv }));
  const wheel = rowsOf('TableZhuanPanGaiLv', seeds).map(({ rewardId: [, item, count], weight }) => ({
    item,
    count,
    weight,
  }));

  const told: Record<number, string[]> = { [WHEEL]: list(wheel) };
  for (const { type, cardId, naward = [] } of rowsOf('TableDrawCard', seeds)) {
    // Guaranteed pools have their own total, apart from the main pool. A second row of the same
    // type would replace this text.
    told[DRAWS[type]!] = [
      ...list(group(cardId)),
      ...naward.flatMap(([draws, pool]) => [`每${draws}次必得其一：`, ...list(group(pool))]),
    ];
  }
  return textsById(
    Object.fromEntries(Object.entries(told).map(([id, lines]) => [id, lines.join(LINE_BREAK)])),
  );
}
