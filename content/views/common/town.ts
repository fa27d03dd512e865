import { assetTable } from '../../asset-table.ts';
import { figureView } from '../../figures/kit/figure.ts';
import { GUILD_PLOTS, PLOTS } from '../../pictures/town.ts';
import {
  autoplayClip,
  COVER,
  component,
  label,
  node,
  type Place,
  panel,
  press,
  sprite,
  track,
  type ViewNode,
} from '../kit/index.ts';

/** Size of a house's touch area. Its picture is a little larger. */
const HOUSE = { width: 282, height: 255 };

/** Place of a house of the base. Add distant houses first, so that near ones are drawn in front. */
export const plot = (name: keyof typeof PLOTS) => over(PLOTS[name]);

export const guildPlot = (name: keyof typeof GUILD_PLOTS) => over(GUILD_PLOTS[name]);

const over = ([x, y]: readonly [number, number]) => ({ ...HOUSE, x, y: y + 110 });

/** A house that opens a screen, with its name at the door. `shift` moves the name away from a red point on the sign. */
export function house(
  name: string,
  picture: string,
  place: Place,
  text: string,
  more: ViewNode[] = [],
  shift = 0,
): ViewNode {
  return node(name, { ...place, with: [press] }, [
    sprite('build', picture, HOUSE),
    ...more,
    panel('sign', 'common:panel/pill', { width: 168, height: 50, y: -100 }, [
      label('name', text, { look: 'light', width: 150, height: 36, x: shift, y: 2 }),
    ]),
  ]);
}

const ROUND = 18;

/** Keyframes for walking along the road and back, in hops. */
function stroll(name: string, from: number, to: number) {
  const steps = 48;
  const keys = Array.from({ length: steps + 1 }, (_, i): [number, number] => {
    const share = 1 - Math.abs(1 - (2 * i) / steps);
    return [(ROUND * i) / steps, from + (to - from) * share + (i % 2 ? 9 : 0)];
  });
  return track(name, 'y', ...keys);
}

/** Who walks along the road: a fox, and the player's own character and mech, drawn by `Villagers`. */
const WALKERS = [
  ['fox', 4, -570, -380],
  ['mech', -16, 40, 190],
  ['hero', 22, -210, -60],
] as const;

const walker = (name: string): ViewNode =>
  name === 'fox'
    ? { ...figureView('load:scene/fox', name, 'idle'), scaleX: 0.3, scaleY: 0.3 }
    : node(name, { width: 110, height: name === 'mech' ? 76 : 96, anchorY: 0 });

export const townClips = assetTable('ui', 'clip', {
  'bases/stroll': {
    length: ROUND,
    loop: true,
    tracks: WALKERS.map(([name, , from, to]) => stroll(name, from, to)),
  },
});

/** Background of the base or of a guild's home, with its inhabitants. The houses are added on top. */
export function town(whose: 'bases' | 'guild' = 'bases'): ViewNode {
  const walkers = WALKERS.map(([name, x, y]) => ({ ...walker(name), x, y }));
  return node('town', { ...COVER, with: [component('TouchBlocker')] }, [
    sprite('ground', `ui:${whose}/ground`),
    node('folk', { with: [autoplayClip('ui:bases/stroll')] }, walkers),
    figureView('ui:bases/fireflies', 'fireflies', 'idle'),
  ]);
}

/** Smoke above the canteen's chimney. */
export const smoke = (): ViewNode => ({ ...figureView('ui:bases/smoke', 'smoke', 'idle'), x: 70, y: 78 });
