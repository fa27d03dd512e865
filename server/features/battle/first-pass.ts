// Rewards for the server's progress: once any player there has passed a stage with `firstPassAward`
// (`content/tables/battle/stages/main.ts`), everybody can claim it once, free and without an end date. What a player
// gets for his own victories: `finish.ts`, and the stage's chests in `results.ts`.

import type { RowOf } from '../../../src/config/tables/index.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import { message } from '../../wire/message.ts';
import { tell } from '../../world/copies.ts';
import { part } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { type Goods, gain } from '../goods.ts';
import { madeUpNeighbours } from '../people/people.ts';
import { users } from '../user.ts';
import { lastMainStageWon } from './results.ts';

type Stage = RowOf<'battleInfoTable'>;

interface FirstPass {
  server: number;
  stage: number;
  line: number;
  player: number;
}

/** The first player of each server to pass a stage, which unlocks a reward for everybody there. */
const firstPasses = part<FirstPass[], World>('firstPassers', () => []);

/** When the player claimed each of these rewards, by stage. */
const claimedRewards = part<Record<number, number>>('firstPassRewards', () => ({}));

function firstPassesFor(player: Player): FirstPass[] {
  return firstPasses.of(player.world).filter(({ server }) => server === users.of(player).sid);
}

function passRecord({ stage, line, player: uid }: FirstPass, { world }: Player) {
  // Without his file, the reward still needs a record
  const [player] = world.readable([uid]);
  const { name, head, level: lv, frame } = player ? users.of(player) : {};
  return { id: stage, funId: line, uid, name, head, lv, frame };
}

// Sent before the claimed rewards: the client drops those of stages whose first player it doesn't know.
tell([], (player) =>
  message('S2C_UpdateStageServerInfo', {
    infos: firstPassesFor(player).map((pass) => passRecord(pass, player)),
  }),
);
tell([claimedRewards], (player) => {
  const infos = firstPassesFor(player).map(({ stage, line }) => ({
    id: stage,
    funId: line,
    tm: claimedRewards.of(player)[stage] ?? 0,
  }));
  return message('S2C_GetStageServerRewardInfo', { infos });
});

/** Records the first player to pass a stage. Other players receive it at their next sign-in. */
export function recordFirstPass(player: Player, stage: Stage): void {
  const pass = addPass(player, stage);
  if (pass) player.push('S2C_UpdateStageServerInfo', { infos: [passRecord(pass, player)] });
}

/** Returns null if the stage brings nothing, or if somebody else was first. */
function addPass(player: Player, { id, functionId, firstPassAward }: Stage): FirstPass | null {
  if (firstPassAward.length === 0 || firstPassesFor(player).some(({ stage }) => stage === id)) return null;
  const pass = { server: users.of(player).sid, stage: id, line: functionId, player: player.id };
  firstPasses.of(player.world).push(pass);
  return pass;
}

const rewarded = Object.values(tables.battleInfoTable).filter(
  ({ functionId, firstPassAward }) => functionId === BattleType.Main && firstPassAward.length > 0,
);

// Made-up players come farther each day without fighting: each stage was first passed by one of those who are beyond it.
asTimePasses((player) => {
  const open = rewarded.filter(({ id }) => !firstPassesFor(player).some(({ stage }) => stage === id));
  const others = open.length > 0 ? madeUpNeighbours(player) : [];
  for (const stage of open) {
    const beyond = others.filter((other) => lastMainStageWon(other) >= stage.id);
    const first = beyond[stage.levId % beyond.length];
    if (first) addPass(first, stage);
  }
});

/** Claims all unlocked rewards: the request names none. */
answer('C2S_GetStageServerReward', (player, { id }) => {
  const open = firstPassesFor(player).filter(({ stage }) => !claimedRewards.of(player)[stage]);
  if (open.length === 0) refuse(Code.NOTHING_WAITS);
  const tm = player.world.clock.now();
  for (const { stage } of open) claimedRewards.of(player)[stage] = tm;
  const goods = open.map(({ stage }): Goods => {
    const [type = 0, item = 0, count = 0] = tables.battleInfoTable[stage]!.firstPassAward;
    return [type, item, count];
  });
  const infos = open.map(({ stage, line }) => ({ id: stage, funId: line, tm }));
  return { id, awards: gain(player, goods), infos };
});
