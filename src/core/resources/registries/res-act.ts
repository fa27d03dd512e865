import { ResLoadBase } from '../res-load-base.ts';

/** Views of limited activities. */
export class ResAct extends ResLoadBase {
  readonly loadUIActPerfectClear = this.one('activity/UIActPerfectClear');
  readonly loadUIActLimit = this.one('activity/UIActLimit');

  // Not called in this client

  async load(): Promise<void> {
    this.__isComplete__ = true;
  }
}
