import { label, node, type Place, type ViewNode } from '../kit/index.ts';
import { backdrop } from './backdrop.ts';
import { spinner } from './spinner.ts';

/** Covers the screen until a battle has loaded. `place` must make it as large as the screen. */
export function battleCover(name: string, place: Place): ViewNode {
  return node(name, place, [
    backdrop(),
    node('middle', { width: 400, height: 300, hold: { top: 200, centerX: 0 } }, [
      spinner(120, { y: 50 }),
      label('hint', '准备战斗…', { look: 'button', y: -60 }),
    ]),
  ]);
}
