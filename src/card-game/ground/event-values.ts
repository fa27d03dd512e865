import type { BodyOf } from '../wire/messages.ts';
import type { WorldEvent } from '../wire/talk.ts';

declare module '../../core/events/event-values.ts' {
  interface EventValues {
    /** A scheduled event's kind, its new state, and the winner's name once it is over. */
    OnActivityAnnouncement: [kind: number, status: number, winner?: string];
    OnReceiveAnnouncement: [event: WorldEvent];
    OnRedBagNotify: [id: number];
    /** The side and place of whoever was hit. */
    OnBattleDamage: [camp: number, place: number, amount: number];
    OnBattleRoundChange: [round: number];
    OnBattleFinish: [damage: number];
    OnTimeTopHP: [state: number];
    OnShopGiftStatusChange: [packageId: number];
    OnRaceBattleStatusChange: [state: BodyOf<'cs.S2C_RaceBattleActState'>];
    OnRaceBattleEightData: [details: BodyOf<'cs.S2C_RaceBattleMatchMember'>];
    OnRaceBattleEightResult: [result: BodyOf<'cs.S2C_RaceBattleMatchBattleResult'>];
  }
}
