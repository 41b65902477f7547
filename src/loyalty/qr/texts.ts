/*
 * Holds the wording of the QR code page, each entry in Polish, English and Ukrainian in that
 * order. Components find an entry by its dotted path, such as `loyalty.code.title`.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * These are words for the staff on screen. The sentence printed under the code by default is a
 * Polish constant beside the component, so changing `textSuch` alters the hint in the field but
 * not what guests read. `programOff` and `onlyHere` are warnings shown under separate conditions
 * and can appear together, so each must make sense alone. `title` also serves as the label of the
 * code's picture.
 */
export default {
  loyalty: {
    code: {
      title: ['QR kod programu lojalnościowego', 'QR code of the loyalty program', 'QR-код програми лояльності'],
      note: [
        'Wydrukuj ten QR kod i umieść go w restauracji. Klienci skanują go telefonem, aby dołączyć do programu lojalnościowego i zbierać pieczątki.',
        'Print this QR code and put it up in the restaurant. Guests scan it with their phones to join the program and collect.',
        'Надрукуйте цей QR-код і розмістіть його в ресторані. Клієнти сканують його телефоном, щоб приєднатися до програми та збирати штампи.',
      ],
      programOff: [
        'Program jest nieaktywny, więc strona pod tym kodem go nie pokazuje.',
        'The program is off, so the page behind this code does not show it.',
        'Програма неактивна, тому сторінка за цим кодом її не показує.',
      ],
      onlyHere: [
        'Ten kod działa tylko na tym urządzeniu. Zanim go wydrukujesz, otwórz tę stronę pod adresem, który otworzy też telefon gościa.',
        'This code works on this device only. Before you print it, open this page by an address that a guest’s phone can open, too.',
        'Цей код працює лише на цьому пристрої. Перш ніж друкувати, відкрийте цю сторінку за адресою, яку відкриє й телефон гостя.',
      ],
      text: [
        'Dodatkowy tekst pod QR (opcjonalnie)',
        'Your own words under the code (optional)',
        'Додатковий текст під QR (необов’язково)',
      ],
      textSuch: [
        'np. Skanuj i zbieraj pieczątki!',
        'e.g. Scan and collect stamps!',
        'напр. Скануйте та збирайте штампи!',
      ],
      print: ['Drukuj', 'Print', 'Друкувати'],
      download: ['Pobierz SVG', 'Download SVG', 'Завантажити SVG'],
      link: ['Link do programu', 'Link to the program', 'Посилання на програму'],
      copy: ['Kopiuj', 'Copy', 'Копіювати'],
      copied: ['Link skopiowany', 'Link copied', 'Посилання скопійовано'],
    },
  },
} satisfies RoomTexts
