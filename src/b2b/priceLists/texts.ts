/*
 * Holds the wording of the price list screens in Polish, English and Ukrainian. Components ask for
 * an entry by its path, such as `t('b2b.addProduct')`, and pass values for the names in double
 * braces. Entries with upright bars hold plural forms and are read with `count`, as
 * `productsCount` is in `PriceListProducts`. The texts of the prices folder use the same `b2b`
 * group, and components read from both, so a key should stand in only one of them.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The order of the three strings is fixed, as nothing in an entry says which language it is.
 * Plural forms run from one upwards: Polish has produkt for 1, produkty for 2 and produktów for 5,
 * while English needs two forms. Names in braces must be the same in all three strings and in the
 * call: `servedElsewhere` is given `branch` and `list`. Several of its sentences may be joined by
 * a space, so each needs its own full stop. `satisfies` checks the shape and still keeps the exact
 * keys in the type.
 */
export default {
  b2b: {
    branchCount: ['lokal|lokale|lokali', 'branch|branches', 'філія|філії|філій'],
    backToOrders: ['Wróć do zamówień B2B', 'Back to B2B orders', 'Повернутися до замовлень B2B'],
    noPriceListAccess: [
      'Nie masz uprawnień do zarządzania cennikami sprzedaży B2B.',
      'You have no right to the price lists of B2B sales.',
      'У вас немає прав на керування прайс-листами продажу B2B.',
    ],
    noBuyersDesc: [
      'Zaproś firmę albo włącz zamówienia wewnętrzne. Gdy zaproszenie zostanie przyjęte, przygotujesz tu ceny.',
      'Invite a company or switch on internal orders. Once the invitation is accepted, you write the prices here.',
      'Запросіть компанію або увімкніть внутрішні замовлення. Коли запрошення приймуть, тут ви підготуєте ціни.',
    ],
    selectPartnerToManage: ['Wybierz partnera', 'Choose a partner', 'Виберіть партнера'],
    partner: ['Partner', 'Partner', 'Партнер'],
    allPartners: ['Wszyscy partnerzy', 'All partners', 'Усі партнери'],
    priceList: ['Cennik', 'Price list', 'Прайс-лист'],
    created: ['Utworzony', 'Created', 'Створено'],

    priceListHowTo: ['Jak działają cenniki', 'How price lists work', 'Як працюють прайс-листи'],
    priceListStep1: [
      'Utwórz cennik dla partnera i wybierz lokal, z którego wyjeżdża towar.',
      'Create a price list for the partner and choose the branch that the goods leave from.',
      'Створіть прайс-лист для партнера й виберіть філію, з якої виїжджає товар.',
    ],
    priceListStep2: [
      'Dodaj produkty: wszystkie w cenach sprzedaży albo po jednym. Rabat obniży je wszystkie naraz.',
      'Add products: all at their selling prices, or one by one. A discount lowers all of them at once.',
      'Додайте продукти: усі за цінами продажу або по одному. Знижка зменшить їх усі одразу.',
    ],
    priceListStep3: [
      'Przypisz lokale partnera. Zamawiając, widzą tylko produkty i ceny ze swojego cennika.',
      'Assign the partner’s branches. When they order, they see only the products and prices of their own list.',
      'Призначте філії партнера. Замовляючи, вони бачать лише продукти й ціни зі свого прайс-листа.',
    ],

    createPriceList: ['Nowy cennik', 'New price list', 'Новий прайс-лист'],
    priceListName: ['Nazwa cennika', 'Name of the price list', 'Назва прайс-листа'],
    priceListNameExample: ['np. Ceny dla kawiarni', 'e.g. Prices for cafés', 'напр. Ціни для кав’ярень'],
    create: ['Utwórz cennik', 'Create the price list', 'Створити прайс-лист'],
    renamePriceList: ['Zmień nazwę', 'Rename', 'Перейменувати'],
    deletePriceList: ['Usuń cennik', 'Delete the price list', 'Видалити прайс-лист'],
    confirmDeletePriceList: [
      'Usunąć cennik „{{name}}”?',
      'Delete the price list “{{name}}”?',
      'Видалити прайс-лист «{{name}}»?',
    ],
    deletingPriceListMeans: [
      'Przypisane do niego lokale nie zamówią nic, dopóki nie dostaną innego cennika.',
      'Branches that use it can’t order until they get another price list.',
      'Призначені до нього філії нічого не замовлять, доки не отримають інший прайс-лист.',
    ],
    priceListCreated: ['Cennik utworzony', 'Price list created', 'Прайс-лист створено'],
    priceListRenamed: ['Nazwa zmieniona', 'Name changed', 'Назву змінено'],
    priceListDeleted: ['Cennik usunięty', 'Price list deleted', 'Прайс-лист видалено'],
    noPriceLists: ['Nie ma jeszcze cennika', 'There is no price list yet', 'Прайс-листа ще немає'],
    noPriceListsDesc: [
      'Partner zamówi to, co znajdzie w swoim cenniku.',
      'Partners order from their price list.',
      'Партнер замовить те, що знайде у своєму прайс-листі.',
    ],
    backToPriceLists: ['Wróć do cenników', 'Back to the price lists', 'Повернутися до прайс-листів'],

    defaultSourceBranch: ['Towar wyjeżdża z', 'Goods leave from', 'Товар виїжджає з'],
    defaultSourceBranchDescLong: [
      'Z produktów tego lokalu powstaje cennik. Dotyczy wszystkich cenników partnera.',
      'The price list is made of this branch’s products. It holds for all price lists of the partner.',
      'З продуктів цієї філії складається прайс-лист. Стосується всіх прайс-листів партнера.',
    ],
    selectSourceBranch: ['Wybierz lokal', 'Choose a branch', 'Виберіть філію'],
    selectBranchFirst: [
      'Wybierz lokal, z którego wyjeżdża towar. Potem dodasz jego produkty.',
      'Choose the branch that the goods leave from. Then you can add its products.',
      'Виберіть філію, з якої виїжджає товар. Потім ви додасте її продукти.',
    ],
    nobodyOrdersByIt: [
      'Nikt jeszcze nie widzi tego cennika. Wybierz lokale, które zamawiają po tych cenach.',
      'Nobody sees this price list yet. Choose the branches that order at these prices.',
      'Цей прайс-лист ще ніхто не бачить. Виберіть філії, які замовляють за цими цінами.',
    ],
    defaultBranchSaved: ['Lokal zapisany', 'Branch saved', 'Філію збережено'],
    assignedBranches: ['Kto zamawia po tych cenach', 'Who orders at these prices', 'Хто замовляє за цими цінами'],
    assignedBranchesDesc: [
      'Wybierz lokale partnera, które widzą ten cennik.',
      'Choose the partner’s branches that see this price list.',
      'Виберіть філії партнера, які бачать цей прайс-лист.',
    ],
    servedElsewhere: [
      '{{branch}} zamawia po cenach ze starszego cennika „{{list}}”.',
      '{{branch}} orders at the prices of the older list “{{list}}”.',
      '{{branch}} замовляє за цінами старішого прайс-листа «{{list}}».',
    ],
    noPartnerBranches: ['Partner nie ma lokali', 'The partner has no branches', 'Партнер не має філій'],

    addProduct: ['Dodaj produkt', 'Add a product', 'Додати продукт'],
    selectProduct: ['Wybierz produkt', 'Choose a product', 'Виберіть продукт'],
    packageHelp: [
      'Ile jednostek jest w opakowaniu. Puste: sprzedajesz na sztuki lub wagę.',
      'How many units a package holds. Empty: sold by single units.',
      'Скільки одиниць в упаковці. Порожньо: продається поштучно або на вагу.',
    ],
    loadStandardPriceList: ['Wczytaj ceny sprzedaży', 'Take the selling prices', 'Завантажити ціни продажу'],
    addAllProducts: ['Dodaj wszystkie produkty', 'Add all products', 'Додати всі продукти'],
    copyFromPriceList: [
      'Kopiuj ceny innego partnera',
      'Copy another partner’s prices',
      'Копіювати ціни іншого партнера',
    ],
    moreWays: ['Więcej sposobów', 'More ways', 'Більше способів'],
    productsCount: ['produkt|produkty|produktów', 'product|products', 'продукт|продукти|продуктів'],

    selectSourcePriceList: ['Czyje ceny skopiować', 'Whose prices to copy', 'Чиї ціни скопіювати'],
    matchedCount: ['dopasowanych', 'matched', 'зіставлено'],
    nothingToCopy: [
      'Nie ma tu nic nowego do skopiowania',
      'There is nothing new to copy',
      'Тут немає нічого нового для копіювання',
    ],
    notCopied: ['Bez kopiowania', 'Not copied', 'Без копіювання'],
    alreadyExists: ['Już w cenniku', 'On the list already', 'Вже в прайс-листі'],
    noMatch: ['Brak takiego produktu', 'No such product', 'Немає такого продукту'],
    applySelected: ['Skopiuj wybrane', 'Copy the chosen ones', 'Скопіювати вибрані'],
    copySuccess: ['Skopiowane ceny', 'Prices copied', 'Скопійовано цін'],
  },
} satisfies RoomTexts
