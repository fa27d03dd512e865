/*
 * Keeps a running number of draws per player and festival, and pays out a reward once that number
 * reaches a step. countForFestivals adds draws to each festival in which the pool's kind counts,
 * the info message reports the state of the steps, and the task message checks a claim, marks it
 * as taken and gives the goods. All of them read the same stored part through countOf.
 */
import type { DrawType } from '../../../src/card-game/tables/enums/cards.ts';
import type { DrawActivityRecord } from '../../../src/card-game/wire/draws.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { gain } from '../goods.ts';
import { answerNamed, tellNamed } from '../named.ts';
import { festivals, festivalsOf } from './season.ts';

// Rewards for numbers of draws: `festivalGoods` in `content/card-game/tables/offers.ts`. Each is given once; the
// festivals don't end, and their counts never start again.

/** The player's draws in each festival, and the rewards that he has claimed. */
const drawCounts = part<Record<number, { num: number; taken: number[] }>>('card draw festivals', () => ({}));

/**
 * The fallback is not stored, so changes to it are lost. A claim can still push into `taken`,
 * because a count of 0 is refused first for a step above 0.
 */
const countOf = (player: Player, id: number) => drawCounts.of(player)[id] ?? { num: 0, taken: [] };

export function countForFestivals(player: Player, type: DrawType, gachaid: number, draws: number): void {
  for (const { ActivityID } of festivalsOf(type, gachaid)) {
    const { num, taken } = countOf(player, ActivityID);
    // Stores a new entry with the same `taken` list, so claims survive further draws.
    drawCounts.of(player)[ActivityID] = { num: num + draws, taken };
  }
}

function festivalRecord(player: Player, actid: number): DrawActivityRecord {
  const { num, taken } = countOf(player, actid);
  const { DrawTimes } = festivals.DrawActivityTesk.find(({ ActivityID }) => ActivityID === actid)!;
  // 2 is claimed, 1 ready, 0 not reached: with 30 draws and 10 taken, steps 10, 20 and 50 give 2,
  // 1, 0.
  const status = DrawTimes.map((key) => ({ key, value: taken.includes(key) ? 2 : num >= key ? 1 : 0 }));
  return { actid, num, status };
}

const info = (player: Player) => ({
  acts: festivals.DrawActivity.map(({ ActivityID }) => festivalRecord(player, ActivityID)),
});

tellNamed([drawCounts], 'gmact.S2C_GetDrawActivityActInfo', info);
answerNamed('gmact.C2S_GetDrawActivityActInfo', info);

answerNamed('gmact.C2S_GetDrawActivityActTask', (player, { actid, num }) => {
  const row = festivals.DrawActivityTesk.find(({ ActivityID }) => ActivityID === actid);
  // Only an exact step counts. Its index also finds the reward in the parallel lists below.
  const step = row?.DrawTimes.indexOf(num) ?? -1;
  if (!row || step < 0) refuse(Code.NOT_FOUND);
  const count = countOf(player, actid);
  if (count.taken.includes(num)) refuse(Code.TAKEN);
  if (count.num < num) refuse(Code.NOT_YET);
  count.taken.push(num);
  const award = gain(player, [[row.RewardItemID[step]!, row.RewardItemNumber[step]!]]);
  return { act: festivalRecord(player, actid), award };
});
