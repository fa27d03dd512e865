/*
 * Edits a copy of a saved set of gems for one card: four normal slots and one feature slot. A tap
 * on a slot selects it, a tap on a gem opens its details, and the button there puts the gem into
 * the draft, not on the card. Nothing is sent before the player saves and confirms. Every edit
 * replaces the draft object, and the reply to a save relies on this to see whether the player has
 * edited further.
 */
import { type DraftProgramme, gemRequests } from '../../data/worn/gem-requests.ts';
import { FEATURE_SLOT, whyClosed } from '../../data/worn/gem-slots.ts';
import { type Action, APP, confirm, faceOf, registerController, toast, word } from '../../toolbox/index.ts';
import type { WearScreenRecord } from '../look/wear-screen.ts';
import { featureById, growAction, openGem, slotPieces, sumLines, talentLines } from './card-gems.ts';
import { GemScreen } from './gem-screen.ts';
import { askName } from './rename-programme.ts';

/**
 * A 0 stands for an empty slot. Without an `id` the draft isn't tied to a saved set.
 */
const EMPTY: DraftProgramme = { name: '', gems: [0, 0, 0, 0], gemfeature: 0 };

/** Edits a saved set of gems. Changes are lost unless the player saves them. */
export class BIZGemProgrammeEdit extends GemScreen {
  private cardID = 0;
  /**
   * The set as it was handed in, used again when the screen opens without arguments.
   */
  private stored = EMPTY;
  private draft = EMPTY;
  /** The selected slot, from 1. */
  private selectPos = 1;

  /**
   * Starts a fresh draft each time, at slot 1 and with normal gems, so unsaved edits don't come
   * back.
   */
  override OnOpen(cardId = this.cardID, programme: DraftProgramme = this.stored): void {
    Object.assign(this, { cardID: cardId, stored: programme, selectPos: 1, isFeature: false });
    const { id, name, gems, gemfeature } = programme;
    // Builds a new list of exactly four, so edits never reach the list of the saved set. Missing
    // places become 0: [5, 8] turns into [5, 8, 0, 0].
    this.draft = { id, name, gems: [0, 1, 2, 3].map((place) => gems[place] ?? 0), gemfeature };
  }

  protected override makeRecord(): WearScreenRecord {
    const { draft, cardID, isFeature, selectPos } = this;
    const card = APP.DATA.CardBag.Get(cardID);
    const slots = slotPieces(
      draft.gems,
      draft.gemfeature,
      (slot, gemId) => {
        this.isFeature = slot === FEATURE_SLOT;
        // Slot 0 leaves `selectPos` alone, because `selectPos - 1` has to remain a valid place in
        // `gems`.
        if (slot) this.selectPos = slot;
        this.Refresh();
        // A filled slot also opens its gem, with a button that empties the slot by putting in 0.
        if (gemId) this.open(gemId, 0, { text: '取下', tone: 'coral', go: () => this.put(0) });
      },
      card,
    );
    // The feature slot is the last piece. Normal slots count from 1 and pieces from 0.
    const chosen = isFeature ? slots.length - 1 : selectPos - 1;
    const lines = [...sumLines(draft.gems), ...talentLines(featureById(draft.gemfeature), draft.gems)];
    return {
      title: '改方案',
      line: '先摆好看，再摆厉害',
      hero: { picture: faceOf(cardID), name: draft.name },
      slots: slots.map((slot, i) => ({ ...slot, isChosen: i === chosen })),
      tabs: this.tabs(),
      lines: lines.length ? lines : [{ text: word('no_gems_yet') }],
      pieces: this.choices(
        ({ uniqueID }) => (isFeature ? draft.gemfeature === uniqueID : draft.gems.includes(uniqueID)),
        -1,
        (gemId) => {
          // A closed slot takes no gem. If the card isn't found, there is nothing to check against
          // and the gem is allowed.
          const why = card && whyClosed(card, isFeature ? FEATURE_SLOT : selectPos);
          if (why) return toast(why, 2);
          const now = isFeature ? draft.gemfeature : draft.gems[selectPos - 1]!;
          this.open(gemId, now, { text: now ? '换上' : '嵌上', tone: 'gold', go: () => this.put(gemId) });
        },
      ),
      nothing: word('no_gems_here'),
      actions: [
        { text: '改名', tone: 'teal', go: () => askName(draft.name, (name) => this.change({ name })) },
        { text: '存起来', tone: 'gold', go: () => this.save() },
      ],
      help: () => toast(word('ExclusiveGem_36'), 3),
    };
  }

  /**
   * Feature gems don't get the button for growing.
   */
  private open(gemId: number, now: number, action: Action): void {
    openGem(gemId, this.isFeature, [...(this.isFeature ? [] : [growAction(gemId)]), action], now);
  }

  /**
   * Must make a new object, never alter the old one, or `save` couldn't notice later edits.
   */
  private change(change: Partial<DraftProgramme>): void {
    this.draft = { ...this.draft, ...change };
    this.Refresh();
  }

  private put(gemId: number): void {
    const { isFeature, selectPos, draft } = this;
    // `with` returns a changed copy: slot 2 and gem 9 turn [5, 0, 0, 0] into [5, 9, 0, 0].
    this.change(isFeature ? { gemfeature: gemId } : { gems: draft.gems.with(selectPos - 1, gemId) });
  }

  private save(): void {
    const { draft } = this;
    const { id, name, gems, gemfeature } = draft;
    confirm(word('ExclusiveGem_45'), () =>
      gemRequests.SetGemProgramme(id, name, gems, gemfeature, this.cardID, () => {
        toast(word('ExclusiveGem_41'));
        // The same object means no edit since saving, so the screen can close.
        if (this.draft === draft) {
          this.Leave();
          return;
        }
        // The player has gone on editing: he will change the saved set, not make another one
        const saved = APP.DATA.GemProgrammeBag.Array.find(({ name }) => name === draft.name);
        this.change({ id: saved?.id });
      }),
    );
  }
}

registerController('BIZGemProgrammeEdit', BIZGemProgrammeEdit);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGemProgrammeEdit: BIZGemProgrammeEdit;
  }
}
