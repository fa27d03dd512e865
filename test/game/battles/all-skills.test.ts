import { expect, test, vi } from 'vitest';
import { progressOf } from '../../../server/features/stages.ts';
import { decode } from '../../../server/wire/bodies.ts';
import { Random } from '../../../server/world/random.ts';
import { MyTS } from '../../../src/battle/core/my-ts.ts';
import { SkillType } from '../../../src/config/kinds.ts';
import { ResTablesConfig } from '../../../src/config/res-tables-config.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { BattlePlayer } from '../../../tools/balance/battle-player.ts';
import { BattleCheck } from '../battle-check.ts';
import { battleMessagesOf } from '../battle-messages.ts';
import { HomeGame } from '../home-game.ts';

const STAGE = 1250;
/**
 * Damage factors of the battles. With low ones, battles last long enough for late skills; with high ones, skills kill
 * enemies, which fires others.
 */
const FORCES = [4, 8, 16, 32];
/** Skills that the wall, a rune, a super bullet and an arcane skill fire. */
const RELEASED_BY_OTHERS = [11400, 11901, 12020, 22140, 50001];

test('all core skills and their upgrades by cards can be fired without errors', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const { player, sent } = await HomeGame.start({ level: 60 });
  progressOf(player, BattleType.Main)!.stage_id = STAGE;
  const skills = Object.values(ResTablesConfig.Ins.getTableByName('skillTable')).filter(
    ({ type }) => type === SkillType.main || type === SkillType.released,
  );
  for (const skill of skills) skill.isActive = 1;
  const fired = new Set<number | undefined>();
  for (const force of FORCES) {
    MyTS.damageUp = force;
    sent.length = 0;
    const { faults } = (await new BattlePlayer(new Random(1)).fight(player, STAGE))!;
    // The battle limits the number of simultaneous sounds, and logs those that it drops.
    const others = faults.filter((fault) => !fault.startsWith('音效'));
    expect([...others, ...new BattleCheck(battleMessagesOf(sent)).faults]).toEqual([]);
    for (const { name, body } of sent) {
      if (name === 'C2S_AddBullet')
        for (const { bulletId } of decode(name, body).data ?? []) fired.add(bulletId);
    }
  }
  const missing = skills.map(({ id }) => id).filter((id) => !fired.has(id));
  expect(missing.filter((id) => !RELEASED_BY_OTHERS.includes(id))).toEqual([]);
});
