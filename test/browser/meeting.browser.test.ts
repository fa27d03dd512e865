/*
 * Lets two players in two pages deal with each other through one server: a friend request, a gift
 * of energy and a chat. The steps alternate, and one page waits for its confirmation before the
 * other looks for the result.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { count } from '../../server/features/goods.ts';
import { type Servers, startServers } from '../../server/index.ts';
import { fillIn, signInAtHome } from './player-at-home.ts';

let servers: Servers;

beforeEach(async () => {
  servers = await startServers({ loginPort: 0, gamePort: 0 });
});
afterEach(() => servers.close());

test('two players become friends, send energy and chat, without reloading the page', async () => {
  const [anna, ben] = await Promise.all([
    signInAtHome(servers, 'week-anna'),
    signInAtHome(servers, 'week-ben'),
  ]);

  await anna.game.tap('friend');
  await anna.game.tap('添加好友');
  await fillIn(anna.game, 'searchBox', ben.name);
  await anna.game.tap('搜索');
  await anna.game.tap('加为好友');
  await anna.game.tapUntilGone('申请好友成功');
  await anna.game.see('等待同意');

  await ben.game.tap('friend');
  await ben.game.tap('好友申请');
  // The list may contain requests from other players.
  await ben.game.tap('同意', anna.name);
  await ben.game.tapUntilGone('好友添加成功');
  await ben.game.tap('好友列表');

  await anna.game.tap('好友列表');
  await anna.game.see(ben.name);
  await anna.game.tap('送体力');
  await anna.game.tapUntilGone('赠送成功');
  // Read after the gift was sent but before it is claimed, so the difference is the gift alone: 30
  // becomes 35.
  const energy = count(ben.player, item.energy);
  await ben.game.tap('一键领取');
  await ben.game.tapUntilGone('点击继续');
  expect(count(ben.player, item.energy)).toBe(energy + 5);

  await anna.game.tap('btnChat');
  await fillIn(anna.game, 'EditBox', '<b>晚上打首领吗');
  await anna.game.tap('发送');
  await ben.game.tap('btnChat');
  // The typed "<" arrives as a full-width "＜", so the text can't act as markup.
  await ben.game.see('＜b>晚上打首领吗');
  // Anna's check looks for the words without the mark in brackets.
  await fillIn(ben.game, 'EditBox', '来了[f1]');
  await ben.game.tap('发送');
  await anna.game.see('来了');
});
