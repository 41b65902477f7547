// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
declare module '@/core/client/schema' {
  interface Tables {
    loyalty_campaigns: {
      row: {
        id: string
        program_id: string | null
        title: string | null
        body: string | null
        target: "all" | "inactive" | "vip" | "custom" | null
        status: "draft" | "scheduled" | "sent" | "cancelled" | null
        scheduled_at: string | null
        sent_at: string | null
        recipients_count: number | null
        created_by: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.loyalty_campaigns
    }
    loyalty_cards: {
      row: {
        id: string
        membership_id: string | null
        stamps_collected: number | null
        stamps_required: number | null
        status: "active" | "completed" | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.loyalty_cards
    }
    loyalty_coupons: {
      row: {
        id: string
        program_id: string | null
        name: string | null
        code: string | null
        discount_type: "percent" | "fixed" | null
        discount_value: number | null
        min_order_value: number | null
        max_uses: number | null
        times_used: number | null
        valid_from: string | null
        valid_until: string | null
        is_active: boolean | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.loyalty_coupons
    }
    loyalty_customers: {
      row: {
        id: string
        full_name: string | null
        phone: string | null
        email: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.loyalty_customers
    }
    loyalty_deal_rotation_config: {
      row: {
        id: string
        program_id: string | null
        organization_id: string
        is_enabled: boolean | null
        deals_per_day: number | null
        daily_limit_per_customer: number | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.loyalty_deal_rotation_config
    }
    loyalty_deals: {
      row: {
        id: string
        program_id: string | null
        organization_id: string
        title: string | null
        description: string | null
        deal_type: "discount_percent" | "discount_fixed" | "free_item" | "bundle" | null
        value: number | null
        min_order_value: number | null
        max_redemptions_per_customer: number | null
        target: "all" | "new_members" | "vip" | "inactive" | null
        is_app_exclusive: boolean | null
        is_active: boolean | null
        valid_from: string | null
        valid_until: string | null
        display_order: number | null
        product_id: string | null
        variant_id: string | null
        promo_price: number | null
        is_rotation_pool: boolean | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.loyalty_deals
    }
    loyalty_memberships: {
      row: {
        id: string
        program_id: string | null
        customer_id: string | null
        joined_at: string | null
        total_visits: number | null
        points_balance: number | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.loyalty_memberships
    }
    loyalty_program_branches: {
      row: {
        id: string
        program_id: string | null
        branch_id: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.loyalty_program_branches
    }
    loyalty_programs: {
      row: {
        id: string
        organization_id: string
        name: string | null
        type: "stamps" | "points" | null
        slug: string | null
        stamps_required: number | null
        points_per_zloty: number | null
        is_active: boolean | null
        terms_text: string | null
        branding: Shaped<'loyalty_programs.branding'> | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.loyalty_programs
    }
    loyalty_redemptions: {
      row: {
        id: string
        membership_id: string | null
        reward_id: string | null
        code: string | null
        status: "pending" | "used" | null
        redeemed_at: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.loyalty_redemptions
    }
    loyalty_rewards: {
      row: {
        id: string
        program_id: string | null
        name: string | null
        description: string | null
        reward_type: "free_item" | "discount_percent" | "discount_fixed" | "custom" | null
        value: number | null
        stamps_cost: number | null
        points_cost: number | null
        is_active: boolean | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.loyalty_rewards
    }
    loyalty_stamps: {
      row: {
        id: string
        membership_id: string | null
        stamped_at: string | null
        source: "pos_auto" | "manual" | null
        pos_order_id: string | null
        branch_id: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.loyalty_stamps
    }
    white_label_apps: {
      row: {
        organization_id: string
        slug: string | null
        custom_domain: string | null
        is_active: boolean | null
        created_at: string
        id: string
        app_name: string | null
        short_name: string | null
        description: string | null
        icon_url: string | null
        splash_url: string | null
        theme: Shaped<'white_label_apps.theme'> | null
        custom_css: string | null
        layout_variant: "classic" | "cards" | "minimal" | null
        enabled_modules: Shaped<'white_label_apps.enabled_modules'> | null
        loyalty_program_id: string | null
        default_branch_id: string | null
      }
      secret: unknown
      filled: 'created_at' | 'id'
      closed: { add: string; change: string }
      relations: Relations.white_label_apps
    }
  }
  namespace Relations {
    interface branches {
      loyalty_program_branches_branch_id_fkey: Many<'loyalty_program_branches'>
      loyalty_program_branches: Many<'loyalty_program_branches'>
      loyalty_stamps_branch_id_fkey: Many<'loyalty_stamps'>
      loyalty_stamps: Many<'loyalty_stamps'>
      white_label_apps_default_branch_id_fkey: Many<'white_label_apps'>
      white_label_apps: Many<'white_label_apps'>
    }
    interface loyalty_campaigns {
      program_id: One<'loyalty_programs'>
      loyalty_campaigns_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
    }
    interface loyalty_cards {
      membership_id: One<'loyalty_memberships'>
      loyalty_cards_membership_id_fkey: One<'loyalty_memberships'>
      loyalty_memberships: One<'loyalty_memberships'>
    }
    interface loyalty_coupons {
      program_id: One<'loyalty_programs'>
      loyalty_coupons_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
    }
    interface loyalty_customers {
      loyalty_memberships_customer_id_fkey: Many<'loyalty_memberships'>
      loyalty_memberships: Many<'loyalty_memberships'>
    }
    interface loyalty_deal_rotation_config {
      organization_id: One<'organizations'>
      loyalty_deal_rotation_config_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      program_id: One<'loyalty_programs'>
      loyalty_deal_rotation_config_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
    }
    interface loyalty_deals {
      organization_id: One<'organizations'>
      loyalty_deals_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      product_id: One<'pos_products'>
      loyalty_deals_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      program_id: One<'loyalty_programs'>
      loyalty_deals_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
      variant_id: One<'pos_product_variants'>
      loyalty_deals_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
    }
    interface loyalty_memberships {
      loyalty_cards_membership_id_fkey: Many<'loyalty_cards'>
      loyalty_cards: Many<'loyalty_cards'>
      customer_id: One<'loyalty_customers'>
      loyalty_memberships_customer_id_fkey: One<'loyalty_customers'>
      loyalty_customers: One<'loyalty_customers'>
      program_id: One<'loyalty_programs'>
      loyalty_memberships_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
      loyalty_redemptions_membership_id_fkey: Many<'loyalty_redemptions'>
      loyalty_redemptions: Many<'loyalty_redemptions'>
      loyalty_stamps_membership_id_fkey: Many<'loyalty_stamps'>
      loyalty_stamps: Many<'loyalty_stamps'>
    }
    interface loyalty_program_branches {
      branch_id: One<'branches'>
      loyalty_program_branches_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      program_id: One<'loyalty_programs'>
      loyalty_program_branches_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
    }
    interface loyalty_programs {
      loyalty_campaigns_program_id_fkey: Many<'loyalty_campaigns'>
      loyalty_campaigns: Many<'loyalty_campaigns'>
      loyalty_coupons_program_id_fkey: Many<'loyalty_coupons'>
      loyalty_coupons: Many<'loyalty_coupons'>
      loyalty_deal_rotation_config_program_id_fkey: One<'loyalty_deal_rotation_config'>
      loyalty_deal_rotation_config: One<'loyalty_deal_rotation_config'>
      loyalty_deals_program_id_fkey: Many<'loyalty_deals'>
      loyalty_deals: Many<'loyalty_deals'>
      loyalty_memberships_program_id_fkey: Many<'loyalty_memberships'>
      loyalty_memberships: Many<'loyalty_memberships'>
      loyalty_program_branches_program_id_fkey: Many<'loyalty_program_branches'>
      loyalty_program_branches: Many<'loyalty_program_branches'>
      organization_id: One<'organizations'>
      loyalty_programs_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      loyalty_rewards_program_id_fkey: Many<'loyalty_rewards'>
      loyalty_rewards: Many<'loyalty_rewards'>
      white_label_apps_loyalty_program_id_fkey: Many<'white_label_apps'>
      white_label_apps: Many<'white_label_apps'>
    }
    interface loyalty_redemptions {
      membership_id: One<'loyalty_memberships'>
      loyalty_redemptions_membership_id_fkey: One<'loyalty_memberships'>
      loyalty_memberships: One<'loyalty_memberships'>
      reward_id: One<'loyalty_rewards'>
      loyalty_redemptions_reward_id_fkey: One<'loyalty_rewards'>
      loyalty_rewards: One<'loyalty_rewards'>
    }
    interface loyalty_rewards {
      loyalty_redemptions_reward_id_fkey: Many<'loyalty_redemptions'>
      loyalty_redemptions: Many<'loyalty_redemptions'>
      program_id: One<'loyalty_programs'>
      loyalty_rewards_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
    }
    interface loyalty_stamps {
      branch_id: One<'branches'>
      loyalty_stamps_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      membership_id: One<'loyalty_memberships'>
      loyalty_stamps_membership_id_fkey: One<'loyalty_memberships'>
      loyalty_memberships: One<'loyalty_memberships'>
      pos_order_id: One<'pos_orders'>
      loyalty_stamps_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    interface organizations {
      loyalty_deal_rotation_config_organization_id_fkey: Many<'loyalty_deal_rotation_config'>
      loyalty_deal_rotation_config: Many<'loyalty_deal_rotation_config'>
      loyalty_deals_organization_id_fkey: Many<'loyalty_deals'>
      loyalty_deals: Many<'loyalty_deals'>
      loyalty_programs_organization_id_fkey: Many<'loyalty_programs'>
      loyalty_programs: Many<'loyalty_programs'>
      white_label_apps_organization_id_fkey: Many<'white_label_apps'>
      white_label_apps: Many<'white_label_apps'>
    }
    interface pos_orders {
      loyalty_stamps_pos_order_id_fkey: Many<'loyalty_stamps'>
      loyalty_stamps: Many<'loyalty_stamps'>
    }
    interface pos_product_variants {
      loyalty_deals_variant_id_fkey: Many<'loyalty_deals'>
      loyalty_deals: Many<'loyalty_deals'>
    }
    interface pos_products {
      loyalty_deals_product_id_fkey: Many<'loyalty_deals'>
      loyalty_deals: Many<'loyalty_deals'>
    }
    interface white_label_apps {
      default_branch_id: One<'branches'>
      white_label_apps_default_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      loyalty_program_id: One<'loyalty_programs'>
      white_label_apps_loyalty_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
      organization_id: One<'organizations'>
      white_label_apps_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
  }
}
