/*
 * Collects what a player can get without paying and climbs the tower, sending each action through
 * an `Ask` function. Claims are mostly sent without checking whether they are still due, because a
 * refusal only returns null and changes nothing in the flow. Where a check is cheap, progress is
 * read directly from the server's records of the player.
 */
import { PAGE_OF_BOARD } from '../../content/card-game/tables/sources.ts';
import { doneIn } from '../../server/card-game/events/deeds.ts';
import { count } from '../../server/card-game/goods.ts';
import { chapters } from '../../server/card-game/map/progress.ts';
import { profiles } from '../../server/card-game/player.ts';
import { climbs } from '../../server/card-game/refuge/tower.ts';
import type { Player } from '../../server/world/player.ts';
import { ChapterBox } from '../../src/card-game/rules/chapters.ts';
import { boardIds, boards, request } from '../../src/card-game/rules/events/boards.ts';
import { boxOf, machineIds, machines } from '../../src/card-game/rules/events/machines.ts';
import { stepsOf } from '../../src/card-game/rules/events/steps.ts';
import { FIRST_TOWER, towerStages } from '../../src/card-game/rules/tower.ts';
import type { MachineBoard, RewardBoard } from '../../src/card-game/tables/enums/events.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { FunctionOpenConfig } from '../../src/card-game/tables/stages.ts';
import type { BodyOf, NamedRequest, ReplyTo } from '../../src/card-game/wire/messages.ts';

/** Sends a request as the player. Returns null if the server refuses it. */
export type Ask = <Name extends NamedRequest>(name: Name, body: BodyOf<Name>) => BodyOf<ReplyTo<Name>> | null;

const PARCELS = [1, 2, 3];
const FREE_PACKAGE = 1;
/** Players put coins into a machine only if they own this many times its price. */
const PLENTY = 20;

/**
 * An undefined id counts as closed, so boards without a page are skipped. Reaching exactly the
 * required level is enough.
 */
export const isOpen = (player: Player, id?: FunctionType): boolean =>
  id !== undefined && profiles.of(player).level >= FunctionOpenConfig.Get(id)!.OpenParam1;

/** Claims everything free: map boxes, sign-in rewards, tasks, event rewards and free draws of machines. */
export function claimFreeRewards(player: Player, ask: Ask): void {
  for (const { type, chapter } of Object.values(chapters.of(player))) {
    const { chid } = chapter;
    ask('mainchapter.C2S_OneKeyDrawChapterReward', { type, chid });
    // Each box is a bit of `chapter.reward`; a set bit means that it needs no request.
    for (const box of [ChapterBox.Treasure, ChapterBox.Key])
      if (!(chapter.reward & box)) ask('mainchapter.C2S_DrawChapterBox', { type, chid, box });
  }
  for (const id of PARCELS) ask('useract.C2S_GetCardsAward', { period: 1, id });
  ask('cs.C2S_DailyGiftDraw', {});
  ask('recharge.C2S_BuyPackage', { id: FREE_PACKAGE, isdays: false, count: 1 });
  for (const board of boardIds) if (isOpen(player, PAGE_OF_BOARD[board])) claimSteps(player, board, ask);
  for (const machine of machineIds)
    if (isOpen(player, PAGE_OF_BOARD[machine])) drawFromMachine(player, machine, ask);
}

function claimSteps(player: Player, board: RewardBoard, ask: Ask): void {
  const { period } = boards[board];
  for (const { id, price, deed, needs = 0 } of stepsOf(board)) {
    // Steps with a price are left out, as are deeds not done often enough: 3 of 5 is skipped, 5 of
    // 5 is claimed. A step without a deed is claimed right away.
    if (price || (deed && doneIn(player, deed, period) < needs)) continue;
    const [name, body] = request(board, id);
    ask(name, body as never);
  }
}

function drawFromMachine(player: Player, machine: MachineBoard, ask: Ask): void {
  const { id, ticket, cost, free } = boxOf(machine);
  const { ask: name, daily = 0 } = machines[machine];
  // With `free` 1, `daily` 3 and `cost` 2, the first draw is made regardless of tickets, the other
  // two only while the player holds at least 40.
  for (let i = 0; i < Math.max(free, daily); i++) {
    if (i >= free && count(player, ticket) < PLENTY * cost) return;
    if (!ask(name, { count: 1, awardid: id } as never)) return;
  }
}

/** Climbs until the first defeat or the day's limit of victories. */
export function climbTower(player: Player, ask: Ask): void {
  if (!isOpen(player, FunctionType.Tower)) return;
  const reached = () => climbs.of(player).towers[FIRST_TOWER]?.lastsid ?? 0;
  for (const { ID: sid, BoxDrop } of towerStages(FIRST_TOWER)) {
    // Skips stages already won, which relies on ids rising in climbing order.
    if (sid <= reached()) continue;
    // Stops on a refusal as well as on a defeat, so the box below is only requested after a
    // victory.
    if (!ask('mainchapter.C2S_ChallengeTower', { difficult: FIRST_TOWER, sid })?.suc) break;
    if (BoxDrop) ask('mainchapter.C2S_GetBoxAward', { difficult: FIRST_TOWER, sid });
  }
  // Reached even if no stage was won on this visit, so rewards left from earlier climbs are
  // claimed too.
  ask('mainchapter.C2S_TowerBattlePassGetAward', { id: 1, battleid: 1, level: 0, allget: true });
}
