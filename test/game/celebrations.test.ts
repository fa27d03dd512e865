/*
 * Gives the player experience and then a stronger wall, and checks that the level and the power
 * are announced with their old and new values.
 */
import { expect, test } from 'vitest';
import { experience, item, things } from '../../content/tables/ids.ts';
import { APP } from '../../src/core/app.ts';
import { resourceManager } from '../../src/core/resources/resource-manager.ts';
import { pass, until } from '../../src/engine/testing.ts';
import { Label } from '../../src/engine/text/label.ts';
import { HomeGame, POPPED } from './home-game.ts';

/**
 * Gives undefined if the view, the node or its label is missing, so a closed view fails the
 * comparison.
 */
const textOf = (view: string, path: string) => APP.GUI.Search(view, path)?.getComponent(Label)?.text;

test('new levels and power are announced over the current screen', async () => {
  const game = await HomeGame.start();
  await until(resourceManager.loadPrefabsInLogin());
  APP.MainLayer = APP.BIZ.Achieve('BIZMainLayer') as typeof APP.MainLayer;
  await pass(0.5);

  game.give(experience(12_000));
  await pass(POPPED);
  expect(APP.DATA.Role.level).toBeGreaterThan(1);
  expect(textOf('UILevelUp', 'content/levels/oldLevel')).toBe('1');
  expect(textOf('UILevelUp', 'content/levels/level/newLevel')).toBe(String(APP.DATA.Role.level));

  // Kept from before the wall is strengthened, as the announcement starts from the old power.
  const { power } = APP.DATA.PetData.GetCharacter()!;
  game.give(things(item.brick, 500));
  await game.ask('C2S_WallStren', {});
  // Short enough to catch the number before it has moved on from the old power.
  await pass(0.1);
  expect(textOf('UICapChange', 'content/numbers/text')).toBe(String(power));
  await pass(1.5);
  expect(APP.DATA.PetData.GetCharacter()!.power).toBeGreaterThan(power);
});
