// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Merges these tables, relations and procedures into the schema module by declaration merging, so
 * queries elsewhere are checked against them. It holds types alone and adds nothing at run time.
 */
declare module '@/core/client/schema' {
  interface Tables {
    midnight_fiscal_signals: {
      row: {
        id: string
        created_at: string
      }
      secret: unknown
      /**
       * Across these tables `filled` names only columns that cannot be null; nullable ones carry
       * `| null` in the row instead.
       */
      filled: 'id' | 'created_at'
      /**
       * Both are unions of column names: `string` takes in every column, a literal just that one,
       * and `never` none.
       */
      closed: { add: string; change: string }
      relations: Relations.midnight_fiscal_signals
    }
    pos_daily_report_confirmations: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        /**
         * Nullable, so code that groups confirmations by terminal has to cope with rows that name
         * none.
         */
        terminal_id: string | null
        report_date: string
        confirmed_by: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      /**
       * `never` for add beside `string` for change: adding and changing are ruled separately, and
       * here they are opposites.
       */
      closed: { add: never; change: string }
      relations: Relations.pos_daily_report_confirmations
    }
    pos_order_item_deposits: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        order_item_id: string
        /**
         * May be null while deposit_name may not, so a deposit line can still be named when it
         * points to no type.
         */
        deposit_type_id: string | null
        deposit_name: string
        quantity: number
        unit_amount: number
        total_amount: number
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'quantity' | 'unit_amount' | 'total_amount'
      closed: { add: string; change: string }
      relations: Relations.pos_order_item_deposits
    }
    printer_logs: {
      row: {
        id: string
        organization_id: string | null
        branch_id: string | null
        order_id: string | null
        user_id: string | null
        /**
         * A closed set: a new kind of event has to be allowed in the SQL before code can log it.
         * Reprinting logs the first two.
         */
        event_type: "print_success" | "print_error" | "ip_rediscovered"
        error_message: string | null
        printer_model: string | null
        printer_ip: string | null
        /**
         * The JSON's type is looked up under "table.column" in the schema's shapes, the way
         * takenReceipt.ts declares one for 'pos_order_receipts.payments'.
         */
        receipt_items: Shaped<'printer_logs.receipt_items'> | null
        payment_method: string | null
        total_amount: number | null
        metadata: Shaped<'printer_logs.metadata'> | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      /**
       * Only created_at is named for add, in contrast to the deposits above, where `string`
       * stands.
       */
      closed: { add: 'created_at'; change: string }
      relations: Relations.printer_logs
    }
  }
  // Each foreign key appears on both sides: One on the table that holds the column, Many on the
  // table it points to. The holder lists it by column, by constraint and by target table; the
  // target lists it by constraint and by source table.
  namespace Relations {
    // Declares just the links that come from tables in this module block; being an interface, it
    // merges with further declarations of the same name.
    interface branches {
      pos_daily_report_confirmations_branch_id_fkey: Many<'pos_daily_report_confirmations'>
      pos_daily_report_confirmations: Many<'pos_daily_report_confirmations'>
      printer_logs_branch_id_fkey: Many<'printer_logs'>
      printer_logs: Many<'printer_logs'>
    }
    // Empty because the table has no foreign keys, yet needed, since its `relations` entry refers
    // to it.
    interface midnight_fiscal_signals {
    }
    interface organizations {
      pos_daily_report_confirmations_organization_id_fkey: Many<'pos_daily_report_confirmations'>
      pos_daily_report_confirmations: Many<'pos_daily_report_confirmations'>
      printer_logs_organization_id_fkey: Many<'printer_logs'>
      printer_logs: Many<'printer_logs'>
    }
    interface pos_daily_report_confirmations {
      branch_id: One<'branches'>
      pos_daily_report_confirmations_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      confirmed_by: One<'profiles'>
      pos_daily_report_confirmations_confirmed_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      pos_daily_report_confirmations_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      terminal_id: One<'pos_terminals'>
      pos_daily_report_confirmations_terminal_id_fkey: One<'pos_terminals'>
      pos_terminals: One<'pos_terminals'>
    }
    interface pos_deposit_types {
      pos_order_item_deposits_deposit_type_id_fkey: Many<'pos_order_item_deposits'>
      pos_order_item_deposits: Many<'pos_order_item_deposits'>
    }
    // organization_id and branch_id have no entry here, so those two columns offer no link to
    // follow from a deposit line.
    interface pos_order_item_deposits {
      deposit_type_id: One<'pos_deposit_types'>
      pos_order_item_deposits_deposit_type_id_fkey: One<'pos_deposit_types'>
      pos_deposit_types: One<'pos_deposit_types'>
      order_item_id: One<'pos_order_items'>
      pos_order_item_deposits_order_item_id_fkey: One<'pos_order_items'>
      pos_order_items: One<'pos_order_items'>
    }
    interface pos_order_items {
      pos_order_item_deposits_order_item_id_fkey: Many<'pos_order_item_deposits'>
      /**
       * The link by which readOrder.ts nests deposits below each order item.
       */
      pos_order_item_deposits: Many<'pos_order_item_deposits'>
    }
    interface pos_terminals {
      pos_daily_report_confirmations_terminal_id_fkey: Many<'pos_daily_report_confirmations'>
      pos_daily_report_confirmations: Many<'pos_daily_report_confirmations'>
    }
    // order_id and user_id are plain values without a relation, so an order cannot be embedded in
    // a log query through these types.
    interface printer_logs {
      branch_id: One<'branches'>
      printer_logs_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      printer_logs_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface profiles {
      pos_daily_report_confirmations_confirmed_by_fkey: Many<'pos_daily_report_confirmations'>
      pos_daily_report_confirmations: Many<'pos_daily_report_confirmations'>
    }
  }
  // Arguments marked `?` may be left out; the others must be passed even where null is allowed.
  // `rows` describes a list of records, `result` a single value.
  interface Procedures {
    get_registers_needing_fiscal_confirmation: { args: { p_branch_id: string | null; p_report_date?: string | null }; rows: Rows<{ cash_register_id: string; cash_register_name: string; pos_total: number; report_date: string }> }
    /**
     * Reason and photo may be omitted, but register, date and amount have to be given explicitly.
     * Success yields null, so there is no confirmation id to read back.
     */
    submit_fiscal_report_confirmation: { args: { p_cash_register_id: string | null; p_report_date: string | null; p_fiscal_amount: number | null; p_discrepancy_reason?: string | null; p_photo_url?: string | null }; result: null }
  }
}
