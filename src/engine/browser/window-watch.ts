import { screen } from '../platform/screen.ts';

/** Updates `screen` when the element's size, the safe area, the pixel ratio or the page's visibility changes. */
export function watchWindow(element: HTMLElement): void {
  const probe = document.createElement('div');
  probe.style.cssText =
    'position:fixed;visibility:hidden;padding:env(safe-area-inset-top) env(safe-area-inset-right) env(safe-area-inset-bottom) env(safe-area-inset-left)';
  // Appended to the body, because the first frame replaces the element's children.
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
  // Browser zoom or a move to another monitor may change only the pixel ratio.
  window.addEventListener('resize', measure);

  const show = () => screen.setShown(document.visibilityState === 'visible');
  show();
  document.addEventListener('visibilitychange', show);
}
