import { at, Button, ImageChange, Label, Node, onClick, rows, Sprite, withPopUp } from '../../ui/index.ts';
import { APP } from '../ground/app.ts';
import { cardView } from '../ground/views.ts';
import { word } from '../ground/words.ts';
import { cell, GetEnemyHeadIcon, Guest, put, type Row } from '../toolbox/index.ts';

const MEDALS = 3;

const PARTS = {
  img_Rank: ImageChange,
  img_Rank_N: Label,
  headRoot: Node,
  face: at('headRoot/face', Sprite),
  txt_name: Label,
  txt_Score: Label,
};

export interface RankedEntry {
  /** From 1; 0 for a player or camp without a rank. */
  rank: number;
  name: string;
  score: string;
  /** Picture id of a player's head. Camps have none and show a tent. */
  head?: number;
  /** Id of the player whose page opens by a tap on the head. */
  uid?: number;
}

/** The ranked players or camps, and the player's own place or that of his camp. */
export type Ranking = [all: readonly RankedEntry[], mine: RankedEntry];

/** Heights of the sheet: apart from the list, of the shortest list, and at most. */
const SHEET = { rest: 338, least: 290, most: 1000 };

/** A ranking with two tabs: players and camps. */
export abstract class Ranks extends withPopUp({
  name: 'UIAbysmRank',
  load: cardView('camp/UIAbysmRank'),
  layer: 3,
  ui: {
    title: Label,
    tab: [ImageChange],
    guest: Guest,
    sheet: at('content', Node),
    members: rows(PARTS),
    mine: at('content/MemberUnit_Mine', cell(PARTS)),
  },
}) {
  protected abstract readonly title: string;
  protected abstract players(): Ranking;
  protected abstract camps(): Ranking;
  private panel = 1;

  override OnOpen(): void {
    this.ui.title.text = this.title;
    for (const [i, tab] of this.ui.tab.entries()) onClick(tab.node, () => this.ChangePanel(i + 1));
    this.ChangePanel(1);
  }

  /** 1 for players, 2 for camps. */
  protected ChangePanel(panel: number): void {
    this.panel = panel;
    this.Show();
  }

  override OnRefresh(): void {
    this.Show();
  }

  protected Show(): void {
    const { ui } = this;
    for (const [i, tab] of ui.tab.entries()) tab.ShowImage(Number(i + 1 === this.panel));
    const [all, mine] = this.panel === 2 ? this.camps() : this.players();
    const places = Math.max(SHEET.least, all.length * ui.members.rowHeight);
    ui.sheet.height = Math.min(SHEET.most, SHEET.rest + places);
    ui.members.show(all, (row, place) => show(row, place));
    ui.guest.ShowBelow(ui.members, all.length, this.Name);
    show(ui.mine, mine);
  }
}

function show(row: Row<typeof PARTS>, { rank, name, score, head, uid }: RankedEntry): void {
  const hasMedal = rank >= 1 && rank <= MEDALS;
  row.img_Rank.node.active = hasMedal;
  if (hasMedal) row.img_Rank.ShowImage(rank - 1);
  row.img_Rank_N.text = hasMedal ? '' : rank ? String(rank) : word('not_in_rank');
  if (head === undefined) put(row.face, 'place/camp');
  else GetEnemyHeadIcon(head, row.face);
  row.txt_name.text = name;
  row.txt_Score.text = score;
  onClick(row.headRoot, () => {
    if (uid) APP.BIZ.Additive('BIZPlayerInfo', uid);
  });
  row.headRoot.getComponent(Button)!.interactable = uid !== undefined;
}
