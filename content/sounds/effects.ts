import { tableOf } from '../table.ts';
import type { Tone } from './tone.ts';

const one = (...notes: Tone['notes']): Tone => ({ notes });

export const effects = tableOf('music', 'sound', {
  'sounds/click': one({ pitch: 620, volume: 0.35, release: 0.05, shape: 'triangle', slide: 6 }),
});
