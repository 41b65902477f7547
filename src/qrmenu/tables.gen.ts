// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Adds to the interfaces of the schema module by declaration merging. The empty export above makes
 * this file a module, without which the block would declare that module anew instead of extending
 * it. Nothing here exists at run time.
 */
declare module '@/core/client/schema' {
  interface Tables {
    /**
     * One row for each branch: the save upserts on branch_id, and the relation from branches is
     * One, not Many.
     */
    qr_menu_configs: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        is_active: boolean
        orders_enabled: boolean
        require_table_for_order: boolean
        auto_send_to_kitchen: boolean
        order_notes_enabled: boolean
        show_product_images: boolean
        show_product_descriptions: boolean
        show_product_videos: boolean
        show_allergens: boolean
        show_prices: boolean
        /**
         * By the settings text, choosing no categories means that all active ones are shown, so an
         * empty choice does not hide the menu.
         */
        visible_category_ids: string[] | null
        restaurant_name: string | null
        restaurant_description: string | null
        logo_url: string | null
        cover_image_url: string | null
        primary_color: string
        secondary_color: string
        background_color: string
        /**
         * The column's own type says little about its content, so the shape comes from Shaped
         * under the name of table and column.
         */
        opening_hours: Shaped<'qr_menu_configs.opening_hours'> | null
        payment_online_enabled: boolean
        payment_at_table_enabled: boolean
        require_payment_before_kitchen: boolean
        /**
         * Required even when online payment is off. Both providers keep columns of their own
         * below, so switching from one to the other need not erase the first one's account.
         */
        payment_provider: "autopay" | "montonio"
        autopay_service_id: string | null
        autopay_shared_key: string | null
        autopay_test_mode: boolean
        montonio_access_key: string | null
        montonio_secret_key: string | null
        montonio_test_mode: boolean
      }
      secret: unknown
      /**
       * These are the columns that cannot be null, except organization_id and branch_id. Those two
       * have to come with a new row, and the upsert in useQRMenuConfig adds them itself.
       */
      filled: 'id' | 'is_active' | 'orders_enabled' | 'require_table_for_order' | 'auto_send_to_kitchen' | 'order_notes_enabled' | 'show_product_images' | 'show_product_descriptions' | 'show_product_videos' | 'show_allergens' | 'show_prices' | 'primary_color' | 'secondary_color' | 'background_color' | 'payment_online_enabled' | 'payment_at_table_enabled' | 'require_payment_before_kitchen' | 'payment_provider' | 'autopay_test_mode' | 'montonio_test_mode'
      /**
       * As a type, never is the empty set of names, while string, which the two tables below have
       * here, takes in any name.
       */
      closed: { add: never; change: never }
      relations: Relations.qr_menu_configs
    }
    /**
     * Keeps what the QR menu adds to an order, apart from pos_orders. It has no id: order_id leads
     * to the one order that the row belongs to.
     */
    qr_menu_orders: {
      row: {
        order_id: string
        session_id: string | null
        /**
         * Null is allowed here, unlike in qr_menu_configs, so an order can exist without an online
         * provider.
         */
        payment_provider: "autopay" | "montonio" | null
        payment_status: "pending" | "paid" | "failed"
        payment_reference: string | null
        paid_at: string | null
        created_at: string
        returned_amount: number
      }
      secret: unknown
      filled: 'payment_status' | 'created_at' | 'returned_amount'
      closed: { add: string; change: string }
      relations: Relations.qr_menu_orders
    }
    /**
     * A guest's visit at one branch. The row has token_hash, whereas the procedures below take a
     * p_session_token.
     */
    qr_menu_sessions: {
      row: {
        id: string
        token_hash: string
        branch_id: string
        /**
         * Null for a session that was opened without a table.
         */
        table_id: string | null
        created_at: string
        expires_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at' | 'expires_at'
      closed: { add: string; change: string }
      relations: Relations.qr_menu_sessions
    }
  }
  // One foreign key appears under several names, all with the same target: the constraint, the
  // other table and, on the side that holds the key, the column. So branch_id,
  // qr_menu_configs_branch_id_fkey and branches all lead from a configuration to its branch.
  namespace Relations {
    interface branches {
      qr_menu_configs_branch_id_fkey: One<'qr_menu_configs'>
      qr_menu_configs: One<'qr_menu_configs'>
      qr_menu_sessions_branch_id_fkey: Many<'qr_menu_sessions'>
      qr_menu_sessions: Many<'qr_menu_sessions'>
    }
    interface organizations {
      qr_menu_configs_organization_id_fkey: Many<'qr_menu_configs'>
      qr_menu_configs: Many<'qr_menu_configs'>
    }
    // One, since an order has at most one QR row; the tables and branches have Many sessions.
    interface pos_orders {
      qr_menu_orders_order_id_fkey: One<'qr_menu_orders'>
      qr_menu_orders: One<'qr_menu_orders'>
    }
    interface pos_tables {
      qr_menu_sessions_table_id_fkey: Many<'qr_menu_sessions'>
      qr_menu_sessions: Many<'qr_menu_sessions'>
    }
    interface qr_menu_configs {
      branch_id: One<'branches'>
      qr_menu_configs_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      qr_menu_configs_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // The session is reached as One although session_id may be null, so an order may have no
    // session to follow.
    interface qr_menu_orders {
      order_id: One<'pos_orders'>
      qr_menu_orders_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
      session_id: One<'qr_menu_sessions'>
      qr_menu_orders_session_id_fkey: One<'qr_menu_sessions'>
      qr_menu_sessions: One<'qr_menu_sessions'>
    }
    // Looks both ways: Many to the orders made in the session, One to its branch and its table.
    interface qr_menu_sessions {
      qr_menu_orders_session_id_fkey: Many<'qr_menu_orders'>
      qr_menu_orders: Many<'qr_menu_orders'>
      branch_id: One<'branches'>
      qr_menu_sessions_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      table_id: One<'pos_tables'>
      qr_menu_sessions_table_id_fkey: One<'pos_tables'>
      pos_tables: One<'pos_tables'>
    }
  }
  // An argument with a question mark may be left out; one without it must be named, even if its
  // value is null.
  interface Procedures {
    qr_menu_create_session: { args: { p_branch_id: string | null; p_table_id?: string | null }; result: Shaped<'qr_menu_create_session'> }
    qr_menu_get_menu: { args: { p_branch_id: string | null; p_table_id?: string | null }; result: Shaped<'qr_menu_get_menu'> }
    qr_menu_get_order_status: { args: { p_session_token: string | null }; result: Shaped<'qr_menu_get_order_status'> }
    qr_menu_get_payment_status: { args: { p_session_token: string | null; p_order_id: string | null }; result: Shaped<'qr_menu_get_payment_status'> }
    /**
     * Branch, session token and items must be named; the table, the guest's name, notes, payment
     * method, idempotency key and total may be left out.
     */
    qr_menu_submit_order: { args: { p_branch_id: string | null; p_session_token: string | null; p_items: Shaped<'qr_menu_submit_order.p_items'> | null; p_table_id?: string | null; p_customer_name?: string | null; p_notes?: string | null; p_payment_method?: string | null; p_idempotency_key?: string | null; p_total_amount?: number | null }; result: Shaped<'qr_menu_submit_order'> }
  }
}
