export * from './bonds-uncalled.ts';
export * from './card-orders-uncalled.ts';
export * from './changes-uncalled.ts';
export * from './clones-uncalled.ts';
export * from './growing-uncalled.ts';
export * from './honors-uncalled.ts';
export * from './identity-uncalled.ts';
export * from './line-up-uncalled.ts';
