/*
 * Works the team screens with taps and drags and compares three views of the same team: the cards
 * on the board, the client's team data and the server's line-up. Moves show on the board before
 * their replies arrive, so several tests delay or refuse replies to see that the board neither
 * jumps back nor keeps a move the server turned down. Cards are given on the server first, and the
 * screen is opened after that.
 */
import { beforeEach, expect, test } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { equipment } from '../../server/card-game/belongings.ts';
import { playerLineUp } from '../../server/card-game/fights.ts';
import { gain } from '../../server/card-game/goods.ts';
import { lineup, teamsOf } from '../../server/card-game/teams.ts';
import { Code } from '../../server/game/refusal.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { centerOf } from '../../src/engine/input/hit-test.ts';
import { touches } from '../../src/engine/input/touches.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { pass, tap } from '../../src/engine/testing.ts';
import { EditBox } from '../../src/ui/index.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, press, textOf } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

const BOARD = 'UITeam/content/field/board';
const { MAIN_TEAM } = TeamType;

let game: HomeGame;
beforeEach(async () => {
  game = await CardGame.start();
});

const power = () => Number(textOf('UITeam/content/power/numbers/now'));
/**
 * Places count from 1 here and on the server, but from 0 in the names of the nodes: spot(1) finds
 * place0.
 */
const spot = (number: number) => find(`${BOARD}/place${number - 1}`);
/**
 * Names in the order of the places, with an empty string where no card stands.
 */
const whoStands = () =>
  [1, 2, 3, 4, 5, 6].map((number) => {
    const card = spot(number).find('card')!;
    return card.active ? textOf(card.find('name')!) : '';
  });

/** Gives the player some cards, and the level that opens all six places. */
async function begin(count: number): Promise<void> {
  const cards = CharacterConfig.rows().slice(0, count);
  game.world.act(() =>
    gain(game.player, [[item.experience, 15_000], ...cards.map(({ ID }) => [ID, 1] as const)]),
  );
  // Lets the new cards and the level reach the client before the screen is opened.
  await pass(0.2);
  APP.BIZ.Active('BIZTeam');
  await pass(POPPED);
}

/**
 * Moves one finger from the middle of a node to the middle of another, with a stop halfway. The
 * wait at the end is shorter than the delays some tests set, so a second drag can begin before the
 * first is answered.
 */
async function drag(from: Node, to: Node): Promise<void> {
  const [start, end] = [centerOf(from), centerOf(to)];
  touches.start(1, start.x, start.y);
  touches.move(1, (start.x + end.x) / 2, (start.y + end.y) / 2);
  touches.move(1, end.x, end.y);
  touches.end(1, end.x, end.y);
  await pass(0.5);
}

test('one tap fills the team with the strongest cards; dragging swaps two, and a refused swap is undone', async () => {
  await begin(9);
  await press('UITeam/content/shelf/btnMain');
  await pass(1);
  // Taken from the server before the drag, to show later that a swap of places leaves the line-up
  // itself as it was.
  const team = lineup(game.player);
  expect(new Set(team).size).toBe(6);
  expect(power()).toBe(APP.DATA.Team.GetCE());
  const names = whoStands();
  await drag(spot(2), spot(6));
  // Places 2 and 6 trade: the second name goes last and the sixth comes second.
  const moved = [names[0], names[5], names[2], names[3], names[4], names[1]];
  expect(whoStands()).toEqual(moved);
  // A fight has to follow the formation too: whoever fights at position 2 is now the sixth card of
  // the line-up.
  const { fighters } = playerLineUp(game.player, MAIN_TEAM, 1);
  expect(fighters.find(({ pos }) => pos === 2)!.id).toBe(team[5]);
  // The cards keep their places and equipment
  expect(lineup(game.player)).toEqual(team);
  expect(teamsOf(game.player, MAIN_TEAM).teams[0]!.formation).toEqual([1, 6, 3, 4, 5, 2]);

  // The server turns the next swap down, so the board must return to the order before this drag,
  // not to the very first one.
  game.refusing.set('cultivate.C2S_KnightTeamDeploy', Code.NOT_YET);
  await drag(spot(1), spot(4));
  expect(whoStands()).toEqual(moved);
});

test('two quick moves show at once and stay while their replies arrive', async () => {
  await begin(9);
  await press('UITeam/content/shelf/btnMain');
  await pass(1);
  const [a, b, c, d, e, f] = whoStands();
  game.delay = 2;
  await drag(spot(2), spot(6));
  await drag(spot(1), spot(4));
  // Looks every half second for four seconds, longer than the delay, so the replies come in while
  // it watches. The reply to the first move arrives after the second was made and must not undo it
  // on the board.
  for (let seconds = 0; seconds < 4; seconds += 0.5) {
    expect(whoStands()).toEqual([d, f, c, a, e, b]);
    await pass(0.5);
  }
  expect(teamsOf(game.player, MAIN_TEAM).teams[0]!.formation).toEqual([4, 6, 3, 1, 5, 2]);

  // A reply leaves a card in the player's hand
  await drag(spot(2), spot(3));
  // The finger holds the card of place 1 over place 4 for three seconds, in which the reply to the
  // previous drag arrives. Letting go must still swap the two: from d c f a e b to a c f d e b.
  const [start, end] = [centerOf(spot(1)), centerOf(spot(4))];
  touches.start(1, start.x, start.y);
  touches.move(1, end.x, end.y);
  await pass(3);
  touches.end(1, end.x, end.y);
  await pass(0.5);
  expect(whoStands()).toEqual([a, c, f, d, e, b]);
});

test('a tap on a place chooses or replaces its card', async () => {
  await begin(3);
  await press(spot(1).find('empty')!);
  // Looked up anew at each call, as the list is filled again for the second choice and then begins
  // with another card.
  const choice = () => find('UISelectLineUp/content/selectScroll/view/content').children[0]!;
  const first = textOf(choice().find('card/name')!);
  await press(choice());
  expect(whoStands()[0]).toBe(first);
  await press(spot(1).find('card')!);
  await press('UITeam/content/shelf/btnSide');
  const other = textOf(choice().find('card/name')!);
  await press(choice());
  expect([other === first, whoStands()[0]]).toEqual([false, other]);
  expect(textOf('UITeam/content/below/RootDetailInfo/TapCardInfo/hello/text')).toBe(other);
});

test('only a card can be dragged to another place', async () => {
  await begin(1);
  // No card has been put on place 2, so this drag must not send a request at all.
  await drag(spot(2), spot(1));
  expect(game.sent.filter(({ name }) => String(name) === 'cultivate.C2S_KnightTeamDeploy')).toEqual([]);
});

test('the first of two quick taps chooses the card', async () => {
  await begin(3);
  await press(spot(1).find('empty')!);
  // Both nodes are taken before the first tap. The wait of two seconds outlasts the delay, so the
  // second tap has had its chance to replace the card when the board and the server are compared.
  const choices = find('UISelectLineUp/content/selectScroll/view/content').children;
  const first = textOf(choices[0]!.find('card/name')!);
  game.delay = 0.5;
  for (const choice of choices.slice(0, 2)) await tap(choice);
  await pass(2);
  expect(whoStands()[0]).toBe(first);
  const [card] = lineup(game.player);
  expect(CharacterConfig.Get(card!)!.name).toBe(first);
});

test('a team can be renamed, and a second one filled and made the active one', async () => {
  await begin(9);
  await press('UITeam/content/shelf/btnMain');
  await press('UITeam/content/ribbon');
  find('UICommonRename/content/inputName').getComponent(EditBox)!.text = '不想起床';
  await press('UICommonRename/content/btnOK');
  expect(textOf('UITeam/content/ribbon/teamName')).toBe('不想起床');

  await press('UITeam/content/shelf/btnSide');
  // Found again for each press, since filling the team may redraw the list. Index 1 is team 2, as
  // teams count from 1.
  const second = () => find('UITeamSetting/content/loop/view/content').children[1]!;
  await press(second().find('team/btnFill')!);
  await press(second().find('team/btnFight')!);
  await press('UITeamSetting/content/btnClose');
  expect(APP.DATA.Team.GetTeamOnBattle(MAIN_TEAM)).toBe(2);
  expect(textOf('UITeam/content/ribbon/teamName')).toBe('赖床小队');
});

test('equipment can be moved to another place, one piece or all of it', async () => {
  await begin(9);
  await press('UITeam/content/shelf/btnMain');
  APP.BIZ.Additive('BIZTeamPrepare', MAIN_TEAM, 1);
  await pass(POPPED);
  // The ids of the four pieces at a place, in the order of their parts. Places count from 0 here,
  // parts from 1.
  const worn = (place: number) => {
    const { lineup: cards } = APP.DATA.Team;
    return [1, 2, 3, 4].map((part) => cards[place]!.equipments[part]!.uniqueId);
  };
  const [first, second] = [worn(0), worn(1)];
  const member = (i: number) => find(`UITeamPrepare/content/field/members/member${i}`);
  // part2 is the third piece, as nodes count from 0, so only index 2 is exchanged.
  await drag(member(0).find('set/parts/part2')!, member(1));
  expect([worn(0), worn(1)]).toEqual([
    [first[0], first[1], second[2], first[3]],
    [second[0], second[1], first[2], second[3]],
  ]);
  // The hand takes the whole set along. Place 0 gets all that place 1 wore, including the piece it
  // had received just before, first[2].
  await drag(member(0).find('set/hand')!, member(1));
  expect(worn(0)).toEqual([second[0], second[1], first[2], second[3]]);

  const levels = (i: number) =>
    member(i)
      .find('set/parts')!
      .children.map((part) => textOf(part.find('piece/level')!));
  // Gives the four pieces at place 0 the levels 11 to 14 on the server, so the labels tell which
  // piece went where. The client shows them after the wait and the refresh.
  game.world.act(() => {
    for (const [i, id] of worn(0).entries()) equipment.of(game.player)[id]!.level = 11 + i;
  });
  await pass(1);
  APP.BIZ.Focus!.Refresh();
  const [high, low] = [levels(0), levels(1)];
  game.delay = 2;
  // First the sets change sides, then the first piece goes back: member 0 ends with high[0] and
  // the rest of low, member 1 with low[0] and the rest of high. Both moves must show at once and
  // survive their late replies.
  await drag(member(0).find('set/hand')!, member(1));
  await drag(member(1).find('set/parts/part0')!, member(0));
  for (let seconds = 0; seconds < 4; seconds += 0.5) {
    expect([levels(0), levels(1)]).toEqual([
      [high[0], ...low.slice(1)],
      [low[0], ...high.slice(1)],
    ]);
    await pass(0.5);
  }
});

test('a tie between two cards makes both stronger', async () => {
  await begin(3);
  await press('UITeam/content/shelf/btnMain');
  await pass(1);
  const before = power();
  const [bond] = find('UITeam/content/below/bonds/view/content').children;
  // The same node is read before and after the press, so its text has to change in place.
  expect(textOf(bond!.find('text')!)).toBe('点一下，结成搭档：攻击+ 12%');
  await press(bond!);
  await pass(1);
  expect(power()).toBeGreaterThan(before);
  expect(textOf(bond!.find('text')!)).toBe('怒气满了一起上，攻击+ 12%');
});
