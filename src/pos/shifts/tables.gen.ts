// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * The bare export above makes this file a module, and that turns this block into an addition to
 * the schema module rather than a declaration that replaces it. Interfaces of one name merge, so
 * the tables, relations and procedures below join any that are declared there already. Giving an
 * existing property a different type here would be a compile error.
 */
declare module '@/core/client/schema' {
  interface Tables {
    /**
     * Both terminal_user_id and cashier_id lead to a profile, so code that wants a person from
     * this row must say which of the two it means.
     */
    pos_active_cashiers: {
      row: {
        session_id: string
        terminal_user_id: string
        cashier_id: string
        branch_id: string
        /**
         * Moments are typed as text in these rows, so reckoning with them needs parsing first.
         */
        since: string
      }
      secret: unknown
      /**
       * Columns named in filled are ones that row never types as null; that holds for each table
       * here. Where it is never, no column is named.
       */
      filled: 'since'
      /**
       * Plain string takes in each column name, while a union of literals covers just those it
       * spells out. Of the tables here, pos_cashier_shifts narrows change and
       * pos_shift_cash_operations narrows add; the rest leave both wide.
       */
      closed: { add: string; change: string }
      relations: Relations.pos_active_cashiers
    }
    /**
     * What is known at the opening is mostly non-null, and the figures of the closing are
     * nullable. The type does not tie the two halves to the status.
     */
    pos_cashier_shifts: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        user_id: string
        /**
         * A shift may lack a register or a terminal, so following either relation can lead to
         * nothing.
         */
        cash_register_id: string | null
        terminal_id: string | null
        /**
         * Checking for "closed" does not narrow closing_cash or any other column to a number,
         * since this is one flat row and not a union by status. Each nullable figure still needs
         * its own null check.
         */
        status: "open" | "closed" | "verified"
        opened_at: string
        opening_cash: number
        notes_open: string | null
        cash_confirmed_at: string | null
        closed_at: string | null
        /**
         * Here 0 is a figure and null is none. Test for null, not for truthiness, or a drawer
         * counted at 0 reads as one without a count.
         */
        closing_cash: number | null
        expected_cash: number | null
        cash_difference: number | null
        cash_out: number | null
        direct_register_in: number | null
        direct_register_out: number | null
        /**
         * Card, delivery and transfer each take three columns: an amount from outside the orders,
         * a pos_ total and a difference. The type does not say which way the difference is signed.
         */
        terminal_card_amount: number | null
        pos_card_total: number | null
        card_difference: number | null
        declared_delivery_amount: number | null
        pos_delivery_total: number | null
        delivery_difference: number | null
        /**
         * Shaped looks a JSON shape up by its text key. A column's key is the table and the column
         * joined by a dot, so renaming either changes the key too.
         */
        delivery_sales: Shaped<'pos_cashier_shifts.delivery_sales'> | null
        declared_transfer_amount: number | null
        pos_transfer_total: number | null
        transfer_difference: number | null
        notes_close: string | null
        orders_count: number | null
        total_sales: number | null
        /**
         * Sales are split into five kinds here, but the order counts and the voided sums below
         * have four: neither has a column for "other".
         */
        total_cash_sales: number | null
        total_card_sales: number | null
        total_delivery_sales: number | null
        total_transfer_sales: number | null
        total_other_sales: number | null
        cash_orders_count: number | null
        card_orders_count: number | null
        delivery_orders_count: number | null
        transfer_orders_count: number | null
        voided_count: number | null
        voided_amount: number | null
        voided_cash_sales: number | null
        voided_card_sales: number | null
        voided_delivery_sales: number | null
        voided_transfer_sales: number | null
        /**
         * The one column of this row that closed.change below does not name.
         */
        attachments: Shaped<'pos_cashier_shifts.attachments'> | null
        verified_at: string | null
        created_at: string
        corrected_at: string | null
        card_tips: number | null
        card_cashback: number | null
        card_refunds: number | null
      }
      secret: unknown
      filled: 'id' | 'status' | 'opened_at' | 'opening_cash' | 'created_at'
      /**
       * The union under change spells out each column of the row except attachments.
       */
      closed: { add: string; change: 'id' | 'organization_id' | 'branch_id' | 'user_id' | 'cash_register_id' | 'terminal_id' | 'status' | 'opened_at' | 'opening_cash' | 'notes_open' | 'cash_confirmed_at' | 'closed_at' | 'closing_cash' | 'expected_cash' | 'cash_difference' | 'cash_out' | 'direct_register_in' | 'direct_register_out' | 'terminal_card_amount' | 'pos_card_total' | 'card_difference' | 'declared_delivery_amount' | 'pos_delivery_total' | 'delivery_difference' | 'delivery_sales' | 'declared_transfer_amount' | 'pos_transfer_total' | 'transfer_difference' | 'notes_close' | 'orders_count' | 'total_sales' | 'total_cash_sales' | 'total_card_sales' | 'total_delivery_sales' | 'total_transfer_sales' | 'total_other_sales' | 'cash_orders_count' | 'card_orders_count' | 'delivery_orders_count' | 'transfer_orders_count' | 'voided_count' | 'voided_amount' | 'voided_cash_sales' | 'voided_card_sales' | 'voided_delivery_sales' | 'voided_transfer_sales' | 'verified_at' | 'created_at' | 'corrected_at' | 'card_tips' | 'card_cashback' | 'card_refunds' }
      relations: Relations.pos_cashier_shifts
    }
    pos_shift_cash_operations: {
      row: {
        id: string
        organization_id: string
        shift_id: string
        /**
         * The direction of the money is told by this column. The amount is a plain number, and its
         * type promises nothing about the sign.
         */
        operation_type: "cash_in" | "cash_out"
        amount: number
        reason: string | null
        created_by: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      /**
       * For add only created_at is named, unlike the other tables here, where add is any string.
       */
      closed: { add: 'created_at'; change: string }
      relations: Relations.pos_shift_cash_operations
    }
    pos_shift_denominations: {
      row: {
        id: string
        organization_id: string
        shift_id: string
        /**
         * One shift can hold rows of both counts, so a read by shift_id alone may mix the opening
         * with the closing.
         */
        count_type: "opening" | "closing"
        denomination: number
        quantity: number
        /**
         * Kept as a column of its own; the type does not bind it to denomination and quantity, so
         * whoever changes one of the three must mind the others.
         */
        total_value: number
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.pos_shift_denominations
    }
    pos_shift_takings: {
      row: {
        shift_id: string
        /**
         * The value "all" stands in one column with the five separate kinds, so code that adds up
         * a shift's rows has to look at kind first.
         */
        kind: "cash" | "card" | "delivery" | "transfer" | "other" | "all"
        amount: number
        orders_count: number
      }
      secret: unknown
      /**
       * None of the four columns is named, although row types them all as non-null.
       */
      filled: never
      closed: { add: string; change: string }
      relations: Relations.pos_shift_takings
    }
    pos_void_approvals: {
      row: {
        user_id: string
        branch_id: string
        /**
         * May be null, so a reader cannot count on a name to show for the approval.
         */
        approved_by: string | null
        /**
         * Never null: each approval carries an end.
         */
        expires_at: string
      }
      secret: unknown
      filled: never
      closed: { add: string; change: string }
      relations: Relations.pos_void_approvals
    }
    reprint_requests: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        order_id: string
        status: "pending" | "approved" | "rejected" | "printed"
        requested_by: string | null
        created_at: string
        updated_at: string
      }
      secret: unknown
      /**
       * Unlike the other tables here that have them, organization_id and branch_id are named in
       * filled as well.
       */
      filled: 'id' | 'organization_id' | 'branch_id' | 'status' | 'created_at' | 'updated_at'
      closed: { add: string; change: string }
      relations: Relations.reprint_requests
    }
  }
  // A relation can be reached by several keys that mean the same link. The side holding the
  // foreign key gets One under the column, the constraint and the target table; the opposite side
  // gets Many under the constraint and the table. The table's name is given only where a single
  // foreign key joins the two, since with two it would be ambiguous.
  namespace Relations {
    interface branches {
      pos_active_cashiers_branch_id_fkey: Many<'pos_active_cashiers'>
      pos_active_cashiers: Many<'pos_active_cashiers'>
      pos_cashier_shifts_branch_id_fkey: Many<'pos_cashier_shifts'>
      pos_cashier_shifts: Many<'pos_cashier_shifts'>
      pos_void_approvals_branch_id_fkey: Many<'pos_void_approvals'>
      pos_void_approvals: Many<'pos_void_approvals'>
      reprint_requests_branch_id_fkey: Many<'reprint_requests'>
      reprint_requests: Many<'reprint_requests'>
    }
    interface cash_registers {
      pos_cashier_shifts_cash_register_id_fkey: Many<'pos_cashier_shifts'>
      pos_cashier_shifts: Many<'pos_cashier_shifts'>
    }
    interface organizations {
      pos_cashier_shifts_organization_id_fkey: Many<'pos_cashier_shifts'>
      pos_cashier_shifts: Many<'pos_cashier_shifts'>
      pos_shift_cash_operations_organization_id_fkey: Many<'pos_shift_cash_operations'>
      pos_shift_cash_operations: Many<'pos_shift_cash_operations'>
      pos_shift_denominations_organization_id_fkey: Many<'pos_shift_denominations'>
      pos_shift_denominations: Many<'pos_shift_denominations'>
      reprint_requests_organization_id_fkey: Many<'reprint_requests'>
      reprint_requests: Many<'reprint_requests'>
    }
    // There is no profiles key, because two columns point there. Use cashier_id or
    // terminal_user_id, or the constraint of either.
    interface pos_active_cashiers {
      branch_id: One<'branches'>
      pos_active_cashiers_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      cashier_id: One<'profiles'>
      pos_active_cashiers_cashier_id_fkey: One<'profiles'>
      terminal_user_id: One<'profiles'>
      pos_active_cashiers_terminal_user_id_fkey: One<'profiles'>
    }
    interface pos_cashier_shifts {
      branch_id: One<'branches'>
      pos_cashier_shifts_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      cash_register_id: One<'cash_registers'>
      pos_cashier_shifts_cash_register_id_fkey: One<'cash_registers'>
      cash_registers: One<'cash_registers'>
      organization_id: One<'organizations'>
      pos_cashier_shifts_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      terminal_id: One<'pos_terminals'>
      pos_cashier_shifts_terminal_id_fkey: One<'pos_terminals'>
      pos_terminals: One<'pos_terminals'>
      user_id: One<'profiles'>
      pos_cashier_shifts_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
      /**
       * From here on the direction turns: these tables hold shift_id, so one shift leads to many
       * of their rows.
       */
      pos_shift_cash_operations_shift_id_fkey: Many<'pos_shift_cash_operations'>
      pos_shift_cash_operations: Many<'pos_shift_cash_operations'>
      pos_shift_denominations_shift_id_fkey: Many<'pos_shift_denominations'>
      pos_shift_denominations: Many<'pos_shift_denominations'>
      pos_shift_takings_shift_id_fkey: Many<'pos_shift_takings'>
      pos_shift_takings: Many<'pos_shift_takings'>
    }
    interface pos_orders {
      reprint_requests_order_id_fkey: Many<'reprint_requests'>
      reprint_requests: Many<'reprint_requests'>
    }
    // A single column leads to profiles, so here the short key exists beside created_by.
    interface pos_shift_cash_operations {
      created_by: One<'profiles'>
      pos_shift_cash_operations_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      pos_shift_cash_operations_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      shift_id: One<'pos_cashier_shifts'>
      pos_shift_cash_operations_shift_id_fkey: One<'pos_cashier_shifts'>
      pos_cashier_shifts: One<'pos_cashier_shifts'>
    }
    interface pos_shift_denominations {
      organization_id: One<'organizations'>
      pos_shift_denominations_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      shift_id: One<'pos_cashier_shifts'>
      pos_shift_denominations_shift_id_fkey: One<'pos_cashier_shifts'>
      pos_cashier_shifts: One<'pos_cashier_shifts'>
    }
    interface pos_shift_takings {
      shift_id: One<'pos_cashier_shifts'>
      pos_shift_takings_shift_id_fkey: One<'pos_cashier_shifts'>
      pos_cashier_shifts: One<'pos_cashier_shifts'>
    }
    interface pos_terminals {
      pos_cashier_shifts_terminal_id_fkey: Many<'pos_cashier_shifts'>
      pos_cashier_shifts: Many<'pos_cashier_shifts'>
    }
    // As with active cashiers, approved_by and user_id both lead to profiles, so the person has to
    // be picked by column or constraint.
    interface pos_void_approvals {
      approved_by: One<'profiles'>
      pos_void_approvals_approved_by_fkey: One<'profiles'>
      branch_id: One<'branches'>
      pos_void_approvals_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      user_id: One<'profiles'>
      pos_void_approvals_user_id_fkey: One<'profiles'>
    }
    // Active cashiers and void approvals are reachable by constraint alone, for each points here
    // twice. Shifts, cash operations and reprint requests point here once and have the short key
    // too.
    interface profiles {
      pos_active_cashiers_cashier_id_fkey: Many<'pos_active_cashiers'>
      pos_active_cashiers_terminal_user_id_fkey: Many<'pos_active_cashiers'>
      pos_cashier_shifts_user_id_fkey: Many<'pos_cashier_shifts'>
      pos_cashier_shifts: Many<'pos_cashier_shifts'>
      pos_shift_cash_operations_created_by_fkey: Many<'pos_shift_cash_operations'>
      pos_shift_cash_operations: Many<'pos_shift_cash_operations'>
      pos_void_approvals_approved_by_fkey: Many<'pos_void_approvals'>
      pos_void_approvals_user_id_fkey: Many<'pos_void_approvals'>
      reprint_requests_requested_by_fkey: Many<'reprint_requests'>
      reprint_requests: Many<'reprint_requests'>
    }
    interface reprint_requests {
      branch_id: One<'branches'>
      reprint_requests_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      order_id: One<'pos_orders'>
      reprint_requests_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
      organization_id: One<'organizations'>
      reprint_requests_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      requested_by: One<'profiles'>
      reprint_requests_requested_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
  }
  // An argument with a question mark may be left out; one without it must be passed, even when
  // null is allowed as its value. A procedure has either result, for a single value, or rows, for
  // a set of records.
  interface Procedures {
    asks_manager_pin: { args: { p_branch_id: string | null }; result: boolean }
    /**
     * Only the notes and the denominations may be left out. The delivery sales can be null but
     * must be named, so a caller cannot forget them silently.
     */
    close_cashier_shift: { args: { p_shift_id: string | null; p_closing_cash: number | null; p_terminal_card_amount: number | null; p_declared_delivery_amount: number | null; p_declared_transfer_amount: number | null; p_delivery_sales: Shaped<'close_cashier_shift.p_delivery_sales'> | null; p_notes_close?: string | null; p_denominations?: Shaped<'close_cashier_shift.p_denominations'> | null }; result: null }
    confirm_shift_cash: { args: { p_shift_id: string | null; p_closing_cash: number | null; p_denominations?: Shaped<'confirm_shift_cash.p_denominations'> | null }; result: null }
    /**
     * Takes the very arguments of sum_pos_orders, so one filter object serves both. It has no
     * p_text, p_codes or p_discounted, so its counts cannot follow those filters of
     * find_pos_orders.
     */
    count_pos_orders: { args: { p_branch_id: string | null; p_from: string | null; p_before: string | null; p_status?: string | null; p_employee?: string | null }; rows: Rows<{ listed_count: number; discounted_count: number; printed_count: number; unprinted_count: number; voided_count: number; seller_ids: string[]; read_from: string }> }
    /**
     * Yields ids and a count, not the orders themselves, so their contents have to be read
     * separately. With p_offset and p_limit in use, found_count and the length of order_ids need
     * not agree.
     */
    find_pos_orders: { args: { p_branch_id: string | null; p_from: string | null; p_before: string | null; p_text?: string | null; p_status?: string | null; p_employee?: string | null; p_offset?: number | null; p_limit?: number | null; p_codes?: string[] | null; p_discounted?: boolean | null }; rows: Rows<{ order_ids: string[]; found_count: number; read_from: string }> }
    force_close_abandoned_shift: { args: { p_shift_id: string | null; p_closing_cash: number | null }; result: null }
    get_blocking_shift_info: { args: { p_cash_register_id: string | null; p_branch_id: string | null }; rows: Rows<{ shift_id: string; user_id: string; user_name: string; opened_at: string; orders_count: number; total_sales: number }> }
    get_cash_to_return: { args: { p_order_id: string | null }; result: number }
    get_shift_delivery_orders: { args: { p_shift_id: string | null }; rows: Rows<{ order_id: string; order_number: number; total_amount: number; delivery_amount: number; source: string | null; created_at: string; payment_method_name: string | null; external_display_id: string | null }> }
    /**
     * The whole result is one shape, so its key is the procedure's bare name; an argument or a
     * returned column adds a dot and its own name.
     */
    get_shift_live_stats: { args: { p_shift_id: string | null; p_organization_id: string | null }; result: Shaped<'get_shift_live_stats'> }
    get_uncounted_registers: { args: { p_branch_id: string | null }; rows: Rows<{ cash_register_id: string }> }
    has_cashier_pin: { args: { p_organization_id: string | null }; result: boolean }
    list_pos_cashiers: { args: { p_branch_id: string | null }; rows: Rows<{ user_id: string; full_name: string }> }
    open_cashier_shift: { args: { p_branch_id: string | null; p_cash_register_id: string | null; p_terminal_id: string | null; p_opening_cash: number | null; p_notes_open?: string | null; p_denominations?: Shaped<'open_cashier_shift.p_denominations'> | null }; result: string }
    /**
     * The result may be null, so a call without an error can still bring no string.
     */
    set_active_cashier: { args: { p_branch_id: string | null; p_cashier_id: string | null; p_pin: string | null }; result: string | null }
    set_cashier_pin: { args: { p_organization_id: string | null; p_pin: string | null }; result: null }
    sum_pos_orders: { args: { p_branch_id: string | null; p_from: string | null; p_before: string | null; p_status?: string | null; p_employee?: string | null }; rows: Rows<{ sums: Shaped<'sum_pos_orders.sums'>; read_from: string }> }
    /**
     * A wrong PIN is an answer and not an error: it comes back as ok false, with words in error
     * once further guessing is refused. Callers must therefore look at the data as well as at the
     * error.
     */
    verify_manager_pin: { args: { p_branch_id: string | null; p_pin: string | null }; result: Shaped<'verify_manager_pin'> }
  }
}
