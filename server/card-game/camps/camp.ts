/*
 * Answers clients who list, found, join, set up or leave camps, and moves the computer players who
 * fill them. A request finds its camp, refuses what isn't allowed, and then changes the camp
 * through the helpers of `camps.ts` or by setting a field and calling `sendCamp`. In an open camp
 * an application leads straight to membership; elsewhere it waits with the camp. The pass at the
 * end accepts waiting applications to camps led by computer players, and brings computer players
 * to camps led by real ones.
 */
import { REJOIN_WAIT } from '../../../src/card-game/rules/camp.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { CampsiteThrones as Right } from '../../../src/card-game/tables/enums/modes.ts';
import { SystemConfig, settingOf } from '../../../src/config/legacy/system-config.ts';
import { isMadeUp } from '../../features/people/made-up.ts';
import { nameOf, neighbours } from '../../features/people/people.ts';
import { checkName } from '../../features/texts.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import { checkFunction } from '../conditions.ts';
import { spend } from '../goods.ts';
import { answerNamed } from '../named.ts';
import { profiles } from '../player.ts';
import {
  addMember,
  type Camp,
  campOf,
  campsOnServer,
  checkRight,
  createCamp,
  isFull,
  leaderOf,
  memberships,
  ownCamp,
  ownRecord,
  recordApplication,
  removeApplication,
  removeMember,
  sendCamp,
} from './camps.ts';

// Founding, joining and leaving a camp. Price and level for founding one (`CreatBaseCost`, `CreatBaseLevel`), the most
// applications at a time (`ApplyBaseLimit`) and the members of each level (`PeopleNum`) are in
// `content/card-game/tables/camp.ts`. Joining is free; after leaving, players wait for `REJOIN_WAIT`
// (`src/card-game/rules/camp.ts`). What raises a camp's level: `addPopularity` in `camps.ts`. Expelled members needn't
// wait, nor do players who found a camp of their own.

/** Seconds until a computer player accepts an application to his camp. */
const ACCEPT_DELAY = 300;
/** Seconds between the computer players who join a player's new camp. */
const JOIN_INTERVAL = 120;
/**
 * Caps a page of the list, whatever `length` a client asks for.
 */
const LONGEST_LIST = 50;

/**
 * Applications are kept with the camps, so a player's own ones are found by searching every camp
 * on his server.
 */
const applied = (player: Player) =>
  campsOnServer(player).filter(({ applications }) => applications.some(({ id }) => id === player.id));

const findCamp = (player: Player, id: number): Camp =>
  campsOnServer(player).find((camp) => camp.id === id) ?? refuse(Code.CAMP_GONE);

// `startIndex` counts from 1: with 51 and a length of 80, the reply holds the entries at indexes
// 50 to 99.
answerNamed('camp.C2S_CampGetList', (player, { startIndex, length }) => ({
  camps: campsOnServer(player)
    .slice(startIndex - 1, startIndex - 1 + Math.min(length, LONGEST_LIST))
    .map((camp) => {
      const { id, level, name, declaration, members } = camp;
      const ownerid = leaderOf(camp);
      const ownername = nameOf(player.world, ownerid);
      return { id, level, name, declaration, cnt: members.length, ownerid, ownername };
    }),
}));

answerNamed('camp.C2S_CampOwnApply', (player) => ({
  campIds: applied(player).map(({ id }) => id),
  cd: memberships.of(player).nextApply,
}));

answerNamed('camp.C2S_CampApply', (player, { id, isapply }) => {
  checkFunction(player, FunctionType.Camp);
  const { clock } = player.world;
  if (campOf(player)) refuse(Code.IN_CAMP);
  const camp = findCamp(player, id);
  // Comes before the checks below because withdrawing and applying share this request. A repeated
  // application thus replaces the old one, and doesn't count itself towards `ApplyBaseLimit`.
  removeApplication(camp, player);
  if (!isapply) return { autoadd: false };
  if (clock.now() < memberships.of(player).nextApply) refuse(Code.CAMP_PAUSE);
  if (isFull(camp)) refuse(Code.CAMP_FULL);
  if (applied(player).length >= settingOf('ApplyBaseLimit')) refuse(Code.USED_UP);
  if (camp.isOpen) addMember(camp, player);
  else recordApplication(camp, player);
  return { autoadd: camp.isOpen };
});

answerNamed('camp.C2S_CampCreate', (player, { name, notice, decl, column_name }) => {
  const level = settingOf('CreatBaseLevel');
  const [money = 0, price = 0] = SystemConfig.Get('CreatBaseCost') ?? [];
  if (campOf(player)) refuse(Code.IN_CAMP);
  if (profiles.of(player).level < level) refuse(Code.LOW_LEVEL);
  checkName(
    name,
    campsOnServer(player).map((camp) => camp.name),
  );
  // Names beyond this number of columns are dropped. Payment comes after the checks above, so a
  // refused name or level costs nothing.
  const count = settingOf('BaseTeamNum');
  spend(player, [[money, price]]);
  createCamp(player, { name, notice, declaration: decl, lines: column_name.slice(0, count) });
  return { camp: ownRecord(player) };
});

answerNamed('camp.C2S_CampSetAutoAgreePower', (player, { auto_agree_power }) => {
  const camp = checkRight(player, Right.Operating_Approval);
  // The flag reads backwards: 0 lets applicants in at once, and any other value makes them wait
  // for approval.
  camp.isOpen = auto_agree_power === 0;
  sendCamp(player.world, camp);
});

answerNamed('camp.C2S_CampChangeName', (player, { newname }) => {
  const camp = checkRight(player, Right.Opreating_SetCampName);
  checkName(
    newname,
    campsOnServer(player).map(({ name }) => name),
  );
  camp.name = newname;
  sendCamp(player.world, camp);
});

answerNamed('camp.C2S_ChangeCampNotice', (player, { notice }) => {
  const camp = checkRight(player, Right.Operating_Notice);
  camp.notice = notice;
  sendCamp(player.world, camp);
});

answerNamed('camp.C2S_ChangeCampDeclaration', (player, { declaration }) => {
  const camp = checkRight(player, Right.Operating_Declaration);
  camp.declaration = declaration;
  sendCamp(player.world, camp);
});

answerNamed('camp.C2S_CampQuit', (player) => {
  const camp = ownCamp(player);
  removeMember(camp, player);
  memberships.of(player).nextApply = player.world.clock.now() + REJOIN_WAIT;
});

asTimePasses((player) => {
  if (!player.has(memberships.name)) return;
  const now = player.world.clock.now();
  const camp = campOf(player);
  if (!camp) {
    // A player may have applied to several camps. The first one that is led by a computer player,
    // has room and has had his application for `ACCEPT_DELAY` takes him in.
    const open = applied(player).find(
      (one) =>
        isMadeUp(leaderOf(one)) &&
        !isFull(one) &&
        one.applications.some(({ id, time }) => id === player.id && now - time >= ACCEPT_DELAY),
    );
    if (open) addMember(open, player);
    return;
  }
  if (isMadeUp(leaderOf(camp))) return;
  // The number of computer members sets the time of the next one, counted from the founding: the
  // first may come at once, the second after 120 seconds, the third after 240. One pass brings at
  // most one, so after a long absence they still arrive one by one.
  const come = camp.members.filter(({ id }) => isMadeUp(id)).length;
  if (now - camp.founded < JOIN_INTERVAL * come || isFull(camp)) return;
  const next = neighbours(player).find((one) => isMadeUp(one.id) && !campOf(one));
  // A closed camp gets an application instead. It is held back while any other is waiting, so that
  // computer players don't fill the leader's list.
  if (next && camp.isOpen) addMember(camp, next);
  else if (next && !camp.applications.length && now - camp.knocked >= JOIN_INTERVAL)
    recordApplication(camp, next);
});
