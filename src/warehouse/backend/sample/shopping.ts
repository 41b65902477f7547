/*
 * Writes a sample shopping list for one branch: categories, their items, a note and a note
 * template. Whether an item has an amount decides both its status and its time of change.
 */
import type { Sample } from '#backend/sample/sample'

/** What the cook has written on Saturday evening, with some still to come; a null amount is not filled in. */
const list: Record<string, [name: string, quantity: number | null, comment?: string][]> = {
  'Warzywa i owoce': [
    ['Bazylia doniczka', 10],
    ['Cytryny', 3, 'niewoskowane'],
    ['Pomidory cherry', 0],
    ['Pomidory malinowe', 12, 'dojrzałe, na niedzielę'],
    ['Rukola', null],
    ['Szpinak świeży', 2],
  ],
  'Nabiał i sery': [
    ['Gorgonzola', 2],
    ['Masło 82%', null],
    ['Mleko 3,2%', 24, 'karton 12 szt.'],
    ['Ricotta', null],
  ],
  'Środki chemiczne': [
    ['Płyn do naczyń', 2, 'kanister 5 l'],
    ['Ręczniki papierowe', 6],
    ['Worki 120 l', 10, 'mocne'],
  ],
  'Artykuły biurowe': [
    ['Długopisy', null],
    ['Papier A4', null],
    ['Rolki do terminala', null],
  ],
}

const note = 'W niedzielę hala czynna do 13:00. Pomidory tylko od pana Zenka, miejsce 14. Faktura na Trzy Piece.'

export async function addShoppingList({ insert, organization: organization_id }: Sample, branch_id: string) {
  const place = { organization_id, branch_id }
  // Object.keys keeps the order in which these names are written, so one index serves as the sort
  // order and finds the category's id.
  const names = Object.keys(list)
  const categories = await insert(
    'shopping_list_categories',
    names.map((name, sort_order) => ({ ...place, name, sort_order })),
  )
  const earlier = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString()
  // Only null means not filled in: 0 is an answer and counts as completed. Times run in the order
  // of writing, so the milk, third in the second category, was changed 50 - 10 - 2 = 38 minutes
  // ago. Spacing categories by 10 minutes keeps them from overlapping while none has more than ten
  // items.
  await insert(
    'shopping_list_items',
    names.flatMap((name, place_of_category) =>
      list[name]!.map(([item, quantity, comment = null], sort_order) => ({
        ...place,
        category_id: categories[place_of_category],
        name: item,
        quantity,
        comment,
        sort_order,
        status: quantity === null ? 'pending' : 'completed',
        updated_at: quantity === null ? null : earlier(50 - 10 * place_of_category - sort_order),
      })),
    ),
  )
  await insert('shopping_list_notes', [{ ...place, notes: note }])
  await insert('shopping_list_note_templates', [{ ...place, template_text: 'Faktura na Trzy Piece.' }])
}
