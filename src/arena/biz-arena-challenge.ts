/*
 * Lets the player pick an arena opponent, look at his formation, and fight or sweep him. The
 * opponents come in through OnOpen and are later replaced by take, which is fed by the match list
 * event and by the refresh button's request. Each replacement ends in OnRefresh, which redraws the
 * rows from the stored teams and the current arena and player data.
 */
import { ArenaInfo, type ArenaTeamInfo } from '../data/index.ts';
import {
  APP,
  at,
  canSweep,
  EventType,
  Label,
  Node,
  onClick,
  PersonRow,
  registerController,
  resourceManager,
  rows,
  textOf,
  toast,
  withPopUp,
} from '../ui/index.ts';
import { showChallenges } from './challenges.ts';

const TOO_OFTEN = 10314;
const UNRANKED = 10825;
/** Seconds to wait between two requests for new opponents. */
const PAUSE = 0.5;

/**
 * Pop-up with the opponents whose places the player can win. Which ones are offered:
 * `server/features/arena/requests.ts`. Challenges a day: `Parameter.ArenaChallengesPerDay`, again from midnight on;
 * further ones: `ArenaChallengePrices`.
 */
class BIZArenaChallenge extends withPopUp({
  name: 'UIArenaChallenge',
  load: () => resourceManager.resArena.loadUIArenaChallenge(),
  close: 'content/boarder/btnClose',
  ui: {
    list: rows({ person: at('', PersonRow), btnChallenge: Node, btnRaid: Node }),
    self: PersonRow,
    btnRefresh: Node,
    btnAdd: Node,
    challengeTime: Label,
  },
}) {
  private teams: readonly ArenaTeamInfo[] = [];
  private refreshing = false;

  override OnOpen(teams: readonly ArenaTeamInfo[] = []): void {
    this.teams = teams;
    this.Listen(EventType.OnArenaDataChange, this.OnRefresh);
    this.Listen(EventType.OnArenaMatchListRefresh, ([news]) => this.take(news));
    onClick(this.ui.btnRefresh, () => this.refreshOpponents());
    this.ui.schedule(() => showChallenges(this.ui), 1);
  }

  override OnRefresh(): void {
    const { ui } = this;
    const { Role, PetData, Arena } = APP.DATA;
    // Until the arena info is there, a fresh one stands in, and a missing character counts as
    // power 0, so the list can still be drawn.
    const { rankId } = Arena.Info ?? new ArenaInfo();
    const power = PetData.GetCharacter()?.power ?? 0;
    ui.list.show(this.teams, ({ person, btnChallenge, btnRaid }, team) => {
      const { name, head, frame, lv: level } = team;
      const press = () => this.Additive('BIZFormation', team);
      person.Show({ name, head, frame, level, power: team.power, rank: placeOf(team), press });
      btnRaid.active = canSweep(team, rankId, power);
      // A victory changes the player's place: request new opponents.
      onClick(btnRaid, () => {
        // Set before the request, because BIZArena compares this opponent's rankId with the
        // player's new place to find out who was beaten.
        Arena.Opponent = team;
        Arena.Sweep(team.rankId, () => Arena.GetMatchList(() => {}));
      });
      onClick(btnChallenge, () => {
        Arena.Opponent = team;
        Arena.Challenge(team.rankId, team.uid);
      });
    });
    const { name, head, frame, level } = Role;
    ui.self.Show({ name, head, frame, level, power, rank: placeOf({ rankId }) });
    showChallenges(ui);
  }

  private take(teams: readonly ArenaTeamInfo[]): void {
    this.teams = teams;
    this.OnRefresh();
  }

  private refreshOpponents(): void {
    if (this.refreshing) {
      toast(TOO_OFTEN, 1);
      return;
    }
    // Locked before the request goes out, so a second tap while it runs only gets the toast. An
    // answered request keeps the lock for another PAUSE; an unanswered one frees it at once, so
    // the player can retry.
    this.refreshing = true;
    const free = () => {
      this.refreshing = false;
    };
    APP.DATA.Arena.RefreshMatchList(
      (teams) => this.take(teams),
      (isAnswered) => (isAnswered ? this.ui.scheduleOnce(free, PAUSE) : free()),
    );
  }
}

/**
 * Place 0 means unranked and gives the text instead of a number.
 */
const placeOf = ({ rankId }: { rankId: number }) => rankId || textOf(UNRANKED);

registerController('BIZArenaChallenge', BIZArenaChallenge);

declare module '../core/screens.ts' {
  interface Screens {
    BIZArenaChallenge: BIZArenaChallenge;
  }
}
