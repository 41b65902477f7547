/*
 * Holds the texts for the list of former employees and for the page of one of them, each in
 * Polish, English and Ukrainian in that order. Two have a gap to fill: eraseQuestion takes name
 * and keptUntil takes day. FormerEmployee passes the values under these names, so all three
 * languages must spell them alike.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * blankText and eraseText promise what goes and what stays, so they have to change together with
 * what the backend removes. eraseText is used twice, as the paragraph above the button and inside
 * the question, and must read well in both. Until erasing is due, keptUntil stands in its place on
 * the page.
 */
export default {
  former: {
    title: ['Byli pracownicy', 'Former employees', 'Колишні працівники'],
    back: ['Wróć do byłych pracowników', 'Back to former employees', 'Назад до колишніх працівників'],
    leftOn: ['Odejście', 'Left on', 'Звільнення'],
    none: ['Nikt jeszcze nie odszedł.', 'No former employees yet.', 'Ще ніхто не звільнився.'],
    personal: ['Dane osobowe', 'Personal data', 'Особисті дані'],
    documents: ['Dokumenty', 'Documents', 'Документи'],
    nothingKept: [
      'Nie ma już danych osobowych poza imieniem i nazwiskiem.',
      'No personal data are left except the name.',
      'Особистих даних, крім імені та прізвища, вже немає.',
    ],
    blank: ['Wyczyść dane osobowe', 'Clear personal data', 'Очистити особисті дані'],
    blankQuestion: ['Wyczyścić dane osobowe?', 'Clear the personal data?', 'Очистити особисті дані?'],
    blankText: [
      'PESEL, numer dokumentu, adres, telefon i numer konta znikną na zawsze. Umowy i dokumenty zostaną.',
      'The PESEL, document number, address, phone and bank account will be permanently deleted. Contracts and documents stay.',
      'PESEL, номер документа, адреса, телефон і номер рахунку зникнуть назавжди. Договори й документи залишаться.',
    ],
    blanked: ['Wyczyszczono dane osobowe', 'Personal data cleared', 'Особисті дані очищено'],
    erase: ['Usuń wszystkie dane', 'Delete all data', 'Видалити всі дані'],
    eraseQuestion: ['Usunąć wszystkie dane: {{name}}?', 'Delete all data of {{name}}?', 'Видалити всі дані: {{name}}?'],
    eraseText: [
      'Nazwisko, umowy i dokumenty znikną na zawsze. Sprzedaż i godziny zostaną w raportach bez nazwiska.',
      'The name, contracts and documents will be permanently deleted. Sales and hours stay in the reports without the name.',
      'Прізвище, договори й документи зникнуть назавжди. Продажі й години залишаться у звітах без прізвища.',
    ],
    keptUntil: [
      'Umowy i dokumenty trzeba przechowywać do {{day}}. Potem usuniesz tu resztę danych.',
      'Contracts and documents must be kept until {{day}}. After that you can delete the rest here.',
      'Договори й документи треба зберігати до {{day}}. Потім тут можна буде видалити решту даних.',
    ],
    erased: ['Usunięto wszystkie dane', 'All data deleted', 'Усі дані видалено'],
  },
} satisfies RoomTexts
