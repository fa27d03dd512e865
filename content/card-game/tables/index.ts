/*
 * Collects the card game's rows from the table modules into one object and wraps it as a JSON
 * asset. The parts are joined table by table first, and withSources then gets the joined result,
 * not single parts. Fights arrive as plain lists, which fightRows turns into rows here, once the
 * imported modules have run.
 */
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { assetTable } from '../../asset-table.ts';
import { fightRows } from './battles.ts';
import { bondRows } from './bonds.ts';
import { buffRows } from './buffs.ts';
import { campFights, campRows } from './camp.ts';
import { cardRows } from './cards.ts';
import { coreRows } from './cores.ts';
import { dateRows } from './dates.ts';
import { drawRows } from './draws.ts';
import { enemyRows } from './enemies.ts';
import { eventStepRows } from './event-steps.ts';
import { eventRows } from './events.ts';
import { functionRows } from './functions.ts';
import { gearRows } from './gear.ts';
import { gemRows } from './gems.ts';
import { growthRows } from './growth.ts';
import { itemRows } from './items.ts';
import { loveStoryRows } from './love-stories.ts';
import { modeFights } from './modes/fights.ts';
import { modeRows } from './modes/index.ts';
import { offerRows } from './offers.ts';
import { parameters } from './parameters.ts';
import { salvageRows } from './salvage.ts';
import { shopRows } from './shops.ts';
import { skinRows } from './skins.ts';
import { socialRows } from './social.ts';
import { withSources } from './sources.ts';
import { stageRows } from './stages.ts';
import { storyRows } from './stories.ts';
import { teamRows } from './teams.ts';

/**
 * All rows of the card game. Several files can have rows of one table. Add a new file's rows here;
 * `tools/content/check-card-rows.ts` lists the columns that refer to other tables.
 */
export const cardGameRows = withSources(
  merge([
    buffRows,
    cardRows,
    growthRows,
    itemRows,
    coreRows,
    gearRows,
    gemRows,
    skinRows,
    bondRows,
    enemyRows,
    stageRows,
    storyRows,
    dateRows,
    loveStoryRows,
    drawRows,
    functionRows,
    shopRows,
    offerRows,
    eventRows,
    eventStepRows,
    campRows,
    ...modeRows,
    fightRows([...campFights, ...modeFights]),
    socialRows,
    teamRows,
    salvageRows,
    { parameters },
  ]),
);

function merge(parts: readonly CardRows[]): CardRows {
  const all: Record<string, unknown[]> = {};
  // The parameters are an object, not a list of rows, so the array spread below could not take
  // them.
  for (const { parameters: _, ...tables } of parts) {
    // Rows are appended in the order of the parts, and rows with the same ID are all kept. Each
    // step builds a new array, which leaves the parts' own arrays unchanged.
    for (const [name, rows] of Object.entries(tables)) all[name] = [...(all[name] ?? []), ...rows];
  }
  // Parameters are joined by name: on a clash the later part wins with its whole value.
  // Object.assign skips parts that have none.
  return { ...all, parameters: Object.assign({}, ...parts.map(({ parameters }) => parameters)) };
}

export const bundle = assetTable('card-game', 'json', { tables: cardGameRows });
