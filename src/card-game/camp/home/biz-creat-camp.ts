/*
 * Asks for a name, checks it together with the player's money, and has the server found the camp.
 * `OnOpen` reads the price once and hands it to `createCamp`, which sends the request after its
 * checks. The reply is stored before the map opens.
 */
import { SystemConfig, settingOf } from '../../../config/legacy/system-config.ts';
import { StringUtils } from '../../../core/text/string-utils.ts';
import { LONGEST_NAME } from '../../rules/camp.ts';
import { CampsiteTalkConfig } from '../../tables/camp.ts';
import {
  APP,
  askWithRetry,
  Button,
  C2S,
  cardView,
  EditBox,
  ifStaying,
  itemPath,
  Label,
  onClick,
  put,
  registerController,
  Sprite,
  toast,
  withView,
  word,
} from '../../toolbox/index.ts';

/**
 * Founds a camp, for its name and a price. Price and level: `content/card-game/tables/camp.ts`. The longest name:
 * `LONGEST_NAME` in `src/card-game/rules/camp.ts`.
 */
class BIZCreatCamp extends withView({
  name: 'UICamp_Creat',
  load: cardView('camp/UICamp_Creat'),
  layer: 3,
  pop: 'content',
  back: ['mask', 'content/btnClose', 'content/btnCancle'],
  ui: { camp_name: EditBox, icon: Sprite, spend_num: Label, btnOK: Button },
}) {
  override OnOpen(): void {
    const { ui } = this;
    // The setting is a pair of item and amount. If it is missing both become 0.
    const [money = 0, price = 0] = SystemConfig.Get('CreatBaseCost') ?? [];
    ui.camp_name.text = '';
    ui.camp_name.placeholder = word('camp_name_hint', LONGEST_NAME);
    put(ui.icon, itemPath(money));
    ui.spend_num.text = String(price);
    onClick(ui.btnOK, () => void this.createCamp(ui.camp_name.text, money, price));
  }

  private async createCamp(name: string, money: number, price: number): Promise<void> {
    const { WordBlockHelper } = APP.Helper;
    const isBlocked = await WordBlockHelper.HasBlockWords(name);
    // The word check takes time, and the player may have closed the window meanwhile; no camp is
    // founded then.
    if (!this.IsActive) return;
    // The first check that is true supplies the message, so the order ranks them: a player with
    // too little money and too long a name hears about the money.
    const checks: readonly (readonly [isWrong: boolean, text: string])[] = [
      [isBlocked, 'camp_illegal_word'],
      [APP.DATA.ItemBag.GetCount(money) < price, 'not_enought_money'],
      [StringUtils.utf8len(name) > LONGEST_NAME, 'camp_above_word'],
      [name === '', 'camp_name_not_empty'],
      [WordBlockHelper.SpecialCharacters(name), 'camp_illegal_word'],
    ];
    const wrong = checks.find(([isWrong]) => isWrong);
    if (wrong) {
      toast(word(wrong[1], LONGEST_NAME));
      return;
    }
    // A new camp starts with the texts of rows 1 and 2 as notice and declaration; a missing row
    // gives `word` an empty key.
    const [notice = '', decl = ''] = [1, 2].map((row) => word(CampsiteTalkConfig.Get(row)?.Key ?? ''));
    // Keys count from 1: with a setting of 3, the names are `base_team_name_1` to
    // `base_team_name_3`.
    const lines = Array.from({ length: settingOf('BaseTeamNum') }, (_, i) => word(`base_team_name_${i + 1}`));
    const enter = ifStaying(() => {
      APP.BIZ.SetHistory();
      APP.BIZ.Active('BIZCampsiteMap');
    });
    askWithRetry(C2S('camp.CampCreate'), { name, notice, decl, column_name: lines }, (reply) => {
      // Must come before `enter`, because the map sends away a player whose camp is not in
      // `APP.DATA.Campsite`.
      APP.DATA.Campsite.SetData(reply);
      toast(word('creat_camp_success'));
      enter();
    });
  }
}

registerController('BIZCreatCamp', BIZCreatCamp);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZCreatCamp: BIZCreatCamp;
  }
}
