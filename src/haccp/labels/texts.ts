import type { RoomTexts } from '@/core/texts'

export default {
  haccp: {
    qrCodeForDevice: ['Etykieta urządzenia', 'Label of the device', 'Етикетка обладнання'],
    qrCodeDesc: [
      'Naklej na urządzeniu. Telefon, który zeskanuje kod, od razu otwiera wpis temperatury.',
      'Stick it on the device. A phone that scans the code opens the entry of its temperature at once.',
      'Наклейте на обладнання. Телефон, що зісканує код, одразу відкриє внесення температури.',
    ],
    scanForKelmora: [
      'Zeskanuj telefonem, aby wpisać temperaturę w Kelmorze',
      'Scan with a phone to enter the temperature in Kelmora',
      'Зіскануйте телефоном, щоб внести температуру в Kelmora',
    ],
    onlyHere: [
      'Ten adres działa tylko na tym komputerze. Najpierw otwórz Kelmorę pod adresem, który zna cała sieć lokalu.',
      'This address works on this computer only. First open Kelmora by an address that the whole network of the branch knows.',
      'Ця адреса працює лише на цьому комп’ютері. Спершу відкрийте Kelmora за адресою, яку знає вся мережа філії.',
    ],
    copyLink: ['Kopiuj link', 'Copy the link', 'Копіювати посилання'],
    linkCopied: ['Link skopiowany', 'The link is copied', 'Посилання скопійовано'],
    downloadQr: ['Pobierz etykietę', 'Download the label', 'Завантажити етикетку'],
  },
} satisfies RoomTexts
