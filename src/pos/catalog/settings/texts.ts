/*
 * Wording for the configuration page at large: choosing a branch, missing permission, the
 * discounts and the button that opens a setting. The strings of an entry are Polish, English and
 * Ukrainian in that order. The `pos` and `posConfig` groups also occur in the text files of single
 * settings, with other keys, so a new key should be looked up there first.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `discountActive` and `discountInactive` agree in gender with the word for discount, masculine in
 * Polish and feminine in Ukrainian, so they do not suit other things that can be switched off.
 * `discountValue` and its placeholder name no unit, since a discount is either a percentage or an
 * amount: 10 can mean ten per cent or ten off the bill. `missingData` covers missing entries and
 * numbers out of range in one message.
 */
export default {
  pos: {
    selectBranch: ['Wybierz lokal', 'Select a branch', 'Виберіть філію'],
    noConfigAccess: [
      'Nie masz uprawnień do konfiguracji POS. Skontaktuj się z administratorem.',
      'You are not allowed to configure the POS. Ask your administrator.',
      'У вас немає прав налаштовувати POS. Зверніться до адміністратора.',
    ],
    discounts: ['Rabaty', 'Discounts', 'Знижки'],
    discountsDesc: [
      'Rabaty, które kasjer może dać przy płatności',
      'What a cashier may take off a bill',
      'Знижки, які касир може надати під час оплати',
    ],
    addDiscount: ['Dodaj rabat', 'Add discount', 'Додати знижку'],
    editDiscount: ['Edytuj rabat', 'Edit discount', 'Редагувати знижку'],
    noDiscounts: [
      'Nie ma jeszcze rabatów. Dodaj pierwszy, a pojawi się w kasie przy płatności.',
      'No discounts yet. Add one and the till will offer it at checkout.',
      'Ще немає знижок. Додайте першу, і вона з’явиться на касі під час оплати.',
    ],
    discountInactive: ['Nieaktywny', 'Inactive', 'Неактивна'],
    discountTypePercentage: ['Procent od rachunku', 'Percentage off the bill', 'Відсоток від рахунку'],
    discountTypeFixed: ['Kwota z rachunku', 'Amount off the bill', 'Сума з рахунку'],
    discountName: ['Nazwa rabatu', 'Name', 'Назва знижки'],
    discountNamePlaceholder: ['np. Stały gość', 'e.g. Regular guest', 'напр. Постійний гість'],
    discountType: ['Rodzaj rabatu', 'Discount type', 'Вид знижки'],
    discountValue: ['Wartość', 'Value', 'Розмір'],
    discountValuePlaceholder: ['np. 10', 'e.g. 10', 'напр. 10'],
    discountActive: ['Aktywny', 'Active', 'Активна'],
    discountAdded: ['Rabat dodany', 'Discount added', 'Знижку додано'],
    discountUpdated: ['Rabat zaktualizowany', 'Discount updated', 'Знижку оновлено'],
    discountDeleted: ['Rabat usunięty', 'Discount deleted', 'Знижку видалено'],
    missingData: [
      'Popraw dane: czegoś brakuje albo liczba jest za mała lub za duża.',
      'Check the entries: something is missing, or a number is too small or too large.',
      'Виправте дані: чогось бракує або число замале чи завелике.',
    ],
  },
  posConfig: {
    settings: {
      manage: ['Zarządzaj', 'Manage', 'Керувати'],
    },
  },
} satisfies RoomTexts
