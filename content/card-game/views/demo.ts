/*
 * Sets the kit's parts out on sample screens, so that their looks can be compared without a game
 * behind them. Repeated parts are made by mapping over indexes or tones, and the index or tone in
 * the name keeps siblings apart. In the row `places`, only index 0 gets a card, so a filled place
 * stands beside empty ones. The column of widgets is scaled to 0.86, which brings its height of
 * 1300 down to 1118.
 */
import {
  attributeRow,
  type BarTone,
  type ButtonTone,
  button,
  buttonColors,
  cardCell,
  column,
  compareRow,
  goodsRow,
  goodsSign,
  grid,
  heldCell,
  morningScreen,
  node,
  pageHost,
  pairRow,
  powerMeter,
  press,
  progressBar,
  row,
  sleeper,
  speech,
  spot,
  sprite,
  tag,
  thing,
  views,
} from './kit/index.ts';

/**
 * Taken from the colour table, so a tone added there shows up here by itself, with its key as the
 * button's text. `Object.keys` is typed as plain strings, hence the cast. Four buttons of 168 with
 * gaps of 8 fill 696 of the column's 720.
 */
const TONES = Object.keys(buttonColors) as ButtonTone[];
/**
 * Written out by hand, because `BarTone` is only a type and has no values at run time. The
 * compiler rejects a wrong tone here but does not notice a missing one, so a new tone must be
 * added to this list to be seen.
 */
const BARS: readonly BarTone[] = ['teal', 'gold', 'green', 'blue', 'red'];

/** All parts of the kit side by side, for `tools/screens/card-widgets.ts`. */
export const demo = views('card-game', {
  'demo/UICardPages': pageHost([
    ['零件', 'card-game:item/gear'],
    ['升级', 'card-game:item/seedling'],
    ['天赋', 'card-game:item/glowing-star'],
    ['核心', 'card-game:item/crystal-ball'],
  ]),
  'demo/UICardWidgets': morningScreen([
    column('all', { width: 720, height: 1300, gap: 14, scaleX: 0.86, scaleY: 0.86 }, [
      row('cards', { gap: 14 }, [
        ...[0, 1, 2].map((i) => cardCell(`card${i}`, { scaleX: 0.92, scaleY: 0.92 })),
        sprite('empty', 'card-game:card/empty', { width: 168, height: 240 }),
      ]),
      pairRow('pair'),
      grid(
        'attributes',
        { columns: 2, gap: 10 },
        [0, 1, 2, 3].map((i) => attributeRow(`attribute${i}`)),
      ),
      goodsRow('goods', { width: 700, height: 112, size: 112, spacingX: 12 }),
      grid(
        'buttons',
        { columns: 4, gap: 8 },
        TONES.map((tone) => button(`button-${tone}`, tone, { tone, width: 168 })),
      ),
      grid(
        'bars',
        { columns: 3, gap: 12 },
        BARS.map((tone) => progressBar(`bar-${tone}`, { tone, width: 224, text: '3/5' })),
      ),
      row('tags', { gap: 12 }, [
        tag('tag', '已生效', { width: 110 }),
        tag('news', '新', { color: 'news' }),
        tag('night', '回城墙', { color: 'night', width: 110 }),
      ]),
    ]),
  ]),
  'demo/UICardGrowth': morningScreen([
    column('all', { width: 720, height: 1000, gap: 24 }, [
      powerMeter('power', { with: [press] }),
      row(
        'foods',
        { gap: 20 },
        [0, 1, 2, 3].map((i) => heldCell(`food${i}`)),
      ),
      column(
        'changes',
        { gap: 8 },
        [0, 1, 2].map((i) => compareRow(`change${i}`)),
      ),
      row(
        'places',
        { gap: 14 },
        [0, 1, 2].map((i) => sprite(`place${i}`, 'card-game:card/empty', {}, i ? [] : [cardCell('piece')])),
      ),
    ]),
    node('overlay'),
  ]),
  /** Objects of places. */
  'demo/UICardThings': morningScreen([
    sprite('ground', 'card-game:place/ground', spot(375, 1190)),
    thing('bread', 'card-game:item/bread', { ...spot(180, 360), tagY: 70, motion: 'beckon' }),
    thing('closed', null, { ...spot(375, 360), tagY: 70, nameY: 104 }),
    goodsSign('sign', spot(590, 360)),
    speech('line', { ...spot(250, 560), width: 300 }),
    sleeper('guest', 'card-game:asleep/koala', { ...spot(560, 620), width: 150, height: 150 }),
    node('walker', { width: 200, height: 200, ...spot(180, 960) }, [
      node('figure', { width: 180, height: 180, anchorY: 0, y: -90 }),
    ]),
  ]),
});
