import { tableRows } from '../content/tables.ts';
import { fight, needs } from './battle.ts';
import { playerAt } from './player.ts';
import { seeded } from './seeded.ts';

/**
 * Prints for each stage, or for those whose id begins with the given digits: the player who comes there, the share of
 * the attack that would still win half of the battles, and how a rough battle goes with all of it.
 */
const [beginning = ''] = process.argv.slice(2);

const tables = tableRows();
const waves = new Set(Object.values(tables.battleAnimalTable).map(({ battleId }) => battleId));
/** The main stage at which a player finds each of the other modes open. */
const opens: Record<number, number> = { 2: 30, 3: 16, 4: 30, 5: 9, 10: 25 };

console.log('stage   attack    wall   level  skills   needs    left  seconds  boss damage');
for (const { id, levId, functionId } of Object.values(tables.battleInfoTable)) {
  if (!waves.has(id) || !String(id).startsWith(beginning)) continue;
  const player = playerAt(tables, opens[functionId] ?? levId);
  const { wall, frames, damage } = fight(tables, id, player, seeded(id));
  const cells = [
    id,
    player.attack.toFixed(),
    player.wall.toFixed(),
    player.level,
    player.skillLevel,
    `${(100 * needs(tables, id, player, seeded(id))).toFixed()}%`,
    `${(100 * wall).toFixed()}%`,
    (frames / 40).toFixed(),
    damage ? damage.toFixed() : '',
  ];
  console.log(cells.map((cell) => String(cell).padStart(6)).join('  '));
}
