/*
 * Builds two card teams in Node, has the game in a headless page request a fight between them, and
 * plays the returned report as a replay. Once the skip button is there, the page counts its own
 * frames and those with draw calls. Both results must reach their limits, so a fast but frozen
 * replay fails.
 */
import { cardGameRows } from '../../content/card-game/tables/index.ts';
import { startServers } from '../../server/index.ts';
import { teamSheets } from '../../src/card-game/rules/sheet.ts';
import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { fillCardTables } from '../../src/card-game/tables/fill.ts';
import { Game } from '../../test/browser/game.ts';
import { PageBrowser } from '../page-browser.ts';
import type { BenchRow } from './row.ts';

const SIZE = { width: 375, height: 667 };
/**
 * At 57 frames a second this gives about 684 frames, of which at least 342 must draw something.
 */
const SECONDS = 12;
/** Fewest frames per second on a 60 Hz display. */
const WANTED = 57;
/** Share of frames in which something must move: a replay that has stopped is fast, too. */
const MOVING = 0.5;

/** Measures the frame rate of a card game replay with six cards against six. */
export default async function bench(): Promise<BenchRow[]> {
  const servers = await startServers({ loginPort: 0, gamePort: 0 });
  const browser = await PageBrowser.start();
  try {
    const game = await Game.open(browser, servers, '/?account=anna&game=cards', SIZE);
    await game.signIn('btnLeave');
    // JSON is also a valid object literal, so the text can be pasted into the script below.
    const fight = JSON.stringify({ maxround: 15, ...teams(), atkPets: [], defPets: [] });
    await game.run(`APP.NET.SendMsg('cs.C2S_TestBattle', ${fight}, ({ report }) => {
      APP.BIZ.Active('BIZReplay', 0, 0, report);
    })`);
    await game.waitFor('btnSkip');
    await game.page.evaluate('window.draw(true)');
    // Imported for its side effect: it sets `window.measureFrames`, which the next call needs.
    await game.page.evaluate("import('/tools/bench/drawn.ts')");
    const { rate, drawn } = await game.page.evaluate((seconds) => window.measureFrames(seconds), SECONDS);
    return [
      {
        name: 'a replay of six against six, drawn without a graphics card',
        value: `${rate.toFixed(1)} frames a second (at least ${WANTED}), ${percent(drawn)} with movement`,
        pass: rate >= WANTED && drawn >= MOVING,
      },
    ];
  } finally {
    await browser.stop();
    await servers.close();
  }
}

const percent = (share: number): string => `${(share * 100).toFixed(0)} %`;

/** Two teams of six cards each, as `C2S_TestBattle` expects them. */
function teams() {
  fillCardTables(cardGameRows);
  // Rows 0 to 5 attack and rows 6 to 11 defend, so the teams share no row.
  const [atkteam, defteam] = [0, 6].map((first) => {
    const ids = CharacterConfig.rows()
      .slice(first, first + 6)
      .map(({ ID }) => ID);
    const cards = ids.map((id) => ({ id, level: 12, awake: 1, talent: 0 }));
    // `i` indexes both the sheets and `ids`, so the sheets must keep the order of `cards`. Keys
    // and values of `attributes` come in the same order, which pairs each type with its base.
    return teamSheets(cards, { playerLevel: 1, sameRace: () => 0, holds: () => false }).map(
      ({ attributes }, i) => ({
        TeamPos: i + 1,
        TeamMemberID: ids[i],
        PropTypes: Object.keys(attributes).map(Number),
        PropBases: Object.values(attributes).map(Math.round),
      }),
    );
  });
  return { atkteam, defteam };
}
