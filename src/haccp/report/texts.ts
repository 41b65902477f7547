/*
 * Holds the words of the report tab, of its messages and of some headings on the paper. Each entry
 * lists Polish, English and Ukrainian in that order, and code reaches it by a key such as
 * 'haccp.reportLacks'. The order carries the language, so swapping two strings shows the wrong one
 * without any compile error.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `satisfies` checks the shape and still keeps the exact keys in the type. The name inside
 * {{registers}} must stay the same in all three languages, because useReport passes the joined
 * names of the unread registers under it. paperDeviceType and paperDeviceName are column titles in
 * sections.ts, so their Polish wording is what gets printed.
 */
export default {
  haccp: {
    tabExport: ['Raport', 'Report', 'Звіт'],
    exportTitle: ['Raport dla kontroli sanitarnej', 'Report for the inspection', 'Звіт для санітарної інспекції'],
    exportDescription: [
      'Jeden plik PDF ze wszystkimi rejestrami lokalu.',
      'One PDF file with all registers of the branch.',
      'Один PDF-файл з усіма реєстрами філії.',
    ],
    reportPeriod: ['Okres raportu', 'Period of the report', 'Період звіту'],
    endsBeforeBegin: [
      'Wybierz dzień, który nie jest przed początkiem okresu.',
      'Choose a day that is not before the period begins.',
      'Виберіть день, який не раніше початку періоду.',
    ],
    lastWeek: ['Tydzień', 'Week', 'Тиждень'],
    lastMonth: ['Miesiąc', 'Month', 'Місяць'],
    lastQuarter: ['Kwartał', 'Quarter', 'Квартал'],
    temperatureReport: ['Rejestr temperatur', 'Temperatures', 'Реєстр температур'],
    deliveryReport: ['Kontrola dostaw', 'Deliveries', 'Контроль поставок'],
    cleanlinessReport: ['Rejestr czystości', 'Cleanliness', 'Реєстр чистоти'],
    thermalReport: ['Obróbka termiczna', 'Heat treatment', 'Термічна обробка'],
    coolingReport: ['Schładzanie', 'Cooling', 'Охолодження'],
    wasteReport: ['Rejestr odpadów', 'Waste', 'Реєстр відходів'],
    dddReport: ['Kontrola szkodników (DDD)', 'Pest control', 'Контроль шкідників'],
    fullReport: ['Pełny raport HACCP', 'Full HACCP report', 'Повний звіт HACCP'],
    generatedAt: ['Wygenerowano', 'Generated', 'Створено'],
    exportPDF: ['Pobierz raport PDF', 'Download the PDF report', 'Завантажити звіт PDF'],
    downloading: ['Przygotowuję raport', 'Preparing the report', 'Готую звіт'],
    sanepidRequirementsDesc: [
      'Inspektor widzi w nim wpisy po kolei, a przekroczenia pogrubione.',
      'The inspector sees the entries in order, and what was wrong in bold.',
      'Інспектор бачить записи по порядку, а порушення виділено жирним.',
    ],
    reportGenerated: ['Raport pobrany', 'The report is downloaded', 'Звіт завантажено'],
    reportLacks: [
      'W raporcie brakuje: {{registers}}. Spróbuj jeszcze raz, zanim go oddasz.',
      'The report lacks: {{registers}}. Try again before you hand it over.',
      'У звіті бракує: {{registers}}. Спробуйте ще раз, перш ніж його віддати.',
    ],
    paperDeviceType: ['Typ urządzenia', 'Type of device', 'Вид пристрою'],
    paperDeviceName: ['Nazwa urządzenia', 'Device', 'Назва пристрою'],
    notRead: ['Nie wczytano', 'Not loaded', 'Не завантажено'],
  },
} satisfies RoomTexts
