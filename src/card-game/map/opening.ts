import { settingOf } from '../../config/legacy/system-config.ts';
import type { BIZBase } from '../../ui/controller/biz-base.ts';
import { playStory } from '../panels/biz-story.ts';
import { APP } from '../toolbox/index.ts';

const FIRST_STAGE = 101;

/** Plays the opening story once, to players who haven't won the first stage. The server stores that it was played. */
export function playOpening(map: BIZBase): void {
  const { NetworkHelper: notes } = APP.Helper;
  const { is_first_opera } = notes.DataEnum;
  const level = settingOf('recyclevideo_lvlimit');
  const { Player, Dungeons } = APP.DATA;
  if (Player.level < level || Dungeons.IsStageClear(FIRST_STAGE, 1)) return;
  notes.whenLoaded(() => {
    // Doesn't interrupt a player who has already opened something: it then plays on the next visit
    if (notes.GetClientLocalData(is_first_opera) || !map.IsActive || map.activeBranches().length) return;
    notes.SetClietDataNew(is_first_opera, 'played');
    playStory('Guide/Guide-24-0');
  });
}
