import { MAX_ROUNDS, PET_ROUNDS } from '../../../src/card-game/rules/fight.ts';
import type {
  BattleReport,
  BuffAddition,
  BuffRemoval,
  PetRecord,
  RoundRecord,
} from '../../../src/card-game/rules/report.ts';
import { BattleMemberType, BuffKind, SkillTrigger } from '../../../src/card-game/tables/enums/fights.ts';
import { PetConfig } from '../../../src/card-game/tables/stages.ts';
import { SystemConfig } from '../../../src/config/legacy/system-config.ts';
import { Random } from '../../world/random.ts';
import { added, CAMPS, type Camp, Field } from './field.ts';
import { type Fighter, Member } from './member.ts';
import { Turn } from './turn.ts';

// The course of a fight: rounds, who acts first, pets, when it ends. Numbers: `src/card-game/rules/fight.ts`, and
// `FightTemper` in `content/card-game/tables/parameters.ts`; a single turn: `turn.ts`.

export interface LineUp {
  fighters: readonly Fighter[];
  /** Combat power, as the team's owner sees it. */
  power?: number;
  pets?: readonly PetRecord[];
}

export interface FightSetup {
  attack: LineUp;
  defense: LineUp;
  /** The same seed and line-ups always make the same fight. */
  seed: number;
  /** Rounds after which the attacker has lost. */
  maxRounds?: number;
  versusPlayer?: boolean;
}

/** Fights a whole battle and returns its report. */
export function makeReport(setup: FightSetup): BattleReport {
  const { attack, defense, seed, maxRounds = MAX_ROUNDS, versusPlayer = false } = setup;
  const fighters = {
    [BattleMemberType.ATTACK]: attack.fighters,
    [BattleMemberType.DEFENSE]: defense.fighters,
  };
  const field = new Field(fighters as Record<Camp, readonly Fighter[]>, new Random(seed), versusPlayer);
  const records = (order: Camp) => field.camp(order).map((member) => member.record());
  const survivors = (order: Camp) =>
    field
      .camp(order)
      .filter(({ stands }) => stands)
      .map((member) => member.record());
  const begin = { attack_members: records(CAMPS[0]!), defense_members: records(CAMPS[1]!) };
  const pets = [...petsOf(field, CAMPS[0]!, attack.pets), ...petsOf(field, CAMPS[1]!, defense.pets)];

  const rounds: RoundRecord[] = [];
  while (!field.isDecided && rounds.length < maxRounds)
    rounds.push(playRound(field, pets, rounds.length + 1));

  const attack_members_final = survivors(CAMPS[0]!);
  const defense_members_final = survivors(CAMPS[1]!);
  return {
    ...begin,
    attack_members_final,
    defense_members_final,
    attack_pets: [...(attack.pets ?? [])],
    defense_pets: [...(defense.pets ?? [])],
    is_win: attack_members_final.length > 0 && defense_members_final.length === 0,
    rounds,
  };
}

/** Creates the pets. They have the average attributes of their side. */
function petsOf(field: Field, order: Camp, pets: readonly PetRecord[] = []): Member[] {
  const all = field.camp(order).map(({ fighter }) => fighter.attributes);
  if (!all.length) return [];
  const attributes = Object.fromEntries(
    Object.keys(all[0]!).map((id) => [id, all.reduce((sum, one) => sum + one[Number(id)]!, 0) / all.length]),
  );
  return pets.map(({ base_id: id, pos }) => {
    const skill = PetConfig.Get(id)?.Skill;
    return new Member({ order, pos }, { id, pos, attributes, anger: 0, skills: skill ? [skill] : [] });
  });
}

function playRound(field: Field, pets: readonly Member[], number: number): RoundRecord {
  const round: RoundRecord = {
    add_before_round: number === 1 ? addPassiveBuffs(field) : [],
    del_before_round: [],
    attacks: [],
    add_after_round: [],
    del_after_round: [],
  };
  if (number === 1) answerAll(field, round, SkillTrigger.FightBegins);
  answerAll(field, round, SkillTrigger.RoundBegins);
  for (const member of inTurn(field, number)) takeTurn(field, round, member);
  if (number % PET_ROUNDS === 0) for (const pet of pets) takeTurn(field, round, pet);
  if (field.isDecided) return round;
  round.del_after_round = returnThrownMembers(field);
  round.add_after_round = strengthenAll(field, number);
  return round;
}

function answerAll(field: Field, { attacks }: RoundRecord, trigger: SkillTrigger): void {
  for (const member of field.members) {
    if (field.isDecided || !member.skills.some(({ Trigger }) => Trigger === trigger)) continue;
    const record = new Turn(field, member).answerRound(trigger);
    if (record) attacks.push(record);
  }
}

/** The members in the order of their turns: by place, the sides alternating. Each round another side begins. */
function inTurn(field: Field, round: number): Member[] {
  const begins = CAMPS[(round - 1) % 2];
  const order = ({ ref }: Member) => ref.pos * 2 + (ref.order === begins ? 0 : 1);
  return [...field.members].sort((a, b) => order(a) - order(b));
}

function takeTurn(field: Field, { attacks }: RoundRecord, member: Member): void {
  let talent = 0;
  // The extra-attack buff gives one further turn
  for (let i = 0; i < 2 && (i === 0 || talent) && member.isThere && !field.isDecided; i++) {
    const turn = new Turn(field, member, talent ? [talent] : []);
    attacks.push(turn.act());
    talent = turn.effects.again;
  }
}

/** Gives all members the buffs of their passives. */
function addPassiveBuffs(field: Field): BuffAddition[] {
  return field.members.flatMap((member) =>
    (member.fighter.buffs ?? []).flatMap((measure) => addTo(field, member, measure)),
  );
}

function addTo(field: Field, member: Member, measure: readonly number[]): BuffAddition[] {
  const buff = field.makeBuff(member, member, measure);
  if (!buff) return [];
  member.gain(buff);
  return [added(member, buff)];
}

/** Brings back members who were thrown off the field. */
function returnThrownMembers({ members }: Field): BuffRemoval[] {
  return members.flatMap((member) => {
    const flights = member.buffs.filter(({ row }) => row.buffType === BuffKind.KnockFly);
    for (const flight of flights) member.lose(flight);
    return flights.map(({ id }) => ({ id }));
  });
}

/** From the round set by `FightTemper` on, all members get stronger each round, so that fights end. */
function strengthenAll(field: Field, round: number): BuffAddition[] {
  const [id, value, from] = SystemConfig.Get('FightTemper') ?? [];
  if (!id || !value || !from || round < from) return [];
  return field.members.filter(({ stands }) => stands).flatMap((member) => addTo(field, member, [id, value]));
}
