/*
 * Raises a new player through each level at which functions open, and follows their links just
 * before and just after. One level below, a link must answer with the toast that names the needed
 * level; at the level, the same link must lead to its screen without a toast. Functions that the
 * level-up screen leaves out are collected on the way, and at the end they must match the cards
 * that are still locked in two hubs.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { users } from '../../server/features/user.ts';
import { ResTablesConfig } from '../../src/config/res-tables-config.ts';
import { APP } from '../../src/core/app.ts';
import { FunctionType } from '../../src/core/enums/function-type.ts';
import { ScrollView } from '../../src/engine/controls/scroll-view.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { pass, tap, until } from '../../src/engine/testing.ts';
import { Label } from '../../src/engine/text/label.ts';
import { BIZBase } from '../../src/ui/controller/biz-base.ts';
import { replaceController } from '../../src/ui/controller/registry.ts';
import { View } from '../../src/ui/view/view.ts';
import { HomeGame } from './home-game.ts';

// An empty controller stands in for the battle, so a link that leads there opens it without
// starting a fight.
replaceController('BIZBattle', class extends BIZBase {});

let game: HomeGame;
const toasts: unknown[] = [];
const NOT_THERE_YET = '暂未开放';
/**
 * Functions that no level-up screen announces. Links to them are locked before their level, but their buttons aren't.
 */
const UNANNOUNCED: readonly number[] = [FunctionType.ChangeHead, FunctionType.Friend];
const ELSEWHERE: Record<string, string> = {
  // Players without a guild search for one.
  'BIZBases/BIZGang': 'BIZJoinGang',
  // Arcane skills have no screen of their own.
  '': 'BIZHome',
};

beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  game = await HomeGame.start({ level: 1 });
  // Some functions open only on a server of some days.
  game.world.clock.set('2027-01-20T10:00');
  // Loads the views up front, so the short fixed waits below don't have to cover loading as well.
  for (const { options } of View.all) await until(options.load());
  vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation((text) => void toasts.push(text));
});
beforeEach(() => {
  toasts.length = 0;
});

const functions = () => Object.values(ResTablesConfig.Ins.getTableFunOpen());
const nameOf = (id: number) => APP.moreLanguageMgr.getMoreStr(id);
const textAt = (row: Node, name: string) =>
  [...row.descendants()].find((node) => node.name === name)!.getComponent(Label)!.text;

/**
 * Sets the level on the server alone, then waits until the client has heard of it.
 */
async function reach(level: number): Promise<void> {
  game.world.act(() => {
    users.of(game.player).level = level;
  });
  await game.until(() => APP.DATA.Role.level === level);
}

/** Functions that the level-up screen announces as open. */
async function celebrated(): Promise<string[]> {
  await game.until(() => APP.BIZ.IsAdditived('BIZLevelUp'));
  await pass(0.5);
  const rows = APP.GUI.Search('UILevelUp', 'content/funcInfo/view/content')!.children;
  return rows.filter((row) => textAt(row, 'state') === '已开启').map((row) => textAt(row, 'funcName'));
}

/** Follows a link to a function. Returns the names of the screens that are open then. */
async function follow(id: number): Promise<string[]> {
  // Starts from home with nothing on top, so screens of the link followed before aren't counted.
  APP.BIZ.Active('BIZHome');
  APP.BIZ.Focus!.CloseAllAddtive();
  toasts.length = 0;
  APP.Helper.ConditionHelper.Goto(id);
  await pass(0.5);
  const focus = APP.BIZ.Focus!;
  return [focus, ...focus.activeBranches()].map(({ Name }) => Name);
}

/** Taps the button of each card in a hub. Returns the titles of those that are locked. */
async function shutCards(hub: string): Promise<string[]> {
  const shut: string[] = [];
  // The loop stops at the first index without a card. The hub is opened anew in each round, since
  // a tap may have led to another screen.
  for (let i = 0; ; i++) {
    await game.popUp(hub);
    const scroll = APP.GUI.Search(hub.replace('BIZ', 'UI'), 'actScroll')!;
    const card = scroll.getChild('layout')!.children[i];
    if (!card) return shut;
    // Scrolls the card to where a tap can reach it: a card at y -300 that is 200 high gives the
    // offset 300 - 100 = 200.
    scroll.getComponent(ScrollView)!.scrollToOffset(0, -card.y - card.height / 2);
    await pass(0.1);
    toasts.length = 0;
    await tap(card.getChild('btnChallenge')!);
    if (toasts.includes(NOT_THERE_YET)) shut.push(textAt(card, 'title'));
  }
}

test('each function is locked before its level, then announced and reachable', async () => {
  const levels = new Set(functions().map(({ openLv }) => openLv));
  const untold: string[] = [];
  // Ascending, so the player only ever rises. Level 1 is left out because no level comes before
  // it.
  for (const level of [...levels].filter((each) => each > 1).sort((a, b) => a - b)) {
    const opening = functions().filter(({ openLv }) => openLv === level);
    await reach(level - 1);
    for (const { id } of opening) {
      await follow(id);
      expect([id, toasts]).toEqual([id, [`等级达到${level}级后开启`]]);
    }
    await reach(level);
    const told = await celebrated();
    for (const { id, name, JumpTo } of opening) {
      // Also true for a function that was itself announced, because it shares its link with
      // itself. What remains is neither announced nor covered by an announced function with the
      // same link.
      const isPartOfAnother = opening.some(
        (other) => other.JumpTo === JumpTo && told.includes(nameOf(other.name)),
      );
      if (!isPartOfAnother && !UNANNOUNCED.includes(id)) untold.push(nameOf(name));
      const screen = ELSEWHERE[JumpTo] ?? JumpTo.split('/').at(-1);
      expect([id, await follow(id), toasts]).toEqual([id, expect.arrayContaining([screen]), []]);
    }
  }
  // Runs at the highest of these levels. The order of the names counts as well.
  expect([...(await shutCards('BIZCompetition')), ...(await shutCards('BIZAdventure'))]).toEqual(untold);
});
