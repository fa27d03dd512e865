import { registerController } from '../../ui/index.ts';
import { APP } from '../ground/app.ts';
import { word } from '../ground/words.ts';
import { TeamType } from '../tables/enums/cards.ts';
import { BattleConfig } from '../tables/stages.ts';
import { LineUp } from './line-up.ts';

type Done = (teamId: number) => void;

/** Before nearly every fight. */
class BIZNewCommonBattle extends LineUp {
  override OnOpen(battleId: number, _subject: number, type: number, teamId: number, done: Done): void {
    this.choose(type, teamId, done);
    this.showEnemy(APP.Helper.CEHelper.GetBattleCE(battleId), BattleConfig.Get(battleId)?.Wave1);
  }

  /** What the boss is weak against, and what it shrugs off. */
  InitBossBuff(
    boss: { buffEffect1: readonly number[]; buffEffect2: readonly number[] },
    pattern: string,
  ): void {
    const buffs = [...boss.buffEffect1, ...boss.buffEffect2].filter(Boolean);
    this.SetI18n_func(buffs.map((id) => word(pattern.replace('%s', String(id)))).join('，'));
  }
}

/** For the abyss, whose teams are its own. The third argument marks a test: it changes nothing here. */
class BIZAbysmTeam extends LineUp {
  override OnOpen(_screen?: unknown, done?: Done, _isTest?: boolean): void {
    const type = TeamType.ABYSM_TEAM;
    this.choose(type, APP.DATA.Team.GetTeamOnBattle(type), (teamId) => (done ? done(teamId) : this.Leave()));
  }
}

registerController('BIZNewCommonBattle', BIZNewCommonBattle);
registerController('BIZAbysmTeam', BIZAbysmTeam);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZNewCommonBattle: BIZNewCommonBattle;
    BIZAbysmTeam: BIZAbysmTeam;
  }
}
