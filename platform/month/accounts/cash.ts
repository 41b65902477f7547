/*
 * Compares the cash that the books hold for each register with the balances that the product
 * lists. The list is fetched as the owner and brought into one shape, so that the comparison does
 * not depend on which call it came from.
 */
import { type Books, groszy } from '../books'
import { given } from '../person'
import type { World } from '../world'

interface Register {
  register: string
  name: string
  branch_name: string | null
  current_balance: number
}

/** Each drawer and safe holds what was put there. */
export function compareCash(books: Books, where: string, listed: Register[]): void {
  const names = new Map(listed.map(({ register, name, branch_name }) => [register, `${name} of ${branch_name}`]))
  // A register that the books know but the list lacks appears under its id and is held against 0,
  // so it differs unless it is empty.
  books.compareBalances(
    where,
    Array.from(books.cash, ([register, amount]) => [
      names.get(register) ?? `a register not listed, ${register}`,
      amount,
    ]),
    listed.map(({ register, current_balance }) => [names.get(register)!, groszy(current_balance)]),
  )
}

export async function checkCash({ company, books }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const listed = await given(
    client.call('get_organization_cash_registers_paginated', {
      p_organization_id: company.organization,
      p_limit: 100,
      p_offset: 0,
    }),
  )
  compareCash(
    books,
    'cash',
    listed.map(({ cash_register_id, ...told }) => ({ ...told, register: cash_register_id })),
  )
}
