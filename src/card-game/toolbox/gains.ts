import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { openGain } from '../../ui/controller/openings.ts';
import { APP } from '../ground/app.ts';
import { registerRecord } from '../ground/records.ts';

/**
 * What isn't interrupted: fights, drawn cards, stories, the end of a chapter, and pop-ups with awards. Results of fights
 * have "BattleResult" in their names.
 */
const SHOWS = [
  ...['BIZReplay', 'BIZTeamArenaBattleLoading', 'BIZGachaCardDisplay', 'BIZDrawCore'],
  ...['BIZStory', 'BIZGetGeneTemplate', 'BIZBoxTip'],
  ...[
    'BIZGetItemNew',
    'BIZGetItem_Ten',
    'BIZLotteryBigAward',
    'BIZGetHeadFrame',
    'BIZGetSkin',
    'BIZGetEmoji',
  ],
];
const isShow = ({ Name }: { Name: string }) => SHOWS.includes(Name) || Name.includes('BattleResult');

/** Whether the player is watching something, or the present screen is just being closed. */
function isBusy(): boolean {
  const { Focus } = APP.BIZ;
  return !Focus?.IsActive || [Focus, ...Focus.activeBranches()].some(isShow);
}

/** What the player has gained and not yet seen, shown one after the other. */
class Gains {
  private readonly waiting: (() => void)[] = [];
  // A frame later, as the next part of the same show may open at once
  private readonly onClosed = () =>
    void (this.waiting.length && TimeUtil.setTimeout(0, () => this.showNext()));

  Listen(): void {
    EventManager.AddListener(EventType.OnBIZPassive, this.onClosed);
  }

  Clear(): void {
    EventManager.RemoveListener(EventType.OnBIZPassive, this.onClosed);
    this.waiting.length = 0;
  }

  Add(show: () => void): void {
    this.waiting.push(show);
    this.showNext();
  }

  private showNext(): void {
    while (this.waiting.length && !isBusy()) openGain(this.waiting.shift()!);
  }
}

registerRecord('Gains', Gains);

/**
 * Shows what the player has paid for or gained, wherever he is when the reply arrives: at once, or after a running
 * fight and the gains before. Other replies open screens inside `ifStaying`, which drops them after he has left.
 *
 *     askWithRetry(C2S('cultivate.DrawCard'), body, (result) => showGain(() => APP.BIZ.Active(display, result.getItem)));
 *
 * `showAwards` and `showFight` do this by themselves.
 */
export const showGain = (show: () => void): void => APP.DATA.Gains.Add(show);

declare module '../ground/app.ts' {
  interface CardRecords {
    Gains: Gains;
  }
}
