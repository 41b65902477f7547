/*
 * Holds the words of the label dialog, each in Polish, English and Ukrainian, in that order. The
 * dialog reads them by keys such as `labels.copyLink`, so renaming a key here means changing it
 * there too.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  labels: {
    onlyHere: [
      'Ten adres działa tylko na tym komputerze. Najpierw otwórz Kelmorę pod adresem, który zna cała sieć lokalu.',
      'This address works on this computer only. First open Kelmora by an address that the whole network of the branch knows.',
      'Ця адреса працює лише на цьому комп’ютері. Спершу відкрийте Kelmora за адресою, яку знає вся мережа філії.',
    ],
    copyLink: ['Kopiuj link', 'Copy the link', 'Копіювати посилання'],
    linkCopied: ['Link skopiowany', 'The link is copied', 'Посилання скопійовано'],
    download: ['Pobierz etykietę', 'Download the label', 'Завантажити етикетку'],
  },
} satisfies RoomTexts
