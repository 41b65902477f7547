/*
 * Words for the install card and the iOS steps, each in Polish, English and Ukrainian in that
 * order. `InstallCard` picks the `mobile` or `desktop` branch by device, so both need the same
 * keys, `subtitle` and `text`. `IosSteps` reads the `ios` branch and puts `share`, a symbol and
 * `inBrowser` on one line, which is why `inBrowser` continues a sentence.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The keys below `mobile` and `desktop` are put together at run time, so searching for
 * `install.mobile.text` does not lead to where it is used.
 */
export default {
  install: {
    title: ['Zainstaluj aplikację', 'Install the app', 'Встановіть застосунок'],
    now: ['Zainstaluj teraz', 'Install now', 'Встановити зараз'],
    later: ['Później', 'Later', 'Пізніше'],
    mobile: {
      subtitle: ['Szybszy dostęp i lepsze wrażenia', 'Quicker and nicer to use', 'Швидший і зручніший доступ'],
      text: [
        'Zainstaluj aplikację na swoim urządzeniu, aby mieć szybki dostęp i korzystać offline.',
        'Install the app on your device to open it quickly and use it offline.',
        'Встановіть застосунок на свій пристрій, щоб швидко його відкривати й користуватися офлайн.',
      ],
    },
    desktop: {
      subtitle: [
        'Dostęp z pulpitu bez przeglądarki',
        'From the desktop, without the browser',
        'Доступ зі стільниці без браузера',
      ],
      text: [
        'Zainstaluj aplikację na swoim komputerze, aby mieć szybki dostęp bez konieczności otwierania przeglądarki.',
        'Install the app on your computer to open it quickly without the browser.',
        'Встановіть застосунок на комп’ютер, щоб швидко відкривати його без браузера.',
      ],
    },
    ios: {
      intro: ['Aby zainstalować aplikację na iOS:', 'To install the app on iOS:', 'Щоб установити застосунок на iOS:'],
      share: ['Naciśnij przycisk „Udostępnij”', 'Tap the "Share" button', 'Натисніть кнопку «Поділитися»'],
      inBrowser: ['w Safari', 'in Safari', 'у Safari'],
      add: [
        'Przewiń w dół i wybierz „Dodaj do ekranu początkowego”',
        'Scroll down and choose "Add to Home Screen"',
        'Прокрутіть униз і виберіть «На початковий екран»',
      ],
      confirm: ['Naciśnij „Dodaj”', 'Tap "Add"', 'Натисніть «Додати»'],
    },
  },
} satisfies RoomTexts
