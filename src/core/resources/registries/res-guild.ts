/*
 * Holds one loader per guild view, each a function field that `one` builds from a path under
 * `gang/`. It declares no `load` for a main view, unlike the arena and core registries.
 */
import { ResLoadBase } from '../res-load-base.ts';

/** Views of the guild. */
export class ResGuild extends ResLoadBase {
  readonly loadUICreateOrJoin = this.one('gang/UICreateOrJoin');
  /**
   * Field and view names differ here, as they do for `loadUIGangTuanGou` below, so search by path
   * as well when renaming a view.
   */
  readonly loadUICreateGang = this.one('gang/UIGangCreate');
  readonly loadUIGang = this.one('gang/UIGang');
  readonly loadUIGangApplication = this.one('gang/UIGangApplication');
  readonly loadUIGangMain = this.one('gang/UIGangMain');
  readonly loadUIGangInfo = this.one('gang/UIGangInfo');
  readonly loadUIGangManage = this.one('gang/UIGangManage');
  readonly loadUIGangJx = this.one('gang/UIGangJx');
  readonly loadUIGangBoss = this.one('gang/UIGangBoss');
  readonly loadUIGangBossReward = this.one('gang/UIGangBossReward');
  readonly loadUIGangMission = this.one('gang/UIGangMission');
  readonly loadUIGangTuanGou = this.one('gang/UIGangTg');
}
