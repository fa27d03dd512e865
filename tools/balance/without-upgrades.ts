/*
 * Runs one seeded home game through the main stages from 1 up to `stages`, one fight after the
 * other, and hands each result to `report` as soon as that fight ends.
 */
import { energy, mainStage } from '../../content/tables/ids.ts';
import { gain } from '../../server/features/goods.ts';
import { progressOf } from '../../server/features/stages.ts';
import { Random } from '../../server/world/random.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { HomeGame } from '../../test/game/home-game.ts';
import { BattlePlayer, type BattleResult } from './battle-player.ts';

/** Plays each stage once, won or not, with random cards and without any upgrade. */
export async function fightWithoutUpgrades(
  seed: number,
  stages: number,
  report: (fought: BattleResult) => void,
): Promise<void> {
  const { player, world } = await HomeGame.start({ seed });
  const fighter = new BattlePlayer(new Random(seed), 1);
  for (let stage = 1; stage <= stages; stage++) {
    // Comes before each fight, so energy is added anew for every stage.
    world.act(() => gain(player, [energy(30)]));
    // Moves progress on regardless of how the last fight ended.
    progressOf(player, BattleType.Main)!.stage_id = mainStage(stage);
    report((await fighter.fight(player, mainStage(stage)))!);
  }
}
