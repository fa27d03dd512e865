/*
 * Edits one of several texts in a single window. The opener passes itself and a number; the number
 * picks an entry of `TEXTS`, which knows how to read and save its text. After the word check and
 * the save, the window closes and the opener redraws.
 */
import {
  APP,
  askWithRetry,
  Button,
  C2S,
  cardView,
  EditBox,
  Label,
  onClick,
  registerController,
  toast,
  withPopUp,
  word,
} from '../../toolbox/index.ts';

/** Texts that members can edit, by the number that other screens pass to `BIZModifyRecruit`. */
const TEXTS: Readonly<
  Record<number, { title: string; now(): string; save(text: string, done: () => void): void }>
> = {
  1: {
    title: 'camp_notice',
    now: () => APP.DATA.Campsite.camp?.notice ?? '',
    save: (notice, done) => askWithRetry(C2S('camp.ChangeCampNotice'), { notice }, done),
  },
  2: {
    title: 'camp_declaration',
    now: () => APP.DATA.Campsite.camp?.declaration ?? '',
    save: (declaration, done) => askWithRetry(C2S('camp.ChangeCampDeclaration'), { declaration }, done),
  },
  4: {
    title: 'abysm_notice',
    now: () => APP.DATA.Abysm.AbysmPlayerData?.notify ?? '',
    save: (text, done) =>
      APP.DATA.Abysm.SetNotice(text, () => {
        // Updates the local copy so that the opener's redraw shows the new notice. The record is
        // tested because it may be missing when the reply comes.
        if (APP.DATA.Abysm.AbysmPlayerData) APP.DATA.Abysm.AbysmPlayerData.notify = text;
        done();
      }),
  },
};

/** Edits a text that all of the camp can read: its notice, its declaration or the abyss notice. */
class BIZModifyRecruit extends withPopUp({
  name: 'UIModifyRecruit',
  load: cardView('camp/UIModifyRecruit'),
  layer: 3,
  ui: { title: Label, tips: Label, input: EditBox, btnOK: Button },
}) {
  /**
   * `kind` must be a key of `TEXTS`; any other number fails on the next lines.
   */
  override OnOpen(opener: { Refresh(): void }, kind: number): void {
    const { ui } = this;
    const { title, now, save } = TEXTS[kind]!;
    ui.title.text = word(title);
    ui.tips.text = word('camp_write_tip');
    ui.input.text = now();
    onClick(ui.btnOK, async () => {
      // Read before the wait, so the text that is saved is the one that was checked, even if the
      // player types on.
      const { text } = ui.input;
      const isBlocked = await APP.Helper.WordBlockHelper.HasBlockWordsByDelStr(text);
      if (!this.IsActive) return;
      if (isBlocked) {
        toast(word('camp_illegal_word'));
        return;
      }
      save(text, () => {
        // The opener is refreshed even if this window was closed during the request.
        if (this.IsActive) this.Leave();
        opener.Refresh();
      });
    });
  }
}

registerController('BIZModifyRecruit', BIZModifyRecruit);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZModifyRecruit: BIZModifyRecruit;
  }
}
