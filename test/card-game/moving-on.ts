import { item } from '../../content/card-game/tables/ids.ts';
import { gain } from '../../server/card-game/goods.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { ItemConfig } from '../../src/card-game/tables/goods.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { stage } from '../../src/engine/node/scene.ts';
import { pass } from '../../src/engine/testing.ts';
import { TextLook } from '../../src/engine/text/text-look.ts';
import { buttons, nextUntried, tap } from '../game/buttons.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { textOf } from '../game/on-screen.ts';

/** A screen and its arguments. */
export type Opening = readonly [screen: string, ...args: unknown[]];

/** Seconds until replies arrive. */
const LATE = 1;
/** Seconds until speech bubbles are gone. */
const QUIET = 4;
/** Rows of a list that are tapped. */
const ROWS = 2;
/** Buttons that confirm a question or a purchase. */
const YES = /\/(btnEnsure|btnOK|btnBuy)$/;
/** Pop-ups about what the player has gained. They show wherever he is. */
const GAINS = /^BIZ(AbysmTips|CapChange|EquRefitSuccess|GetHeadFrame|GetItem|LevelUp)/;
/** Buttons that choose what is shown, even if they also load it. */
const CHOICES = /\/(btn(Left|Right)|(chip|tab)\d*|place\d\/card)( \d)?$/;
/** Buttons whose effect stays after leaving the screen. */
const TOGGLES = /\/ways\/way/;
/** Says something about the last tap. */
const SPEAKER = 'line';

/** All texts without countdowns and jokes. */
function texts(): string[] {
  const labels = [...stage.descendants()].filter(
    (node) => node.activeInHierarchy && node.getComponent(TextLook)?.text && node.name !== SPEAKER,
  );
  return labels.map(textOf).filter((text) => !/\d(:\d\d|秒)/.test(text));
}

/** The buttons that a tap can reach, by their paths. */
function reachable(): Map<string, Node> {
  const all = new Map<string, Node>();
  const [found, tried] = [buttons(), new Set<string>()];
  for (let next = nextUntried(found, tried, ROWS); next; next = nextUntried(found, tried, ROWS))
    all.set(...next);
  return all;
}

/**
 * Taps each button of a screen that sends a request and, before the late reply, each one that chooses another card,
 * tab, map or pool. `wrong` lists the texts that the screen doesn't show if it is opened anew and the same is chosen,
 * `count` is the number of pairs.
 */
export async function moveOn(
  game: HomeGame,
  [screen, ...args]: Opening,
): Promise<{ count: number; wrong: string[] }> {
  const { BIZ } = APP;
  const isThere = () => BIZ.Focus?.Name === screen;
  const branches = () => BIZ.Focus?.activeBranches().length ?? 0;
  const isAsked = () => game.sent.some(({ name }) => name !== 'C2S_KeepAlive');

  const clear = () => {
    for (const { Name } of BIZ.Focus?.activeBranches() ?? [])
      if (GAINS.test(Name)) BIZ.Focus?.CloseBranch(Name);
    APP.Tips.Passive();
    APP.DIALOG.Passive();
  };
  const open = async () => {
    // Earlier replies may open a fight or drawn cards
    await pass(1.5 * LATE);
    game.delay = 0;
    BIZ.Focus?.CloseAllAddtive();
    BIZ.Active(BIZ.HOME);
    await pass(POPPED);
    BIZ.Focus?.CloseAllAddtive();
    BIZ.Active(screen, ...args);
    await pass(1);
    clear();
    game.sent.length = 0;
    return reachable();
  };
  /** Taps a button, and confirms a question about it. Replies are late from now on. */
  const act = async (button: Node) => {
    game.delay = LATE;
    const before = branches();
    tap(button);
    await pass(0.1);
    if (isAsked() || (branches() === before && !APP.GUI.Search('UIDialog'))) return;
    await pass(POPPED);
    const yes = [...reachable()].find(([name]) => YES.test(name));
    if (!yes) return;
    tap(yes[1]);
    await pass(POPPED);
  };

  const asking: string[] = [];
  const choosing: string[] = [];
  for (const name of (await open()).keys()) {
    const button = (await open()).get(name);
    if (!button) continue;
    const [before, popUps] = [texts().join(), branches()];
    await act(button);
    const canChoose = CHOICES.test(name) || !(isAsked() || TOGGLES.test(name));
    if (isAsked() && isThere()) asking.push(name);
    await pass(0.2);
    // A place of the team opens its card's page below
    const isSame = branches() === popUps || CHOICES.test(name);
    const isChanged = isThere() && isSame && texts().join() !== before;
    if (canChoose && isChanged && !APP.GUI.Search('UIDialog')) choosing.push(name);
  }

  const wrong: string[] = [];
  let count = 0;
  for (const ask of asking) {
    for (const choice of choosing) {
      const button = (await open()).get(ask);
      if (!button || ask === choice) continue;
      await act(button);
      const before = texts().join();
      const other = reachable().get(choice);
      if (!isAsked() || !isThere() || !other) continue;
      tap(other);
      await pass(0.2);
      // The screen is busy, for example while a card walks
      if (texts().join() === before) continue;
      await pass(QUIET);
      if (!isThere()) continue;
      clear();
      await pass(POPPED);
      const shown = texts();
      const again = (await open()).get(choice);
      if (again) tap(again);
      await pass(QUIET);
      clear();
      await pass(POPPED);
      const now = texts();
      const old = shown.filter((text) => !now.includes(text));
      if (old.length) wrong.push(`${ask}, then ${choice}: ${old.slice(0, 5)}`);
      count++;
    }
  }
  return { count, wrong };
}

/** Gives the player enough of all items, so that most buttons work. */
export async function enrich(game: HomeGame): Promise<void> {
  const goods = ItemConfig.rows().filter(({ ID }) => !APP.DATA.CardBag.IsHaveTheHero(ID));
  game.world.act(() => {
    gain(
      game.player,
      goods.map(({ ID }) => [ID, 500] as const),
    );
    gain(game.player, [
      [item.coin, 1e8],
      [item.diamond, 1e6],
    ]);
  });
  await pass(1);
}
