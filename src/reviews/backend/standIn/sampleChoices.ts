/* What Google offers to places in Poland, as far as a restaurant meets it. */

export const categoriesOffered = [
  ['restaurant', 'Restauracja'],
  ['pizza_restaurant', 'Pizzeria'],
  ['italian_restaurant', 'Restauracja włoska'],
  ['neapolitan_restaurant', 'Restauracja neapolitańska'],
  ['pizza_delivery', 'Pizza na telefon'],
  ['cafe', 'Kawiarnia'],
  ['caterer', 'Firma cateringowa'],
  ['wine_bar', 'Winiarnia'],
  ['vegan_restaurant', 'Restauracja wegańska'],
].map(([id, displayName]) => ({
  name: `categories/gcid:${id}`,
  displayName: displayName!,
  ...(id === 'pizza_restaurant' && {
    serviceTypes: [{ serviceTypeId: 'job_type_id:pizza_party', displayName: 'Przyjęcia z pizzą' }],
  }),
}))

/**
 * `parent` holds the attribute's full name, such as `attributes/has_delivery`, and a place's own
 * attributes carry the same text as their `name`. That is how an offered attribute and its value
 * are matched.
 */
const yesNo = (id: string, displayName: string, groupDisplayName: string) => ({
  parent: `attributes/${id}`,
  valueType: 'BOOL',
  displayName,
  groupDisplayName,
})

/**
 * The attributes route returns this list whole for whichever place is asked. `valueMetadata` gives
 * the values a `REPEATED_ENUM` can take, and `makeListing` sets `credit_card` and `nfc` from the
 * payments here. An id or value changed in this list has to be changed there too, since nothing
 * compares the two.
 */
export const attributesOffered = [
  yesNo('has_delivery', 'Dostawa', 'Opcje obsługi'),
  yesNo('has_takeout', 'Na wynos', 'Opcje obsługi'),
  yesNo('serves_dine_in', 'Na miejscu', 'Opcje obsługi'),
  yesNo('has_wheelchair_accessible_entrance', 'Wejście dla osób na wózkach', 'Ułatwienia dostępu'),
  yesNo('has_wheelchair_accessible_restroom', 'Toaleta dla osób na wózkach', 'Ułatwienia dostępu'),
  yesNo('welcomes_children', 'Przyjazne dzieciom', 'Dla kogo'),
  yesNo('has_seating_outdoors', 'Stoliki na zewnątrz', 'Udogodnienia'),
  {
    parent: 'attributes/wi_fi',
    valueType: 'REPEATED_ENUM',
    displayName: 'Wi-Fi',
    groupDisplayName: 'Udogodnienia',
    valueMetadata: [
      { value: 'free_wi_fi', displayName: 'Bezpłatne' },
      { value: 'paid_wi_fi', displayName: 'Płatne' },
    ],
  },
  {
    parent: 'attributes/payments',
    valueType: 'REPEATED_ENUM',
    displayName: 'Płatności',
    groupDisplayName: 'Płatności',
    valueMetadata: [
      { value: 'credit_card', displayName: 'Karty kredytowe' },
      { value: 'nfc', displayName: 'Płatności zbliżeniowe' },
      { value: 'cash', displayName: 'Gotówka' },
    ],
  },
  { parent: 'attributes/url_menu', valueType: 'URL', displayName: 'Link do menu', groupDisplayName: 'Adresy URL' },
  { parent: 'attributes/url_instagram', valueType: 'URL', displayName: 'Instagram', groupDisplayName: 'Adresy URL' },
]

/**
 * Returned as it stands by the metadata route. Adding a link does not check its type against this
 * list, so it informs callers and restricts nothing. `makeListing` uses `DINING_RESERVATION` and
 * `FOOD_DELIVERY` for its links, and those two need an entry here to have a display name.
 */
export const linkTypesOffered = [
  { placeActionType: 'DINING_RESERVATION', displayName: 'Rezerwacja stolika' },
  { placeActionType: 'FOOD_ORDERING', displayName: 'Zamówienie jedzenia' },
  { placeActionType: 'FOOD_DELIVERY', displayName: 'Dostawa jedzenia' },
  { placeActionType: 'FOOD_TAKEOUT', displayName: 'Odbiór jedzenia' },
]
