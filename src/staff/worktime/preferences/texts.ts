/*
 * Holds the wording of the availability editor and the positions card, each text as a Polish,
 * English and Ukrainian entry in that order. Many keys are not written out where they are used but
 * put together at run time. The weekday keys have to equal the names in weekdays, because
 * DayRanges and the editor append the day to the schedulePreferences prefix. The status line picks
 * saving, saved or errorSaving in the same way, so a search for the full key does not find these
 * uses.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Some texts depend on their use. The copy popover cuts weekday names to three letters, so Monday
 * becomes Mon, and they have to stay distinct when cut. copiedPreferencesFrom, a weekday and
 * toSelectedDays are joined with spaces into one message. errorSaving serves as the status and
 * also as the start of an error message, followed by a colon and the reason, so it carries no
 * closing punctuation. The four ranges in preferredHoursDescription repeat MOST_RANGES and have to
 * change with it.
 */
export default {
  schedulePreferences: {
    title: ['Dyspozycyjność', 'Availability', 'Доступність'],
    saving: ['Zapisuję...', 'Saving...', 'Зберігаю...'],
    saved: ['Zapisano', 'Saved', 'Збережено'],
    desiredMonthlyHours: ['Godziny w miesiącu', 'Hours a month', 'Години на місяць'],
    desiredHoursPlaceholder: ['np. 160', 'e.g. 160', 'напр. 160'],
    desiredHoursDescription: [
      'Tyle godzin chce pracować.',
      'How many hours the employee would like to work.',
      'Стільки годин хоче працювати.',
    ],
    preferredWorkingHours: ['Kiedy może pracować', 'When they can work', 'Коли може працювати'],
    preferredHoursDescription: [
      'Do czterech przedziałów dziennie. Przedział do 02:00 kończy się następnego dnia.',
      'Up to four ranges a day. A range until 02:00 ends on the next day.',
      'До чотирьох проміжків на день. Проміжок до 02:00 закінчується наступного дня.',
    ],
    monday: ['Poniedziałek', 'Monday', 'Понеділок'],
    tuesday: ['Wtorek', 'Tuesday', 'Вівторок'],
    wednesday: ['Środa', 'Wednesday', 'Середа'],
    thursday: ['Czwartek', 'Thursday', 'Четвер'],
    friday: ['Piątek', 'Friday', 'П’ятниця'],
    saturday: ['Sobota', 'Saturday', 'Субота'],
    sunday: ['Niedziela', 'Sunday', 'Неділя'],
    from: ['Od', 'From', 'Від'],
    to: ['Do', 'To', 'До'],
    addTimeRange: ['Dodaj przedział', 'Add a range', 'Додати проміжок'],
    removeTimeRange: ['Usuń przedział', 'Remove the range', 'Видалити проміжок'],
    copyToOthers: ['Kopiuj preferencje na inne dni', 'Copy to other days', 'Копіювати на інші дні'],
    copyTo: ['Kopiuj na', 'Copy to', 'Копіювати на'],
    copy: ['Kopiuj', 'Copy', 'Копіювати'],
    copiedPreferencesFrom: ['Skopiowano:', 'Copied:', 'Скопійовано:'],
    toSelectedDays: ['na wybrane dni', 'to the selected days', 'на вибрані дні'],
    additionalNotes: ['Uwagi', 'Notes', 'Примітки'],
    additionalNotesPlaceholder: [
      'np. w czwartki tylko po zajęciach',
      'e.g. on Thursdays only after classes',
      'напр. у четвер лише після занять',
    ],
    preferencesSaved: ['Dyspozycyjność zapisana', 'Availability saved', 'Доступність збережено'],
    errorSaving: [
      'Nie udało się zapisać dyspozycyjności',
      'The availability could not be saved',
      'Не вдалося зберегти доступність',
    ],
  },
  employeePositions: {
    title: ['Stanowiska (do grafiku)', 'Positions (for the schedule)', 'Посади (для графіка)'],
    description: [
      'Zaznacz stanowiska, które ten pracownik może pełnić. Obowiązuje we wszystkich lokalach. Generator obsadza wymagania kadrowe tylko pracownikami o pasującym stanowisku.',
      'Select the positions this employee can fill. They apply in all branches. The generator assigns only employees with a matching position.',
      'Позначте посади, які може обіймати цей працівник. Діє в усіх філіях. Генератор призначає лише працівників із відповідною посадою.',
    ],
    none: [
      'Brak zdefiniowanych stanowisk. Dodaj je w karcie lokalu → „Wymagania kadrowe” → „Stanowiska (wspólne dla organizacji)”.',
      'There are no positions yet. Add them on the page of a branch → "Staffing requirements" → "Positions (shared by the organization)".',
      'Посад ще немає. Додайте їх на сторінці філії → «Потреба в персоналі» → «Посади (спільні для організації)».',
    ],
    savedLater: [
      'Zmiany zapisuje przycisk „Zaktualizuj” na dole karty pracownika.',
      'The button "Update" at the bottom of the employee\'s page saves the changes.',
      'Зміни зберігає кнопка «Оновити» внизу картки працівника.',
    ],
  },
} satisfies RoomTexts
