/*
 * Builds a small demo view, 750 by 1334: a sliced paper panel whose row holds two buttons, 180
 * wide, and a gem, 20 apart.
 */
import { node, row, sprite, views } from '../kit/node.ts';

export const demo = views('common', {
  'demo/first': node('', { width: 750, height: 1334 }, [
    sprite('panel', 'common:panel/paper', { width: 640, height: 400, mode: 'sliced' }, [
      row('buttons', { gap: 20 }, [
        sprite('yellow', 'common:btn/yellow', { width: 180, mode: 'sliced' }),
        sprite('green', 'common:btn/green', { width: 180, mode: 'sliced' }),
        sprite('gem', 'common:icon/gem'),
      ]),
    ]),
  ]),
});
