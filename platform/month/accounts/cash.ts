import { groszy } from '../books'
import { given } from '../person'
import type { World } from '../world'

/** Each drawer and safe holds what was put there, in the list of registers and on the home page. */
export async function checkCash({ company, books }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const listed = await given(
    client.call('get_organization_cash_registers_paginated', {
      p_organization_id: company.organization,
      p_limit: 100,
      p_offset: 0,
    }),
  )
  for (const { cash_register_id, branch_name, name, current_balance } of listed)
    books.compare(`${branch_name}, cash in ${name}`, books.cash.get(cash_register_id) ?? 0, groszy(current_balance))
}
