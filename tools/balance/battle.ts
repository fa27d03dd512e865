import type { Tables } from '../../content/tables/seed.ts';
import type { RowOf } from '../../src/config/tables/index.ts';
import { Armoury, type Card } from './armoury.ts';
import type { Player } from './player.ts';

/** On a screen of 720 by 1334 units: enemies come in below its head and walk to the wall, or to where they shoot from. */
const TOP = 525;
const WALL = -392;
const FIELD = 880;
const STEP = 20;
const LAST = 16_000;
/** In the abyss five picks of two cards come first, and traits make enemies harder to fell. */
const ABYSS = 2;
const ABYSS_CARDS = 10;
const TRAITS = 1.4;
/** In free mode the bottles of a wave hold the cards, and take about that long to break. */
const FREE_MODE = 5;
const BOTTLE = 50;
const BOTTLE_FRAMES = 1500;
/** Mutated enemies stand about that many times their life. */
const MUTATION = 10;
const MUTATED = 4;
/** Fights with a boss that can't be felled end after five minutes. */
const TIMED = 3;
const TIMED_FRAMES = 12_000;
/** The part of all damage that such a boss draws on itself. */
const BOSS_SHARE = 0.4;

/** Areas hit fewer where fewer stand. */
const CROWDED = 6;
const ALONE = 0.55;
/** Damage that goes into enemies who are all but dead, or flies past. */
const WASTE = 0.8;
/** A usual hit, as a share of the attack: armour is taken off each. */
const HIT = 0.7;

const SUPER_BULLET = 10020;
const SUPER_ENERGY = 1000;
const SUPER_FRAMES = 1000;
const START_ENERGY = 500;

const RUNS = 11;

const CARDS = 3;
const MAIN_SKILLS = 5;
/** Chance of a new skill on a card, by the skills that are active. */
const NEW_SKILL = [1, 0.9, 0.85, 0.8, 0.75, 0];

interface Enemy {
  blood: number;
  /** What it feels of a hit. */
  feels: number;
  /** Stands until the time is up. */
  lasting: boolean;
  damage: number;
  energy: number;
  attackFrame: number;
  arrives: number;
}

export interface Outcome {
  won: boolean;
  /** Share of the wall's life that is left. */
  wall: number;
  frames: number;
  /** Damage done to a boss that can't be felled. */
  damage: number;
}

/**
 * A rough run of a stage: enemies as a stream of life that the player's damage drains, the nearest to the wall first.
 * It knows no places, bullets or control, and stands in until battles can be played by a headless player.
 */
export function fight(tables: Tables, stage: number, player: Player, random: () => number): Outcome {
  const rows = Object.values(tables.battleAnimalTable).filter(({ battleId }) => battleId === stage);
  const armoury = new Armoury(tables.skillTable);
  const deck = new Deck(tables, armoury, player, random);
  const { battleType } = tables.battleInfoTable[stage]!;
  const { due, picks, gifts } = schedule(tables, rows, battleType, player, random);

  let wall = player.wall;
  let [kills, damage, energy, superUntil] = [0, 0, START_ENERGY, 0];
  let field: Enemy[] = [];
  let frame = 0;
  const last = battleType === TIMED ? TIMED_FRAMES : LAST;
  for (; frame < last && wall > 0 && (field.length || due.length); frame += STEP) {
    while (due.length && due[0]!.frame <= frame) field.push(due.shift()!.enemy);
    while (gifts.length && gifts[0]! <= frame) {
      gifts.shift();
      deck.pick();
    }
    field.sort((a, b) => a.arrives - b.arrives);

    if (energy >= SUPER_ENERGY && frame >= superUntil) {
      energy -= SUPER_ENERGY;
      superUntil = frame + SUPER_FRAMES;
    }
    const power = armoury.total + (frame < superUntil ? armoury.power(SUPER_BULLET) : 0);
    const crowd = ALONE + (1 - ALONE) * Math.min(1, field.length / CROWDED);
    let volley = player.attack * power * crowd * WASTE * STEP;
    const boss = field.find(({ lasting }) => lasting);
    if (boss) {
      damage += volley * BOSS_SHARE * boss.feels;
      volley *= 1 - BOSS_SHARE;
    }
    for (const enemy of field) {
      if (enemy.lasting) continue;
      const hit = Math.min(volley, enemy.blood);
      enemy.blood -= hit;
      volley -= hit;
      if (enemy.blood > 0) break;
      energy += enemy.energy;
      kills++;
      if (kills === picks[0]) {
        picks.shift();
        deck.pick();
      }
    }
    field = field.filter(({ blood }) => blood > 0);
    for (const enemy of field) {
      if (enemy.arrives <= frame) wall -= (enemy.damage * STEP) / enemy.attackFrame;
    }
  }
  return { won: wall > 0, wall: Math.max(0, wall / player.wall), frames: frame, damage };
}

/** When each enemy comes, after how many kills a card is picked, and at which frames cards come by themselves. */
function schedule(
  tables: Tables,
  rows: RowOf<'battleAnimalTable'>[],
  battleType: number,
  player: Player,
  random: () => number,
) {
  const due: { frame: number; enemy: Enemy }[] = [];
  const picks: number[] = [];
  const gifts: number[] = battleType === ABYSS ? Array(ABYSS_CARDS).fill(0) : [];
  rows.forEach((row, wave) => {
    const start = battleType === FREE_MODE ? wave * BOTTLE_FRAMES : row.startFrame;
    for (const entry of row.animals.split('_')) {
      const [kinds = '', count = '0'] = entry.split(':');
      const drawn = kinds.split('|');
      const animal = tables.animalTable[drawn[Math.floor(random() * drawn.length)]!]!;
      for (let i = 0; i < Number(count); i++) {
        const frame = start + random() * (row.endFrame - row.startFrame);
        if (animal.id === BOTTLE) gifts.push(start + BOTTLE_FRAMES);
        else due.push({ frame, enemy: enemyOf(animal, row, frame, player) });
      }
    }
    if (row.isShowSelectSkill) picks.push(due.length);
  });
  const harder = battleType === MUTATION ? MUTATED : battleType === ABYSS ? TRAITS : 1;
  for (const { enemy } of due) enemy.blood *= harder;
  due.sort((a, b) => a.frame - b.frame);
  return { due, picks, gifts };
}

function enemyOf(
  animal: RowOf<'animalTable'>,
  row: RowOf<'battleAnimalTable'>,
  frame: number,
  player: Player,
): Enemy {
  const raised = (value: number, up: number) => value * (1 + up / 1000);
  const armor = raised(animal.armor, row.armorUp) / (player.attack * HIT);
  const feels = Math.max(0.25, 1 - armor) * (1 - animal.dodge / 1000) * (animal.reduceDamage / 1000 || 1);
  const way = TOP - WALL - (FIELD * animal.attackRange) / 1000;
  return {
    blood: raised(animal.blood, row.bloodUp) / feels,
    feels,
    lasting: animal.animalType === 15,
    damage: raised(animal.damage, row.damageUp),
    energy: animal.energy,
    attackFrame: animal.attackFrame,
    arrives: frame + (1000 * way) / animal.speedY,
  };
}

/** The cards of a battle, in the hands of a player who takes the stronger half of the time. */
class Deck {
  private readonly cards: Card[];
  private readonly taken = new Map<number, number>();

  constructor(
    tables: Tables,
    private readonly armoury: Armoury,
    player: Player,
    private readonly random: () => number,
  ) {
    this.cards = Object.values(tables.skillSelectTable).filter(({ weight, skillId, minLev }) => {
      const skill = tables.skillTable[skillId];
      return weight && skill && skill.roleLevel <= player.level && minLev <= player.skillLevel;
    });
    const skills = Object.values(tables.skillTable).filter(({ type }) => type === 3);
    for (let level = 1; level < player.skillLevel; level++) {
      for (const { id } of skills) armoury.apply(tables.skillSelectTable[id * 1000 + 100]!);
    }
    for (let level = 0; level < player.weapon; level++) armoury.apply(tables.skillSelectTable[10010002]!);
  }

  pick(): void {
    const offered = this.offer();
    if (!offered.length) return;
    const clever = this.random() < 0.5;
    const value = (card: Card) => {
      const undo = this.armoury.apply(card);
      const power = this.armoury.total;
      undo();
      return power;
    };
    const card = clever
      ? offered.reduce((best, other) => (value(other) > value(best) ? other : best))
      : offered[Math.floor(this.random() * offered.length)]!;
    this.armoury.apply(card);
    this.taken.set(card.id, (this.taken.get(card.id) ?? 0) + 1);
  }

  private offer(): Card[] {
    const { active } = this.armoury;
    const open = this.cards.filter(({ id, counts }) => (this.taken.get(id) ?? 0) < counts);
    const isNew = ({ toSkill }: Card) => toSkill[0]!.endsWith('_1');
    const fresh = open.filter((card) => isNew(card) && !active.includes(card.skillId));
    const known = open.filter((card) => !isNew(card) && active.includes(card.skillId));
    const offered: Card[] = [];
    while (offered.length < CARDS) {
      const chance = active.length < MAIN_SKILLS ? NEW_SKILL[active.length]! : 0;
      const list = fresh.length && (!known.length || this.random() <= chance) ? fresh : known;
      if (!list.length) break;
      offered.push(...list.splice(this.draw(list), 1));
    }
    return offered;
  }

  private draw(list: Card[]): number {
    let point = this.random() * list.reduce((sum, { weight }) => sum + weight, 0);
    return Math.max(
      0,
      list.findIndex((card) => {
        point -= card.weight;
        return point < 0;
      }),
    );
  }
}

/** The share of the player's attack that wins half of the battles. */
export function needs(tables: Tables, stage: number, player: Player, random: () => number): number {
  let [low, high] = [0, 4];
  for (let step = 0; step < 8; step++) {
    const share = (low + high) / 2;
    const weaker = { ...player, attack: player.attack * share };
    const won = Array.from({ length: RUNS }, () => fight(tables, stage, weaker, random).won);
    if (won.filter(Boolean).length * 2 > RUNS) high = share;
    else low = share;
  }
  return high;
}
