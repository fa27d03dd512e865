/*
 * Lists the player's mails in a pop-up, with buttons that claim all goods or delete the mails
 * already read. Opening wires both buttons and draws the list; after that each `OnMail` event
 * draws it again from `MailCenter`, so the rows keep no state of their own. A tap on a row hands
 * its mail to `BIZMailSingle`.
 */
import type { EmailVo } from '../data/index.ts';
import {
  APP,
  Button,
  EventType,
  eachSecond,
  GetTimeAgo,
  ImageChange,
  Label,
  MAILBOX_SIZE,
  Node,
  onClick,
  registerController,
  resourceManager,
  rows,
  textOf,
  withPopUp,
} from '../ui/index.ts';

const UNREAD = 10728;
const READ = 10729;
/** The greatest age that is shown, in days. */
const MAX_SHOWN_DAYS = 7;

/**
 * The numbers 0 to 2 go straight to `ShowImage`, so another order of members would change the
 * pictures that rows show.
 */
enum Picture {
  Closed,
  Gift,
  Open,
}

/**
 * The mailbox. How long mails are kept, and goods that aren't claimed: `content/tables/system/mails.ts`. How many
 * mails: `MAILBOX_SIZE` in `src/config/limits.ts`.
 */
class BIZMail extends withPopUp({
  name: 'UIEmail',
  load: () => resourceManager.resPrefabHome.loadUIMail(),
  pop: 'mailRoot',
  ui: {
    mailList: rows({ picture: ImageChange, title: Label, age: Label, state: Label, red: Node }),
    noMail: Node,
    count: Label,
    btnDelete: Button,
    btnGetAll: Button,
  },
}) {
  override OnOpen(): void {
    const { MailCenter } = APP.DATA;
    onClick(this.ui.btnDelete, () => MailCenter.DeteleAllReadedMail());
    onClick(this.ui.btnGetAll, () => MailCenter.GetAllMailAnnex());
    this.Listen(EventType.OnMail, this.showMails);
    this.showMails();
  }

  private showMails(): void {
    const { mailList, noMail, count } = this.ui;
    const mails = APP.DATA.MailCenter.GetMailList().sort(byNeed);
    count.text = `${mails.length}/${MAILBOX_SIZE}`;
    noMail.active = mails.length === 0;
    mailList.show(mails, ({ node, picture, title, age, state, red }, mail) => {
      title.text = mail.getTitle();
      // The age depends on the current time, so it is worked out anew while the list stays open.
      eachSecond(age, () => {
        age.text = GetTimeAgo(APP.TIME.RealNow() - mail.time, MAX_SHOWN_DAYS);
      });
      state.text = textOf(mail.is_deal ? READ : UNREAD);
      // A mail that is dealt with shows as open even if it carried goods; the goods only matter
      // before that.
      picture.ShowImage(mail.is_deal ? Picture.Open : mail.awards.length ? Picture.Gift : Picture.Closed);
      red.active = !mail.is_deal;
      onClick(node, () => this.Additive('BIZMailSingle', mail));
    });
    mailList.list.scrollToTop();
  }
}

/** Unread mails first, then the newest. */
function byNeed(a: EmailVo, b: EmailVo): number {
  // `false` counts as 0, so unread mails sort first. Each further term decides only if those
  // before it give 0; the id settles mails with equal times.
  return Number(a.is_deal) - Number(b.is_deal) || b.time - a.time || a.id - b.id;
}

registerController('BIZMail', BIZMail);

declare module '../core/screens.ts' {
  interface Screens {
    BIZMail: BIZMail;
  }
}
