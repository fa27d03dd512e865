/*
 * Runs the marquee of notices inside a started home screen. Notices go in through the manager or
 * the chat, `pass` moves the time on, and the helpers read the text and visibility back from the
 * nodes on screen. One manager serves the tests, so those that end with a line still showing have
 * to clear it themselves.
 */
import { beforeEach, expect, it } from 'vitest';
import { HomeGame } from '../../test/game/home-game.ts';
import { APP } from '../core/app.ts';
import { ChatManager } from '../data/social/chat-manager.ts';
import { RaceLampManager } from '../data/social/race-lamp-manager.ts';
import { pass } from '../engine/testing.ts';
import { RichText } from '../engine/text/rich-text.ts';

/**
 * Distance that a line covers per second. A label 250 wide is gone after (750 + 250) / 200 = 5
 * seconds, to which `leave` adds 0.05.
 */
const SPEED = 200;
const lamp = RaceLampManager.getInstance();

const label = () => APP.GUI.Search('UIRaceLamp', 'content/lampLab')!;
/**
 * Removes colour tags, but not a name's own bracket, which has been turned into the full-width
 * `＜`.
 */
const shown = () => label().getComponent(RichText)!.text.replace(/<.*?>/g, '');
const isSeen = () => APP.GUI.Search('UIRaceLamp', 'content')!.active;
const tell = (name: string) => lamp.initAndShow({ id: 101, nkv: [{ key: 'name', value: name }] });
/** Waits until the running line has left the screen. */
const leave = () => pass((750 + label().width) / SPEED + 0.05);

beforeEach(async () => {
  await HomeGame.start();
  APP.BIZ.Active('BIZHome');
});

it('shows one line after the other as plain text, and closes after the last', async () => {
  // This notice adds no line: the first text seen comes from the next one.
  lamp.initAndShow({ id: 77 });
  tell('<size=9>');
  tell('阿狸');
  await pass(0.1);
  expect([shown(), label().x > 0]).toEqual([expect.stringMatching(/^恭喜！＜size=9>开启/), true]);
  await leave();
  expect(shown()).toMatch(/^恭喜！阿狸开启/);
  await leave();
  expect(APP.GUI.Search('UIRaceLamp')).toBeNull();
});

it('pauses for 15 seconds once a line has left, and then starts with lines that name the player', async () => {
  for (const name of ['一', '二', APP.DATA.Role.name]) tell(name);
  await pass(0.1);
  lamp.handShowOnOff(false);
  // Switching off doesn't cut the running line short. It stays until it has left.
  expect([isSeen(), shown()]).toEqual([true, expect.stringContaining('一')]);
  // 14 and 1.1 seconds lie on either side of the 15-second pause.
  await pass(14);
  expect(isSeen()).toBe(false);
  await pass(1.1);
  // The player's own line has overtaken '二', which was added before it.
  expect([isSeen(), shown()]).toEqual([true, expect.stringContaining(APP.DATA.Role.name)]);
  lamp.clearData();
});

it('can be switched off before its first line shows', async () => {
  tell('阿狸');
  lamp.handShowOnOff(false);
  await pass(14);
  expect(isSeen()).toBe(false);
  await pass(1.1);
  expect([isSeen(), shown()]).toEqual([true, expect.stringContaining('阿狸')]);
  lamp.clearData();
});

it("announces the player's own prize after he has seen it, and those of others at once", async () => {
  const announce = (value: string) =>
    ChatManager.getInstance().addRaceLamp({ notice: { id: 101, nkv: [{ key: 'name', value }] } }, 0);
  // The player's own line is still held back after 4.9 seconds. The other player's shows within
  // 0.05 more, and the own one follows as soon as that has left.
  announce(APP.DATA.Role.name);
  await pass(4.9);
  expect(APP.GUI.Search('UIRaceLamp')).toBeNull();
  announce('阿狸');
  await pass(0.05);
  expect(shown()).toContain('阿狸');
  await leave();
  expect(shown()).toContain(APP.DATA.Role.name);
  lamp.clearData();
});
