// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * The empty export above makes this a module, so the block adds to the schema's interfaces by
 * declaration merging instead of declaring that module anew. serverFunctions.ts adds to the same
 * schema in the same way.
 */
declare module '@/core/client/schema' {
  interface Tables {
    customer_display_config: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        is_enabled: boolean
        idle_mode: "logo" | "slideshow" | "slideshow_info"
        slide_duration_seconds: number
        greeting_text: string | null
        company_info_hours: string | null
        company_info_social: string | null
        company_info_promotions: string | null
        thank_you_text: string | null
        thank_you_duration_seconds: number | null
        idle_timeout_seconds: number
        background_theme: "indigo" | "emerald" | "purple" | "rose" | "amber" | "slate" | "custom" | null
        custom_bg_color: string | null
        custom_text_color: string | null
        /**
         * useSecondScreen tries a renewed address first, then logo_signed_url, then logo_url
         * itself. An empty logo_signed_url is passed over like null.
         */
        logo_url: string | null
        logo_signed_url: string | null
        logo_signed_url_expires_at: string | null
      }
      secret: {
        /**
         * Stands apart from row, so a type built from row alone does not carry it.
         */
        broadcast_secret: string | null
      }
      filled: 'id' | 'is_enabled' | 'idle_mode' | 'slide_duration_seconds' | 'idle_timeout_seconds'
      /**
       * never is the empty union: no column is named for adding or for changing.
       */
      closed: { add: never; change: never }
      relations: Relations.customer_display_config
    }
    customer_display_media: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        config_id: string
        media_type: "image" | "video"
        media_url: string
        signed_url: string | null
        signed_url_expires_at: string | null
        display_order: number
        /**
         * Null and 0 both leave a slide without a time of its own, as useSecondScreen turns either
         * into null; 12 comes through as 12 seconds.
         */
        duration_override_seconds: number | null
      }
      secret: unknown
      filled: 'id' | 'branch_id' | 'display_order'
      closed: { add: 'branch_id'; change: 'branch_id' }
      relations: Relations.customer_display_media
    }
    pos_floor_plans: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        name: string
        floor_number: number
        width: number
        height: number
        background_image_url: string | null
        is_active: boolean
        display_order: number
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'floor_number' | 'width' | 'height' | 'is_active' | 'display_order' | 'updated_at'
      closed: { add: never; change: never }
      relations: Relations.pos_floor_plans
    }
    pos_table_reservations: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        table_id: string | null
        customer_name: string
        customer_phone: string | null
        customer_email: string | null
        party_size: number
        /**
         * Date and time are separate strings without a zone. The backend test writes both by
         * Warsaw's clock and expects tables to be kept by it.
         */
        reservation_date: string
        reservation_time: string
        duration_minutes: number
        notes: string | null
        contractor_id: string | null
        created_by: string | null
        /**
         * The table follows this in the backend test: seated makes it occupied, while completed,
         * cancelled and no_show let it go, to free or to the next booking that is near enough.
         */
        status: "pending" | "confirmed" | "seated" | "completed" | "cancelled" | "no_show"
        created_at: string
        updated_at: string
      }
      secret: unknown
      /**
       * Columns that an insert may leave to the database. The booking in
       * reservedTables.backend.test.ts names none of these five, but it does name the other
       * columns that cannot be null.
       */
      filled: 'id' | 'duration_minutes' | 'status' | 'created_at' | 'updated_at'
      closed: { add: 'created_by'; change: 'created_by' }
      relations: Relations.pos_table_reservations
    }
    pos_tables: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        floor_plan_id: string
        table_number: string
        name: string | null
        seats: number
        shape: "rectangle" | "square" | "circle" | "oval"
        position_x: number
        /**
         * reorder_pos_tables stores a negative position as 0: the service test sends -5 here and
         * reads 0 back.
         */
        position_y: number
        width: number
        height: number
        rotation: number
        is_active: boolean
        /**
         * TABLE_STATUS_CONFIG in statuses.ts must have a key for each of these values, so a new
         * one fails the type check there until it gets an entry. The service test expects dirty
         * once the last open bill is paid and served, but free after a cancelled order.
         */
        status: "free" | "occupied" | "reserved" | "dirty" | "blocked"
        /**
         * The bill to which the table leads now. When it is closed and another open bill is left
         * at the table, the service test finds that one here; with free and dirty it expects null.
         */
        current_order_id: string | null
        updated_at: string
        reserved_for: string | null
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'seats' | 'shape' | 'position_x' | 'position_y' | 'width' | 'height' | 'rotation' | 'is_active' | 'status' | 'updated_at'
      closed: { add: 'reserved_for'; change: 'reserved_for' }
      relations: Relations.pos_tables
    }
  }
  // Each interface lists where one table leads, and a link can go by several names: for a display
  // setup, branch_id, customer_display_config_branch_id_fkey and branches all lead to the same one
  // branch. One stands for a single row at the other end, Many for a list.
  namespace Relations {
    interface branches {
      /**
       * One from this side, too: a branch has a single display setup, while its floor plans,
       * tables and bookings are Many.
       */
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
    // The row has a branch_id, but no link to branches is listed here; the listed way there goes
    // through customer_display_config.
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
    // The link goes by its foreign key alone, without a plain pos_tables. Orders carry a table_id
    // as well, as the service test writes, so a bare table name would not tell which of the two is
    // meant. pos_tables has no plain pos_orders either.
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
      created_by: One<'profiles'>
      pos_table_reservations_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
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
    interface profiles {
      pos_table_reservations_created_by_fkey: Many<'pos_table_reservations'>
      pos_table_reservations: Many<'pos_table_reservations'>
    }
  }
  // What the database functions take and give back: result is one value, rows a list of them. By
  // its type every argument may be null, but only those with a question mark may be left out.
  // Shaped points by name to a shape such as those in serverFunctions.ts; a name with a dot, like
  // reorder_pos_tables.p_tables, belongs to an argument.
  interface Procedures {
    cancel_table_order: { args: { p_table_id: string | null; p_order_id?: string | null }; result: null }
    check_reservation_overlap: { args: { p_table_id: string | null; p_reservation_date: string | null; p_reservation_time: string | null; p_duration_minutes: number | null; p_exclude_id?: string | null }; result: boolean }
    get_coming_reservations: { args: { p_branch_id: string | null }; rows: Tables['pos_table_reservations'] }
    /**
     * Null is an answer, too: useSecondScreen reports isOff for it and reads no files, while
     * undefined, before any answer has come, does not count as off.
     */
    get_customer_display: { args: { p_branch_id: string | null; p_secret: string | null }; result: Shaped<'get_customer_display'> | null }
    get_customer_display_orders: { args: { p_branch_id: string | null }; result: Shaped<'get_customer_display_orders'> }
    get_display_secret: { args: { p_branch_id: string | null }; result: string }
    get_kitchen_orders: { args: { p_branch_id: string | null }; result: Shaped<'get_kitchen_orders'> }
    get_my_display_branch_employees: { args: { p_branch_id: string | null }; rows: Rows<{ id: string; name: string }> }
    get_my_display_branches: { args: { p_organization_id: string | null }; rows: Rows<{ id: string; name: string }> }
    get_my_display_organizations: { args: {  }; rows: Rows<{ id: string; name: string }> }
    mark_kitchen_order_ready: { args: { p_order_id: string | null; p_organization_id: string | null; p_item_ids?: string[] | null }; result: Shaped<'mark_kitchen_order_ready'> }
    reorder_display_media: { args: { p_media_ids: string[] | null }; result: null }
    reorder_pos_floor_plans: { args: { p_floor_plans: Shaped<'reorder_pos_floor_plans.p_floor_plans'> | null; p_organization_id: string | null }; result: null }
    reorder_pos_tables: { args: { p_tables: Shaped<'reorder_pos_tables.p_tables'> | null; p_organization_id: string | null }; result: null }
    serve_pos_order: { args: { p_order_id: string | null; p_sections?: number[] | null }; result: Shaped<'serve_pos_order'> }
    toggle_kitchen_item_prepared: { args: { p_item_id: string | null; p_is_prepared: boolean | null; p_organization_id: string | null }; result: Shaped<'toggle_kitchen_item_prepared'> }
  }
}
