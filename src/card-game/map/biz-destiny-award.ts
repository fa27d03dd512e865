import { withPanel } from '../panels/panel.ts';
import { ChapterBox, chaptersOf } from '../rules/chapters.ts';
import { APP, GetAwardsByDropId, registerController, word } from '../toolbox/index.ts';

const NORMAL = 1;

/** The keys of the first chapters: each opens a larger box once the chapter is over. */
export class BIZDestinyAward extends withPanel((panel) => {
  const { Dungeons } = APP.DATA;
  const chapters = chaptersOf(NORMAL).filter(({ KeyBox }) => KeyBox);
  const stateOf = (id: number) => ({
    isPassed: Dungeons.ChapterIsClear(id, NORMAL),
    isTaken: ((Dungeons.GetChapter(id, NORMAL)?.reward ?? 0) & ChapterBox.Key) !== 0,
  });
  const open = (id: number) => () =>
    Dungeons.GetDungeonBox(id, NORMAL, ChapterBox.Key, () => panel.Refresh());
  const due = chapters.find(({ ID }) => stateOf(ID).isPassed && !stateOf(ID).isTaken);
  const taken = chapters.filter(({ ID }) => stateOf(ID).isTaken).length;
  return {
    title: '城门钥匙',
    line: '每走完一座城，守门的就多给你一把钥匙',
    scene: 'map',
    state: {
      text: due ? '有一把能用了' : '接着往前走',
      progress: { now: taken, all: chapters.length },
    },
    rows: chapters.map(({ ID, name, KeyBox }) => {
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
}) {}

registerController('BIZDestinyAward', BIZDestinyAward);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZDestinyAward: BIZDestinyAward;
  }
}
