/*
 * Starts one home game from the seed and fights the main stages from 1 up to `stages` in order,
 * awaiting each fight and passing its result to `tell` before the next begins.
 */
import { energy, mainStage } from '../../content/tables/ids.ts';
import { gain } from '../../server/features/goods.ts';
import { progressOf } from '../../server/features/stages.ts';
import { Random } from '../../server/world/random.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { HomeGame } from '../../test/game/home-game.ts';
import { type Fought, Hands } from './hands.ts';

/** Plays each stage once, won or not, with random cards and without any upgrade. */
export async function fightUngrown(
  seed: number,
  stages: number,
  tell: (fought: Fought) => void,
): Promise<void> {
  const { player, world } = await HomeGame.start({ seed });
  const hands = new Hands(new Random(seed), 1);
  for (let stage = 1; stage <= stages; stage++) {
    world.act(() => gain(player, [energy(30)]));
    // Set directly, so the loop reaches the next stage even after a loss.
    progressOf(player, BattleType.Main)!.stage_id = mainStage(stage);
    tell((await hands.fight(player, mainStage(stage)))!);
  }
}
