import {
  C2S_DelMail,
  C2S_GetMail,
  C2S_OneKeyMail,
  type Mail,
  type Plain,
  type S2C_DealMail,
  S2C_GetMail,
  S2C_MailFlag,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { toast } from '../../net/feedback.ts';
import { ask, askOnce, hear } from '../../net/messages.ts';
import { showAwards } from '../../ui/rewards/show-ui-rewards.ts';
import { ifStaying } from '../../ui/toolbox/staying.ts';
import { requiredRow } from '../changes.ts';
import { EmailVo } from './email-vo.ts';

const NOTHING_TO_CLAIM = 10675; // 没有邮件可领取!
const NOTHING_TO_DELETE = 10676; // 当前暂无可删除邮件!

function showMailbox(): void {
  if (APP.BIZ.Focus?.Name !== 'BIZBattle') APP.BIZ.Additive('BIZMail');
}

const checkRedPoint = () => EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);

/**
 * The player's mails. They are loaded when the player opens the mailbox; before that, the server only says whether
 * there are new ones.
 */
export class MailCenter {
  private Mail: EmailVo[] = [];
  /** Whether a mail is unread or has unclaimed goods. */
  _isNewEmail = false;
  /** The mailbox opens when the mails arrive, unless they are only loaded again. */
  private isReloading = false;
  private show = showMailbox;

  constructor() {
    // An empty list arrives as a missing field.
    hear(S2C_GetMail, ({ mails = [] }) => {
      this.AddNewMail(mails);
      if (!this.isReloading) this.show();
    });
    hear(S2C_MailFlag, ({ flag, new_mail = false, mails }) => {
      this._isNewEmail = flag ? true : new_mail;
      if (flag) this.AddNewMail(mails);
      checkRedPoint();
    });
  }

  /** Requests the mails, and shows them if the player still waits for them. */
  open(): void {
    this.show = ifStaying(showMailbox);
    askOnce(C2S_GetMail, {});
  }

  /** For a restored connection: a request whose reply was lost may have claimed or deleted mails. */
  reload(): void {
    if (!this.Mail.length) return;
    this.isReloading = true;
    ask(C2S_GetMail, {}, undefined, () => {
      this.isReloading = false;
    });
  }

  SetData(): void {}

  /** The list itself, not a copy: the mailbox sorts it. */
  GetMailList(): EmailVo[] {
    return this.Mail;
  }

  /** Replaces all mails. */
  AddNewMail(mails?: Plain<Mail>[]): void {
    if (mails) this.change(mails.flatMap(readMail));
  }

  /** Replaces the mail with the same id. */
  ReplaceInfo(mail: Plain<Mail>): void {
    this.replace([mail]);
  }

  /** Applies the reply to a read mail: it is replaced, or removed if `del` is set. */
  TakeDealt(id: number, { mail, del }: Plain<S2C_DealMail>): void {
    if (del) this.DeteleMail([id]);
    else if (mail) this.ReplaceInfo(mail);
  }

  DeteleMail(ids: readonly number[]): void {
    this.change(this.Mail.filter(({ id }) => !ids.includes(id)));
  }

  DeteleAllReadedMail(): void {
    const dealt = this.Mail.filter(({ is_deal }) => is_deal).map(({ id }) => id);
    if (dealt.length === 0) {
      toast(NOTHING_TO_DELETE, 2);
      return;
    }
    askOnce(C2S_DelMail, { id: dealt }, ({ id = [] }) => this.DeteleMail(id));
  }

  /** Claims the goods of all mails. */
  GetAllMailAnnex(): void {
    if (!this.Mail.some(({ is_deal, awards }) => !is_deal && awards.length > 0)) {
      toast(NOTHING_TO_CLAIM, 2);
      return;
    }
    askOnce(C2S_OneKeyMail, {}, (reply) => {
      const { awards, mails = [] } = reply;
      showAwards(awards);
      this.replace(mails);
    });
  }

  Clear(): void {
    this.Mail = [];
    this._isNewEmail = false;
  }

  private replace(mails: Plain<Mail>[]): void {
    const changed = new Map(mails.flatMap(readMail).map((mail) => [mail.id, mail]));
    this.change(this.Mail.map((mail) => changed.get(mail.id) ?? mail));
  }

  private change(mails: EmailVo[]): void {
    this.Mail = mails;
    this._isNewEmail = mails.some(({ is_deal }) => !is_deal);
    EventManager.TriggerListener(EventType.OnMail);
    checkRedPoint();
  }
}

/** Empty for a mail that the tables don't contain. */
function readMail(wire: Plain<Mail>): EmailVo[] {
  const row = requiredRow('TableEmail', wire.mid ?? 0);
  return row ? [new EmailVo(wire, row)] : [];
}
