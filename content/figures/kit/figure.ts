import type { Figure, FigureAnimation, Motion, MotionTrack } from '../../../src/engine/assets/asset.ts';
import type { Body } from '../../../src/engine/assets/bundle-index.ts';
import { type AssetTable, mixedAssetTable, type Source } from '../../asset-table.ts';
import type { Drawing } from '../../pictures/draw/drawing.ts';
import { asset } from '../../views/kit/component.ts';
import { nodeWith } from '../../views/kit/node.ts';
import type { ViewNode } from '../../views/kit/view-node.ts';
import type { Move } from './moves.ts';

export interface PartPlan {
  drawing: Drawing;
  /** Position of its middle, from the figure's foot; y points up. */
  x?: number;
  y?: number;
  /** Long beams are small pictures that are stretched. */
  scaleX?: number;
  scaleY?: number;
  angle?: number;
  alpha?: number;
  /** Point around which it rotates and scales, from its middle. By default the middle of its lower edge. */
  pivot?: readonly [x: number, y: number];
}

export interface AnimationPlan {
  seconds: number;
  /** Movements by name of the part. Other parts stay still. */
  moves: Record<string, Move>;
}

export interface FigurePlan {
  width: number;
  height: number;
  /** In drawing order: the first is behind all others. */
  parts: Record<string, PartPlan>;
  animations: Record<string, AnimationPlan>;
  /** Hidden when no animation plays, for flashes and explosions. */
  isBrief?: boolean;
  points?: Record<string, readonly [x: number, y: number]>;
  /** Drawings of the parts that differ, by name of the skin and part. */
  skins?: Record<string, Record<string, Drawing>>;
  /** Makes the view with the figure's path, from the figure's address. By default a single node. */
  view?: (figure: string) => ViewNode;
}

/**
 * Exports animated figures to a bundle, by path. The pictures of their parts share texture pages.
 *
 *     export const touches = figures('common', { 'touch/click': click });
 */
export function figures(bundle: string, plans: Readonly<Record<string, FigurePlan>>): AssetTable {
  return mixedAssetTable(
    bundle,
    Object.entries(plans).flatMap(([path, plan]) => sourcesOf(bundle, path, plan)),
  );
}

function sourcesOf(bundle: string, path: string, plan: FigurePlan): Source[] {
  const pictures: Source[] = [];
  const picture = (name: string, source: Drawing) => {
    pictures.push({ type: 'picture', path: `${path}/${name}`, source });
    return { asset: `${bundle}:${path}/${name}` };
  };
  const parts = Object.entries(plan.parts).map(([name, part]) => {
    return { name, picture: picture(name, part.drawing), ...seenAtRest(plan, part) };
  });
  const skins = mapValues(plan.skins ?? {}, (skin, by: Record<string, Drawing>) =>
    mapValues(by, (name, drawing) => picture(`${name}-${skin}`, drawing)),
  );
  const animations = mapValues(plan.animations, (_, animation) => animationOf(plan, animation));
  const { width, height, points = {} } = plan;
  const source: Body<Figure> = { width, height, parts, animations, points, skins };
  const view = (plan.view ?? figureView)(`${bundle}:${path}`);
  view.name ||= path.split('/').pop()!;
  return [...pictures, { type: 'figure', path, source }, { type: 'prefab', path, source: view }];
}

/** A node that shows a figure. `autoplay` is an animation that plays from the start; otherwise the game starts one. */
export function figureView(figure: string, name = '', autoplay = '', children: ViewNode[] = []): ViewNode {
  return nodeWith(name, 'Skeleton', { figure: asset(figure), autoplay }, children);
}

/** Size and anchor of a figure that stands on its node's position, so that screens can fit it into their layout. */
export function footBox({ width, height }: { width: number; height: number }) {
  return { width, height, anchorY: 0 };
}

function mapValues<A, B>(record: Record<string, A>, change: (key: string, value: A) => B): Record<string, B> {
  return Object.fromEntries(Object.entries(record).map(([key, value]) => [key, change(key, value)]));
}

/** Number of keyframes in an animation, enough for the fastest movement. */
const SAMPLES = 16;

function animationOf(plan: FigurePlan, { seconds, moves }: AnimationPlan): FigureAnimation {
  const tracks: MotionTrack[] = [];
  for (const [name, move] of Object.entries(moves)) {
    const part = plan.parts[name];
    if (!part) throw new Error(`an animation moves "${name}", which the figure doesn't have`);
    const poses = Array.from({ length: SAMPLES + 1 }, (_, i) => poseOf(part, move, i / SAMPLES));
    for (const motion of Object.keys(poses[0]!) as Motion[]) {
      const values = poses.map((pose) => round(pose[motion]));
      if (values.every((value) => value === values[0]) && values[0] === round(seenAtRest(plan, part)[motion]))
        continue;
      const keys = values.map((value, i) => [round((seconds * i) / SAMPLES), value] as const);
      tracks.push({ part: name, motion, keys: keys.filter(isNeeded) });
    }
  }
  return { length: seconds, tracks };
}

function restOf(part: PartPlan): Record<Motion, number> {
  const { x = 0, y = 0, scaleX = 1, scaleY = 1, angle = 0, alpha = 1 } = part;
  return { x, y, scaleX, scaleY, angle, alpha };
}

function seenAtRest({ isBrief }: FigurePlan, part: PartPlan): Record<Motion, number> {
  const rest = restOf(part);
  return isBrief ? { ...rest, alpha: 0 } : rest;
}

function poseOf(part: PartPlan, move: Move, t: number): Record<Motion, number> {
  const rest = restOf(part);
  const { x = 0, y = 0, scaleX = 1, scaleY = 1, angle = 0, alpha = 1 } = move(t);
  const [pivotX, pivotY] = part.pivot ?? [0, -part.drawing.height / 2];
  // The pivot keeps its position, and the middle of the part rotates around it.
  const toMiddle = { x: -pivotX * rest.scaleX, y: -pivotY * rest.scaleY };
  const before = turned(toMiddle.x, toMiddle.y, rest.angle);
  const after = turned(toMiddle.x * scaleX, toMiddle.y * scaleY, rest.angle + angle);
  return {
    x: rest.x + x + after.x - before.x,
    y: rest.y + y + after.y - before.y,
    scaleX: rest.scaleX * scaleX,
    scaleY: rest.scaleY * scaleY,
    angle: rest.angle + angle,
    alpha: rest.alpha * alpha,
  };
}

function turned(x: number, y: number, degrees: number): { x: number; y: number } {
  const radians = (degrees * Math.PI) / 180;
  const cos = Math.cos(radians);
  const sin = Math.sin(radians);
  return { x: x * cos - y * sin, y: x * sin + y * cos };
}

type Key = readonly [time: number, value: number];

/** A keyframe between two equal ones isn't needed. */
function isNeeded(key: Key, i: number, keys: readonly Key[]): boolean {
  return i === 0 || i === keys.length - 1 || keys[i - 1]![1] !== key[1] || keys[i + 1]![1] !== key[1];
}

const round = (value: number): number => Math.round(value * 1000) / 1000;
