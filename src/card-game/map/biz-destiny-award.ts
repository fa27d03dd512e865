/*
 * Builds two panels of chapter keys from one function, `keysOf`. The panels differ in their texts
 * and in the `Progress` values they accept, which split the chapters between them without overlap.
 * A key is ready when its chapter is finished and its box not yet taken; opening one goes through
 * `Dungeons` and then refreshes the panel that asked.
 */
import type { BIZBase } from '../../ui/controller/biz-base.ts';
import { type PanelRecord, withPanel } from '../panels/panel.ts';
import { ChapterBox, chaptersOf, NORMAL } from '../rules/chapters.ts';
import type { ChapterConfig } from '../tables/stages.ts';
import { APP, GetAwardsByDropId, registerController, word } from '../toolbox/index.ts';

/** `Progress` from which a chapter's key belongs to the main quests instead of the beginners' chapters. */
const FIRST_QUEST = 2;

const keysOf = (
  panel: BIZBase,
  about: Pick<PanelRecord, 'title' | 'line' | 'scene'>,
  isMeant: (chapter: ChapterConfig) => boolean,
): PanelRecord => {
  const { Dungeons } = APP.DATA;
  // Keys exist for the normal difficulty alone, and chapters without a `KeyBox` get no row.
  const chapters = chaptersOf(NORMAL).filter((chapter) => chapter.KeyBox && isMeant(chapter));
  // `reward` is a set of bits, one of which stands for the key's box, so other boxes of the
  // chapter don't affect the result. A chapter without a record counts as not taken.
  const stateOf = (id: number) => ({
    isPassed: Dungeons.ChapterIsClear(id, NORMAL),
    isTaken: ((Dungeons.GetChapter(id, NORMAL)?.reward ?? 0) & ChapterBox.Key) !== 0,
  });
  // Returns a handler instead of acting at once, since it runs while the panel's record is being
  // built. The request goes out on the tap.
  const open = (id: number) => () =>
    Dungeons.GetDungeonBox(id, NORMAL, ChapterBox.Key, () => panel.Refresh());
  // The first ready key in list order, which the panel's main button opens. If there is none, the
  // button is left out.
  const due = chapters.find(({ ID }) => stateOf(ID).isPassed && !stateOf(ID).isTaken);
  // Progress counts opened boxes, not earned keys: of four chapters with three finished and two
  // opened, it shows 2 of 4.
  const taken = chapters.filter(({ ID }) => stateOf(ID).isTaken).length;
  return {
    ...about,
    state: {
      text: due ? '有钥匙能用了' : '接着往前走',
      progress: { now: taken, all: chapters.length },
    },
    rows: chapters.map(({ ID, name, KeyBox }) => {
      // Taken is tested before passed, because a chapter whose box is taken is normally passed as
      // well and would otherwise still read as ready.
      const { isPassed, isTaken } = stateOf(ID);
      const text = isTaken ? word('key_used') : isPassed ? word('key_ready') : word('key_far');
      return {
        picture: isTaken ? 'item/old-key' : 'item/key',
        rarity: 4,
        name,
        text,
        goods: GetAwardsByDropId(KeyBox),
        action: { text: isTaken ? '已开' : '打开', go: isPassed && !isTaken ? open(ID) : undefined },
      };
    }),
    next: due && { text: '打开', go: open(due.ID) },
  };
};

/**
 * Keys of the beginners' chapters. Each opens a large box once its chapter is finished. Goods:
 * `content/card-game/tables/stages.ts`. Keys wait for the player.
 */
export class BIZDestinyAward extends withPanel((panel) =>
  keysOf(
    panel,
    { title: '城门钥匙', line: '每走完一座城，守门的就多给你一把钥匙', scene: 'keys' },
    ({ Progress }) => Progress < FIRST_QUEST,
  ),
) {}

/** Keys of the main quests' chapters. */
export class BIZDestinyAwardMainQuests extends withPanel((panel) =>
  keysOf(
    panel,
    { title: '上山的钥匙', line: '越往上走，门越大，钥匙也越沉', scene: 'mountain' },
    ({ Progress }) => Progress >= FIRST_QUEST,
  ),
) {}

registerController('BIZDestinyAward', BIZDestinyAward);
registerController('BIZDestinyAwardMainQuests', BIZDestinyAwardMainQuests);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZDestinyAward: BIZDestinyAward;
    BIZDestinyAwardMainQuests: BIZDestinyAwardMainQuests;
  }
}
