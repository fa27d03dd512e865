import { confetti, heroPlate, light, shade, sparks } from '../common/moments.ts';
import { asset, component, label, node, nodeWith, panel, screen, sprite, views } from '../kit/index.ts';

/** What opens before the results of a draw. The position of the first two is the upper edge of the rewards' band. */
export const openings = views('ui', {
  'draw/GemChest': node('', {}, [
    shade(),
    light({ y: 185 }),
    sprite('beam', 'ui:draw/beam', { anchorY: 0, y: 170, opacity: 0 }),
    sparks({ y: 200 }),
    nodeWith('chest', 'Skeleton', { figure: asset('ui:draw/chest'), y: 10 }),
  ]),

  'draw/GumballMachine': node('', {}, [
    shade(),
    light({ y: -100 }),
    nodeWith('machine', 'Skeleton', {
      figure: asset('ui:draw/machine'),
      y: -396,
      scaleX: 1.12,
      scaleY: 1.12,
    }),
    nodeWith('capsule', 'Skeleton', { figure: asset('ui:draw/capsule'), x: 77, y: -316 }),
    node('hero', { y: 32 }),
  ]),

  /** The entrance of a new partner, over the whole screen. */
  'draw/PartnerStage': screen([
    node('theatre', {}, [
      sprite('back', 'ui:draw/stage'),
      node('wall', { width: 750, height: 1050, anchorY: 0, y: -218, with: [component('Mask')] }, [
        light({ y: 260, scaleX: 1.25, scaleY: 1.25, color: 0xffc4f2 }),
      ]),
      sprite('left', 'ui:draw/curtain', { anchorX: 0, x: -375, y: 264 }),
      sprite('right', 'ui:draw/curtain', { anchorX: 0, x: 375, y: 264, scaleX: -1 }),
      confetti({ y: 780 }),
      sparks({ y: 90 }),
      node('hero', { y: -304 }),
      node('heading', { y: 412 }, [
        panel('ribbon', 'common:title', { width: 572, height: 120 }),
        label('title', '新伙伴', { look: 'title', fontSize: 65, width: 400, height: 90, y: 9 }),
      ]),
      heroPlate({ y: -450 }),
    ]),
  ]),
});
