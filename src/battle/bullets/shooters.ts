/*
 * Builds the shooters of the player's side when a battle starts. `setUpShooters` loads the figures
 * together with the bullet views, puts each figure at its marker on the screen, and then makes one
 * shooter for each skill that stands on that figure. The shooters go into lists of the shared
 * `PetBulletData`: `petArr` for the character and partners, `handPetArr` for arcane skills. Once
 * loading is over, everything runs without a pause, and an event at the end tells that the data is
 * complete.
 */
import { PetType } from '../../config/kinds.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { Node } from '../../engine/node/node.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { fightRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';
import { Skill } from '../core/named-skills.ts';
import { ObjectPond } from '../core/object-pond.ts';
import { PetAttriStru } from '../core/pet-attri-stru.ts';
import type { BulletTabel } from './bullet-tabel.ts';
import { BulletViews } from './bullet-views.ts';
import type { PetBulletData } from './pet-bullet-data.ts';
import { PetKind, PetNodeComp } from './pet-node-comp.ts';
import { Pet2 } from './pet2.ts';

const PERMANENT = 1;

/**
 * Also passed to `PetNodeComp`, because the muzzle's offset is measured inside the figure and must
 * shrink with it.
 */
const FIGURE_SCALE = 0.32;

/** Nodes of the battle's screen. Most of them only mark the place of a shooter. */
const PLACES = {
  mouseTouchScene: Node,
  role: Node,
  robot: Node,
  pet1: Node,
  pet2: Node,
  pet20: Node,
  aimLine: Node,
};
type Places = Bound<typeof PLACES>;

/** Loads the figures of the player's side, then adds all its shooters in the same frame. */
export async function setUpShooters(data: PetBulletData, view: Node): Promise<void> {
  const places = bindParts(view, PLACES);
  const role = `Role/${figureOf(MyTS.roleSkin)}`;
  const weapon = `Role/Weapon/${figureOf(MyTS.rollWeaponSkin)}`;
  const robot = `Pet/${figureOf(MyTS.robotSkin)}`;
  // Other pets give an empty path, which must not be loaded.
  const partners = MyTS.petAttriStruArr.map(partnerFigure).filter((path) => path !== '');
  const figures = new Map<string, Node>();
  const load = async (path: string) => {
    // A figure that can't be found becomes an empty node, so its shooters still have a place to
    // fire from.
    figures.set(path, (await ObjectPond.getSpine(path)) ?? new Node());
  };
  await Promise.all([...[role, weapon, robot, ...partners].map(load), BulletViews.load(data.prefabNames)]);
  // The player may have left the battle meanwhile.
  if (data.isOver) return;

  const stand = (path: string, place: Node, kind: PetKind) =>
    takePlace(figures.get(path) ?? new Node(), path, place, kind);
  addCharacter(data, places, stand(role, places.role, PetKind.character), figures.get(weapon)!);
  // Must be set before any shooter is made on the robot, as `robotShooter` takes its node from
  // here.
  data.robotNode = stand(robot, places.robot, PetKind.partner);
  for (const bulletTabel of data.mainBulletTabelArr) data.addMainBulletByBulletTabel(bulletTabel);
  GameEvent.dispathEvent(EventString.UpdateSkillTimes);

  for (const attri of MyTS.petAttriStruArr) {
    const row = petRow(attri);
    if (!row) {
      MyTS.error('找不到pet：', attri.petId);
      continue;
    }
    // Set before the shooters are made: `addDeleteAttackCounts` reads it later to tell arcane
    // skills from the rest.
    attri.petType = row.type;
    if (row.type === PetType.partner) {
      // `pos` counts from 1: 1 gives `pet1`, 2 gives `pet2`, and another value gives no place, so
      // that partner is reported and left out.
      const place = [places.pet1, places.pet2][attri.pos - 1];
      if (place) addPartner(data, attri, row.skill, stand(partnerFigure(attri), place, PetKind.partner));
      else MyTS.error('pet.pos有误。id：', attri.petId, '，位置：', attri.pos);
    } else if (row.type === PetType.arcane) {
      // The empty path isn't among the loaded figures, so each arcane pet gets an empty node of
      // its own.
      addArcaneSkills(data, attri, row.skill, stand('', places.pet20, PetKind.arcane));
    }
  }
  // Only now, since `takePlace` reads a marker's position, parent and depth.
  for (const place of [places.role, places.robot, places.pet1, places.pet2]) place.destroy();

  for (const bulletTabel of data.wallBulletTabelArr) data.addWallBulletByBulletTabel(bulletTabel);
  // Set before the event, so that listeners already find it true.
  MyTS.isPetBulletDataLoadOver = true;
  GameEvent.dispathEvent(EventString.PetBulletDataLoadOver);
}

export function petRow({ petId }: PetAttriStru) {
  return ResTablesConfig.Ins.getTableByName('TablePet')[petId];
}

/** Empty for pets that aren't partners. */
function partnerFigure(attri: PetAttriStru): string {
  const row = petRow(attri);
  return row?.type === PetType.partner ? `Pet/${figureOf(row.itemId)}` : '';
}

function figureOf(itemId: number): string {
  return ResTablesConfig.Ins.getTableByName('TableItem')[itemId]?.spinePath[0] ?? '';
}

/** Puts a figure where its marker is, at the same depth. The character starts at a random place near the middle. */
function takePlace(node: Node, path: string, place: Node, kind: PetKind): Node {
  const scale = kind === PetKind.arcane ? 1 : FIGURE_SCALE;
  const isCharacter = kind === PetKind.character;
  // With a width of 720, a random number of 0.75 gives x = 0.25 × 360 = 90. The height is still
  // the marker's.
  node.setPosition(isCharacter ? (fightRandom.next() - 0.5) * (MyTS.rootWidth / 2) : place.x, place.y);
  node.setScale(scale);
  place.parent?.insertChild(node, place.siblingIndex);
  // Needed before a shooter is made on this node, because `initPetPosition` adds the muzzle's
  // offset found here. For kinds other than partners the offset stays 0.
  node.addComponent(PetNodeComp).initData(path, scale, kind);
  return node;
}

/**
 * The order matters: `initAttackData` picks the usual shot from `bulletTabelArr` and reads the
 * scale of the node, so both must be there by then.
 */
function addCharacter(
  data: PetBulletData,
  { mouseTouchScene, aimLine }: Places,
  node: Node,
  weapon: Node,
): void {
  const { role } = data;
  node.name = 'role';
  role.bulletTabelArr = data.roleBulletTableArr;
  role.initRoleData(mouseTouchScene, aimLine);
  role.initPet(node);
  role.initPetPosition(node, 1);
  role.initRoleSke(weapon);
  role.setPetAttriStru(MyTS.roleAttriStru ?? new PetAttriStru());
  role.initAttackData();
  // Without a row for the usual shot, `bulletTabel` is still unset. The character then stands on
  // the field but isn't in `petArr`.
  data.roleActive = !!role.bulletTabel?.isActive;
  if (data.roleActive) data.petArr.push(role);
}

/** A shooter that fires for the whole battle. */
function shooter(bulletTabel: BulletTabel, attri: PetAttriStru, node: Node): Pet2 {
  // Shooters of one partner share node and combat values, but each has its own counters, point of
  // release and unit id. `bulletTabel` comes before `initAttackData`, which fills the counters
  // from it.
  const pet = new Pet2();
  pet.initData();
  pet.bulletTabel = bulletTabel;
  pet.lifeType = PERMANENT;
  pet.initPet(node);
  pet.initPetPosition(node, 1);
  pet.setPetAttriStru(attri);
  pet.initAttackData();
  return pet;
}

/** A shooter on the robot. It has the character's combat values. */
export function robotShooter(data: PetBulletData, bulletTabel: BulletTabel): Pet2 {
  return shooter(bulletTabel, MyTS.roleAttriStru ?? new PetAttriStru(), data.robotNode!);
}

function addPartner(data: PetBulletData, attri: PetAttriStru, skills: number[], node: Node): void {
  for (const bulletTabel of tabelsOf(data.petBulletTabelArr, skills)) {
    const pet = shooter(bulletTabel, attri, node);
    // Wall repair doesn't join the shooters in `petArr`; its shooter is handed over with an event,
    // and only if the skill is active.
    if (bulletTabel.id !== Skill.wallRepair) data.petArr.push(pet);
    else if (bulletTabel.isActive) GameEvent.dispathEvent(EventString.TriggerWallBloodReturn, pet);
  }
}

function addArcaneSkills(data: PetBulletData, attri: PetAttriStru, skills: number[], node: Node): void {
  for (const bulletTabel of tabelsOf(data.handBulletTabelArr, skills)) {
    const pet = shooter(bulletTabel, attri, node);
    // Hides the node that all skills of this pet share.
    pet.setPetActive(false);
    data.handPetArr.push(pet);
  }
}

/**
 * Keeps the order of `ids`. An id without a row is reported and dropped, since `flatMap` turns the
 * empty array into nothing: three ids with one unknown give two rows.
 */
function tabelsOf(list: readonly BulletTabel[], ids: number[]): BulletTabel[] {
  return ids.flatMap((id) => {
    const found = list.find((bulletTabel) => bulletTabel.id === id);
    if (!found) MyTS.error('缺少pet的子弹id：', id);
    return found ?? [];
  });
}
