// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * As the file is a module, this block merges into the schema module instead of declaring a new
 * one. Tables points to Relations by table name, and the strings inside One and Many are table
 * names again, so a renamed table changes in all these places together.
 */
declare module '@/core/client/schema' {
  // A table is described by its readable row, by unions of column names that limit writing, and by
  // the interface of the same name in Relations. Dates and times are plain strings here, so the
  // compiler does not tell a day from any other text.
  interface Tables {
    contract_attachments: {
      row: {
        id: string
        /**
         * Relations has no entry for this column. The links to a contract go through the two
         * nullable columns below.
         */
        contract_id: string
        /**
         * Leads to contracts, while employee_contract_id leads to employee_contracts. Both are
         * closed on add and on change, so a writer gives contract_id and leaves these two alone.
         */
        service_contract_id: string | null
        employee_contract_id: string | null
        /**
         * Not among the filled columns here, so an insert has to bring it, unlike in
         * contract_reminders or expense_attachments.
         */
        organization_id: string
        file_name: string
        file_path: string
        file_size: number | null
        mime_type: string | null
        display_name: string | null
        uploaded_by: string | null
        created_at: string
      }
      /**
       * In an intersection unknown adds nothing, so a table without hidden columns can use it as a
       * neutral value; expenses is the table that lists one.
       */
      secret: unknown
      /**
       * Columns that get a value even when an insert leaves them out. A column that is neither
       * here nor nullable, such as file_name, has to be given.
       */
      filled: 'id' | 'created_at'
      /**
       * Columns that a direct write may not name, separately for adding and for changing a row.
       * Here contract_id and organization_id can be set once, on add, and stay as they are
       * afterwards.
       */
      closed: { add: 'service_contract_id' | 'employee_contract_id'; change: 'contract_id' | 'service_contract_id' | 'employee_contract_id' | 'organization_id' }
      relations: Relations.contract_attachments
    }
    contract_reminders: {
      row: {
        id: string
        contract_id: string
        organization_id: string
        reminder_date: string
        /**
         * Not nullable, yet listed as filled, so an insert may omit it while a read still gives
         * one of the four values.
         */
        reminder_type: "renewal" | "expiration" | "payment" | "other"
        description: string | null
        is_active: boolean
        created_by: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'reminder_type' | 'is_active' | 'created_at'
      /**
       * never is the empty union, so no column is closed in either direction.
       */
      closed: { add: never; change: never }
      relations: Relations.contract_reminders
    }
    contractor_names: {
      row: {
        id: string
        organization_id: string
        company_name: string
        nip: string | null
        /**
         * Part of the readable row here, as in contractors; in expenses the column of the same
         * name is under secret instead.
         */
        search_text: string
        created_at: string
      }
      secret: unknown
      filled: never
      /**
       * string covers every column name, so nothing can be added or changed directly: this table
       * is for reading. That also fits filled being never, as there is no insert to complete.
       */
      closed: { add: string; change: string }
      relations: Relations.contractor_names
    }
    contractors: {
      row: {
        id: string
        organization_id: string
        company_name: string
        nip: string | null
        regon: string | null
        address: string | null
        city: string | null
        postal_code: string | null
        country_type: "krajowy" | "zagraniczny"
        email: string | null
        phone: string | null
        /**
         * Besides null, the empty string is a permitted value, so a test for a missing category
         * has to cover both.
         */
        category: "dostawca" | "odbiorca" | "inny" | "" | null
        notes: string | null
        bank_account_number: string | null
        /**
         * The shape is looked up by the text 'contractors.delivery_addresses', table and column
         * joined by a dot. The column is not nullable but is filled, so an insert may leave it
         * out.
         */
        delivery_addresses: Shaped<'contractors.delivery_addresses'>
        created_at: string
        updated_at: string
        search_text: string
      }
      secret: unknown
      filled: 'id' | 'country_type' | 'delivery_addresses' | 'created_at' | 'updated_at' | 'search_text'
      /**
       * Can be read but not written, and it is among the filled columns, so a value is there
       * without the caller's help.
       */
      closed: { add: 'search_text'; change: 'search_text' }
      relations: Relations.contractors
    }
    contracts: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        contract_type: "energy" | "water" | "gas" | "internet" | "phone" | "rent" | "lease" | "insurance" | "other"
        provider: string
        contract_number: string | null
        start_date: string
        /**
         * null is a contract without an end date; code that compares dates has to handle it before
         * it treats the value as a day.
         */
        end_date: string | null
        monthly_cost: number | null
        notes: string | null
        created_by: string | null
        updated_by: string | null
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'contract_type' | 'created_at' | 'updated_at'
      /**
       * created_by may be given when the row is added and is fixed from then on; updated_by is
       * closed both times. branch_id and organization_id are not closed for a change here, unlike
       * organization_id in contract_attachments.
       */
      closed: { add: 'updated_by'; change: 'created_by' | 'updated_by' }
      relations: Relations.contracts
    }
    expense_attachments: {
      row: {
        id: string
        expense_id: string
        organization_id: string
        file_name: string
        file_path: string
        file_size: number | null
        mime_type: string | null
        display_name: string | null
        uploaded_by: string | null
        created_at: string
      }
      secret: unknown
      /**
       * organization_id is not nullable, but an insert may omit it, so expense_id, file_name and
       * file_path are what a new row must bring.
       */
      filled: 'id' | 'organization_id' | 'created_at'
      closed: { add: never; change: never }
      relations: Relations.expense_attachments
    }
    expense_branch_splits: {
      row: {
        id: string
        expense_id: string
        organization_id: string
        /**
         * Stricter than BranchSplit, where the branch and the amount may be null during editing.
         * validateBranchSplits refuses rows that lack either, so a list it accepts fits these two
         * columns.
         */
        branch_id: string
        /**
         * May stay null: validateBranchSplits asks for a category only when requireCategory is
         * set.
         */
        category_id: string | null
        amount_gross: number
        amount_net: number | null
        amount_vat: number | null
        /**
         * Also null when a share cannot be worked out: percentOf gives null for a total of 0
         * rather than dividing by it.
         */
        percentage: number | null
        /**
         * The first day of the month as text, such as '2027-01-01', or null when the part is not
         * tied to a month. Two rows for one branch are accepted only if this differs.
         */
        attributed_month: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'created_at'
      /**
       * Closed altogether for direct writing, although filled lists columns. The rows belong to an
       * expense whose amounts are closed as well, so parts and total cannot drift apart through
       * single direct writes.
       */
      closed: { add: string; change: string }
      relations: Relations.expense_branch_splits
    }
    expense_items: {
      row: {
        id: string
        expense_id: string
        organization_id: string
        description: string | null
        amount_net: number | null
        /**
         * Nullable and filled at once: leaving it out and giving null are two different things for
         * an insert, so a reader still has to expect null.
         */
        vat_rate: number | null
        amount_vat: number | null
        amount_gross: number | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'vat_rate' | 'created_at'
      /**
       * Items can be read but not written one by one, just like the amounts of the expense they
       * belong to.
       */
      closed: { add: string; change: string }
      relations: Relations.expense_items
    }
    expenses: {
      row: {
        id: string
        organization_id: string
        /**
         * Never null, even when is_split is true, so a split expense still names one branch of its
         * own besides those in expense_branch_splits.
         */
        branch_id: string
        is_split: boolean
        /**
         * Leads to two places in Relations: to contractors with the whole record, and to
         * contractor_names with little more than name and NIP.
         */
        contractor_id: string | null
        category_id: string | null
        expense_type: "faktura" | "korekta" | "paragon" | "inny"
        invoice_number: string | null
        expense_date: string
        amount_net: number
        amount_vat: number
        amount_gross: number
        /**
         * Says in one value whether the expense is paid and how, while payment_method names the
         * way on its own and may be null. Both are closed for direct writing, so they cannot be
         * set apart from each other that way.
         */
        payment_status: "tak_przelew" | "tak_gotowka" | "tak_kompensata" | "nie_oplacone" | "nie_wiem"
        payment_method: "przelew" | "gotowka" | "kompensata" | null
        payment_due_date: string | null
        payment_date: string | null
        cash_register_id: string | null
        /**
         * A vehicle on record is linked here; is_temporary_vehicle and temporary_vehicle_plate
         * describe one by its plate, without a link.
         */
        vehicle_id: string | null
        is_temporary_vehicle: boolean
        temporary_vehicle_plate: string | null
        /**
         * The same fourteen values are the keys of vehicleCosts. A new one has to be added there
         * too, or it has no words to be shown with.
         */
        expense_vehicle_type: "paliwo" | "naprawa" | "ubezpieczenie" | "przeglad" | "rata" | "myjnia" | "parking" | "oplaty_drogowe" | "mandaty" | "opony" | "czesci" | "holowanie" | "wynajem" | "inne" | null
        description: string | null
        notes: string | null
        is_verified: boolean
        linked_ksef_invoice_id: string | null
        created_by: string | null
        updated_by: string | null
        created_at: string
        updated_at: string
      }
      /**
       * Kept out of row, so reading an expense by its type does not offer this column, though
       * filled and closed still name it.
       */
      secret: {
        search_text: string
      }
      /**
       * The amounts and the payment status have a value from the start, which is why they are not
       * nullable in row although an insert cannot name them.
       */
      filled: 'id' | 'is_split' | 'expense_type' | 'amount_net' | 'amount_vat' | 'amount_gross' | 'payment_status' | 'is_temporary_vehicle' | 'is_verified' | 'created_at' | 'updated_at' | 'search_text'
      /**
       * The two lists differ in one column: branch_id can be given when an expense is added but
       * not changed later. Amounts, payment columns and the split flag are closed both times;
       * save_expense and set_expense_payment are the procedures that take changes and payments.
       */
      closed: { add: 'is_split' | 'amount_net' | 'amount_vat' | 'amount_gross' | 'payment_status' | 'payment_method' | 'payment_date' | 'cash_register_id' | 'created_by' | 'updated_by' | 'created_at' | 'updated_at' | 'search_text'; change: 'branch_id' | 'is_split' | 'amount_net' | 'amount_vat' | 'amount_gross' | 'payment_status' | 'payment_method' | 'payment_date' | 'cash_register_id' | 'created_by' | 'updated_by' | 'created_at' | 'updated_at' | 'search_text' }
      relations: Relations.expenses
    }
    invoice_buyers: {
      row: {
        id: string
        organization_id: string
        company_name: string
        /**
         * May be null in a stored row, whereas add-invoice-buyer, which is called with a NIP,
         * answers with a string.
         */
        nip: string | null
        address: string | null
        postal_code: string | null
        city: string | null
        email: string | null
        created_at: string
      }
      secret: unknown
      filled: never
      /**
       * No direct writing at all; the server function add-invoice-buyer is what returns a buyer
       * and tells by isNew whether it was added.
       */
      closed: { add: string; change: string }
      relations: Relations.invoice_buyers
    }
    ksef_contractor_mappings: {
      row: {
        id: string
        /**
         * Has to be given on insert, as it is neither filled nor nullable. The default_ columns
         * may all be null, so a mapping can set some defaults and leave others open.
         */
        organization_id: string
        ksef_credential_id: string | null
        contractor_nip: string
        contractor_name: string | null
        recipient_nip: string | null
        recipient_identifier: string | null
        default_branch_id: string | null
        default_category_id: string | null
        default_payment_status: "tak_przelew" | "tak_gotowka" | "tak_kompensata" | "nie_oplacone" | "nie_wiem" | null
        /**
         * Has "karta", which payment_method of expenses lacks, so a value from here cannot be
         * assigned to an expense without narrowing it first.
         */
        default_payment_method: "gotowka" | "przelew" | "kompensata" | "karta" | null
        /**
         * null means that no split is stored; otherwise the shape is the one registered under the
         * table and column name.
         */
        default_branch_splits: Shaped<'ksef_contractor_mappings.default_branch_splits'> | null
        is_active: boolean
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'is_active' | 'created_at' | 'updated_at'
      closed: { add: never; change: never }
      relations: Relations.ksef_contractor_mappings
    }
  }
  // A foreign key shows up on both sides: as One in the table that holds the column, as Many in
  // the table it points to. On the One side it can be named by column, by constraint or by target
  // table, on the Many side by constraint or by table. A table name is left out where it would be
  // ambiguous.
  namespace Relations {
    // Has no entry in Tables above; only the links that lead to it from these tables are listed.
    // As an interface it can merge with another declaration of the same name.
    interface branches {
      contracts_branch_id_fkey: Many<'contracts'>
      contracts: Many<'contracts'>
      expense_branch_splits_branch_id_fkey: Many<'expense_branch_splits'>
      expense_branch_splits: Many<'expense_branch_splits'>
      expenses_branch_id_fkey: Many<'expenses'>
      expenses: Many<'expenses'>
      ksef_contractor_mappings_default_branch_id_fkey: Many<'ksef_contractor_mappings'>
      ksef_contractor_mappings: Many<'ksef_contractor_mappings'>
    }
    interface cash_registers {
      expenses_cash_register_id_fkey: Many<'expenses'>
      expenses: Many<'expenses'>
    }
    interface contract_attachments {
      /**
       * This key, the constraint name and the table name below lead to the same record, so a query
       * may use whichever reads best.
       */
      employee_contract_id: One<'employee_contracts'>
      contract_attachments_employee_contract_id_fkey: One<'employee_contracts'>
      employee_contracts: One<'employee_contracts'>
      organization_id: One<'organizations'>
      contract_attachments_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      service_contract_id: One<'contracts'>
      contract_attachments_service_contract_id_fkey: One<'contracts'>
      contracts: One<'contracts'>
      uploaded_by: One<'profiles'>
      contract_attachments_uploaded_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface contract_reminders {
      contract_id: One<'contracts'>
      contract_reminders_contract_id_fkey: One<'contracts'>
      contracts: One<'contracts'>
      created_by: One<'profiles'>
      contract_reminders_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      contract_reminders_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // Reached from expenses through contractor_id, the column that also leads to contractors,
    // hence the separate constraint-like name.
    interface contractor_names {
      expenses_contractor_id_contractor_names: Many<'expenses'>
      expenses: Many<'expenses'>
    }
    interface contractors {
      organization_id: One<'organizations'>
      contractors_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      expenses_contractor_id_fkey: Many<'expenses'>
      expenses: Many<'expenses'>
    }
    interface contracts {
      contract_attachments_service_contract_id_fkey: Many<'contract_attachments'>
      contract_attachments: Many<'contract_attachments'>
      contract_reminders_contract_id_fkey: Many<'contract_reminders'>
      contract_reminders: Many<'contract_reminders'>
      branch_id: One<'branches'>
      contracts_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      /**
       * Two columns point to profiles, created_by and updated_by. The bare name profiles would not
       * say which is meant, so it is missing, and a query has to go by column or constraint.
       */
      created_by: One<'profiles'>
      contracts_created_by_fkey: One<'profiles'>
      organization_id: One<'organizations'>
      contracts_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      updated_by: One<'profiles'>
      contracts_updated_by_fkey: One<'profiles'>
    }
    interface employee_contracts {
      contract_attachments_employee_contract_id_fkey: Many<'contract_attachments'>
      contract_attachments: Many<'contract_attachments'>
    }
    interface expense_attachments {
      expense_id: One<'expenses'>
      expense_attachments_expense_id_fkey: One<'expenses'>
      expenses: One<'expenses'>
      organization_id: One<'organizations'>
      expense_attachments_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      uploaded_by: One<'profiles'>
      expense_attachments_uploaded_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface expense_branch_splits {
      branch_id: One<'branches'>
      expense_branch_splits_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      category_id: One<'expense_categories'>
      expense_branch_splits_category_id_fkey: One<'expense_categories'>
      expense_categories: One<'expense_categories'>
      expense_id: One<'expenses'>
      expense_branch_splits_expense_id_fkey: One<'expenses'>
      expenses: One<'expenses'>
      organization_id: One<'organizations'>
      expense_branch_splits_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface expense_categories {
      expense_branch_splits_category_id_fkey: Many<'expense_branch_splits'>
      expense_branch_splits: Many<'expense_branch_splits'>
      expenses_category_id_fkey: Many<'expenses'>
      expenses: Many<'expenses'>
      ksef_contractor_mappings_default_category_id_fkey: Many<'ksef_contractor_mappings'>
      ksef_contractor_mappings: Many<'ksef_contractor_mappings'>
    }
    interface expense_items {
      expense_id: One<'expenses'>
      expense_items_expense_id_fkey: One<'expenses'>
      expenses: One<'expenses'>
      organization_id: One<'organizations'>
      expense_items_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface expenses {
      /**
       * The column name stands for the full contractors record. The lighter contractor_names has
       * to be asked for by its own name or by the longer key below.
       */
      contractor_id: One<'contractors'>
      expenses_contractor_id_contractor_names: One<'contractor_names'>
      contractor_names: One<'contractor_names'>
      expense_attachments_expense_id_fkey: Many<'expense_attachments'>
      expense_attachments: Many<'expense_attachments'>
      expense_branch_splits_expense_id_fkey: Many<'expense_branch_splits'>
      expense_branch_splits: Many<'expense_branch_splits'>
      expense_items_expense_id_fkey: Many<'expense_items'>
      expense_items: Many<'expense_items'>
      branch_id: One<'branches'>
      expenses_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      cash_register_id: One<'cash_registers'>
      expenses_cash_register_id_fkey: One<'cash_registers'>
      cash_registers: One<'cash_registers'>
      category_id: One<'expense_categories'>
      expenses_category_id_fkey: One<'expense_categories'>
      expense_categories: One<'expense_categories'>
      expenses_contractor_id_fkey: One<'contractors'>
      contractors: One<'contractors'>
      /**
       * As in contracts, the author and the last editor both lead to profiles, so there is no
       * plain profiles key here.
       */
      created_by: One<'profiles'>
      expenses_created_by_fkey: One<'profiles'>
      /**
       * Goes by column or constraint name only; no key with the bare name ksef_invoices is listed,
       * nor does that table list plain expenses.
       */
      linked_ksef_invoice_id: One<'ksef_invoices'>
      expenses_linked_ksef_invoice_id_fkey: One<'ksef_invoices'>
      organization_id: One<'organizations'>
      expenses_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      updated_by: One<'profiles'>
      expenses_updated_by_fkey: One<'profiles'>
      vehicle_id: One<'vehicles'>
      expenses_vehicle_id_fkey: One<'vehicles'>
      vehicles: One<'vehicles'>
    }
    // Empty, but needed: the table's relations entry refers to this name and would not compile
    // without it.
    interface invoice_buyers {
    }
    interface ksef_contractor_mappings {
      default_branch_id: One<'branches'>
      ksef_contractor_mappings_default_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      default_category_id: One<'expense_categories'>
      ksef_contractor_mappings_default_category_id_fkey: One<'expense_categories'>
      expense_categories: One<'expense_categories'>
      ksef_credential_id: One<'ksef_credentials'>
      ksef_contractor_mappings_ksef_credential_id_fkey: One<'ksef_credentials'>
      ksef_credentials: One<'ksef_credentials'>
      organization_id: One<'organizations'>
      ksef_contractor_mappings_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface ksef_credentials {
      ksef_contractor_mappings_ksef_credential_id_fkey: Many<'ksef_contractor_mappings'>
      ksef_contractor_mappings: Many<'ksef_contractor_mappings'>
    }
    interface ksef_invoices {
      expenses_linked_ksef_invoice_id_fkey: Many<'expenses'>
    }
    interface organizations {
      contract_attachments_organization_id_fkey: Many<'contract_attachments'>
      contract_attachments: Many<'contract_attachments'>
      contract_reminders_organization_id_fkey: Many<'contract_reminders'>
      contract_reminders: Many<'contract_reminders'>
      contractors_organization_id_fkey: Many<'contractors'>
      contractors: Many<'contractors'>
      contracts_organization_id_fkey: Many<'contracts'>
      contracts: Many<'contracts'>
      expense_attachments_organization_id_fkey: Many<'expense_attachments'>
      expense_attachments: Many<'expense_attachments'>
      expense_branch_splits_organization_id_fkey: Many<'expense_branch_splits'>
      expense_branch_splits: Many<'expense_branch_splits'>
      expense_items_organization_id_fkey: Many<'expense_items'>
      expense_items: Many<'expense_items'>
      expenses_organization_id_fkey: Many<'expenses'>
      expenses: Many<'expenses'>
      ksef_contractor_mappings_organization_id_fkey: Many<'ksef_contractor_mappings'>
      ksef_contractor_mappings: Many<'ksef_contractor_mappings'>
    }
    interface profiles {
      contract_attachments_uploaded_by_fkey: Many<'contract_attachments'>
      contract_attachments: Many<'contract_attachments'>
      contract_reminders_created_by_fkey: Many<'contract_reminders'>
      contract_reminders: Many<'contract_reminders'>
      /**
       * Contracts and expenses each come here by two constraints, so they are listed by constraint
       * alone, while attachments and reminders, with one each, also have the short table name.
       */
      contracts_created_by_fkey: Many<'contracts'>
      contracts_updated_by_fkey: Many<'contracts'>
      expense_attachments_uploaded_by_fkey: Many<'expense_attachments'>
      expense_attachments: Many<'expense_attachments'>
      expenses_created_by_fkey: Many<'expenses'>
      expenses_updated_by_fkey: Many<'expenses'>
    }
    interface vehicles {
      expenses_vehicle_id_fkey: Many<'expenses'>
      expenses: Many<'expenses'>
    }
  }
  // An argument without a question mark has to be passed even if it is null; one with it may be
  // left out. A procedure that gives a set of records has rows, one that gives a single value has
  // result. Columns with fixed values in Tables, such as payment_status, come back as plain string
  // here and need narrowing.
  interface Procedures {
    /**
     * Both flags have to be passed, so a caller decides explicitly about overwriting and about a
     * dry run.
     */
    contractor_apply_expense_categories: { args: { p_organization_id: string | null; p_contractor_id: string | null; p_assignments: Shaped<'contractor_apply_expense_categories.p_assignments'> | null; p_overwrite: boolean | null; p_dry_run: boolean | null }; result: Shaped<'contractor_apply_expense_categories'> }
    find_contractors: { args: { p_organization_id: string | null; p_search_query: string | null }; rows: Rows<{ id: string; company_name: string; nip: string | null }> }
    /**
     * Counts expenses and splits separately for a branch, each with the number lacking a category,
     * so the two totals are not to be taken for one.
     */
    get_contractor_expense_category_stats: { args: { p_organization_id: string | null; p_contractor_id: string | null }; rows: Rows<{ branch_id: string; branch_name: string; expenses_total: number; expenses_no_category: number; splits_total: number; splits_no_category: number }> }
    /**
     * total_count and total_sum are fields of the rows, so a page without rows brings no totals.
     * The category is filtered by name, not by id, which suits categories that have a separate id
     * in each branch.
     */
    get_contractor_expenses_paginated: { args: { p_organization_id: string | null; p_contractor_id: string | null; p_limit: number | null; p_offset: number | null; p_date_from?: string | null; p_date_to?: string | null; p_branch_id?: string | null; p_category_name?: string | null }; rows: Rows<{ expense_id: string; expense_date: string; invoice_number: string | null; amount_gross: number; payment_status: string; payment_date: string | null; payment_due_date: string | null; branch_name: string; category_name: string | null; total_count: number; total_sum: number }> }
    /**
     * Branch name may be null here, unlike in the expenses of a contractor above, and there is no
     * category among filters or fields.
     */
    get_contractor_sales_invoices_paginated: { args: { p_organization_id: string | null; p_contractor_id: string | null; p_limit: number | null; p_offset: number | null; p_date_from?: string | null; p_date_to?: string | null; p_branch_id?: string | null }; rows: Rows<{ invoice_id: string; invoice_date: string; invoice_number: string; amount_gross: number; payment_status: string; payment_date: string | null; due_date: string | null; branch_name: string | null; total_count: number; total_sum: number }> }
    /**
     * Page size and offset may be omitted here, whereas the procedures for a contractor's expenses
     * and invoices require them.
     */
    get_organization_contractors_paginated: { args: { p_organization_id: string | null; p_limit?: number | null; p_offset?: number | null; p_search_query?: string | null; p_date_range_limit?: number | null }; rows: Rows<{ contractor_id: string; company_name: string; nip: string | null; regon: string | null; address: string | null; city: string | null; postal_code: string | null; country_type: string; email: string | null; phone: string | null; category: string | null; notes: string | null; expense_count: number; invoice_count: number; total_count: number }> }
    /**
     * One branch and a list of branches are separate optional filters. The id is called
     * contract_id in these rows, not id as in the table.
     */
    get_organization_contracts_paginated: { args: { p_organization_id: string | null; p_limit?: number | null; p_offset?: number | null; p_search_query?: string | null; p_contract_type?: string | null; p_status?: string | null; p_branch_id?: string | null; p_branch_ids?: string[] | null; p_created_by?: string | null }; rows: Rows<{ contract_id: string; organization_id: string; branch_id: string; branch_name: string | null; contract_type: string; provider: string; contract_number: string | null; start_date: string; end_date: string | null; monthly_cost: number | null; notes: string | null; created_at: string; updated_at: string; active_reminders_count: number; total_count: number }> }
    /**
     * A row carries its own amounts and the total_ amounts side by side; the totals are to be read
     * from one row, not added up over the page.
     */
    get_organization_expenses_paginated: { args: { p_organization_id: string | null; p_limit: number | null; p_offset: number | null; p_branch_id?: string | null; p_branch_ids?: string[] | null; p_category_id?: string | null; p_payment_status?: string | null; p_date_from?: string | null; p_date_to?: string | null; p_created_by?: string | null; p_search_query?: string | null; p_show_overdue_only?: boolean | null }; rows: Rows<{ expense_id: string; organization_id: string; branch_id: string; branch_name: string; contractor_id: string | null; contractor_name: string | null; category_id: string | null; category_name: string | null; expense_date: string; expense_type: string; invoice_number: string | null; amount_net: number; amount_vat: number; amount_gross: number; payment_status: string; payment_method: string | null; payment_date: string | null; payment_due_date: string | null; notes: string | null; created_by: string | null; creator_name: string | null; created_at: string; updated_by: string | null; updater_name: string | null; updated_at: string; attachment_count: number; is_verified: boolean; total_count: number; total_amount_net: number; total_amount_vat: number; total_amount_gross: number }> }
    get_people_who_add_contractors: { args: { p_organization_id: string | null }; rows: Rows<{ full_name: string | null }> }
    /**
     * Takes filters like those of the expense list but no limit or offset, and its rows have no
     * total_count. bank_account_number may be null, so a payment cannot count on having one.
     */
    get_unpaid_expenses_payment_data: { args: { p_organization_id: string | null; p_date_from?: string | null; p_date_to?: string | null; p_branch_id?: string | null; p_branch_ids?: string[] | null; p_category_id?: string | null; p_payment_status?: string | null; p_search_query?: string | null; p_show_overdue_only?: boolean | null; p_created_by?: string | null }; rows: Rows<{ expense_id: string; contractor_id: string | null; contractor_name: string | null; bank_account_number: string | null; amount_net: number; amount_vat: number; amount_gross: number; invoice_number: string | null; expense_date: string; payment_status: string }> }
    /**
     * Takes the id of an expense besides contractor and number; null is allowed for it, as for an
     * expense that has no id yet.
     */
    is_invoice_entered: { args: { p_organization_id: string | null; p_expense_id: string | null; p_contractor_id: string | null; p_invoice_number: string | null }; result: boolean }
    /**
     * The result is null, so a caller learns nothing about the saved row from it and has to read
     * the expense again.
     */
    save_expense: { args: { p_id: string | null; p_organization_id: string | null; p_changes: Shaped<'save_expense.p_changes'> | null }; result: null }
    /**
     * Takes several expenses in one call, with one status, date and cash register for them
     * together. There is no argument for payment_method, although the table has that column.
     */
    set_expense_payment: { args: { p_expenses: Shaped<'set_expense_payment.p_expenses'> | null; p_payment_status: string | null; p_payment_date?: string | null; p_cash_register_id?: string | null }; result: string[] }
  }
}
