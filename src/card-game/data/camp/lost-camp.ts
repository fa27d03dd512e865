import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { showDialog } from '../../../net/feedback.ts';
import { GameSocket } from '../../../net/socket/game-socket.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { word } from '../../ground/words.ts';

/** Screens that only members can use, except the camp's ground, which closes itself. */
const OF_MEMBERS: readonly string[] = [
  'BIZCampFire',
  'BIZBaseAnswer',
  'BIZBaseBossClose',
  'BIZBaseBoss',
  'BIZAuction',
  'BIZAbysm',
  'BIZAbysmIntegral',
  'BIZAbysmTeam',
];
/** Expulsion, changes of the camp's record, and the return from a fight, during which the player may have been expelled. */
const EVENTS = [EventType.OnCampDataChange, EventType.OnBaseSetNewName, EventType.OnBIZActive];

/** Leads a player who isn't in a camp any more from its screens to the list of camps. */
export class LostCamp {
  Listen(): void {
    for (const event of EVENTS) EventManager.AddListener(event, this.leave);
  }

  Clear(): void {
    for (const event of EVENTS) EventManager.RemoveListener(event, this.leave);
  }

  /** While a lost link is being restored, the list of camps couldn't load. */
  private readonly leave = (): void => GameSocket.Ins.whenLive(this.leaveNow);

  private readonly leaveNow = (): void => {
    // Another player may have signed in meanwhile
    if (APP.DATA.LostCamp !== this || APP.DATA.Campsite.GetSelfCampsite()) return;
    if (!OF_MEMBERS.includes(APP.BIZ.Focus?.Name ?? '')) return;
    APP.BIZ.SetHistory();
    APP.BIZ.Active('BIZCampJoin');
    showDialog(word('forced_camp'));
  };
}

registerRecord('LostCamp', LostCamp);

declare module '../../ground/app.ts' {
  interface CardRecords {
    LostCamp: LostCamp;
  }
}
