/*
 * Shows an arena defence, with the team in `up` and its slots in the list. The same screen serves
 * both the player's own defence, for which `team` is null, and another player's. OnOpen stores the
 * team and binds the events, while OnRefresh reads the data and draws, also after each change of
 * the arena data.
 */
import { ArenaInfo, ArenaTeamInfo } from '../../data/index.ts';
import {
  APP,
  at,
  EventType,
  Node,
  onClick,
  registerController,
  resourceManager,
  rows,
  withPopUp,
} from '../../ui/index.ts';
import { ArenaPlace } from '../arena-place.ts';
import { SlotCell } from './slot-cell.ts';

/** The arena defence of another player's `team`; without one, the player's own. */
class BIZFormation extends withPopUp({
  name: 'UIFormation',
  load: () => resourceManager.resArena.loadUIFormation(),
  close: 'content/boarder/btnClose',
  ui: { up: ArenaPlace, list: rows({ slot: at('', SlotCell) }), btnEdit: Node },
}) {
  private team: ArenaTeamInfo | null = null;

  override OnOpen(team: ArenaTeamInfo | null = null): void {
    this.team = team;
    this.ui.btnEdit.active = team === null;
    onClick(this.ui.btnEdit, () => this.Additive('BIZFormationEdit'));
    this.Listen(EventType.OnArenaDataChange, this.OnRefresh);
  }

  override OnRefresh(): void {
    const { Arena } = APP.DATA;
    const { ui, team } = this;
    ui.up.Show(team ?? ownPlace());
    // Locks are looked up in the player's own data, so they don't apply to another player's team.
    ui.list.show(Arena.GetFormationData(team?.team), ({ slot }, data) =>
      slot.Show(data, team === null && !Arena.GetIsSlotUnlocked(data.raw.monsterId)),
    );
  }
}

function ownPlace(): ArenaTeamInfo {
  const { Arena, Role, PetData } = APP.DATA;
  // Without arena info, a new ArenaInfo supplies the rank; without a character, power is 0.
  const { rankId } = Arena.Info ?? new ArenaInfo();
  const { power = 0, skinId, wpSkinId: weaponSkin } = PetData.GetCharacter() ?? {};
  return ArenaTeamInfo.Create({ rankId, name: Role.name, power, skinId, weaponSkin });
}

registerController('BIZFormation', BIZFormation);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZFormation: BIZFormation;
  }
}
