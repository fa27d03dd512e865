import type { NativeShell } from '../../core/platform/native-shell.ts';
import { Platform } from '../../core/platform/platform.ts';
import { HotUpdate } from '../../login/hot-update.ts';

declare global {
  /** Provided by the phone app before any script of the game runs. */
  var nativeShell: NativeShell | undefined;
}

const shell = globalThis.nativeShell;
if (!shell) throw new Error('this build runs inside the phone app');
Platform.platform.shell = shell;
if (shell.files) new HotUpdate(shell.files);
