import { equipOf } from '../../content/tables/ids.ts';
import { HomeGame } from '../../test/game/home-game.ts';
import type { BenchRow } from '../../tools/bench/row.ts';
import { ResTablesConfig } from '../config/res-tables-config.ts';
import { APP } from '../core/app.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { clock } from '../engine/clock/clock.ts';
import type { Node } from '../engine/node/node.ts';
import { pass, until } from '../engine/testing.ts';
import type { BIZBag } from './biz-bag.ts';

const TABS = ['gems', 'equipment', 'items'];
const PIECES = 1000;
/** Fewest entries of a tab that count as a full bag. */
const FULL = 100;
const TIMES = 9;
/** Milliseconds that a full bag may take longer to open than an empty one. */
const MORE = 50;
const FRAMES = 300;
const ROW = 118;
/** Most milliseconds for a frame that scrolls by one row, the fastest that a thumb can. */
const SCROLLED = 1;

/** Measures how long a bag filled for a year takes to open and to scroll. */
export default async function bench(): Promise<BenchRow[]> {
  const { log } = console;
  console.log = () => {};
  await HomeGame.start();
  await until(resourceManager.loadPrefabsInLogin());
  const empty = [await opening(0), await opening(1), await opening(2)];
  fill();
  const rows: BenchRow[] = [];
  for (const [tab, name] of TABS.entries()) {
    const more = (await opening(tab)) - empty[tab]!;
    const count = (APP.BIZ.Focus as BIZBag).ui.itemList.list.numItems;
    const { frame, rows: drawn } = await scrolling();
    rows.push(
      {
        name: `a full bag of ${count} ${name} opens later by`,
        value: `${more.toFixed(1)} ms`,
        pass: count > FULL && more < MORE,
      },
      {
        name: `  and scrolls by ${drawn} rows in frames of`,
        value: `${frame.toFixed(2)} ms`,
        pass: drawn >= FRAMES && frame < SCROLLED,
      },
    );
  }
  console.log = log;
  return rows;
}

/** Gives 1000 pieces of equipment, and 99 of each gem and item. */
function fill(): void {
  const { EquipmentBag, GemsBag, ItemBag } = APP.DATA;
  const all = (table: 'TableGem' | 'TableItem') =>
    Object.values(ResTablesConfig.Ins.getTableByName(table)).map(({ id }) => ({ id, num: 99 }));
  EquipmentBag.SetData({
    equips: Array.from({ length: PIECES }, (_, i) => ({
      id: i + 1,
      base_id: equipOf(1 + (i % 9), 1 + (i % 6), 1 + (i % 5)),
      quality: 1 + (i % 5),
    })),
  });
  GemsBag.SetData({ items: all('TableGem') });
  ItemBag.SetData({ items: all('TableItem') });
}

/** Milliseconds to open a tab. Takes the fastest of several runs, since other processes may disturb some. */
async function opening(tab: number): Promise<number> {
  const times: number[] = [];
  for (let i = 0; i < TIMES; i++) {
    APP.BIZ.Active('BIZHome');
    await pass(0.1);
    const before = performance.now();
    APP.BIZ.Active('BIZBag', tab);
    while (!APP.GUI.Search('UIBag')) await pass(0);
    await pass(0);
    times.push(performance.now() - before);
  }
  return Math.min(...times);
}

/** Milliseconds per frame, and the number of rows that were drawn. */
async function scrolling(): Promise<{ frame: number; rows: number }> {
  const { list } = (APP.BIZ.Focus as BIZBag).ui.itemList;
  const draw = list.renderEvent as (cell: Node, index: number) => void;
  let rows = 0;
  list.renderEvent = (cell, index) => {
    rows++;
    draw(cell, index);
  };
  let spent = 0;
  for (let frame = 0; frame < FRAMES; frame++) {
    const before = performance.now();
    list.scrollToOffset(0, (frame * ROW) % list.content!.height);
    clock.step(1 / 60);
    spent += performance.now() - before;
    if (frame % 10 === 0) await pass(0);
  }
  list.renderEvent = draw;
  return { frame: spent / FRAMES, rows };
}
