import { clock } from '../clock/clock.ts';
import { keys } from '../input/keys.ts';
import { touches } from '../input/touches.ts';
import { screen } from '../platform/screen.ts';

/** Forwards fingers and the main mouse button. A touch that began on the canvas is followed outside of it, too. */
export function listenToPointers(canvas: HTMLCanvasElement): void {
  // Keeps the browser from scrolling or zooming the page.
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

/** Forwards key presses, except those typed into a text field. */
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
  // A window that loses focus receives no `keyup`: release all held keys.
  window.addEventListener('blur', () => {
    for (const key of held) keys.up(key);
    held.clear();
  });
}
