import { PlayerPrefsManager } from '../../core/storage/player-prefs-manager.ts';
import { TimeManager } from '../../core/time/time-manager.ts';
import { ItemBag } from '../../data/account/item-bag.ts';
import { Role } from '../../data/account/role.ts';
import { clock } from '../../engine/clock/clock.ts';
import { resetEngine } from '../../engine/testing.ts';
import { APP } from '../ground/app.ts';
import { clearRecords, createRecords } from '../ground/records.ts';
import { type CardRows, fillCardTables } from '../tables/fill.ts';
import type { CardRecord } from '../wire/records.ts';
import './cards/card-bag.ts';
import './cards/clones.ts';
import './cards/collection-bag.ts';
import './cards/resonance.ts';
import './cards/team.ts';
import './goods/helper-bag.ts';
import './map/dungeons.ts';
import './others/helper-other-team.ts';
import './player/conditions.ts';
import './player/player.ts';
import './schedule/activity.ts';
import './schedule/gm-activities.ts';
import './worn/arms.ts';
import './worn/equipment.ts';
import './worn/exclusives.ts';
import './worn/gem-programmes.ts';
import './worn/gems.ts';
import './worn/imprints.ts';
import './worn/skins.ts';

/**
 * Starts all records for a unit test: empty, with the test's own rows and without a server. Returns a function that
 * ends it.
 *
 *     const end = beginRecords({ CharacterConfig: [{ ID: 91001 }], parameters: { BaseTeamNum: [3] } });
 */
export function beginRecords(rows: CardRows): () => void {
  resetEngine();
  Object.assign(APP, {
    DATA: { Role: new Role(), ItemBag: new ItemBag() },
    Helper: { BIHelper: { Send() {} } },
    TIME: new TimeManager(),
    PlayerPrefsManager: new PlayerPrefsManager(),
  });
  fillCardTables(rows);
  createRecords();
  return () => {
    clearRecords();
    fillCardTables({});
  };
}

/** `startTime` counts seconds since 1970. */
export function setNow(startTime: number): void {
  Object.assign(APP.TIME, { startTime, correct: clock.time });
}

/** A card's record as the server sends it: newly drawn, except for the fields in `grown`. */
export const cardRecord = (id: number, grown: Partial<CardRecord> = {}): CardRecord => ({
  id,
  level: 1,
  exp: 0,
  awake: 0,
  upgrade: 0,
  fetters: [],
  heartlevel: [],
  limitlevel: 0,
  honorlevel: 0,
  honoritems: [],
  exclusiveid: 0,
  markids: [],
  gems: [0, 0, 0, 0],
  gemfeature: 0,
  resarms: [],
  lovelevel: 0,
  loveexp: 0,
  storyid: 0,
  islook: 0,
  historylevel: 0,
  overexp: 0,
  girlinvite: [],
  awakecost: 0,
  fragdropped: 0,
  ...grown,
});
