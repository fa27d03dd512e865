import { progressOf } from '../../server/features/stages.ts';
import { Random } from '../../server/world/random.ts';
import type { MessageName } from '../../src/codec/index.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { type BattleMessages, battleMessagesOf, firstDifference } from '../../test/game/battle-messages.ts';
import { HomeGame } from '../../test/game/home-game.ts';
import { BattlePlayer } from './battle-player.ts';

/** The events of one stage, fought by a new player whose choices depend only on `seed`. */
export interface Recording {
  stage: number;
  seed: number;
  events: [name: MessageName, body: string][];
}

export async function record(stage: number, seed: number): Promise<Recording> {
  const story = await fight(stage, seed);
  return { stage, seed, events: story.map(({ name, body }) => [name, Buffer.from(body).toString('base64')]) };
}

/** Fights the stage again. Returns the first event that differs, or an empty text. */
export async function replay({ stage, seed, events }: Recording): Promise<string> {
  const before = events.map(([name, body]) => ({ name, body: Buffer.from(body, 'base64') }));
  return firstDifference(before, await fight(stage, seed));
}

async function fight(stage: number, seed: number): Promise<BattleMessages> {
  const { player, sent } = await HomeGame.start({ seed });
  progressOf(player, BattleType.Main)!.stage_id = stage;
  await new BattlePlayer(new Random(seed)).fight(player, stage);
  return battleMessagesOf(sent);
}
