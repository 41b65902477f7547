// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Adds to the interfaces of the schema module instead of replacing them; the empty export above
 * makes this a module, which such an addition needs. One, Many, Rows and Shaped are not declared
 * here and are found in the module that is added to.
 */
declare module '@/core/client/schema' {
  // For each table, row is what a read gives. The other parts speak of column names: filled are
  // those a new row gets without the writer, closed those that may not be given when adding or
  // changing. In closed, string takes in every name and never takes in none.
  interface Tables {
    /**
     * Cash on its way from a register to another branch. Both sides of closed are string, so no
     * column is written directly; initiate_branch_transfer, confirm_branch_transfer and
     * cancel_branch_transfer below are the ways to move a transfer on.
     */
    cash_branch_transfers: {
      row: {
        id: string
        organization_id: string
        source_cash_register_id: string | null
        destination_branch_id: string
        /**
         * Null while nobody has said where the cash goes in: initiate_branch_transfer takes only a
         * branch, and confirm_branch_transfer then names the register.
         */
        destination_cash_register_id: string | null
        amount: number
        transaction_date: string
        notes: string | null
        status: "in_transit" | "confirmed" | "cancelled"
        initiated_by: string | null
        initiated_at: string
        /**
         * One pair of columns serves both ends of a transfer, so status must be read along with it
         * to tell confirmed from cancelled.
         */
        closed_by: string | null
        closed_at: string | null
        cancel_reason: string | null
        /**
         * The names are kept in the row itself and are never null, while source_cash_register_id
         * may be. A transfer can thus still say where it came from without the register.
         */
        source_branch_name: string
        source_register_name: string
      }
      secret: unknown
      filled: 'id' | 'status' | 'initiated_at' | 'source_branch_name' | 'source_register_name'
      closed: { add: string; change: string }
      relations: Relations.cash_branch_transfers
    }
    /**
     * What moved in a register on a day. Unlike the other tables here it has no id column; the
     * register and the day are what point to a row. It can be read but not written directly, as
     * closed takes in every column.
     */
    cash_register_days: {
      row: {
        cash_register_id: string
        day: string
        moved: number
      }
      secret: unknown
      filled: never
      closed: { add: string; change: string }
      relations: Relations.cash_register_days
    }
    /**
     * A till or a safe of a branch. useRegister reads it directly, with its branch beside it,
     * while useRegisterList goes through a procedure whose rows name the id cash_register_id
     * instead of id.
     */
    cash_registers: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        name: string
        description: string | null
        is_active: boolean
        is_safe: boolean
        /**
         * May be given when the register is added but not changed later, as closed.change names
         * it.
         */
        initial_balance: number | null
        /**
         * The type allows null, which is why useRegister asserts a value with an exclamation mark
         * before handing the register on. It is closed to changes: a correction has to come from a
         * movement, not from an update of this column.
         */
        current_balance: number | null
        available_for_pos: boolean
        available_for_wages: boolean
        include_in_daily_report: boolean
        /**
         * Null and 0 are different entries, and the form in registerForm takes both; a check for a
         * falsy value would mix them up.
         */
        max_cash_for_report: number | null
        /**
         * recordOf in registerForm turns this to false unless is_safe is true, so the entries true
         * here and false for is_safe are sent as false and false.
         */
        always_show_safe_transfer: boolean
        created_by: string | null
        updated_by: string | null
        created_at: string
        updated_at: string
        /**
         * Closed both to adding and to changing, like is_uncounted, so neither can come from a
         * form.
         */
        transaction_count: number | null
        is_uncounted: boolean
      }
      secret: unknown
      filled: 'id' | 'is_active' | 'is_safe' | 'current_balance' | 'available_for_pos' | 'available_for_wages' | 'include_in_daily_report' | 'always_show_safe_transfer' | 'created_at' | 'updated_at' | 'is_uncounted'
      /**
       * The organisation and the branch can be given only when the register is added. A register
       * therefore does not move to another branch by an ordinary change.
       */
      closed: { add: 'transaction_count' | 'is_uncounted'; change: 'organization_id' | 'branch_id' | 'initial_balance' | 'current_balance' | 'transaction_count' | 'is_uncounted' }
      relations: Relations.cash_registers
    }
    /**
     * The movements of the registers. Those booked by hand are added, corrected and deleted
     * directly through useMovementWrites; those that stem from a shift, a report, a wage or a
     * transfer carry a link that the client's writes cannot set.
     */
    cash_transactions: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        cash_register_id: string
        /**
         * Four kinds for two directions: isReceiptType takes receipt and income as money in,
         * isPaymentType takes payment and expense as money out. The movement form offers only
         * receipt and payment, so a reader has to reckon with more kinds than a writer gives.
         */
        transaction_type: "receipt" | "payment" | "income" | "expense"
        /**
         * The form lets through nothing below 0.01, so the direction of such a movement is read
         * from transaction_type and not from a minus sign here.
         */
        amount: number
        transaction_date: string
        description: string | null
        category: string | null
        notes: string | null
        /**
         * Filled for a new row and open to change, so useVerify sets it with a plain update. That
         * update leaves updated_by alone, so a tick does not by itself make somebody the
         * movement's editor.
         */
        is_verified: boolean
        /**
         * This link and the three after it tell what a movement belongs to. closed names them for
         * adding and for changing alike, so a copy of a read row cannot be sent back whole as an
         * insert.
         */
        expense_id: string | null
        timesheet_id: string | null
        daily_report_id: string | null
        shift_id: string | null
        /**
         * Points to another row of this same table, and is null where a movement stands alone.
         */
        related_transaction_id: string | null
        created_by: string | null
        updated_by: string | null
        created_at: string
        updated_at: string
        branch_transfer_id: string | null
      }
      secret: unknown
      /**
       * The organisation and the branch are filled although they can never be null, so a new
       * movement needs to name only its register, kind, amount and day.
       */
      filled: 'id' | 'organization_id' | 'branch_id' | 'is_verified' | 'created_at' | 'updated_at'
      closed: { add: 'expense_id' | 'timesheet_id' | 'daily_report_id' | 'shift_id' | 'related_transaction_id' | 'created_at' | 'branch_transfer_id'; change: 'expense_id' | 'timesheet_id' | 'daily_report_id' | 'shift_id' | 'related_transaction_id' | 'created_at' | 'branch_transfer_id' }
      relations: Relations.cash_transactions
    }
    /**
     * Files that go with a daily report. The row holds the path and some facts about the file, not
     * its contents. Both sides of closed are never, so this is the one table here whose columns
     * are all open to direct writing.
     */
    daily_report_attachments: {
      row: {
        id: string
        daily_report_id: string
        organization_id: string
        /**
         * The six kinds that begin with delivery_ match the six platforms of
         * daily_report_delivery_sales, as delivery_other matches other. A new platform has to be
         * added in both places.
         */
        attachment_type: "fiscal_report" | "card_terminal" | "delivery_uber" | "delivery_bolt" | "delivery_wolt" | "delivery_glovo" | "delivery_pyszne" | "delivery_other"
        file_name: string
        file_path: string
        file_size: number | null
        mime_type: string | null
        uploaded_by: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'created_at'
      closed: { add: never; change: never }
      relations: Relations.daily_report_attachments
    }
    /**
     * Delivery takings of a daily report, one amount for a platform in each row. The columns are
     * closed to direct writes, so they change by way of a procedure.
     */
    daily_report_delivery_sales: {
      row: {
        id: string
        daily_report_id: string
        organization_id: string
        /**
         * The platform is one of a fixed set; platform_name beside it is free text and may be
         * null, so it cannot be relied on as a label.
         */
        platform: "uber" | "bolt" | "wolt" | "glovo" | "pyszne" | "other"
        platform_name: string | null
        amount: number
      }
      secret: unknown
      filled: 'id' | 'organization_id'
      closed: { add: string; change: string }
      relations: Relations.daily_report_delivery_sales
    }
    /**
     * The counted notes and coins of a daily report. total_value is stored beside denomination and
     * quantity, and it is closed like them, so a client reads it and does not set it.
     */
    daily_report_denominations: {
      row: {
        id: string
        daily_report_id: string
        organization_id: string
        denomination: number
        quantity: number
        total_value: number
      }
      secret: unknown
      filled: 'id' | 'organization_id'
      closed: { add: string; change: string }
      relations: Relations.daily_report_denominations
    }
    /**
     * What was changed in a daily report, by whom and when. There is a created_at but no
     * updated_at, and the client cannot write to it directly.
     */
    daily_report_logs: {
      row: {
        id: string
        daily_report_id: string
        organization_id: string
        changed_by: string | null
        /**
         * Shaped takes the name of the table and the column and looks up the type of the content
         * there, since the SQL alone does not tell what lies in it.
         */
        changes: Shaped<'daily_report_logs.changes'>
        impact_description: string | null
        /**
         * Both differences may be null, so a reader must not take a missing one for 0, which would
         * say that the cash agreed.
         */
        previous_difference: number | null
        new_difference: number | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.daily_report_logs
    }
    /**
     * A branch's cash report for one day. It is closed to direct writes: save_daily_report and
     * delete_daily_report do that work. A new row needs only its organisation, branch and day, for
     * the other columns are filled or may be null.
     */
    daily_reports: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        report_date: string
        /**
         * A report need not belong to a station. The name is kept beside the id, so it can be
         * shown without reading the station.
         */
        station_id: string | null
        station_name: string | null
        cash_register_id: string | null
        status: "draft" | "submitted" | "approved" | "rejected"
        fiscal_report_amount: number
        cancelled_receipts_count: number
        cancelled_receipts_amount: number
        cancelled_receipts_reason: string | null
        card_terminal_amount: number
        opening_balance: number
        counted_cash: number
        total_delivery_sales: number
        total_cash_deposits: number
        total_cash_expenses: number
        total_cash_salaries: number
        expected_cash: number
        cash_difference: number
        /**
         * These two may be null, unlike the other amounts of the report. A null pos_fiscal_match
         * means that there is no answer, which is not the same as false.
         */
        pos_sales_amount: number | null
        pos_fiscal_match: boolean | null
        notes: string | null
        created_by: string | null
        updated_by: string | null
        created_at: string
        updated_at: string
        packaging_deposits_amount: number
        other_payments_amount: number
        safe_transfer_amount: number
        /**
         * Null for a report that has not been filed. save_daily_report has a p_file of its own,
         * apart from the changes to the report.
         */
        filed_at: string | null
        /**
         * counted_cash is never null in this table, so a 0 there does not show whether anybody
         * counted; this column does.
         */
        is_counted: boolean
      }
      secret: unknown
      filled: 'id' | 'status' | 'fiscal_report_amount' | 'cancelled_receipts_count' | 'cancelled_receipts_amount' | 'card_terminal_amount' | 'opening_balance' | 'counted_cash' | 'total_delivery_sales' | 'total_cash_deposits' | 'total_cash_expenses' | 'total_cash_salaries' | 'expected_cash' | 'cash_difference' | 'created_at' | 'updated_at' | 'packaging_deposits_amount' | 'other_payments_amount' | 'safe_transfer_amount' | 'is_counted'
      closed: { add: string; change: string }
      relations: Relations.daily_reports
    }
    /**
     * The fiscal report's amount set beside the one the point of sale reckoned, for a register and
     * a day. Direct writes are closed, and the corrections go through
     * update_fiscal_report_confirmation and update_fiscal_report_photos.
     */
    pos_fiscal_report_confirmations: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        cash_register_id: string
        report_date: string
        fiscal_amount: number
        pos_calculated_amount: number
        /**
         * Filled together with has_discrepancy, so whoever confirms brings the two amounts and not
         * the difference between them.
         */
        discrepancy: number
        has_discrepancy: boolean
        discrepancy_reason: string | null
        /**
         * A single photo and a list stand side by side. The single one may be null, the list is
         * never null but may be empty, and the procedures that change photos ask for both.
         */
        photo_url: string | null
        photo_urls: string[]
        confirmed_by: string | null
        confirmed_at: string
      }
      secret: unknown
      filled: 'id' | 'discrepancy' | 'has_discrepancy' | 'photo_urls' | 'confirmed_at'
      closed: { add: string; change: string }
      relations: Relations.pos_fiscal_report_confirmations
    }
    /**
     * Corrections made to a shift, one field in each row. It has no organisation column; the way
     * to one leads through the shift.
     */
    pos_shift_edit_logs: {
      row: {
        id: string
        shift_id: string
        /**
         * Only these names can appear, and the list is a mixture: some are amounts, others are
         * notes, attachments or a time. What old_value and new_value mean depends on it.
         */
        field_name: "opening_cash" | "closing_cash" | "terminal_card_amount" | "declared_delivery_amount" | "declared_transfer_amount" | "delivery_sales" | "notes_close" | "cash_in" | "cash_out" | "attachments" | "verified_at"
        /**
         * Text whatever the field is, so an amount has to be turned back into a number before
         * reckoning with it.
         */
        old_value: string | null
        new_value: string | null
        edited_by: string | null
        edited_at: string
      }
      secret: unknown
      filled: 'id' | 'edited_at'
      closed: { add: string; change: string }
      relations: Relations.pos_shift_edit_logs
    }
  }
  // The names by which a read can take in related rows. A link goes by its column, its constraint
  // or the other table's name; the last is there only if a single key joins the two tables.
  // useRegister uses branches in this way to get the name of the branch.
  namespace Relations {
    // Only the cash tables' links to a branch are listed here. The interface merges with what is
    // declared for branches elsewhere, so it does not have to be complete.
    interface branches {
      cash_branch_transfers_destination_branch_id_fkey: Many<'cash_branch_transfers'>
      cash_branch_transfers: Many<'cash_branch_transfers'>
      cash_registers_branch_id_fkey: Many<'cash_registers'>
      cash_registers: Many<'cash_registers'>
      cash_transactions_branch_id_fkey: Many<'cash_transactions'>
      cash_transactions: Many<'cash_transactions'>
      daily_reports_branch_id_fkey: Many<'daily_reports'>
      daily_reports: Many<'daily_reports'>
      pos_fiscal_report_confirmations_branch_id_fkey: Many<'pos_fiscal_report_confirmations'>
      pos_fiscal_report_confirmations: Many<'pos_fiscal_report_confirmations'>
    }
    // There is no cash_registers or profiles here, since two keys lead to each of them. A read has
    // to say which it means, for example source_cash_register_id or destination_cash_register_id.
    interface cash_branch_transfers {
      closed_by: One<'profiles'>
      cash_branch_transfers_closed_by_fkey: One<'profiles'>
      destination_branch_id: One<'branches'>
      cash_branch_transfers_destination_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      destination_cash_register_id: One<'cash_registers'>
      cash_branch_transfers_destination_cash_register_id_fkey: One<'cash_registers'>
      initiated_by: One<'profiles'>
      cash_branch_transfers_initiated_by_fkey: One<'profiles'>
      organization_id: One<'organizations'>
      cash_branch_transfers_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      source_cash_register_id: One<'cash_registers'>
      cash_branch_transfers_source_cash_register_id_fkey: One<'cash_registers'>
      cash_transactions_branch_transfer_id_fkey: Many<'cash_transactions'>
      cash_transactions: Many<'cash_transactions'>
    }
    // The register is the only table that a day's row leads to, so its three names all give the
    // same row.
    interface cash_register_days {
      cash_register_id: One<'cash_registers'>
      cash_register_days_cash_register_id_fkey: One<'cash_registers'>
      cash_registers: One<'cash_registers'>
    }
    // The transfers can be reached only by the names of their two constraints, one for those sent
    // to the register and one for those sent from it. Who made and who changed the register are
    // told apart by column in the same way.
    interface cash_registers {
      cash_branch_transfers_destination_cash_register_id_fkey: Many<'cash_branch_transfers'>
      cash_branch_transfers_source_cash_register_id_fkey: Many<'cash_branch_transfers'>
      cash_register_days_cash_register_id_fkey: Many<'cash_register_days'>
      cash_register_days: Many<'cash_register_days'>
      branch_id: One<'branches'>
      cash_registers_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      created_by: One<'profiles'>
      cash_registers_created_by_fkey: One<'profiles'>
      organization_id: One<'organizations'>
      cash_registers_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      updated_by: One<'profiles'>
      cash_registers_updated_by_fkey: One<'profiles'>
      cash_transactions_cash_register_id_fkey: Many<'cash_transactions'>
      cash_transactions: Many<'cash_transactions'>
      daily_reports_cash_register_id_fkey: Many<'daily_reports'>
      daily_reports: Many<'daily_reports'>
      pos_fiscal_report_confirmations_cash_register_id_fkey: Many<'pos_fiscal_report_confirmations'>
      pos_fiscal_report_confirmations: Many<'pos_fiscal_report_confirmations'>
    }
    // The table with the most links, as a movement can stem from an expense, a wage, a shift, a
    // report or a transfer. created_by and updated_by both lead to profiles, so that table's bare
    // name is missing.
    interface cash_transactions {
      branch_id: One<'branches'>
      cash_transactions_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      branch_transfer_id: One<'cash_branch_transfers'>
      cash_transactions_branch_transfer_id_fkey: One<'cash_branch_transfers'>
      cash_branch_transfers: One<'cash_branch_transfers'>
      cash_register_id: One<'cash_registers'>
      cash_transactions_cash_register_id_fkey: One<'cash_registers'>
      cash_registers: One<'cash_registers'>
      created_by: One<'profiles'>
      cash_transactions_created_by_fkey: One<'profiles'>
      daily_report_id: One<'daily_reports'>
      cash_transactions_daily_report_id_fkey: One<'daily_reports'>
      daily_reports: One<'daily_reports'>
      expense_id: One<'expenses'>
      cash_transactions_expense_id_fkey: One<'expenses'>
      expenses: One<'expenses'>
      organization_id: One<'organizations'>
      cash_transactions_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      /**
       * The column leads to the one movement this row points to. The constraint and the table name
       * below go the other way, to the many that point to this row, so the names are not
       * interchangeable here.
       */
      related_transaction_id: One<'cash_transactions'>
      cash_transactions_related_transaction_id_fkey: Many<'cash_transactions'>
      cash_transactions: Many<'cash_transactions'>
      shift_id: One<'pos_cashier_shifts'>
      cash_transactions_shift_id_fkey: One<'pos_cashier_shifts'>
      pos_cashier_shifts: One<'pos_cashier_shifts'>
      timesheet_id: One<'timesheets'>
      cash_transactions_timesheet_id_fkey: One<'timesheets'>
      timesheets: One<'timesheets'>
      updated_by: One<'profiles'>
      cash_transactions_updated_by_fkey: One<'profiles'>
    }
    // A single key leads to profiles, so the bare name profiles works here, and it means whoever
    // uploaded the file.
    interface daily_report_attachments {
      daily_report_id: One<'daily_reports'>
      daily_report_attachments_daily_report_id_fkey: One<'daily_reports'>
      daily_reports: One<'daily_reports'>
      organization_id: One<'organizations'>
      daily_report_attachments_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      uploaded_by: One<'profiles'>
      daily_report_attachments_uploaded_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface daily_report_delivery_sales {
      daily_report_id: One<'daily_reports'>
      daily_report_delivery_sales_daily_report_id_fkey: One<'daily_reports'>
      daily_reports: One<'daily_reports'>
      organization_id: One<'organizations'>
      daily_report_delivery_sales_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface daily_report_denominations {
      daily_report_id: One<'daily_reports'>
      daily_report_denominations_daily_report_id_fkey: One<'daily_reports'>
      daily_reports: One<'daily_reports'>
      organization_id: One<'organizations'>
      daily_report_denominations_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // Here profiles means whoever made the change, as changed_by is the only key to that table.
    interface daily_report_logs {
      changed_by: One<'profiles'>
      daily_report_logs_changed_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      daily_report_id: One<'daily_reports'>
      daily_report_logs_daily_report_id_fkey: One<'daily_reports'>
      daily_reports: One<'daily_reports'>
      organization_id: One<'organizations'>
      daily_report_logs_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // Attachments, delivery sales, denominations, logs and movements hang on a report as Many, so
    // one read can take in the report with its parts.
    interface daily_reports {
      cash_transactions_daily_report_id_fkey: Many<'cash_transactions'>
      cash_transactions: Many<'cash_transactions'>
      daily_report_attachments_daily_report_id_fkey: Many<'daily_report_attachments'>
      daily_report_attachments: Many<'daily_report_attachments'>
      daily_report_delivery_sales_daily_report_id_fkey: Many<'daily_report_delivery_sales'>
      daily_report_delivery_sales: Many<'daily_report_delivery_sales'>
      daily_report_denominations_daily_report_id_fkey: Many<'daily_report_denominations'>
      daily_report_denominations: Many<'daily_report_denominations'>
      daily_report_logs_daily_report_id_fkey: Many<'daily_report_logs'>
      daily_report_logs: Many<'daily_report_logs'>
      branch_id: One<'branches'>
      daily_reports_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      cash_register_id: One<'cash_registers'>
      daily_reports_cash_register_id_fkey: One<'cash_registers'>
      cash_registers: One<'cash_registers'>
      created_by: One<'profiles'>
      daily_reports_created_by_fkey: One<'profiles'>
      organization_id: One<'organizations'>
      daily_reports_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      updated_by: One<'profiles'>
      daily_reports_updated_by_fkey: One<'profiles'>
    }
    // One and not Many although the key lies in cash_transactions: an expense has at most one
    // movement, and a read gives a single row and not a list.
    interface expenses {
      cash_transactions_expense_id_fkey: One<'cash_transactions'>
      cash_transactions: One<'cash_transactions'>
    }
    interface organizations {
      cash_branch_transfers_organization_id_fkey: Many<'cash_branch_transfers'>
      cash_branch_transfers: Many<'cash_branch_transfers'>
      cash_registers_organization_id_fkey: Many<'cash_registers'>
      cash_registers: Many<'cash_registers'>
      cash_transactions_organization_id_fkey: Many<'cash_transactions'>
      cash_transactions: Many<'cash_transactions'>
      daily_report_attachments_organization_id_fkey: Many<'daily_report_attachments'>
      daily_report_attachments: Many<'daily_report_attachments'>
      daily_report_delivery_sales_organization_id_fkey: Many<'daily_report_delivery_sales'>
      daily_report_delivery_sales: Many<'daily_report_delivery_sales'>
      daily_report_denominations_organization_id_fkey: Many<'daily_report_denominations'>
      daily_report_denominations: Many<'daily_report_denominations'>
      daily_report_logs_organization_id_fkey: Many<'daily_report_logs'>
      daily_report_logs: Many<'daily_report_logs'>
      daily_reports_organization_id_fkey: Many<'daily_reports'>
      daily_reports: Many<'daily_reports'>
      pos_fiscal_report_confirmations_organization_id_fkey: Many<'pos_fiscal_report_confirmations'>
      pos_fiscal_report_confirmations: Many<'pos_fiscal_report_confirmations'>
    }
    // A shift may have many movements and many logged corrections, so both come as lists.
    interface pos_cashier_shifts {
      cash_transactions_shift_id_fkey: Many<'cash_transactions'>
      cash_transactions: Many<'cash_transactions'>
      pos_shift_edit_logs_shift_id_fkey: Many<'pos_shift_edit_logs'>
      pos_shift_edit_logs: Many<'pos_shift_edit_logs'>
    }
    interface pos_fiscal_report_confirmations {
      branch_id: One<'branches'>
      pos_fiscal_report_confirmations_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      cash_register_id: One<'cash_registers'>
      pos_fiscal_report_confirmations_cash_register_id_fkey: One<'cash_registers'>
      cash_registers: One<'cash_registers'>
      confirmed_by: One<'profiles'>
      pos_fiscal_report_confirmations_confirmed_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      pos_fiscal_report_confirmations_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface pos_shift_edit_logs {
      edited_by: One<'profiles'>
      pos_shift_edit_logs_edited_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      shift_id: One<'pos_cashier_shifts'>
      pos_shift_edit_logs_shift_id_fkey: One<'pos_cashier_shifts'>
      pos_cashier_shifts: One<'pos_cashier_shifts'>
    }
    // The bare table name is there only for attachments, report logs, fiscal confirmations and
    // shift logs. Transfers, registers, movements and daily reports each have two keys to a person
    // and need the constraint's name.
    interface profiles {
      cash_branch_transfers_closed_by_fkey: Many<'cash_branch_transfers'>
      cash_branch_transfers_initiated_by_fkey: Many<'cash_branch_transfers'>
      cash_registers_created_by_fkey: Many<'cash_registers'>
      cash_registers_updated_by_fkey: Many<'cash_registers'>
      cash_transactions_created_by_fkey: Many<'cash_transactions'>
      cash_transactions_updated_by_fkey: Many<'cash_transactions'>
      daily_report_attachments_uploaded_by_fkey: Many<'daily_report_attachments'>
      daily_report_attachments: Many<'daily_report_attachments'>
      daily_report_logs_changed_by_fkey: Many<'daily_report_logs'>
      daily_report_logs: Many<'daily_report_logs'>
      daily_reports_created_by_fkey: Many<'daily_reports'>
      daily_reports_updated_by_fkey: Many<'daily_reports'>
      pos_fiscal_report_confirmations_confirmed_by_fkey: Many<'pos_fiscal_report_confirmations'>
      pos_fiscal_report_confirmations: Many<'pos_fiscal_report_confirmations'>
      pos_shift_edit_logs_edited_by_fkey: Many<'pos_shift_edit_logs'>
      pos_shift_edit_logs: Many<'pos_shift_edit_logs'>
    }
    // As with an expense, a timesheet leads to at most one movement.
    interface timesheets {
      cash_transactions_timesheet_id_fkey: One<'cash_transactions'>
      cash_transactions: One<'cash_transactions'>
    }
  }
  // A question mark lets an argument be left out; without one it must be given, even if only as
  // null. Procedures with rows answer with a list, those with result give a single value. Where
  // that is null, the caller learns nothing beyond whether the call failed.
  interface Procedures {
    add_shift_cash_operation: { args: { p_shift_id: string | null; p_operation_type: string | null; p_amount: number | null; p_reason?: string | null; p_id?: string | null }; result: null }
    admin_close_shift_empty: { args: { p_shift_id: string | null; p_reason?: string | null }; result: null }
    /**
     * p_id stands beside p_transfer_id, so it is not the transfer to cancel. The reason may be
     * left out.
     */
    cancel_branch_transfer: { args: { p_transfer_id: string | null; p_reason?: string | null; p_id?: string | null }; result: null }
    /**
     * This is where the receiving register is named, since the transfer was sent to a branch only.
     */
    confirm_branch_transfer: { args: { p_transfer_id: string | null; p_destination_cash_register_id: string | null; p_id?: string | null }; result: null }
    delete_daily_report: { args: { p_id: string | null }; result: null }
    delete_fiscal_report_confirmation: { args: { p_id: string | null }; result: null }
    delete_shift_cash_operation: { args: { p_operation_id: string | null }; result: null }
    delete_shift_report: { args: { p_shift_id: string | null }; result: null }
    /**
     * The answer may be null, which is not a balance of 0.
     */
    get_balance_without_shift: { args: { p_shift_id: string | null }; result: number | null }
    /**
     * p_exclude_report_id lets a report that is already saved be left out of the sums.
     * get_cash_register_balance_for_daily_report takes the same argument, so the two should be
     * called with the same one.
     */
    get_cash_flows_for_daily_report: { args: { p_cash_register_id: string | null; p_date: string | null; p_organization_id: string | null; p_exclude_report_id?: string | null }; rows: Rows<{ deposits: number; withdrawals: number; counted_elsewhere: number }> }
    get_cash_register_balance_for_daily_report: { args: { p_cash_register_id: string | null; p_date: string | null; p_organization_id: string | null; p_exclude_report_id?: string | null }; result: number }
    /**
     * Each row repeats total_count, the number of all that match and not of those on the page.
     * With 57 in all and 12 found by a search, readReported gives 45 as left out. An empty page
     * has no row and so no count. The kind is a plain string here, which is why isReceiptType
     * takes one.
     */
    get_cash_register_transactions_paginated: { args: { p_cash_register_id: string | null; p_limit?: number | null; p_offset?: number | null; p_date_from?: string | null; p_date_to?: string | null; p_date_range_limit?: number | null; p_search_query?: string | null; p_scope_own_records?: boolean | null }; rows: Rows<{ transaction_id: string; transaction_type: string; transaction_date: string; amount: number; balance_after: number; description: string | null; category: string | null; notes: string | null; is_verified: boolean; expense_id: string | null; expense_invoice_number: string | null; related_transaction_id: string | null; branch_transfer_id: string | null; is_of_shift: boolean; is_wage: boolean; is_of_report: boolean; created_by: string | null; creator_name: string | null; created_at: string; updated_by: string | null; updater_name: string | null; total_count: number }> }
    get_cash_registers_for_dashboard: { args: { p_organization_id: string | null; p_branch_ids?: string[] | null }; rows: Rows<{ id: string; name: string; branch_id: string; current_balance: number }> }
    /**
     * Many of the sums and counts may be null, so adding them up needs a fallback. The attachments
     * are typed by the procedure's own name and not by a table's.
     */
    get_closed_shifts_for_branch: { args: { p_branch_id: string | null; p_date_from: string | null; p_date_to: string | null }; rows: Rows<{ shift_id: string; shift_user_id: string; shift_status: string; shift_created_at: string; user_name: string; shift_date: string; opened_at: string; closed_at: string | null; orders_count: number | null; total_sales: number | null; total_cash_sales: number | null; total_card_sales: number | null; total_delivery_sales: number | null; total_transfer_sales: number | null; cash_difference: number | null; card_difference: number | null; delivery_difference: number | null; transfer_difference: number | null; expected_cash: number | null; closing_cash: number | null; verified_at: string | null; corrected_at: string | null; voided_count: number | null; voided_amount: number | null; cash_orders_count: number | null; card_orders_count: number | null; delivery_orders_count: number | null; transfer_orders_count: number | null; attachments: Shaped<'get_closed_shifts_for_branch.attachments'> | null }> }
    get_daily_reports_of_day: { args: { p_branch_id: string | null; p_report_date: string | null }; rows: Rows<{ report_id: string; status: string; station_id: string | null; updated_at: string; author_name: string | null; is_open: boolean }> }
    /**
     * Gives the same rows as get_pending_branch_transfers, but for a whole organisation or a list
     * of its branches, where the other asks for a single receiving branch.
     */
    get_org_pending_branch_transfers: { args: { p_organization_id: string | null; p_branch_ids?: string[] | null }; rows: Rows<{ id: string; source_branch_name: string; source_register_name: string; destination_branch_id: string; destination_branch_name: string; amount: number; transaction_date: string; initiated_at: string; created_by_name: string | null; notes: string | null }> }
    /**
     * useRegisterList fills at most one of p_branch_id and p_branch_ids. The two wider balances
     * and the count are repeated on each row, so they are to be read from one row and not added
     * up.
     */
    get_organization_cash_registers_paginated: { args: { p_organization_id: string | null; p_limit?: number | null; p_offset?: number | null; p_branch_id?: string | null; p_branch_ids?: string[] | null; p_is_active?: boolean | null; p_search_query?: string | null }; rows: Rows<{ cash_register_id: string; branch_id: string; branch_name: string | null; name: string; description: string | null; is_active: boolean; is_safe: boolean; current_balance: number; branch_balance: number; total_balance: number; total_count: number }> }
    /**
     * Unlike in the list of registers, the limit and the offset must be given. counted_cash and
     * cash_difference may be null here although the table's own columns may not.
     */
    get_organization_daily_reports_paginated: { args: { p_organization_id: string | null; p_limit: number | null; p_offset: number | null; p_branch_id?: string | null; p_station_id?: string | null; p_date_from?: string | null; p_date_to?: string | null; p_created_by?: string | null; p_branch_ids?: string[] | null; p_status?: string | null }; rows: Rows<{ report_id: string; branch_name: string; station_name: string | null; report_date: string; status: string; notes: string | null; fiscal_report_amount: number; cancelled_receipts_count: number; cancelled_receipts_amount: number; card_terminal_amount: number; total_delivery_sales: number; cash_register_expenses: number; counted_cash: number | null; cash_difference: number | null; safe_transfer_amount: number; pos_sales_amount: number | null; pos_fiscal_match: boolean | null; creator_name: string | null; creator_email: string | null; created_at: string; updated_by: string | null; updater_name: string | null; updater_email: string | null; updated_at: string; total_count: number }> }
    get_pending_branch_transfers: { args: { p_destination_branch_id: string | null }; rows: Rows<{ id: string; source_branch_name: string; source_register_name: string; destination_branch_id: string; destination_branch_name: string; amount: number; transaction_date: string; initiated_at: string; created_by_name: string | null; notes: string | null }> }
    get_pos_sales_for_daily_report: { args: { p_branch_id: string | null; p_date: string | null }; rows: Rows<{ sales: number; packaging_deposits: number; other_payments: number }> }
    get_shift_cash_operations: { args: { p_shift_id: string | null }; rows: Rows<{ id: string; operation_type: string; amount: number; reason: string | null; created_by_name: string; created_at: string }> }
    /**
     * Takes a register to send from but only a branch to send to. For cash that goes straight to
     * another register there is transfer_cash_between_registers.
     */
    initiate_branch_transfer: { args: { p_source_cash_register_id: string | null; p_destination_branch_id: string | null; p_amount: number | null; p_transaction_date: string | null; p_notes?: string | null; p_id?: string | null }; result: null }
    recalculate_shift_report: { args: { p_shift_id: string | null }; result: null }
    safe_deposit_from_closed_shift: { args: { p_shift_id: string | null; p_safe_register_id: string | null; p_amount: number | null; p_reason?: string | null; p_id?: string | null }; result: null }
    /**
     * The id must be given, and what changes goes in as one object. Filing and the mark for
     * counted are arguments of their own, so they are not to be looked for among the changes.
     */
    save_daily_report: { args: { p_id: string | null; p_changes: Shaped<'save_daily_report.p_changes'> | null; p_file?: boolean | null; p_expected_cash?: number | null; p_counted?: boolean | null }; result: null }
    transfer_cash_between_registers: { args: { p_source_register_id: string | null; p_destination_register_id: string | null; p_amount: number | null; p_transaction_date: string | null; p_notes?: string | null; p_shift_id?: string | null; p_id?: string | null }; result: null }
    /**
     * None of the arguments is optional, so a caller that corrects only the amount still has to
     * pass the reason and the photos. update_fiscal_report_photos takes the photos alone.
     */
    update_fiscal_report_confirmation: { args: { p_id: string | null; p_fiscal_amount: number | null; p_discrepancy_reason: string | null; p_photo_url: string | null; p_photo_urls: string[] | null }; result: null }
    update_fiscal_report_photos: { args: { p_id: string | null; p_photo_url: string | null; p_photo_urls: string[] | null }; result: null }
    update_shift_photos: { args: { p_shift_id: string | null; p_attachments: Shaped<'update_shift_photos.p_attachments'> | null }; result: null }
    /**
     * Only the shift must be named, so a correction can give just the values it is about. A
     * closing cash of 0 is a value and has to be passed as such, not dropped as empty.
     */
    update_shift_report: { args: { p_shift_id: string | null; p_closing_cash?: number | null; p_terminal_card_amount?: number | null; p_declared_delivery_amount?: number | null; p_declared_transfer_amount?: number | null; p_notes_close?: string | null; p_delivery_sales?: Shaped<'update_shift_report.p_delivery_sales'> | null; p_opening_cash?: number | null; p_next_opening?: boolean | null }; result: null }
  }
}
