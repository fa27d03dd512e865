import { beforeAll, expect, test } from 'vitest';
import { startGame } from '../../start/testing.ts';
import { coreSkills } from './skills.ts';

beforeAll(startGame);

test('the core unlocks its skills at fixed player levels', () => {
  expect(coreSkills().map(({ id, roleLevel }) => [id, roleLevel])).toEqual([
    [10110, 1],
    [10130, 1],
    [10140, 1],
    [10230, 1],
    [10250, 1],
    [10150, 8],
    [10210, 12],
    [10160, 15],
    [10180, 20],
    [10170, 25],
    [10120, 29],
    [10200, 32],
    [10220, 35],
  ]);
});
