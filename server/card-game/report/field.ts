import { lastingDamage } from '../../../src/card-game/rules/fight.ts';
import type { BuffAddition, MemberRef } from '../../../src/card-game/rules/report.ts';
import { BattleMemberType, BuffKind } from '../../../src/card-game/tables/enums/fights.ts';
import { NewBuffConfig } from '../../../src/card-game/tables/stages.ts';
import type { Random } from '../../world/random.ts';
import { type Buff, type Fighter, HURTS, Member } from './member.ts';
import type { Reach } from './targets.ts';

export type Camp = MemberRef['order'];
export const CAMPS: readonly Camp[] = [BattleMemberType.ATTACK, BattleMemberType.DEFENSE];

/** Both sides of a fight, and the data that all turns share. */
export class Field {
  readonly members: Member[];
  /** Defeated members that can be revived, the latest at the end. */
  readonly fallen: Member[] = [];
  private lastId = 0;

  constructor(
    fighters: Record<Camp, readonly Fighter[]>,
    readonly random: Random,
    /** Whether two players' cards fight. Attributes for such fights count only then. */
    readonly versusPlayer: boolean,
  ) {
    this.members = CAMPS.flatMap((order) =>
      [...fighters[order]]
        .sort((a, b) => a.pos - b.pos)
        .map((fighter) => new Member({ order, pos: fighter.pos }, fighter)),
    );
  }

  camp(order: Camp): Member[] {
    return this.members.filter(({ ref }) => ref.order === order);
  }

  /** Members of the same side who are on the field, with the member itself. */
  friendsOf({ ref }: Member): Member[] {
    return this.camp(ref.order).filter((member) => member.isThere);
  }

  reachOf(caster: Member, culprit?: Member): Reach {
    const { random } = this;
    const isFriend = ({ ref }: Member) => ref.order === caster.ref.order;
    const there = this.members.filter((member) => member.isThere);
    const enemies = there.filter((member) => !isFriend(member));
    return {
      caster,
      culprit,
      random,
      enemies,
      friends: there.filter(isFriend),
      fallen: this.fallen.filter(isFriend),
    };
  }

  get isDecided(): boolean {
    return CAMPS.some((order) => !this.camp(order).some((member) => member.stands));
  }

  nextId(): number {
    return ++this.lastId;
  }

  /**
   * Creates a buff from `[id, value, rounds]`, as in the steps of skills. With 0 rounds it lasts for the whole fight.
   */
  makeBuff(by: Member, target: Member, [id = 0, value = 0, rounds = 0]: readonly number[]): Buff | undefined {
    const row = NewBuffConfig.Get(id);
    if (!row) return undefined;
    return {
      id: this.nextId(),
      row,
      value: amountOf(row, by, target, value),
      left: rounds || Number.POSITIVE_INFINITY,
    };
  }
}

/** The buff's amount. Shares of the attack become points now; anger and attribute changes stay as they are. */
function amountOf({ buffType }: NewBuffConfig, by: Member, target: Member, value: number): number {
  if (HURTS.includes(buffType) || buffType === BuffKind.Coin)
    return Math.max(1, Math.round(lastingDamage(by, target, value / 1000)));
  if (buffType === BuffKind.Shield || buffType === BuffKind.Regrow)
    return Math.round((by.attack * value) / 1000);
  return value;
}

export function added({ ref }: Member, { id, row, value }: Buff): BuffAddition {
  // Clients show attribute changes in percent
  const shown = Math.round(Math.abs(row.buffType === BuffKind.Attribute ? value / 10 : value));
  return { target: ref, id, buff_id: row.BuffID, value: shown, is_resist: false, is_live: true };
}
