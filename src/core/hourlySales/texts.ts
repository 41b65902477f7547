/*
 * Labels for the chart of hourly sales, each in Polish, English and Ukrainian in that order;
 * `HourlyBarChart` reads them by keys starting with `hourlySales`.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  hourlySales: {
    none: ['Brak danych do wyświetlenia', 'Nothing to show', 'Немає даних для показу'],
    name: ['Sprzedaż według godzin', 'Sales by hour', 'Продажі за годинами'],
    peak: ['Godzina szczytu', 'Busiest hour', 'Година пік'],
    peakAmount: ['Utarg w szczycie', 'Takings in that hour', 'Виручка в годину пік'],
    average: ['Średnia na godzinę', 'Average per hour', 'Середня за годину'],
    active: ['Aktywne godziny', 'Hours with sales', 'Активні години'],
  },
} satisfies RoomTexts
