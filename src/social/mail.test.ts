/*
 * Checks the mailbox against a server that runs inside the test: deletion, claiming, the order of
 * the list and recovery after a lost connection. The tests put mails on the server with `sendMail`
 * and fetch them with `C2S_GetMail`, then read title, age and state from the rows. The welcome
 * mail that a new game brings is part of the expected lists.
 */
import { afterEach, beforeEach, expect, it, type MockInstance, vi } from 'vitest';
import { coins } from '../../content/tables/ids.ts';
import { sendMail } from '../../server/features/mail.ts';
import { encode } from '../../server/wire/bodies.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { APP } from '../core/app.ts';
import { ItemIDEnum } from '../core/enums/item-id.ts';
import type { Node } from '../engine/node/node.ts';
import { pass, tap } from '../engine/testing.ts';
import { TextLook } from '../engine/text/text-look.ts';

const NOTE = 1003;

let game: HomeGame;
let toast: MockInstance;

const find = (path: string, view = 'UIEmail'): Node => APP.GUI.Search(view, path && `mailRoot/${path}`)!;
/**
 * Takes a path or a node, and waits after the tap so that a pop-up has time to open or close.
 */
const press = async (target: string | Node, view?: string) => {
  await tap(typeof target === 'string' ? find(target, view) : target);
  await pass(POPPED);
};
const letters = () => find('mailList/view/content').children.filter(({ active }) => active);
const textOf = (node: Node) => node.getComponent(TextLook)!.text;
const told = () => letters().map((row) => ['title', 'age', 'state'].map((part) => textOf(row.find(part)!)));
const single = (path: string) => textOf(find(path, 'UIEmailSingle'));

beforeEach(async () => {
  game = await HomeGame.start();
  toast = vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(() => {});
  await game.popUp('BIZHome');
});
afterEach(() => {
  vi.restoreAllMocks();
});

it('removes a mail after the server has deleted it', async () => {
  game.world.act(() => sendMail(game.player, NOTE, {}, []));
  await game.ask('C2S_GetMail', {});
  await pass(POPPED);
  const before = letters().length;
  // `C2S_DealMail` is refused here, so the mail can only disappear through the `S2C_DealMail` that
  // is sent by hand below.
  game.refusing.set('C2S_DealMail', 0);
  const note = letters().find((row) => textOf(row.find('title')!) === '公会通知')!;
  await press(note);
  game.send('S2C_DealMail', encode('S2C_DealMail', { ret: 1, mail: {}, del: true }));
  await pass(0.1);
  // The note is gone and the welcome mail is left, so exactly the opened mail was removed.
  expect([before, told().map(([title]) => title)]).toEqual([2, ['欢迎来到城墙']]);
});

it('keeps mails until their goods are claimed, unread ones on top', async () => {
  game.world.act(() => sendMail(game.player, NOTE, {}, [coins(5)]));
  await game.ask('C2S_GetMail', {});
  await pass(POPPED);
  // Both are unread, so time decides, and with equal times the lower id: the welcome mail comes
  // first.
  expect(told()).toEqual([
    ['欢迎来到城墙', '1分钟前', '未读'],
    ['公会通知', '1分钟前', '未读'],
  ]);
  await press(letters()[0]!);
  expect([single('validity'), single('btnDeal/label')]).toEqual(['有效期 : 29天', '领取']);
  const purse = APP.DATA.ItemBag.GetCount(ItemIDEnum.COIN);
  await press('btnDeal', 'UIEmailSingle');
  // The welcome mail brings 1000 coins.
  expect(APP.DATA.ItemBag.GetCount(ItemIDEnum.COIN)).toBe(purse + 1000);
  APP.BIZ.GetBranch('BIZGetItemNew')!.Leave();
  // Claiming marks the mail as read, so it sinks below the unread note.
  expect(told().map(([title, , state]) => [title, state])).toEqual([
    ['公会通知', '未读'],
    ['欢迎来到城墙', '已读'],
  ]);

  // Row 1 is now the read welcome mail. The same button that claimed its goods removes it this
  // time, which leaves one of 100.
  await press(letters()[1]!);
  await press('btnDeal', 'UIEmailSingle');
  expect([told().length, textOf(find('count'))]).toEqual([1, '1/100']);
  await press('btnDelete');
  // The remaining mail still holds unclaimed goods, so there is nothing to delete until they are
  // claimed.
  expect(toast.mock.lastCall![0]).toBe('当前暂无可删除邮件!');
  await press('btnGetAll');
  APP.BIZ.GetBranch('BIZGetItemNew')!.Leave();
  await press('btnDelete');
  expect(find('noMail').active).toBe(true);
});

it('loads the mails again after a lost connection', async () => {
  game.world.act(() => sendMail(game.player, NOTE, {}, [coins(5)]));
  await game.ask('C2S_GetMail', {});
  await pass(POPPED);
  game.losesReplies = true;
  // The claim is made while replies get lost, so the client doesn't learn of its success and still
  // has the old state.
  APP.DATA.MailCenter.GetAllMailAnnex();
  game.loseLink();
  await pass(0.1);
  // Must be reset before connecting, or the reloaded mails would be lost as well.
  game.losesReplies = false;
  game.connect();
  await pass(1);
  // Only mails loaded anew from the server can show both as read.
  expect(told().map(([, , state]) => state)).toEqual(['已读', '已读']);
});
