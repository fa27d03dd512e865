import { EventManager } from '../../core/events/event-manager.ts';
import type { CardPiece } from '../data/worn/equipment.ts';
import { keyOf, PARTS } from '../rules/equipment-key.ts';
import { ItemConfig } from '../tables/goods.ts';
import {
  APP,
  ask,
  at,
  C2S,
  cardView,
  DragItem,
  DropItemContainer,
  EventType,
  ImageChange,
  itemPath,
  Label,
  madeOf,
  Node,
  Plan,
  plainName,
  put,
  RoundFace,
  rarityIndex,
  registerController,
  Sprite,
  withView,
} from '../toolbox/index.ts';

const EQUIPMENT = 1;

/** What a member wears, in the order of `PARTS`. */
type Pieces = readonly (CardPiece | undefined)[];

/** A piece of equipment, which can be dragged to another member. */
class PrepareEquipCell extends madeOf({
  drag: at('piece', DragItem),
  tile: at('piece', ImageChange),
  icon: Sprite,
  level: Label,
}) {
  get drag(): DragItem {
    return this.ui.drag;
  }

  Show(piece: CardPiece | undefined): void {
    const { ui } = this;
    if (!ui.drag.isHeld) ui.drag.BackImmediately();
    ui.drag.node.active = piece !== undefined;
    if (!piece) return;
    ui.tile.ShowImage(rarityIndex(ItemConfig.Get(piece.id)?.Rare ?? 1));
    put(ui.icon, itemPath(piece.id));
    ui.level.text = `Lv.${piece.level}`;
  }
}

/** A member of the team with his equipment, which can also be dragged as a whole. */
class PrepareRoleCell extends madeOf({
  who: RoundFace,
  name: Label,
  set: DragItem,
  part: [PrepareEquipCell],
}) {
  get set(): DragItem {
    return this.ui.set;
  }

  get parts(): readonly PrepareEquipCell[] {
    return this.ui.part;
  }

  Show(card: number, pieces: Pieces): void {
    const { ui } = this;
    this.node.active = card > 0;
    if (!ui.set.isHeld) ui.set.BackImmediately();
    if (!card) return;
    ui.who.ShowDressed(card);
    ui.name.text = plainName(card);
    for (const [i, part] of ui.part.entries()) part.Show(pieces[i]);
  }
}

/**
 * Equipment belongs to the places of a team. This screen moves it between them, piece by piece or all at once. Moving
 * it is free. All teams wear the same pieces, but each can arrange them differently.
 */
class BIZTeamPrepare extends withView({
  name: 'UITeamPrepare',
  load: cardView('teams/UITeamPrepare'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: { member: [PrepareRoleCell], overlay: Node },
}) {
  private teamtype = 0;
  private teamid = 0;
  private plan = new Plan<readonly Pieces[]>();

  override OnOpen(teamtype: number, teamid: number): void {
    const { ui } = this;
    Object.assign(this, { teamtype, teamid, plan: new Plan() });
    const cells = new DropItemContainer(ui.member.map(({ node }) => node));
    for (const { set, parts } of ui.member) {
      set.Join(cells, ui.overlay);
      set.OnDragEnd = (from, to) => this.swap(set, from, to);
      for (const [i, { drag }] of parts.entries()) {
        drag.Join(cells, ui.overlay);
        drag.OnDragEnd = (from, to) => this.swap(drag, from, to, PARTS[i]);
      }
    }
  }

  override OnRefresh(): void {
    const baseids = APP.DATA.Team.GetTeamInfo(this.teamtype, this.teamid)?.baseids ?? [];
    const { worn } = this;
    for (const [position, member] of this.ui.member.entries())
      member.Show(baseids[position] ?? 0, worn[position]!);
  }

  /** What each member wears. */
  private get worn(): readonly Pieces[] {
    const { teamtype, teamid } = this;
    const { Team, CardEquipment } = APP.DATA;
    const worn = Team.GetTeamsInfoByType(teamtype)?.equipment_team ?? {};
    const piecesAt = (position: number) =>
      PARTS.map((part) => CardEquipment.Get(worn[keyOf({ teamId: teamid, position, part })]?.Value ?? 0));
    return this.plan.over(this.ui.member.map((_, position) => piecesAt(position)));
  }

  /** `from` and `to` count members from 1; 0 is outside of all. Without `part`, the whole set moves. */
  private swap(piece: DragItem, from: number, to: number, part?: number): void {
    const { teamtype, teamid, ui } = this;
    if (!to || to === from || !ui.member[to - 1]!.node.active) {
      piece.MoveBack();
      return;
    }
    const { worn } = this;
    const [one, other] = [worn[from - 1]!, worn[to - 1]!];
    const isMoved = (i: number) => part === undefined || PARTS[i] === part;
    const swapped = (own: Pieces, theirs: Pieces) => own.map((each, i) => (isMoved(i) ? theirs[i] : each));
    const answered = this.plan.move(
      worn.map((own) => (own === one ? swapped(one, other) : own === other ? swapped(other, one) : own)),
    );
    this.OnRefresh();
    ask(
      C2S('cultivate.ChangeEquipmentPos'),
      {
        ...{ teamtype, teamid, isall: part === undefined, ...(part && { part }) },
        ...{ oldteampos: from - 1, newteampos: to - 1, equiptype: EQUIPMENT },
      },
      () => EventManager.TriggerListener(EventType.OnTeamFormationsChange),
      // After a refusal, this puts the pieces back
      () => {
        answered();
        this.Refresh();
      },
    );
  }
}

registerController('BIZTeamPrepare', BIZTeamPrepare);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZTeamPrepare: BIZTeamPrepare;
  }
}
