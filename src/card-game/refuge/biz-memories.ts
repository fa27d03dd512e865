/*
 * Shows either a list of cards or the memory stages of one card. `CurSelectedGirlID` switches
 * between them: 0 stands for the list, another value for the card with that id. A tap on a card
 * goes through `select`, `backRow` sets the id back to 0, and both refresh the panel. The first
 * function given to `withMode` loads the selected card, the second builds the record from the
 * data. In the stages, `stageRow` turns the state of each into a fight, a sweep or a mere label.
 */
import { MemoryState } from '../data/refuge/hot-spring-memories.ts';
import { withMode } from '../panels/mode-panel.ts';
import { firstFreeAction, type Panel, type PanelRow } from '../panels/panel.ts';
import { fightFor } from '../panels/with-team.ts';
import { asGained } from '../rules/goods.ts';
import { memoryGoods } from '../rules/memories.ts';
import { CharacterConfig } from '../tables/cards.ts';
import { MemoryCopyConfig, MemoryStageConfig } from '../tables/modes.ts';
import { APP, faceOf, GetAwardsByDropId, plainName, registerController } from '../toolbox/index.ts';

/** Selects the card whose memories are shown. Without the card, the player can only look at them. */
function select(card: number, then: () => void): void {
  const { CardBag, HotSpringMemories } = APP.DATA;
  // For a card in the bag, `SelectGirl` gets `then` and decides when it runs. For a stranger the
  // id and the preview are set right here, and `then` follows at once.
  if (CardBag.IsHaveTheHero(card)) {
    HotSpringMemories.SelectGirl(card, then);
    return;
  }
  HotSpringMemories.CurSelectedGirlID = card;
  HotSpringMemories.SelectGirl4Preview(card);
  then();
}

/** Rows for all cards with memories: the player's own first, and of these the ones that still give pieces. */
function cardRows(panel: Panel): PanelRow[] {
  const { CardBag, HotSpringMemories } = APP.DATA;
  const rows = MemoryCopyConfig.rows().map(({ ID, PatchMax }) => {
    const { name = '', Rarity = 0, Chip = 0 } = CharacterConfig.Get(ID) ?? {};
    const isThere = CardBag.IsHaveTheHero(ID);
    // A missing count is taken as 0, so the card then reads as having no pieces left.
    const left = HotSpringMemories.GetRemainDropCount(ID) ?? 0;
    const row: PanelRow = {
      picture: faceOf(ID),
      rarity: isThere ? Rarity : 0,
      name,
      text: !isThere ? '还不认识，先翻翻目录' : left ? '它说那天真的不怪闹钟' : '碎片捡完了，它还想再讲一遍',
      progress: { now: left, all: PatchMax, text: `还剩${left}片` },
      goods: left ? [{ value: Chip, size: 1 }] : [],
      action: {
        text: isThere ? '听它说' : '翻翻',
        tone: isThere ? 'green' : 'teal',
        go: () => select(ID, () => panel.Refresh()),
      },
    };
    // The rank is 2 for an own card with pieces left, 1 for an own card without, and 0 for a
    // stranger, even if pieces are left.
    return { row, rank: Number(isThere) + Number(isThere && left > 0) };
  });
  // Sorts from high to low. The sort is stable, so cards of equal rank keep their order from the
  // table.
  return rows.sort((a, b) => b.rank - a.rank).map(({ row }) => row);
}

function fight(card: number, stage: number): void {
  const { BattleID = 0 } = MemoryStageConfig.Get(stage) ?? {};
  // The callback's first argument is dropped; the report and the awards are packed into the one
  // object that `show` takes.
  fightFor(BattleID, { result: 'BIZBattleResult_Memory' }, (show) =>
    APP.DATA.HotSpringMemories.Fight(card, stage, (_, report, awards) => show({ report, awards })),
  );
}

function stageRow(panel: Panel, card: number, id: number): PanelRow {
  const { HotSpringMemories } = APP.DATA;
  // The id must belong to a stage of the selected card's data, as a missing stage would throw
  // here.
  const { UnlockState, SERVER_STAGE, CFG } = HotSpringMemories.GetGirlMemoryStage(id)!;
  // A stage without a server entry has its full number of tries for the day.
  const left = SERVER_STAGE?.cnt ?? CFG.DailyMaxTimes;
  const isKnown = UnlockState === MemoryState.Known;
  // Two limits apply: the tries left today in all, and those of this stage. With 3 left in all and
  // 0 here, the button loses its action but the stage stays in the list.
  const canFight = HotSpringMemories.GetTotalChallengeCnt() > 0 && left > 0;
  const sweep = () => HotSpringMemories.SweepFight(card, id, 1, panel.ShowTaken);
  // Being a `Record` over `MemoryState`, this doesn't compile until a newly added state gets a
  // button, too. All are built, and the stage's state picks one at the end.
  const ways: Record<MemoryState, PanelRow['action']> = {
    [MemoryState.Locked]: { text: '没想起来' },
    [MemoryState.Waits]: { text: '先听上一段' },
    [MemoryState.Open]: { text: '想起来', go: canFight ? () => fight(card, id) : undefined },
    [MemoryState.Known]: { text: '再想想', tone: 'green', go: canFight ? sweep : undefined },
  };
  // A known stage offers what a repetition brings, from `memoryGoods`; the others show at most two
  // goods of their first bonus.
  return {
    picture: faceOf(CFG.EnemySpine),
    rarity: isKnown ? 1 : 3,
    name: HotSpringMemories.GetStageTitle(id),
    text: UnlockState === MemoryState.Locked ? HotSpringMemories.GetLockedDesc(id) : '那天早上，它们也在',
    progress: { now: left, all: CFG.DailyMaxTimes, text: `今天剩 ${left}/${CFG.DailyMaxTimes}` },
    goods: isKnown
      ? asGained(memoryGoods(card, APP.DATA.CardBag.Get(card)?.fragdropped ?? 0))
      : GetAwardsByDropId(CFG.FirstBonus).slice(0, 2),
    action: ways[UnlockState],
  };
}

const backRow = (panel: Panel): PanelRow => ({
  picture: 'item/open-book',
  rarity: 2,
  name: '换一位',
  text: '它说完了，轮到下一位',
  action: {
    text: '合上',
    tone: 'teal',
    go() {
      // Going back only resets the id, without a request; the refresh then builds the list instead
      // of the stages.
      APP.DATA.HotSpringMemories.CurSelectedGirlID = 0;
      panel.Refresh();
    },
  },
});

/**
 * Memories of cards: stages that give their pieces. Fights are free. Victories a day: `GirlMemoryTime` in
 * `content/card-game/tables/shops.ts`, by rank; for each stage, and pieces in all: `modes/memories.ts` there. Days
 * begin at midnight. They open with the refuge: `Recovery` in `content/card-game/tables/functions.ts`.
 */
class BIZMemories extends withMode(
  (then) => {
    const { HotSpringMemories } = APP.DATA;
    const card = HotSpringMemories.CurSelectedGirlID;
    // With no card selected there is nothing to ask for, and `then` isn't called either.
    if (card) select(card, then);
  },
  (panel) => {
    const { CardBag, HotSpringMemories } = APP.DATA;
    const card = HotSpringMemories.CurSelectedGirlID;
    const isStranger = card > 0 && !CardBag.IsHaveTheHero(card);
    const times = HotSpringMemories.GetTotalChallengeCnt();
    // The defaults serve the list, where no card is selected: there are no stages, so `next` stays
    // undefined.
    const { Stages = [], PatchMax = 0 } = MemoryCopyConfig.Get(card) ?? {};
    const left = HotSpringMemories.GetRemainDropCount(card) ?? 0;
    // The first open stage in the table's order. It becomes the main button only if tries are left
    // today.
    const next = Stages.find(
      (id) => HotSpringMemories.GetGirlMemoryStage(id)?.UnlockState === MemoryState.Open,
    );
    const own = MemoryCopyConfig.rows().filter(({ ID }) => CardBag.IsHaveTheHero(ID));
    // The length is checked because `every` is true for an empty list: a player who has none of
    // these cards would be told that all pieces are found.
    const hasNoPieces = own.length > 0 && own.every(({ ID }) => !HotSpringMemories.GetRemainDropCount(ID));
    const rows = card ? [...Stages.map((id) => stageRow(panel, card, id)), backRow(panel)] : cardRows(panel);
    // The main button goes by precedence: a stranger leads to the card draw, then comes an open
    // stage. Otherwise a selected card has none, and the list offers its first free action unless
    // the pieces are gone. With a `PatchMax` of 20 and 5 left, the progress reads 15/20.
    return {
      title: '回忆',
      line: (card ? !left : hasNoPieces) ? '碎片捡完了，故事还能再听' : '每想起一段，就捡到几片碎片',
      scene: 'memories',
      state: card
        ? {
            text: plainName(card),
            note: isStranger ? '还不认识' : `今天剩${times}次`,
            progress: { now: PatchMax - left, all: PatchMax, text: `捡到${PatchMax - left}/${PatchMax}片` },
          }
        : {
            text: '谁的早晨',
            hint: `挑一位，陪它把那天再走一遍${hasNoPieces ? '' : '，路上有碎片'}`,
            picture: 'item/notebook',
          },
      rows,
      next: isStranger
        ? { text: '去抽卡', go: () => APP.BIZ.Active('BIZGachaMain') }
        : next && times > 0
          ? { text: '陪它想起来', go: () => fight(card, next) }
          : card || hasNoPieces
            ? undefined
            : firstFreeAction(rows),
      isDone: card > 0 && times <= 0,
    };
  },
) {}

registerController('BIZMemories', BIZMemories);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZMemories: BIZMemories;
  }
}
