/*
 * Requests a test fight between two teams and opens its replay when the report arrives. The first
 * activation builds both teams and sends the request; the next one, after the replay is left, only
 * falls back to the screen before. Both team builders end in the same member record, so own cards
 * and battle enemies look alike to the request.
 */
import { BIZBase } from '../../../ui/controller/biz-base.ts';
import { registerController } from '../../../ui/index.ts';
import { APP } from '../../ground/app.ts';
import { ask, C2S } from '../../ground/requests.ts';
import type { AroundCard } from '../../rules/card.ts';
import { enemyAttributes } from '../../rules/enemy.ts';
import type { TestMember } from '../../rules/report.ts';
import { teamSheets } from '../../rules/sheet.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { BattleType } from '../../tables/enums/fights.ts';
import { BattleConfig } from '../../tables/stages.ts';

const PLACES = 6;
const ROUNDS = 15;
const LEVEL = 12;
const AROUND: AroundCard = { playerLevel: 1, sameRace: () => 0, holds: () => false };

/** A bare fight of six cards, whoever owns them, against six others or those of a battle. Nothing is won by it. */
class BIZTrialFight extends BIZBase {
  private isBack = false;

  override OnActive(battle = 0): void {
    if (this.isBack) {
      APP.BIZ.FallBack();
      return;
    }
    this.isBack = true;
    // Without a battle, rows 0 to 5 of the card table fight rows 6 to 11.
    const defteam = battle ? enemies(battle) : cards(PLACES);
    const teams = { atkteam: cards(0), defteam, atkPets: [], defPets: [] };
    ask(C2S('cs.TestBattle'), { maxround: ROUNDS, ...teams }, ({ report }) => {
      // If this screen was left before the answer came, no replay opens.
      const replay = this.IsActive && APP.BIZ.Active('BIZReplay', battle, BattleType.PVE, report);
      if (replay) replay.onFinished = () => replay.ShowResult('BIZBattleResult', battle, report.is_win);
    });
  }
}

function cards(from: number): TestMember[] {
  const team = CharacterConfig.rows()
    .slice(from, from + PLACES)
    .map(({ ID }) => ({ id: ID, level: LEVEL, awake: 1, talent: 0 }));
  return teamSheets(team, AROUND).map(({ attributes }, i) => member(i + 1, team[i]!.id, attributes));
}

function enemies(battle: number): TestMember[] {
  const { Wave1 = [], Wave1Level = [] } = BattleConfig.Get(battle) ?? {};
  // An empty slot is dropped but still counts for the position: ids 7, 0, 9 stand at 1 and 3. A
  // missing or zero level becomes 1.
  return Wave1.flatMap((id, i) => (id ? [member(i + 1, id, enemyAttributes(id, Wave1Level[i] || 1))] : []));
}

/**
 * Types and bases are parallel lists: index n of both belongs to the same attribute.
 */
const member = (
  TeamPos: number,
  TeamMemberID: number,
  attributes: Readonly<Record<number, number>>,
): TestMember => ({
  TeamPos,
  TeamMemberID,
  PropTypes: Object.keys(attributes).map(Number),
  PropBases: Object.values(attributes),
});

registerController('BIZTrialFight', BIZTrialFight);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZTrialFight: BIZTrialFight;
  }
}
