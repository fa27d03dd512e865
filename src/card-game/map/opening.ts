import { settingOf } from '../../config/legacy/SystemConfig.ts';
import type { BIZBase } from '../../ui/controller/biz-base.ts';
import { playStory } from '../panels/biz-story.ts';
import { APP } from '../toolbox/index.ts';

const FIRST_STAGE = 101;

/** How it all began, once for each player who hasn't won anything yet; the server notes it. */
export function playOpening(map: BIZBase): void {
  const { NetworkHelper: notes } = APP.Helper;
  const { is_first_opera } = notes.DataEnum;
  const level = settingOf('recyclevideo_lvlimit');
  const { Player, Dungeons } = APP.DATA;
  if (Player.level < level || Dungeons.IsStageClear(FIRST_STAGE, 1)) return;
  notes.whenLoaded(() => {
    // Whoever has already tapped something isn't interrupted: the next visit tells it
    if (notes.GetClientLocalData(is_first_opera) || !map.IsActive || map.activeBranches().length) return;
    notes.SetClietDataNew(is_first_opera, 'played');
    playStory('Guide/Guide-24-0');
  });
}
