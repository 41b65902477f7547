/*
 * Holds the wording of the member list, each entry in the order Polish, English, Ukrainian.
 * Members reads them by path through t; willCome is for a programme without members, noneFound for
 * a search without a result. The profile borrows the labels for phone, email, points, visits and
 * joining day, so a change here shows there too.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  loyalty: {
    members: {
      name: ['Klient', 'Guest', 'Клієнт'],
      noName: ['Bez nazwy', 'No name', 'Без імені'],
      phone: ['Telefon', 'Phone', 'Телефон'],
      email: ['Email', 'Email', 'Email'],
      points: ['Punkty', 'Points', 'Бали'],
      stamps: ['Pieczątki', 'Stamps', 'Штампи'],
      visits: ['Wizyty', 'Visits', 'Візити'],
      joined: ['Dołączył', 'Joined', 'Приєднався'],
      search: [
        'Szukaj po nazwie, telefonie, emailu...',
        'Search by name, phone, email...',
        'Шукати за ім’ям, телефоном, email...',
      ],
      none: ['Brak klientów.', 'No guests.', 'Клієнтів немає.'],
      willCome: [
        'Klienci pojawią się po zarejestrowaniu się w aplikacji.',
        'Guests appear here once they have joined in the app.',
        'Клієнти з’являться, коли зареєструються в застосунку.',
      ],
      noneFound: [
        'Sprawdź pisownię albo wpisz część numeru telefonu.',
        'Check the spelling, or type a part of the phone number.',
        'Перевірте написання або введіть частину номера телефону.',
      ],
    },
  },
} satisfies RoomTexts
