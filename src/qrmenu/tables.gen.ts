// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
declare module '@/core/client/schema' {
  interface Tables {
    qr_menu_configs: {
      row: {
        id: string
        branch_id: string | null
        organization_id: string
        is_active: boolean | null
        orders_enabled: boolean | null
        require_table_for_order: boolean | null
        auto_send_to_kitchen: boolean | null
        order_notes_enabled: boolean | null
        show_product_images: boolean | null
        show_product_descriptions: boolean | null
        show_product_videos: boolean | null
        show_allergens: boolean | null
        show_prices: boolean | null
        visible_category_ids: string[] | null
        restaurant_name: string | null
        restaurant_description: string | null
        logo_url: string | null
        cover_image_url: string | null
        primary_color: string | null
        secondary_color: string | null
        background_color: string | null
        opening_hours: Shaped<'qr_menu_configs.opening_hours'> | null
        payment_online_enabled: boolean | null
        payment_at_table_enabled: boolean | null
        require_payment_before_kitchen: boolean | null
        payment_provider: "autopay" | "montonio" | null
        autopay_service_id: string | null
        autopay_shared_key: string | null
        autopay_test_mode: boolean | null
        montonio_access_key: string | null
        montonio_secret_key: string | null
        montonio_test_mode: boolean | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.qr_menu_configs
    }
  }
  namespace Relations {
    interface branches {
      qr_menu_configs_branch_id_fkey: One<'qr_menu_configs'>
      qr_menu_configs: One<'qr_menu_configs'>
    }
    interface organizations {
      qr_menu_configs_organization_id_fkey: Many<'qr_menu_configs'>
      qr_menu_configs: Many<'qr_menu_configs'>
    }
    interface qr_menu_configs {
      branch_id: One<'branches'>
      qr_menu_configs_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      qr_menu_configs_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
  }
}
