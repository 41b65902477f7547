// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
declare module '@/core/client/schema' {
  interface Tables {
    customer_display_config: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        is_enabled: boolean | null
        idle_mode: "logo" | "slideshow" | "slideshow_info" | null
        slide_duration_seconds: number | null
        greeting_text: string | null
        company_info_hours: string | null
        company_info_social: string | null
        company_info_promotions: string | null
        thank_you_text: string | null
        thank_you_duration_seconds: number | null
        idle_timeout_seconds: number | null
        background_theme: "indigo" | "emerald" | "purple" | "rose" | "amber" | "slate" | "custom" | null
        custom_bg_color: string | null
        custom_text_color: string | null
        logo_url: string | null
        logo_signed_url: string | null
        logo_signed_url_expires_at: string | null
        broadcast_secret: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.customer_display_config
    }
    customer_display_media: {
      row: {
        id: string
        config_id: string | null
        organization_id: string
        media_type: "image" | "video" | null
        media_url: string | null
        signed_url: string | null
        signed_url_expires_at: string | null
        display_order: number | null
        duration_override_seconds: number | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.customer_display_media
    }
    pos_floor_plans: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        name: string | null
        floor_number: number | null
        width: number | null
        height: number | null
        background_image_url: string | null
        is_active: boolean | null
        display_order: number | null
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'updated_at'
      closed: { add: string; change: string }
      relations: Relations.pos_floor_plans
    }
    pos_table_reservations: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        table_id: string | null
        customer_name: string | null
        customer_phone: string | null
        customer_email: string | null
        party_size: number | null
        reservation_date: string | null
        reservation_time: string | null
        duration_minutes: number | null
        notes: string | null
        contractor_id: string | null
        created_by: string | null
        status: "pending" | "confirmed" | "seated" | "completed" | "cancelled" | "no_show" | null
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'updated_at'
      closed: { add: string; change: string }
      relations: Relations.pos_table_reservations
    }
    pos_tables: {
      row: {
        id: string
        current_order_id: string | null
        status: "free" | "occupied" | "reserved" | "dirty" | "blocked" | null
        organization_id: string
        table_number: string | null
        name: string | null
        seats: number | null
        branch_id: string | null
        floor_plan_id: string | null
        shape: "rectangle" | "square" | "circle" | "oval" | null
        position_x: number | null
        position_y: number | null
        width: number | null
        height: number | null
        rotation: number | null
        is_active: boolean | null
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'updated_at'
      closed: { add: string; change: string }
      relations: Relations.pos_tables
    }
  }
  namespace Relations {
    interface branches {
      customer_display_config_branch_id_fkey: One<'customer_display_config'>
      customer_display_config: One<'customer_display_config'>
      pos_floor_plans_branch_id_fkey: Many<'pos_floor_plans'>
      pos_floor_plans: Many<'pos_floor_plans'>
      pos_table_reservations_branch_id_fkey: Many<'pos_table_reservations'>
      pos_table_reservations: Many<'pos_table_reservations'>
      pos_tables_branch_id_fkey: Many<'pos_tables'>
      pos_tables: Many<'pos_tables'>
    }
    interface contractors {
      pos_table_reservations_contractor_id_fkey: Many<'pos_table_reservations'>
      pos_table_reservations: Many<'pos_table_reservations'>
    }
    interface customer_display_config {
      branch_id: One<'branches'>
      customer_display_config_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      customer_display_config_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      customer_display_media_config_id_fkey: Many<'customer_display_media'>
      customer_display_media: Many<'customer_display_media'>
    }
    interface customer_display_media {
      config_id: One<'customer_display_config'>
      customer_display_media_config_id_fkey: One<'customer_display_config'>
      customer_display_config: One<'customer_display_config'>
      organization_id: One<'organizations'>
      customer_display_media_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface organizations {
      customer_display_config_organization_id_fkey: Many<'customer_display_config'>
      customer_display_config: Many<'customer_display_config'>
      customer_display_media_organization_id_fkey: Many<'customer_display_media'>
      customer_display_media: Many<'customer_display_media'>
      pos_floor_plans_organization_id_fkey: Many<'pos_floor_plans'>
      pos_floor_plans: Many<'pos_floor_plans'>
      pos_table_reservations_organization_id_fkey: Many<'pos_table_reservations'>
      pos_table_reservations: Many<'pos_table_reservations'>
      pos_tables_organization_id_fkey: Many<'pos_tables'>
      pos_tables: Many<'pos_tables'>
    }
    interface pos_floor_plans {
      branch_id: One<'branches'>
      pos_floor_plans_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      pos_floor_plans_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_tables_floor_plan_id_fkey: Many<'pos_tables'>
      pos_tables: Many<'pos_tables'>
    }
    interface pos_orders {
      pos_tables_current_order_id_fkey: Many<'pos_tables'>
    }
    interface pos_table_reservations {
      branch_id: One<'branches'>
      pos_table_reservations_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      contractor_id: One<'contractors'>
      pos_table_reservations_contractor_id_fkey: One<'contractors'>
      contractors: One<'contractors'>
      organization_id: One<'organizations'>
      pos_table_reservations_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      table_id: One<'pos_tables'>
      pos_table_reservations_table_id_fkey: One<'pos_tables'>
      pos_tables: One<'pos_tables'>
    }
    interface pos_tables {
      pos_table_reservations_table_id_fkey: Many<'pos_table_reservations'>
      pos_table_reservations: Many<'pos_table_reservations'>
      branch_id: One<'branches'>
      pos_tables_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      current_order_id: One<'pos_orders'>
      pos_tables_current_order_id_fkey: One<'pos_orders'>
      floor_plan_id: One<'pos_floor_plans'>
      pos_tables_floor_plan_id_fkey: One<'pos_floor_plans'>
      pos_floor_plans: One<'pos_floor_plans'>
      organization_id: One<'organizations'>
      pos_tables_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
  }
}
