/*
 * Wording for the table service settings in WaiterTab: the section, its two switches, the name
 * field and the help on rounds. The strings of an entry are Polish, English and Ukrainian in that
 * order. What the English calls a round is a section in the Polish and Ukrainian texts, so the
 * same thing goes by different words.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `how1` to `how5` are the points of the help box, and WaiterTab fixes their order, not this
 * object: `how5` stands first here but is shown last, and then just while automatic sending is on.
 * The other four have to hold with that switch on or off. `mode` and `modeNote` are visible even
 * when table service is off, so they must explain it without the rest. The names in `nameNote` are
 * examples for the reader; the name used for a blank field is a constant in WaiterTab and does not
 * change with the language.
 */
export default {
  posConfig: {
    tables: {
      how5: [
        'Gdy kelner dodaje następną sekcję, poprzednia idzie do kuchni. Ostatnią wysyła sam.',
        'When a waiter adds the next round, the one before goes to the kitchen. He sends the last one himself.',
        'Коли офіціант додає наступну секцію, попередня йде на кухню. Останню він надсилає сам.',
      ],
      title: ['Tryb obsługi stolików', 'Table service', 'Обслуговування столиків'],
      note: [
        'Włącz dodatkowe funkcje dla restauracji z obsługą kelnerską',
        'More for restaurants with waiters',
        'Додаткові функції для ресторанів з офіціантами',
      ],
      mode: ['Tryb stolików', 'Tables', 'Режим столиків'],
      modeNote: [
        'Umożliwia podział zamówień na sekcje/rundy do wydania osobno',
        'Orders can be divided into rounds that are served one by one',
        'Замовлення можна ділити на секції, які подають окремо',
      ],
      autoSend: [
        'Automatyczne wysyłanie do kuchni',
        'Sending to the kitchen automatically',
        'Автоматичне надсилання на кухню',
      ],
      autoSendNote: [
        'Automatycznie wysyłaj sekcje do kuchni po ich zamknięciu',
        'A round goes to the kitchen as soon as it is closed',
        'Секції надсилаються на кухню одразу після закриття',
      ],
      how: ['Jak działają sekcje?', 'How do rounds work?', 'Як працюють секції?'],
      how1: [
        'Każde zamówienie może zawierać wiele sekcji (rund)',
        'An order can have several rounds',
        'Замовлення може мати кілька секцій',
      ],
      how2: [
        'Kelner może dodawać produkty do różnych sekcji',
        'A waiter can add products to any of them',
        'Офіціант може додавати товари до різних секцій',
      ],
      how3: [
        'Sekcje mogą być wysyłane do kuchni razem lub osobno',
        'Rounds go to the kitchen together or one by one',
        'Секції можна надсилати на кухню разом або окремо',
      ],
      how4: [
        'W widoku kuchni zamówienie jest pogrupowane według sekcji',
        'The kitchen sees an order by its rounds',
        'На екрані кухні замовлення згруповане за секціями',
      ],
      name: ['Domyślna nazwa sekcji', 'Usual name of a round', 'Стандартна назва секції'],
      nameNote: [
        'Na przykład „Runda”, „Seria” albo „Kurs”.',
        'For example “Round” or “Course”.',
        'Наприклад «Подача» або «Страва».',
      ],
    },
  },
} satisfies RoomTexts
