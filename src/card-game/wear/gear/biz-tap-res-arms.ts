/*
 * Shows the arms a card holds, the wall of all arms when the chosen place is empty, and the slots
 * and upgrade cost when it isn't. Two pop-ups do the choosing: one hands arms to a card, the other
 * fills a single place in a slot. The changes go through `ArmsBag`, which gets a callback to run
 * afterwards. The pop-ups close first and then call the `done` they were opened with, so the page
 * can refresh.
 */
import type { Arms } from '../../data/worn/arms.ts';
import { CARD_PAGES, registerCardTab } from '../../panels/card-pages.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ItemConfig, ResArmsConfig, ResArmsPassiveConfig } from '../../tables/goods.ts';
import {
  APP,
  FastGet,
  GetColoredName,
  GetHaveColorStr,
  passiveText,
  plainName,
  registerController,
  ShowItemDetails,
  toast,
  word,
} from '../../toolbox/index.ts';
import { costPiece, type Line, pieceLines } from '../look/lines.ts';
import type { Piece } from '../look/piece.ts';
import { WearPage, type WearPageRecord } from '../look/wear-page.ts';
import { type Choice, ChoiceList } from '../look/wear-pop-ups.ts';

const slotsOf = (arms: Arms) => arms.slots.map(({ id }) => id);
/**
 * Reads the row for rarity 1, so the number of places is known even while the slot is empty.
 * Without a row there are none.
 */
const placesIn = (arms: Arms, slot: number) => ResArmsPassiveConfig.Get(arms.id, slot, 1)?.UnlockNum ?? 0;

/** The passive of a slot, or the one it would have when filled. */
function effectOf(arms: Arms, slot: number): string {
  // Rarity 0 means the slot isn't active yet. The row for rarity 1 then stands in as a preview,
  // and its text is wrapped so that it reads as a condition.
  const rarity = arms.GetSlotRarity(slot);
  const row = ResArmsPassiveConfig.Get(arms.id, slot, rarity || 1);
  if (!row) return '';
  return rarity ? passiveText(row) : word('arms_when_inlaid', passiveText(row));
}

/**
 * The card home's page of arms. Several cards can share one; its slots are filled with items that cards provide.
 * Values: `content/card-game/tables/gear.ts`. There is no daily limit. Number of places: `resarms` in
 * `server/card-game/making.ts`. Unlock level: `ResArms` in `content/card-game/tables/functions.ts`.
 */
class BIZTapResArms extends WearPage {
  /**
   * The page is drawn straight away and once more when the items have arrived.
   */
  override OnOpen(): void {
    super.OnOpen();
    // Loads the items that cards provide
    APP.DATA.ArmsBag.GetArmInlayItem(() => this.Refresh());
  }

  protected override makeRecord(): WearPageRecord {
    const places = this.card.resarms.map((id, place) => this.place(APP.DATA.ArmsBag.Get(id), place));
    // The lines above cover every place, but slots and costs are shown just for the chosen one. If
    // it holds no arms, the page shows the wall instead.
    const arms = APP.DATA.ArmsBag.Get(this.card.resarms[this.chosen] ?? 0);
    if (!arms) return { lines: [...places, { head: '墙上挂着的' }, ...pieceLines(this.onWall())] };
    // The row of the current level says what the step to the next one costs. Both items are shown
    // with the same `ArmsCostNum`.
    const row = ResArmsConfig.Get(arms.id, arms.level);
    // Arms at level 10 are full when there is no row for level 11; cost and button are then left
    // out.
    const isFull = !ResArmsConfig.Get(arms.id, arms.level + 1);
    return {
      lines: [
        ...places,
        ...slotsOf(arms).flatMap((slot) => this.slot(arms, slot)),
        ...(isFull || !row
          ? []
          : [
              { head: '再升一级要用' },
              {
                pieces: [
                  costPiece(row.ArmsCost, row.ArmsCostNum),
                  costPiece(row.ArmsCostReplace, row.ArmsCostNum),
                ],
              },
            ]),
      ],
      actions: isFull ? [] : [{ text: '升级', tone: 'gold', go: () => this.grow(arms) }],
    };
  }

  private place(arms: Arms | undefined | null, place: number): Line {
    const { card, changed } = this;
    const go = () => APP.BIZ.Additive('BIZArmsChoice', card.id, place, changed);
    if (!arms) {
      // `as const` keeps the tone from widening to `string`, because the list is built outside the
      // returned object.
      const actions = [{ text: '领一件', tone: 'gold' as const, go }];
      return { place: { item: 0, go }, name: '空着手', about: word('no_arms_on'), actions };
    }
    // The number of cards that may hold these arms depends on their level, so it is read from the
    // current level's row.
    const room = ResArmsConfig.Get(arms.id, arms.level)?.AdornNum ?? 0;
    // The fourth argument tells the direction: `true` takes the arms off here, and `BIZArmsChoice`
    // passes `false` to put them on. The 0 says that no other card gives them up.
    const put = () => APP.DATA.ArmsBag.PutOnArms(card.id, arms.id, place, true, 0, changed);
    return {
      place: { item: arms.id, level: `Lv.${arms.level}`, go },
      name: GetColoredName(arms.id),
      about: word('arms_wearers', arms.knightids.length, room),
      actions: [
        { text: '放下', tone: 'coral', go: put },
        { text: '换一件', tone: 'blue', go },
      ],
    };
  }

  /** All arms, including those that the player doesn't have. */
  private onWall(): Piece[] {
    // The table has a row per level, so the same arms appear many times; the set leaves one entry
    // for each.
    const ids = new Set(ResArmsConfig.rows().map(({ ResArmsID }) => ResArmsID));
    return [...ids].map((item) => {
      const arms = APP.DATA.ArmsBag.Get(item);
      const level = arms ? `Lv.${arms.level}` : undefined;
      return { item, level, isGrey: !arms, note: plainName(item), go: () => ShowItemDetails(item) };
    });
  }

  private grow(arms: Arms): void {
    // If the upgrade can't be paid for, the player gets a message and is led to a source of the
    // first cost item.
    if (arms.canLevelUp) {
      APP.DATA.ArmsBag.ArmsLevelUp(arms.id, 1, this.changed);
    } else {
      toast(word('cost_not_enough'));
      FastGet(ResArmsConfig.Get(arms.id, arms.level)?.ArmsCost ?? 0);
    }
  }

  private slot(arms: Arms, slot: number): Line[] {
    // The items already laid in this slot, in order of place; an unknown slot counts as empty.
    const laid = arms.slots.find(({ id }) => id === slot)?.ids ?? [];
    const isReached = arms.GetSlotRarity(slot) > 0;
    const text = effectOf(arms, slot);
    // One text line, then a row of places. With three places and one item laid in, the pieces are
    // that item, 0 and 0.
    return [
      { effect: isReached ? GetHaveColorStr(text) : text, isReached },
      {
        pieces: Array.from({ length: placesIn(arms, slot) }, (_, i) => ({
          item: laid[i] ?? 0,
          // Places in a slot count from 1 for `BIZInlayChoice`, hence `i + 1`.
          go: () => APP.BIZ.Additive('BIZInlayChoice', arms.id, slot, i + 1, this.changed),
        })),
      },
    ];
  }
}

/** Chooses arms for a card, and shows who has them. */
class BIZArmsChoice extends ChoiceList {
  private cardId = 0;
  private place = 0;
  private done!: () => void;

  override OnOpen(cardId: number, place: number, done: () => void): void {
    Object.assign(this, { cardId, place, done });
  }

  protected override makeRecord() {
    const { cardId } = this;
    // Arms that this card already holds in any place are left out, so the same ones can't be
    // picked twice.
    const all = APP.DATA.ArmsBag.Array.filter((arms) => !arms.IsEquipByCardID(cardId));
    return { title: '家伙什', nothing: word('no_arms'), choices: all.map((arms) => this.choice(arms)) };
  }

  /** If all places are taken, the first wearer gives the arms to this card. */
  private choice(arms: Arms): Choice {
    // 0 means that nobody has to give the arms up. For full arms with `knightids` of [12, 30],
    // card 12 is named as the wearer, the button's text changes, and `put` passes 12 on.
    const from = arms.hasRoom ? 0 : (arms.knightids.find(Boolean) ?? 0);
    const put = () => {
      APP.DATA.ArmsBag.PutOnArms(this.cardId, arms.id, this.place, false, from, () => {
        this.Leave();
        this.done();
      });
    };
    // The list shows only the effect of the first slot, as a short description.
    return {
      piece: { item: arms.id, level: `Lv.${arms.level}`, wearer: from },
      name: GetColoredName(arms.id),
      text: effectOf(arms, slotsOf(arms)[0] ?? 0),
      action: { text: from ? '要过来' : '拿上', tone: 'green', go: put },
    };
  }
}

/** Chooses one of the items that cards provide, for a slot of the arms. */
class BIZInlayChoice extends ChoiceList {
  private armsId = 0;
  private slot = 0;
  /**
   * Counts from 1, unlike the place of a card in `BIZArmsChoice`.
   */
  private place = 1;
  private done!: () => void;

  override OnOpen(armsId: number, slot: number, place: number, done: () => void): void {
    Object.assign(this, { armsId, slot, place, done });
  }

  /**
   * Item 0 empties the place; any other ID is laid in.
   */
  private inlay(item: number): void {
    APP.DATA.ArmsBag.ArmsInlay(this.armsId, this.slot, this.place, item, () => {
      this.Leave();
      this.done();
    });
  }

  protected override makeRecord() {
    const { ArmsBag } = APP.DATA;
    const brought = ArmsBag.GetAllInlayItemByGirls();
    // `ids` is an array from 0, so place 1 is read at index 0. An empty place gives nothing to
    // take out.
    const now = ArmsBag.Get(this.armsId)?.slots.find(({ id }) => id === this.slot)?.ids[this.place - 1];
    const choices = brought.map(({ value }): Choice => {
      // Items that are used up stay in the list with a count of 0, but without a `go`, so they
      // can't be laid in.
      const left = ArmsBag.GetLastInlayNums(value, brought);
      return {
        piece: { item: value, level: String(left) },
        name: GetColoredName(value),
        text: ItemConfig.Get(value)?.desc ?? '',
        action: { text: '嵌上', tone: 'green', go: left > 0 ? () => this.inlay(value) : undefined },
      };
    });
    // Taking out the present item comes first in the list and is offered only when there is one.
    const out: Choice[] = now
      ? [
          {
            piece: { item: now },
            name: plainName(now),
            text: word('inlaid_now'),
            action: { text: '取出', tone: 'coral', go: () => this.inlay(0) },
          },
        ]
      : [];
    return { title: '嵌点什么', nothing: word('nothing_brought'), choices: [...out, ...choices] };
  }
}

registerController('BIZTapResArms', BIZTapResArms);
registerController('BIZArmsChoice', BIZArmsChoice);
registerController('BIZInlayChoice', BIZInlayChoice);
registerCardTab({
  index: CARD_PAGES.arms,
  screen: 'BIZTapResArms',
  name: '家伙',
  picture: 'tab/arms',
  hasNews: (card) => APP.DATA.ArmsBag.CanWearResArm(card),
  opensWith: FunctionType.ResArms,
});

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZTapResArms: BIZTapResArms;
    BIZArmsChoice: BIZArmsChoice;
    BIZInlayChoice: BIZInlayChoice;
  }
}
