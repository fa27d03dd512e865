/*
 * Builds the campfire's rows about help from one reply of the server, which the module keeps in
 * `help`. `loadHelp` has to run first; until its reply is there, `helpRows` gives no rows. The
 * actions in the rows send their own requests and then hand over to the panel, which shows the
 * awards or refreshes.
 */
import type { Panel, PanelRow } from '../../panels/panel.ts';
import { HELP } from '../../rules/camp.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import {
  APP,
  ask,
  askWithRetry,
  C2S,
  faceOf,
  ItemIDEnum,
  itemPath,
  plainName,
  word,
} from '../../toolbox/index.ts';
import type { HelpRequest } from '../../wire/camp.ts';

// Rows of the campfire about help: the player's own request for pieces of a card, and those of other members.

let help: HelpRequest | undefined;

/**
 * `then` runs after `help` is replaced, so rows built from it already use the new reply.
 */
export function loadHelp(then: () => void): void {
  ask(C2S('camp.CampGetSelfHelpInfo'), {}, (reply) => {
    help = reply;
    then();
  });
}

/**
 * Throws for a card that the table does not have, as does `piecesFor`.
 */
const chipOf = (card: number): number => CharacterConfig.Get(card)!.Chip;
const piecesFor = (card: number): number => HELP.pieces[CharacterConfig.Get(card)!.Rarity]!;

/**
 * The player's own row comes first. `help!` is needed because TypeScript forgets the test of a
 * module variable inside a callback.
 */
export const helpRows = (panel: Panel): PanelRow[] =>
  help ? [ownRow(panel, help), ...help.others.map((other) => otherRow(panel, other, help!.gifts))] : [];

function ownRow(panel: Panel, { card, given, taken }: HelpRequest): PanelRow {
  // Card 0 means that the player has no request, so the row offers to make one.
  if (!card) {
    const go = () => chooseCard(panel);
    const picture = itemPath(ItemIDEnum.Same_Card);
    return {
      picture,
      name: word('camp_help'),
      text: word('camp_help_text'),
      action: { text: word('camp_help_ask'), go },
    };
  }
  const draw = () => askWithRetry(C2S('camp.CampDrawHelp'), {}, ({ awards }) => panel.ShowTaken(awards));
  // `given` counts pieces from others, `taken` those already collected. For a card of 10 pieces,
  // given 6 and taken 4 offers the draw; 4 and 4 means waiting; 10 and 10 is finished.
  const isDone = taken === piecesFor(card);
  return {
    picture: itemPath(chipOf(card)),
    rarity: 2,
    name: plainName(chipOf(card)),
    text: word('camp_help_waits'),
    progress: { now: given, all: piecesFor(card) },
    action:
      given > taken
        ? { text: word('getten_piece'), go: draw }
        : { text: word(isDone ? 'getted' : 'camp_help_asleep') },
  };
}

function chooseCard(panel: Panel): void {
  // `piecesFor` serves as the test: cards whose rarity has 0 pieces, or no entry, cannot be asked
  // for.
  const cards = APP.DATA.CardBag.Array.map(({ id }) => id).filter(piecesFor);
  const choose = (baseid: number) => askWithRetry(C2S('camp.CampAskHelp'), { baseid }, () => panel.Refresh());
  APP.BIZ.Additive('BIZCardChoice', {
    title: word('camp_help_choose'),
    cards,
    countOf: (card) => `+${piecesFor(card)}`,
    choose,
  });
}

function otherRow(
  panel: Panel,
  { uid, name, card, isHelped }: HelpRequest['others'][number],
  gifts: number,
): PanelRow {
  // Tied to the button only while `gifts` is above 0. Afterwards the row keeps its text and price
  // but has no action.
  const give = () =>
    askWithRetry(
      C2S('camp.CampHelp'),
      { uid, card },
      ({ awards }) => panel.ShowTaken(awards),
      // Other members may have given the last piece meanwhile, or midnight has ended the request
      (isAnswered) => void (isAnswered || panel.Refresh()),
    );
  return {
    picture: faceOf(card),
    name,
    text: word('camp_help_wants', plainName(card)),
    goods: [{ value: ItemIDEnum.CampCoin, size: HELP.thanks }],
    action: isHelped
      ? { text: word('camp_help_given') }
      : {
          text: word('camp_help_give'),
          price: { value: chipOf(card), size: 1 },
          ...(gifts > 0 && { go: give }),
        },
  };
}
