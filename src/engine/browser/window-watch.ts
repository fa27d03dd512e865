import { screen } from '../platform/screen.ts';

/** Keeps `screen` in step with the element that the game fills, and with whether the page is seen. */
export function watchWindow(element: HTMLElement): void {
  const probe = document.createElement('div');
  probe.style.cssText =
    'position:fixed;visibility:hidden;padding:env(safe-area-inset-top) env(safe-area-inset-right) env(safe-area-inset-bottom) env(safe-area-inset-left)';
  // Not into the element, whose content the first picture replaces.
  document.body.append(probe);

  const measure = () => {
    const insets = getComputedStyle(probe);
    screen.resize({
      width: element.clientWidth,
      height: element.clientHeight,
      pixelRatio: devicePixelRatio,
      insets: {
        left: Number.parseFloat(insets.paddingLeft),
        top: Number.parseFloat(insets.paddingTop),
        right: Number.parseFloat(insets.paddingRight),
        bottom: Number.parseFloat(insets.paddingBottom),
      },
    });
  };
  measure();
  new ResizeObserver(measure).observe(element);
  // The browser's zoom, or another screen, may change the ratio alone.
  window.addEventListener('resize', measure);

  const show = () => screen.setShown(document.visibilityState === 'visible');
  show();
  document.addEventListener('visibilitychange', show);
}
