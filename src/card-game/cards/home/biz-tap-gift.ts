/*
 * Lets the player hand gifts to a card, one piece per request, and hear the next story once it is
 * open. A refresh reads the affection from the card and the stock from the bag, then binds the
 * cells and the story button to the two requests. Both replies lead back to the host's refresh,
 * which redraws the page from the card's new state. Replies can arrive after the player has moved
 * on, so the callbacks check that the page is still active.
 */
import { playStory } from '../../panels/biz-story.ts';
import { registerCardTab, withCardPage } from '../../panels/card-pages.ts';
import { giftWorth, isLoveFull, loveNeed, nextStory } from '../../rules/love.ts';
import { GirlGiftConfig } from '../../tables/cards.ts';
import {
  APP,
  askWithRetry,
  at,
  audioManager,
  C2S,
  cardView,
  GetColorById,
  GetItemName,
  Label,
  onClick,
  PriceButton,
  ProgressBar,
  RepeatTriggerItemUnit,
  registerController,
  ShowItemDetails,
  showAwards,
  toast,
  word,
} from '../../toolbox/index.ts';

/**
 * The card home's page of gifts: they raise the card's affection, which opens its stories. Levels and gifts:
 * `content/card-game/tables/bonds.ts`. There is no daily limit. Baths raise the affection, too:
 * `src/card-game/rules/spring.ts`.
 */
class BIZTapGift extends withCardPage({
  name: 'TapGift',
  load: cardView('cards/TapGift'),
  ui: {
    level: Label,
    exp: ProgressBar,
    expText: at('love/exp/text', Label),
    hint: Label,
    gift: [RepeatTriggerItemUnit],
    storyName: Label,
    storyText: Label,
    btnStory: PriceButton,
  },
}) {
  override OnOpen(): void {
    const { GirlGiftRedotData } = APP.DATA;
    GirlGiftRedotData.AddSelectedGril(this.card.id);
    GirlGiftRedotData.AddSelectedTapGril(this.card.id);
    // Clears the tab's red point
    this.host.RefreshAll(this.card);
  }

  override OnRefresh(): void {
    const { ui, card } = this;
    const need = loveNeed(card.cfg, card.loveLevel);
    const isFull = isLoveFull(card.cfg, card.loveLevel);
    ui.level.text = `Lv.${card.loveLevel}`;
    // At full affection the bar is pinned to 1 and the text to the word for the maximum, so
    // neither depends on the need of a further level.
    ui.exp.progress = isFull ? 1 : card.loveExp / need;
    ui.expText.text = isFull ? word('MAX') : `${card.loveExp}/${need}`;
    ui.hint.text = word(isFull ? 'love_is_full' : 'love_hint');
    const gifts = GirlGiftConfig.rows();
    // Goes by the cells, not by the gifts: cells without a gift are hidden, and gifts beyond the
    // last cell wouldn't appear.
    for (const [i, cell] of ui.gift.entries()) {
      const row = gifts[i];
      cell.node.active = row !== undefined;
      if (!row) continue;
      const held = APP.DATA.ItemBag.GetCount(row.GiftID);
      const isFond = row.FondGirl.includes(card.id);
      const worth = `${word('love')}+${giftWorth(row.GiftID, card.id)}`;
      cell.SetIcon(row.GiftID);
      cell.SetRBNum(held || '');
      cell.SetBNum(isFond ? GetColorById(row.GiftID, `${worth} ♥`) : worth);
      // A gift that the player doesn't hold is dimmed and has no number, but it can still be
      // pressed: `give` then opens its details.
      cell.node.opacity = held ? 255 : 130;
      onClick(cell.node, () => this.give(row.GiftID));
    }
    this.showStory();
  }

  private give(gift: number): void {
    const { card } = this;
    if (isLoveFull(card.cfg, card.loveLevel)) toast(word('love_is_full'));
    else if (!APP.DATA.ItemBag.GetCount(gift)) ShowItemDetails(gift);
    else {
      // Taken before the request, because the callback compares it with the same card record. The
      // sound of a new level relies on the reply having changed that record by then.
      const before = card.loveLevel;
      askWithRetry(C2S('useract.GiveGirlGift'), { girl: card.id, gift, count: 1 }, () => {
        if (!this.IsActive) return;
        if (card.loveLevel > before) audioManager.playEffect('LevelUP');
        this.host.Cheer(card);
        this.host.RefreshAll(card);
      });
    }
  }

  private showStory(): void {
    const { ui, card } = this;
    const story = nextStory(card.id, card.storyid);
    ui.btnStory.node.active = story !== undefined;
    // Stories count from 1 while `storyid` counts those already heard: 0 names story 1, and 3
    // stays at story 3 instead of naming a fourth.
    ui.storyName.text = word('love_story', Math.min(3, card.storyid + 1));
    if (!story) {
      ui.storyText.text = word('love_story_over');
      return;
    }
    const isReady = APP.DATA.GirlLoveContent.TheGirlIsHaveRedot(card.id);
    const [gift, count] = [story.Items[0], story.Cnts[0]];
    const ready =
      gift && count ? word('love_story_gift', count, GetItemName(gift)) : word('love_story_ready');
    ui.storyText.text = isReady ? ready : word('love_story_closed', story.UnlockLevel);
    // Spreading false adds nothing, so a story that isn't ready leaves the button without an
    // action.
    ui.btnStory.Show({
      text: word('love_story_listen'),
      tone: 'gold',
      ...(isReady && { go: () => this.hearStory() }),
    });
  }

  private hearStory(): void {
    const { card } = this;
    // Built before the request, since the reply may move `storyid` on. For card 12 with `storyid`
    // 1 this is `Love/12-2`.
    const scene = `Love/${card.id}-${card.storyid + 1}`;
    askWithRetry(C2S('useract.GirlsStory'), { girl: card.id }, ({ award = [] }) => {
      // If the player has left or turned to another card, the story is skipped, but the awards are
      // still shown. Otherwise they wait until the story has ended.
      if (!this.IsActive || card !== this.card) {
        showAwards(award);
        return;
      }
      this.host.RefreshAll(card);
      playStory(scene, () => showAwards(award));
    });
  }
}

registerController('BIZTapGift', BIZTapGift);
registerCardTab({
  index: 8,
  screen: 'BIZTapGift',
  name: '好感',
  picture: 'tab/gifts',
  hasNews: ({ id }) => {
    const { GirlGiftRedotData, GirlLoveContent } = APP.DATA;
    return GirlGiftRedotData.hasTap(id) || GirlLoveContent.TheGirlIsHaveRedot(id);
  },
});

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZTapGift: BIZTapGift;
  }
}
