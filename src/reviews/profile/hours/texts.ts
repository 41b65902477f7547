/*
 * Holds the wording for opening hours in Polish, English and Ukrainian, in that order within each
 * list. The exception dialog reads its labels from here by key, and the saving of hours names its
 * success message the same way. Keys and placeholders are therefore part of the contract with the
 * calling code, while the wording itself can change freely.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Check uses before renaming a key, because some are put together at run time: the dialog picks
 * closedAllDay or otherHours inside a template, so a search for the full path does not find them.
 * A placeholder such as {{day}} has to keep the same name in all three languages, since one value
 * is filled in whichever is shown. The keys under types have the form of Google's hoursTypeId,
 * like BRUNCH. The check against RoomTexts keeps the exact keys in the type of this object instead
 * of widening them.
 */
export default {
  googleProfile: {
    openingHours: {
      saved: ['Godziny otwarcia zaktualizowane', 'Opening hours updated', 'Години роботи оновлено'],
      regular: ['Regularne godziny otwarcia', 'Regular opening hours', 'Звичайні години роботи'],
      special: [
        'Godziny specjalne (święta, wyjątki)',
        'Special hours (holidays, exceptions)',
        'Особливі години (свята, винятки)',
      ],
      addException: ['Dodaj wyjątek', 'Add an exception', 'Додати виняток'],
      noExceptions: [
        'Brak wyjątków. Dodaj godziny świąteczne lub inne dni specjalne.',
        'No exceptions. Add holiday hours or other special days.',
        'Немає винятків. Додайте святкові години або інші особливі дні.',
      ],
      removeException: ['Usuń wyjątek: {{day}}', 'Remove the exception: {{day}}', 'Видалити виняток: {{day}}'],
      closed: ['Zamknięte', 'Closed', 'Зачинено'],
      services: ['Godziny według rodzaju usługi', 'Hours by type of service', 'Години за видом послуги'],
      servicesNote: [
        'np. godziny dostawy, happy hour, śniadania — jeśli różnią się od regularnych',
        'such as delivery, happy hour or breakfast, where they differ from the regular ones',
        'наприклад доставка, happy hour, сніданки, якщо вони відрізняються від звичайних',
      ],
      addService: ['Dodaj rodzaj', 'Add a type', 'Додати вид'],
      noServices: [
        'Brak specjalnych godzin. Kliknij „Dodaj rodzaj”, aby np. dodać godziny dostawy.',
        'No special hours. Choose “Add a type” to add delivery hours, for example.',
        'Немає особливих годин. Натисніть «Додати вид», щоб додати, наприклад, години доставки.',
      ],
      removeService: ['Usuń', 'Remove', 'Видалити'],
      save: ['Zapisz godziny', 'Save the hours', 'Зберегти години'],
      missing: ['Uzupełnij godziny', 'Complete the hours', 'Доповніть години'],
      exceptionTitle: ['Dodaj wyjątek godzinowy', 'Add other hours', 'Додати інші години'],
      date: ['Data', 'Date', 'Дата'],
      closedAllDay: ['Zamknięte cały dzień', 'Closed all day', 'Зачинено весь день'],
      otherHours: ['Otwarte (inne godziny)', 'Open (other hours)', 'Відчинено (інші години)'],
      from: ['od', 'from', 'від'],
      to: ['do', 'to', 'до'],
      types: {
        DELIVERY: ['Dostawa', 'Delivery', 'Доставка'],
        PICKUP: ['Odbiór własny', 'Pickup', 'Самовивіз'],
        TAKEOUT: ['Na wynos', 'Takeaway', 'На виніс'],
        DRIVE_THROUGH: ['Drive-through', 'Drive-through', 'Drive-through'],
        HAPPY_HOUR: ['Happy hour', 'Happy hour', 'Happy hour'],
        KITCHEN: ['Kuchnia', 'Kitchen', 'Кухня'],
        BREAKFAST: ['Śniadanie', 'Breakfast', 'Сніданок'],
        BRUNCH: ['Brunch', 'Brunch', 'Бранч'],
        LUNCH: ['Lunch', 'Lunch', 'Ланч'],
        DINNER: ['Kolacja', 'Dinner', 'Вечеря'],
        SENIOR_HOURS: ['Godziny dla seniorów', 'Hours for seniors', 'Години для літніх людей'],
        ONLINE_SERVICE_HOURS: ['Obsługa online', 'Online service', 'Обслуговування онлайн'],
        ACCESS: ['Dostęp (np. recepcja)', 'Access (such as a reception)', 'Доступ (наприклад рецепція)'],
      },
    },
  },
} satisfies RoomTexts
