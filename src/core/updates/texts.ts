/*
 * Wording for the notices about a newer application version, on the web and in the native shell. A
 * leaf is an array in the fixed order Polish, English, Ukrainian, so swapping two entries shows
 * people the wrong language.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `satisfies` checks the shape without widening the type of this object. A placeholder such as
 * `{{seconds}}` or `{{version}}` has to keep the same name in the three languages, as it is filled
 * in by name. `updates.later` is what `useReloadIntoNewest` shows when `applyUpdate` comes back
 * with false.
 */
export default {
  updates: {
    title: ['Nowa wersja aplikacji', 'New version of the app', 'Нова версія застосунку'],
    countdown: ['odświeżenie za {{seconds}}s', 'refreshing in {{seconds}}s', 'оновлення через {{seconds}}с'],
    now: ['Odśwież teraz', 'Refresh now', 'Оновити зараз'],
    applying: ['Aktualizuję…', 'Updating…', 'Оновлюємо…'],
    later: [
      'Serwer teraz nie odpowiada. Nowa wersja wczyta się, gdy połączenie wróci.',
      'The server does not answer now. The new version loads once the connection is back.',
      'Сервер зараз не відповідає. Нова версія завантажиться, коли повернеться зв’язок.',
    ],
    native: {
      title: [
        'Dostępna nowa wersja v{{version}}',
        'New version v{{version}} available',
        'Доступна нова версія v{{version}}',
      ],
      current: [
        'Aktualna wersja na Twoim urządzeniu:',
        'The version on your device:',
        'Поточна версія на вашому пристрої:',
      ],
      changes: ['Co nowego:', 'What is new:', 'Що нового:'],
      note: [
        'Po kliknięciu „Pobierz teraz” APK otworzy się w przeglądarce. Po pobraniu otwórz plik, aby zainstalować.',
        'After you press "Download now", the APK opens in the browser. Once it has downloaded, open the file to install it.',
        'Після натискання «Завантажити зараз» APK відкриється в браузері. Після завантаження відкрийте файл, щоб установити його.',
      ],
      later: ['Później', 'Later', 'Пізніше'],
      download: ['Pobierz teraz', 'Download now', 'Завантажити зараз'],
    },
  },
} satisfies RoomTexts
