/*
 * Holds the wording of the programme form and of the messages after saving it. Each entry lists
 * Polish, English and Ukrainian in that order, and components reach it by its dotted path, such as
 * `loyalty.setup.name`. The order within an entry carries the language, so a swapped pair would
 * show the wrong one without any type error.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Some keys are put together from values in the code: the form asks for
 * `loyalty.setup.types.${value}` and `loyalty.setup.typeNotes.${value}`, so the keys under both
 * must stay 'stamps' and 'points' like the schema's enum. `slugTaken` and `existsAlready` answer a
 * refused save, the first beside the address and the second for the form as a whole.
 * `oldAddressLeads` is appended to the address and a full stop, so it has to read as a sentence of
 * its own. `satisfies` checks the shape but keeps the exact keys in the type.
 */
export default {
  loyalty: {
    programUpdated: ['Program zaktualizowany', 'Program updated', 'Програму оновлено'],
    terms: ['Regulamin', 'Terms', 'Правила'],
    setup: {
      new: ['Nowy program lojalnościowy', 'New loyalty program', 'Нова програма лояльності'],
      edit: ['Edytuj program', 'Edit the program', 'Редагувати програму'],
      save: ['Zapisz zmiany', 'Save the changes', 'Зберегти зміни'],
      created: ['Program lojalnościowy utworzony', 'Loyalty program created', 'Програму лояльності створено'],
      name: ['Nazwa programu', 'Name of the program', 'Назва програми'],
      nameSuch: ['np. Karta Kawowa, Program VIP', 'e.g. Coffee Card, VIP Program', 'напр. Кавова картка, VIP-програма'],
      slug: ['Slug (adres URL)', 'Web address', 'Адреса сторінки'],
      slugTaken: [
        'Ten adres ma już inny program. Dopisz na przykład nazwę miasta.',
        'Another program has this address. Add the name of your town, for example.',
        'Цю адресу вже має інша програма. Додайте, наприклад, назву міста.',
      ],
      existsAlready: [
        'Ktoś utworzył już program w innym oknie. Odśwież stronę.',
        'Somebody has created the program in another window. Reload the page.',
        'Хтось уже створив програму в іншому вікні. Оновіть сторінку.',
      ],
      oldAddressLeads: [
        'Stary adres dalej tu prowadzi, więc wydrukowane kody QR działają.',
        'The old address still leads here, so printed QR codes go on working.',
        'Стара адреса й далі веде сюди, тож надруковані QR-коди працюють.',
      ],
      isActive: ['Program aktywny', 'The program is active', 'Програма активна'],
      type: ['Typ programu', 'Type of program', 'Тип програми'],
      typeStays: [
        'Typu programu nie można zmienić po utworzeniu — istniejące karty i salda punktów klientów mają już ustaloną semantykę.',
        'The type can’t be changed anymore because guests already have cards and points.',
        'Тип програми не можна змінити після створення: картки й бали клієнтів уже рахуються за ним.',
      ],
      types: {
        stamps: ['Pieczątki', 'Stamps', 'Штампи'],
        points: ['Punkty', 'Points', 'Бали'],
      },
      typeNotes: {
        stamps: [
          'Zbieraj pieczątki, odbierz nagrodę',
          'Collect stamps, get a reward',
          'Збирайте штампи, отримайте винагороду',
        ],
        points: ['Naliczaj punkty za zakupy', 'Points for what guests buy', 'Нараховуйте бали за покупки'],
      },
      howManyStamps: ['Ile pieczątek do nagrody?', 'How many stamps for a reward?', 'Скільки штампів до винагороди?'],
      howManyPoints: ['Ile punktów za 1 zł?', 'How many points for 1 zł?', 'Скільки балів за 1 zł?'],
      branches: ['Aktywne lokale', 'Branches that take part', 'Активні філії'],
      branchesNote: [
        'Wybierz, w których lokalach program lojalnościowy jest aktywny. Pieczątki będą nabijane tylko w wybranych lokalach.',
        'Choose where the program runs. Guests collect in these branches only.',
        'Виберіть філії, де діє програма. Штампи нараховуються лише в них.',
      ],
      allBranches: ['Zaznacz wszystkie', 'Choose all', 'Вибрати всі'],
      noBranch: ['Odznacz wszystkie', 'Choose none', 'Зняти всі'],
      chooseBranch: ['Wybierz przynajmniej jeden lokal', 'Choose at least one branch', 'Виберіть принаймні одну філію'],
      termsSuch: [
        'Regulamin programu lojalnościowego (opcjonalnie)',
        'The program’s terms (optional)',
        'Правила програми лояльності (необов’язково)',
      ],
    },
  },
} satisfies RoomTexts
