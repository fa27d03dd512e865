import { settingOf } from '../../config/legacy/SystemConfig.ts';
import type { Component } from '../../engine/node/component.ts';
import { playStory } from '../panels/biz-story.ts';
import { APP } from '../toolbox/index.ts';

/** Seconds in which the map is seen first. */
const CALM = 1;

const FIRST_STAGE = 101;

/** How it all began, once for each player who hasn't won anything yet; the server notes it. */
export function playOpening(map: Component): void {
  const { NetworkHelper: notes } = APP.Helper;
  const { is_first_opera } = notes.DataEnum;
  const level = settingOf('recyclevideo_lvlimit');
  const { Player, Dungeons } = APP.DATA;
  if (Player.level < level || Dungeons.IsStageClear(FIRST_STAGE, 1)) return;
  if (!notes.RecordData) notes.GetClientDataNew(() => playOpening(map));
  else if (!notes.GetClientLocalData(is_first_opera))
    notes.SetClietDataNew(is_first_opera, 'played', () =>
      map.scheduleOnce(() => playStory('Guide/Guide-24-0'), CALM),
    );
}
