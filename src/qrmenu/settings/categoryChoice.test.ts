/*
 * Pins down the order of the category list and what a press does to a choice. Both tests share one
 * small tree, three levels deep.
 */
import { expect, it } from 'vitest'
import { type CategoryChoice, inOrder, type MenuCategory, turn } from './categoryChoice'

const category = (id: string, parent_category_id: string | null, display_order = 0): MenuCategory => ({
  id,
  name: id,
  color: null,
  display_order,
  parent_category_id,
})
/**
 * Wine stands before beer but has the higher display_order. The parent of 'lost' is not in the
 * list, so inOrder drops it, while turn still counts it.
 */
const categories = [
  category('pizza', null),
  category('drinks', null),
  category('wine', 'drinks', 2),
  category('beer', 'drinks', 1),
  category('ale', 'beer'),
  category('lost', 'switched off'),
]

it('lists each category below the one that holds it', () => {
  expect(inOrder(categories).map((entry) => `${entry.level} ${entry.category.id}`)).toEqual([
    '0 pizza',
    '0 drinks',
    '1 beer',
    '2 ale',
    '1 wine',
  ])
})

// The last row ends with six ids, as many as there are categories, yet not with null: the ids must
// match, not their number.
it.each<[now: CategoryChoice, pressed: string, then: CategoryChoice]>([
  [null, 'drinks', ['pizza', 'lost']],
  [['pizza'], 'pizza', null],
  [['pizza'], 'beer', ['pizza', 'beer', 'ale']],
  [['pizza', 'beer', 'ale'], 'beer', ['pizza']],
  [['pizza', 'lost', 'wine'], 'drinks', null],
  [[], 'wine', ['wine']],
  [['pizza', 'off for now'], 'pizza', null],
  [['off for now', 'a', 'b', 'c', 'd'], 'pizza', ['off for now', 'a', 'b', 'c', 'd', 'pizza']],
])('%j and a press on %s give %j', (now, pressed, then) => {
  expect(turn(categories, now, pressed)).toEqual(then)
})
