import { SystemConfig } from '../../config/legacy/SystemConfig.ts';
import type { Component } from '../../engine/node/component.ts';
import { playStory } from '../panels/biz-story.ts';
import { APP } from '../toolbox/index.ts';

/** Seconds in which the map is seen first. */
const CALM = 1;

/** How it all began, once for each player; the server notes it. */
export function playOpening(map: Component): void {
  const { NetworkHelper: notes } = APP.Helper;
  const { is_first_opera } = notes.DataEnum;
  const [level = 0] = SystemConfig.Get('recyclevideo_lvlimit') ?? [];
  if (APP.DATA.Player.level < level) return;
  if (!notes.RecordData) notes.GetClientDataNew(() => playOpening(map));
  else if (!notes.GetClientLocalData(is_first_opera))
    notes.SetClietDataNew(is_first_opera, 'played', () =>
      map.scheduleOnce(() => playStory('Guide/Guide-24-0'), CALM),
    );
}
