/*
 * Lists the player's friends and hands the chosen one to a callback. `OnOpen` stores the callback
 * and requests the friends' home cards; the reply fills `faces` and refreshes the panel.
 * `makeRecord` builds the rows from the current friends, `faces` and `wanted`, and `search`
 * changes `wanted` and refreshes.
 */
import { Panel, type PanelRecord } from '../panels/panel.ts';
import { MiniUserInfoType } from '../tables/enums/modes.ts';
import { APP, faceOf, registerController, word } from '../toolbox/index.ts';

export interface Friend {
  uid: number;
  name: string;
}

/** Home-screen cards of friends, by player id. */
type Faces = ReadonlyMap<number, { defaulthome: number }>;

const LONGEST_NAME = 12;

/** Lets the player choose one of his friends. */
class BIZSelectFriend extends Panel {
  private choose: ((friend: Friend) => void) | null = null;
  private faces: Faces = new Map();
  private wanted = '';

  override OnOpen(choose?: (friend: Friend) => void): void {
    // Opening again without a callback keeps the earlier one.
    this.choose = choose ?? this.choose;
    const uids = APP.DATA.Friends.getMyFriends().map(({ id }) => id);
    // Without friends there is nobody to request; the record then offers to find some.
    if (!uids.length) return;
    APP.Helper.NetworkHelper.GetRankListUserInfoDic(MiniUserInfoType.getFlagUserHome, uids, (faces) => {
      this.faces = faces;
      this.Refresh();
    });
  }

  /**
   * The hint and `next` look at `all` as well as the filtered list. With 5 friends and no match,
   * the hint is `no_such_friend` and `next` can still clear the search; with no friends at all, it
   * is `no_friends` and leads to `BIZFriend`.
   */
  protected override makeRecord(): PanelRecord {
    const all = APP.DATA.Friends.getMyFriends();
    // The match is case-sensitive and finds the text anywhere in the name.
    const friends = all.filter(({ name }) => name.includes(this.wanted));
    return {
      title: word('title_select_friend'),
      line: word('select_friend_line'),
      scene: 'team',
      state: {
        text: word('friend_count', friends.length),
        hint: word(friends.length ? 'please_select_friend' : all.length ? 'no_such_friend' : 'no_friends'),
      },
      rows: friends.map(({ id, name, level }) => ({
        picture: faceOf(this.faces.get(id)?.defaulthome ?? 0),
        name,
        text: word('friend_level', level),
        action: {
          text: word('choose'),
          // Leaves before calling back, so whatever the callback opens comes after this panel's
          // leaving.
          go: () => {
            this.Leave();
            this.choose?.({ uid: id, name });
          },
        },
      })),
      next: all.length
        ? { text: word(this.wanted ? 'all_friends' : 'search'), go: () => this.search() }
        : { text: word('find_friends'), go: () => APP.BIZ.Additive('BIZFriend') },
    };
  }

  /** Searches friends by a part of their name. If a search is shown, it is cleared. */
  private search(): void {
    // Also serves as the callback of the rename pop-up, which supplies the text to look for.
    const show = (name: string) => {
      this.wanted = name;
      this.Refresh();
    };
    if (this.wanted) show('');
    else this.Additive('BIZCommonRename', word('search'), word('search_tip'), '', LONGEST_NAME, show);
  }
}

registerController('BIZSelectFriend', BIZSelectFriend);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZSelectFriend: BIZSelectFriend;
  }
}
