/**
 * Everything from which views are built. A view is a tree of typed nodes:
 *
 *     export const shop = views('ui', {
 *       'shop/UIConfirmBuy': popup({ width: 620, height: 640, title: '购买' }, [
 *         itemCell('item'),
 *         label('name', '', { look: 'heading' }),
 *         row('amount', { gap: 20 }, [
 *           iconButton('btnLess', 'common:btn/minus'),
 *           label('count', '1', { width: 90, height: 40 }),
 *           iconButton('btnMore', 'common:btn/plus'),
 *         ]),
 *         button('btnBuy', '购买', { color: 'green' }),
 *       ]),
 *     });
 *
 * - **Files**: any file below `content/views` can export such tables; the build finds them. The game loads this view
 *   from the bundle "ui" by its path "shop/UIConfirmBuy".
 * - **Names** come first. Controllers, red points and the tutorial find nodes by them, so they have to match exactly.
 * - **Positions**: `row`, `column`, `grid`, `popup` and `section` place children that have neither `x` nor `y` nor
 *   `hold`. Elsewhere these are centred in their parent. x points right and y up, from the parent's anchor, which is
 *   usually its middle.
 * - **Sizes** come from pictures and texts unless they are given. The screen is designed for 750 × 1334 units; on other
 *   screens, `hold` keeps a node at an edge.
 * - **Options** are one record with the node's fields and its component's settings. `with` adds further components:
 *   `{ width: 300, with: [component('Mask')] }`.
 * - **Colours and text styles** are in `content/style.ts`.
 *
 * | to build                                  | see                                             |
 * | ----------------------------------------- | ----------------------------------------------- |
 * | nodes, pictures, rows, screens            | `node.ts`, `text.ts`, `component.ts`            |
 * | buttons, inputs, progress bars, lists     | `controls.ts`, `dropdowns.ts`, `side-button.ts` |
 * | pop-ups, titles, sections                 | `frames.ts`                                     |
 * | tabs, back button                         | `tabs.ts`, `hub.ts`, `back.ts`                  |
 * | items, rewards, tasks                     | `cells.ts`, `tasks.ts`, `gems-and-runes.ts`     |
 * | costs, upgrades, skins, equipment         | `growth.ts`                                     |
 * | players                                   | `players.ts`, `people.ts`                       |
 * | states that a controller selects by index | `states.ts`                                     |
 * | animations                                | `clips.ts`                                      |
 * | rays, confetti and sparkles               | `../common/moments.ts`                          |
 *
 * Parts that a third screen needs belong here. "For the widget `X`" in their comments means a class in
 * `src/ui/widgets` that fills the part.
 *
 * To see the result:
 *
 * - `npx tsx tools/content/shoot.ts ui:shop/UIConfirmBuy` takes a picture of a view.
 * - While `npm start` runs, `/tools/page.html?tools/content/view-page.ts&view=ui:shop/UIConfirmBuy` shows the view and
 *   follows every change, and `/tools/page.html?tools/screens/widgets.ts` shows all shared parts in use.
 * - `tools/content/sheet.ts` shows pictures and figures.
 */
export * from './back.ts';
export * from './cells.ts';
export * from './clips.ts';
export * from './component.ts';
export * from './controls.ts';
export * from './dropdowns.ts';
export * from './frames.ts';
export * from './gems-and-runes.ts';
export * from './growth.ts';
export * from './hub.ts';
export * from './node.ts';
export * from './people.ts';
export * from './players.ts';
export * from './side-button.ts';
export * from './states.ts';
export * from './tabs.ts';
export * from './tasks.ts';
export * from './text.ts';
export type { ViewNode } from './view-node.ts';
