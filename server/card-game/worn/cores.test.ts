/*
 * Checks that raising a worn core removes exactly as many unused copies as its price names.
 */
import { expect, test } from 'vitest';
import { coreCosts } from '../../../src/card-game/rules/cores.ts';
import { ItemIDEnum } from '../../../src/card-game/tables/enums/items.ts';
import { exclusives } from '../belongings.ts';
import { Limited } from '../limits-testing.ts';
import { wornCores } from './cores.ts';

test("a core's level uses up copies of it", () => {
  const me = Limited.begin();
  const all = () => Object.values(exclusives.of(me.player));
  const copiesFor = (id: number, level: number) =>
    coreCosts(id, level).find(([item]) => item === ItemIDEnum.Same_Exclusive)?.[1] ?? 0;
  const core = all().find(({ id }) => wornCores(me.player).has(id))!;
  // The lowest level from 0 to 29 whose price includes copies. The core is set to it directly,
  // since cheaper levels would not show the effect.
  const level = Array.from({ length: 30 }, (_, i) => i).find((i) => copiesFor(core.base_id, i) > 0)!;
  me.change(() => Object.assign(exclusives.of(me.player)[core.id]!, { level }));
  const copies = copiesFor(core.base_id, level);
  // Owns one copy more than needed, so the test would also notice if all copies were consumed. The
  // other costs are supplied as well.
  me.own(
    [core.base_id, copies + 1],
    ...coreCosts(core.base_id, level).filter(([item]) => item !== ItemIDEnum.Same_Exclusive),
  );
  const before = all().length;
  me.named('cultivate.C2S_ExclusiveLevelUp', { id: core.id, uplevel: 1 });
  expect(before - all().length).toBe(copies);
});
