import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Goście już zbierają na karty tego typu. Zostaw typ programu.': [
      undefined,
      'Guests are already collecting this way, so it can’t be changed.',
      'Клієнти вже збирають за цим типом. Залиште його.',
    ],
    'Cena promocyjna jest wyższa niż regularna.': [
      undefined,
      'The price of the deal is above the usual one.',
      'Акційна ціна вища за звичайну.',
    ],
    'Kod kuponu ma od 6 do 8 liter i cyfr, bez spacji i polskich liter.': [
      undefined,
      'A coupon code has 6 to 8 letters and digits, without blanks and Polish letters.',
      'Код купона має від 6 до 8 латинських літер і цифр без пробілів.',
    ],
    'Koniec jest przed początkiem.': [undefined, 'The end is before the beginning.', 'Кінець раніше за початок.'],
    'Kuponu można użyć co najmniej raz.': [
      undefined,
      'A coupon can be used once at least.',
      'Купон можна використати щонайменше один раз.',
    ],
    'Kwota nie może być ujemna.': [undefined, 'An amount cannot be below zero.', 'Сума не може бути від’ємною.'],
    'Rabat nie może być wyższy niż cały rachunek.': [
      undefined,
      'A discount cannot exceed the whole bill.',
      'Знижка не може перевищувати весь рахунок.',
    ],
    'Ten kod jest już zajęty.': [undefined, 'This code is taken.', 'Цей код уже зайнятий.'],
    'Wpisz, ile kupon odejmuje od rachunku.': [
      undefined,
      'Enter what the coupon takes off the bill.',
      'Введіть, скільки купон віднімає від рахунку.',
    ],
    'Wpisz, ile nagroda odejmuje od rachunku.': [
      undefined,
      'Enter what the reward takes off the bill.',
      'Введіть, скільки винагорода віднімає від рахунку.',
    ],
    'Wpisz, ile punktów kosztuje nagroda.': [
      undefined,
      'Enter how many points the reward costs.',
      'Введіть, скільки балів коштує винагорода.',
    ],
    'Wybierz wariant tego produktu.': [
      undefined,
      'Choose a variant of this product.',
      'Виберіть варіант цього продукту.',
    ],
    'Z okazji można skorzystać co najmniej raz.': [
      undefined,
      'A deal can be used once at least.',
      'Акцією можна скористатися щонайменше один раз.',
    ],
    'Goście mają jeszcze nieodebrane kody na tę nagrodę. Wyłącz ją zamiast usuwać.': [
      undefined,
      'Guests still hold codes for this reward. Switch it off instead of deleting it.',
      'Гості ще мають невикористані коди на цю винагороду. Вимкніть її замість видалення.',
    ],
    'Masz za mało pełnych kart na tę nagrodę.': [
      undefined,
      'You have too few full cards for this reward.',
      'У вас замало повних карток для цієї винагороди.',
    ],
    'Masz za mało punktów na tę nagrodę.': [
      undefined,
      'You have too few points for this reward.',
      'У вас замало балів для цієї винагороди.',
    ],
    'Podaj prawidłowy numer telefonu.': [
      undefined,
      'Enter a valid phone number.',
      'Вкажіть правильний номер телефону.',
    ],
    'Tej nagrody nie ma już w programie.': [
      undefined,
      'This reward is no longer in the program.',
      'Цієї винагороди вже немає в програмі.',
    ],
    'Ta kampania już wyszła do klientów.': [
      undefined,
      'This campaign has already been sent.',
      'Цю кампанію вже надіслано клієнтам.',
    ],
    'Wybierz, do kogo wysłać kampanię.': [
      undefined,
      'Choose who gets the campaign.',
      'Виберіть, кому надіслати кампанію.',
    ],
    'Ten adres programu jest już zajęty.': [
      undefined,
      'This address of a program is taken.',
      'Ця адреса програми вже зайнята.',
    ],
    'Ten program lojalnościowy nie działa.': [
      undefined,
      'This loyalty program is not running.',
      'Ця програма лояльності не працює.',
    ],
    'Ta nagroda została już odebrana.': [
      undefined,
      'This reward has been used already.',
      'Цю винагороду вже використано.',
    ],
    'Ten kupon jest wyłączony.': [undefined, 'This coupon is switched off.', 'Цей купон вимкнено.'],
    'Ten kupon jeszcze nie obowiązuje.': [undefined, 'This coupon does not apply yet.', 'Цей купон ще не діє.'],
    'Ten kupon stracił ważność.': [undefined, 'This coupon has expired.', 'Термін дії цього купона минув.'],
    'Ten kupon został już wykorzystany.': [undefined, 'This coupon has been used up.', 'Цей купон уже використано.'],
    'Wartość zamówienia jest za mała na ten kupon.': [
      undefined,
      'The order is too small for this coupon.',
      'Сума замовлення замала для цього купона.',
    ],
  },
} satisfies RoomTexts
