import { CharacterBaseId } from '../../../core/enums/default-looks.ts';
import { confirm } from '../../../net/feedback.ts';
import { CampsiteLevelConfig } from '../../tables/camp.ts';
import { CampsiteThrones as Right } from '../../tables/enums/modes.ts';
import {
  APP,
  askOnce,
  at,
  Button,
  C2S,
  cardView,
  EventType,
  GetEnemyHeadIcon,
  ImageChange,
  Label,
  Node,
  onClick,
  registerController,
  rows,
  Sprite,
  toast,
  withView,
  word,
} from '../../toolbox/index.ts';

const PAGES = ['BIZCampHell_1', 'BIZCampHell_2'] as const;

/** The large tent: who lives in the camp, and what is written on its door. */
class BIZCampsiteLobby extends withView({
  name: 'UICampsiteLobby',
  load: cardView('camp/UICampsiteLobby', ...PAGES.map((name) => `camp/${name.replace('BIZ', 'UI')}`)),
  layer: 3,
  pop: 'content',
  back: ['mask', 'content/btnClose'],
  ui: { tab: [ImageChange], page: Node },
}) {
  private select = -1;

  override OnOpen(): void {
    this.select = -1;
    for (const [i, tab] of this.ui.tab.entries()) onClick(tab.node, () => this.open(i));
    this.open(0);
  }

  private open(page: number): void {
    if (page === this.select) return;
    const { ui } = this;
    if (this.select >= 0) this.CloseBranch(PAGES[this.select]!);
    this.select = page;
    for (const [i, tab] of ui.tab.entries()) tab.ShowImage(Number(i === page));
    this.Additive(PAGES[page]!, ui.page);
  }
}

/** How long somebody has been asleep. */
function since(time: number): string {
  const hours = Math.floor((APP.TIME.Now() - time) / 3600);
  if (hours < 1) return '没多久';
  return hours < 24 ? `${hours}小时` : `${Math.floor(hours / 24)}天`;
}

class BIZCampHell_1 extends withView({
  name: 'UICampHell_1',
  load: cardView('camp/UICampHell_1'),
  layer: 3,
  ui: {
    count: Label,
    members: rows({
      face: Sprite,
      name: Label,
      state: Label,
      rank: at('rank/text', Label),
      zzz: Node,
    }),
  },
}) {
  protected override layer = (page: Node): Node => page;

  override OnOpen(_page: Node): void {
    APP.DATA.Campsite.GetAllCampMember(() => this.Refresh());
  }

  override OnRefresh(): void {
    const { Campsite } = APP.DATA;
    const members = Campsite.memberUid ?? [];
    const asleep = members.filter(({ offline }) => offline).length;
    const limit = CampsiteLevelConfig.Get(Campsite.camp?.level ?? 1)?.PeopleNum ?? 0;
    this.ui.count.text = word('camp_counts', members.length, limit, asleep);
    this.ui.members.show(members, (row, { uid, name, head, offline, pos }) => {
      GetEnemyHeadIcon(head || CharacterBaseId, row.face);
      row.name.text = name;
      row.state.text = offline ? word('camp_state_asleep', since(offline)) : word('camp_state_awake');
      row.rank.text = word(`camp_position_${Campsite.GetHighestPos(pos) ?? 0}`);
      row.zzz.active = offline > 0;
      onClick(row.node, () => APP.BIZ.Additive('BIZPlayerInfo', uid));
    });
  }
}

class BIZCampHell_2 extends withView({
  name: 'UICampHell_2',
  load: cardView('camp/UICampHell_2'),
  layer: 3,
  ui: {
    name: at('name/text', Label),
    notice: at('notice/text', Label),
    declaration: at('declaration/text', Label),
    editName: at('name/btnEdit', Button),
    editNotice: at('notice/btnEdit', Button),
    editDeclaration: at('declaration/btnEdit', Button),
    btnOpen: Button,
    openText: at('btnOpen/label', Label),
    btnQuit: Button,
  },
}) {
  private isClosed = false;

  protected override layer = (page: Node): Node => page;

  override OnOpen(_page: Node): void {
    const { ui } = this;
    const { Campsite } = APP.DATA;
    this.Listen(EventType.OnBaseSetNewName, () => this.Refresh());
    onClick(ui.editName, () => this.rename());
    onClick(ui.editNotice, () => APP.BIZ.Additive('BIZModifyRecruit', this, 1));
    onClick(ui.editDeclaration, () => APP.BIZ.Additive('BIZModifyRecruit', this, 2));
    onClick(ui.btnOpen, () =>
      Campsite.SetAutoAgreeJoinPower(this.isClosed ? 0 : 1, () => {
        this.isClosed = !this.isClosed;
        this.Refresh();
      }),
    );
    onClick(ui.btnQuit, () => confirm(word('camp_quit_sure'), () => this.quit()));
  }

  override OnRefresh(): void {
    const { ui } = this;
    const { Campsite } = APP.DATA;
    const { name = '', notice = '', declaration = '' } = Campsite.camp ?? {};
    ui.name.text = name;
    ui.notice.text = notice || word('camp_nothing_said');
    ui.declaration.text = declaration || word('camp_nothing_said');
    ui.editName.node.active = Campsite.IsHaveThrone(Right.Opreating_SetCampName);
    ui.editNotice.node.active = Campsite.IsHaveThrone(Right.Operating_Notice);
    ui.editDeclaration.node.active = Campsite.IsHaveThrone(Right.Operating_Declaration);
    ui.btnOpen.node.active = Campsite.IsHaveThrone(Right.Operating_Approval);
    ui.openText.text = word(this.isClosed ? 'camp_closed' : 'camp_open');
  }

  private rename(): void {
    const { Campsite } = APP.DATA;
    const done = (name: string) => {
      if (!name) toast(word('camp_name_not_empty'));
      else Campsite.SetNewName(name);
    };
    const args = [word('camp_rename'), word('camp_rename_tip'), Campsite.camp?.name ?? '', 6, done] as const;
    APP.BIZ.Additive('BIZCommonRename', ...args);
  }

  private quit(): void {
    askOnce(C2S('camp.CampQuit'), {}, () => {
      APP.DATA.Campsite.QuitCamp();
      if (this.IsActive) void APP.BIZ.FallBack(APP.BIZ.HOME);
    });
  }
}

registerController('BIZCampsiteLobby', BIZCampsiteLobby);
registerController('BIZCampHell_1', BIZCampHell_1);
registerController('BIZCampHell_2', BIZCampHell_2);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZCampsiteLobby: BIZCampsiteLobby;
    BIZCampHell_1: BIZCampHell_1;
    BIZCampHell_2: BIZCampHell_2;
  }
}
