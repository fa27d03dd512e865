/*
 * Drives the renaming dialog as a player would, by typing and tapping, against a game server that
 * runs within the test. Results are read on both sides: the name or diamonds that the client
 * holds, and the server's own record of the user. The cases differ in who counts the earlier
 * renamings, the server or this device, and in what is renamed, the player or the guild.
 */
import { afterEach, beforeEach, expect, it, type MockInstance, vi } from 'vitest';
import { diamonds } from '../../content/tables/ids.ts';
import { users } from '../../server/features/user.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { within } from '../../test/game/on-screen.ts';
import { APP } from '../core/app.ts';
import { RenameType } from '../core/enums/rename-type.ts';
import { GangManager } from '../data/guild/gang-manager.ts';
import { Button } from '../engine/controls/button.ts';
import { EditBox } from '../engine/controls/edit-box.ts';
import { pass, tap } from '../engine/testing.ts';

let game: HomeGame;
let toast: MockInstance;

const { find } = within('UIRename/content');
const write = (name: string) => find('inputName').getComponent(EditBox)!.type(name);
const canConfirm = () => find('btnSure').getComponent(Button)!.interactable;
/**
 * The tap only sends the request. The wait gives the answer time to arrive before a test reads
 * names or toasts.
 */
const confirm = async () => {
  await tap(find('btnSure'));
  await pass(POPPED);
};

beforeEach(async () => {
  game = await HomeGame.start({ level: 40 });
  // Replaced by a function that does nothing, so that the tests can count the messages and read
  // their text.
  toast = vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(() => {});
});
// Without this, the spy on `APP.Tips` would carry its calls over into the next test.
afterEach(() => {
  vi.restoreAllMocks();
});

it('renames the player, the first time for free', async () => {
  await game.popUp('BIZRename');
  const free = () => find('firstChange').active;
  // The button is disabled until something has been typed, and again once the field is emptied.
  expect([free(), canConfirm()]).toEqual([true, false]);
  write('');
  expect(canConfirm()).toBe(false);
  write('阿 狸');
  await confirm();
  // The space makes the name invalid: one message appears, and client and server still agree on
  // the name.
  expect([toast.mock.calls.length, APP.DATA.Role.name]).toEqual([1, users.of(game.player).name]);
  write('阿狸');
  await confirm();
  expect([APP.DATA.Role.name, users.of(game.player).name]).toEqual(['阿狸', '阿狸']);

  await game.popUp('BIZRename');
  expect(free()).toBe(false);
  write('小满');
  await confirm();
  // The second renaming has a price that this player can't pay. The message names the diamonds,
  // and the earlier name stays.
  expect([toast.mock.lastCall![0], APP.DATA.Role.name]).toEqual([expect.stringContaining('钻石'), '阿狸']);
});

it('costs diamonds if the first renaming was made on another device', async () => {
  // Goes to the server without the dialog, so this device keeps no record of the renaming and the
  // dialog must rely on the server's count.
  await game.ask('C2S_ChangeRoleName', { name: '阿狸' });
  await game.popUp('BIZRename');
  expect([find('firstChange').active, find('costInfo').active]).toEqual([false, true]);
});

it("uses this device's record if the server sends no count", async () => {
  const isFree = async () => {
    // Stands for an answer without a count. It is cleared before each opening, because otherwise
    // the renaming in between could leave a number here and the device's record would not be
    // consulted.
    APP.DATA.Role.renamings = null;
    await game.popUp('BIZRename');
    return find('firstChange').active;
  };
  expect(await isFree()).toBe(true);
  write('阿狸');
  await confirm();
  expect(await isFree()).toBe(false);
});

it('renames the guild for diamonds', async () => {
  game.give(diamonds(2000));
  await game.ask('C2S_CreateGuild', { guild_name: '晨光', declaration: '来吧', isCheck: true });
  await game.done((done) => GangManager.getInstance().C2S_QueryGuildMall(done));
  await game.popUp('BIZRename', RenameType.Guild);
  expect(find('inputName').getComponent(EditBox)!.text).toBe('晨光');
  // Read after the guild was founded, so that the difference of 100 is the price of the renaming
  // alone.
  const purse = APP.DATA.Role.diamond;
  write('夜光');
  await confirm();
  expect([GangManager.getInstance().getMyGuildVo()!.name, purse - APP.DATA.Role.diamond]).toEqual([
    '夜光',
    100,
  ]);
});
