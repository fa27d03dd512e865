import { palette } from '../../style.ts';
import {
  asset,
  label,
  node,
  nodeWith,
  type Options,
  type Place,
  sprite,
  type ViewNode,
} from '../kit/index.ts';

// Parts of screens for great moments, such as draws and new partners. A cell of a precious item shines through
// `addTreasureGlow` (`src/ui/widgets/treasure-glow.ts`).

type Look = Omit<Options<'Skeleton'>, 'figure' | 'autoplay'>;

const effect = (name: string, autoplay: string, look: Look): ViewNode =>
  nodeWith(name, 'Skeleton', { figure: asset(`resources:Effect/${name}`), autoplay, ...look });

/** Turning rays in any colour, which the game can change: `light({ y: 185, color: 0xff9a3c })`. */
export const light = (look: Look = {}): ViewNode => effect('light', 'idle', look);

/** Sparkles in a wide circle. */
export const sparks = (look: Look = {}): ViewNode => effect('sparks', 'idle', look);

/** Confetti over the whole screen below this position. The game starts it: `confetti.setAnimation(0, 'burst')`. */
export const confetti = (look: Look = {}): ViewNode => effect('confetti', '', look);

/** Darkens the screen below a pop-up further, so that only the moment is bright. */
export const shade = (): ViewNode =>
  sprite('shade', null, { isPlain: true, color: palette.shade, width: 1600, height: 2800, opacity: 110 });

/** A plate in the colour of a quality with the hero's name, for `fillPlate` (`src/ui/rewards/hero-moves.ts`). */
export const heroPlate = (place: Place): ViewNode =>
  node('plate', place, [
    sprite('quality', null, { mode: 'sliced', width: 356, height: 100 }),
    label('heroName', '', { look: 'call', fontSize: 64, width: 560, height: 90 }),
  ]);
