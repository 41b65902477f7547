/*
 * Fills `cash_registers` with a till and a safe for each of the first two branches, so `branches`
 * needs at least two entries.
 */
import type { SampleRoom } from '#backend/sample/sample'

export default {
  after: ['staff/employees'],
  async fill({ insert, organization, branches }) {
    // Curried so that one branch id serves a whole `map`. `Sejf` gets both flags false; `Kasa`,
    // with `is_safe` undefined, gets true. The spread comes last, so a register could override
    // these defaults.
    const inBranch =
      (branch_id: string) => (register: { name: string; is_safe?: boolean; initial_balance: number }) => ({
        organization_id: organization,
        branch_id,
        available_for_pos: !register.is_safe,
        available_for_wages: !register.is_safe,
        ...register,
      })
    await insert('cash_registers', [
      ...[
        { name: 'Kasa przy barze', initial_balance: 300 },
        { name: 'Sejf', is_safe: true, initial_balance: 2400 },
      ].map(inBranch(branches[0])),
      ...[
        { name: 'Kasa', initial_balance: 300 },
        { name: 'Sejf', is_safe: true, initial_balance: 900 },
      ].map(inBranch(branches[1])),
    ])
  },
} satisfies SampleRoom
