import { assetLoader } from '../../../core/resources/asset-loader.ts';
import { CARD_GAME } from '../../ground/views.ts';
import type { BattleReport } from '../../rules/report.ts';
import { HolderAllSkills } from '../stage/effect-paths.ts';
import { GetActorPrefabShownNames } from '../stage/figures.ts';
import { loadPrefabs } from '../stage/prefabs.ts';

/** Progress in percent: after the field and its fighters are loaded, and before the effects load. */
const FIELD = 50;
const EFFECTS = 70;

/** Loads everything that a fight shows: the field and its fighters, then the effects. */
export async function loadFight(
  report: BattleReport,
  background: string,
  progress: (percent: number) => void,
): Promise<void> {
  const { attack_members, defense_members, attack_pets = [], defense_pets = [] } = report;
  const fighters = [...attack_members, ...defense_members, ...attack_pets, ...defense_pets];
  const figures = fighters.map((fighter) => `figure/${GetActorPrefabShownNames(fighter)}`);
  await Promise.all([
    assetLoader.loadRes(background, 'picture', null, CARD_GAME),
    loadPrefabs(['replay/ACTORS', 'replay/JumpWord', ...figures]),
  ]);
  progress(FIELD);
  const effects = HolderAllSkills(report);
  progress(EFFECTS);
  await loadPrefabs(effects, (done, total) =>
    progress(EFFECTS + Math.floor(((100 - EFFECTS) * done) / total)),
  );
}
