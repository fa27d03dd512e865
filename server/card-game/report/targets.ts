import { SkillTarget as T } from '../../../src/card-game/tables/enums/fights.ts';
import type { Random } from '../../world/random.ts';
import type { Member } from './member.ts';

/** The members that a skill can choose its targets from. */
export interface Reach {
  caster: Member;
  /** Members of the caster's side on the field, with the caster. */
  friends: readonly Member[];
  enemies: readonly Member[];
  /** Defeated members of the caster's side, the latest at the end. */
  fallen: readonly Member[];
  /** The member that has triggered an instinct skill. */
  culprit?: Member;
  random: Random;
}

const ROW = 3;
const columnOf = ({ ref }: Member) => (ref.pos - 1) % ROW;
const isInFront = ({ ref }: Member) => ref.pos <= ROW;
const life = (member: Member) => member.life / member.maxLife;

const TARGETS: Record<T, (reach: Reach) => readonly (Member | undefined)[]> = {
  [T.Opposite]: (reach) => [nearest(reach)],
  [T.FrontRow]: ({ enemies }) => row(enemies, true),
  [T.BackRow]: ({ enemies }) => row(enemies, false),
  [T.Column]: (reach) => {
    const first = nearest(reach);
    return reach.enemies.filter((enemy) => first && columnOf(enemy) === columnOf(first));
  },
  [T.AllEnemies]: ({ enemies }) => enemies,
  [T.TwoRandomEnemies]: (reach) => randomEnemies(reach, 2),
  [T.ThreeRandomEnemies]: (reach) => randomEnemies(reach, 3),
  [T.WeakestEnemy]: ({ enemies }) => [lowest(enemies, life)],
  [T.StrongestEnemy]: ({ enemies }) => [lowest(enemies, ({ attack }) => -attack)],
  [T.AngriestEnemy]: ({ enemies }) => [lowest(enemies, ({ anger }) => -anger)],
  [T.Self]: ({ caster }) => [caster],
  [T.AllFriends]: ({ friends }) => friends,
  [T.WeakestFriend]: ({ friends }) => [lowest(friends, life)],
  [T.StrongestFriend]: ({ friends, caster }) => [
    lowest(
      friends.filter((friend) => friend !== caster),
      ({ attack }) => -attack,
    ),
  ],
  [T.OwnRow]: ({ friends, caster }) => friends.filter((friend) => isInFront(friend) === isInFront(caster)),
  [T.Behind]: ({ friends, caster }) => friends.filter(({ ref }) => ref.pos === caster.ref.pos + ROW),
  [T.FallenFriend]: ({ fallen }) => [fallen.at(-1)],
  [T.Culprit]: ({ culprit }) => [culprit],
};

export const targetsOf = (target: T, reach: Reach): Member[] =>
  TARGETS[target](reach).filter((member) => member !== undefined);

/** The nearest enemy: in the caster's column first, and in the front row before the back row. */
function nearest({ enemies, caster }: Reach): Member | undefined {
  return lowest(
    enemies,
    (enemy) => 2 * Math.abs(columnOf(enemy) - columnOf(caster)) + (isInFront(enemy) ? 0 : 1),
  );
}

/** The members of a row, or those of the other row if it is empty. */
function row(members: readonly Member[], front: boolean): readonly Member[] {
  const inRow = members.filter((member) => isInFront(member) === front);
  return inRow.length ? inRow : members;
}

function randomEnemies({ enemies, random }: Reach, count: number): Member[] {
  const left = [...enemies];
  const chosen: Member[] = [];
  while (left.length && chosen.length < count)
    chosen.push(...left.splice(random.from(0, left.length - 1), 1));
  return chosen;
}

/** The member with the lowest value; the first one if several have it. */
function lowest(members: readonly Member[], of: (member: Member) => number): Member | undefined {
  return members.reduce<Member | undefined>(
    (best, one) => (best && of(best) <= of(one) ? best : one),
    undefined,
  );
}
