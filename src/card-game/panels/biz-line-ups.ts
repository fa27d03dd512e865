import { registerController } from '../../ui/index.ts';
import { APP } from '../ground/app.ts';
import { word } from '../ground/words.ts';
import { TeamType } from '../tables/enums/cards.ts';
import { BattleConfig } from '../tables/stages.ts';
import { LineUp } from './line-up.ts';

type Done = (teamId: number) => void;
type Fight = [battleId: number, subject: number, type: number, teamId: number, done: Done];

/** Chooses the team for most fights. */
class BIZNewCommonBattle extends LineUp {
  private fight!: Fight;

  /** Without arguments, as on the way back from the team, the fight stays. */
  override OnOpen(...fight: Fight): void {
    if (fight.length) this.fight = fight;
    const [battleId, , type, teamId, done] = this.fight;
    this.choose(type, teamId, done);
    this.showEnemy(APP.Helper.CEHelper.GetBattleCE(battleId), BattleConfig.Get(battleId)?.Wave1);
  }

  /**
   * Lists the effects that a boss is weak against or immune to. `pattern` is their text key, with "%s" for the
   * number.
   */
  InitBossBuff(
    boss: { buffEffect1: readonly number[]; buffEffect2: readonly number[] },
    pattern: string,
  ): void {
    const buffs = [...boss.buffEffect1, ...boss.buffEffect2].filter(Boolean);
    this.SetI18n_func(buffs.map((id) => word(pattern.replace('%s', String(id)))).join('，'));
  }
}

/** Chooses a team for the abyss, which has its own type of teams. `_isTest` has no effect. */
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
