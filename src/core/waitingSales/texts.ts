/*
 * The banner text that `WaitingSales` shows while this device is marked as having unsent sales, in
 * Polish, English and Ukrainian order.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  waitingSales: {
    text: [
      'Na tym urządzeniu czeka niewysłana sprzedaż. Wyśle się, gdy zaloguje się tu ktoś, kto może sprzedawać w tym lokalu.',
      'Some sales on this device haven’t been sent. They will go out when somebody allowed to sell in that branch signs in here.',
      'На цьому пристрої чекають ненадіслані продажі. Вони надішлються, коли тут увійде хтось, хто може продавати в цій філії.',
    ],
  },
} satisfies RoomTexts
