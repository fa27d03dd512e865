import { expect, test } from 'vitest';
import { APP } from '../../src/core/app.ts';
import { stage } from '../../src/engine/node/scene.ts';
import { pass } from '../../src/engine/testing.ts';
import { POPPED } from './home-game.ts';
import { pressText, textsOf } from './on-screen.ts';

export type Action = readonly [
  screen: string | readonly [name: string, ...unknown[]],
  /** Texts of the buttons, in order, or names of those that have none. */
  taps: string,
  /** What the player pays and gets. */
  goods: string,
  /** A text that the screen shows afterwards. */
  shown?: string,
];

interface Options {
  /** Opens a screen over the home screen. */
  open(name: string, ...args: unknown[]): Promise<void>;
  /** What the player owns: names and counts by item. */
  owned(): Iterable<readonly [id: number, name: string, count: number]>;
  /** Watches a fight, and returns to the screen before it. */
  endFight?(): Promise<void>;
  /** Loads the player's records again. */
  reload(): unknown;
}

/**
 * Tests what taps change, and that the player sees all that he has gained and the screen's new state. All rows use the
 * same player, one after the other.
 */
export function tryActions(actions: readonly Action[], { open, owned, endFight, reload }: Options): void {
  const named = actions.map((row) => [`${row[0]}: ${row[1]}`, row] as const);
  test.each(named)('%s', async (_, [screen, taps, goods, shown]) => {
    const [name, ...args] = [screen].flat() as [string, ...unknown[]];
    APP.DIALOG.Passive();
    await open(name, ...args);
    const before = new Map(Array.from(owned(), ([id, name, count]) => [id, { name, count }]));
    let offered: string[] = [];
    for (const text of taps.split(' > ')) {
      offered = textsOf(stage);
      await pressText(text);
    }
    await pass(POPPED);
    const changes: string[] = [];
    for (const [id, name, count] of owned()) {
      const more = count - (before.get(id)?.count ?? 0);
      if (more) changes.push(`${name}${more > 0 ? '+' : ''}${more}`);
      before.delete(id);
    }
    // Used up
    for (const { name, count } of before.values()) changes.push(`${name}-${count}`);
    expect(changes.join(' ')).toBe(goods);
    // Of stamina, screens name the price of a single fight or lesson
    const prices = changes.flatMap((text) => /^(?!体力).*-(\d+)$/.exec(text)?.[1] ?? []);
    const wasShown = (price: string) => offered.some((text) => text.match(/\d+/g)?.includes(price));
    expect(
      prices.filter((price) => !wasShown(price)),
      'paid, but not shown before the last tap',
    ).toEqual([]);

    if (APP.GUI.Search('UIReplay')) await endFight?.();
    else if (goods.includes('+')) {
      // A wheel turns first
      for (let i = 0; i < 20 && !APP.GUI.Search('UIGetItemNew'); i++) await pass(0.5);
      await pass(1.5);
      const popUp = APP.GUI.Search('UIGetItemNew')!;
      const gained = changes.flatMap((text) => text.split('+')[1] ?? []);
      expect(textsOf(popUp), 'the goods are shown').toEqual(expect.arrayContaining(gained));
    }
    APP.BIZ.Focus!.CloseBranch('BIZGetItemNew');
    await pass(POPPED);
    const texts = textsOf(stage);
    if (shown) expect(texts).toContain(shown);
    // The screen was up to date without this
    await reload();
    await pass(1);
    for (const each of [APP.BIZ.Focus!, ...APP.BIZ.Focus!.activeBranches()]) each.Refresh();
    await pass(POPPED);
    expect(textsOf(stage).filter((text) => !texts.includes(text) && !/:\d\d|秒$/.test(text))).toEqual([]);
  });
}
