export * from './generated/messages.ts';
export * from './ids.ts';
export { type LongValue, longToNumber, numberToLong } from './long.ts';
export { type Plain, plain } from './plain.ts';
