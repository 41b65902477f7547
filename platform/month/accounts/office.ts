/*
 * Compares what the month left outside the till with the books: first bookings, checklists, tasks
 * and trainings, then repairs, fuel, complaints, reviews and the sales that a network shares. Rows
 * whose order says nothing are turned into sorted JSON strings on both sides, so only their
 * content and number count. The second check also asks the server for Google's side of the
 * answers, and the café's owner for the founder's view.
 */
import { groszy, sum } from '../books'
import { given } from '../person'
import { things } from '../rooms/assets'
import type { Server } from '../server'
import type { World } from '../world'

/** The same whatever order they came in. */
const inOrder = (entries: Iterable<unknown>): string[] =>
  Array.from(entries, (entry) => JSON.stringify(entry)).toSorted((one, other) => (one < other ? -1 : 1))

/** Bookings, tasks, checklists and trainings, in the lists that say what became of them. */
export async function checkDuties({ company, books }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const own = company.organization
  const bookings = await given(client.from('pos_table_reservations').select(['status']).eq('organization_id', own))
  books.compare('bookings', inOrder(books.bookings.values()), inOrder(bookings.map(({ status }) => status)))

  const lists = await given(client.from('checklist_instances').select(['status']).eq('organization_id', own))
  const finished = lists.filter(({ status }) => status === 'completed').length
  // the list of today waits for the evening
  const [all, done] = [books.checklists.length, books.checklists.filter(Boolean).length]
  // One list more than the books have is expected, and it must not be finished: 30 evenings of
  // which 28 were ticked to the end give [31, 28].
  books.compare('checklists: all, finished', [all + 1, done], [lists.length, finished])

  const page = { p_organization_id: own, p_limit: 100, p_offset: 0, p_search: null, p_branch_id: null }
  const listed = async (p_is_archived: boolean) =>
    (await given(client.call('get_organization_tasks_paginated', { ...page, p_is_archived })))
      .map(({ task_id }) => task_id)
      .toSorted()
  // Picks the ids in one state and sorts them as the product's are sorted above, so that the two
  // lists can be compared directly.
  const tasks = (isDone: boolean) =>
    [...books.tasks].flatMap(([id, state]) => (state === isDone ? [id] : [])).toSorted()
  books.compare('tasks: open, done', [tasks(false), tasks(true)], [await listed(false), await listed(true)])
  const upcoming = await given(client.call('get_upcoming_tasks', { p_organization_id: own }))
  // The home page shows five at most: 7 open tasks expect 5, and 3 expect 3.
  books.compare('tasks on the home page', Math.min(5, tasks(false).length), upcoming.length)

  // The participants of the first training are compared with everybody in the books, so all
  // entries there must belong to that one training. Without any, the function ends here, and a
  // check added below would be skipped too.
  const [trained] = books.trained.values()
  if (!trained) return
  const people = await given(
    client.call('get_training_participants', {
      p_training_id: trained.training,
      p_branch_id: null,
      p_status: null,
      p_limit: 50,
      p_offset: 0,
    }),
  )
  books.compare(
    'who has learned what',
    inOrder(Array.from(books.trained, ([name, { status, score }]) => [name, status, score])),
    inOrder(people.map(({ full_name, status, score }) => [full_name, status, score])),
  )
}

/** What oven and van have cost, what guests complained of, and what the network's founder sees of the bakery. */
export async function checkSurroundings(
  { server, company, cafe, books, tills }: World<Server>,
  first: string,
  last: string,
) {
  const { client } = await company.owner.comesIn()
  const repairs = client.from('equipment_repairs').select(['cost', 'status']).eq('equipment_id', things.oven)
  const costs = (await given(repairs)).map(({ cost }) => groszy(cost))
  books.compare('repairs of the oven', inOrder(books.repairs), inOrder(costs))
  const fuel = await given(client.call('get_vehicle_costs', { p_vehicle_id: things.van }))
  // Each row is rounded to groszy before adding, so fractions of złoty do not pile up in the sum.
  books.compare('fuel of the van', books.fuel, sum(fuel.map(({ total }) => groszy(total))))

  const complaints = await given(client.from('review_collection_responses').select(['rating']))
  const ratings = complaints.map(({ rating }) => rating)
  books.compare('complaints of guests', inOrder(books.complaints), inOrder(ratings))

  const [stated] = await given(client.call('get_google_reviews_stats', { p_org_id: company.organization }))
  const { total_reviews, average_rating, reviews_without_reply } = stated!
  // The average times the number of reviews gives back the sum of stars: 3 reviews averaging 4.67
  // come to 14.01, rounded to 14. The thanked reviews are expected twice, once in the product's
  // statistics and once as answers that the server's Google has received.
  books.compare(
    'reviews at Google: how many, stars, answers, answers that stand there',
    [books.praise.length, sum(books.praise), books.thanked, books.thanked],
    [
      total_reviews,
      Math.round(average_rating * total_reviews),
      total_reviews - reviews_without_reply,
      server.google.answered(),
    ],
  )

  // Only the market branch is compared, without voided receipts, and the books' side is not
  // narrowed to the days asked for. The receipts must therefore all lie between first and last.
  const sold = books.receipts.filter(({ branch, voidedOn }) => branch === tills.market.branch.id && !voidedOn)
  const days = { p_date_from: first, p_date_to: last }
  const founder = (await cafe.owner.comesIn()).client
  // Founder and member ask through different calls and clients, yet both must see one row with the
  // same sales and number of orders.
  for (const [who, rows] of [
    ['founder', await given(founder.call('get_franchise_sales_summary', { p_network_id: books.network!.id, ...days }))],
    [
      'member',
      await given(
        client.call('get_franchisee_franchisor_view', { p_membership_id: books.network!.membership, ...days }),
      ),
    ],
  ] as const)
    books.compare(
      `what the ${who} of the network sees of ${tills.market.branch.name}`,
      [[sum(sold.map(({ amount }) => amount)), sold.length]],
      rows.map(({ total_sales, order_count }) => [groszy(total_sales), Number(order_count)]),
    )
}
