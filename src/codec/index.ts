export type { Heard, Report, Request } from './endpoints.ts';
export * from './generated/messages.ts';
export * from './ids.ts';
export { type LongValue, longToNumber, numberToLong, type Sendable } from './long.ts';
export { type Plain, plain } from './plain.ts';
