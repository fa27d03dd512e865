import { COVER, label, layout, node, panel, richText, screen, sprite, views } from '../kit/index.ts';

const WIDTH = 560;

/** A toast in the middle of the screen. Any tap closes it. */
export const tips = views('ui', {
  'common/UITips': screen([
    node('Content', COVER, [
      panel('BG', 'common:panel/tip', { width: WIDTH, height: 96 }, [
        label('MSGContent', '', { look: 'light', isBalanced: true, width: WIDTH - 50, height: 72 }),
        richText('RichTxt', '', { look: 'light', width: WIDTH - 50, height: 72, active: false }),
        layout('MSGItemContent', { width: WIDTH, height: 80, spacingX: 14, active: false }, [
          sprite('ItemIcon', null, { width: 64, height: 64 }),
          label('Itemname', '', { look: 'light' }),
          label('ItemCnt', '', { look: 'light' }),
        ]),
      ]),
      // Covers what was upgraded, but not its numbers
      sprite('DevelopFeedback', null, { takesPictureSize: true, hold: { top: '19%', centerX: 0 } }),
    ]),
  ]),
});
