/*
 * Checks the order, removal and error handling of listeners on the event bus. The bus is static
 * and nothing resets it between tests, so listeners left behind by one test stay registered. Each
 * test therefore uses an event name of its own.
 */
import { expect, test } from 'vitest';
import { EventManager } from './event-manager.ts';
import { EventType } from './event-type.ts';

test('listeners get all values as one array and are called on their target', () => {
  const owner = {
    heard: [] as unknown[],
    hear(values: unknown[]) {
      this.heard.push(values);
    },
  };
  EventManager.AddListener('values', owner.hear, owner);
  EventManager.TriggerListener('values', 1, 'b');
  EventManager.TriggerListener('values');
  expect(owner.heard).toEqual([[1, 'b'], []]);
});

test('removing affects only the latest registration of the same pair', () => {
  const calls: string[] = [];
  function hear(this: string) {
    calls.push(String(this));
  }
  for (const owner of ['a', 'b', 'a']) EventManager.AddListener('pairs', hear, owner);
  // Takes out the third registration, not the first, which leaves "a" before "b". The next call
  // finds no pair with its target and changes nothing.
  EventManager.RemoveListener('pairs', hear, 'a');
  EventManager.RemoveListener('pairs', hear, 'stranger');
  EventManager.TriggerListener('pairs');
  expect(calls).toEqual(['a', 'b']);
});

test('listeners may be added and removed while an event is triggered', () => {
  const calls: string[] = [];
  const late = () => calls.push('late');
  const gone = () => calls.push('gone');
  const last = () => calls.push('last');
  const first = () => {
    calls.push('first');
    EventManager.RemoveListener('moving', first);
    EventManager.RemoveListener('moving', gone);
    EventManager.AddListener('moving', late);
    // The nested call runs while the outer one is still at index 0. Both removed slots are null by
    // then, so it calls only `last` and `late`; the outer call then goes on to the same two.
    if (calls.length === 1) EventManager.TriggerListener('moving');
  };
  for (const listener of [first, gone, last]) EventManager.AddListener('moving', listener);
  EventManager.TriggerListener('moving');
  expect(calls).toEqual(['first', 'last', 'late', 'last', 'late']);
  EventManager.TriggerListener('moving');
  expect(calls.slice(5)).toEqual(['last', 'late']);
});

test('other listeners still work after one has thrown', () => {
  const calls: string[] = [];
  const failing = () => {
    // Removed before the throw, so its slot is already null when the error ends the first round.
    // That round never reaches the second listener; the next round calls it alone.
    EventManager.RemoveListener('failing', failing);
    throw new Error('broken');
  };
  EventManager.AddListener('failing', failing);
  EventManager.AddListener('failing', () => calls.push('next'));
  expect(() => EventManager.TriggerListener('failing')).toThrow('broken');
  EventManager.TriggerListener('failing');
  expect(calls).toEqual(['next']);
});

test('two names with the same text are one event', () => {
  let heard = 0;
  // Both constants hold the text "Refush_User_Vip", which is the key under which listeners are
  // stored.
  EventManager.AddListener(EventType.Refush_Activity_Info, () => heard++);
  EventManager.TriggerListener(EventType.Refush_User_Vip);
  expect(heard).toBe(1);
});
