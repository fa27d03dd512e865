/** A chat message. Times are seconds since 1970. */
export interface ChatMessage {
  sender_id: number;
  name: string;
  level: number;
  /** The card on the sender's home screen. */
  head: number;
  headframe: number;
  militaryrank: number;
  /** 1 is the world, 2 the camp. */
  channel: number;
  content: string;
  send_time: number;
  /** The sender's position in the camp. */
  position: number;
}

/** An announcement to all players. `RaceLampConfig` has its text, by `eventtype`. */
export interface WorldEvent {
  eventtype: number;
  param: string[];
}

declare module './messages.ts' {
  interface Bodies {
    'cs.S2C_GetLocalMsg': { world_msg: ChatMessage[]; base_msg: ChatMessage[] };
    'cs.S2C_Chat': ChatMessage;
    'cs.S2C_UserNotify': WorldEvent;
  }
}
