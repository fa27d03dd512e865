import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { showDialog } from '../../../net/feedback.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import { word } from '../../ground/words.ts';
import { showAwards } from '../../toolbox/show-awards.ts';
import type { Gained } from '../../wire/records.ts';

/**
 * Rewards that the player has earned but not claimed by the end of their day, week or run. He has got them; the home
 * screen shows them as soon as it is open. The server gives them: `server/card-game/unclaimed.ts`.
 */
export class UnclaimedRewards {
  private from: readonly number[] = [];
  private award: readonly Gained[] = [];

  Listen(): void {
    hear(S2C('cs.NotifyNewMail'), (told) => {
      Object.assign(this, told);
      this.show();
    });
    EventManager.AddListener(EventType.OnBIZActive, this.show);
  }

  Clear(): void {
    EventManager.RemoveListener(EventType.OnBIZActive, this.show);
  }

  private readonly show = (): void => {
    const { Focus } = APP.BIZ;
    if (!this.award.length || Focus?.Name !== 'BIZCardGame' || Focus.BranchDic.size) return;
    const names = this.from.map((id) => word(`function_name_${id}`)).join('、');
    showAwards(this.award);
    // Above the rewards, which show when it closes
    showDialog(word('unclaimed_rewards', names));
    this.award = [];
    askWithRetry(C2S('cs.NotifyReadedMail'), {});
  };
}

registerRecord('UnclaimedRewards', UnclaimedRewards);

declare module '../../ground/app.ts' {
  interface CardRecords {
    UnclaimedRewards: UnclaimedRewards;
  }
}
