/*
 * Plays through the base's screens as a player would: each test taps nodes found by their paths,
 * lets time pass and reads what is on screen. A fresh game at level 60 starts before every test,
 * with the base already open. Tests prepare a situation either by changing the client's records in
 * `APP.DATA` directly or by acting on the server's world, and then check that the screens follow.
 */
import { afterEach, beforeEach, expect, it, type MockInstance, vi } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { addDamage } from '../../server/features/people/boss-damage.ts';
import { progress } from '../../server/features/tasks.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { find, textOf } from '../../test/game/on-screen.ts';
import { BattleType } from '../core/enums/game.ts';
import { TaskTarget } from '../core/enums/task-target.ts';
import { pass, tap, until } from '../engine/testing.ts';
import { APP, ItemIDEnum, Label, List, ResTablesConfig, resourceManager, ScrollView } from '../ui/index.ts';
import { secondsUntil } from './seconds-until.ts';

/** Seconds until toasts have gone. */
const SAID = 1.5;

let game: HomeGame;
let ask: MockInstance<typeof APP.DIALOG.ShowMsg>;

beforeEach(async () => {
  game = await HomeGame.start({ level: 60 });
  await until(resourceManager.resPrefabHome.load());
  // Replaces the dialog with a stub that does nothing, so a question never covers the screen and
  // its text and number of calls can be checked.
  ask = vi.spyOn(APP.DIALOG, 'ShowMsg').mockImplementation(() => {});
  APP.BIZ.Active('BIZBases');
  await pass(POPPED);
});
afterEach(() => {
  vi.restoreAllMocks();
});

it.each([
  [18, 3600],
  [6, 13 * 3600],
  [17, 86_400],
])('counts the seconds until %i o’clock', (hour, left) => {
  // The start is 17:00. Six o'clock has passed, so it is 7 hours to midnight plus 6, thus 13. The
  // hour that has just struck counts as a whole day, not as 0.
  expect(secondsUntil(new Date(2027, 0, 1, 17), hour)).toBe(left);
});

it('shows the player’s own costume and mech in the village', async () => {
  // A figure's node is named after its skin id, which is why the ids are compared as strings.
  const figures = () => ['hero', 'mech'].map((name) => find(`UIBases/town/folk/${name}`).children[0]?.name);
  const { PetData, Core } = APP.DATA;
  expect(figures()).toEqual([PetData.GetRoleCurSkinId(), Core.GetCoreCurSkinId()].map(String));
  Object.assign(PetData.GetCharacter()!, { skinId: 905020 });
  Core.UpdateCoreSkin({ skinId: item.core + 1 } as Parameters<typeof Core.UpdateCoreSkin>[0]);
  // The records were changed without an event, so the screen is activated again to make it read
  // them.
  APP.BIZ.Active('BIZBases');
  await pass(POPPED);
  expect(figures()).toEqual(['905020', String(item.core + 1)]);
});

it('sells further challenges once the free ones are used, up to the daily limit', async () => {
  // This is the record that the screen itself reads, so changing it below sets the state for the
  // next tap.
  const record = APP.DATA.Stage.Stage.get(BattleType.FreeMode)!;
  const button = 'actScroll/layout/freeMode/btnChallenge';
  await tap(find('UIBases/root/btnAdventure'));
  await pass(POPPED);
  expect(textOf('UIAdventure/actScroll/layout/freeMode/challengeTime')).toBe('剩余次数:2/2');
  // Both free challenges are used and none was bought: 2 + 0 - 2 leaves 0, so the tap must ask for
  // a purchase.
  record.num = 2;
  await tap(find(`UIAdventure/${button}`));
  await pass(POPPED);
  expect(ask).toHaveBeenCalledWith(0, '是否花费钻石x50购买一次挑战次数？', expect.any(Function));
  // 2 free + 2 bought - 4 used leaves 0 again, but now the daily limit is reached. The dialog's
  // count stays at 1, and no battle starts.
  Object.assign(record, { num: 4, buyNum: 2 });
  await tap(find(`UIAdventure/${button}`));
  await pass(SAID);
  expect([ask.mock.calls.length, APP.BIZ.Focus!.Name]).toEqual([1, 'BIZBases']);

  // One more was bought with a month card that has ended since.
  record.buyNum = 3;
  // 2 + 3 - 4 leaves 1. A challenge that is left may be fought even though 4 were used, because
  // `take` looks at what is left before it looks at the limit.
  await tap(find(`UIAdventure/${button}`));
  await pass(SAID);
  expect(APP.BIZ.Focus!.Name).toBe('BIZBattle');
});

it('opens the battle modes where the player had scrolled before a battle, and otherwise from the top', async () => {
  const scroll = () => find('UIAdventure/actScroll').getComponent(ScrollView)!;
  await tap(find('UIBases/root/btnAdventure'));
  await pass(POPPED);
  scroll().scrollToBottom();
  const { offsetY } = scroll();
  // Without this the comparison after the battle would prove nothing, as an unscrolled list is at
  // 0 anyway.
  expect(offsetY).toBeGreaterThan(0);
  await tap(find('UIAdventure/actScroll/layout/mutation/btnChallenge'));
  await pass(SAID);
  expect(APP.BIZ.Focus!.Name).toBe('BIZBattle');
  APP.BIZ.FallBack();
  await pass(POPPED);
  expect(scroll().offsetY).toBe(offsetY);
  // Leaving by the back button, unlike leaving for a battle, must forget the position.
  await tap(find('UIAdventure/BottomBack/bg/CommonBack'));
  await pass(POPPED);
  await tap(find('UIBases/root/btnAdventure'));
  await pass(POPPED);
  expect(scroll().offsetY).toBe(0);
});

it('gives the waiting meals, and shows the time until the next one', async () => {
  APP.DATA.Energy.CollectEnergy = [];
  await tap(find('UIBases/root/btnCanteen'));
  await pass(POPPED);
  // With no meals stored, the first row is the one with the timer. It is looked up anew on each
  // call.
  const row = () => find('UICanteen/content/list').getComponent(List)!.content!.children[0]!;
  const left = () => row().find('timer/time')!.getComponent(Label)!.text;
  const before = left();
  expect(before).toMatch(/^\d\d:\d\d:\d\d$/);
  await pass(1);
  expect(left()).not.toBe(before);
  expect(find('UICanteen/BottomBack/bg/btnGetAll').active).toBe(false);
});

it('shows monsters by kind, and rewards the first kill of each', async () => {
  const [monster] = Object.values(ResTablesConfig.Ins.getTableByName('TablePet')).filter(
    ({ monsterType }) => monsterType === 1,
  );
  // The kill is recorded on the server before the list is opened, so the reward is already waiting
  // when it appears.
  game.world.act(() => progress(game.player, TaskTarget.Kill, monster!.id));
  await tap(find('UIBases/root/btnMonster'));
  await pass(POPPED);
  const cell = () => find('UIMonsterIllust/content/list').getComponent(List)!.content!.children[0]!;
  const isRed = () => [
    cell().find('red')!.active,
    find('UIMonsterIllust/content/tapRoot/tap0/redDot').active,
  ];
  const before = APP.DATA.ItemBag.GetCount(ItemIDEnum.DIAMOND);
  expect(isRed()).toEqual([true, true]);
  const names: string[] = [];
  // Ends on tab 0, where the killed monster is listed, so that the tap below hits its cell. The
  // differing names show that the tabs list different monsters.
  for (const tab of [1, 0]) {
    await tap(find(`UIMonsterIllust/content/tapRoot/tap${tab}`));
    names.push(cell().find('monsterName')!.getComponent(Label)!.text);
  }
  expect(names[0]).not.toBe(names[1]);
  await tap(cell());
  await pass(POPPED);
  expect(APP.DATA.ItemBag.GetCount(ItemIDEnum.DIAMOND)).toBeGreaterThan(before);
  expect(isRed()).toEqual([false, false]);
});

// The hub normally requests the ranking beforehand. Here nothing has, so the damage can appear
// only if the screen's own opening brings it.
it('requests the world boss ranking also when opened without the hub', async () => {
  game.world.act(() => addDamage(game.player, BattleType.WorldBoss, 5000));
  await game.popUp('BIZWorldBoss');
  expect(textOf('UIWorldBoss/down/bg/damage')).toBe('造成伤害: 5000');
});

it("shows the world boss's opening and the player's place of the day while the hub is open", async () => {
  const at = async (time: string) => {
    game.world.clock.set(time);
    // Its reply carries the new time.
    await game.ask('C2S_GetFriendList', {});
  };
  const card = 'UIAdventure/actScroll/layout/worldBoss';
  const state = () => [textOf(`${card}/stage/text`), find(`${card}/btnChallenge/red`).active];
  // So much damage that the place is surely among those told as a number, which the pattern below
  // requires.
  game.world.act(() => addDamage(game.player, BattleType.WorldBoss, 1e9));
  await at('2027-01-05T16:59:58');
  await tap(find('UIBases/root/btnAdventure'));
  await pass(POPPED);
  const place = expect.stringMatching(/^第\d+名$/);
  expect(state()).toEqual([place, false]);
  // Crosses 17:00, when the boss opens. The hub stays open, so the card has to change by itself.
  await pass(3);
  expect(state()).toEqual([place, true]);
  await at('2027-01-05T23:59:58');
  // Crosses midnight: the day's place is gone and the boss is closed again.
  await pass(4);
  expect(state()).toEqual(['暂无排名', false]);
});
