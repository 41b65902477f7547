/*
 * Holds the words of the opening hours panel, each as a Polish, English and Ukrainian text in that
 * order. The panel and the hook look them up by keys such as branchHours.from.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The text missing is followed by a colon and the name of the day, both under a row and in the
 * error that save throws, so it has to read as the beginning of such a line. The text open follows
 * a day name in a switch's label, hence its small letter.
 */
export default {
  branchHours: {
    title: ['Godziny otwarcia lokalu', 'Opening hours of the branch', 'Години роботи філії'],
    description: [
      'Ustaw dla każdego dnia tygodnia, czy lokal jest otwarty i w jakich godzinach.',
      'Set for each day of the week whether the branch is open, and from when to when.',
      'Вкажіть для кожного дня тижня, чи відкрита філія та в які години.',
    ],
    from: ['od', 'from', 'від'],
    to: ['do', 'to', 'до'],
    allDay: ['Całą dobę (24h)', 'Around the clock (24h)', 'Цілодобово (24h)'],
    open: ['otwarte', 'open', 'відчинено'],
    closed: ['Zamknięte', 'Closed', 'Зачинено'],
    missing: ['Uzupełnij godziny dla dnia', 'Complete the hours of', 'Заповніть години для дня'],
    note: [
      'Te godziny wykorzystuje automatyczny generator grafiku — dla dni oznaczonych jako zamknięte nie utworzy żadnych zmian. Zmiana kończąca się wcześniej niż zaczyna (np. 22:00–06:00) jest traktowana jako zmiana nocna przez północ.',
      'The schedule generator uses these hours: it makes no shifts for closed days. A shift that ends earlier than it begins (such as 22:00–06:00) runs past midnight.',
      'Ці години використовує генератор графіка: для зачинених днів він не створює змін. Зміна, що закінчується раніше, ніж починається (наприклад, 22:00–06:00), триває через північ.',
    ],
  },
} satisfies RoomTexts
