/*
 * Runs the profile pop-up against a game with a server in the same process. The tests cover gift
 * codes, live updates of level and power, the stage label that waits for a reply, and picking the
 * current server. Messages to the player are read from a spy on `Show_AutoClose`, and `shown`
 * returns the latest one.
 */
import { afterEach, beforeEach, expect, it, type MockInstance, vi } from 'vitest';
import { diamonds } from '../../content/tables/ids.ts';
import { resultOf } from '../../server/features/battle/results.ts';
import { users } from '../../server/features/user.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { textsOf, within } from '../../test/game/on-screen.ts';
import { APP } from '../core/app.ts';
import { EventManager } from '../core/events/event-manager.ts';
import { EventType } from '../core/events/event-type.ts';
import { EditBox } from '../engine/controls/edit-box.ts';
import { pass, tap } from '../engine/testing.ts';
import { Label } from '../engine/text/label.ts';
import { SDKHandle } from '../net/login/sdk-handle.ts';
import { serverVo3 } from '../net/login/server-record.ts';

const { find } = within('UISettings/content');

let game: HomeGame;
let toast: MockInstance;
const shown = () => toast.mock.lastCall?.[0];

beforeEach(async () => {
  game = await HomeGame.start();
  game.give(diamonds(200));
  await game.popUp('BIZSettings');
  toast = vi.spyOn(APP.Tips, 'Show_AutoClose');
});
// The spy sits on the shared `APP.Tips`, so it would otherwise stay in place for the next test.
afterEach(() => {
  vi.restoreAllMocks();
});

it('redeems a gift code, and keeps the text of a refused one', async () => {
  const input = find('cdk/cdkInput').getComponent(EditBox)!;
  const redeem = async (code: string) => {
    input.text = code;
    await tap(find('cdk/btnGet'));
    await pass(POPPED);
  };
  // An empty code is refused on the spot: the message appears, and no request goes out.
  await redeem('');
  expect([shown(), game.sent.some(({ name }) => name === 'C2S_GetAwardsCode')]).toEqual([
    '兑换码不能为空',
    false,
  ]);
  // The server refuses this code. The field is cleared only in the handler of a successful reply,
  // so the text stays for correcting.
  await redeem('SHOUCHENG777');
  expect(input.text).toBe('SHOUCHENG777');
  const before = APP.DATA.Role.diamond;
  await redeem('SHOUCHENG666');
  expect([input.text, APP.DATA.Role.diamond]).toEqual(['', before + 200]);
  expect(APP.GUI.Search('UIGetItemNew')).not.toBeNull();
});

it('shows a new level and new power at once', async () => {
  game.world.act(() => Object.assign(users.of(game.player), { level: 30, exp: 7 }));
  await game.until(() => APP.DATA.Role.level === 30);
  // Power is written straight into the client's data, so the event has to be triggered by hand to
  // redraw the pop-up.
  APP.DATA.PetData.GetCharacter()!.power = 12_345;
  EventManager.TriggerListener(EventType.OnUserCapChange);
  const texts = textsOf(APP.GUI.Search('UISettings')!).join();
  // The texts are joined in order: level 30, then 7 out of the needed experience, then the power.
  expect(texts).toMatch(/30.*\b7\/\d+.*12345/);
});

it('shows the highest won stage as soon as it is known', async () => {
  const chapter = () => find('chapterProgress/chapter').getComponent(Label)!.text;
  APP.BIZ.BranchClose(APP.BIZ.GetBranch('BIZSettings')!);
  resultOf(game.player, 1020).hpRate = 50;
  // Drops the known stages, so that reopening the pop-up has to ask for them again. With replies
  // delayed by one second, the label is empty first and filled afterwards.
  APP.DATA.Stage.forgetDetails();
  game.delay = 1;
  await game.popUp('BIZSettings');
  expect(chapter()).toBe('');
  await pass(1);
  expect(chapter()).toContain('这次狼真的来了');
});

it('stays signed in when the player picks the same server', () => {
  const server = serverVo3.CreateVoByData({
    GwIp: 'home',
    GwPort: 1,
    ServerName: '晨',
    ServerId: 7,
    ServerNum: 1,
  });
  SDKHandle.curServer = server;
  EventManager.TriggerListener(EventType.SERVER_DATA_UPDATA, server);
  // Being still in the game shows that the sign-out steps were skipped.
  expect([shown(), APP.DATA.IsInGame]).toEqual(['已在该服务器中', true]);
});
