import type { SampleRoom } from '#backend/sample/sample'

export default {
  after: ['pos/catalog'],
  /** The terminal that "npm run till" brings along. A plain browser does not reach it, and sells without terminals. */
  async fill({ run, insert, organization: organization_id, branches: [branch_id] }) {
    await insert('payment_terminals', [
      {
        organization_id,
        branch_id,
        name: 'Terminal do ćwiczeń',
        provider: 'eservice',
        connection_type: 'lan',
        terminal_model: 'pax_a35',
        terminal_ip: '127.0.0.1',
        terminal_port: 3000,
        cash_register_id: '1',
      },
    ])
    await run('update pos_branch_settings set terminal_payments_enabled = true where branch_id = $1', [branch_id])
  },
} satisfies SampleRoom
