/*
 * Answers the requests about who belongs to a camp, which position each member holds and where his
 * tent stands. A handler finds the sender's camp, checks rights and arguments, and only then
 * changes anything, so a refusal, which is a throw, leaves the camp as it was. Positions are kept
 * as bits in `pos`; `positionOf` turns them into one position for comparison, and both appointment
 * and impeachment write them through `setPosition`.
 */
import {
  hasRightOver,
  highestPosition,
  mayAppoint,
  mayImpeach,
  positionLimit,
} from '../../../src/card-game/rules/camp.ts';
import {
  CampsitePostion as Position,
  CampsiteThrones as Right,
} from '../../../src/card-game/tables/enums/modes.ts';
import type { CampMember } from '../../../src/card-game/wire/camp.ts';
import { settingOf } from '../../../src/config/legacy/system-config.ts';
import { isMadeUp } from '../../features/people/made-up.ts';
import { absentSince, awaySince, lostProfile } from '../../features/people/people.ts';
import { users } from '../../features/user.ts';
import { Code, refuse } from '../../game/refusal.ts';
import type { Player } from '../../world/player.ts';
import { answerNamed, pushNamed } from '../named.ts';
import { profileOf } from '../people.ts';
import { keepDamage } from './boss-ranking.ts';
import {
  addMember,
  addToLog,
  type Camp,
  camps,
  checkRight,
  isFull,
  leaderOf,
  memberOf,
  memberships,
  ownCamp,
  positionBit,
  removeApplication,
  removeMember,
  sendCamp,
} from './camps.ts';

// A camp's members: applications, positions, tents, expulsion. What each position may do (`rights`) is in
// `content/card-game/tables/camp.ts`, who may appoint whom in `src/card-game/rules/camp.ts`.

function memberRecord(member: Player, pos = 0, column = 0): CampMember {
  // Applicants have no position or row yet, so both default to 0.
  const { id } = member;
  const { name, head, frame } = users.of(member);
  const { level } = profileOf(member);
  const offline = absentSince(member);
  return { uid: id, pos, column, name, head, head_frame: frame, level, offline, isMadeUp: isMadeUp(id) };
}

/** The record of a leader whose file can't be read: members can replace him. */
function lostLeader({ world }: Player, uid: number, pos: number, column = 0): CampMember {
  const { name, head, frame, level, offline } = lostProfile(world, uid);
  return { uid, pos, column, name, head, head_frame: frame, level, offline, isMadeUp: false };
}

answerNamed('camp.C2S_CampMembers', (player) => ({
  users: ownCamp(player)
    .members.toSorted((a, b) => b.pos - a.pos)
    .flatMap(({ id, pos, line }) => {
      // Read one by one to keep each record with its `pos` and `line`. A member whose file can't
      // be read drops out, unless he leads.
      const [member] = player.world.readable([id]);
      if (member) return memberRecord(member, pos, line);
      return pos === positionBit(Position.Leader) ? lostLeader(player, id, pos, line) : [];
    }),
}));

answerNamed('camp.C2S_CampGetLog', (player) => ({ logs: ownCamp(player).log }));

// --- Applications

answerNamed('camp.C2S_CampGetApply', (player) => ({
  users: player.world
    .readable(checkRight(player, Right.Operating_Approval).applications.map(({ id }) => id))
    .map((guest) => memberRecord(guest)),
}));

function applicant(player: Player, camp: Camp, uid: number): Player {
  // Guards both answers to an application: a uid that hasn't applied is refused, so nobody can be
  // pulled into a camp by his id alone.
  if (!camp.applications.some(({ id }) => id === uid)) refuse(Code.NOT_FOUND);
  return player.world.player(uid);
}

answerNamed('camp.C2S_CampAgree', (player, { uid }) => {
  const camp = checkRight(player, Right.Operating_Approval);
  const guest = applicant(player, camp, uid);
  if (isFull(camp)) refuse(Code.CAMP_FULL);
  addMember(camp, guest);
});

answerNamed('camp.C2S_CampReject', (player, { uid }) => {
  const camp = checkRight(player, Right.Operating_Approval);
  removeApplication(camp, applicant(player, camp, uid));
});

// --- Positions

const positionOf = (camp: Camp, uid: number): number =>
  highestPosition(memberOf(camp, uid).pos) ?? Position.Normal;

const mayManage = (camp: Camp, { id }: Player, uid: number, right: Right): boolean =>
  hasRightOver(positionOf(camp, id), positionOf(camp, uid), right);

function setPosition(camp: Camp, member: Player, position: Position, news: string): void {
  // The old leader steps down before the new bit is written, while `leaderOf` still finds him. The
  // other way round there would be two leaders for a moment, and the wrong one might be lowered.
  if (position === Position.Leader) memberOf(camp, leaderOf(camp)).pos = positionBit(Position.Normal);
  memberOf(camp, member.id).pos = positionBit(position);
  addToLog(camp, member, news);
  sendCamp(member.world, camp);
}

answerNamed('camp.C2S_CampSetPos', (player, { uid, pos }) => {
  const camp = ownCamp(player);
  if (!(pos in Position)) refuse(Code.NOT_FOUND);
  if (!mayAppoint(positionOf(camp, player.id), positionOf(camp, uid), pos, isMadeUp(uid)))
    refuse(Code.NO_CAMP_RIGHT);
  // Counts the holders by bit. With a limit of 2 and two captains, `held` is 2 and a third is
  // refused.
  const held = camp.members.filter((member) => member.pos & positionBit(pos)).length;
  if (held >= positionLimit(camp.level, pos)) refuse(Code.NO_PLACE);
  setPosition(camp, player.world.player(uid), pos, '换了个睡觉的地方');
});

// --- Rows of tents

const isLine = (line: number): boolean =>
  Number.isInteger(line) && line >= 0 && line < settingOf('BaseTeamNum');

/** Members can move their own tent without a right. */
answerNamed('camp.C2S_MoveColumnMember', (player, { uid, column }) => {
  const camp = ownCamp(player);
  if (!isLine(column)) refuse(Code.NOT_FOUND);
  if (uid !== player.id && !mayManage(camp, player, uid, Right.Opreating_Team_Member))
    refuse(Code.NO_CAMP_RIGHT);
  memberOf(camp, uid).line = column;
});

answerNamed('camp.C2S_ModifyColumnName', (player, { column, name }) => {
  // The right depends on the row: somebody whose tent is in row 0 needs `Opreating_TeamName` to
  // rename row 0, but `Operating_TeamName_Any` to rename row 1.
  const isOwn = memberOf(ownCamp(player), player.id).line === column;
  const camp = checkRight(player, isOwn ? Right.Opreating_TeamName : Right.Operating_TeamName_Any);
  if (!isLine(column)) refuse(Code.NOT_FOUND);
  camp.lines[column] = name;
  // Closes the gaps below a new row: with one name stored and `column` 3, rows 1 and 2 become ''.
  // Existing names stay.
  for (let i = 0; i < column; i++) camp.lines[i] ??= '';
  sendCamp(player.world, camp);
});

/** Members can take over from a leader who has been away too long (`LEADER_ABSENCE`). */
answerNamed('camp.C2S_CampImpeach', (player) => {
  const camp = checkRight(player, Right.Operating_Impeach);
  const { world } = player;
  const since = awaySince(world, leaderOf(camp));
  // Both times count: since when the leader has been away and when the sender joined the camp.
  if (!mayImpeach(world.clock.now(), since, memberships.of(player).joined)) refuse(Code.NOT_YET);
  setPosition(camp, player, Position.Leader, '把灭了的火又点上了');
});

/** Removes a member and tells him at once. */
function expel(camp: Camp, member: Player, news?: string): void {
  removeMember(camp, member, news);
  if (member.isOnline) pushNamed(member, 'camp.S2C_NotifyForceQuit', {});
}

answerNamed('camp.C2S_DismissCamp', (player) => {
  const camp = checkRight(player, Right.Operating_Leader);
  const { world } = player;
  const members = world.readable(camp.members.map(({ id }) => id));
  // Damage is kept for all before the first member is removed, while the camp is still whole.
  for (const member of members) keepDamage(camp, member);
  // The sender goes last. A leader who leaves passes the lead to the member with the highest
  // position, so removing him first would name a new leader for a camp that is being dissolved.
  for (const member of members) if (member !== player) expel(camp, member);
  removeMember(camp, player);
  // Members whose files can't be read are left
  delete camps.of(world)[camp.id];
});

answerNamed('camp.C2S_KickOutMember', (player, { uid }) => {
  const camp = ownCamp(player);
  if (!mayManage(camp, player, uid, Right.Operating_Member)) refuse(Code.NO_CAMP_RIGHT);
  const member = player.world.player(uid);
  // As in a dismissal, this comes while the member still belongs to the camp.
  keepDamage(camp, member);
  expel(camp, member, '被请出去吹风了');
});
