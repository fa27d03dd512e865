/*
 * Shows the camp's texts and admission state, and offers the changes that the player's rights
 * allow. `OnRefresh` fills the labels from `Campsite.camp` and shows or hides the buttons;
 * `OnOpen` ties the buttons to their actions once. Changes go out through `Campsite` or another
 * screen, and the page redraws on `OnBaseSetNewName` or when the text editor calls its `Refresh`.
 */
import { confirm } from '../../../net/feedback.ts';
import { LONGEST_NAME, REJOIN_WAIT } from '../../rules/camp.ts';
import { CampsiteThrones as Right } from '../../tables/enums/modes.ts';
import {
  APP,
  askWithRetry,
  at,
  Button,
  C2S,
  cardView,
  EventType,
  Label,
  type Node,
  onClick,
  registerController,
  toast,
  withView,
  word,
} from '../../toolbox/index.ts';

/**
 * The lobby's third page: the camp's name, notice, declaration and admission, and the button to leave it. Who may
 * change them: `rights` in `content/card-game/tables/camp.ts`. Leaving is free; the wait before joining another camp:
 * `REJOIN_WAIT` in `src/card-game/rules/camp.ts`. Who follows a leader who leaves: `removeMember` in
 * `server/card-game/camps/camps.ts`.
 */
class BIZCampHell_3 extends withView({
  name: 'UICampHell_3',
  load: cardView('camp/UICampHell_3'),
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
  protected override layer = (page: Node): Node => page;

  override OnOpen(_page: Node): void {
    const { ui } = this;
    const { Campsite } = APP.DATA;
    this.Listen(EventType.OnBaseSetNewName, () => this.Refresh());
    onClick(ui.editName, () => this.rename());
    // The number selects an entry of `TEXTS` in `biz-modify-recruit.ts`: 1 is the notice, 2 the
    // declaration. `this` is passed so that the editor can redraw this page after saving.
    onClick(ui.editNotice, () => APP.BIZ.Additive('BIZModifyRecruit', this, 1));
    onClick(ui.editDeclaration, () => APP.BIZ.Additive('BIZModifyRecruit', this, 2));
    // Works as a switch: a closed camp sends 0, an open one 1.
    onClick(ui.btnOpen, () =>
      // The button's text changes when the server sends the camp's record
      Campsite.SetAutoAgreeJoinPower(Campsite.camp?.isclosed ? 0 : 1),
    );
    onClick(ui.btnQuit, () => confirm(word('camp_quit_sure', REJOIN_WAIT / 60), () => this.quit()));
  }

  override OnRefresh(): void {
    const { ui } = this;
    const { Campsite } = APP.DATA;
    // The defaults let the page draw without a camp's record, with empty texts.
    const { name = '', notice = '', declaration = '', isclosed } = Campsite.camp ?? {};
    ui.name.text = name;
    // `||` rather than `??`, since a notice that was never written can be an empty string, which
    // needs the substitute text too.
    ui.notice.text = notice || word('camp_nothing_said');
    ui.declaration.text = declaration || word('camp_nothing_said');
    // Rights are read again at each redraw, so a button appears or goes when the player's position
    // has changed by then.
    ui.editName.node.active = Campsite.IsHaveThrone(Right.Opreating_SetCampName);
    ui.editNotice.node.active = Campsite.IsHaveThrone(Right.Operating_Notice);
    ui.editDeclaration.node.active = Campsite.IsHaveThrone(Right.Operating_Declaration);
    ui.btnOpen.node.active = Campsite.IsHaveThrone(Right.Operating_Approval);
    ui.openText.text = word(isclosed ? 'camp_closed' : 'camp_open');
  }

  private rename(): void {
    const { Campsite } = APP.DATA;
    // Runs with the name typed in the rename screen. An empty one is refused here and never
    // reaches `SetNewName`.
    const done = (name: string) => {
      if (!name) toast(word('camp_name_not_empty'));
      else Campsite.SetNewName(name);
    };
    // The order is what `BIZCommonRename` takes: title, hint, present name, longest length,
    // callback. `as const` keeps this a tuple, which the typed spread below needs.
    const args = [
      word('camp_rename'),
      word('camp_rename_tip', LONGEST_NAME),
      Campsite.camp?.name ?? '',
      LONGEST_NAME,
      done,
    ] as const;
    APP.BIZ.Additive('BIZCommonRename', ...args);
  }

  private quit(): void {
    // The local record is dropped only once the server has replied, so a failed request leaves the
    // player in his camp.
    askWithRetry(C2S('camp.CampQuit'), {}, () => {
      APP.DATA.Campsite.QuitCamp();
      // The reply may come after the player has gone to another screen; he is then not pulled
      // home.
      if (this.IsActive) void APP.BIZ.FallBack(APP.BIZ.HOME);
    });
  }
}

registerController('BIZCampHell_3', BIZCampHell_3);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZCampHell_3: BIZCampHell_3;
  }
}
