/*
 * Describes the arena as an entry of a mode hub: its stage text, whether something can be done
 * there, its ranking and the way in. The hub's screen only adds a redraw when arena data changes.
 */
import {
  APP,
  EventType,
  FunctionType,
  ifStaying,
  type Mode,
  RankType,
  registerController,
  resourceManager,
  textOf,
  withModes,
} from '../ui/index.ts';

const UNRANKED = 10825;
const PLACE = 10826;

const arena: Mode = {
  type: FunctionType.Arena,
  // Missing info and place 0 both read as unranked.
  stage() {
    const place = APP.DATA.Arena.Info?.rankId;
    return place ? textOf(PLACE, place) : textOf(UNRANKED);
  },
  isReady: () => APP.DATA.Arena.CanChallenge() || APP.DATA.Arena.CanGetAfkAward(),
  showRanking() {
    const { ConditionHelper } = APP.Helper;
    // Reads its own type through this, so it must be called as a method of the mode object.
    if (ConditionHelper.IsFunctionOpenNew(this.type)) ConditionHelper.Goto(FunctionType.Rank, RankType.Arena);
  },
  // Opens the arena only once the ranking has arrived, and hands it over so that the screen
  // needn't request it again.
  enter: () => APP.DATA.Arena.GetArenaRank(ifStaying((ranks) => APP.BIZ.Active('BIZArena', ranks))),
};

/** Hub of the modes in which players fight each other. Only the arena exists so far. */
class BIZCompetition extends withModes({
  name: 'UICompetition',
  load: () => resourceManager.resBases.loadUICompetition(),
  modes: { arena, battlefield: { type: FunctionType.Battlefield } },
}) {
  override OnOpen(): void {
    super.OnOpen?.();
    // Another player may win the place meanwhile
    this.Listen(EventType.OnArenaDataChange, () => this.OnRefresh?.());
  }
}

registerController('BIZCompetition', BIZCompetition);

declare module '../core/screens.ts' {
  interface Screens {
    BIZCompetition: BIZCompetition;
  }
}
