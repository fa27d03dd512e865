import { item } from '../../../content/card-game/tables/ids.ts';
import { HELP } from '../../../src/card-game/rules/camp.ts';
import { CharacterConfig } from '../../../src/card-game/tables/cards.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import type { HelpRequest } from '../../../src/card-game/wire/camp.ts';
import { isMadeUp, rankOf } from '../../features/people/made-up.ts';
import { users } from '../../features/user.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { dailyPart, onReset } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { cards } from '../belongings.ts';
import { cast } from '../cast.ts';
import { type Amount, gain, spend } from '../goods.ts';
import { answerNamed } from '../named.ts';
import { giveUnclaimed } from '../unclaimed.ts';
import { addPopularity, ownCamp } from './camps.ts';

// Help among a camp's members: they ask for pieces of a card, and give each other one piece each. Limits and thanks are
// `HELP` in `src/card-game/rules/camp.ts`. All starts again at midnight, and players then get the pieces that they
// haven't fetched.

/** Seconds after which another computer player gives a piece. */
const HELP_INTERVAL = 1800;
/** Popularity that the camp gains with each piece. */
const HELP_POPULARITY = 20;

const help = dailyPart('card camp help', ({ world }) => ({
  card: 0,
  asked: 0,
  /** Computer players in the camp when he asked. Their pieces stay his if he leaves the camp. */
  computers: 0,
  end: world.clock.daysLater(1, world.clock.midnight()),
  /** Players who have given a piece. */
  helpers: [] as number[],
  taken: 0,
  /** Members to whom this player has given a piece. */
  helped: [] as number[],
}));
type Help = ReturnType<typeof help.of>;

const wantedPieces = (card: number): number => HELP.pieces[CharacterConfig.Get(card)?.Rarity ?? 0]!;
const pieceOf = (card: number): number => CharacterConfig.Get(card)!.Chip;

function givenPieces(player: Player, { card, asked, computers = 0, end, helpers }: Help): number {
  if (!card) return 0;
  const seconds = Math.min(player.world.clock.now(), end) - asked;
  const fromComputers = Math.min(computers, Math.floor(seconds / HELP_INTERVAL));
  return Math.min(wantedPieces(card), helpers.length + fromComputers);
}

/** The card whose pieces a member wants today; 0 for none. A third of the computer players want some each day. */
function wantedCard(member: Player): number {
  if (!isMadeUp(member.id)) {
    const own = help.of(member);
    return givenPieces(member, own) < wantedPieces(own.card) ? own.card : 0;
  }
  const turn = rankOf(member.id) + member.world.clock.day();
  const wanted = cast().filter(({ ID }) => wantedPieces(ID) > 0);
  return turn % 3 ? 0 : wanted[turn % wanted.length]!.ID;
}

answerNamed('camp.C2S_CampGetSelfHelpInfo', (player): HelpRequest => {
  const own = help.of(player);
  const members = player.world.readable(ownCamp(player).members.map(({ id }) => id));
  const others = members.flatMap((member) => {
    const uid = member.id;
    const isHelped = own.helped.includes(uid);
    const card = uid === player.id ? 0 : wantedCard(member);
    return card ? [{ uid, name: users.of(member).name, card, isHelped }] : [];
  });
  const { card, taken, helped } = own;
  return { card, taken, given: givenPieces(player, own), gifts: HELP.gifts - helped.length, others };
});

answerNamed('camp.C2S_CampAskHelp', (player, { baseid }) => {
  const { members } = ownCamp(player);
  const own = help.of(player);
  if (own.card) refuse(Code.USED_UP);
  if (!cards.of(player)[baseid] || !wantedPieces(baseid)) refuse(Code.NOT_FOUND);
  const computers = members.filter(({ id }) => isMadeUp(id)).length;
  Object.assign(own, { card: baseid, asked: player.world.clock.now(), computers });
});

const dueGoods = (player: Player, own: Help): Amount[] => {
  const due = givenPieces(player, own) - own.taken;
  return due > 0 ? [[pieceOf(own.card), due]] : [];
};

answerNamed('camp.C2S_CampDrawHelp', (player) => {
  const own = help.of(player);
  const due = dueGoods(player, own);
  if (!due.length) refuse(Code.NOT_YET);
  own.taken = givenPieces(player, own);
  return { awards: gain(player, due) };
});

onReset(help, (player, ended) => giveUnclaimed(player, FunctionType.Camp, dueGoods(player, ended)));

answerNamed('camp.C2S_CampHelp', (player, { uid, card }) => {
  const camp = ownCamp(player);
  if (uid === player.id || !camp.members.some(({ id }) => id === uid)) refuse(Code.NOT_FOUND);
  const { helped } = help.of(player);
  if (helped.includes(uid)) refuse(Code.TAKEN);
  if (helped.length >= HELP.gifts) refuse(Code.USED_UP);
  const member = player.world.player(uid);
  // The player may still see a request of yesterday
  if (!card || wantedCard(member) !== card) refuse(Code.NOT_FOUND);
  spend(player, [[pieceOf(card), 1]]);
  helped.push(uid);
  if (!isMadeUp(uid)) help.of(member).helpers.push(player.id);
  addPopularity(player.world, camp, HELP_POPULARITY);
  return { awards: gain(player, [[item.campCoin, HELP.thanks]]) };
});
