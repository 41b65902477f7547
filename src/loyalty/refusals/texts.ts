import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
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
      'This reward is no longer in the programme.',
      'Цієї винагороди вже немає в програмі.',
    ],
    'Ten adres programu jest już zajęty.': [
      undefined,
      'This address of a programme is taken.',
      'Ця адреса програми вже зайнята.',
    ],
    'Ten program lojalnościowy nie działa.': [
      undefined,
      'This loyalty programme is not running.',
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
