import { APP } from '../ground/app.ts';

/** Opens the chat of the world and the camp, at a channel. */
export const InsertChatArea = (channel?: number): void => {
  APP.BIZ.Additive('BIZChatArea', channel);
};

/** Whether the schedule lists an activity of this kind. */
export const HaveActivityData = (kind: number): boolean =>
  APP.DATA.Activity.GetActivityInfo(kind) !== undefined;
