/*
 * Exercises the limits that a camp puts on its players: how often a request succeeds, how long
 * they must wait, what they must have reached and when an offer ends. Helpers build the state,
 * partly by requests and partly by writing straight into the server's data, and the table handed
 * to `testLimits` uses them. There `prepare` sets the scene, `ask` sends the request under test,
 * and `needs` pairs a threshold with a function that brings the player to a given value. The `nth`
 * given to `ask` counts from 1.
 */
import { campHours } from '../../../content/card-game/tables/camp.ts';
import { levelOf } from '../../../content/card-game/tables/functions.ts';
import { item } from '../../../content/card-game/tables/ids.ts';
import {
  HELP,
  LEADER_ABSENCE,
  positionLimit,
  RED_PACKETS_A_DAY,
  REJOIN_WAIT,
} from '../../../src/card-game/rules/camp.ts';
import {
  AbyssMonsterConfig,
  AbyssScoreRewardConfig,
  CampsiteLevelConfig,
  CampsiteWantedConfig,
} from '../../../src/card-game/tables/camp.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { CampsitePostion as Position } from '../../../src/card-game/tables/enums/modes.ts';
import { settingOf } from '../../../src/config/legacy/system-config.ts';
import { DAY, HOUR } from '../../world/clock.ts';
import { cast } from '../cast.ts';
import { gain } from '../goods.ts';
import { ENDLESS, Limited, testLimits } from '../limits-testing.ts';
import { profiles } from '../player.ts';
import { descentOf, lifeOf, monstersOf } from './abyss-state.ts';
import {
  addMember,
  type Camp,
  createCamp,
  ownCamp,
  positionBit,
  recordApplication,
  removeMember,
} from './camps.ts';

const campOf = (me: Limited): Camp => ownCamp(me.player);
const leave = (me: Limited) => me.change(() => removeMember(campOf(me), me.player));
const waitFor = (me: Limited, hour: number) => me.waitUntil(me.world.clock.midnight() + hour * HOUR);
/** Another player on the same server. */
function other(me: Limited, nth: number): Limited {
  // Player 1 + nth, so nth 1 is player 2. Calling again with the same nth gives a new `Limited`
  // for the same player, which lets `prepare` and `ask` meet the same person.
  const one = new Limited(me.world, 1 + nth);
  one.reachCardLevel(levelOf(FunctionType.Camp));
  return one;
}

/** The camp of another player. */
function foundAnother(me: Limited, nth: number, isOpen: boolean): Camp {
  const owner = other(me, nth).player;
  me.change(() => createCamp(owner, { name: `早${nth}营`, isOpen }));
  return ownCamp(owner);
}

/** All places but one are taken. */
const fill = (me: Limited, camp: Camp) =>
  me.change(() => {
    const { PeopleNum } = CampsiteLevelConfig.Get(camp.level)!;
    // Places are filled in the list itself, without `addMember`, so no players stand behind these
    // ids. With a PeopleNum of 20 and one member, 18 are added, 5001 to 5018, and the camp stops
    // at 19.
    while (camp.members.length < PeopleNum - 1)
      camp.members.push({ id: 5000 + camp.members.length, pos: 1, line: 0 });
  });

const lead = (me: Limited, leader = me.player.id) =>
  me.change(() => {
    // Everybody but the leader falls back to Normal, so the camp has one leader at most and no
    // captains. An id outside the camp would leave it without a leader.
    for (const member of campOf(me).members)
      member.pos = positionBit(member.id === leader ? Position.Leader : Position.Normal);
  });
const found = (me: Limited, nth: number) =>
  me.named('camp.C2S_CampCreate', { name: `早${nth}营`, notice: '', decl: '', column_name: [] });

const six = () =>
  cast()
    .slice(0, 6)
    .map(({ ID }) => ID);
/** The first monster of the abyss. The others have the next numbers. */
const MONSTER = 111;
const strike = (me: Limited, monsterid = MONSTER) =>
  me.named('abysm.C2S_AbysmChanllengeData', { teamID: 1, monsterid });
const arm = (me: Limited) => me.team(TeamType.ABYSM_TEAM, 1, ...six());
const score = AbyssScoreRewardConfig.rows()[0]!.AllScore;

const boss = CampsiteWantedConfig.rows()[0]!;
let firstBox = 0;

/**
 * Puts in a bag with chosen shares, since those of `createBag` are random. Without `guests`,
 * `mayTake` also lets in members who joined later.
 */
const putBag = (me: Limited, parts: number[], guests?: number[]) => {
  // `openBags` keeps a bag only while `until` is greater than now, so at exactly 60 seconds it is
  // gone.
  const until = me.world.clock.now() + 60;
  const bag = { id: 7, name: '', sender: 1, item: item.coin, parts, takers: [], guests, until };
  me.named('camp.C2S_GetRedBagInfo', {});
  me.set('card red bags', { [campOf(me).id]: [bag] }, me.world);
};
const takePart = (one: Limited) => one.named('camp.C2S_RecieveRedBag', { id: 7 });

const { ID: commonCard, Chip: commonPiece } = cast().find(({ Rarity }) => HELP.pieces[Rarity])!;
/** Brings members into the camp, and pieces for them. */
const gatherFriends = (me: Limited) =>
  me.change(() => {
    gain(me.player, [[commonPiece, 10]]);
    // One friend more than the gifts of a day, so the gift beyond the limit still has a member to
    // go to and is refused for the count.
    for (let nth = 1; nth <= HELP.gifts + 1; nth++) {
      addMember(campOf(me), other(me, nth).player);
      gain(other(me, nth).player, [[commonCard, 1]]);
    }
  });
function helpFriend(me: Limited, nth: number): unknown {
  const friend = other(me, nth);
  // A friend asks only if no request of his is open. On a second call for the same friend the
  // refusal must thus come from `C2S_CampHelp`, not from asking twice.
  const { card } = friend.named('camp.C2S_CampGetSelfHelpInfo', {});
  if (!card) friend.named('camp.C2S_CampAskHelp', { baseid: commonCard });
  return me.named('camp.C2S_CampHelp', { uid: friend.player.id, card: commonCard });
}

testLimits(['camps'], {
  'applications to camps': {
    times: settingOf('ApplyBaseLimit'),
    prepare(me) {
      leave(me);
      for (let nth = 1; nth <= settingOf('ApplyBaseLimit') + 1; nth++) foundAnother(me, nth, false);
    },
    ask(me, nth) {
      const { camps } = me.named('camp.C2S_CampGetList', { startIndex: 1, length: 50 });
      const { id } = camps.find(({ name }) => name === `早${nth}营`)!;
      return me.named('camp.C2S_CampApply', { id, isapply: true });
    },
  },
  'a camp for somebody who has left another': {
    prepare(me) {
      foundAnother(me, 1, true);
      me.named('camp.C2S_CampQuit', {});
    },
    needs: [REJOIN_WAIT, (me, seconds) => me.waitUntil(me.since + seconds)],
    ask(me) {
      const { camps } = me.named('camp.C2S_CampGetList', { startIndex: 1, length: 50 });
      return me.named('camp.C2S_CampApply', { id: camps.at(-1)!.id, isapply: true });
    },
  },
  'places in an open camp': {
    prepare: (me) => fill(me, campOf(me)),
    ask: (me, nth) => other(me, nth).named('camp.C2S_CampApply', { id: campOf(me).id, isapply: true }),
  },
  'places in a closed camp': {
    prepare(me) {
      lead(me);
      fill(me, campOf(me));
      me.change(() => {
        // Two applicants for one place. The server looks for the application before it checks
        // `isFull`, so without a record the second would be refused with NOT_FOUND and the limit
        // would go untested.
        for (const nth of [1, 2]) recordApplication(campOf(me), other(me, nth).player);
      });
    },
    ask: (me, nth) => me.named('camp.C2S_CampAgree', { uid: other(me, nth).player.id }),
  },
  'a camp of the own': {
    costs: ['coin'],
    prepare: leave,
    needs: [
      settingOf('CreatBaseLevel'),
      (me, level) => me.change(() => Object.assign(profiles.of(me.player), { level })),
    ],
    ask: found,
  },
  "a sleeping leader's place": {
    prepare(me) {
      // A player who is offline
      const leader = me.world.player(2);
      me.change(() => addMember(campOf(me), leader));
      lead(me, leader.id);
      me.named('camp.C2S_CampMembers', { op_type: 0 });
      me.set('seen', { at: me.since }, leader);
    },
    needs: [LEADER_ABSENCE, (me, seconds) => me.waitUntil(me.since + seconds)],
    ask: (me) => me.named('camp.C2S_CampImpeach', {}),
  },

  'thanks for what was done for the camp': {
    isDaily: true,
    needs: [
      3,
      (me, fights) => {
        // `tasksOf` reads the day's part here, so it exists with its `taken` list; the next line
        // gives only `counts`.
        me.named('camp.C2S_CampTaskInfo', {});
        // The second count belongs to strikes in the abyss, which are task 2 with a target of 3:
        // with 2 fights the answer is NOT_YET, with 3 the reward.
        me.set('card camp deeds', { counts: [0, fights, 0] });
      },
    ],
    ask: (me) => me.named('camp.C2S_CampTaskGetAward', { taskid: 2 }),
  },
  'help with a card': {
    isDaily: true,
    ask: (me) => me.named('camp.C2S_CampAskHelp', { baseid: commonCard }),
  },
  'pieces that members have given': {
    prepare: (me) => me.named('camp.C2S_CampAskHelp', { baseid: commonCard }),
    needs: [1800, (me, seconds) => me.waitUntil(me.since + seconds)],
    ask: (me) => me.named('camp.C2S_CampDrawHelp', {}),
  },
  'gifts to members': { times: HELP.gifts, isDaily: true, prepare: gatherFriends, ask: helpFriend },
  'a gift to the same member': { prepare: gatherFriends, ask: (me) => helpFriend(me, 1) },
  'red bags to the camp': {
    times: RED_PACKETS_A_DAY,
    isDaily: true,
    costs: ['diamond'],
    ask: (me) => me.named('camp.C2S_SendRedBag', {}),
  },
  'a part of a red bag': {
    // Two shares for one guest: after the first a share is left, so the second request fails
    // because he is already among the takers.
    prepare: (me) => putBag(me, [1, 2], [me.player.id]),
    until: (me) => me.since + 60,
    ask: takePart,
  },
  'parts of a red bag': {
    prepare: (me) => putBag(me, [1]),
    ask(me, nth) {
      const guest = other(me, nth);
      // The guest joins after the bag was made, which `mayTake` accepts as the bag has no
      // `guests`. The second guest finds `parts` empty and gets USED_UP.
      me.change(() => addMember(campOf(me), guest.player));
      return takePart(guest);
    },
  },

  'strikes in the abyss': {
    times: settingOf('AbyssAttackTimes'),
    isDaily: true,
    prepare: arm,
    ask(me) {
      const descent = descentOf(me.world, campOf(me));
      // Dead monsters are passed over, so that strikes run out before targets do. If none had life
      // left, `find` would give undefined and the default `MONSTER` would be struck.
      return strike(
        me,
        monstersOf(descent).find((monster) => lifeOf(descent, monster) > 0),
      );
    },
  },
  'a strike at one who has some life left': {
    prepare: arm,
    needs: [
      1,
      (me, life) => me.change(() => Object.assign(descentOf(me.world, campOf(me)).left, { [MONSTER]: life })),
    ],
    ask: (me) => strike(me),
  },
  'a reward for a score in the abyss': {
    needs: [score, (me, reached) => me.set('card climb', { score: reached })],
    ask: (me) => me.named('abysm.C2S_AbysmDrawTaskReward', { source: score }),
  },
  'a box of one who has given up': {
    prepare(me) {
      arm(me);
      strike(me);
    },
    until: (me) => me.since + AbyssMonsterConfig.Get(MONSTER)!.BoxTime,
    // Another place for each ask, 31 and then 32, so the second isn't refused merely for a place
    // that is taken.
    ask: (me, nth) =>
      me.named('abysm.C2S_AbysmDrawBox', { stage: 1, layer: 1, monster_id: MONSTER, pos: 30 + nth }),
  },

  "a strike at the camp's boss": {
    pause: boss.attackCD,
    ask: (me) => me.named('campboss.C2S_CampBossChallenge', { teamID: 1 }),
  },
  "a box for damage to the camp's boss": {
    prepare(me) {
      // The key of the first box serves both as the damage to exceed and as the `stageID` of the
      // request below.
      [firstBox] = me.named('campboss.C2S_CampBossEnter', {}).status.map(({ key }) => key) as [number];
    },
    // The damage must exceed the box's threshold
    needs: [1, (me, more) => me.set('card boss run', { best: firstBox + more })],
    ask: (me) => me.named('campboss.C2S_CampBossDamgeAward', { stageID: firstBox }),
  },
  'an answer to a question': {
    prepare: (me) => waitFor(me, campHours.quiz.starts[1]),
    until: (me) => me.world.clock.midnight() + (campHours.quiz.starts[1] + campHours.quiz.hours) * HOUR,
    ask: (me) => me.named('answer.C2S_AnswerQuestion', { questionNO: 1, answerID: 1 }),
  },
  'a thing that the boss has left behind': {
    prepare: (me) => waitFor(me, 15),
    ask: (me) => me.named('cs.C2S_AuctionBuy', { auction_id: 1 }),
  },
  "the hours of the camp's boss": {
    times: ENDLESS,
    until: (me) => me.world.clock.midnight() + (campHours.boss.starts[0] + campHours.boss.hours) * HOUR,
    ask: (me) => me.named('campboss.C2S_CampBossChallenge', { teamID: 1 }),
  },
  'things that the evening boss has left behind': {
    times: ENDLESS,
    // The offer lasts until the first boss start of the next day: with a start at 12, that is 36
    // hours after this midnight.
    until: (me) => me.world.clock.midnight() + DAY + campHours.boss.starts[0] * HOUR,
    ask: (me) => me.named('cs.C2S_AuctionBuy', { auction_id: 1 }),
  },
  'captains of a camp': {
    times: positionLimit(1, Position.Captain),
    prepare: (me) => lead(me),
    ask(me, nth) {
      // As nth starts at 1, the first of the other members is passed over. Each ask needs somebody
      // who isn't captain yet, because naming a captain again is refused for a reason other than
      // NO_PLACE.
      const { id } = campOf(me).members.filter((member) => member.id !== me.player.id)[nth]!;
      return me.named('camp.C2S_CampSetPos', { uid: id, pos: Position.Captain });
    },
  },
});
