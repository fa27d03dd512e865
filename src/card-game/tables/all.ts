// All tables by name, for code that takes a table's name from data. Other code imports the table's class.
export * from './camp.ts';
export * from './cards.ts';
export * from './draws.ts';
export * from './events.ts';
export * from './goods.ts';
export * from './modes.ts';
export * from './shops.ts';
export * from './stages.ts';
