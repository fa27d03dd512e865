import { SystemConfig } from '../../config/legacy/system-config.ts';
import { type EventCallback, EventManager } from '../../core/events/event-manager.ts';
import { hasUnseen, markSeen } from '../data/player/seen.ts';
import { registerRecord } from '../ground/records.ts';
import { type Gift, GiftPopUp } from '../panels/gift-pop-up.ts';
import { Board } from '../tables/enums/events.ts';
import { APP, EventType, registerController } from '../toolbox/index.ts';
import { events, isOpen, nameOf } from './events.ts';

const HOME = 'BIZCardGame';
/** Preference: stages after which the reward was shown. */
const SHOWN_AFTER = 'prefs_recharge_stage_key';

const reward = () => APP.DATA.EventBoards.steps(Board.FirstSpent).find(({ state }) => state === 'far');

/** What the player gets for the first payment. */
class BIZFirstPayment extends GiftPopUp {
  protected readonly timeText = '付过第一笔，随时来领';

  override OnOpen(id: number): void {
    super.OnOpen(id);
    APP.DATA.FirstPayment.NoteShown();
  }

  protected get gift(): Gift {
    const goods = (reward()?.goods ?? []).map(([value, size]) => ({ value, size }));
    const go = () => {
      this.Leave();
      APP.BIZ.Active('BIZEvent_spending');
    };
    return {
      title: nameOf(events.spending),
      state: '第一笔总要纪念',
      goods,
      action: { text: '去看看', tone: 'gold', go },
    };
  }
}

registerController('BIZFirstPayment', BIZFirstPayment);

/**
 * Shows the reward for the first payment on the home screen after certain stages, once for each: `FirstRechageStage` in
 * `content/card-game/tables/parameters.ts`.
 */
class FirstPayment {
  private special_stage = 0;

  /** Called for each stage that the player fights. */
  IsSpecialStage(stage: number): void {
    const isSpecial = SystemConfig.Get('FirstRechageStage')?.includes(stage) ?? false;
    this.special_stage = isSpecial && hasUnseen(SHOWN_AFTER, [stage]) ? stage : 0;
  }

  private readonly onOpen: EventCallback<'OnBIZActive'> = ([name]) => {
    const { Focus } = APP.BIZ;
    if (!this.special_stage || name !== HOME || Focus?.Name !== HOME || Focus.BranchDic.size) return;
    if (isOpen(events.spending) && reward()) APP.BIZ.Additive('BIZFirstPayment', 0);
  };

  /** The player sees the reward. He may leave while it loads: then it shows again. */
  NoteShown(): void {
    const stages = SystemConfig.Get('FirstRechageStage') ?? [];
    markSeen(
      SHOWN_AFTER,
      stages.filter((stage) => stage === this.special_stage || !hasUnseen(SHOWN_AFTER, [stage])),
    );
    this.special_stage = 0;
  }

  Listen(): void {
    EventManager.AddListener(EventType.OnBIZActive, this.onOpen);
  }

  Clear(): void {
    EventManager.RemoveListener(EventType.OnBIZActive, this.onOpen);
  }
}

registerRecord('FirstPayment', FirstPayment);

declare module '../ground/app.ts' {
  interface CardRecords {
    FirstPayment: FirstPayment;
  }
}

declare module '../../core/screens.ts' {
  interface Screens {
    BIZFirstPayment: BIZFirstPayment;
  }
}
