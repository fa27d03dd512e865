export * from './generated/messages.ts';
export * from './ids.ts';
export { type LongValue, longToNumber, numberToLong, type Sendable } from './long.ts';
export type { ClientMessage as Report, Request, ServerMessage as Heard } from './message-types.ts';
export { type Plain, plain } from './plain.ts';
