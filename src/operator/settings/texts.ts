/*
 * Holds the words of the analytics settings, each as Polish, English and Ukrainian in that order.
 * The screen and its hook find them by dotted path, such as operator.analytics.title, so renaming
 * a key means changing its callers. The placeholder {{reason}} must stay in all three versions of
 * the failure text, because the save fills it in.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * With satisfies the shape is checked while the exact keys stay known to the compiler.
 */
export default {
  operator: {
    analytics: {
      title: ['Analityka i śledzenie', 'Analytics and tracking', 'Аналітика та відстеження'],
      description: [
        'Wizyty liczymy tylko u osób, które zgodziły się na to w pytaniu o cookies.',
        'Only visits of people who agreed to it in the question about cookies are measured.',
        'Ми рахуємо відвідування лише тих, хто погодився на це у запиті про cookie.',
      ],
      analyticsHint: [
        'Znajdziesz go w Google Analytics → Admin → Data Streams → Web Stream Details',
        'Google Analytics → Admin → Data Streams → Web Stream Details',
        'Google Analytics → Admin → Data Streams → Web Stream Details',
      ],
      pixelHint: [
        'Znajdziesz go w Meta Events Manager → Data Sources → Pixel',
        'Meta Events Manager → Data Sources → Pixel',
        'Meta Events Manager → Data Sources → Pixel',
      ],
      save: ['Zapisz ustawienia analityki', 'Save the analytics settings', 'Зберегти налаштування аналітики'],
      saved: [
        'Ustawienia analityki zostały zapisane',
        'The analytics settings were saved',
        'Налаштування аналітики збережено',
      ],
      failed: ['Błąd zapisu: {{reason}}', 'Not saved: {{reason}}', 'Помилка збереження: {{reason}}'],
    },
  },
} satisfies RoomTexts
