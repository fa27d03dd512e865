import { afterEach, beforeEach, expect, test } from 'vitest';
import { equipOf, gemOf, item, things } from '../../content/tables/ids.ts';
import { gain } from '../../server/features/goods.ts';
import { character } from '../../server/features/pets.ts';
import { type Servers, startServers } from '../../server/index.ts';
import { findOrCreateAccount } from '../../server/login/accounts.ts';
import { Game } from './game.ts';
import { pageBrowser } from './page.ts';

let servers: Servers;

beforeEach(async () => {
  // With a seed, the account always has the same past.
  servers = await startServers({ loginPort: 0, gamePort: 0, seed: 7 });
});
afterEach(() => servers.close());

test('a player can strengthen the character with the goods of the first week, and place a partner', async () => {
  const game = await Game.open(await pageBrowser(), servers, '/?account=week');
  await game.tap('btnClose');
  await game.tap('chBtn');
  await game.tap('startGame');
  await game.see('挂机奖励');
  await game.tap('btnGet');
  await game.tapUntilGone('点击继续');
  await game.tap('btnClose');
  const player = servers.world.player(findOrCreateAccount(servers.world, 'week').roles[0]!.player);
  const power = () => character(player).power;
  const give = (id: number, count: number) => servers.world.act(() => gain(player, [things(id, count)]));
  // The account's random rewards may lack material for some parts.
  give(item.anyPartMaterial, 600);
  // Equipment that is certainly better than the current one, and therefore first in the bag.
  servers.world.act(() => gain(player, [[0, equipOf(10, 2, 6), 1]]));
  /** Taps a button, and checks that the character's power rises. */
  const grow = async (what: string) => {
    const before = power();
    await game.tap(what);
    await expect.poll(power, { timeout: 30_000 }).toBeGreaterThan(before);
  };

  await game.tap('角色');
  await game.tap('装备');
  // Decomposes all but the best equipment.
  await game.tap('分解');
  await game.tap('不限品质');
  await game.tap('蓝色及以下');
  await game.tap('btnDecompose');
  await game.tapUntilGone('点击继续');
  await game.tap('CommonBack');
  await game.tap('BagUnit');
  await grow('btnReplace');

  await game.tap('EquipSlot0');
  await game.tap('锻造');
  await grow('btnBoost');
  await game.tap('升品');
  await grow('btnBoost');
  await game.tap('btnBack');
  await game.tap('btnClose');

  await game.tap('宝石');
  await game.tap('BtnSynthesis');
  await game.tap('btnConfirm');
  await game.tapUntilGone('点击继续');
  // The second gem plan is still empty. These gems are the best, so they come first, and their number identifies
  // them.
  give(gemOf(1, 1, 7), 888);
  await game.tap('tap1');
  await game.tap('888');
  await grow('btnInlay');

  await game.tap('武器');
  await grow('btnUp');
  await game.tap('符文');
  await game.tap('卸下');
  await game.tap('装配');
  await grow('btnUp');
  await game.tap('btnClose');
  await game.tap('外观');
  await grow('btnReplace');
  await game.tap('btnReplace');
  await game.tap('改装');
  await grow('btnUp');
  await game.tap('btnClose');
  await game.tap('btn_close');

  await game.tap('伙伴');
  await game.tap('50/50');
  await game.tap('btnUnlock');
  await game.tapUntilGone('点击继续');
  await game.tap('Lv.1');
  await game.tap('tap1');
  await game.tap('btnUp');
  await game.see('Lv.3');
  await game.tap('btnClose');
  await game.tap('上阵编辑');
  await game.tap('card');
  await game.tap('保存阵容');
  await game.tap('CommonBack');

  await game.tap('基地');
  await game.tap('btnWall');
  await grow('btnUp');
  await game.tap('CommonBack');

  await game.tap('战斗');
  await game.tap('开始战斗');
  await game.see('pauseBtn');
  const fight = await game.page.evaluate(`import('/src/battle/core/my-ts.ts')
    .then(({ MyTS }) => ({ weapon: MyTS.rollWeaponSkin, partners: MyTS.petAttriStruArr.map(({ petId }) => petId) }))`);
  expect(fight).toEqual({ weapon: item.weapon + 1, partners: [101010] });
});
