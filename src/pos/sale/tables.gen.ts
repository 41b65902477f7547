// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * The export above makes this file a module, so this block adds to the interfaces of
 * '@/core/client/schema' instead of declaring that module afresh. It exists for the type checker
 * alone: no value is checked against it at run time. Interfaces of the same name merge, and a
 * property repeated in another declaration must have the same type there.
 */
declare module '@/core/client/schema' {
  // Each member stands for one table, and null is spelled out wherever a column may hold it. The
  // unions under filled and closed are made of column names: never is the union of none, while
  // plain string takes in every name. Each column under filled is non-null in its row. The
  // relations entry points to the interface of the same name in the namespace below, so the two
  // names have to change together.
  interface Tables {
    feature_flags: {
      row: {
        key: string
        /**
         * For the order time-outs this text is JSON that parseHealthThresholds reads.
         * {"healthy":500,"degraded":90000} comes out as 2000 and 60000 milliseconds, because both
         * numbers are limited to that range; null or unreadable text is not copied to the device.
         */
        value: string | null
        enabled: boolean
        updated_at: string
      }
      secret: unknown
      filled: 'enabled' | 'updated_at'
      closed: { add: string; change: string }
      relations: Relations.feature_flags
    }
    /**
     * Has no id of its own. The link to branches is typed as One in both directions, so a branch
     * has at most one counter row.
     */
    pos_order_counters: {
      row: {
        branch_id: string
        last_number: number
      }
      secret: unknown
      filled: never
      closed: { add: string; change: string }
      relations: Relations.pos_order_counters
    }
    pos_order_item_addons: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        order_item_id: string
        /**
         * May be null while addon_name may not, so the line keeps a readable name even without a
         * link. Code that follows the link has to expect nothing at its end.
         */
        addon_id: string | null
        addon_name: string
        quantity: number
        unit_price: number
        total_price: number
        /**
         * Two of the permitted numbers are negative, so code that multiplies by this value as a
         * percentage has to treat them apart: 10.00 at -1 would otherwise give a tax of -0.10.
         * Null has to be handled as well, and 0 is a value of its own, so a plain truth test would
         * confuse the two.
         */
        vat_rate: 23 | 8 | 5 | 0 | -1 | -2 | null
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'quantity' | 'unit_price' | 'total_price'
      closed: { add: string; change: string }
      relations: Relations.pos_order_item_addons
    }
    /**
     * Unlike the addons above, these rows carry no vat_rate; the nearest one is on the order item
     * that order_item_id leads to. The packaging link may be null here too, while packaging_name
     * is required.
     */
    pos_order_item_sup_fees: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        order_item_id: string
        sup_packaging_id: string | null
        packaging_name: string
        quantity: number
        unit_price: number
        total_price: number
        include_in_price: boolean
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'quantity' | 'unit_price' | 'total_price' | 'include_in_price'
      closed: { add: string; change: string }
      relations: Relations.pos_order_item_sup_fees
    }
    pos_order_items: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        order_id: string
        /**
         * This link and set_id may both be null, and the type does not say that one of them is
         * set. What a row is sure to have is product_name.
         */
        pos_product_id: string | null
        set_id: string | null
        /**
         * Shaped takes a text that names the place of the JSON: table, dot, column. For functions
         * it is the function, dot, argument, and for a result the function's name alone. Renaming
         * a column therefore changes this key too.
         */
        set_selections: Shaped<'pos_order_items.set_selections'> | null
        variant_id: string | null
        variant_path: string[] | null
        /**
         * One text, whereas variant_path is an array, so the two cannot be matched index by index.
         */
        variant_path_names: string | null
        variant_path_prices: Shaped<'pos_order_items.variant_path_prices'> | null
        product_name: string
        variant_name: string | null
        quantity: number
        weight: number | null
        unit_price: number
        addons_price: number
        total_price: number
        deposit_total: number
        vat_rate: 23 | 8 | 5 | 0 | -1 | -2 | null
        exclude_from_fiscal: boolean
        course_number: number | null
        section_number: number | null
        section_name: string | null
        plate_group: number | null
        notes: string | null
        is_prepared: boolean
        prepared_at: string | null
        /**
         * Payment time is kept for each item; the row of pos_orders has no column of this name.
         * Whether a whole order is paid cannot be read from a single item.
         */
        paid_at: string | null
        created_at: string
        served_at: string | null
        is_fee: boolean
        same_goods_as: string | null
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'quantity' | 'unit_price' | 'addons_price' | 'total_price' | 'deposit_total' | 'exclude_from_fiscal' | 'is_prepared' | 'created_at' | 'is_fee'
      closed: { add: string; change: string }
      relations: Relations.pos_order_items
    }
    pos_order_notices: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        order_id: string
        /**
         * A closed union: a switch over it can be checked for completeness, and a new kind in the
         * SQL reaches the type checker only after the types are made again.
         */
        kind: "paid_twice" | "called_off" | "changed" | "owed_online" | "taken_back"
        amount: number | null
        created_at: string
        settled_at: string | null
        payment: string | null
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'created_at'
      /**
       * Names every column of the row except settled_at. Most other tables here have plain string
       * in this place, which makes no such exception.
       */
      closed: { add: string; change: 'id' | 'organization_id' | 'branch_id' | 'order_id' | 'kind' | 'amount' | 'created_at' | 'payment' }
      relations: Relations.pos_order_notices
    }
    pos_order_payments: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        order_id: string
        /**
         * Null is allowed, so totals grouped by shift need a place for payments that belong to
         * none.
         */
        shift_id: string | null
        payment_method: string
        amount: number
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.pos_order_payments
    }
    pos_order_receipts: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        order_id: string
        /**
         * Plain ids in an array, with no entry for them under Relations.pos_order_receipts. The
         * items have to be matched by hand, for example against the pos_order_items of the same
         * order.
         */
        item_ids: string[]
        amount: number
        payments: Shaped<'pos_order_receipts.payments'>
        sale_key: string | null
        receipt_number: string | null
        fiscal_number: string | null
        taken_by: string | null
        taken_at: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.pos_order_receipts
    }
    /**
     * Ties an idempotency key of a branch to the order it led to, together with a fingerprint, the
     * item ids and the amount. There is no id column, so a row is looked up by its other columns.
     * Both branch_id and order_id are typed as Many from the far side: one order may have several
     * requests.
     */
    pos_order_requests: {
      row: {
        branch_id: string
        idempotency_key: string
        order_id: string
        fingerprint: string
        item_ids: string[]
        amount: number
        created_at: string
      }
      secret: unknown
      filled: 'amount' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.pos_order_requests
    }
    pos_orders: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        order_number: number
        /**
         * Both "completed" and "paid" are possible values, so a test for one of them does not
         * cover the other.
         */
        status: "open" | "pending" | "completed" | "paid" | "cancelled"
        source: string | null
        created_by: string | null
        shift_id: string | null
        terminal_id: string | null
        table_id: string | null
        created_at: string
        updated_at: string
        subtotal: number
        total_amount: number
        total_amount_net: number | null
        tax_amount: number | null
        deposit_total: number
        /**
         * Null stands for no type, and discount_value may be null as well, but discount_amount is
         * always a number. Sums can therefore use the amount without looking at the type first.
         */
        discount_type: "percentage" | "fixed" | "final_price" | null
        discount_name: string | null
        discount_value: number | null
        discount_amount: number
        discount_note: string | null
        payment_method: string
        /**
         * JSON on the order itself and possibly null, apart from the rows of pos_order_payments,
         * which hang on the order through order_id.
         */
        payments: Shaped<'pos_orders.payments'> | null
        receipt_number: string | null
        fiscal_number: string | null
        contractor_id: string | null
        contractor_nip: string | null
        contractor_name: string | null
        customer_nip: string | null
        kitchen_status: "pending" | "preparing" | "in_progress" | "ready" | "delivered" | null
        sent_to_kitchen_at: string | null
        ready_at: string | null
        ready_sections: number[] | null
        locator_number: string | null
        notes: string | null
        external_order_id: string | null
        external_display_id: string | null
        customer_name: string | null
        customer_phone: string | null
        delivery_type: string | null
        delivery_address: string | null
        delivery_instructions: string | null
        is_voided: boolean
        voided_at: string | null
        voided_by: string | null
        void_reason: string | null
        void_photo_url: string | null
        deviations: Shaped<'pos_orders.deviations'> | null
        rebooked_at: string | null
        rebooked_by: string | null
        rebooked_from: string | null
      }
      secret: unknown
      filled: 'id' | 'status' | 'created_at' | 'updated_at' | 'subtotal' | 'total_amount' | 'deposit_total' | 'discount_amount' | 'payment_method' | 'is_voided'
      /**
       * Unlike the plain string under add, this is a list with gaps. Among the columns it leaves
       * out are status, total_amount, payment_method, kitchen_status, notes and those for voiding,
       * while ready_at and payments are in it. A new column in the row does not join the list by
       * itself.
       */
      closed: { add: string; change: 'id' | 'organization_id' | 'branch_id' | 'order_number' | 'created_by' | 'shift_id' | 'terminal_id' | 'table_id' | 'created_at' | 'subtotal' | 'total_amount_net' | 'tax_amount' | 'deposit_total' | 'discount_type' | 'discount_name' | 'discount_value' | 'discount_amount' | 'discount_note' | 'payments' | 'receipt_number' | 'fiscal_number' | 'contractor_id' | 'contractor_nip' | 'contractor_name' | 'customer_nip' | 'ready_at' | 'deviations' | 'rebooked_at' | 'rebooked_by' | 'rebooked_from' }
      relations: Relations.pos_orders
    }
    /**
     * Has neither an id nor a created_at; held_until is the only time in the row, and it is text,
     * so it has to be parsed before it is compared with a Date. From pos_orders the link is Many,
     * so code must not count on a single hold for an order.
     */
    pos_payment_holds: {
      row: {
        order_id: string
        session_id: string
        item_ids: string[]
        held_until: string
      }
      secret: unknown
      filled: never
      closed: { add: string; change: string }
      relations: Relations.pos_payment_holds
    }
    pos_price_changes: {
      row: {
        subject: string
        changed_at: string
      }
      secret: unknown
      filled: 'changed_at'
      closed: { add: string; change: string }
      relations: Relations.pos_price_changes
    }
  }
  // Holds the links between tables, each under several names. The side with the foreign key lists
  // the column, the constraint and the other table, as in order_id, pos_order_items_order_id_fkey
  // and pos_orders, all of type One. The far side has the constraint and the table, usually as
  // Many. Tables without a row above, such as branches, appear here just with their links to those
  // that have one.
  namespace Relations {
    interface branches {
      pos_order_counters_branch_id_fkey: One<'pos_order_counters'>
      pos_order_counters: One<'pos_order_counters'>
      pos_order_requests_branch_id_fkey: Many<'pos_order_requests'>
      pos_order_requests: Many<'pos_order_requests'>
      pos_orders_branch_id_fkey: Many<'pos_orders'>
      pos_orders: Many<'pos_orders'>
    }
    interface contractors {
      pos_orders_contractor_id_fkey: Many<'pos_orders'>
      pos_orders: Many<'pos_orders'>
    }
    // Empty because the table has no links here, but it must exist: the relations entry of
    // feature_flags refers to it.
    interface feature_flags {
    }
    interface organizations {
      pos_orders_organization_id_fkey: Many<'pos_orders'>
      pos_orders: Many<'pos_orders'>
    }
    interface pos_cashier_shifts {
      pos_order_payments_shift_id_fkey: Many<'pos_order_payments'>
      pos_order_payments: Many<'pos_order_payments'>
      pos_orders_shift_id_fkey: Many<'pos_orders'>
      pos_orders: Many<'pos_orders'>
    }
    interface pos_order_counters {
      branch_id: One<'branches'>
      pos_order_counters_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
    }
    interface pos_order_item_addons {
      addon_id: One<'pos_variant_addons'>
      pos_order_item_addons_addon_id_fkey: One<'pos_variant_addons'>
      pos_variant_addons: One<'pos_variant_addons'>
      order_item_id: One<'pos_order_items'>
      pos_order_item_addons_order_item_id_fkey: One<'pos_order_items'>
      pos_order_items: One<'pos_order_items'>
    }
    interface pos_order_item_sup_fees {
      order_item_id: One<'pos_order_items'>
      pos_order_item_sup_fees_order_item_id_fkey: One<'pos_order_items'>
      pos_order_items: One<'pos_order_items'>
      sup_packaging_id: One<'pos_sup_packaging_types'>
      pos_order_item_sup_fees_sup_packaging_id_fkey: One<'pos_sup_packaging_types'>
      pos_sup_packaging_types: One<'pos_sup_packaging_types'>
    }
    // organization_id and branch_id are columns of the row but have no link here. From an item,
    // the way to its branch runs through pos_orders.
    interface pos_order_items {
      pos_order_item_addons_order_item_id_fkey: Many<'pos_order_item_addons'>
      pos_order_item_addons: Many<'pos_order_item_addons'>
      pos_order_item_sup_fees_order_item_id_fkey: Many<'pos_order_item_sup_fees'>
      pos_order_item_sup_fees: Many<'pos_order_item_sup_fees'>
      order_id: One<'pos_orders'>
      pos_order_items_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
      pos_product_id: One<'pos_products'>
      pos_order_items_pos_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      set_id: One<'pos_product_sets'>
      pos_order_items_set_id_fkey: One<'pos_product_sets'>
      pos_product_sets: One<'pos_product_sets'>
      variant_id: One<'pos_product_variants'>
      pos_order_items_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
    }
    interface pos_order_notices {
      order_id: One<'pos_orders'>
      pos_order_notices_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    interface pos_order_payments {
      order_id: One<'pos_orders'>
      pos_order_payments_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
      shift_id: One<'pos_cashier_shifts'>
      pos_order_payments_shift_id_fkey: One<'pos_cashier_shifts'>
      pos_cashier_shifts: One<'pos_cashier_shifts'>
    }
    interface pos_order_receipts {
      order_id: One<'pos_orders'>
      pos_order_receipts_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    interface pos_order_requests {
      branch_id: One<'branches'>
      pos_order_requests_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      order_id: One<'pos_orders'>
      pos_order_requests_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    interface pos_orders {
      pos_order_items_order_id_fkey: Many<'pos_order_items'>
      pos_order_items: Many<'pos_order_items'>
      pos_order_notices_order_id_fkey: Many<'pos_order_notices'>
      pos_order_notices: Many<'pos_order_notices'>
      pos_order_payments_order_id_fkey: Many<'pos_order_payments'>
      pos_order_payments: Many<'pos_order_payments'>
      pos_order_receipts_order_id_fkey: Many<'pos_order_receipts'>
      pos_order_receipts: Many<'pos_order_receipts'>
      pos_order_requests_order_id_fkey: Many<'pos_order_requests'>
      pos_order_requests: Many<'pos_order_requests'>
      branch_id: One<'branches'>
      pos_orders_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      contractor_id: One<'contractors'>
      pos_orders_contractor_id_fkey: One<'contractors'>
      contractors: One<'contractors'>
      /**
       * The only link to profiles from this table, so the plain name profiles means whoever
       * created the order. voided_by and rebooked_by have no link here and give bare ids.
       */
      created_by: One<'profiles'>
      pos_orders_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      pos_orders_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      shift_id: One<'pos_cashier_shifts'>
      pos_orders_shift_id_fkey: One<'pos_cashier_shifts'>
      pos_cashier_shifts: One<'pos_cashier_shifts'>
      /**
       * The exception to the three names: there is no plain pos_tables entry here, and pos_tables
       * below lists no plain pos_orders either. The link has to be named by its column or its
       * constraint.
       */
      table_id: One<'pos_tables'>
      pos_orders_table_id_fkey: One<'pos_tables'>
      terminal_id: One<'pos_terminals'>
      pos_orders_terminal_id_fkey: One<'pos_terminals'>
      pos_terminals: One<'pos_terminals'>
      pos_payment_holds_order_id_fkey: Many<'pos_payment_holds'>
      pos_payment_holds: Many<'pos_payment_holds'>
    }
    interface pos_payment_holds {
      order_id: One<'pos_orders'>
      pos_payment_holds_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    interface pos_price_changes {
    }
    interface pos_product_sets {
      pos_order_items_set_id_fkey: Many<'pos_order_items'>
      pos_order_items: Many<'pos_order_items'>
    }
    interface pos_product_variants {
      pos_order_items_variant_id_fkey: Many<'pos_order_items'>
      pos_order_items: Many<'pos_order_items'>
    }
    interface pos_products {
      pos_order_items_pos_product_id_fkey: Many<'pos_order_items'>
      pos_order_items: Many<'pos_order_items'>
    }
    interface pos_sup_packaging_types {
      pos_order_item_sup_fees_sup_packaging_id_fkey: Many<'pos_order_item_sup_fees'>
      pos_order_item_sup_fees: Many<'pos_order_item_sup_fees'>
    }
    interface pos_tables {
      pos_orders_table_id_fkey: Many<'pos_orders'>
    }
    interface pos_terminals {
      pos_orders_terminal_id_fkey: Many<'pos_orders'>
      pos_orders: Many<'pos_orders'>
    }
    interface pos_variant_addons {
      pos_order_item_addons_addon_id_fkey: Many<'pos_order_item_addons'>
      pos_order_item_addons: Many<'pos_order_item_addons'>
    }
    interface profiles {
      pos_orders_created_by_fkey: Many<'pos_orders'>
      pos_orders: Many<'pos_orders'>
    }
  }
  // The database functions with their named arguments. A question mark means that the argument may
  // be left out; the others have to be passed, though each of them accepts null. So the types do
  // not stop a call with a null branch or order. A function gives either one result or, under
  // rows, a list of records.
  interface Procedures {
    answer_receipt: { args: { p_order_id: string | null; p_receipt_id: string | null; p_receipt_number: string | null; p_fiscal_number?: string | null }; result: null }
    /**
     * Only the branch and the items must be passed. The time for this call comes from
     * getOrderTimeoutMs: 10 seconds when the device has no thresholds, otherwise between 2 and 60.
     * Running out of time does not tell whether the order was stored, which is why a repeated call
     * needs the same p_idempotency_key to be recognisable as the same request.
     */
    create_pos_order: { args: { p_branch_id: string | null; p_items: Shaped<'create_pos_order.p_items'> | null; p_payment_method?: string | null; p_discount_id?: string | null; p_discount_note?: string | null; p_table_id?: string | null; p_terminal_id?: string | null; p_contractor_id?: string | null; p_contractor_nip?: string | null; p_contractor_name?: string | null; p_status?: string | null; p_existing_order_id?: string | null; p_is_partial_payment?: boolean | null; p_idempotency_key?: string | null; p_payments?: Shaped<'create_pos_order.p_payments'> | null; p_shift_id?: string | null; p_loyalty_membership_id?: string | null; p_loyalty_redemption_id?: string | null; p_loyalty_coupon_id?: string | null; p_total_amount?: number | null; p_sold_at?: string | null; p_details?: Shaped<'create_pos_order.p_details'> | null; p_cashier_id?: string | null; p_seconds_ago?: number | null }; result: Shaped<'create_pos_order'> }
    forget_guest_phone: { args: { p_organization_id: string | null; p_phone: string | null }; result: number }
    /**
     * The result may be null, unlike that of the other functions with a shaped result, so a caller
     * has to deal with finding no state. All three arguments must be named, even when the order id
     * or the key is null.
     */
    get_bill_state: { args: { p_branch_id: string | null; p_idempotency_key: string | null; p_order_id: string | null }; result: Shaped<'get_bill_state'> | null }
    get_delivery_dashboard: { args: { p_branch_id: string | null }; result: Shaped<'get_delivery_dashboard'> }
    /**
     * The only function here that is typed with rows. order_id and receipt_id come together, since
     * one order may have several receipts.
     */
    get_missing_receipts: { args: { p_branch_id: string | null; p_till: string | null }; rows: Rows<{ order_id: string; receipt_id: string; order_number: number; amount: number; payment_method: string; created_at: string; is_busy: boolean; station: string; is_sent: boolean; is_part: boolean }> }
    get_pos_sale_init: { args: { p_branch_id: string | null }; result: Shaped<'get_pos_sale_init'> }
    /**
     * The order is optional here, with the branch and the key required, whereas release_payment
     * takes nothing but an order id.
     */
    hold_payment: { args: { p_branch_id: string | null; p_idempotency_key: string | null; p_order_id?: string | null; p_item_ids?: string[] | null }; result: null }
    release_payment: { args: { p_order_id: string | null }; result: null }
    /**
     * Unlike create_pos_order it requires the table argument and has none for payments, payment
     * method or total.
     */
    save_pos_order_to_kitchen: { args: { p_branch_id: string | null; p_table_id: string | null; p_items: Shaped<'save_pos_order_to_kitchen.p_items'> | null; p_existing_order_id?: string | null; p_terminal_id?: string | null; p_discount_id?: string | null; p_idempotency_key?: string | null; p_shift_id?: string | null; p_details?: Shaped<'save_pos_order_to_kitchen.p_details'> | null }; result: Shaped<'save_pos_order_to_kitchen'> }
    take_back_receipt_answer: { args: { p_order_id: string | null }; result: null }
    /**
     * Leaving out p_receipt_id is allowed, but the till has to be named. The shaped result is
     * needed by the caller, whereas take_back_receipt_answer and answer_receipt return nothing to
     * read.
     */
    take_receipt: { args: { p_order_id: string | null; p_till: string | null; p_receipt_id?: string | null }; result: Shaped<'take_receipt'> }
    update_terminal_printer_connection: { args: { p_terminal_id: string | null; p_ip: string | null; p_port: number | null; p_model: string | null; p_mac?: string | null }; result: null }
  }
}
