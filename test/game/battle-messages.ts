import { decode } from '../../server/wire/bodies.ts';
import type { MessageName } from '../../src/codec/index.ts';

interface Event {
  name: MessageName;
  body: Uint8Array;
}

/** All messages that a client sends in a battle, from its start to its result. */
export type BattleMessages = readonly Event[];

const EVENTS = new Set<MessageName>([
  'C2S_StageStartFight',
  'C2S_ArenaFight',
  'C2S_ClientSize',
  'C2S_GetRandom',
  'C2S_UseRandom',
  'C2S_AddBullet',
  'C2S_BulletSpecialThing',
  'C2S_BulletOver',
  'C2S_AddAnimal',
  'C2S_AttackAnimal',
  'C2S_AnimalDie',
  'C2S_WallBloodChange',
  'C2S_SkillSelect',
  'C2S_StageNext',
  'C2S_StageFinished',
  'C2S_ArenaFightEnd',
]);

export function battleMessagesOf(asked: BattleMessages): Event[] {
  return asked.filter(({ name }) => EVENTS.has(name));
}

/** Describes the first event in which two battles differ. Empty if they are identical. */
export function firstDifference(one: BattleMessages, other: BattleMessages): string {
  const length = Math.max(one.length, other.length);
  for (let i = 0; i < length; i++) {
    const [a, b] = [one[i], other[i]];
    if (!a || !b || a.name !== b.name || Buffer.compare(a.body, b.body) !== 0)
      return `event ${i + 1}: ${tell(a)} here, ${tell(b)} there`;
  }
  return '';
}

const tell = (event?: Event) =>
  event ? `${event.name} ${JSON.stringify(decode(event.name, event.body))}` : 'nothing more';
