/*
 * Holds the loaders for the arena and formation views as function fields, built by `bulk` and
 * `one` of `ResLoadBase` from paths inside the bundles. The registries' test calls these fields,
 * so a path without a view shows up there.
 */
import { Bundle_Name } from '../bundle-name.ts';
import { ResLoadBase } from '../res-load-base.ts';

/** Views of the arena, formations and rank awards. */
export class ResArena extends ResLoadBase {
  readonly load = this.bulk(Bundle_Name.UI, 'bases/adventure/arena/UIArena');

  readonly loadUIFormation = this.one('bases/adventure/arena/UIFormation');
  readonly loadUIFormationEdit = this.one('bases/adventure/arena/UIFormationEdit');
  readonly loadUIArenaChallenge = this.one('bases/adventure/arena/UIArenaChallenge');
  readonly loadUIArenaRecord = this.one('bases/adventure/arena/UIArenaRecord');
  readonly loadUIArenaClimb = this.one('bases/adventure/arena/UIArenaClimb');
  readonly loadUIArenaRank = this.one('bases/adventure/arena/UIArenaRank');
  readonly loadUIFormationMonster = this.one('bases/adventure/arena/UIFormationMonster');
  /**
   * This view lies in the folder for ranks, apart from the arena's own.
   */
  readonly loadUIRankAward = this.one('bases/rank/UIRankAward');
}
