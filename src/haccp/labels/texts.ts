/*
 * Holds the words of the device label, each in Polish, English and Ukrainian, in that order. The
 * first two appear in the dialog, while scanForKelmora is drawn into the picture and stays on
 * labels already printed.
 */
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
  },
} satisfies RoomTexts
