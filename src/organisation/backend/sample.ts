/*
 * Fills a sample with one organization, its owner, two branches and the rows that hang on them.
 * `fill` works from the top down: the account comes first, the organization is opened in its name,
 * and the ids that come back go onto `sample` and into the later rows. For that reason the steps
 * can't change places.
 */
import { addAccount } from '#backend/auth/accounts'
import { hashPassword } from '#backend/auth/secrets'
import type { SampleRoom } from '#backend/sample/sample'

const sampleOwner = 'magda@piec.example'

const company = {
  organization_name: 'Trzy Piece sp. z o.o.',
  nip: '5252248481',
  regon: '015273810',
  address: 'ul. Lipowa 14',
  city: 'Warszawa',
  postal_code: '00-316',
  phone: '+48 22 555 01 14',
}

export default {
  async fill(sample) {
    const { run, insert, people, password } = sample
    const passwordHash = await hashPassword(password)
    const fullName = 'Magda Kowalczyk'
    people.owner = (await addAccount(run, { email: sampleOwner, passwordHash, confirmed: true, fullName }))!
    const [made] = await run<{ id: string }>('select open_organization($1, $2) as id', [people.owner, company])
    sample.organization = made!.id
    await run(`update profiles set position = 'właścicielka' where id = $1`, [people.owner])

    // Finds the branch by its organization alone, so it has to run while there is just one. After
    // the insert below it would rename both.
    const [first] = await run<{ id: string }>(
      `update branches set name = 'Piec na Lipowej', display_order = access.next_place(), latitude = 52.2421, longitude = 21.0225
       where organization_id = $1 returning id`,
      [sample.organization],
    )
    const [second] = await insert('branches', [
      {
        organization_id: sample.organization,
        name: 'Piec na Wodnej',
        address_street: 'ul. Wodna 3',
        address_city: 'Piaseczno',
        address_postal_code: '05-500',
        latitude: 52.0744,
        longitude: 21.0239,
      },
    ])
    sample.branches = [first!.id, second!]
    // Makes seven rows for a branch, in which days 4 and 5 close at 23:30 and the others at 22:00.
    // Two branches give 14 rows.
    const hours = (branch: string) =>
      [0, 1, 2, 3, 4, 5, 6].map((day) => ({
        organization_id: sample.organization,
        branch_id: branch,
        day_of_week: day,
        opening_time: '12:00',
        closing_time: day === 4 || day === 5 ? '23:30' : '22:00',
      }))
    await insert('branch_work_hours', sample.branches.flatMap(hours))
    await insert(
      'branch_nfc_tags',
      sample.branches.map((branch_id, place) => ({
        organization_id: sample.organization,
        branch_id,
        tag_id: `04A23B1${place}`,
        description: 'Przy wejściu od zaplecza',
      })),
    )

    const jobs = ['Kelner', 'Kucharz', 'Pizzer', 'Barman', 'Zmywak']
    const positions = await insert(
      'organization_positions',
      jobs.map((position_name) => ({ organization_id: sample.organization, position_name })),
    )
    // Relies on the ids coming back in the order of `jobs`. The empty place skips 'Barman', for
    // which no staffing is written.
    const [waiter, cook, pizzaiolo, , dishwasher] = positions
    // The place in `people` is the day: [1, 1, 1, 1, 2, 3, 3] asks for 2 on day 4 and 3 on days 5
    // and 6. All rows go to the first branch.
    const needs = (position_id: string | undefined, start_time: string, end_time: string, people: number[]) =>
      people.map((required_staff_count, day_of_week) => ({
        organization_id: sample.organization,
        branch_id: first!.id,
        position_id,
        start_time,
        end_time,
        day_of_week,
        required_staff_count,
      }))
    await insert('branch_staffing_requirements', [
      ...needs(waiter, '12:00', '17:00', [1, 1, 1, 1, 2, 3, 3]),
      ...needs(waiter, '17:00', '23:00', [1, 2, 2, 3, 4, 5, 3]),
      ...needs(cook, '11:00', '23:00', [1, 2, 2, 2, 3, 3, 3]),
      ...needs(pizzaiolo, '11:00', '23:00', [1, 1, 1, 1, 2, 2, 2]),
      ...needs(dishwasher, '14:00', '23:00', [1, 1, 1, 1, 1, 2, 1]),
    ])
  },
} satisfies SampleRoom
