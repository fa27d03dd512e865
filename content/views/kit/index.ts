/**
 * The kit that all views are written with. A view is a tree of typed nodes and reads like its picture:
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
 * - Any file below `content/views/` may export tables of views; the build finds them by themselves. What
 *   stands in a table as "shop/UIConfirmBuy" is loaded from its bundle by that path.
 * - Names are given first and exactly: code, red points and the guide find nodes by them.
 * - Children of a `row`, `column`, `grid` or `popup` that say neither x nor y are placed by it; elsewhere they
 *   stand in their parent's middle. x points right and y up, from the parent's anchor, its middle as a rule.
 * - Sizes come from pictures and texts where none is given. The design is 750 by 1334; `hold` keeps a node at
 *   an edge of any screen.
 * - Options are the node's own fields and the component's settings in one record, checked by the compiler.
 *   Further components come with `with: [component('Mask')]`.
 * - Texts take a `look` and pictures their colours from `content/style.ts`. When something isn't there that a
 *   third screen needs, add it here.
 *
 * What several screens have in common is alive at `/tools/page.html?tools/screens/widgets.ts` on the page of `npm start`:
 * hubs, item and skin cells, costs, gains, stars, heads, currencies, tabs, dropdowns, headings, pop-ups that grow.
 *
 * Look at what you wrote: `npx tsx tools/content/shoot.ts ui:shop/UIConfirmBuy` takes a picture of it. While
 * `npm start` runs, `/tools/page.html?tools/content/view-page.ts&view=ui:shop/UIConfirmBuy` on its page shows it and
 * follows every change. `tools/content/sheet.ts` shows pictures and figures.
 */
export * from './back.ts';
export * from './cells.ts';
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
