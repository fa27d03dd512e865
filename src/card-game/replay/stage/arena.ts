import type { Point } from '../../../engine/node/matrix.ts';
import type { Node } from '../../../engine/node/node.ts';
import type { BattleReport, MemberRef } from '../../rules/report.ts';
import { BattleMemberType } from '../../tables/enums/fights.ts';
import type { BattleHandler } from '../director/battle-handler.ts';
import { Actor, type FighterRecord } from './actor.ts';
import { type Anchor, type BoardNumber, FormationCompoment } from './formation.ts';

const { ATTACK, DEFENSE, ATTACK_PET, DEFENSE_PET } = BattleMemberType;
/** Places of pets count from 101. */
const FIRST_PET = 100;
const PETS = { [ATTACK]: ATTACK_PET, [DEFENSE]: DEFENSE_PET } as const;

/** The battlefield with all fighters and pets. */
export class Arena2 {
  /** Position of effects that belong to the whole scene. */
  readonly BGAnchor: Point = { x: 0, y: 0 };
  readonly Formation: FormationCompoment;
  readonly BattleMembers: Readonly<Record<BattleMemberType, Actor[]>> = {
    [ATTACK]: [],
    [DEFENSE]: [],
    [ATTACK_PET]: [],
    [DEFENSE_PET]: [],
  };

  constructor(
    /** Parent node of fighters and effects. */
    readonly Area: Node,
    readonly BG: Node,
    isRoomy: boolean,
  ) {
    this.Formation = new FormationCompoment(isRoomy);
  }

  InitBattleArena(battle: BattleHandler, report: BattleReport): void {
    const { attack_members, defense_members, attack_pets, defense_pets } = report;
    this.GenerateActors(battle, ATTACK, [...attack_members, ...attack_pets]);
    this.GenerateActors(battle, DEFENSE, [...defense_members, ...defense_pets]);
  }

  private GenerateActors(
    battle: BattleHandler,
    camp: MemberRef['order'],
    told: readonly FighterRecord[],
  ): void {
    for (const one of [...told].sort((a, b) => a.pos - b.pos)) {
      if (this.ActorInAnchor({ order: camp, pos: one.pos })) continue;
      const actor = new Actor(battle, camp, one);
      this.membersAt(camp, one.pos).push(actor);
      if (actor.isPet) actor.GoBack();
    }
    // Fighters start outside the field, and run in during the opening
    this.Set2Board(camp === ATTACK ? 3 : 4, this.BattleMembers[camp]);
  }

  private membersAt(camp: MemberRef['order'], pos: number): Actor[] {
    return this.BattleMembers[pos > FIRST_PET ? PETS[camp] : camp];
  }

  ActorInAnchor({ order, pos }: MemberRef): Actor | undefined {
    return this.membersAt(order, pos)?.find(({ Pos }) => Pos === pos);
  }

  /** Moves fighters to their places on a board (`formation.ts`). */
  Set2Board(board: BoardNumber, actors: readonly Actor[]): void {
    for (const { GO, Pos } of actors) {
      const { x, y } = this.Formation.Search(board, Pos - 1);
      GO.setPosition(x, y);
    }
  }

  /** The place of a fighter. Pets stand outside the field until they act. */
  anchorOf({ Camp, Pos, isPet }: Actor): Anchor {
    const anchor = this.Formation.Search(Camp, (isPet ? Pos - FIRST_PET : Pos) - 1);
    return isPet ? { ...anchor, x: -600 * anchor.right.y } : anchor;
  }
}
