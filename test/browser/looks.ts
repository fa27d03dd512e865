/*
 * Draws one sample of each look in a grid of captioned cells, for a test that reads pixels at
 * fixed places. `place` hands out the cells in the order of its calls, and `sprite` and `text`
 * build on it, so a new sample belongs at the end: anywhere else it would shift all later cells.
 * The scene is built completely before it runs. Timers then move one mask and finally set the
 * title to `ready`.
 */
import { startBrowser } from '../../src/engine/browser/index.ts';
import { Graphics } from '../../src/engine/look/graphics.ts';
import { Mask } from '../../src/engine/look/mask.ts';
import { Sprite } from '../../src/engine/look/sprite.ts';
import { Skeleton } from '../../src/engine/motion/skeleton.ts';
import { Node } from '../../src/engine/node/node.ts';
import { runScene } from '../../src/engine/node/scene.ts';
import { platform } from '../../src/engine/platform/services.ts';
import { Label } from '../../src/engine/text/label.ts';
import { RichText, textPictures } from '../../src/engine/text/rich-text.ts';
import { makeAtlas } from './atlas.ts';

const query = new URLSearchParams(location.search);
/**
 * Anything but `canvas`, even a missing value, means WebGL.
 */
const renderer = query.get('renderer') === 'canvas' ? 'canvas' : 'webgl';
await startBrowser(document.querySelector<HTMLElement>('#game')!, { renderer, background: 0x405060 });

const scene = new Node('scene');
const { coin, face, panel, brick } = makeAtlas();

/**
 * The next free cell, shared by all calls of `place`.
 */
let column = 0;
let row = 0;
/** Creates a node in the next free cell of the grid, with a caption. */
function place(caption: string, width = 100, height = 100): Node {
  const cell = new Node(caption);
  // The game's y grows upwards, so later rows get smaller values: column 2 in row 1 is at x = 315,
  // y = 1100.
  cell.setPosition(75 + column * 120, 1250 - row * 150);
  cell.setSize(width, height);
  scene.addChild(cell);
  const below = new Node('caption');
  // The caption is centred 68 below the cell's centre, which keeps it clear of a sample that is
  // 100 high and ends at 50.
  below.setPosition(75 + column * 120, 1250 - row * 150 - 68);
  scene.addChild(below);
  const label = below.addComponent(Label);
  label.fontSize = 18;
  label.text = caption;
  column++;
  // Six columns to a row. The row and column numbers in the test depend on this.
  if (column === 6) {
    column = 0;
    row++;
  }
  return cell;
}

function sprite(caption: string, set: Partial<Sprite>, width = 100, height = 100): Node {
  const node = place(caption, width, height);
  Object.assign(node.addComponent(Sprite), set);
  return node;
}

sprite('简单 simple', { picture: coin });
sprite('颜色 tint', { picture: face, color: 0xff8080 });
sprite('灰 grey', { picture: face, isGrey: true });
sprite('转 turned', { picture: face }).angle = 30;
sprite('镜 mirrored', { picture: face }).setScale(-1, 0.6);
// An opacity of 100 out of 255 lets the background through: for red, 0x30 * 0.39 + 0x40 * 0.61 is
// about 0x3a.
sprite('透 faded', { picture: face }).opacity = 100;

// A share of 0.7 fills a width of 100 from -50 to 20, so the test finds the coin at 15 and the
// background at 25.
sprite('bar', { picture: coin, mode: 'bar', share: 0.7 });
sprite('column', { picture: coin, mode: 'column', share: 0.7 });
sprite('radial', { picture: coin, mode: 'radial', share: 0.7 });
sprite('sliced', { picture: panel, mode: 'sliced' }, 110, 60);
sprite('small', { picture: panel, mode: 'sliced' }, 20, 60);
sprite('tiled', { picture: brick, mode: 'tiled' }, 100, 70);

sprite('plain', { isPlain: true, color: 0x80ff80 }, 80, 80);
sprite('dark', { isPlain: true, color: 0x000000, mode: 'radial', share: 0.3 }, 80, 80).opacity = 128;

for (const shape of ['box', 'ellipse'] as const) {
  const node = place(`mask ${shape}`, 80, 60);
  node.addComponent(Mask).shape = shape;
  const child = new Node('child');
  // The child is larger than the mask, so the visible edge is the mask's. At a height of 60, the
  // box ends 30 from the centre, between the test's points at 28 and 32.
  child.setSize(120, 120);
  child.addComponent(Sprite).picture = face;
  node.addChild(child);
}
const turned = place('mask turned', 80, 60);
// The inner picture turns along with its parent. This mask is also the one that is moved at the
// end.
turned.angle = 30;
turned.addComponent(Mask);
const inner = new Node('inner');
inner.setSize(120, 120);
inner.addComponent(Sprite).picture = face;
turned.addChild(inner);

const lines = place('lines').addComponent(Graphics);
lines.draw({ kind: 'box', x: -50, y: -50, width: 100, height: 100, color: 0xffff00, filled: false });
lines.draw({ kind: 'line', points: [-40, -40, 0, 40, 40, -20], color: 0xff4040, width: 4 });
lines.draw({ kind: 'box', x: -10, y: -10, width: 30, height: 10, color: 0x40ff40, filled: true });

function text(caption: string, set: Partial<Label>, width = 110, height = 100): Label {
  const label = place(caption, width, height).addComponent(Label);
  Object.assign(label, set);
  return label;
}
text('12 px', { fontSize: 12, text: '攻击力 Attack 1234' });
text('20 px', { fontSize: 20, text: '攻击力 1234' });
text('outline', { fontSize: 30, hasOutline: true, outlineColor: 0x401000, outlineWidth: 3, text: '战斗！' });
text('number', {
  fontSize: 34,
  isNumber: true,
  color: 0xffe060,
  hasOutline: true,
  outlineWidth: 3,
  text: '-1234',
});
text('wrapped', { fontSize: 18, overflow: 'resize-height', text: '守护城墙，击退一波又一波的敌人。' });
text('grey', { fontSize: 40, color: 0x808080, text: '锁' });

// Later children cover earlier ones, also after their order has changed.
const pile = place('order');
const discs = [coin, face, coin].map((picture, i) => {
  const disc = new Node(`disc ${i}`);
  // The centres lie at -24, 0 and 24, and each disc is 60 wide, so neighbours overlap.
  disc.setPosition(i * 24 - 24, 0);
  disc.setSize(60, 60);
  disc.addComponent(Sprite).picture = picture;
  pile.addChild(disc);
  return disc;
});
// Moves the first disc behind the other two in the list, which brings it to the top.
discs[0]!.siblingIndex = 2;

// The key is the name that `src` uses in the rich text below, so it is set before that text.
textPictures.set('coin', coin);
const rich = place('rich').addComponent(RichText);
rich.fontSize = 20;
rich.text = '得<img src="coin"/><color=#ffe070>3</color>';

const figure = place('figure').addComponent(Skeleton);
/**
 * Neutral values for a part. Spread first in `back` and `front`, they are overridden by what
 * follows them.
 */
const rest = { x: 0, y: 0, scaleX: 1, scaleY: 1, angle: 0, alpha: 1 };
figure.figure = {
  ...{ type: 'figure', name: 'trial', address: 'trial:trial', width: 64, height: 64 },
  parts: [
    { name: 'back', picture: coin, ...rest, y: 30, scaleX: 0.5, scaleY: 0.5 },
    { name: 'front', picture: coin, ...rest, x: -30, scaleX: 0.5, scaleY: 0.5 },
  ],
  animations: {},
  points: {},
  skins: { blue: { front: face } },
};
// The skin exchanges `front` alone. `back` isn't listed in it and keeps the coin.
figure.skin = 'blue';
const hit = place('red figure').addComponent(Skeleton);
// The same figure with the same skin, so only the colour differs from its neighbour.
Object.assign(hit, { figure: figure.figure, skin: 'blue', color: 0xff0000 });
sprite('flat', { picture: panel, mode: 'sliced' }, 110, 33);
// The spread makes a new picture object, so the slice doesn't affect the other samples that use
// `coin`.
sprite('ribbon', { picture: { ...coin, slice: [4, 0, 4, 0] }, mode: 'sliced' }, 64, 32);

runScene(scene);
// The timers below start only when this picture has loaded, so loading doesn't eat into their
// delays.
await platform.files.picture(coin.page);
// Waits until everything is drawn, then moves a mask.
setTimeout(() => {
  // Changes a mask that has already been drawn, so the page must also cope with a mask that moves.
  turned.x++;
}, 100);
// Both timers start together, so 100 ms remain to draw the moved mask before the page counts as
// ready.
setTimeout(() => {
  document.title = 'ready';
}, 200);
