/*
 * Builds the pop-up details of gems and runes as trees of named nodes. `stone` lays out one paper
 * panel, and the constants `RUNE` and `GEM` give it the captions and position that differ between
 * the two kinds. A gem appears beside the five slots of a piece of equipment, while a rune appears
 * beside the one already fitted. Labels and icons start empty, so the node names are what the code
 * that fills them relies on.
 */
import {
  button,
  COVER,
  column,
  component,
  FILL,
  label,
  node,
  type Place,
  panel,
  press,
  ribbon,
  screen,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { fact, lockButton } from './facts.ts';

const STONE = { width: 366, height: 470 };
/**
 * The two blocks fill the panel exactly: 24 above the banner, 172 for it, 250 for the description
 * and 24 below make the 470 of `STONE.height`. Raising one number without lowering another makes
 * the blocks overlap.
 */
const HEAD = 172;
/** Distance from the panel's edge to its content. */
const EDGE = 24;

/**
 * Details of a gem or rune, filled by `StonePanel`. `kind` is the caption for its equipment part or slot, `effect` the
 * title of its description.
 */
function stone(
  name: string,
  { kind, effect, mark, ...place }: Place & { kind: string; effect: string; mark?: string },
  buttons: ViewNode[],
): ViewNode {
  const banner = { width: STONE.width - 2 * EDGE, height: HEAD };
  // `place` is spread after `STONE`, so a caller can override the size, but `with` comes last and
  // replaces one passed in `place`. Captions and `mark` were taken out before, so they don't reach
  // the panel as layout options.
  return panel(name, 'common:panel/paper', { ...STONE, ...place, with: [component('TouchBlocker')] }, [
    node('up', { ...banner, hold: { top: EDGE, centerX: 0 } }, [
      sprite('qualityBg', null, banner, [
        node('gem', { width: 100, height: 100, x: -94, y: -18 }, [
          sprite('qualityBg', null, { width: 100, height: 100 }),
          sprite('icon', null, { width: 80, height: 80 }),
        ]),
        label('gemName', '', { look: 'button', width: 210, height: 40, x: -32, y: 58 }),
        ...fact('type', kind, { x: -36, y: 18, width: 124 }),
        ...fact('quality', '品质:', { x: -36, y: -16, width: 124 }),
        ...fact('num', '数量:', { x: -36, y: -50, width: 124 }),
      ]),
      lockButton({ x: 120, y: 54 }),
      ...(mark
        ? [ribbon('curMark', mark, { width: 240, color: 'red', hold: { top: -62, centerX: 0 } })]
        : []),
    ]),
    node('down', { width: 310, height: 250, hold: { bottom: 24, centerX: 0 } }, [
      label('descTitle', effect, { look: 'heading', hold: { top: 0, centerX: 0 } }),
      label('desc', '', { width: 310, height: 110, hold: { top: 42, centerX: 0 } }),
      node('btnRoot', { width: 310, height: 84, hold: { bottom: 0, centerX: 0 } }, buttons),
    ]),
  ]);
}

const RUNE = { kind: '槽位:', effect: '符文效果', hold: { bottom: 0 } };

/**
 * Five slots with four gaps of 4 need 5 * 80 + 4 * 4 = 416, which fits the 470 of the panel they
 * stand in.
 */
const GEM_SLOT = { width: 322, height: 80 };

/**
 * `desc` and `noInlay` share the space right of the icon, for a filled and an empty slot. The
 * frame `selectable` has the slot's full size, comes last to lie on top, and starts hidden.
 */
const gemSlot = (name: string): ViewNode =>
  panel(name, 'common:panel/card', { ...GEM_SLOT, with: [press] }, [
    sprite('place', 'ui:growth/slot', { width: 66, height: 66, x: -118 }),
    sprite('icon', null, { width: 52, height: 52, x: -118 }),
    label('desc', '', { look: 'soft', width: 222, height: 66, x: 40, horizontalAlign: 'left' }),
    label('noInlay', '未镶嵌', { look: 'soft', x: 40 }),
    panel('selectable', 'common:panel/chosen', { ...GEM_SLOT, active: false }),
  ]);

/**
 * Shared by the gem's panel and the panel of slots, so that their lower edges stay level. At x
 * -185 and 185 the centres are 370 apart, which leaves a gap of 4 between two panels 366 wide.
 */
const LOW = { hold: { bottom: 8 } };
const GEM = { kind: '部位:', effect: '宝石效果', x: -185, ...LOW };

export const stoneDetails = views('ui', {
  'bag/UIGemDetail': node('', { width: 750, height: 550 }, [
    node('mask', { width: 1400, height: 550 }, [
      panel('shade', 'common:dim', { width: 1400, height: 1200, hold: { bottom: 0 } }),
    ]),
    stone('left', GEM, [
      button('btnWash', '洗炼', { color: 'blue', width: 148, height: 80, x: -80 }),
      button('btnInlay', '镶嵌', { color: 'green', width: 148, height: 80, x: 80 }),
    ]),
    panel('right', 'common:panel/paper', { ...STONE, ...LOW, x: 185, with: [component('TouchBlocker')] }, [
      column('slotRoot', { ...STONE, gap: 4 }, ['0', '1', '2', '3', '4'].map(gemSlot)),
    ]),
  ]),
  /** Behind the gem slots while the player chooses which gem to replace. */
  'bag/UIGemConfirmInlay': screen([
    node('mask', { ...COVER, with: [component('Button')] }, [panel('Image', 'common:dim', COVER)]),
    ribbon('title', '选择要替换的宝石', { width: 480, hold: { top: 40, centerX: 0 } }),
  ]),
  'weapon/UIRuneDetail': node('', { width: 750, height: 550, hold: FILL }, [
    node('mask', { width: 750, height: 550, hold: FILL }, [
      panel('shade', 'common:dim', { width: 1400, height: 1200, hold: { bottom: 0 } }),
    ]),
    stone('left', { ...RUNE, mark: '装配中', x: -185 }, []),
    stone('right', RUNE, [button('btnInlay', '装配', { color: 'green', width: 220, height: 80 })]),
  ]),
});
