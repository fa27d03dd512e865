import { clock } from '../clock/clock.ts';
import { keys } from '../input/keys.ts';
import { touches } from '../input/touches.ts';
import { screen } from '../platform/screen.ts';

/** Fingers and the mouse's main button, on the canvas and, once they are down, wherever they go. */
export function listenToPointers(canvas: HTMLCanvasElement): void {
  // The page itself must not scroll or zoom under a moving finger.
  canvas.style.touchAction = 'none';
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());

  const tell = (event: PointerEvent, step: 'start' | 'move' | 'end') => {
    const { offsetX, offsetY, pointerId } = event;
    const x = offsetX / screen.scale;
    const y = screen.height - offsetY / screen.scale;
    touches[step](pointerId, x, y, offsetX, offsetY);
    clock.isAwaited ||= step !== 'move';
  };
  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    canvas.setPointerCapture(event.pointerId);
    tell(event, 'start');
  });
  canvas.addEventListener('pointermove', (event) => tell(event, 'move'));
  canvas.addEventListener('pointerup', (event) => tell(event, 'end'));
  canvas.addEventListener('pointercancel', (event) => touches.cancel(event.pointerId));
}

/** Keys that aren't typed into a text field. */
export function listenToKeys(): void {
  const held = new Set<string>();
  window.addEventListener('keydown', (event) => {
    if (event.target !== document.body) return;
    held.add(event.code);
    keys.down(event.code);
  });
  window.addEventListener('keyup', (event) => {
    held.delete(event.code);
    keys.up(event.code);
  });
  // The window that has lost the keyboard doesn't hear that they are let go.
  window.addEventListener('blur', () => {
    for (const key of held) keys.up(key);
    held.clear();
  });
}
