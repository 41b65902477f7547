/*
 * Labels of the button that offers a newer version, in Polish, English and Ukrainian order.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `VersionButton` builds its keys from its kind, as in `version.${kind}.hint`, so `web` and
 * `native` must both carry `title`, `action` and `hint`.
 */
export default {
  version: {
    web: {
      title: ['Nowa wersja dostępna', 'New version available', 'Доступна нова версія'],
      action: ['Odśwież', 'Refresh', 'Оновити'],
      hint: [
        'Kliknij, aby odświeżyć stronę z najnowszą wersją',
        'Click to refresh the page with the latest version',
        'Натисніть, щоб оновити сторінку до найновішої версії',
      ],
    },
    native: {
      title: ['Nowa wersja aplikacji', 'New version of the app', 'Нова версія застосунку'],
      action: ['Zainstaluj', 'Install', 'Встановити'],
      hint: [
        'Kliknij, aby pobrać i zainstalować najnowszą wersję',
        'Click to download and install the latest version',
        'Натисніть, щоб завантажити та встановити найновішу версію',
      ],
    },
  },
} satisfies RoomTexts
