/*
 * Gives the texts of the coupon list and its form, each as a Polish, English and Ukrainian version
 * in that order. Screens look them up by their path, such as loyalty.coupons.new. The position
 * alone tells the languages apart, so a swapped pair would show the wrong language without an
 * error from the type check.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The names under states and kinds must equal the results of stateOf and the values of
 * discount_type, since the screens build those keys from them. {{code}} is filled in by the copy
 * button and has to stay in all three versions. codeHelp and badCode spell out the 6 to 8 signs by
 * hand, so a change to the schema's pattern has to be made here as well.
 */
export default {
  loyalty: {
    coupons: {
      none: ['Brak kuponów.', 'No coupons.', 'Купонів немає.'],
      addFirst: [
        'Utwórz pierwszy kupon rabatowy.',
        'Create the first discount coupon.',
        'Створіть перший купон на знижку.',
      ],
      new: ['Nowy kupon', 'New coupon', 'Новий купон'],
      create: ['Utwórz kupon', 'Create the coupon', 'Створити купон'],
      delete: ['Usuń kupon', 'Delete the coupon', 'Видалити купон'],
      askDelete: ['Usunąć kupon?', 'Delete the coupon?', 'Видалити купон?'],
      created: ['Kupon utworzony', 'Coupon created', 'Купон створено'],
      deleted: ['Kupon usunięty', 'Coupon deleted', 'Купон видалено'],
      code: ['Kod', 'Code', 'Код'],
      copy: ['Kopiuj kod {{code}}', 'Copy the code {{code}}', 'Копіювати код {{code}}'],
      copied: ['Skopiowano', 'Copied', 'Скопійовано'],
      notCopied: [
        'Nie udało się skopiować. Przepisz kod.',
        'It could not be copied. Write the code down.',
        'Не вдалося скопіювати. Перепишіть код.',
      ],
      discount: ['Rabat', 'Discount', 'Знижка'],
      uses: ['Użyć', 'Uses', 'Використань'],
      until: ['Ważny do', 'Valid until', 'Чинний до'],
      noEnd: ['Bezterminowy', 'No end', 'Безстроковий'],
      state: ['Status', 'Status', 'Стан'],
      states: {
        active: ['Aktywny', 'Active', 'Чинний'],
        usedUp: ['Wyczerpany', 'Used up', 'Вичерпаний'],
        expired: ['Wygasły', 'Expired', 'Минув'],
      },
      name: ['Nazwa kuponu', 'Name of the coupon', 'Назва купона'],
      nameSuch: ['np. Kupon powitalny -10%', 'e.g. Welcome coupon -10%', 'напр. Вітальний купон -10%'],
      couponCode: ['Kod kuponu', 'Coupon code', 'Код купона'],
      codeHelp: ['Od 6 do 8 liter i cyfr.', '6 to 8 letters and digits.', 'Від 6 до 8 літер і цифр.'],
      badCode: [
        'Wpisz od 6 do 8 liter i cyfr, bez spacji i polskich liter. Innych kodów kasa nie przyjmie.',
        'Enter 6 to 8 letters and digits, without blanks and Polish letters. The till takes no other codes.',
        'Введіть від 6 до 8 латинських літер і цифр без пробілів. Інших кодів каса не прийме.',
      ],
      generate: ['Generuj', 'Generate', 'Згенерувати'],
      kind: ['Typ rabatu', 'Type of discount', 'Тип знижки'],
      kinds: {
        percent: ['Procentowy (%)', 'Percent (%)', 'У відсотках (%)'],
        fixed: ['Kwotowy (zł)', 'Amount (zł)', 'Сумою (zł)'],
      },
      maxUses: ['Max użyć', 'Maximum uses', 'Макс. використань'],
      untilOptional: ['Ważny do (opcj.)', 'Valid until (optional)', 'Чинний до (необов.)'],
    },
  },
} satisfies RoomTexts
