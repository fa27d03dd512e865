/** All that may show on the field, so that no blow waits for its light. */
export const EFFECTS = [
  ...[
    'slash',
    'impact',
    'burst',
    'shot',
    'wave',
    'charge',
    'hearts',
    'rebirth',
    'awaken',
    'puff',
    'dust',
    'clone',
  ],
  ...['DIZZY', 'SHIELD', 'POISON', 'STATIC', 'HUSH', 'COIN_FRONT', 'COIN_BACK'],
].map((name) => `fight/${name}`);
