import { TOUCH, textLooks } from '../../style.ts';
import { press, progressBar } from './controls.ts';
import { node, type Place, panel, sprite } from './node.ts';
import { label, legibleScale } from './text.ts';
import type { ViewNode } from './view-node.ts';

const HEAD = 112;

/** The parts of a player's head: picture, frame and level. Views use `roleHead`, which contains them. */
export function playerHead(name = 'UIRoleHead', place: Place = {}): ViewNode {
  const grown = legibleScale(place.scaleY ?? 1);
  return node(name, { width: HEAD, height: HEAD, with: [press], ...place }, [
    sprite('HeadBlock', 'common:head', { width: 92, height: 92 }),
    sprite('IconHead', null, { width: 74, height: 74 }),
    sprite('IconFrame', null, { width: 126, height: 126 }),
    panel('levelBg', 'common:tag', { width: 48 * grown, height: 28 * grown, x: 32, y: -40 }, [
      label('level', '1', {
        look: 'count',
        fontSize: textLooks.count.fontSize * grown,
        width: 44 * grown,
        height: 28 * grown,
      }),
    ]),
    sprite('red', 'common:icon/dot', { x: 40, y: 40, active: false }),
  ]);
}

/** A player's head, for the widget `RoleHead`: `roleHead('head', { size: 80, x: -110 })`. */
export function roleHead(name: string, { size = HEAD, ...place }: Place & { size?: number } = {}): ViewNode {
  const scale = size / HEAD;
  return node(name, { width: size, height: size, ...place }, [
    playerHead(undefined, { scaleX: scale, scaleY: scale }),
  ]);
}

/**
 * The player's own head, name and experience, at the upper left of main screens. The widget `UIRoleHead` keeps it up to
 * date.
 */
export function roleInfo(name = 'UIRoleInfo', place: Place = {}): ViewNode {
  return node(name, { width: 236, height: 96, hold: { left: 6, top: 10 }, ...place }, [
    node('role_content', { width: 236, height: 96 }, [
      panel('bg', 'common:panel/pill', { width: 176, height: 70, x: 28 }),
      roleHead('role_head', { size: 92, x: -70 }),
      label('role_name', '', { look: 'light', width: 126, height: 32, x: 46, y: 13 }),
      // Hidden: only the server knows the player's power.
      node('battle_icon', { active: false }, [label('battle_number', '0', { look: 'count' })]),
      progressBar('exp_slider', { width: 126, height: 18, x: 46, y: -17, color: 'green', progress: 0 }),
    ]),
  ]);
}

/**
 * An empty node at the upper right, to which `ShowAssets` adds the currencies: three beside `roleInfo`, or four without
 * it.
 */
export function currencyBar(name = 'assets', place: Place = {}): ViewNode {
  return node(name, { width: 490, height: TOUCH, hold: { right: 4, top: 22 }, ...place });
}
