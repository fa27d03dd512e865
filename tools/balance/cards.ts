// Measures how much the choice of cards decides a fight: `npx tsx tools/balance/cards.ts [fights]`.
import { cardGameRows } from '../../content/card-game/tables/index.ts';
import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { fillCardTables } from '../../src/card-game/tables/fill.ts';
import { measureFights } from './card-fights.ts';

const percent = (share: number) => `${Math.round(share * 100)}%`;

// The tables are filled first, because the lookup of names and rarities below reads them.
fillCardTables(cardGameRows);
const { rounds, shareOfAttackers, turnedBySwap, turnedByLuck, wins } = measureFights(
  Number(process.argv[2] ?? 300),
);
console.log('Of 100 fights, so many last');
// Keys that are whole numbers come in ascending order, so the rows need no sorting. The shares
// already count per hundred.
for (const [count, share] of Object.entries(rounds))
  console.log(`${count.padStart(4)} rounds ${share.toFixed(1)}`);
console.log(`Attackers win ${percent(shareOfAttackers)}.`);
console.log(
  `Another card of the same rarity turns ${percent(turnedBySwap)} of even fights, luck ${percent(turnedByLuck)}.`,
);
console.log('Wins with each card in the team:');
for (const [id, share] of [...wins].sort(([, a], [, b]) => b - a)) {
  const { Rarity, name } = CharacterConfig.Get(id)!;
  // A card of rarity 4 gets three signs, one of rarity 1 none. The padding to three keeps the
  // names in line.
  console.log(`  ${percent(share)} ${'◆'.repeat(Rarity - 1).padEnd(3)} ${name}`);
}
