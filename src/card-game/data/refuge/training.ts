import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { askForFight, askWithRetry, C2S, load } from '../../ground/requests.ts';
import { toast } from '../../ground/toast.ts';
import { word } from '../../ground/words.ts';
import type { Amount } from '../../rules/goods.ts';
import type { RoomRecord } from '../../rules/refuge-replies.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { TrainingRoomConfig, TrainingRoomStageConfig } from '../../tables/modes.ts';
import { VIPConfig } from '../../tables/shops.ts';
import { ShowGetItemArea } from '../../toolbox/item-groups.ts';
import { canPay } from '../../toolbox/paying.ts';
import type { BodyOf } from '../../wire/messages.ts';

type Done = (() => void) | undefined;

/**
 * Training rooms: each is open on some weekdays, has a row of lessons, and allows a few victories a day. Days and
 * attempts: `content/card-game/tables/modes/training.ts`.
 */
export class DailyResources {
  data: Record<number, RoomRecord> = {};
  /** Rooms that are open today and have a won lesson, which a sweep repeats. */
  todayOpen: number[] = [];
  selectChapter = 0;

  Begin(): void {
    resetData(this);
    this.GetData();
  }

  GetData(done?: Done): void {
    if (!Object.keys(this.data).length)
      for (const { ID, Stages } of TrainingRoomConfig.rows())
        this.data[ID] = { id: ID, cnt: 0, sid: Stages[0]! - 1 };
    if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Training, true)) return;
    load(C2S('mainchapter.TrainingRoomGetInfo'), ({ info }) => {
      for (const room of info) this.data[room.id] = room;
      this.todayOpen = [];
      for (const { ID } of TrainingRoomConfig.rows())
        if (APP.Helper.ConditionHelper.IsStageOpen(ID)) this.SetTodayOpenChapter(ID);
      done?.();
    });
  }

  RefreshData({ id, cnt, sid }: RoomRecord): void {
    this.data[id] = { id, cnt, sid: Math.max(sid, this.data[id]?.sid ?? 0) };
  }

  private timesOf = (room: number): number => TrainingRoomConfig.Get(room)?.TrainingTimes ?? 0;
  private stagesOf = (room: number): readonly number[] => TrainingRoomConfig.Get(room)?.Stages ?? [];

  isCanChallenge = (room: number): boolean => (this.data[room]?.cnt ?? 0) < this.timesOf(room);
  GetChanllengeNum = (room: number): number => Math.max(0, this.timesOf(room) - (this.data[room]?.cnt ?? 0));
  GetStageFinish = (room: number, stage: number): boolean => (this.data[room]?.sid ?? 0) >= stage;

  /** Adds a room to today's sweep if its first lesson is won. */
  SetTodayOpenChapter(room: number): void {
    if (this.GetStageFinish(room, this.stagesOf(room)[0]!)) this.todayOpen.push(room);
  }

  /** The first lesson that is unlocked but not won. */
  newStage(room: number): number | undefined {
    return this.stagesOf(room).find((stage) => {
      const { OpenCondition, OpenParam1, OpenParam2 } = TrainingRoomStageConfig.Get(room, stage)!;
      const { ConditionHelper } = APP.Helper;
      const isOpen = ConditionHelper.IsCompositeConditionEnough(OpenCondition, OpenParam1, OpenParam2);
      return isOpen && !this.GetStageFinish(room, stage);
    });
  }

  IsNewstStage = (room: number): boolean => this.newStage(room) !== undefined;

  Challenge(
    id: number,
    sid: number,
    done: (fought: BodyOf<'mainchapter.S2C_TrainingRoomChallenge'>) => void,
  ): void {
    askForFight(C2S('mainchapter.TrainingRoomChallenge'), { id, sid }, (fought) => {
      for (const room of fought.info) this.RefreshData(room);
      done(fought);
    });
  }

  /** Repeats today's won lessons. Asks first if the player could fight a new lesson instead. */
  FastChallenge(done?: Done): void {
    const rooms = this.todayOpen.filter((room) => this.GetChanllengeNum(room) > 0);
    if (!rooms.length) {
      toast(word('no_challenge_count'));
      return;
    }
    const prices = rooms.map((room): Amount => {
      const { CostType = 0, CostCnt = 0 } = TrainingRoomStageConfig.Get(room, this.data[room]!.sid) ?? {};
      return [CostType, CostCnt];
    });
    // Stops when the stamina doesn't suffice for any room
    const [cheapest] = prices.sort(([, one], [, other]) => one - other);
    if (!canPay([cheapest!])) return;
    const sweep = () =>
      askWithRetry(C2S('mainchapter.TrainingRoomFastChallenge'), { id: 0, sid: 0 }, ({ awards, info }) => {
        ShowGetItemArea(awards, VIPConfig.Get(APP.DATA.Player.viplevel)?.TrainGoldBonus ?? 0);
        for (const room of info) this.RefreshData(room);
        EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
        done?.();
      });
    if (this.todayOpen.some((room) => this.IsNewstStage(room)))
      APP.DialogCanSkip.ShowMsg('DailyResources', word('daily_resources_new_stage'), sweep);
    else sweep();
  }

  // Not called in this client

  SendMsgToInitTeam = (): void => load(C2S('mainchapter.TrainingRoomGetInfo'), () => {});
  GetChapterData = (room: number): RoomRecord | undefined => this.data[room];
  /** Ids of neighbouring lessons differ by 10. */
  GetPreStageFinish = (room: number, stage: number): boolean => (this.data[room]?.sid ?? 0) + 10 >= stage;

  /** The position of the last lesson won, from 1; 0 before the first. */
  GetChanllengeStage = (room: number): number => this.stagesOf(room).indexOf(this.data[room]?.sid ?? 0) + 1;
  SetSelectStage(room: number): void {
    this.selectChapter = room;
  }

  SetSelectAgain(): void {}
  clearSelectAgain(): void {}
}

registerRecord('DailyResources', DailyResources);

declare module '../../ground/app.ts' {
  interface CardRecords {
    DailyResources: DailyResources;
  }
}
