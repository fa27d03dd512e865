import { Skeleton } from '../../engine/motion/skeleton.ts';
import type { Node } from '../../engine/node/node.ts';
import { ask, C2S } from '../ground/requests.ts';
import type { TestMember } from '../rules/report.ts';
import { FirstNameConfig, RankTypeConfig, SecondNameConfig } from '../tables/draws.ts';
import { BattleType } from '../tables/enums/fights.ts';
import { VIPConfig } from '../tables/shops.ts';
import { APP, onClick } from '../toolbox/index.ts';
import { GameHttp } from './game-http.ts';
import LoginFlow, { LoginStatus } from './login-flow.ts';
import { decoder, encoder } from './pb-utils.ts';

const LOGIN = { token: 'token', sid: 12, channel_id: '999', device_id: '8513215', version: 123 };
const SKINS = ['lv1', 'lv2'];
const ANIMATIONS = ['atk1', 'atk2', 'atk3', 'dead', 'dizzy', 'hit'];

/** What each trial component does (`trial-components.ts`). */
export const trials = {
  TestCfg: () =>
    console.log(RankTypeConfig.Get(2), FirstNameConfig.Get(1), SecondNameConfig.Get(1), VIPConfig.Get(1)),

  TestHttp: () => GameHttp.Ins.httpRequestGet('', null),

  TestProto() {
    const text = encoder.encodeLogin(LOGIN);
    console.log(text, decoder.decodeLogin(text));
  },

  /** Signs in with a token of its own, and creates a role for a new account. */
  async TestNetwork() {
    const flow = new LoginFlow();
    const status = await flow.connectLogin();
    console.log(LoginStatus[status === LoginStatus.TO_CREATE_ROLE ? await flow.createRole() : status]);
  },

  /** Each tap on the node shows the next skin and the next animation of its figure. */
  GameScene(node: Node) {
    const skeleton = node.getComponentInChildren(Skeleton)!;
    let taps = 0;
    onClick(node, () => {
      taps++;
      skeleton.skin = SKINS[taps % SKINS.length]!;
      skeleton.setAnimation(0, ANIMATIONS[taps % ANIMATIONS.length]!, true);
    });
  },
} satisfies Record<string, (node: Node) => unknown>;

// Not called in this client

/** Six copies of one card, with much life and little attack: each gets a turn. */
const sixCopies = (id: number): TestMember[] =>
  [1, 2, 3, 4, 5, 6].map((TeamPos) => ({
    TeamPos,
    TeamMemberID: id,
    PropTypes: [1, 2, 4, 99],
    PropBases: [10_000_000, 10_000, 100, 2],
  }));

/** Shows a fight between two cards' copies, without a stage, cost or reward. */
export function testBattle(attacker: number, defender: number, maxround = 5): void {
  const teams = { atkteam: sixCopies(attacker), defteam: sixCopies(defender), atkPets: [], defPets: [] };
  ask(C2S('cs.TestBattle'), { ...teams, maxround }, ({ report }) =>
    APP.BIZ.Active('BIZReplay', 0, BattleType.PVE, report),
  );
}
