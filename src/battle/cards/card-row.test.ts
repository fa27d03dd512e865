/*
 * Sends every card that has a weight and a count through one `CardRow` on the battle view, and
 * collects the label sizes and pictures that result. Cards go in groups of four, one per place.
 * Each group is entered and run until it is in place before its nodes are read, and the checks
 * follow the last group.
 */
import { expect, test } from 'vitest';
import { loadTables } from '../../../tools/content/tables.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { BattleType } from '../../core/enums/game.ts';
import { assets } from '../../engine/assets/assets.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { stage } from '../../engine/node/scene.ts';
import { folderFiles } from '../../engine/platform/node-files.ts';
import { pass, resetEngine, until } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { CardRow } from './card-row.ts';
import { SkillSelectTabel } from './skill-select-tabel.ts';

/** Smallest size on the screen at which the cards' texts can be read in the middle of a battle. */
const LEAST = 22;

test('all cards that can be offered show what their skill fires, and texts of one readable size', async () => {
  await loadTables();
  resetEngine(folderFiles('build/bundles'));
  const rows = Object.values(ResTablesConfig.Ins.getTableByName('skillSelectTable'));
  const cards = rows.map((row) => new SkillSelectTabel(row)).filter(({ weight, counts }) => weight && counts);
  const view = instantiate(await until(assets.load('ui:battle/uiBattle', 'prefab')));
  stage.addChild(view);
  // The abyss has the smallest scale of the plans, 0.75: a text of size 30 comes out as 22.5, just
  // above `LEAST`.
  const row = new CardRow(view, BattleType.Abyss);
  const places = [1, 2, 3, 4].map((place) => view.find(`elements/cueScene/skillSelect/skillSelect${place}`)!);
  const sizes = { title: new Set<number>(), content: new Set<number>() };
  const pictures = new Map<number, string>();
  for (let i = 0; i < cards.length; i += places.length) {
    const shown = cards.slice(i, i + places.length);
    // `slice` makes a new array for each call, so `showBullet` can tell the two calls apart even
    // in the first group, where the cards are the same.
    row.enter(cards.slice(0, places.length));
    // The player may get other cards while the pictures of the first ones still load.
    row.enter(shown);
    await pass(0.2);
    // `enter` sets ten frames, so the tenth `run` returns `come`. Without an `enter` before it,
    // this loop would not end.
    while (row.run() !== 'come');
    shown.forEach(({ skillId }, place) => {
      const node = places[place]!;
      for (const name of ['title', 'content'] as const) {
        const { runs } = node.getChild(name)!.getComponent(Label)!.layout;
        for (const { style } of runs) sizes[name].add(style.size * node.scaleY);
      }
      // Cards of one skill share an entry. A picture left over from the first `enter` would add a
      // second name and fail the comparison below.
      pictures.set(
        skillId,
        node
          .getChild('picture')!
          .children.map(({ name }) => name)
          .join(),
      );
    });
  }
  expect([sizes.title.size, sizes.content.size]).toEqual([1, 1]);
  expect(Math.min(...sizes.title, ...sizes.content)).toBeGreaterThanOrEqual(LEAST);
  expect([...pictures.values()]).toEqual([...pictures.keys()].map((id) => `card${id}`));
  expect(pictures.size).toBeGreaterThan(12);
});
