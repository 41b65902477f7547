/*
 * Checks the two promises of the menu editing code: a typed price becomes both tidy text and an
 * exact amount, and a menu that is read, edited and written keeps what the editor does not show.
 */
import { expect, it } from 'vitest'
import { newItem, priceText, readMenus, withLabel, withPrice, writeMenus } from './menus'

// Each row gives what is typed, what is then shown and the amount stored. In '1.2.3' the second
// dot is dropped, which leaves 1.23, so 1 unit and 230,000,000 nanos.
it.each([
  ['12,50 zł', '12,50', { currencyCode: 'PLN', units: '12', nanos: 500_000_000 }],
  ['1.2.3', '1.23', { currencyCode: 'PLN', units: '1', nanos: 230_000_000 }],
  [',5', ',5', { currencyCode: 'PLN', units: '0', nanos: 500_000_000 }],
  ['', '', undefined],
])('takes a price typed as "%s"', (typed, shown, price) => {
  // Starts from a price of 7, so the row with empty input proves that the old price is removed.
  const item = withPrice(newItem({ attributes: { price: { units: '7' } } }), typed, 'PLN')
  expect([priceText(item), item.given.attributes?.price]).toEqual([shown, price])
})

it('sends back what was read with the changes, without what has no name', () => {
  const menu = {
    labels: [{ displayName: 'Menu' }, { displayName: 'Меню', languageCode: 'uk' }],
    cuisines: ['PIZZA'],
    sections: [
      {
        labels: [{ displayName: 'Pizze' }],
        items: [
          { labels: [{ displayName: 'Margherita' }], attributes: { spiciness: 'MILD', price: { units: '30' } } },
          { displayName: { text: 'Diavola' }, description: { text: 'Ostra' }, price: { units: '40' } },
          { labels: [{ displayName: ' ' }], attributes: { price: { units: '5' } } },
        ],
      },
      { labels: [{ displayName: 'Puste' }], items: [{}] },
    ],
  }
  const [read] = readMenus([menu])
  // The renamed label gains 'pl' as its language, while the Ukrainian one stays. 'Puste' falls
  // away because its only dish has no name.
  expect(writeMenus([withLabel(read!, { displayName: 'Karta' })])).toEqual([
    {
      ...menu,
      labels: [{ displayName: 'Karta', languageCode: 'pl' }, menu.labels[1]],
      sections: [
        {
          ...menu.sections[0],
          items: [
            menu.sections[0]!.items[0],
            {
              labels: [{ displayName: 'Diavola', description: 'Ostra', languageCode: 'pl' }],
              attributes: { price: { units: '40' } },
            },
          ],
        },
      ],
    },
  ])
})
