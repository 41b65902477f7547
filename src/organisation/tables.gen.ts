// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * The export above makes this a module, so the block adds to the schema module instead of
 * declaring a new one in its place. One, Many, Rows and Shaped are neither imported nor declared
 * here; they have to be in scope through that module or globally.
 */
declare module '@/core/client/schema' {
  // Each entry describes one table in five parts. row has the columns with their types, and secret
  // has columns kept out of row. filled names columns that a new row may leave out: set in
  // useWorkTimeRules upserts without an id, which filled lists. closed names the columns that a
  // write may not carry, apart for adding and for changing. relations points to the interface of
  // the same name in the Relations namespace.
  interface Tables {
    branch_nfc_tags: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        tag_id: string
        description: string | null
        created_at: string
      }
      /**
       * unknown stands for no secret columns: intersected with another type it leaves that type as
       * it is.
       */
      secret: unknown
      filled: 'id' | 'created_at'
      /**
       * never is the empty set of names, so no column is closed to either kind of write.
       */
      closed: { add: never; change: never }
      relations: Relations.branch_nfc_tags
    }
    branch_staffing_requirements: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        month_year: string
        day_of_week: number
        position_id: string
        /**
         * A plain array of ids, which has no foreign key: Relations leads to
         * organization_positions through position_id alone, so the substitutes have to be looked
         * up separately.
         */
        substitute_position_ids: string[]
        start_time: string
        end_time: string
        required_staff_count: number
        is_24h: boolean
      }
      secret: unknown
      filled: 'id' | 'month_year' | 'substitute_position_ids' | 'required_staff_count' | 'is_24h'
      /**
       * string covers every column name, so the types leave no column for a direct write. The rows
       * go in through set_branch_staffing_requirements, which takes them together in p_rows for
       * one branch and one month_year.
       */
      closed: { add: string; change: string }
      relations: Relations.branch_staffing_requirements
    }
    branch_work_hours: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        day_of_week: number
        is_open: boolean
        is_24h: boolean
        /**
         * Both times may be null, whatever is_open and is_24h say, since the types do not tie the
         * columns together. Code that reads them has to handle null even for a day that is open.
         */
        opening_time: string | null
        closing_time: string | null
      }
      secret: unknown
      filled: 'id' | 'is_open' | 'is_24h'
      closed: { add: never; change: never }
      relations: Relations.branch_work_hours
    }
    branches: {
      row: {
        id: string
        organization_id: string
        name: string
        status: "active" | "inactive"
        display_order: number
        manager: string | null
        phone: string | null
        email: string | null
        notes: string | null
        address_street: string | null
        address_postal_code: string | null
        address_city: string | null
        address_state: string | null
        address_country: string | null
        latitude: number | null
        longitude: number | null
        location_radius_meters: number
        require_biometric_for_nfc: boolean
        allow_manual_time_edit: boolean
        b2b_auto_receipt: boolean
        /**
         * Shaped takes the table and column name as its key, so the type of this value is settled
         * where that key is defined and not in the column list.
         */
        daily_report_stations: Shaped<'branches.daily_report_stations'>
        company_nip: string | null
        company_legal_name: string | null
        company_address: string | null
        company_postal_code: string | null
        company_city: string | null
        company_regon: string | null
        company_krs: string | null
        company_bank_account: string | null
        company_bank_name: string | null
        logo_url: string | null
        invoice_prefix: string | null
        invoice_payment_days: number
        invoice_payment_method: "transfer" | "cash" | "card"
        ksef_credential_id: string | null
        created_at: string
        updated_at: string
      }
      /**
       * These two columns exist but are not part of row, so code that reads a branch by its row
       * type does not see them.
       */
      secret: {
        deleted_at: string | null
        closed_at: string | null
      }
      /**
       * Nullable columns such as manager or logo_url do not appear in this list; the ones named
       * here are columns that never hold null in row. For a new branch that leaves organization_id
       * and name as the columns to be given.
       */
      filled: 'id' | 'status' | 'display_order' | 'location_radius_meters' | 'require_biometric_for_nfc' | 'allow_manual_time_edit' | 'b2b_auto_receipt' | 'daily_report_stations' | 'invoice_payment_days' | 'invoice_payment_method' | 'created_at' | 'updated_at'
      /**
       * organization_id may be given when a branch is added but not changed later, so a branch
       * stays with its organisation. The two secret columns are closed to both kinds of write; a
       * branch is removed through the delete_branch procedure.
       */
      closed: { add: 'deleted_at' | 'closed_at'; change: 'organization_id' | 'deleted_at' | 'closed_at' }
      relations: Relations.branches
    }
    cashier_pins: {
      row: {
        organization_id: string
        user_id: string
        /**
         * Only a hash is kept, so a PIN cannot be read back and shown; useCashierPin therefore
         * asks no more than whether there is one.
         */
        pin_hash: string
        updated_at: string
      }
      secret: unknown
      filled: 'updated_at'
      /**
       * Closed to direct writes altogether, which is why useCashierPin saves through the
       * set_cashier_pin call and not through the table.
       */
      closed: { add: string; change: string }
      relations: Relations.cashier_pins
    }
    employee_field_config: {
      row: {
        id: string
        organization_id: string
        /**
         * Typed as plain string, so the compiler does not compare a name with WORK_TIME_RULES. A
         * misspelt name would simply match no row, and the rule would read as off.
         */
        field_name: string
        is_visible: boolean
        is_required: boolean
      }
      secret: unknown
      filled: 'id' | 'is_visible' | 'is_required'
      /**
       * Open to direct writes, which the upsert in useWorkTimeRules relies on.
       */
      closed: { add: never; change: never }
      relations: Relations.employee_field_config
    }
    expense_categories: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        name: string
        description: string | null
        color: string | null
        is_active: boolean
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'is_active' | 'created_at'
      closed: { add: never; change: never }
      relations: Relations.expense_categories
    }
    /**
     * A share hangs on a membership and not on an organisation, so the way to the organisation
     * leads through franchise_memberships.
     */
    franchise_data_shares: {
      row: {
        id: string
        membership_id: string
        /**
         * A single literal for now, while toggle_franchise_data_share takes p_data_type as any
         * string; the compiler checks the value when a row is read but not when the procedure is
         * called.
         */
        data_type: "pos_sales_summary"
        granted_at: string
        revoked_at: string | null
      }
      secret: unknown
      filled: 'id' | 'granted_at'
      closed: { add: string; change: string }
      relations: Relations.franchise_data_shares
    }
    franchise_memberships: {
      row: {
        id: string
        network_id: string
        organization_id: string
        /**
         * update_franchise_member_status takes its p_new_status as a plain string, so a status
         * outside these four is not caught by the compiler at the call.
         */
        status: "pending" | "active" | "suspended" | "revoked"
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'status' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.franchise_memberships
    }
    franchise_networks: {
      row: {
        id: string
        owner_org_id: string
        name: string
        description: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.franchise_networks
    }
    /**
     * Has no id of its own: a row is nothing but the pair of membership and branch, and since
     * filled is never, both are needed.
     */
    franchise_shared_branches: {
      row: {
        membership_id: string
        branch_id: string
      }
      secret: unknown
      filled: never
      closed: { add: string; change: string }
      relations: Relations.franchise_shared_branches
    }
    import_history: {
      row: {
        id: string
        organization_id: string
        file_name: string
        import_date: string
        /**
         * May be null, so an import does not necessarily lead to a profile.
         */
        imported_by: string | null
        total_rows: number
        successful_rows: number
        failed_rows: number
        import_data: Shaped<'import_history.import_data'>
      }
      secret: unknown
      filled: 'id' | 'import_date' | 'total_rows' | 'successful_rows' | 'failed_rows' | 'import_data'
      closed: { add: string; change: string }
      relations: Relations.import_history
    }
    invoice_patterns: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        /**
         * A closed list of literals, so a switch over the type can be checked for completeness. A
         * new kind has to come from the SQL, after which the compiler points to the places that do
         * not handle it.
         */
        invoice_type: "VAT" | "KOR" | "ZAL" | "ROZ" | "KOR_ZAL" | "KOR_ROZ" | "PRO"
        name: string
        pattern: string
        prefix: string | null
        is_default: boolean
        current_number: number
        reset_yearly: boolean
        reset_monthly: boolean
        /**
         * Null is possible for this and for last_reset_year, and neither is in filled, so code
         * that compares them with the present date has to allow for a pattern without a value.
         */
        last_reset_month: number | null
        last_reset_year: number | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'invoice_type' | 'is_default' | 'current_number' | 'reset_yearly' | 'reset_monthly' | 'created_at'
      closed: { add: never; change: never }
      relations: Relations.invoice_patterns
    }
    organization_positions: {
      row: {
        id: string
        organization_id: string
        position_name: string
      }
      secret: unknown
      filled: 'id'
      /**
       * Rows may be added, but no column can be changed afterwards: never closes nothing for add,
       * string closes everything for change. A position is therefore not renamed by a direct
       * update.
       */
      closed: { add: never; change: string }
      relations: Relations.organization_positions
    }
    partner_branches: {
      row: {
        id: string
        organization_id: string
        name: string
        /**
         * A plain string here, unlike the status of branches with its two literals, so the
         * compiler does not check a comparison with a misspelt status.
         */
        status: string
        display_order: number
        address_street: string | null
        address_postal_code: string | null
        address_city: string | null
        company_legal_name: string | null
        company_nip: string | null
        company_address: string | null
        company_postal_code: string | null
        company_city: string | null
      }
      secret: unknown
      /**
       * With no filled columns, all writes closed and an empty set of relations, this entry serves
       * reading alone.
       */
      filled: never
      closed: { add: string; change: string }
      relations: Relations.partner_branches
    }
    product_mappings: {
      row: {
        /**
         * A mapping names both sides in full, source organisation and product as well as target
         * organisation, branch and product. Only the target has a branch.
         */
        id: string
        source_org_id: string
        source_product_id: string
        target_org_id: string
        target_branch_id: string
        target_product_id: string
        created_by: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: never; change: never }
      relations: Relations.product_mappings
    }
    registered_devices: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        device_token: string
        device_name: string | null
        is_active: boolean
        registered_at: string
        registered_by: string | null
        last_seen_at: string | null
      }
      secret: unknown
      filled: 'id' | 'is_active' | 'registered_at'
      /**
       * Direct writes are closed. Devices are added and taken away through
       * admin_register_trusted_device and admin_remove_trusted_device.
       */
      closed: { add: string; change: string }
      relations: Relations.registered_devices
    }
  }
  // The interfaces tell which tables can be reached from a table. One marks the side that holds
  // the foreign key, Many the side it points to. The holding side can be followed by column name,
  // by constraint name or by table name, the other side by constraint or table name. They are
  // interfaces, so further declarations of the same name merge with them, as is needed for
  // organizations and profiles, which have no entry in Tables here.
  namespace Relations {
    // All six keys come from two foreign keys: branch_id, branch_nfc_tags_branch_id_fkey and
    // branches lead to the same branch, and the other three to the same organisation.
    interface branch_nfc_tags {
      branch_id: One<'branches'>
      branch_nfc_tags_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      branch_nfc_tags_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface branch_staffing_requirements {
      branch_id: One<'branches'>
      branch_staffing_requirements_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      branch_staffing_requirements_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      position_id: One<'organization_positions'>
      branch_staffing_requirements_position_id_fkey: One<'organization_positions'>
      organization_positions: One<'organization_positions'>
    }
    interface branch_work_hours {
      branch_id: One<'branches'>
      branch_work_hours_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      branch_work_hours_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface branches {
      branch_nfc_tags_branch_id_fkey: Many<'branch_nfc_tags'>
      branch_nfc_tags: Many<'branch_nfc_tags'>
      branch_staffing_requirements_branch_id_fkey: Many<'branch_staffing_requirements'>
      branch_staffing_requirements: Many<'branch_staffing_requirements'>
      branch_work_hours_branch_id_fkey: Many<'branch_work_hours'>
      branch_work_hours: Many<'branch_work_hours'>
      /**
       * Only the column and the constraint name lead to the credentials; there is no key by the
       * name of the table, and ksef_credentials has none for branches in return.
       */
      ksef_credential_id: One<'ksef_credentials'>
      branches_ksef_credential_id_fkey: One<'ksef_credentials'>
      organization_id: One<'organizations'>
      branches_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      expense_categories_branch_id_fkey: Many<'expense_categories'>
      expense_categories: Many<'expense_categories'>
      franchise_shared_branches_branch_id_fkey: Many<'franchise_shared_branches'>
      franchise_shared_branches: Many<'franchise_shared_branches'>
      invoice_patterns_branch_id_fkey: Many<'invoice_patterns'>
      invoice_patterns: Many<'invoice_patterns'>
      /**
       * Only target_branch_id points to a branch, so product_mappings alone is clear here, unlike
       * in organizations.
       */
      product_mappings_target_branch_id_fkey: Many<'product_mappings'>
      product_mappings: Many<'product_mappings'>
      registered_devices_branch_id_fkey: Many<'registered_devices'>
      registered_devices: Many<'registered_devices'>
    }
    interface cashier_pins {
      organization_id: One<'organizations'>
      cashier_pins_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      user_id: One<'profiles'>
      cashier_pins_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface employee_field_config {
      organization_id: One<'organizations'>
      employee_field_config_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface expense_categories {
      branch_id: One<'branches'>
      expense_categories_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      expense_categories_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface franchise_data_shares {
      membership_id: One<'franchise_memberships'>
      franchise_data_shares_membership_id_fkey: One<'franchise_memberships'>
      franchise_memberships: One<'franchise_memberships'>
    }
    interface franchise_memberships {
      franchise_data_shares_membership_id_fkey: Many<'franchise_data_shares'>
      franchise_data_shares: Many<'franchise_data_shares'>
      network_id: One<'franchise_networks'>
      franchise_memberships_network_id_fkey: One<'franchise_networks'>
      franchise_networks: One<'franchise_networks'>
      organization_id: One<'organizations'>
      franchise_memberships_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      franchise_shared_branches_membership_id_fkey: Many<'franchise_shared_branches'>
      franchise_shared_branches: Many<'franchise_shared_branches'>
    }
    interface franchise_networks {
      franchise_memberships_network_id_fkey: Many<'franchise_memberships'>
      franchise_memberships: Many<'franchise_memberships'>
      /**
       * The owner is a direct link, whereas member organisations are reached through
       * franchise_memberships.
       */
      owner_org_id: One<'organizations'>
      franchise_networks_owner_org_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface franchise_shared_branches {
      branch_id: One<'branches'>
      franchise_shared_branches_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      membership_id: One<'franchise_memberships'>
      franchise_shared_branches_membership_id_fkey: One<'franchise_memberships'>
      franchise_memberships: One<'franchise_memberships'>
    }
    interface import_history {
      imported_by: One<'profiles'>
      import_history_imported_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      import_history_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface inventory_products {
      /**
       * Two foreign keys of product_mappings lead here, so the table name alone would not tell
       * source from target, and only the constraint names are offered.
       */
      product_mappings_source_product_id_fkey: Many<'product_mappings'>
      product_mappings_target_product_id_fkey: Many<'product_mappings'>
    }
    interface invoice_patterns {
      branch_id: One<'branches'>
      invoice_patterns_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      invoice_patterns_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface ksef_credentials {
      branches_ksef_credential_id_fkey: Many<'branches'>
    }
    interface organization_positions {
      branch_staffing_requirements_position_id_fkey: Many<'branch_staffing_requirements'>
      branch_staffing_requirements: Many<'branch_staffing_requirements'>
      organization_id: One<'organizations'>
      organization_positions_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface organizations {
      branch_nfc_tags_organization_id_fkey: Many<'branch_nfc_tags'>
      branch_nfc_tags: Many<'branch_nfc_tags'>
      branch_staffing_requirements_organization_id_fkey: Many<'branch_staffing_requirements'>
      branch_staffing_requirements: Many<'branch_staffing_requirements'>
      branch_work_hours_organization_id_fkey: Many<'branch_work_hours'>
      branch_work_hours: Many<'branch_work_hours'>
      branches_organization_id_fkey: Many<'branches'>
      branches: Many<'branches'>
      cashier_pins_organization_id_fkey: Many<'cashier_pins'>
      cashier_pins: Many<'cashier_pins'>
      employee_field_config_organization_id_fkey: Many<'employee_field_config'>
      employee_field_config: Many<'employee_field_config'>
      expense_categories_organization_id_fkey: Many<'expense_categories'>
      expense_categories: Many<'expense_categories'>
      franchise_memberships_organization_id_fkey: Many<'franchise_memberships'>
      franchise_memberships: Many<'franchise_memberships'>
      franchise_networks_owner_org_id_fkey: Many<'franchise_networks'>
      franchise_networks: Many<'franchise_networks'>
      import_history_organization_id_fkey: Many<'import_history'>
      import_history: Many<'import_history'>
      invoice_patterns_organization_id_fkey: Many<'invoice_patterns'>
      invoice_patterns: Many<'invoice_patterns'>
      organization_positions_organization_id_fkey: Many<'organization_positions'>
      organization_positions: Many<'organization_positions'>
      /**
       * Source and target organisation are both foreign keys to this table, so there is no short
       * product_mappings key; a query has to say by constraint name which side it means.
       */
      product_mappings_source_org_id_fkey: Many<'product_mappings'>
      product_mappings_target_org_id_fkey: Many<'product_mappings'>
      registered_devices_organization_id_fkey: Many<'registered_devices'>
      registered_devices: Many<'registered_devices'>
    }
    // Empty because no foreign key is known for it, but it has to exist: the entry in Tables
    // refers to Relations.partner_branches.
    interface partner_branches {
    }
    // The table names branches and profiles work as keys, as one foreign key leads to each. For
    // organizations and inventory_products there are two, so those are reached by column or
    // constraint name, for example source_org_id or target_org_id.
    interface product_mappings {
      created_by: One<'profiles'>
      product_mappings_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      source_org_id: One<'organizations'>
      product_mappings_source_org_id_fkey: One<'organizations'>
      source_product_id: One<'inventory_products'>
      product_mappings_source_product_id_fkey: One<'inventory_products'>
      target_branch_id: One<'branches'>
      product_mappings_target_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      target_org_id: One<'organizations'>
      product_mappings_target_org_id_fkey: One<'organizations'>
      target_product_id: One<'inventory_products'>
      product_mappings_target_product_id_fkey: One<'inventory_products'>
    }
    interface profiles {
      cashier_pins_user_id_fkey: Many<'cashier_pins'>
      cashier_pins: Many<'cashier_pins'>
      import_history_imported_by_fkey: Many<'import_history'>
      import_history: Many<'import_history'>
      product_mappings_created_by_fkey: Many<'product_mappings'>
      product_mappings: Many<'product_mappings'>
      registered_devices_registered_by_fkey: Many<'registered_devices'>
      registered_devices: Many<'registered_devices'>
    }
    interface registered_devices {
      branch_id: One<'branches'>
      registered_devices_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      registered_devices_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      registered_by: One<'profiles'>
      registered_devices_registered_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
  }
  // Each entry gives the arguments of a backend procedure and what comes back: result for a single
  // value, rows for a set of records. Every argument admits null, so the compiler does not stop a
  // missing id from being passed on as null; the caller has to check. A question mark means that
  // the argument may be left out altogether.
  interface Procedures {
    admin_register_trusted_device: { args: { p_org_id: string | null; p_branch_id: string | null; p_device_token: string | null; p_device_name: string | null }; result: null }
    admin_remove_trusted_device: { args: { p_org_id: string | null; p_device_id: string | null }; result: null }
    create_franchise_network: { args: { p_org_id: string | null; p_name: string | null; p_description?: string | null }; result: string }
    /**
     * result null means that success brings no data, so a caller learns of a failure from the
     * error and not from an empty answer.
     */
    delete_branch: { args: { p_branch_id: string | null }; result: null }
    delete_franchise_network: { args: { p_network_id: string | null }; result: null }
    get_branch_contents: { args: { p_branch_id: string | null }; rows: Rows<{ kind: string; amount: number }> }
    /**
     * Gathers figures of several tables for one branch in a single call. It is typed as rows, so
     * even one summary arrives in a list and has to be taken from it.
     */
    get_branch_summary: { args: { p_branch_id: string | null }; rows: Rows<{ manager: string; categories: number; tags: number; devices: number; employees: number; usual_hours: string; closed_days: number[]; requirements: number; has_till: boolean; has_menu: boolean }> }
    /**
     * A result that happens to be an array, not rows: the elements are bare strings without column
     * names.
     */
    get_branches_with_menu: { args: { p_organization_id: string | null }; result: string[] }
    get_franchise_organizations: { args: {  }; rows: Rows<{ id: string; name: string }> }
    get_franchise_sales_summary: { args: { p_network_id: string | null; p_date_from: string | null; p_date_to: string | null; p_target_org_id?: string | null }; rows: Rows<{ branch_id: string; branch_name: string; organization_name: string; total_sales: number; order_count: number }> }
    get_franchise_shared_branches: { args: { p_membership_id: string | null }; rows: Rows<{ branch_id: string }> }
    /**
     * Returns the same columns as get_franchise_sales_summary, so both can feed the same display,
     * but it starts from a membership and not from a network.
     */
    get_franchisee_franchisor_view: { args: { p_membership_id: string | null; p_date_from: string | null; p_date_to: string | null }; rows: Rows<{ branch_id: string; branch_name: string; organization_name: string; total_sales: number; order_count: number }> }
    invite_to_franchise_network: { args: { p_network_id: string | null; p_target_org_id: string | null }; result: string }
    leave_franchise_network: { args: { p_membership_id: string | null }; result: null }
    prepare_branch_for_sale: { args: { p_branch_id: string | null; p_menu_from: string | null }; result: null }
    respond_to_franchise_invitation: { args: { p_membership_id: string | null; p_accept: boolean | null }; result: null }
    /**
     * p_rows has its type under a key made of the procedure and argument name, in the same way as
     * the columns that use Shaped.
     */
    set_branch_staffing_requirements: { args: { p_org: string | null; p_branch: string | null; p_month_year: string | null; p_rows: Shaped<'set_branch_staffing_requirements.p_rows'> | null }; result: null }
    /**
     * Takes the branch ids as one list, whereas get_franchise_shared_branches gives them back as
     * rows with a branch_id each, so a caller has to unpack them before sending them again.
     */
    set_franchise_shared_branches: { args: { p_membership_id: string | null; p_branch_ids: string[] | null }; result: null }
    toggle_franchise_data_share: { args: { p_membership_id: string | null; p_data_type: string | null; p_grant: boolean | null }; result: null }
    update_branch_order: { args: { p_branch_id: string | null; p_new_order: number | null }; result: null }
    update_franchise_member_status: { args: { p_membership_id: string | null; p_new_status: string | null }; result: null }
  }
}
