import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import { CharacterBaseId, DEFAULT_WEAPON } from '../../core/enums/default-looks.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { MonsterSpinePath, OtherSpinePath, RoleSpinePath, WallPath, WeaponSpinePath } from './paths.ts';

// Figures outside the battle. Each comes into a new node, which is there at once and stays empty if the figure can't be
// loaded. The callback gets the figure. In a parent that has a size it stands on the lower edge, as large as it may be;
// else its foot is where the parent is.

type Parent = Node | null | undefined;
type OnLoaded = ((figure: Node) => void) | null;

/** The name of an item's figure. */
const figureOf = (itemId: number) => ResTablesConfig.Ins.getItemData(itemId)?.spinePath[0] ?? '';

function newHolder(id: number, parent: Parent): Node {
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
  put(figure, holder);
  onLoaded?.(figure);
}

/** Enemies and characters are of many sizes: none is shown larger than its place. */
function put(figure: Node, holder: Node): void {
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

/** Only the battle needs these parts. */
function hide(figure: Node, ...parts: string[]): void {
  for (const part of parts) {
    const node = figure.getChild(part);
    if (node) node.active = false;
  }
}

// --- The player's side

/** The weapon lies between the body and the hand. */
const WEAPON_DEPTH = 1;

/** A character with its weapon; without their ids as everybody begins. */
export async function GetRoleSpine(
  parent: Parent,
  roleId?: number | null,
  weaponId?: number | null,
  onLoaded?: OnLoaded,
): Promise<Node> {
  const [role, weapon] = [roleId || CharacterBaseId, weaponId || DEFAULT_WEAPON];
  const holder = newHolder(role, parent);
  const coming = [RoleSpinePath + figureOf(role), WeaponSpinePath + figureOf(weapon)];
  const [body, arm] = await Promise.all(coming.map((path) => resourceManager.loadPrefab$(path)));
  if (!holder.isValid) return holder;
  if (body) {
    for (const part of ['hand', 'body']) play(body.getChild(part), 'idle');
    put(body, holder);
  }
  if (arm) {
    play(arm, 'idle');
    if (body) body.insertChild(arm, WEAPON_DEPTH);
    else put(arm, holder);
    onLoaded?.(arm);
  }
  return holder;
}

export function GetWeaponSpine(parent: Parent, weaponId: number, onLoaded?: OnLoaded): Node {
  const holder = newHolder(weaponId, parent);
  fill(holder, WeaponSpinePath + figureOf(weaponId), (weapon) => play(weapon, 'show'), onLoaded);
  return holder;
}

/** The wall without a scratch. */
export function GetWallDisplay(parent: Parent, wallId: number, onLoaded?: OnLoaded): Node {
  const holder = newHolder(wallId, parent);
  const atEase = (wall: Node) => {
    hide(wall, 'enclosure-broken', 'enclosure-damaged');
    shorten(wall, holder.parent?.width ?? 0);
  };
  fill(holder, WallPath + figureOf(wallId), atEase, onLoaded);
  return holder;
}

/** In the battle a wall goes across the widest window: elsewhere it is so many whole pieces as have room. */
function shorten(wall: Node, room: number): void {
  const part = wall.getChild('enclosure-intact');
  const piece = part?.getComponent(Sprite)?.picture?.width;
  if (!part || !piece) return;
  part.width = piece * Math.max(1, Math.floor(room / piece));
  part.y = 0;
  wall.setSize(part.width, part.height);
}

/** Gives its node when the partner or core is in it. */
export async function GetPartnerOrCoreSpine$(
  itemId: number,
  parent: Parent,
  onLoaded?: OnLoaded,
): Promise<Node> {
  const holder = newHolder(itemId, parent);
  await fillWithPartner(holder, itemId, onLoaded);
  return holder;
}

export function GetPartnerOrCoreSpine(itemId: number, parent: Parent, onLoaded?: OnLoaded): Node {
  const holder = newHolder(itemId, parent);
  fillWithPartner(holder, itemId, onLoaded);
  return holder;
}

function fillWithPartner(holder: Node, itemId: number, onLoaded?: OnLoaded): Promise<void> {
  const atEase = (partner: Node) => {
    play(partner, 'idle');
    hide(partner, 'attackPosition', 'cenerPoint');
  };
  return fill(holder, OtherSpinePath + figureOf(itemId), atEase, onLoaded);
}

// --- Enemies

/** An enemy of the handbook, by its item. */
export function GetMonsterSpine(itemId: number, parent?: Parent, onLoaded?: OnLoaded): Node {
  return monster(itemId, MonsterSpinePath + figureOf(itemId), parent, onLoaded);
}

/** An enemy of the battle, by its row of `animalTable`. */
export function GetMonsterSpineAdditional(monsterId: number, parent?: Parent, onLoaded?: OnLoaded): Node {
  const row = ResTablesConfig.Ins.getTableByName('animalTable')[monsterId];
  return monster(monsterId, row?.prefabName ?? '', parent, onLoaded);
}

function monster(id: number, path: string, parent: Parent, onLoaded?: OnLoaded): Node {
  const holder = newHolder(id, parent);
  const atEase = (figure: Node) => {
    play(figure, 'idle');
    hide(figure, 'attackPosition', 'SpriteSplash', 'spriteFrame', 'bloodBar');
  };
  fill(holder, path, atEase, onLoaded);
  return holder;
}

const monstersOf = new Map<number, readonly number[]>();

/** The kinds of enemies that a stage sends, by their ids. */
export function GetMonstersInLevel(battleId: number): readonly number[] {
  const known = monstersOf.get(battleId);
  if (known) return known;
  const waves = Object.values(ResTablesConfig.Ins.getTableByName('battleAnimalTable'));
  // "3|7:4" are four of either kind.
  const kinds = waves
    .filter((wave) => wave.battleId === battleId)
    .flatMap((wave) => wave.animals.split('_'))
    .flatMap((entry) => entry.slice(0, entry.indexOf(':')).split('|').map(Number));
  const monsters = [...new Set(kinds)].sort((a, b) => a - b);
  monstersOf.set(battleId, monsters);
  return monsters;
}
