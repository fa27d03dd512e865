import { expect, test } from 'vitest';
import { EventManager } from './event-manager.ts';
import { EventType } from './event-type.ts';

test('listeners get all values as one list, on their own object', () => {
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

test('removing takes the latest registration of the same pair only', () => {
  const calls: string[] = [];
  function hear(this: string) {
    calls.push(String(this));
  }
  for (const owner of ['a', 'b', 'a']) EventManager.AddListener('pairs', hear, owner);
  EventManager.RemoveListener('pairs', hear, 'a');
  EventManager.RemoveListener('pairs', hear, 'stranger');
  EventManager.TriggerListener('pairs');
  expect(calls).toEqual(['a', 'b']);
});

test('listeners may come and go while an event is raised', () => {
  const calls: string[] = [];
  const late = () => calls.push('late');
  const gone = () => calls.push('gone');
  const last = () => calls.push('last');
  const first = () => {
    calls.push('first');
    EventManager.RemoveListener('moving', first);
    EventManager.RemoveListener('moving', gone);
    EventManager.AddListener('moving', late);
    if (calls.length === 1) EventManager.TriggerListener('moving');
  };
  for (const listener of [first, gone, last]) EventManager.AddListener('moving', listener);
  EventManager.TriggerListener('moving');
  expect(calls).toEqual(['first', 'last', 'late', 'last', 'late']);
  EventManager.TriggerListener('moving');
  expect(calls.slice(5)).toEqual(['last', 'late']);
});

test('a listener that fails leaves the list usable', () => {
  const calls: string[] = [];
  const failing = () => {
    EventManager.RemoveListener('failing', failing);
    throw new Error('broken');
  };
  EventManager.AddListener('failing', failing);
  EventManager.AddListener('failing', () => calls.push('next'));
  expect(() => EventManager.TriggerListener('failing')).toThrow('broken');
  EventManager.TriggerListener('failing');
  expect(calls).toEqual(['next']);
});

test('two names with one text are one event', () => {
  let heard = 0;
  EventManager.AddListener(EventType.Refush_Activity_Info, () => heard++);
  EventManager.TriggerListener(EventType.Refush_User_Vip);
  expect(heard).toBe(1);
});
