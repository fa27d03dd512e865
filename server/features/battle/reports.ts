import { BattleType } from '../../../src/core/enums/game.ts';
import { answer, type RequestName } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import type { Asked, Body } from '../../wire/bodies.ts';
import type { Player } from '../../world/player.ts';
import { useChallenge } from './challenges.ts';
import { type DealtNumber, deal } from './dealt-numbers.ts';
import { battles, isLongEnough, witnessOf } from './running.ts';
import { wavesOf } from './waves.ts';
import type { Witness } from './witness.ts';

/** Most random numbers in one request. */
const MAX_NUMBERS = 2000;

answer('C2S_GetRandom', (player, { counts, tp }) => {
  const { now } = battles.of(player);
  if (counts < 1 || counts > MAX_NUMBERS || tp < 1 || tp > 2) refuse(Code.NOT_FOUND);
  // The client sends this together with the request for the battle. If that was refused, an empty reply is enough.
  const randomStruArr: DealtNumber[] = now ? deal(now.dealt, tp, counts) : [];
  return { randomStruArr, tp };
});

/** Handles a client's report about its running battle, which has begun then. Reports get no reply. */
function hear<Name extends RequestName>(
  name: Name,
  tell: (witness: Witness, report: Asked<Body<Name>>) => void,
): void {
  answer(name, (player, report) => {
    const witness = witnessOf(player);
    if (!witness) return;
    const isFirst = witness.frame === 0;
    tell(witness, report);
    const { now } = isFirst && witness.frame > 0 ? battles.of(player) : {};
    if (now) useChallenge(player, now);
  });
}

hear('C2S_UseRandom', (witness, { data }) => data?.forEach((one) => witness.numberUsed(one)));
hear('C2S_AddBullet', (witness, { data }) => data?.forEach((one) => witness.bulletFired(one)));
hear('C2S_AttackAnimal', (witness, { animalDamageStruArr: hits }) =>
  hits?.forEach((one) => witness.enemyHit(one)),
);
hear('C2S_AnimalDie', (witness, { data }) => data?.forEach((one) => witness.enemyDied(one)));
hear('C2S_WallBloodChange', (witness, change) => witness.wallChanged(change));
hear('C2S_SkillSelect', (witness, pick) => witness.cardPicked(pick));

// Reports that need no check.
hear('C2S_ClientSize', () => {});
hear('C2S_BulletOver', () => {});
hear('C2S_BulletSpecialThing', () => {});

// --- Chains of levels

/** The next level of a running chain (abyss), or 0. */
function levelAfter(player: Player): number {
  const stage = tables.battleInfoTable[battles.of(player).now?.stage ?? 0];
  return stage?.functionId === BattleType.Abyss ? stage.nextId : 0;
}

function nextLevel(player: Player): void {
  const next = levelAfter(player);
  const { now } = battles.of(player);
  const witness = witnessOf(player);
  if (!now || !witness || !next) refuse(Code.NOT_FOUND);
  witness.levelWon(isLongEnough(player, now));
  now.passed.push(now.stage);
  now.stage = next;
  witness.nextLevel(wavesOf(next));
}

answer('C2S_StageNext', nextLevel);

/**
 * Goes on to the next level if a later message names it: the report that it has begun may have been lost with a broken
 * link.
 */
export function catchUp(player: Player, level: number): void {
  if (level && level === levelAfter(player) && witnessOf(player)?.hasGaps) nextLevel(player);
}

answer('C2S_AddAnimal', (player, { data = [] }) => {
  const witness = witnessOf(player);
  if (!witness) return;
  for (const one of data) {
    catchUp(player, tables.battleAnimalTable[one.stageAniamlId ?? 0]?.battleId ?? 0);
    witness.enemyCame(one);
  }
});
