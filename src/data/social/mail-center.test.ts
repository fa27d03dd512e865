/*
 * Checks how the mail centre reacts to server messages: when the mailbox opens, how the list and
 * the red-point flag change together, and when a toast takes the place of a request. The tests
 * share the game's one `MailCenter`, so it is emptied before each of them, and toasts are
 * collected instead of shown.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { Mail, Plain } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { startGame } from '../../start/testing.ts';
import { BIZBase } from '../../ui/controller/biz-base.ts';
import { deliver } from '../testing.ts';
import type { MailCenter } from './mail-center.ts';

const BOSS_RANK = 1001;
const FREE_TEXT = 1;

let mails: MailCenter;
let toasts: string[];
beforeAll(startGame);
beforeEach(() => {
  mails = APP.DATA.MailCenter;
  mails.Clear();
  toasts = [];
  vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(async (text) => void toasts.push(text));
});

/**
 * Unread unless `is_deal` is given. The `mid` must have a table row, or the mail would be dropped.
 */
const mail = (id: number, more: Plain<Mail> = {}): Plain<Mail> => ({ id, mid: BOSS_RANK, ...more });
const state = () => [mails.GetMailList().map(({ id }) => id), mails._isNewEmail];

test('the mailbox opens when the mails arrive, and the red point shows unread ones', () => {
  const open = vi.spyOn(APP.BIZ, 'Additive').mockImplementation(() => null);
  deliver('S2C_GetMail', { mails: [mail(1), mail(2, { is_deal: true })] });
  expect(open).toHaveBeenCalledWith('BIZMail');
  // With a battle in focus, the same message still replaces the list but must not open the
  // mailbox.
  APP.BIZ.Focus = Object.assign(new BIZBase(), { Name: 'BIZBattle' });
  deliver('S2C_GetMail', { mails: [mail(1), mail(2, { is_deal: true })] });
  APP.BIZ.Focus = null;
  expect(open, 'over a battle').toHaveBeenCalledTimes(1);
  expect(state()).toEqual([[1, 2], true]);
  mails.ReplaceInfo(mail(1, { is_deal: true }));
  expect(state()).toEqual([[1, 2], false]);
  mails.ReplaceInfo(mail(3));
  // Neither unknown id has an effect: 3 isn't added by the replacement, and 9 is ignored here.
  mails.DeteleMail([1, 9]);
  expect(state()).toEqual([[2], false]);
  // The server leaves an empty list out.
  deliver('S2C_GetMail', {});
  expect(state()).toEqual([[], false]);
});

test('new mails are announced by the flag alone, or with the whole list', () => {
  deliver('S2C_MailFlag', { flag: 0, new_mail: true });
  expect(state()).toEqual([[], true]);
  deliver('S2C_MailFlag', { flag: 1, mails: [mail(1, { is_deal: true })] });
  expect(state()).toEqual([[1], false]);
  // Without mails the flag alone counts, although the one mail held is dealt with. With mails, as
  // above, it is worked out from the list.
  deliver('S2C_MailFlag', { flag: 1 });
  expect(state()).toEqual([[1], true]);
  deliver('S2C_MailFlag', {});
  expect(state()).toEqual([[1], false]);
});

test('a mail without a table row is skipped', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  mails.AddNewMail([mail(1, { mid: 77 }), mail(2)]);
  expect([state()[0], error.mock.calls.length]).toEqual([[2], 1]);
});

test('no request is sent if nothing can be claimed or deleted', () => {
  // Mail 1 is unread but has no goods, and the goods of mail 2 are already claimed. Once mail 2 is
  // gone, no read mail is left to delete.
  mails.AddNewMail([mail(1), mail(2, { is_deal: true, awards: [{ type: 15, value: 999998, size: 5 }] })]);
  mails.GetAllMailAnnex();
  mails.DeteleMail([2]);
  mails.DeteleAllReadedMail();
  expect(toasts).toEqual(['没有邮件可领取!', '当前暂无可删除邮件!']);
});

test('placeholders are filled, and markup in players’ texts is escaped', () => {
  const contents = [{ key: 'content', value: '<size=90>a' }, { key: 'content', value: 'b' }, { key: 'x' }];
  const read = (more: Plain<Mail>) => {
    mails.AddNewMail([mail(1, { mid: FREE_TEXT, contents, ...more })]);
    const [letter] = mails.GetMailList();
    return [letter!.getContents(), letter!.getTitle()];
  };
  expect(read({})).toEqual(['<size=90>a', '#title#']);
  // A `$&` would insert the matched placeholder if it were used as a plain replacement string, so
  // it must come out unchanged.
  expect(read({ sender_id: 5, title: [{ key: 'title', value: '$&' }] })).toEqual(['＜size=90>a', '$&']);
});
