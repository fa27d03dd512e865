import { expect, test } from 'vitest';
import { item } from '../../../content/card-game/tables/ids.ts';
import { EliteBossConfig } from '../../../src/card-game/tables/camp.ts';
import { TestPlayer } from '../../testing.ts';
import { cards } from '../belongings.ts';
import { cast } from '../cast.ts';
import { gain } from '../goods.ts';
import { elites } from './elite.ts';

test('a boss is beaten only so often a day, and a new day brings him back', () => {
  const one = new TestPlayer();
  const ask = (name: string, body: object) => one.ask(name as never, body as never) as never;
  const [{ ID, MaxTimes }] = EliteBossConfig.rows() as [EliteBossConfig];
  one.world.act(() => {
    gain(one.player, [...cast().map((card) => [card.ID, 1] as const), [item.stamina, 1000]]);
    for (const card of Object.values(cards.of(one.player))) card.level = 60;
    elites.of(one.player).last_sid = 999;
  });
  const fight = () =>
    ask('mainchapter.C2S_EliteCopyBossChallenge', { sid: ID, team_ids: [1, 2] }) as { is_win: boolean };
  const wins = () => {
    const { boss_wins } = ask('mainchapter.C2S_EliteCopyInfo', {}) as { boss_wins: { value: number }[] };
    return boss_wins[0]?.value ?? 0;
  };
  for (let i = 1; i <= MaxTimes; i++) {
    expect(fight().is_win).toBe(true);
    expect(wins()).toBe(i);
  }
  expect(fight).toThrow('code 1005');
  one.world.clock.skip(86_400);
  expect(fight().is_win).toBe(true);
});
