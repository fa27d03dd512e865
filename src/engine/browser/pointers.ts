import { clock } from '../clock/clock.ts';
import { Button } from '../controls/button.ts';
import { topmostAt } from '../input/hit-test.ts';
import { keys } from '../input/keys.ts';
import { takesTouches, touches } from '../input/touches.ts';
import { wheel } from '../input/wheel.ts';
import { stage } from '../node/scene.ts';
import { screen } from '../platform/screen.ts';

/** CSS pixels of a line, for browsers that count the mouse wheel in lines. */
const LINE = 40;

/**
 * Forwards fingers, the main mouse button and the wheel. A touch that began on the canvas is followed outside of it,
 * too. Over buttons, the mouse pointer is a hand.
 */
export function listenToPointers(canvas: HTMLCanvasElement): void {
  // Keeps the browser from scrolling or zooming the page.
  canvas.style.touchAction = 'none';
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());

  const placeOf = ({ offsetX, offsetY }: MouseEvent) =>
    [offsetX / screen.scale, screen.height - offsetY / screen.scale] as const;
  const tell = (event: PointerEvent, step: 'start' | 'move' | 'end') => {
    touches[step](event.pointerId, ...placeOf(event), event.offsetX, event.offsetY);
    clock.isAwaited ||= step !== 'move';
  };
  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    canvas.setPointerCapture(event.pointerId);
    tell(event, 'start');
  });
  canvas.addEventListener('pointermove', (event) => {
    tell(event, 'move');
    if (event.pointerType === 'mouse' && !event.buttons)
      canvas.style.cursor = isOnButton(...placeOf(event)) ? 'pointer' : '';
  });
  canvas.addEventListener('pointerup', (event) => tell(event, 'end'));
  canvas.addEventListener('pointercancel', (event) => touches.cancel(event.pointerId));
  canvas.addEventListener(
    'wheel',
    (event) => {
      // With this key, the browser zooms.
      if (event.ctrlKey) return;
      // Otherwise a swipe on the touchpad could also leave the page.
      event.preventDefault();
      const size = (event.deltaMode === WheelEvent.DOM_DELTA_PIXEL ? 1 : LINE) / screen.scale;
      wheel.turn(...placeOf(event), event.deltaX * size, event.deltaY * size);
      clock.isAwaited = true;
    },
    { passive: false },
  );
}

/** The area beside a pop-up, which closes it, doesn't count. */
function isOnButton(x: number, y: number): boolean {
  const button = topmostAt(stage, x, y, takesTouches)?.getComponent(Button);
  return Boolean(button?.interactable && button.node.height < screen.height);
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
