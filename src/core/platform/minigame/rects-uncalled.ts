import { type Box, screen } from '../../../engine/platform/screen.ts';

/**
 * A rectangle of the game in the window's pixels, as the platform places its own buttons. `flip` is for positions that
 * count from the bottom.
 */
export function transformGameWorldToWechatRect({ x, y, width, height }: Box, flip = true): Box {
  const { scale, window } = screen;
  const top = flip ? window.height - y * scale : y * scale;
  return { x: x * scale, y: top, width: width * scale, height: height * scale };
}

/** The reverse. */
export function transformWechatToGameWorldRect({ x, y, width, height }: Box, flip = true): Box {
  const { scale, window } = screen;
  const from = flip ? window.height - y : y;
  return { x: x / scale, y: from / scale, width: width / scale, height: height / scale };
}

Object.assign(globalThis, { transformGameWorldToWechatRect, transformWechatToGameWorldRect });
