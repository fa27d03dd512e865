/*
 * Shows one mail and lets the player claim its goods or delete it. Opening draws the mail and, if
 * it has no goods and is not yet dealt with, reports it as read. Replies go to `MailCenter`, which
 * holds the current mails, and each `OnMail` event draws the mail again from there. One button
 * serves for claiming and for deleting, depending on that state.
 */
import { C2S_DealMail, C2S_DelMail, type Plain, type S2C_DealMail } from '../codec/index.ts';
import type { EmailVo } from '../data/index.ts';
import {
  APP,
  ask,
  askOnce,
  at,
  copies,
  DAY,
  EventType,
  HOUR,
  ItemUnit,
  Label,
  Node,
  onClick,
  RichText,
  registerController,
  resourceManager,
  StateButton,
  showAwards,
  textOf,
  withPopUp,
} from '../ui/index.ts';

const DELETE = 10799;
const CLAIM = 10800;
const OVER = 10801;
const DAYS_LEFT = 10802;
const HOURS_LEFT = 10803;

/** One mail with its goods. */
class BIZMailSingle extends withPopUp({
  name: 'UIEmailSingle',
  load: () => resourceManager.resPrefabHome.loadUIMail(),
  pop: 'mailRoot',
  ui: {
    title: Label,
    sender: Label,
    date: Label,
    words: at('mailRoot/words/view/content', RichText),
    signature: Label,
    validity: Label,
    goods: Node,
    items: at('mailRoot/goods/view/content', copies({ item: at('', ItemUnit) })),
    btnDeal: StateButton,
  },
}) {
  /**
   * The mail as it was on opening. It supplies the id for the lookup and stands in once the list
   * no longer has the mail.
   */
  private mail!: EmailVo;

  override OnOpen(mail: EmailVo): void {
    this.mail = mail;
    this.Listen(EventType.OnMail, () => this.showMail());
    this.showMail();
    // Mails without goods count as dealt with once they are read.
    if (!mail.awards.length && !mail.is_deal) {
      ask(C2S_DealMail, { id: mail.id }, (reply) => APP.DATA.MailCenter.TakeDealt(mail.id, reply));
    }
  }

  /** Shows the mail as it is now: another request may have claimed its goods. A deleted one can still be read. */
  private showMail(): void {
    const { ui } = this;
    const mail = APP.DATA.MailCenter.GetMailList().find(({ id }) => id === this.mail.id) ?? this.mail;
    // Controls the marks on the goods, the action of the button and its text. A mail without goods
    // can only be deleted.
    const canClaim = mail.awards.length > 0 && !mail.is_deal;
    ui.title.text = mail.getTitle();
    ui.sender.text = ui.signature.text = mail.getName();
    ui.date.text = dayOf(mail.time);
    ui.words.text = mail.getContents();
    ui.validity.text = validityOf(mail);
    ui.goods.active = mail.awards.length > 0;
    ui.items.show(mail.awards, ({ item }, { id, count }) => {
      item.ShowGoods(id, count);
      item.SetSelect(!canClaim);
    });
    // Bound anew at each drawing, so that the action matches the text set below; a handler from
    // before the claim would go on claiming.
    onClick(ui.btnDeal.node, () => (canClaim ? this.claim(mail) : this.remove(mail)));
    if (canClaim) ui.btnDeal.Show(textOf(CLAIM));
    else ui.btnDeal.ShowSecond(textOf(DELETE));
  }

  private claim({ id }: EmailVo): void {
    const { MailCenter } = APP.DATA;
    const take = (reply: Plain<S2C_DealMail>) => {
      showAwards(reply.mail?.awards);
      MailCenter.TakeDealt(id, reply);
    };
    // Also after a refusal: the mail is gone, or its goods have been claimed.
    askOnce(C2S_DealMail, { id }, take, () => this.Leave());
  }

  private remove({ id }: EmailVo): void {
    // The mail leaves the list with the reply, by the ids named there; a reply without ids removes
    // nothing.
    askOnce(C2S_DelMail, { id: [id] }, (reply) => APP.DATA.MailCenter.DeteleMail(reply.id ?? []));
    // Closes at once and doesn't wait for the reply.
    this.Leave();
  }
}

function dayOf(seconds: number): string {
  const day = new Date(seconds * 1000);
  // `getMonth` counts from 0, hence the 1 added: month 2 and day 5 become `03` and `05`. The day
  // is that of the device's time zone.
  const [month, date] = [day.getMonth() + 1, day.getDate()].map((part) => String(part).padStart(2, '0'));
  return `${day.getFullYear()}-${month}-${date}`;
}

/** How long the mail is still kept. */
function validityOf(mail: EmailVo): string {
  const { savetime, deltime } = mail.getModuleEmail();
  // The time to keep a mail is counted in days from its arrival, and another span applies once it
  // is dealt with. After 5.5 of 7 days, 1.5 are left, which is shown as 1 day.
  const left = mail.time + (mail.is_deal ? deltime : savetime) * DAY - APP.TIME.RealNow();
  if (left <= 0) return textOf(OVER);
  if (left >= DAY) return textOf(DAYS_LEFT, Math.floor(left / DAY));
  // Less than a full hour would round down to 0, so at least 1 is shown: 40 minutes appear as 1
  // hour.
  return textOf(HOURS_LEFT, Math.max(1, Math.floor(left / HOUR)));
}

registerController('BIZMailSingle', BIZMailSingle);

declare module '../core/screens.ts' {
  interface Screens {
    BIZMailSingle: BIZMailSingle;
  }
}
