// Every table by its name: for those who take a name from data. Readers import the class itself.
export * from './camp.ts';
export * from './cards.ts';
export * from './draws.ts';
export * from './events.ts';
export * from './goods.ts';
export * from './modes.ts';
export * from './shops.ts';
export * from './stages.ts';
