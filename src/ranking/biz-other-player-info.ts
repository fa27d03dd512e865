/*
 * Fills a popup from the profile passed at opening: who the player is, his character with its
 * equipment, and four sections of skins. Whether he is a friend or blocked comes from the viewer's
 * own lists and is copied into fields. From then on the replies to the buttons change these fields
 * through `note`, which also decides which buttons show. Missing parts of a profile fall back to
 * zeros, empty texts or empty lists.
 */
import { C2S_AddFriend, C2S_DelFriend, type Pet, type Plain, type SimpleUser } from '../codec/index.ts';
import { Equipment } from '../data/index.ts';
import {
  APP,
  ask,
  at,
  CharacterBaseId,
  CopyToClipboard,
  cell,
  confirm,
  DEFAULT_WEAPON,
  FigurePlace,
  GetChapterName,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  RoleHead,
  registerController,
  report,
  resourceManager,
  rows,
  ShowItemDetail,
  SkinCell,
  textOf,
  withPopUp,
} from '../ui/index.ts';
import { OtherEquipSlot, type Worn } from './other-equip-slot.ts';

/**
 * Friendships and blocks go through the same two requests; `tp` tells which is meant.
 */
const FRIENDSHIP = 1;
const BLOCKING = 2;
const NUMBER = 10812;
const ASK_BLOCK = 10841;
const ASK_REMOVE = 10842;
/** Item type of skins without stars. */
const STARLESS = 25;

/**
 * One layout shared by the four sections of skins.
 */
const SKINS = { skins: at('list', rows({ skin: at('', SkinCell) })) };
type Skins = readonly { id?: number; star?: number }[];

/** Another player's profile: stage, equipment and skins, with buttons to befriend or block him. */
class BIZOtherPlayerInfo extends withPopUp({
  name: 'UIOtherPlayerInfo',
  load: () => resourceManager.resBases.loadOtherPlayerInfo(),
  ui: {
    head: RoleHead,
    roleName: Label,
    id: Label,
    btnCopy: Node,
    chapter: Label,
    cap: Label,
    spine: FigurePlace,
    EquipSlot: [OtherEquipSlot],
    roleSkinInfo: cell(SKINS),
    weaponSkinInfo: cell(SKINS),
    coreSkinInfo: cell(SKINS),
    wallSkinInfo: cell(SKINS),
    btnBlock: Node,
    btnAddFriend: Node,
    btnRemoveBlock: Node,
    btnRemoveFriend: Node,
  },
}) {
  private playerId = 0;
  private isFriend = false;
  private isBlocked = false;

  override OnOpen(profile: Plain<SimpleUser>): void {
    const { ui } = this;
    const { id = 0, name = '', head, frame, level } = profile.user ?? {};
    const { Friends } = APP.DATA;
    this.playerId = id;
    this.isFriend = Friends.getMyFriendById(id) !== undefined;
    this.isBlocked = Friends.getBlackFriendById(id) !== undefined;
    ui.head.Show(head, frame, level);
    ui.roleName.text = name;
    ui.id.text = `${textOf(NUMBER)}:  ${id}`;
    onClick(ui.btnCopy, () => CopyToClipboard(String(id)));
    ui.chapter.text = GetChapterName(profile.stageId ?? 0);
    // The character is one of the entries in `pets`, found by its own base id.
    this.showHero(profile.pets?.find(({ baseId }) => baseId === CharacterBaseId));
    this.showSkins(ui.roleSkinInfo, profile.petSkins);
    this.showSkins(ui.weaponSkinInfo, profile.wpSkins);
    this.showSkins(ui.coreSkinInfo, profile.coreSkins);
    this.showSkins(ui.wallSkinInfo, profile.wallSkin);
    this.bindButtons();
  }

  private showHero(hero?: Plain<Pet>): void {
    const { ui } = this;
    ui.cap.text = String(hero?.power ?? 0);
    // `||` rather than `??`, so that an id of 0 also leads to the default skin or weapon.
    if (hero) ui.spine.ShowRole(hero.skinId || CharacterBaseId, hero.wpSkinId || DEFAULT_WEAPON);
    const worn = wornBy(hero);
    // Slots count from 0. One without equipment gets an empty record, so it is drawn as well.
    ui.EquipSlot.forEach((slot, part) => {
      slot.Show(part, worn[part] ?? {});
    });
  }

  /** Hides the whole section if he has none of these skins. */
  private showSkins({ node, skins }: typeof this.ui.roleSkinInfo, owned: Skins = []): void {
    node.active = owned.length > 0;
    skins.show(owned, ({ skin }, { id = 0, star = 1 }) => {
      // An id without item data counts as having stars, since its missing type differs from
      // `STARLESS`.
      const hasStars = ResTablesConfig.Ins.getItemData(id)?.type !== STARLESS;
      skin.Show(id, { star: hasStars ? star : null, isUnlocked: true, isWorn: false, isRed: false });
      onClick(skin.node, () => ShowItemDetail(id, 0, false));
    });
  }

  // --- Friendship

  private bindButtons(): void {
    const { ui, playerId } = this;
    const uids = [playerId];
    // Only sends the request: neither the fields nor the buttons change here. The other three
    // buttons call `note` from the reply's callback.
    onClick(ui.btnAddFriend, () => report(C2S_AddFriend, { uids, tp: FRIENDSHIP }));
    onClick(ui.btnBlock, () =>
      confirm(ASK_BLOCK, () =>
        ask(C2S_AddFriend, { uids, tp: BLOCKING }, () => this.note({ isBlocked: true })),
      ),
    );
    onClick(ui.btnRemoveBlock, () =>
      ask(C2S_DelFriend, { id: playerId, tp: BLOCKING }, () => this.note({ isBlocked: false })),
    );
    onClick(ui.btnRemoveFriend, () =>
      confirm(ASK_REMOVE, () =>
        ask(C2S_DelFriend, { id: playerId, tp: FRIENDSHIP }, () => this.note({ isFriend: false })),
      ),
    );
    // An empty change draws the buttons for the state read at opening.
    this.note({});
  }

  /**
   * Takes over the change, then shows the buttons that fit. Friendship goes before a block: for a
   * blocked friend only the removal of the friendship is offered, and the removal of the block
   * appears once that is done. The player's own profile gets no buttons.
   */
  private note(change: { isFriend?: boolean; isBlocked?: boolean }): void {
    // The keys of `change` must be named like the fields, as they are copied onto the screen
    // itself.
    Object.assign(this, change);
    const { ui, isFriend, isBlocked } = this;
    const isOther = this.playerId !== APP.DATA.Role.id;
    ui.btnRemoveFriend.active = isOther && isFriend;
    ui.btnRemoveBlock.active = isOther && !isFriend && isBlocked;
    ui.btnBlock.active = ui.btnAddFriend.active = isOther && !isFriend && !isBlocked;
  }
}

/** The worn equipment by part, from 0. */
function wornBy({ equips = [], stren = [], jewells = [] }: Plain<Pet> = {}): Worn[] {
  // Parts count from 1 and the array from 0, so part 3 lands at index 2. Parts without equipment
  // remain gaps, which the caller must expect. If two records have the same part, the later one
  // wins.
  const worn: Worn[] = [];
  for (const record of equips) {
    // Records without a base id are skipped, as are pieces without a part.
    const piece = record.base_id ? Equipment.make(record) : null;
    if (!piece?.cfg.part) continue;
    const { part } = piece.cfg;
    worn[part - 1] = {
      piece,
      level: stren.find(({ k }) => k === part)?.v,
      gems: jewells.find(({ pos }) => pos === part)?.data,
    };
  }
  return worn;
}

registerController('BIZOtherPlayerInfo', BIZOtherPlayerInfo);

declare module '../core/screens.ts' {
  interface Screens {
    BIZOtherPlayerInfo: BIZOtherPlayerInfo;
  }
}
