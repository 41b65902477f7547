// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
declare module '@/core/client/schema' {
  interface Tables {
    bolt_food_orders: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        bolt_status: "received" | "accepted" | "preparing" | "ready" | "picked_up" | "delivered" | "cancelled" | "rejected" | null
        bolt_order_id: number | null
        bolt_reference_id: string | null
        customer_name: string | null
        delivery_address: string | null
        delivery_instructions: string | null
        order_type: string | null
        total_amount: number | null
        accepted_at: string | null
        created_at: string
        raw_webhook_payload: Shaped<'bolt_food_orders.raw_webhook_payload'> | null
        bolt_credentials_id: string | null
        pos_order_id: string | null
        extended_order_id: string | null
        bolt_placed_at: string | null
        estimated_ready_for_pickup_at: string | null
        actual_pickup_at: string | null
        delivery_fee: number | null
        tip_amount: number | null
        deny_reason: string | null
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.bolt_food_orders
    }
    bolt_food_product_mappings: {
      row: {
        id: string
        bolt_credentials_id: string | null
        bolt_item_key: string | null
        pos_product_id: string | null
        pos_variant_id: string | null
        override_price: number | null
        is_active: boolean | null
        platform_item_name: string | null
        organization_id: string
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.bolt_food_product_mappings
    }
    glovo_orders: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        glovo_status: "dispatched" | "received" | "accepted" | "ready_for_pickup" | "out_for_delivery" | "picked_up_by_customer" | "delivered" | "cancelled" | null
        glovo_order_id: string | null
        glovo_order_code: string | null
        customer_name: string | null
        delivery_address: string | null
        special_requirements: string | null
        order_type: string | null
        total_amount: number | null
        accepted_at: string | null
        created_at: string
        raw_webhook_payload: Shaped<'glovo_orders.raw_webhook_payload'> | null
        glovo_credentials_id: string | null
        pos_order_id: string | null
        glovo_placed_at: string | null
        delivery_instructions: string | null
        estimated_ready_for_pickup_at: string | null
        actual_pickup_at: string | null
        delivery_fee: number | null
        tip_amount: number | null
        deny_reason: string | null
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.glovo_orders
    }
    glovo_product_mappings: {
      row: {
        id: string
        glovo_credentials_id: string | null
        glovo_product_id: string | null
        pos_product_id: string | null
        pos_variant_id: string | null
        override_price: number | null
        is_active: boolean | null
        platform_item_name: string | null
        organization_id: string
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.glovo_product_mappings
    }
    hubrise_availability_rule_items: {
      row: {
        id: string
        role: "trigger" | "trigger_on" | "target" | null
        item_id: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.hubrise_availability_rule_items
    }
    hubrise_availability_rules: {
      row: {
        id: string
        name: string | null
        trigger_mode: "all" | "any" | "event" | null
        is_enabled: boolean | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.hubrise_availability_rules
    }
    hubrise_catalog_addon_groups: {
      row: {
        id: string
        hubrise_connection_id: string | null
        hubrise_catalog_item_id: string | null
        name: string | null
        min_selections: number | null
        max_selections: number | null
        sort_order: number | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.hubrise_catalog_addon_groups
    }
    hubrise_catalog_addons: {
      row: {
        hubrise_connection_id: string | null
        hubrise_ref: string | null
        pos_variant_addon_id: string | null
        name_override: string | null
        id: string
        price_delivery: number | null
        is_active: boolean | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.hubrise_catalog_addons
    }
    hubrise_catalog_categories: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        hubrise_connection_id: string | null
        name: string | null
        is_delivery_only: boolean | null
        is_active: boolean | null
        sort_order: number | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.hubrise_catalog_categories
    }
    hubrise_catalog_items: {
      row: {
        hubrise_connection_id: string | null
        hubrise_ref: string | null
        pos_product_id: string | null
        pos_variant_id: string | null
        id: string
        item_type: "product" | "variant" | null
        hubrise_category_id: string | null
        export_as_product: boolean | null
        name_override: string | null
        description_override: string | null
        price_delivery: number | null
        platform_prices: Shaped<'hubrise_catalog_items.platform_prices'> | null
        image_url_override: string | null
        hubrise_image_id: string | null
        hubrise_image_synced_url: string | null
        is_active: boolean | null
        sort_order: number | null
        sync_status: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.hubrise_catalog_items
    }
    hubrise_catalog_sets: {
      row: {
        hubrise_connection_id: string | null
        hubrise_ref: string | null
        pos_set_id: string | null
        id: string
        hubrise_category_id: string | null
        name_override: string | null
        price_delivery: number | null
        image_url: string | null
        is_active: boolean | null
        sort_order: number | null
        sync_status: string | null
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'updated_at'
      closed: { add: string; change: string }
      relations: Relations.hubrise_catalog_sets
    }
    hubrise_connections: {
      row: {
        id: string
        branch_id: string | null
        connection_status: "connected" | null
        hubrise_location_name: string | null
        hubrise_location_id: string | null
        active_platforms: Shaped<'hubrise_connections.active_platforms'> | null
        ordering_activated: boolean | null
        busy_mode: boolean | null
        busy_until: string | null
        busy_extra_minutes: number | null
        default_prep_time_minutes: number | null
        opening_hours: Shaped<'hubrise_connections.opening_hours'> | null
        auto_accept_orders: boolean | null
        auto_accept_delay_seconds: number | null
        send_to_kitchen_on_accept: boolean | null
        last_error: string | null
        last_webhook_received_at: string | null
        last_failed_at: string | null
        last_failed_reason: string | null
        callback_url: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.hubrise_connections
    }
    hubrise_delivery_promotions: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        hubrise_connection_id: string | null
        name: string | null
        pricing_effect: "percentage_off" | "price_off" | null
        pricing_value: number | null
        min_order_amount: number | null
        coupon_code: string | null
        day_of_week: string | null
        start_date: string | null
        end_date: string | null
        is_active: boolean | null
        sort_order: number | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.hubrise_delivery_promotions
    }
    hubrise_menu_sync_log: {
      row: {
        id: string
        hubrise_connection_id: string | null
        created_at: string
        started_at: string | null
        completed_at: string | null
        status: string | null
        items_synced: number | null
        duration_ms: number | null
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.hubrise_menu_sync_log
    }
    hubrise_orders: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        hubrise_status: "new" | "received" | "accepted" | "in_preparation" | "awaiting_collection" | "in_delivery" | "completed" | "rejected" | "cancelled" | "delivery_failed" | null
        hubrise_order_id: string | null
        hubrise_ref: string | null
        platform: "uber_eats" | "wolt" | "bolt_food" | "glovo" | "pyszne" | null
        platform_display_id: string | null
        collection_code: string | null
        customer_name: string | null
        delivery_address: string | null
        delivery_postcode: string | null
        delivery_city: string | null
        delivery_notes: string | null
        customer_notes: string | null
        service_type: string | null
        total_amount: number | null
        accepted_at: string | null
        created_at: string
        raw_payload: Shaped<'hubrise_orders.raw_payload'> | null
        hubrise_connection_id: string | null
        pos_order_id: string | null
        platform_placed_at: string | null
        confirmed_time: string | null
        expected_time: string | null
        picked_up_at: string | null
        driver_name: string | null
        driver_phone: string | null
        driver_status: "pending" | "pickup_enroute" | "pickup_approaching" | "pickup_waiting" | "dropoff_enroute" | "dropoff_approaching" | "dropoff_waiting" | "delivered" | "cancelled" | null
        driver_pickup_url: string | null
        delivery_fee: number | null
        tip_amount: number | null
        deny_reason: string | null
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.hubrise_orders
    }
    hubrise_status_log: {
      row: {
        id: string
        hubrise_connection_id: string | null
        action: "paused" | "resumed" | "busy" | "busy_cleared" | null
        performed_by_name: string | null
        reason: string | null
        extra_minutes: number | null
        duration_minutes: number | null
        resume_at: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.hubrise_status_log
    }
    pyszne_orders: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        pyszne_status: "received" | "accepted" | "delivered" | "cancelled" | "rejected" | null
        pyszne_order_id: string | null
        third_party_order_reference: string | null
        customer_first_name: string | null
        customer_last_name: string | null
        delivery_line_one: string | null
        delivery_line_two: string | null
        delivery_city: string | null
        delivery_postcode: string | null
        delivery_notes: string | null
        kitchen_notes: string | null
        order_type: string | null
        total_amount: number | null
        accepted_at: string | null
        created_at: string
        raw_webhook_payload: Shaped<'pyszne_orders.raw_webhook_payload'> | null
        pyszne_credentials_id: string | null
        pos_order_id: string | null
        pyszne_placed_at: string | null
        delivery_instructions: string | null
        estimated_ready_for_pickup_at: string | null
        actual_pickup_at: string | null
        delivery_fee: number | null
        tip_amount: number | null
        deny_reason: string | null
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.pyszne_orders
    }
    pyszne_product_mappings: {
      row: {
        id: string
        pyszne_credentials_id: string | null
        pyszne_product_id: string | null
        pos_product_id: string | null
        pos_variant_id: string | null
        override_price: number | null
        is_active: boolean | null
        platform_item_name: string | null
        organization_id: string
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.pyszne_product_mappings
    }
    uber_eats_orders: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        uber_status: "created" | "received" | "OFFERED" | "accepted" | "production" | "ready" | "picked_up" | "ACCEPTED" | "READY" | "PICKED_UP" | "SCHEDULED" | "EN_ROUTE_TO_PICKUP" | "ARRIVED_AT_PICKUP" | "EN_ROUTE_TO_DROPOFF" | "ARRIVED_AT_DROPOFF" | "delivered" | "denied" | "released" | "cancelled" | "SUCCEEDED" | "FAILED" | "HANDED_OFF" | "DELIVERED" | null
        uber_order_id: string | null
        uber_display_id: string | null
        customer_name: string | null
        delivery_address: string | null
        delivery_instructions: string | null
        order_type: string | null
        total_amount: number | null
        accepted_at: string | null
        created_at: string
        raw_webhook_payload: Shaped<'uber_eats_orders.raw_webhook_payload'> | null
        uber_credentials_id: string | null
        pos_order_id: string | null
        uber_placed_at: string | null
        estimated_ready_for_pickup_at: string | null
        actual_pickup_at: string | null
        delivery_fee: number | null
        tip_amount: number | null
        deny_reason: string | null
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.uber_eats_orders
    }
    uber_eats_product_mappings: {
      row: {
        id: string
        uber_credentials_id: string | null
        uber_item_id: string | null
        pos_product_id: string | null
        pos_variant_id: string | null
        override_price: number | null
        is_active: boolean | null
        platform_item_name: string | null
        organization_id: string
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.uber_eats_product_mappings
    }
    wolt_orders: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        wolt_status: "received" | "fetched" | "acknowledged" | "production" | "ready" | "delivered" | "rejected" | "refunded" | null
        wolt_order_id: string | null
        wolt_display_id: string | null
        customer_name: string | null
        delivery_address: string | null
        delivery_instructions: string | null
        order_type: string | null
        total_amount: number | null
        accepted_at: string | null
        created_at: string
        raw_webhook_payload: Shaped<'wolt_orders.raw_webhook_payload'> | null
        wolt_credentials_id: string | null
        pos_order_id: string | null
        wolt_placed_at: string | null
        estimated_ready_for_pickup_at: string | null
        actual_pickup_at: string | null
        delivery_fee: number | null
        tip_amount: number | null
        deny_reason: string | null
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.wolt_orders
    }
    wolt_product_mappings: {
      row: {
        id: string
        wolt_credentials_id: string | null
        wolt_item_id: string | null
        pos_product_id: string | null
        pos_variant_id: string | null
        override_price: number | null
        is_active: boolean | null
        platform_item_name: string | null
        organization_id: string
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.wolt_product_mappings
    }
  }
  namespace Relations {
    interface bolt_food_orders {
      branch_id: One<'branches'>
      bolt_food_orders_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      bolt_food_orders_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_order_id: One<'pos_orders'>
      bolt_food_orders_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    interface bolt_food_product_mappings {
      organization_id: One<'organizations'>
      bolt_food_product_mappings_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_product_id: One<'pos_products'>
      bolt_food_product_mappings_pos_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      pos_variant_id: One<'pos_product_variants'>
      bolt_food_product_mappings_pos_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
    }
    interface branches {
      bolt_food_orders_branch_id_fkey: Many<'bolt_food_orders'>
      bolt_food_orders: Many<'bolt_food_orders'>
      glovo_orders_branch_id_fkey: Many<'glovo_orders'>
      glovo_orders: Many<'glovo_orders'>
      hubrise_catalog_categories_branch_id_fkey: Many<'hubrise_catalog_categories'>
      hubrise_catalog_categories: Many<'hubrise_catalog_categories'>
      hubrise_connections_branch_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      hubrise_delivery_promotions_branch_id_fkey: Many<'hubrise_delivery_promotions'>
      hubrise_delivery_promotions: Many<'hubrise_delivery_promotions'>
      hubrise_orders_branch_id_fkey: Many<'hubrise_orders'>
      hubrise_orders: Many<'hubrise_orders'>
      pyszne_orders_branch_id_fkey: Many<'pyszne_orders'>
      pyszne_orders: Many<'pyszne_orders'>
      uber_eats_orders_branch_id_fkey: Many<'uber_eats_orders'>
      uber_eats_orders: Many<'uber_eats_orders'>
      wolt_orders_branch_id_fkey: Many<'wolt_orders'>
      wolt_orders: Many<'wolt_orders'>
    }
    interface glovo_orders {
      branch_id: One<'branches'>
      glovo_orders_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      glovo_orders_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_order_id: One<'pos_orders'>
      glovo_orders_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    interface glovo_product_mappings {
      organization_id: One<'organizations'>
      glovo_product_mappings_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_product_id: One<'pos_products'>
      glovo_product_mappings_pos_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      pos_variant_id: One<'pos_product_variants'>
      glovo_product_mappings_pos_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
    }
    interface hubrise_availability_rule_items {
      item_id: One<'hubrise_catalog_items'>
      hubrise_availability_rule_items_item_id_fkey: One<'hubrise_catalog_items'>
      hubrise_catalog_items: One<'hubrise_catalog_items'>
    }
    interface hubrise_availability_rules {
    }
    interface hubrise_catalog_addon_groups {
      hubrise_catalog_item_id: One<'hubrise_catalog_items'>
      hubrise_catalog_addon_groups_hubrise_catalog_item_id_fkey: One<'hubrise_catalog_items'>
      hubrise_catalog_items: One<'hubrise_catalog_items'>
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_catalog_addon_groups_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
    }
    interface hubrise_catalog_addons {
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_catalog_addons_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      pos_variant_addon_id: One<'pos_variant_addons'>
      hubrise_catalog_addons_pos_variant_addon_id_fkey: One<'pos_variant_addons'>
      pos_variant_addons: One<'pos_variant_addons'>
    }
    interface hubrise_catalog_categories {
      branch_id: One<'branches'>
      hubrise_catalog_categories_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_catalog_categories_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      organization_id: One<'organizations'>
      hubrise_catalog_categories_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      hubrise_catalog_items_hubrise_category_id_fkey: Many<'hubrise_catalog_items'>
      hubrise_catalog_items: Many<'hubrise_catalog_items'>
      hubrise_catalog_sets_hubrise_category_id_fkey: Many<'hubrise_catalog_sets'>
      hubrise_catalog_sets: Many<'hubrise_catalog_sets'>
    }
    interface hubrise_catalog_items {
      hubrise_availability_rule_items_item_id_fkey: Many<'hubrise_availability_rule_items'>
      hubrise_availability_rule_items: Many<'hubrise_availability_rule_items'>
      hubrise_catalog_addon_groups_hubrise_catalog_item_id_fkey: Many<'hubrise_catalog_addon_groups'>
      hubrise_catalog_addon_groups: Many<'hubrise_catalog_addon_groups'>
      hubrise_category_id: One<'hubrise_catalog_categories'>
      hubrise_catalog_items_hubrise_category_id_fkey: One<'hubrise_catalog_categories'>
      hubrise_catalog_categories: One<'hubrise_catalog_categories'>
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_catalog_items_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      pos_product_id: One<'pos_products'>
      hubrise_catalog_items_pos_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      pos_variant_id: One<'pos_product_variants'>
      hubrise_catalog_items_pos_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
    }
    interface hubrise_catalog_sets {
      hubrise_category_id: One<'hubrise_catalog_categories'>
      hubrise_catalog_sets_hubrise_category_id_fkey: One<'hubrise_catalog_categories'>
      hubrise_catalog_categories: One<'hubrise_catalog_categories'>
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_catalog_sets_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      pos_set_id: One<'pos_product_sets'>
      hubrise_catalog_sets_pos_set_id_fkey: One<'pos_product_sets'>
      pos_product_sets: One<'pos_product_sets'>
    }
    interface hubrise_connections {
      hubrise_catalog_addon_groups_hubrise_connection_id_fkey: Many<'hubrise_catalog_addon_groups'>
      hubrise_catalog_addon_groups: Many<'hubrise_catalog_addon_groups'>
      hubrise_catalog_addons_hubrise_connection_id_fkey: Many<'hubrise_catalog_addons'>
      hubrise_catalog_addons: Many<'hubrise_catalog_addons'>
      hubrise_catalog_categories_hubrise_connection_id_fkey: Many<'hubrise_catalog_categories'>
      hubrise_catalog_categories: Many<'hubrise_catalog_categories'>
      hubrise_catalog_items_hubrise_connection_id_fkey: Many<'hubrise_catalog_items'>
      hubrise_catalog_items: Many<'hubrise_catalog_items'>
      hubrise_catalog_sets_hubrise_connection_id_fkey: Many<'hubrise_catalog_sets'>
      hubrise_catalog_sets: Many<'hubrise_catalog_sets'>
      branch_id: One<'branches'>
      hubrise_connections_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      hubrise_delivery_promotions_hubrise_connection_id_fkey: Many<'hubrise_delivery_promotions'>
      hubrise_delivery_promotions: Many<'hubrise_delivery_promotions'>
      hubrise_menu_sync_log_hubrise_connection_id_fkey: Many<'hubrise_menu_sync_log'>
      hubrise_menu_sync_log: Many<'hubrise_menu_sync_log'>
      hubrise_orders_hubrise_connection_id_fkey: Many<'hubrise_orders'>
      hubrise_orders: Many<'hubrise_orders'>
      hubrise_status_log_hubrise_connection_id_fkey: Many<'hubrise_status_log'>
      hubrise_status_log: Many<'hubrise_status_log'>
    }
    interface hubrise_delivery_promotions {
      branch_id: One<'branches'>
      hubrise_delivery_promotions_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_delivery_promotions_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      organization_id: One<'organizations'>
      hubrise_delivery_promotions_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface hubrise_menu_sync_log {
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_menu_sync_log_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
    }
    interface hubrise_orders {
      branch_id: One<'branches'>
      hubrise_orders_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_orders_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      organization_id: One<'organizations'>
      hubrise_orders_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_order_id: One<'pos_orders'>
      hubrise_orders_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    interface hubrise_status_log {
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_status_log_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
    }
    interface organizations {
      bolt_food_orders_organization_id_fkey: Many<'bolt_food_orders'>
      bolt_food_orders: Many<'bolt_food_orders'>
      bolt_food_product_mappings_organization_id_fkey: Many<'bolt_food_product_mappings'>
      bolt_food_product_mappings: Many<'bolt_food_product_mappings'>
      glovo_orders_organization_id_fkey: Many<'glovo_orders'>
      glovo_orders: Many<'glovo_orders'>
      glovo_product_mappings_organization_id_fkey: Many<'glovo_product_mappings'>
      glovo_product_mappings: Many<'glovo_product_mappings'>
      hubrise_catalog_categories_organization_id_fkey: Many<'hubrise_catalog_categories'>
      hubrise_catalog_categories: Many<'hubrise_catalog_categories'>
      hubrise_delivery_promotions_organization_id_fkey: Many<'hubrise_delivery_promotions'>
      hubrise_delivery_promotions: Many<'hubrise_delivery_promotions'>
      hubrise_orders_organization_id_fkey: Many<'hubrise_orders'>
      hubrise_orders: Many<'hubrise_orders'>
      pyszne_orders_organization_id_fkey: Many<'pyszne_orders'>
      pyszne_orders: Many<'pyszne_orders'>
      pyszne_product_mappings_organization_id_fkey: Many<'pyszne_product_mappings'>
      pyszne_product_mappings: Many<'pyszne_product_mappings'>
      uber_eats_orders_organization_id_fkey: Many<'uber_eats_orders'>
      uber_eats_orders: Many<'uber_eats_orders'>
      uber_eats_product_mappings_organization_id_fkey: Many<'uber_eats_product_mappings'>
      uber_eats_product_mappings: Many<'uber_eats_product_mappings'>
      wolt_orders_organization_id_fkey: Many<'wolt_orders'>
      wolt_orders: Many<'wolt_orders'>
      wolt_product_mappings_organization_id_fkey: Many<'wolt_product_mappings'>
      wolt_product_mappings: Many<'wolt_product_mappings'>
    }
    interface pos_orders {
      bolt_food_orders_pos_order_id_fkey: Many<'bolt_food_orders'>
      bolt_food_orders: Many<'bolt_food_orders'>
      glovo_orders_pos_order_id_fkey: Many<'glovo_orders'>
      glovo_orders: Many<'glovo_orders'>
      hubrise_orders_pos_order_id_fkey: Many<'hubrise_orders'>
      hubrise_orders: Many<'hubrise_orders'>
      pyszne_orders_pos_order_id_fkey: Many<'pyszne_orders'>
      pyszne_orders: Many<'pyszne_orders'>
      uber_eats_orders_pos_order_id_fkey: Many<'uber_eats_orders'>
      uber_eats_orders: Many<'uber_eats_orders'>
      wolt_orders_pos_order_id_fkey: Many<'wolt_orders'>
      wolt_orders: Many<'wolt_orders'>
    }
    interface pos_product_sets {
      hubrise_catalog_sets_pos_set_id_fkey: Many<'hubrise_catalog_sets'>
      hubrise_catalog_sets: Many<'hubrise_catalog_sets'>
    }
    interface pos_product_variants {
      bolt_food_product_mappings_pos_variant_id_fkey: Many<'bolt_food_product_mappings'>
      bolt_food_product_mappings: Many<'bolt_food_product_mappings'>
      glovo_product_mappings_pos_variant_id_fkey: Many<'glovo_product_mappings'>
      glovo_product_mappings: Many<'glovo_product_mappings'>
      hubrise_catalog_items_pos_variant_id_fkey: Many<'hubrise_catalog_items'>
      hubrise_catalog_items: Many<'hubrise_catalog_items'>
      pyszne_product_mappings_pos_variant_id_fkey: Many<'pyszne_product_mappings'>
      pyszne_product_mappings: Many<'pyszne_product_mappings'>
      uber_eats_product_mappings_pos_variant_id_fkey: Many<'uber_eats_product_mappings'>
      uber_eats_product_mappings: Many<'uber_eats_product_mappings'>
      wolt_product_mappings_pos_variant_id_fkey: Many<'wolt_product_mappings'>
      wolt_product_mappings: Many<'wolt_product_mappings'>
    }
    interface pos_products {
      bolt_food_product_mappings_pos_product_id_fkey: Many<'bolt_food_product_mappings'>
      bolt_food_product_mappings: Many<'bolt_food_product_mappings'>
      glovo_product_mappings_pos_product_id_fkey: Many<'glovo_product_mappings'>
      glovo_product_mappings: Many<'glovo_product_mappings'>
      hubrise_catalog_items_pos_product_id_fkey: Many<'hubrise_catalog_items'>
      hubrise_catalog_items: Many<'hubrise_catalog_items'>
      pyszne_product_mappings_pos_product_id_fkey: Many<'pyszne_product_mappings'>
      pyszne_product_mappings: Many<'pyszne_product_mappings'>
      uber_eats_product_mappings_pos_product_id_fkey: Many<'uber_eats_product_mappings'>
      uber_eats_product_mappings: Many<'uber_eats_product_mappings'>
      wolt_product_mappings_pos_product_id_fkey: Many<'wolt_product_mappings'>
      wolt_product_mappings: Many<'wolt_product_mappings'>
    }
    interface pos_variant_addons {
      hubrise_catalog_addons_pos_variant_addon_id_fkey: Many<'hubrise_catalog_addons'>
      hubrise_catalog_addons: Many<'hubrise_catalog_addons'>
    }
    interface pyszne_orders {
      branch_id: One<'branches'>
      pyszne_orders_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      pyszne_orders_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_order_id: One<'pos_orders'>
      pyszne_orders_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    interface pyszne_product_mappings {
      organization_id: One<'organizations'>
      pyszne_product_mappings_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_product_id: One<'pos_products'>
      pyszne_product_mappings_pos_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      pos_variant_id: One<'pos_product_variants'>
      pyszne_product_mappings_pos_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
    }
    interface uber_eats_orders {
      branch_id: One<'branches'>
      uber_eats_orders_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      uber_eats_orders_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_order_id: One<'pos_orders'>
      uber_eats_orders_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    interface uber_eats_product_mappings {
      organization_id: One<'organizations'>
      uber_eats_product_mappings_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_product_id: One<'pos_products'>
      uber_eats_product_mappings_pos_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      pos_variant_id: One<'pos_product_variants'>
      uber_eats_product_mappings_pos_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
    }
    interface wolt_orders {
      branch_id: One<'branches'>
      wolt_orders_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      wolt_orders_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_order_id: One<'pos_orders'>
      wolt_orders_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    interface wolt_product_mappings {
      organization_id: One<'organizations'>
      wolt_product_mappings_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_product_id: One<'pos_products'>
      wolt_product_mappings_pos_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      pos_variant_id: One<'pos_product_variants'>
      wolt_product_mappings_pos_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
    }
  }
}
