/*
 * Follows mails from arrival to deletion: claiming, the limit of the mailbox and expiry. Mails are
 * put in directly with `sendMail`, then read, claimed and deleted by requests. Each test has a new
 * player, whose welcome mail is the first letter and counts in the expected numbers until it is
 * deleted.
 */
import { beforeEach, expect, test } from 'vitest';
import { coins, item } from '../../content/tables/ids.ts';
import type { Mail } from '../../src/codec/index.ts';
import { TestPlayer } from '../testing.ts';
import type { Plain } from '../wire/bodies.ts';
import { count } from './goods.ts';
import { sendMail, UNCLAIMED_MAIL } from './mail.ts';

const NOTE = 1003;

let client: TestPlayer;
beforeEach(() => {
  client = new TestPlayer();
});

/** All but those that each midnight brings for unclaimed rewards. */
const letters = () =>
  ((client.ask('C2S_GetMail', {}).mails ?? []) as Plain<Mail>[]).filter(({ mid }) => mid !== UNCLAIMED_MAIL);
/**
 * The checks below expect [true] and later just [false], so `heard` no longer holds the first flag
 * by then.
 */
const flags = () =>
  client.heard.flatMap(({ name, body }) => (name === 'S2C_MailFlag' ? [body.new_mail] : []));

test('a new player has a welcome mail, whose goods can be claimed once', () => {
  expect(flags()).toEqual([true]);
  const [welcome] = letters();
  expect(welcome).toMatchObject({ mid: 101, is_deal: false });
  const before = count(client.player, item.diamonds);
  expect(() => client.ask('C2S_DelMail', { id: [welcome!.id!] })).toThrow('code 1004');
  expect(client.ask('C2S_DealMail', { id: welcome!.id! })).toMatchObject({
    del: false,
    mail: {
      is_deal: true,
      awards: [
        { value: item.diamonds, size: 100 },
        { value: item.coins, size: 1000 },
      ],
    },
  });
  expect(flags()).toEqual([false]);
  expect(count(client.player, item.diamonds)).toBe(before + 100);
  expect(() => client.ask('C2S_DealMail', { id: welcome!.id! })).toThrow('code 1013');
  // Id 77 belongs to no mail. It is passed over because another id matches, and the reply names
  // only what was deleted.
  expect(client.ask('C2S_DelMail', { id: [welcome!.id!, 77] })).toMatchObject({ id: [welcome!.id] });
  expect(letters()).toEqual([]);
});

test('all goods are claimed at once; mails without goods stay unread', () => {
  client.world.act(() => {
    sendMail(client.player, NOTE, { content: 'a' });
    sendMail(client.player, NOTE, { content: 'b' }, [coins(5)]);
  });
  const reply = client.ask('C2S_OneKeyMail', {});
  expect(reply.mails).toHaveLength(2);
  // 1000 coins from the welcome mail and 5 from the second note, added up in one entry.
  expect(reply.awards).toContainEqual({ type: 15, value: item.coins, size: 1005 });
  expect(letters().map(({ is_deal }) => is_deal)).toEqual([true, false, true]);
  expect(() => client.ask('C2S_OneKeyMail', {})).toThrow('code 1014');
});

test('a full mailbox deletes read mails first, then those without goods, and never unclaimed goods', () => {
  client.ask('C2S_OneKeyMail', {});
  // With the claimed welcome mail these make 101, one too many. The welcome mail goes, being the
  // only read one, and the mail with 7 coins becomes the first.
  client.world.act(() => {
    sendMail(client.player, NOTE, {}, [coins(7)]);
    sendMail(client.player, NOTE, { content: 'old' });
    for (let i = 0; i < 98; i++) sendMail(client.player, NOTE, {}, [coins(1)]);
  });
  const first = () => letters()[0]!;
  expect([letters().length, first().awards![0]!.size]).toEqual([100, 7]);
  client.world.act(() => {
    // The first of these pushes out 'old', the last mail without goods. The other four find
    // nothing that may be deleted, so the mailbox grows to 104.
    for (let i = 0; i < 5; i++) sendMail(client.player, NOTE, {}, [coins(1)]);
  });
  expect([letters().length, first().awards![0]!.size]).toEqual([104, 7]);
  // Now the 104 are read, so one more mail makes 105 and the five oldest are deleted.
  client.ask('C2S_OneKeyMail', {});
  client.world.act(() => sendMail(client.player, NOTE));
  expect(letters().length).toBe(100);
});

test('mails expire, sooner once they were read', () => {
  const { clock } = client.world;
  // Mails expire only when the server notices that time has passed, hence the keep-alive before
  // counting.
  const after = (days: number) => {
    clock.set(new Date((clock.now() + days * 86_400) * 1000));
    client.ask('C2S_KeepAlive', {});
    return letters().length;
  };
  client.world.act(() => sendMail(client.player, NOTE));
  client.ask('C2S_OneKeyMail', {});
  // The steps add up to days 6, 8, 29 and 31. The claimed welcome mail is gone by day 8, the
  // unread note by day 31.
  expect([after(6), after(2), after(21), after(2)]).toEqual([2, 1, 1, 0]);
});
