/*
 * Holds the wording for rewards, each entry in the fixed order Polish, English, Ukrainian. Code
 * reaches an entry by its dotted path, such as loyalty.rewards.costMissing in the reward schema,
 * so a renamed key must be renamed there too. The keys right under loyalty are shared more widely:
 * the rotation pool shows loyalty.on and loyalty.off beside its deals.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Under types and short there is one entry for each of the four values in rewardTypes, so a new
 * reward type needs its words in both. Where a word changes with the number, its forms stand in
 * one string, parted by a bar: Polish has three, as in 1 pełna karta, 3 pełne karty, 5 pełnych
 * kart, and so has Ukrainian, while English has two. The order of the forms matters as much as the
 * order of the languages.
 */
export default {
  loyalty: {
    on: ['Aktywna', 'Active', 'Активна'],
    off: ['Nieaktywna', 'Inactive', 'Неактивна'],
    tooManyPercent: ['Wpisz najwyżej 100%.', 'Enter 100% at most.', 'Введіть щонайбільше 100%.'],
    rewards: {
      none: ['Brak nagród.', 'No rewards.', 'Винагород немає.'],
      addFirst: [
        'Dodaj pierwszą nagrodę dla klientów.',
        'Add the first reward for your guests.',
        'Додайте першу винагороду для клієнтів.',
      ],
      add: ['Dodaj nagrodę', 'Add a reward', 'Додати винагороду'],
      new: ['Nowa nagroda', 'New reward', 'Нова винагорода'],
      edit: ['Edytuj nagrodę', 'Edit the reward', 'Редагувати винагороду'],
      delete: ['Usuń nagrodę', 'Delete the reward', 'Видалити винагороду'],
      askDelete: ['Usunąć nagrodę?', 'Delete the reward?', 'Видалити винагороду?'],
      added: ['Nagroda dodana', 'Reward added', 'Винагороду додано'],
      changed: ['Nagroda zaktualizowana', 'Reward updated', 'Винагороду оновлено'],
      deleted: ['Nagroda usunięta', 'Reward deleted', 'Винагороду видалено'],
      name: ['Nazwa nagrody', 'Name of the reward', 'Назва винагороди'],
      nameSuch: ['np. Darmowa kawa, 10% rabatu', 'e.g. Free coffee, 10% off', 'напр. Безкоштовна кава, знижка 10%'],
      description: ['Opis (opcjonalnie)', 'Description (optional)', 'Опис (необов’язково)'],
      descriptionSuch: [
        'Opis nagrody widoczny dla klienta',
        'What the guest reads about it',
        'Опис винагороди, який бачить клієнт',
      ],
      type: ['Typ nagrody', 'Type of reward', 'Тип винагороди'],
      types: {
        free_item: ['Darmowy produkt', 'Free product', 'Безкоштовний продукт'],
        discount_percent: ['Rabat procentowy', 'Discount in percent', 'Знижка у відсотках'],
        discount_fixed: ['Rabat kwotowy', 'Discount in złoty', 'Знижка сумою'],
        custom: ['Inna nagroda', 'Another reward', 'Інша винагорода'],
      },
      short: {
        free_item: ['Darmowy produkt', 'Free product', 'Безкоштовний продукт'],
        discount_percent: ['Rabat %', 'Discount %', 'Знижка %'],
        discount_fixed: ['Rabat zł', 'Discount zł', 'Знижка zł'],
        custom: ['Inna', 'Other', 'Інша'],
      },
      value: ['Wartość', 'Value', 'Вартість'],
      valueOfItem: [
        'Cena produktu. Tyle kasa odejmie od rachunku.',
        'The product’s price. The till takes this off the bill.',
        'Ціна продукту. Стільки каса відніме від рахунку.',
      ],
      valueMissing: [
        'Wpisz, ile nagroda odejmuje od rachunku.',
        'Enter what the reward takes off the bill.',
        'Введіть, скільки винагорода віднімає від рахунку.',
      ],
      costCards: ['Koszt (pełne karty)', 'Cost (full cards)', 'Вартість (повні картки)'],
      costPoints: ['Koszt (punkty)', 'Cost (points)', 'Вартість (бали)'],
      costMissing: [
        'Wpisz, ile punktów kosztuje nagroda.',
        'Enter how many points the reward costs.',
        'Введіть, скільки балів коштує винагорода.',
      ],
      cost: ['Koszt', 'Cost', 'Вартість'],
      state: ['Stan', 'Status', 'Стан'],
      fullCards: [
        'pełna karta|pełne karty|pełnych kart',
        'full card|full cards',
        'повна картка|повні картки|повних карток',
      ],
      points: ['pkt', 'pts', 'б.'],
    },
  },
} satisfies RoomTexts
