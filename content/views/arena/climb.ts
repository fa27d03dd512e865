/*
 * Sets the stage for a player climbing from an old place to a new one. The room, two blocks with
 * numbers and a band with both places are laid out in their final positions. Effects start with an
 * opacity of 0, and the arrow and the new place with a scale of 0, so they remain unseen until
 * something animates them. The loser and winner nodes are empty holders for figures.
 */
import { darker, palette } from '../../style.ts';
import { confetti, light, sparks } from '../common/moments.ts';
import {
  asset,
  COVER,
  component,
  label,
  node,
  nodeWith,
  panel,
  screen,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

/** The arena is seen from nearer than on its own screen. */
const NEAR = 1.62;
/**
 * Half of 1624, so the upper edge of the screen when the scene is centred. The room hangs from
 * here, and the ceiling starts 2 lower to overlap it without a seam.
 */
const TOP = 812;
/**
 * Foot of the blocks. They are anchored at their upper edge, so that edge is GROUND + height: -278
 * for the old place and -68 for the new one. The numbers hang below it by an amount that grows
 * with the height.
 */
const GROUND = -450;

/**
 * Spread into a label's settings. The blocks use a darkened form of their own colour, the band's
 * texts use ink.
 */
const rim = (outlineColor: number, outlineWidth: number) => ({
  hasOutline: true,
  outlineColor,
  outlineWidth,
});

/** A block on the ground with its place. */
const step = (name: 'old' | 'new', x: number, height: number, fontSize: number, color: number): ViewNode =>
  sprite(`${name}Step`, `ui:climb/${name}`, { x, y: GROUND + height, anchorY: 1 }, [
    label(`${name}Number`, '', {
      look: 'title',
      fontSize,
      ...rim(darker(color, 0.62), 9),
      width: 1.36 * fontSize + 110,
      height: 1.3 * fontSize,
      y: -40 - 0.46 * (height - 40),
    }),
  ]);

/** The leap to a better place in the arena. Positions are those of a phone that is 1624 high. */
export const arenaClimb = views('ui', {
  'bases/adventure/arena/UIArenaClimb': screen([
    node('mask', { ...COVER, with: [component('Button')] }),
    node('scene', { y: 95, with: [component('TallPlace', { y: 0 })] }, [
      sprite('ceiling', 'ui:ceiling/arena', { y: TOP - 2, anchorY: 0, width: 1020 * NEAR, height: 300 }),
      panel('room', 'ui:room/arena', {
        width: 1020,
        height: 1120,
        anchorY: 1,
        y: TOP,
        scaleX: NEAR,
        scaleY: NEAR,
      }),
      sprite('night', 'ui:climb/night', { y: -188, anchorY: 1, width: 1700 }),
      sprite('dim', null, { isPlain: true, color: palette.shade, width: 1700, height: 2400, opacity: 70 }),
      light({ x: 95, y: 160, color: palette.gold, scaleX: 1.35, scaleY: 1.35, opacity: 0 }),
      step('old', -195, 172, 92, 0x8f86b4),
      step('new', 131, 382, 170, palette.gold),
      sprite('trail', 'ui:climb/trail', { x: -150, y: -60, opacity: 0 }),
      sparks({ x: 131, y: 150, opacity: 0 }),
      confetti({ y: 780, opacity: 0 }),
      node('loser'),
      nodeWith('dizzy', 'Skeleton', {
        figure: asset('resources:Affliction/vertigo'),
        autoplay: 'idle',
        x: -195,
        opacity: 0,
      }),
      node('winner'),
      sprite('hit', 'ui:climb/hit', { x: 95, y: 172, opacity: 0 }),
      panel('band', 'common:reward/band', { width: 1200, height: 150, y: -593 }),
      label('oldPlace', '', { fontSize: 56, color: palette.textOnDark, ...rim(palette.ink, 4), y: -593 }),
      sprite('arrow', 'common:icon/next', { x: -42, y: -593, scaleX: 0, scaleY: 0 }),
      label('newPlace', '', {
        fontSize: 76,
        color: palette.gold,
        ...rim(palette.ink, 6),
        width: 340,
        height: 100,
        x: 176,
        y: -590,
        scaleX: 0,
        scaleY: 0,
      }),
    ]),
  ]),
});
