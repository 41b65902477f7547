import type { SampleRoom } from '#backend/sample/sample'

/** Both branches have their menu on; in the first one guests may also pay online, at providers that are played. */
export default {
  after: ['pos/floor'],
  async fill({ insert, organization: organization_id, branches }) {
    const [busy, quiet] = branches
    await insert('qr_menu_configs', [
      {
        organization_id,
        branch_id: busy,
        is_active: true,
        show_allergens: true,
        restaurant_name: 'Piec na Lipowej',
        restaurant_description: 'Pizza z pieca opalanego drewnem, makarony i sałatki',
        primary_color: '#2d6a4f',
        secondary_color: '#d8f3dc',
        payment_online_enabled: true,
        require_payment_before_kitchen: true,
        autopay_service_id: '100001',
        autopay_shared_key: 'sample-shared-key',
        montonio_access_key: 'sample-access-key',
        montonio_secret_key: 'sample-secret-key',
      },
      { organization_id, branch_id: quiet, is_active: true, require_table_for_order: true },
    ])
  },
} satisfies SampleRoom
