import type { RowOf } from '../../../../src/config/tables/index.ts';
import type { Rule } from '../../seed.ts';

const FREE_MODE = 5;
const ABYSS = 2;
const ARENA = 11;
const BOTTLE = 50;
/** Replaces unknown stages; no player fights it directly. */
const FALLBACK = 9999;

type Stage = RowOf<'battleInfoTable'>;

/** The battle reads a stage's rows up to the first row of another stage, and starts each wave at its `startFrame`. */
const wavesInOrder: Rule = (tables, at) => {
  const met = new Map<number, RowOf<'battleAnimalTable'>>();
  let before = 0;
  for (const row of Object.values(tables.battleAnimalTable)) {
    const { id, battleId, wave, startFrame, endFrame } = row;
    const last = met.get(battleId);
    if (last && before !== battleId)
      at('battleAnimalTable', id, 'battleId').wrong('is separated from the other waves of its stage');
    if (wave !== (last?.wave ?? 0) + 1) at('battleAnimalTable', id, 'wave').wrong('follows a missing wave');
    const ownClock = tables.battleInfoTable[battleId]?.battleType === FREE_MODE;
    if (endFrame < startFrame || (last && !ownClock && startFrame <= last.startFrame))
      at('battleAnimalTable', id, 'startFrame').wrong(
        'has to be after the previous wave, and before endFrame',
      );
    met.set(battleId, row);
    before = battleId;
  }
  for (const { id, functionId } of Object.values(tables.battleInfoTable)) {
    if (!met.has(id) && id !== FALLBACK && functionId !== ARENA)
      at('battleInfoTable', id, 'id').wrong('has no waves');
  }
};

/** Share of half the field's width. Enemies closer than this look like a single long one. */
const CLOSEST = 0.15;

const areMerged = (count: number, [, , from = 0, to = 0]: number[]) =>
  count > 1 && Math.abs(to - from) / (count - 1) < CLOSEST;

const enemiesInPlace: Rule = (tables, at) => {
  for (const { id, battleId, animals } of Object.values(tables.battleAnimalTable)) {
    const free = tables.battleInfoTable[battleId]?.battleType === FREE_MODE;
    const report = at('battleAnimalTable', id, 'animals');
    for (const entry of animals.split('_')) {
      const [kinds = '', count, form = ''] = entry.split(':');
      const bottles = kinds.split('|').includes(String(BOTTLE));
      if (bottles && !free) report.wrong('has bottles outside free mode');
      if (bottles && Number(count) > 5) report.wrong('has more bottles than columns for them');
      const places = form.split(',').map(Number);
      if (!bottles && places.length === 2) report.wrong('has no positions for enemies that appear together');
      if (places.length === 4 && areMerged(Number(count), places))
        report.wrong('puts enemies too close together');
    }
  }
};

/** The stages of a mode are numbered from 1, and each leads to the next. */
const linesLeadOn: Rule = (tables, at) => {
  const lines = new Map<number, Stage[]>();
  for (const stage of Object.values(tables.battleInfoTable)) {
    if (stage.id !== FALLBACK) lines.set(stage.functionId, [...(lines.get(stage.functionId) ?? []), stage]);
  }
  for (const line of lines.values()) {
    line.forEach(({ id, levId, nextId }, i) => {
      if (levId !== i + 1) at('battleInfoTable', id, 'levId').wrong("isn't the next number in its mode");
      if (nextId !== (line[i + 1]?.id ?? 0)) at('battleInfoTable', id, 'nextId').wrong('skips a stage');
    });
  }
};

/** An abyss battle draws four traits from different groups. */
const enoughTraits: Rule = (tables, at) => {
  const groups = new Set(
    Object.values(tables.type2ModeTabel)
      .filter(({ active }) => active)
      .map(({ type }) => type),
  );
  if (groups.size < 4) at('type2ModeTabel', 0, 'type').wrong('leaves fewer than four traits to draw');
};

/** The card picks of a stage: how many cards can have been taken before, and how many the pick offers. */
export function picksOf(tables: Parameters<Rule>[0], stage: Stage): { taken: number; offered: number }[] {
  const waves = Object.values(tables.battleAnimalTable).filter(({ battleId }) => battleId === stage.id);
  // The player takes two of four cards each time, until there are twenty
  if (stage.battleType === ABYSS) return [{ taken: 20, offered: 4 }];
  if (stage.battleType !== FREE_MODE) {
    return [{ taken: waves.filter(({ isShowSelectSkill }) => isShowSelectSkill).length - 1, offered: 3 }];
  }
  let taken = 0;
  return waves.map(({ animals }) => {
    const bottles = Number(
      animals
        .split('_')
        .find((entry) => entry.startsWith(`${BOTTLE}:`))
        ?.split(':')[1] ?? 0,
    );
    taken += bottles;
    return { taken: taken - bottles, offered: bottles };
  });
}

export const stageRules: Rule[] = [wavesInOrder, enemiesInPlace, linesLeadOn, enoughTraits];
