import type { DevelopType } from '../../core/enums/game.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { inTime } from '../loading/in-time.ts';
import { GetDevelopFeedbackTex$ } from '../toolbox/icons.ts';

/** Loads the picture of `APP.Tips.DevelopFeedback` ahead, so that it shows together with what it praises. */
export const loadSuccessMessage = (kind: DevelopType): Promise<void> =>
  inTime(() => Promise.all([resourceManager.resPrefabCommon.loadUITips(), GetDevelopFeedbackTex$(kind)]));
