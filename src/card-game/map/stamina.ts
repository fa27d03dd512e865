import { ItemMinorType } from '../tables/enums/cards.ts';
import { ItemConfig } from '../tables/goods.ts';
import { APP, askWithRetry, C2S, confirm, FastGet, ItemIDEnum, showAwards, word } from '../toolbox/index.ts';

/**
 * Offers stamina: a meal that is ready, else a drink from the bag, else the sources of stamina. How it comes back:
 * `PhysicalStrength` in `content/card-game/tables/parameters.ts`. Its price: `shops.ts` beside it.
 */
export function offerStamina(done: () => void): void {
  const { ItemBag } = APP.DATA;
  const [isServed] = APP.Helper.ConditionHelper.IsCanGetStamina();
  const drink = ItemConfig.rows().find(
    ({ ID, MinorType }) => MinorType === ItemMinorType.StaminaRecover && ItemBag.GetCount(ID) > 0,
  );
  const take = ({ award }: { award: { value: number; size: number }[] }) => {
    showAwards(award);
    done();
  };
  if (isServed) confirm(word('meal_waits'), () => askWithRetry(C2S('useract.RefugeGetStamina'), {}, take));
  else if (drink)
    confirm(word('drink_waits', drink.name, ItemBag.GetCount(drink.ID)), () =>
      APP.Helper.BagHelper.SendUseNormalItem(drink.ID, 1, take),
    );
  else FastGet(ItemIDEnum.Stamina, done);
}
