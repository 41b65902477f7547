/*
 * Supplies the wording for the work time rules, each leaf in the order Polish, English, Ukrainian.
 * The isBlocked and isOpen texts are the short note that useTabNotes shows for the salaries tab,
 * while WorkTimeTab takes the title, on and off texts for its switches.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * For both rules on means that the lock is in force, so the on text tells the restriction and the
 * off text the freedom; swapping them would turn the meaning round. The third rule,
 * allow_timesheet_without_schedule, has its keys directly under settings.
 */
export default {
  settings: {
    workTime: {
      isBlocked: ['Grafik wstecz zablokowany', 'Past schedules are locked', 'Минулі графіки заблоковано'],
      isOpen: ['Grafik wstecz otwarty', 'Past schedules are open', 'Минулі графіки відкриті'],
      pastSchedule: {
        title: [
          'Blokuj zmianę grafiku za minione dni',
          'Lock the schedule of past days',
          'Блокувати зміну графіка за минулі дні',
        ],
        on: [
          'Zmiany w grafiku na dni minione są zablokowane',
          'The schedule of past days cannot be changed',
          'Графік минулих днів змінити не можна',
        ],
        off: [
          'Zmiany w grafiku na dni minione są dozwolone',
          'The schedule of past days can be changed',
          'Графік минулих днів можна змінювати',
        ],
      },
      pastTimesheet: {
        title: [
          'Blokuj dodawanie i edycję czasu pracy starszego niż 24h',
          'Lock working time older than 24 hours',
          'Блокувати додавання та зміну робочого часу, старшого за 24 год',
        ],
        on: [
          'Można dodawać i edytować czas pracy tylko za ostatnie 24 godziny',
          'Only the working time of the last 24 hours can be added and changed',
          'Додавати й змінювати можна лише робочий час за останні 24 години',
        ],
        off: [
          'Można dodawać i edytować czas pracy za dowolny okres',
          'Working time of any period can be added and changed',
          'Робочий час можна додавати й змінювати за будь-який період',
        ],
      },
    },
  },
} satisfies RoomTexts
