/*
 * Checks which frames `HeadFrame` marks as new when one message updates, inserts and deletes.
 */
import { expect, test, vi } from 'vitest';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { HeadFrame } from './head-frame.ts';

test('only a frame that is won later lights the red point', () => {
  const frames = new HeadFrame();
  const called = vi.fn();
  EventManager.AddListener(EventType.OnCheckHeadFrameRed, called);
  frames.SetData({ frames: [{ id: 1 }, { id: 2 }] });
  // Updates are applied before inserts, so 4 is already owned when its insert comes, like 2. Only
  // 3 triggers the event.
  frames.OpData({ insert: [{ id: 2 }, { id: 3 }, { id: 4 }], update: [{ id: 4 }], delete: [1] });
  EventManager.RemoveListener(EventType.OnCheckHeadFrameRed, called);
  expect([frames.Array, [...frames.Dic.keys()], [...frames.red.keys()]]).toEqual([[2, 4, 3], [2, 4, 3], [3]]);
  expect(called).toHaveBeenCalledOnce();
});
