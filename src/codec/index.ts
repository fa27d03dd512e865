export * from './generated/messages.ts';
export * from './ids.ts';
export { type LongValue, longToNumber, numberToLong } from './long.ts';
