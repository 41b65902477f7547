/*
 * Supplies the wording around fiscal reports entered by hand, each text in Polish, English and
 * Ukrainian in that order. Most of it is shown in toasts by useManualReport, where one key gives
 * the title and another the description.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * photoNotSaved appears under the title of saved, because the confirmation itself went through;
 * notSaved and notRead are fallbacks for errors that bring no text of their own.
 */
export default {
  fiscalReports: {
    printer: ['Kasa fiskalna', 'Fiscal printer', 'Фіскальний принтер'],
    add: ['Dodaj raport fiskalny', 'Add a fiscal report', 'Додати фіскальний звіт'],
    failed: ['Błąd', 'Error', 'Помилка'],
    noRegisters: ['Brak rejestrów', 'No registers', 'Немає кас'],
    noneOfDay: [
      'Nie znaleziono kas fiskalnych dla wybranej daty',
      'No fiscal registers were found for this day',
      'Не знайдено фіскальних кас для вибраної дати',
    ],
    notRead: ['Nie udało się pobrać rejestrów', 'The registers could not be read', 'Не вдалося отримати каси'],
    saved: ['Raport zapisany', 'The report is saved', 'Звіт збережено'],
    confirmed: [
      'Raport fiskalny został zatwierdzony',
      'The fiscal report has been confirmed',
      'Фіскальний звіт підтверджено',
    ],
    photoNotSaved: [
      'Raport jest zatwierdzony, ale zdjęcie się nie zapisało. Dodaj je w podglądzie raportu.',
      'The report is confirmed, but its photo was not saved. Add it in the preview of the report.',
      'Звіт підтверджено, але фото не збереглося. Додайте його в перегляді звіту.',
    ],
    notSaved: ['Nie udało się zapisać raportu', 'The report could not be saved', 'Не вдалося зберегти звіт'],
  },
} satisfies RoomTexts
