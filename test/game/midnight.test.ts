import { expect, test, vi } from 'vitest';
import { currency, diamonds, energy, item } from '../../content/tables/ids.ts';
import { work } from '../../server/game/answers.ts';
import { live } from '../../server/pasts/live.ts';
import { pastOf } from '../../server/pasts/pasts.ts';
import { encode } from '../../server/wire/bodies.ts';
import { APP } from '../../src/core/app.ts';
import { ActivityManager } from '../../src/data/activity/activity-manager.ts';
import { TaskManager } from '../../src/data/activity/task-manager.ts';
import { GangManager } from '../../src/data/guild/gang-manager.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { HomeGame } from './home-game.ts';

function flat(value: unknown, path = '', out: Record<string, unknown> = {}, up: unknown[] = []) {
  if (value === null || typeof value !== 'object') {
    if (typeof value !== 'function' && value !== undefined) out[path] = value;
    return out;
  }
  if (up.includes(value) || up.length > 12) return out;
  const next = [...up, value];
  if (value instanceof Map) for (const [k, v] of value) flat(v, `${path}{${String(k)}}`, out, next);
  else if (value instanceof Set) out[path] = [...value].join();
  else
    for (const [k, v] of Object.entries(value))
      if (!/^(table|cfg|row|config|_table|tableData)$/.test(k)) flat(v, `${path}.${k}`, out, next);
  return out;
}
const state = () =>
  flat({
    data: APP.DATA,
    act: ActivityManager.getInstance(),
    task: TaskManager.getInstance(),
    gang: GangManager.getInstance(),
  });

test('explore', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const game = await HomeGame.start();
  const server: any = game.player;
  server.disconnect(server.line);
  live(game.player, pastOf('grown')!);
  game.give(
    diamonds(50000),
    currency(item.coins, 1e6),
    energy(200),
    currency(item.guildCoin, 1e5),
    currency(item.arenaCoin, 1e5),
    currency(item.abyssCoin, 1e5),
  );
  const { clock } = game.world;
  // the night from Sunday to Monday
  let m = clock.midnight() + 86400;
  while (new Date(m * 1000).getDay() !== 1) m += 86400;
  clock.set(new Date((m - 7200) * 1000));
  const say: string[] = [];
  const go = (name: any, body: any) => {
    try {
      work(game.player, name, encode(name, body));
    } catch (e: any) {
      say.push(`${name} ${JSON.stringify(body)} ${e.message}`);
    }
  };
  go('C2S_Flush', {});
  go('C2S_GuildApplication', { guild_id: 300002, op: 1 });
  for (const s of [1, 2, 11, 12, 13, 14, 15, 16, 1001])
    go('C2S_BuyShopItem', { shop_type: s, pid: 1, num: 1 });
  go('C2S_CardLuckDraw', { id: 1, type: 4 });
  go('C2S_DrawTurnTable', { t_tp: 10008, t: 0 });
  go('C2S_SwpStage', { tp: 1 });
  go('C2S_SwpStage', { tp: 1 });
  go('C2S_ExecGuildDonation', { tp: 0 });
  go('C2S_ExecGuildDonation', { tp: 1 });
  go('C2S_CutTeamBuyPrice', {});
  go('C2S_BuyTeamBuyItem', {});
  go('C2S_GuildBossBuyBuff', {});
  go('C2S_AwardEnergyCollect', { tp: 1, id: '' });
  go('C2S_LotteryOpenCell', { act_id: 30001, cell_id: 5 });
  go('C2S_GetAchTaskAward', { id: 2008 });
  go('C2S_GetAchTaskAward', { id: 101001 });
  go('C2S_GetAchTaskAward', { id: 101003 });
  go('C2S_GetAchTaskAward', { id: 102001 });
  go('C2S_GetFriendPresent', { id: 0 });
  for (const tp of [4, 5, 10]) {
    go('C2S_BuyStageFightNum', { tp });
  }
  go('C2S_StageStartFight', { stageId: 1010 });
  go('C2S_ArenaSweep', { rankId: 799 });
  const ids = [2101, 3101, 4101, 5101, 6101, 7101];
  clock.set(new Date((m - 60) * 1000));
  await game.signIn(game.player);
  const before = state();
  clock.set(new Date((m + 30) * 1000));
  GameSocket.Ins.sendKeepAlive();
  await game.ask('C2S_GetMail', {}).catch(() => {});
  const after = state();
  await game.signIn(game.player);
  await game.ask('C2S_GetMail', {}).catch(() => {});
  const fresh = state();
  const keys = new Set([...Object.keys(after), ...Object.keys(fresh)]);
  const rows: string[] = [];
  for (const k of keys)
    if (!/Friends.rec/.test(k) && JSON.stringify(after[k]) !== JSON.stringify(fresh[k]))
      rows.push(`${k}: before ${before[k]} after ${after[k]} fresh ${fresh[k]}`);
  process.stdout.write(say.join('\n') + '\n');
  process.stdout.write(rows.slice(0, 150).join('\n') + `\n${rows.length}\n`);
  const ch = [...new Set([...Object.keys(before), ...Object.keys(after)])].filter(
    (k) => JSON.stringify(before[k]) !== JSON.stringify(after[k]),
  );
  process.stdout.write(
    'CHANGED ' +
      ch
        .slice(0, 150)
        .map((k) => `${k}:${before[k]}->${after[k]}`)
        .join('\n') +
      ch.length +
      '\n',
  );
}, 120000);
