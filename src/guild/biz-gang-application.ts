/*
 * Shows the waiting applications and sends the officer's answers. Both accepting buttons go
 * through accept, which limits the number to the free places, while refusing goes straight to
 * answer. An answer is taken off the local list at once, without waiting for a reply, and the
 * popup is drawn again from that list.
 */
import { C2S_GuildCheckApplication } from '../codec/index.ts';
import { GangManager, type GuildApplicationVo } from '../data/index.ts';
import {
  at,
  Button,
  GetLastSeen,
  Label,
  Node,
  onClick,
  PersonRow,
  registerController,
  report,
  resourceManager,
  rows,
  textOf,
  toast,
  withPopUp,
} from '../ui/index.ts';

const ACCEPT = 1;
const REFUSE = 2;
const FULL = 10774;
const NONE = 10775;

/**
 * Lists the players who applied to the guild, for its leader and vice leaders to accept or refuse. Most members:
 * `maxPeople` in `content/tables/social/guild.ts`.
 */
class BIZGangApplication extends withPopUp({
  name: 'UIGangApplication',
  load: () => resourceManager.resGuild.loadUIGangApplication(),
  pop: 'root',
  ui: {
    list: rows({ person: at('', PersonRow), btnAgree: Button, btnRefuse: Button }),
    empty: Node,
    emptyText: Label,
    btnAgreeAll: Button,
  },
}) {
  private readonly guilds = GangManager.getInstance();

  override OnOpen(): void {
    this.ui.emptyText.text = textOf(NONE);
    // Reads the list at the tap, not when the popup opens, so that applicants already answered are
    // left out.
    onClick(this.ui.btnAgreeAll, () => this.accept(this.guilds.getApplyListInfo()));
    this.show();
  }

  private show(): void {
    const { ui } = this;
    const applicants = this.guilds.getApplyListInfo();
    // Either the list or the note for an empty one is visible, never both.
    ui.list.list.node.active = applicants.length > 0;
    ui.empty.active = applicants.length === 0;
    ui.list.show(applicants, ({ person, btnAgree, btnRefuse }, applicant) => {
      // The id and note come after the spread, so they win over fields of the same name in the
      // applicant.
      person.Show({ ...applicant, id: applicant.uid, note: GetLastSeen(applicant.offline) });
      onClick(btnAgree, () => this.accept([applicant]));
      onClick(btnRefuse, () => this.answer([applicant], REFUSE));
    });
  }

  /** Accepts the first applicants for whom there is room. */
  private accept(applicants: readonly GuildApplicationVo[]): void {
    // Without data about the own guild both numbers are 0, which counts as full.
    const { member_limit = 0, member_num = 0 } = this.guilds.getMyGuildVo() ?? {};
    // An empty list is reported before a full guild. With a limit of 30, 28 members and five
    // applicants, slice(0, 2) accepts the first two and the others keep waiting. The slice is also
    // a separate array, so answer can remove entries from the waiting list while it loops over the
    // accepted ones.
    if (applicants.length === 0) toast(NONE, 1);
    else if (member_num >= member_limit) toast(FULL, 1);
    else this.answer(applicants.slice(0, member_limit - member_num), ACCEPT);
  }

  private answer(applicants: readonly GuildApplicationVo[], op: number): void {
    report(C2S_GuildCheckApplication, { application_ids: applicants.map(({ uid }) => uid), op });
    const waiting = this.guilds.getApplyListInfo();
    for (const { uid } of applicants) {
      const place = waiting.findIndex((other) => other.uid === uid);
      // Another officer may have answered it already.
      if (place >= 0) waiting.splice(place, 1);
    }
    this.show();
  }
}

registerController('BIZGangApplication', BIZGangApplication);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGangApplication: BIZGangApplication;
  }
}
