/** What somebody has said. Times are seconds since 1970. */
export interface SaidMessage {
  sender_id: number;
  name: string;
  level: number;
  /** The card that greets at his home. */
  head: number;
  headframe: number;
  militaryrank: number;
  /** 1 the world, 2 the camp. */
  channel: number;
  content: string;
  send_time: number;
  /** His place in the camp. */
  position: number;
}

/** Something that everybody hears of; how it reads stands in the row of `eventtype` in `RaceLampConfig`. */
export interface WorldEvent {
  eventtype: number;
  param: string[];
}

declare module './messages.ts' {
  interface Bodies {
    'cs.S2C_GetLocalMsg': { world_msg: SaidMessage[]; base_msg: SaidMessage[] };
    'cs.S2C_Chat': SaidMessage;
    'cs.S2C_UserNotify': WorldEvent;
  }
}
