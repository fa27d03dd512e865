import type { Node } from '../../../engine/node/node.ts';
import type { BattleReport, MemberRef } from '../../rules/report.ts';
import { BattleMemberType } from '../../tables/enums/fights.ts';
import type { BattleHandler } from '../director/battle-handler.ts';
import { Actor, type Told } from './actor.ts';
import { type Anchor, FormationCompoment } from './formation.ts';

const { ATTACK, DEFENSE } = BattleMemberType;
/** Places of pets count from here. */
const FIRST_PET = 100;
/** Seconds between two looks at who stands before whom. */
const DEPTH_TIME = 0.2;

/** The field with all who are on it. */
export class Arena2 {
  readonly Formation = new FormationCompoment();
  private readonly members: Readonly<Record<MemberRef['order'], Actor[]>> = { [ATTACK]: [], [DEFENSE]: [] };
  private depthTime = 0;

  constructor(
    /** Under it stand fighters and effects, the lowest in front. */
    readonly Area: Node,
    readonly BG: Node,
  ) {}

  Generate(battle: BattleHandler, report: BattleReport): void {
    const enter = (camp: MemberRef['order'], told: readonly Told[]) => {
      for (const one of [...told].sort((a, b) => a.pos - b.pos)) {
        if (this.ActorInAnchor({ order: camp, pos: one.pos })) continue;
        const actor = new Actor(battle, camp, one);
        this.members[camp].push(actor);
        const { x, y } = actor.anchor;
        actor.GO.setPosition(x, y);
      }
    };
    enter(ATTACK, [...report.attack_members, ...report.attack_pets]);
    enter(DEFENSE, [...report.defense_members, ...report.defense_pets]);
    this.sort();
  }

  ActorInAnchor({ order, pos }: MemberRef): Actor | undefined {
    return this.members[order]?.find(({ Pos }) => Pos === pos);
  }

  fightersOf(camp: MemberRef['order']): readonly Actor[] {
    return this.members[camp].filter(({ isPet }) => !isPet);
  }

  get fighters(): readonly Actor[] {
    return [...this.fightersOf(ATTACK), ...this.fightersOf(DEFENSE)];
  }

  get pets(): readonly Actor[] {
    return [...this.members[ATTACK], ...this.members[DEFENSE]].filter(({ isPet }) => isPet);
  }

  /** A pet has its camp's places, too, but stands outside the field until it acts. */
  anchorOf({ Camp, Pos, isPet }: Actor): Anchor {
    const anchor = this.Formation.Search(Camp, (isPet ? Pos - FIRST_PET : Pos) - 1);
    return isPet ? { ...anchor, x: -600 * anchor.right.y } : anchor;
  }

  update(seconds: number): void {
    this.depthTime += seconds;
    if (this.depthTime < DEPTH_TIME) return;
    this.depthTime = 0;
    this.sort();
  }

  /** Only when somebody has passed another: the drawing begins anew with each order. */
  private sort(): void {
    const { children } = this.Area;
    const isSorted = children.every((child, i) => i === 0 || children[i - 1]!.y >= child.y);
    if (!isSorted) this.Area.sortChildren((a, b) => b.y - a.y);
  }
}
