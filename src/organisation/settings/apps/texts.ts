/*
 * Holds the wording of the tab about the application, each entry in the order Polish, English,
 * Ukrainian. The version block serves VersionPart, installed and getApp serve InstallSection, and
 * apk serves the Android rule within it. Components reach an entry by its dotted path, such as
 * settings.apk.newer, so renaming a key here means changing the code that asks for it. Values in
 * double braces are filled in by the caller and need the same name in all three languages.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Some entries depend on how they are called. The names icon, offline, push, nfc, gps and updates
 * under getApp are joined to their path from the gains list, so a search for the full key does not
 * find their use. In newerWeb the placeholder touches the word before it, because VersionPart
 * supplies the space and brackets, or nothing at all. The other version placeholders have the v
 * written in the text and expect a bare number: 2.4.0 becomes v2.4.0. The installed entry under
 * apk needs both version and build, and from expects a date that is already formatted.
 */
export default {
  settings: {
    version: {
      title: ['Wersja aplikacji', 'Version of the app', 'Версія застосунку'],
      text: [
        'Informacje o zainstalowanej wersji Kelmora',
        'About the version of Kelmora that runs here',
        'Інформація про встановлену версію Kelmora',
      ],
      checking: ['Sprawdzanie...', 'Checking...', 'Перевірка...'],
      newest: ['Posiadasz najnowszą wersję', 'You have the newest version', 'У вас найновіша версія'],
      newestText: [
        'Twoja aplikacja jest aktualna — nie wymaga żadnych działań.',
        'The app is up to date. There is nothing to do.',
        'Застосунок актуальний — нічого робити не потрібно.',
      ],
      older: ['Nie posiadasz najnowszej wersji', 'You do not have the newest version', 'У вас не найновіша версія'],
      newerNative: [
        'Dostępna nowsza wersja aplikacji: v{{version}}. Zaktualizuj, aby korzystać z najnowszych funkcji.',
        'A newer version of the app is available: v{{version}}. Update to use the latest features.',
        'Доступна новіша версія застосунку: v{{version}}. Оновіть, щоб мати найновіші функції.',
      ],
      newerWeb: [
        'Dostępna nowsza wersja w przeglądarce{{version}}. Odśwież, aby wczytać najnowszą wersję.',
        'A newer version is available in the browser{{version}}. Refresh to load it.',
        'У браузері доступна новіша версія{{version}}. Оновіть сторінку, щоб її завантажити.',
      ],
      update: ['Zaktualizuj aplikację teraz', 'Update the app now', 'Оновити застосунок зараз'],
      reload: ['Odśwież stronę', 'Refresh the page', 'Оновити сторінку'],
      platform: ['Platforma', 'Platform', 'Платформа'],
      android: ['Android (natywna)', 'Android (native)', 'Android (нативна)'],
      ios: ['iOS (natywna)', 'iOS (native)', 'iOS (нативна)'],
      web: ['Przeglądarka (web)', 'Browser (web)', 'Браузер (web)'],
      version: ['Wersja', 'Version', 'Версія'],
      build: ['Numer buildu', 'Build number', 'Номер збірки'],
      hash: ['Hash buildu', 'Build hash', 'Хеш збірки'],
      builtAt: ['Data wdrożenia', 'Released', 'Дата випуску'],
      look: ['Sprawdź aktualizacje', 'Check for updates', 'Перевірити оновлення'],
      looking: ['Sprawdzanie...', 'Checking...', 'Перевірка...'],
      isNewest: [
        'Masz najnowszą wersję aplikacji',
        'You have the newest version of the app',
        'У вас найновіша версія застосунку',
      ],
      noteNewest: ['Najnowsza wersja', 'Newest version', 'Найновіша версія'],
      noteOlder: ['Jest nowsza wersja', 'There is a newer version', 'Є новіша версія'],
    },
    installed: {
      title: ['Aplikacja zainstalowana', 'The app is installed', 'Застосунок встановлено'],
      text: [
        'Używasz już aplikacji Kelmora jako zainstalowanej aplikacji PWA.',
        'You already use Kelmora as an installed app.',
        'Ви вже користуєтеся Kelmora як установленим застосунком.',
      ],
      gains: [
        'Wszystkie funkcje aplikacji są dostępne — praca offline, powiadomienia push, NFC i GPS.',
        'Everything is there: work without a network, push notifications, NFC and GPS.',
        'Доступні всі функції: робота офлайн, push-сповіщення, NFC і GPS.',
      ],
    },
    getApp: {
      title: ['Pobierz aplikację', 'Get the app', 'Завантажте застосунок'],
      quick: ['Szybka instalacja dostępna!', 'Quick installation', 'Швидке встановлення'],
      quickText: [
        'Zainstaluj wersję PWA prosto z przeglądarki',
        'Installs the app from the browser',
        'Встановлює застосунок із браузера',
      ],
      installing: ['Instalowanie...', 'Installing...', 'Встановлення...'],
      gains: [
        'Co daje zainstalowanie aplikacji?',
        'What does installing the app give you?',
        'Що дає встановлення застосунку?',
      ],
      icon: ['Ikona na ekranie głównym', 'An icon on the home screen', 'Іконка на головному екрані'],
      offline: ['Praca offline', 'Work without a network', 'Робота офлайн'],
      push: ['Powiadomienia push', 'Push notifications', 'Push-сповіщення'],
      nfc: ['Obsługa NFC', 'NFC', 'Підтримка NFC'],
      gps: ['Weryfikacja GPS', 'GPS verification', 'Перевірка GPS'],
      updates: ['Automatyczne aktualizacje', 'Automatic updates', 'Автоматичні оновлення'],
    },
    apk: {
      newest: [
        'Masz najnowszą wersję aplikacji',
        'You have the newest version of the app',
        'У вас найновіша версія застосунку',
      ],
      newer: [
        'Dostępna nowsza wersja: v{{version}}',
        'A newer version is available: v{{version}}',
        'Доступна новіша версія: v{{version}}',
      ],
      installed: [
        'Twoja wersja: v{{version}} (build {{build}})',
        'Your version: v{{version}} (build {{build}})',
        'Ваша версія: v{{version}} (build {{build}})',
      ],
      from: ['Najnowsza wersja z {{date}}', 'Newest version of {{date}}', 'Найновіша версія від {{date}}'],
      get: ['Pobierz aplikację', 'Get the app', 'Завантажити застосунок'],
      getVersion: [
        'Pobierz aplikację (v{{version}})',
        'Get the app (v{{version}})',
        'Завантажити застосунок (v{{version}})',
      ],
      getNewer: [
        'Pobierz nową wersję v{{version}}',
        'Get the new version v{{version}}',
        'Завантажити нову версію v{{version}}',
      ],
      all: ['Zobacz wszystkie wersje →', 'See all versions →', 'Переглянути всі версії →'],
      how: [
        'Po pobraniu otwórz plik APK na urządzeniu i potwierdź instalację. Przy pierwszej instalacji Android poprosi o zezwolenie z nieznanych źródeł.',
        'Open the downloaded APK on the device and confirm the installation. The first time, Android asks you to allow unknown sources.',
        'Відкрийте завантажений файл APK на пристрої та підтвердьте встановлення. Уперше Android попросить дозвіл на невідомі джерела.',
      ],
    },
  },
} satisfies RoomTexts
