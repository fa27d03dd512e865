import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { CharacterBaseId, DEFAULT_WEAPON } from '../../core/enums/default-looks.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { MonsterSpinePath, OtherSpinePath, RoleSpinePath, WallPath, WeaponSpinePath } from './paths.ts';

// Animated figures outside of battles. Each function returns a new node at once, which stays empty if the figure
// can't be loaded, and calls `onLoaded` with the figure. It stands on the lower edge of its parent, scaled down to
// fit. If the parent has no size, the figure's foot is at the parent's position.

type Parent = Node | null | undefined;
type OnLoaded = ((figure: Node) => void) | null;

/** Name of an item's figure in the resources. */
const figureOf = (itemId: number) => ResTablesConfig.Ins.getItemData(itemId)?.spinePath[0] ?? '';

export function addHolder(id: number, parent: Parent): Node {
  const holder = new Node(String(id));
  if (parent?.isValid) parent.addChild(holder);
  return holder;
}

async function fill(
  holder: Node,
  path: string,
  prepare: (figure: Node) => void,
  onLoaded?: OnLoaded,
): Promise<void> {
  const figure = await resourceManager.loadPrefab$(path);
  if (!figure || !holder.isValid) return;
  prepare(figure);
  placeFigure(figure, holder);
  onLoaded?.(figure);
}

/** Scales the figure down to fit into its parent. */
function placeFigure(figure: Node, holder: Node): void {
  holder.addChild(figure);
  const place = holder.parent;
  if (!place?.width || !place.height) return;
  const scale = Math.min(1, place.width / figure.width, place.height / figure.height);
  figure.setScale(scale);
  figure.setPosition(
    (0.5 - place.anchorX) * place.width + (figure.anchorX - 0.5) * figure.width * scale,
    figure.anchorY * figure.height * scale - place.anchorY * place.height,
  );
}

function play(figure: Node | null, animation: string): void {
  const skeleton = figure?.getComponent(Skeleton);
  if (skeleton?.figure) skeleton.setAnimation(0, animation, true);
}

/** Hides parts that only battles need. */
function hide(figure: Node, ...parts: string[]): void {
  for (const part of parts) {
    const node = figure.getChild(part);
    if (node) node.active = false;
  }
}

// --- Characters, weapons, walls, partners

/** Child index of the weapon, between body and hand. */
const WEAPON_DEPTH = 1;

/** A character with its weapon, by default those of a new player. */
export async function GetRoleSpine(
  parent: Parent,
  roleId?: number | null,
  weaponId?: number | null,
  onLoaded?: OnLoaded,
): Promise<Node> {
  const [role, weapon] = [roleId || CharacterBaseId, weaponId || DEFAULT_WEAPON];
  const holder = addHolder(role, parent);
  const coming = [RoleSpinePath + figureOf(role), WeaponSpinePath + figureOf(weapon)];
  const [body, arm] = await Promise.all(coming.map((path) => resourceManager.loadPrefab$(path)));
  if (!holder.isValid) return holder;
  if (body) {
    for (const part of ['hand', 'body']) play(body.getChild(part), 'idle');
    placeFigure(body, holder);
  }
  if (arm) {
    play(arm, 'idle');
    if (body) body.insertChild(arm, WEAPON_DEPTH);
    else placeFigure(arm, holder);
    onLoaded?.(arm);
  }
  return holder;
}

export function GetWeaponSpine(parent: Parent, weaponId: number, onLoaded?: OnLoaded): Node {
  const holder = addHolder(weaponId, parent);
  fill(holder, WeaponSpinePath + figureOf(weaponId), (weapon) => play(weapon, 'show'), onLoaded);
  return holder;
}

/** An undamaged wall. */
export function GetWallDisplay(parent: Parent, wallId: number, onLoaded?: OnLoaded): Node {
  const holder = addHolder(wallId, parent);
  const atEase = (wall: Node) => {
    hide(wall, 'enclosure-broken', 'enclosure-damaged');
    shorten(wall, holder.parent?.width ?? 0);
  };
  fill(holder, WallPath + figureOf(wallId), atEase, onLoaded);
  return holder;
}

/** Shortens a wall, which is as wide as the widest screen, to the whole pieces that fit into `room`. */
function shorten(wall: Node, room: number): void {
  const part = wall.getChild('enclosure-intact');
  const piece = part?.getComponent(Sprite)?.picture?.width;
  if (!part || !piece) return;
  part.width = piece * Math.max(1, Math.floor(room / piece));
  part.y = 0;
  wall.setSize(part.width, part.height);
}

export function GetPartnerOrCoreSpine(itemId: number, parent: Parent, onLoaded?: OnLoaded): Node {
  const holder = addHolder(itemId, parent);
  fillWithPartner(holder, itemId, onLoaded);
  return holder;
}

export function fillWithPartner(holder: Node, itemId: number, onLoaded?: OnLoaded): Promise<void> {
  const atEase = (partner: Node) => {
    play(partner, 'idle');
    hide(partner, 'attackPosition', 'cenerPoint');
  };
  return fill(holder, OtherSpinePath + figureOf(itemId), atEase, onLoaded);
}

// --- Enemies

/** An enemy of the handbook, by its item id. */
export function GetMonsterSpine(itemId: number, parent?: Parent, onLoaded?: OnLoaded): Node {
  return monster(itemId, MonsterSpinePath + figureOf(itemId), parent, onLoaded);
}

/** An enemy of a battle, by its id in `animalTable`. */
export function GetMonsterSpineAdditional(monsterId: number, parent?: Parent, onLoaded?: OnLoaded): Node {
  const row = ResTablesConfig.Ins.getTableByName('animalTable')[monsterId];
  return monster(monsterId, row?.prefabName ?? '', parent, onLoaded);
}

function monster(id: number, path: string, parent: Parent, onLoaded?: OnLoaded): Node {
  const holder = addHolder(id, parent);
  const atEase = (figure: Node) => {
    play(figure, 'idle');
    hide(figure, 'attackPosition', 'SpriteSplash', 'spriteFrame', 'bloodBar');
  };
  fill(holder, path, atEase, onLoaded);
  return holder;
}

const monstersOf = new Map<number, readonly number[]>();

/** Ids of the enemy types that appear in a stage. */
export function GetMonstersInLevel(battleId: number): readonly number[] {
  const known = monstersOf.get(battleId);
  if (known) return known;
  const waves = Object.values(ResTablesConfig.Ins.getTableByName('battleAnimalTable'));
  // "3|7:4" means four enemies of type 3 or 7.
  const kinds = waves
    .filter((wave) => wave.battleId === battleId)
    .flatMap((wave) => wave.animals.split('_'))
    .flatMap((entry) => entry.slice(0, entry.indexOf(':')).split('|').map(Number));
  const monsters = [...new Set(kinds)].sort((a, b) => a - b);
  monstersOf.set(battleId, monsters);
  return monsters;
}
