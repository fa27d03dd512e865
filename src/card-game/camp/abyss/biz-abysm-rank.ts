import {
  APP,
  at,
  Button,
  cardView,
  cell,
  GetEnemyHeadIcon,
  Guest,
  ImageChange,
  Label,
  Node,
  onClick,
  put,
  type Row,
  registerController,
  rows,
  Sprite,
  shortly,
  withPopUp,
  word,
} from '../../toolbox/index.ts';

const MEDALS = 3;
/** Below it one isn't ranked any more. */
const LAST = 50;
/** A camp's stage is in the upper half of its score: no shift reaches it. */
const HALF = 2 ** 32;

const PARTS = {
  img_Rank: ImageChange,
  img_Rank_N: Label,
  headRoot: Node,
  face: at('headRoot/face', Sprite),
  txt_name: Label,
  txt_Score: Label,
};

interface Place {
  rank: number;
  name: string;
  score: string;
  /** Of a player; camps have a tent. */
  head?: number;
  uid?: number;
}

/** Its height beside the places, that of few places, and that of all together. */
const SHEET = { rest: 338, least: 290, most: 1000 };

/** Who has come down furthest this week: players, and camps. */
class BIZAbysmRank extends withPopUp({
  name: 'UIAbysmRank',
  load: cardView('camp/UIAbysmRank'),
  layer: 3,
  ui: {
    tab: [ImageChange],
    guest: Guest,
    sheet: at('content', Node),
    members: rows(PARTS),
    mine: at('content/MemberUnit_Mine', cell(PARTS)),
  },
}) {
  private panel = 0;

  override OnOpen(): void {
    for (const [i, tab] of this.ui.tab.entries()) onClick(tab.node, () => this.ChangePanel(i + 1));
    this.ChangePanel(1);
  }

  private ChangePanel(panel: number): void {
    this.panel = panel;
    this.Refresh();
  }

  override OnRefresh(): void {
    const { ui } = this;
    for (const [i, tab] of ui.tab.entries()) tab.ShowImage(Number(i + 1 === this.panel));
    const [all, mine] = this.panel === 2 ? this.camps() : this.players();
    const places = Math.max(SHEET.least, all.length * ui.members.rowHeight);
    ui.sheet.height = Math.min(SHEET.most, SHEET.rest + places);
    ui.members.show(all, (row, place) => show(row, place));
    ui.guest.ShowBelow(ui.members, all.length, this.Name);
    show(ui.mine, mine);
  }

  private players(): [Place[], Place] {
    const { RankData } = APP.DATA.Abysm;
    const { name, head, id } = APP.DATA.Role;
    const all = (RankData?.rank.mems ?? []).map(
      ({ uid, name, head_id, score }, i): Place => ({
        rank: i + 1,
        name,
        score: shortly(score),
        head: head_id,
        uid: uid === id ? undefined : uid,
      }),
    );
    const { selfrank = 0, score = 0 } = RankData ?? {};
    return [all, { rank: selfrank > LAST ? 0 : selfrank, name, head, score: shortly(score) }];
  }

  private camps(): [Place[], Place] {
    const { Abysm, Campsite } = APP.DATA;
    const all = (Abysm.RankData?.rank.camps ?? []).map(({ cid, name, score }, i) => ({
      cid,
      rank: i + 1,
      name,
      score: word('abysm_1', Math.floor(score / HALF), score % HALF),
    }));
    const { stage = 1, layer = 1 } = Abysm.AbysmNotifyBoss?.monster ?? {};
    const own = all.find(({ cid }) => cid === Campsite.GetCid());
    return [all, own ?? { rank: 0, name: Campsite.camp?.name ?? '', score: word('abysm_1', stage, layer) }];
  }
}

function show(row: Row<typeof PARTS>, { rank, name, score, head, uid }: Place): void {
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

registerController('BIZAbysmRank', BIZAbysmRank);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZAbysmRank: BIZAbysmRank;
  }
}
