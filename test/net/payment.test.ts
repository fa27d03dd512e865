/*
 * Buys packs and cards through the client's shop and checks that the goods arrive in its data,
 * even when the connection breaks during delivery. It is a single test, which closes its client
 * and servers in `finally`, so that a failed check leaves nothing running.
 */
import { expect, it, vi } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { startServers } from '../../server/index.ts';
import { APP } from '../../src/core/app.ts';
import { VipManager } from '../../src/data/shop/vip-manager.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { Client } from './client.ts';

it('delivers a purchase through the login server and the channel', async () => {
  const servers = await startServers({ loginPort: 0, gamePort: 0 });
  const client = await Client.open(servers.loginApi);
  try {
    await client.signIn('anna');
    const { Role, Operation, ItemBag } = APP.DATA;
    const onPaid = vi.fn();
    const pack = 100;
    expect(Role.IsFirstRecharge(pack)).toBe(true);
    VipManager.Ins.testChongZhi(pack, 6, 0, onPaid);
    // Waits for both the callback and the changed recharge data, so the count below doesn't depend
    // on which comes first.
    await client.until(() => !Role.IsFirstRecharge(pack) && onPaid.mock.calls.length > 0);
    expect(ItemBag.GetCount(item.diamonds)).toBe(120);

    VipManager.Ins.buyTqFormId(3);
    await client.until(() => VipManager.Ins.getTqIsOpen(3));
    VipManager.Ins.testChongZhi(1002, 30);
    await client.until(() => Operation.IsMonthCardActive(1002));

    // The connection breaks while the server sends the goods.
    const before = ItemBag.GetCount(item.diamonds);
    servers.faults.cutNextFrame = true;
    VipManager.Ins.testChongZhi(200, 30);
    // The break has to be seen first. Otherwise the next wait could end at once, on the old
    // connection that is still live.
    await client.until(() => GameSocket.Ins.state !== 'live');
    await client.until(() => GameSocket.Ins.state === 'live');
    expect(ItemBag.GetCount(item.diamonds)).toBeGreaterThan(before);
    expect(Role.IsFirstRecharge(200)).toBe(false);
  } finally {
    client.close();
    await servers.close();
  }
});
