/*
 * Sends doubled presses and releases of one key to the shared `keys` and checks that only real
 * changes of state emit.
 */
import { expect, it } from 'vitest';
import { keys } from './keys.ts';

it('emits one event for a held key, though the system repeats it', () => {
  const told: string[] = [];
  keys.on('key-down', (key) => told.push(`${key} down`));
  keys.on('key-up', (key) => told.push(`${key} up`));
  keys.down('KeyA');
  keys.down('KeyA');
  keys.up('KeyA');
  keys.up('KeyA');
  keys.down('KeyA');
  expect(told).toEqual(['KeyA down', 'KeyA up', 'KeyA down']);
});
