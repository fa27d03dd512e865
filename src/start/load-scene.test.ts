/*
 * Lets a piece of work fail once and then succeed, and checks that progress reported in between
 * doesn't replace the request for a retry.
 */
import { expect, it, vi } from 'vitest';
import { folderFiles } from '../engine/platform/node-files.ts';
import { pass, resetEngine, tap, until } from '../engine/testing.ts';
import { LoadScene } from './load-scene.ts';

it('keeps asking for a retry while other loads still finish', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  resetEngine(folderFiles('build/bundles'));
  const scene = await until(LoadScene.open());
  const work = vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue('done');
  const done = scene.retryUntilDone(work);
  // Lets the rejection reach the scene, so that the retry button is showing before progress is
  // reported.
  await pass(0);
  scene.showProgress(40, '加载音乐');
  expect(scene.txtLoadDesc.text).toContain('重试');
  await tap(scene.btnRetry.node);
  expect(await done).toBe('done');
  // The button is hidden again, so progress gets through.
  scene.showProgress(60, '加载音乐');
  expect(scene.txtLoadDesc.text).toBe('加载音乐...60%');
  error.mockRestore();
});
