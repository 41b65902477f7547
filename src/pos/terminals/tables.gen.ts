// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Adds to the interfaces of the schema module instead of replacing them: the empty export makes
 * this a module, so the declaration counts as an augmentation, and interfaces of the same name
 * merge. Other files can therefore add their own tables, relations and procedures beside these.
 */
declare module '@/core/client/schema' {
  interface Tables {
    payment_terminals: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        name: string
        provider: "eservice" | "app2app" | "gptom" | "ingenico"
        /**
         * May be null although provider may not, so code that branches on it needs a case for a
         * terminal without a connection type.
         */
        connection_type: "lan" | "app2app" | "cloud" | null
        is_active: boolean
        /**
         * Address and port are nullable separately; configureLanTerminal refuses a terminal that
         * lacks either.
         */
        terminal_ip: string | null
        terminal_port: number | null
        terminal_model: "pax_a35" | "sunmi_p3" | "other" | null
        /**
         * Null until an identity is known. The connection test fills it together with terminal_mid
         * on the first meeting, and later compares against it.
         */
        terminal_tid: string | null
        /**
         * Can stay null even when terminal_tid is set, because the connection test writes null if
         * the terminal reports no merchant.
         */
        terminal_mid: string | null
        /**
         * Null or empty reaches the plugin as '1'.
         */
        cash_register_id: string | null
        app2app_brand: "eservice" | "gptom" | null
        app2app_env: "prod" | "dev" | "stage" | null
        gptom_tid: string | null
        ingenico_merchant_id: string | null
        ingenico_terminal_code: string | null
        tips_enabled: boolean
        tip_mode: "terminal" | "cashier"
        cashback_enabled: boolean
        /**
         * Nullable independently of cashback_enabled, so enabled cashback without a maximum is a
         * state the types allow.
         */
        cashback_max: number | null
        created_at: string
        updated_at: string
      }
      /**
       * Kept apart from row, so the row shape has no field for this key.
       */
      secret: {
        gptom_api_key: string | null
      }
      /**
       * Every column named here is non-null in row. The non-null columns left out are
       * organization_id, branch_id and name: useSaveTerminal supplies the first two, the name
       * comes with the entries.
       */
      filled: 'id' | 'provider' | 'is_active' | 'tips_enabled' | 'tip_mode' | 'cashback_enabled' | 'created_at' | 'updated_at'
      closed: { add: 'created_at'; change: 'created_at' }
      relations: Relations.payment_terminals
    }
    payment_transactions: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        /**
         * Nullable, so a transaction can stand without a terminal; the report below allows for the
         * same.
         */
        payment_terminal_id: string | null
        /**
         * Neither nullable nor among the filled columns, so whoever writes a transaction has to
         * bring the key.
         */
        idempotency_key: string
        pos_order_id: string | null
        transaction_type: "CARD" | "BLIK_PAYMENT" | "REFUND" | "REVERSAL"
        channel: string | null
        status: string
        result: string | null
        error_message: string | null
        /**
         * The one sum that is always there; tip, cashback and total can each be null and need a
         * check before any arithmetic.
         */
        amount: number
        currency: string
        tip_amount: number | null
        cashback_amount: number | null
        total_amount: number | null
        dcc_currency: string | null
        dcc_amount: number | null
        dcc_exchange_rate: number | null
        terminal_transaction_number: string | null
        gptom_transaction_id: string | null
        masked_pan: string | null
        auth_code: string | null
        created_by: string | null
        created_at: string
        updated_at: string
        sent_at: string | null
        asked_amount: number | null
        /**
         * Points to another row of this same table, as the relations below show.
         */
        refunded_payment_id: string | null
      }
      /**
       * The type unknown has no keys, so no column is set apart as secret here.
       */
      secret: unknown
      filled: 'id' | 'transaction_type' | 'status' | 'currency' | 'created_at' | 'updated_at'
      /**
       * The type string takes in every column name, for adding and changing alike, where
       * payment_terminals names just created_at and pos_user_payment_terminal, with never, names
       * none.
       */
      closed: { add: string; change: string }
      relations: Relations.payment_transactions
    }
    /**
     * Ties a user to a terminal within a branch. The row has no id of its own, and apart from
     * updated_at no column is listed as filled, so all four references must be given.
     */
    pos_user_payment_terminal: {
      row: {
        user_id: string
        organization_id: string
        branch_id: string
        payment_terminal_id: string
        updated_at: string
      }
      secret: unknown
      filled: 'updated_at'
      closed: { add: never; change: never }
      relations: Relations.pos_user_payment_terminal
    }
  }
  // The table that holds a reference lists it three times: by column, by constraint and by the
  // other table's name. For example, branch_id, payment_terminals_branch_id_fkey and branches all
  // lead from a terminal to its one branch. The table referred to lists it twice, as Many.
  namespace Relations {
    // Holds only the links that come from the tables declared above, as do organizations,
    // pos_orders and profiles.
    interface branches {
      payment_terminals_branch_id_fkey: Many<'payment_terminals'>
      payment_terminals: Many<'payment_terminals'>
      payment_transactions_branch_id_fkey: Many<'payment_transactions'>
      payment_transactions: Many<'payment_transactions'>
      pos_user_payment_terminal_branch_id_fkey: Many<'pos_user_payment_terminal'>
      pos_user_payment_terminal: Many<'pos_user_payment_terminal'>
    }
    interface organizations {
      payment_terminals_organization_id_fkey: Many<'payment_terminals'>
      payment_terminals: Many<'payment_terminals'>
      payment_transactions_organization_id_fkey: Many<'payment_transactions'>
      payment_transactions: Many<'payment_transactions'>
      pos_user_payment_terminal_organization_id_fkey: Many<'pos_user_payment_terminal'>
      pos_user_payment_terminal: Many<'pos_user_payment_terminal'>
    }
    interface payment_terminals {
      branch_id: One<'branches'>
      payment_terminals_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      payment_terminals_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      payment_transactions_payment_terminal_id_fkey: Many<'payment_transactions'>
      payment_transactions: Many<'payment_transactions'>
      pos_user_payment_terminal_payment_terminal_id_fkey: Many<'pos_user_payment_terminal'>
      pos_user_payment_terminal: Many<'pos_user_payment_terminal'>
    }
    interface payment_transactions {
      branch_id: One<'branches'>
      payment_transactions_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      created_by: One<'profiles'>
      payment_transactions_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      payment_transactions_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      payment_terminal_id: One<'payment_terminals'>
      payment_transactions_payment_terminal_id_fkey: One<'payment_terminals'>
      payment_terminals: One<'payment_terminals'>
      pos_order_id: One<'pos_orders'>
      payment_transactions_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
      /**
       * The table refers to itself here, so the names split: only the column leads to the one
       * refunded payment, while the constraint and the table name lead the other way, to the many
       * rows that refer to this one.
       */
      refunded_payment_id: One<'payment_transactions'>
      payment_transactions_refunded_payment_id_fkey: Many<'payment_transactions'>
      payment_transactions: Many<'payment_transactions'>
    }
    interface pos_orders {
      payment_transactions_pos_order_id_fkey: Many<'payment_transactions'>
      payment_transactions: Many<'payment_transactions'>
    }
    interface pos_user_payment_terminal {
      branch_id: One<'branches'>
      pos_user_payment_terminal_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      pos_user_payment_terminal_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      payment_terminal_id: One<'payment_terminals'>
      pos_user_payment_terminal_payment_terminal_id_fkey: One<'payment_terminals'>
      payment_terminals: One<'payment_terminals'>
      user_id: One<'profiles'>
      pos_user_payment_terminal_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface profiles {
      /**
       * Profiles are reached through differently named columns: created_by for transactions,
       * user_id for the terminal of a user.
       */
      payment_transactions_created_by_fkey: Many<'payment_transactions'>
      payment_transactions: Many<'payment_transactions'>
      pos_user_payment_terminal_user_id_fkey: Many<'pos_user_payment_terminal'>
      pos_user_payment_terminal: Many<'pos_user_payment_terminal'>
    }
  }
  // An argument with a question mark may be left out; one without must be passed, even if its
  // value is null.
  interface Procedures {
    authorize_terminal_refund: { args: { p_idempotency_key: string | null; p_payment_terminal_id: string | null; p_amount: number | null; p_transaction_type: string | null; p_pos_order_id?: string | null; p_manager_pin?: string | null; p_undone_number?: string | null; p_payment_id?: string | null }; result: Shaped<'authorize_terminal_refund'> }
    /**
     * Gives nothing back, so a caller that needs the new state has to read the transactions again.
     */
    expire_stale_terminal_transactions: { args: { p_branch_id: string | null }; result: null }
    /**
     * Declares rows instead of a single result. Terminal id and name can be null while provider,
     * counts and sums cannot.
     */
    get_terminal_payments_report: { args: { p_branch_id: string | null; p_date_from: string | null; p_date_to: string | null }; rows: Rows<{ day: string; payment_terminal_id: string | null; terminal_name: string | null; provider: string; tx_count: number; accepted_count: number; accepted_sum: number; declined_count: number; cancelled_count: number; refunded_sum: number; charged_sum: number }> }
    /**
     * Only the key, the terminal and the amount must be passed. The result may be null, so a
     * caller cannot count on getting a string.
     */
    record_lan_terminal_transaction: { args: { p_idempotency_key: string | null; p_payment_terminal_id: string | null; p_amount: number | null; p_currency?: string | null; p_transaction_type?: string | null; p_status?: string | null; p_result?: string | null; p_error_message?: string | null; p_masked_pan?: string | null; p_auth_code?: string | null; p_terminal_tx_number?: string | null; p_pos_order_id?: string | null; p_channel?: string | null; p_tip_amount?: number | null; p_cashback_amount?: number | null; p_total_amount?: number | null; p_dcc_currency?: string | null; p_dcc_amount?: number | null; p_dcc_exchange_rate?: number | null; p_origin_reference?: string | null; p_seconds_ago?: number | null }; result: string | null }
  }
}
