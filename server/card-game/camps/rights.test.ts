/*
 * Checks that the server grants each position what the rights table gives it, that members can't
 * act on an equal or higher one, and that the others hear of certain actions at once. Before each
 * test `me` founds a camp with two more members and one applicant. `place` then sets the
 * positions, and `isAllowed` tries a request and takes its effects back, so that many combinations
 * can run in one test.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { beforeEach, expect, test } from 'vitest';
import { CampsiteThronesConfig } from '../../../src/card-game/tables/camp.ts';
import {
  CampsitePostion as Position,
  CampsiteThrones as Right,
} from '../../../src/card-game/tables/enums/modes.ts';
import type { BodyOf, NamedRequest } from '../../../src/card-game/wire/messages.ts';
import { Code, Refusal } from '../../game/refusal.ts';
import { Limited } from '../limits-testing.ts';
import { addMember, type Camp, createCamp, ownCamp, positionBit, recordApplication } from './camps.ts';

const positions = [Position.Normal, Position.V_captain, Position.Captain, Position.Command, Position.Leader];
/** Another member, a third one who leads if neither of the two does, and an applicant. */
const [OTHER, LEADER, GUEST] = [2, 3, 4];

let me: Limited;
let camp: Camp;
beforeEach(() => {
  me = Limited.begin();
  me.named('camp.C2S_CampQuit', {});
  me.change(() => {
    camp = createCamp(me.player, { name: '早八营' });
    // The order of joining matters: the test of a leaving leader expects the members in this
    // order.
    for (const id of [OTHER, LEADER]) addMember(camp, me.world.player(id));
    recordApplication(camp, me.world.player(GUEST));
  });
});

/** Sets the positions of both. The third member leads if neither does. */
function place(own: Position, other: Position): void {
  me.change(() => {
    // Read again, so that `camp` is the object the world holds now, also after changes that were
    // undone.
    camp = ownCamp(me.player);
    // Keeps the camp at one leader: for Captain and Normal the third member leads, for Leader and
    // Captain he is Normal.
    const lead = [own, other].includes(Position.Leader) ? Position.Normal : Position.Leader;
    for (const [id, position] of [
      [me.player.id, own],
      [OTHER, other],
      [LEADER, lead],
    ] as const)
      camp.members.find((member) => member.id === id)!.pos = positionBit(position);
  });
}

/** Whether the server allows a request. `check` runs after it; then all changes are undone. */
function isAllowed<Name extends NamedRequest>(name: Name, body: BodyOf<Name>, check?: () => void): boolean {
  // Thrown on purpose to make `change` drop what the request did. It is compared by identity, so
  // no other error passes for it.
  const undo = new Error();
  try {
    me.change(() => {
      me.named(name, body);
      check?.();
      throw undo;
    });
  } catch (error) {
    // NOT_YET counts as allowed because impeachment checks the right before the time.
    if (error === undo || (error instanceof Refusal && error.code === Code.NOT_YET)) return true;
    if (error instanceof Refusal && error.code === Code.NO_CAMP_RIGHT) return false;
    // Other errors go on to the test, among them a failed expectation in `check`.
    throw error;
  }
  return false;
}

/**
 * The two renaming rows rely on the sender's tent being in row 0: column 0 is his own row, column
 * 1 isn't.
 */
const asked: readonly (readonly [keyof typeof Right, NamedRequest, object])[] = [
  ['Operating_Approval', 'camp.C2S_CampSetAutoAgreePower', { auto_agree_power: 1 }],
  ['Operating_Approval', 'camp.C2S_CampGetApply', {}],
  ['Operating_Approval', 'camp.C2S_CampAgree', { uid: GUEST }],
  ['Operating_Approval', 'camp.C2S_CampReject', { uid: GUEST }],
  ['Opreating_SetCampName', 'camp.C2S_CampChangeName', { newname: '早九营' }],
  ['Operating_Notice', 'camp.C2S_ChangeCampNotice', { notice: '轻点' }],
  ['Operating_Declaration', 'camp.C2S_ChangeCampDeclaration', { declaration: '轻点' }],
  ['Opreating_TeamName', 'camp.C2S_ModifyColumnName', { column: 0, name: '轻点' }],
  ['Operating_TeamName_Any', 'camp.C2S_ModifyColumnName', { column: 1, name: '轻点' }],
  ['Opreating_Team_Member', 'camp.C2S_MoveColumnMember', { uid: OTHER, column: 3 }],
  ['Operating_Member', 'camp.C2S_KickOutMember', { uid: OTHER }],
  ['Operating_Impeach', 'camp.C2S_CampImpeach', {}],
  ['Operating_Leader', 'camp.C2S_DismissCamp', {}],
  ['Opreating_AutoAdit', 'abysm.C2S_AbysmChangeNotify', { notify: '轻点' }],
];

test.each(asked)('%s is needed for %s', (right, name, body) => {
  for (const position of positions) {
    place(position, Position.Normal);
    // The expected answer comes from the table, so a change of rights there needs no change here.
    const isGiven = CampsiteThronesConfig.Get(position)!.ThronesNums.includes(Right[right]);
    expect(isAllowed(name, body as never), Position[position]).toBe(isGiven);
  }
});

test('every right that the code checks is tested', () => {
  const folder = import.meta.dirname;
  const code = readdirSync(folder)
    .filter((file) => !file.endsWith('.test.ts'))
    .map((file) => readFileSync(`${folder}/${file}`, 'utf8'));
  // Finds rights by the text `Right.` and a name, so the server's files must import the enum under
  // that alias. A right checked there without a row in `asked` fails the test, and so does a row
  // whose right no file mentions.
  const needed = code.flatMap((text) => [...text.matchAll(/\bRight\.(\w+)/g)].map(([, right]) => right));
  expect(new Set(asked.map(([right]) => right))).toEqual(new Set(needed));
});

/**
 * 5 times 5 pairs without the one of two leaders, so 24.
 */
const pairs = positions
  .flatMap((own) => positions.map((other) => [own, other] as const))
  .filter(([own, other]) => own !== Position.Leader || other !== Position.Leader);

test.each(pairs)(
  'position %i can change position %i only if it is higher, and a camp has one leader',
  (own, other) => {
    place(own, other);
    const leaders = () => camp.members.filter(({ pos }) => pos === positionBit(Position.Leader)).length;
    for (const pos of positions) {
      const isAppointed = isAllowed('camp.C2S_CampSetPos', { uid: OTHER, pos }, () =>
        expect(leaders()).toBe(1),
      );
      // A sender who is higher but doesn't lead may be allowed or refused for the remaining
      // positions; in those cases only the count of leaders is checked.
      if (own <= other || pos === other) expect(isAppointed, `${pos}`).toBe(false);
      else if (own === Position.Leader) expect(isAppointed, `${pos}`).toBe(true);
      const { id: uid } = me.player;
      expect(isAllowed('camp.C2S_CampSetPos', { uid, pos }), `${pos} for oneself`).toBe(false);
    }
    if (own > other) return;
    expect(isAllowed('camp.C2S_KickOutMember', { uid: OTHER })).toBe(false);
    expect(isAllowed('camp.C2S_MoveColumnMember', { uid: OTHER, column: 3 })).toBe(false);
  },
);

test('when a leader leaves, the member with the highest position leads the camp', () => {
  place(Position.Leader, Position.Captain);
  me.named('camp.C2S_CampQuit', {});
  // `me` has left, so `ownCamp` no longer leads to this camp and it is read from the world's part
  // by its id.
  const others = me.world.part<Record<number, Camp>>('card camps', () => ({}))[camp.id]!.members;
  expect(others.map(({ id, pos }) => [id, pos])).toEqual([
    [OTHER, positionBit(Position.Leader)],
    [LEADER, positionBit(Position.Normal)],
  ]);
});

test.each<[string, NamedRequest, object]>([
  ['abysm.S2C_AbysmNotifyBoss', 'abysm.C2S_AbysmChanllengeData', { teamID: 1, monsterid: 111 }],
  ['campboss.S2C_NewBroadcastCampBossHurt', 'campboss.C2S_CampBossChallenge', { teamID: 1 }],
  ['camp.S2C_RedBagNotify', 'camp.C2S_SendRedBag', {}],
  ['camp.S2C_CampChangeNotify', 'camp.C2S_ChangeCampNotice', { notice: '轻点' }],
  ['camp.S2C_NotifyForceQuit', 'camp.C2S_KickOutMember', { uid: OTHER }],
  ['cs.S2C_Chat', 'cs.C2S_ChatRequest', { channel: 2, content: '早', position: 0 }],
])('other members get %s at once', (message, name, body) => {
  const other = new Limited(me.world, OTHER);
  other.named('cs.C2S_Flush', {});
  other.named('campboss.C2S_CampBossEnter', {});
  // Copies the main team to the abyss
  me.named('abysm.C2S_AbysmGetData', {});
  // Drops what the preparations sent, so only messages that come with the request count.
  other.heard = [];
  me.named(name, body as never);
  expect(other.heard.map((one) => String(one.name))).toContain(message);
});
