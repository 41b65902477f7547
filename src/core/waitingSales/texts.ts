import type { RoomTexts } from '@/core/texts'

export default {
  waitingSales: {
    text: [
      'Na tym urządzeniu czeka niewysłana sprzedaż. Wyśle się, gdy zaloguje się tu ktoś, kto może sprzedawać w tym lokalu.',
      'Sales on this device are not sent yet. They go out once somebody signs in here who may sell in that branch.',
      'На цьому пристрої чекають ненадіслані продажі. Вони надішлються, коли тут увійде хтось, хто може продавати в цій філії.',
    ],
  },
} satisfies RoomTexts
