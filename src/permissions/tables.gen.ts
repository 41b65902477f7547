// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * The top-level export makes this file a module, so this block adds to the interfaces of
 * '@/core/client/schema' instead of declaring a new module under that name. It holds types alone
 * and leaves nothing behind at run time, so TypeScript cannot notice by itself when the database
 * has moved on.
 */
declare module '@/core/client/schema' {
  // Interface merging joins these entries to what other declarations give Tables. If a table name
  // were declared twice, both declarations would have to agree on its type, or the type check
  // fails.
  interface Tables {
    /**
     * A template's own row carries its name and description and says nothing about rights. Those
     * lie in template_modules, whose rows point back here through template_id.
     */
    permission_templates: {
      row: {
        id: string
        organization_id: string
        name: string
        /**
         * Null and an empty text are both possible here, and SavedTemplate leaves the paragraph
         * out for either.
         */
        description: string | null
      }
      secret: unknown
      filled: 'id'
      /**
       * These unions name columns. Since never is the empty union, no column is listed as closed,
       * neither for adding nor for changing.
       */
      closed: { add: never; change: never }
      /**
       * Leads to the interface of the same name in the Relations namespace below, so a renamed
       * table needs both places changed together.
       */
      relations: Relations.permission_templates
    }
    /**
     * One row holds the rights of one template in one module. The type does not rule out two rows
     * for the same pair; SavedTemplate looks rows up with find, so there the first match would
     * count.
     */
    template_modules: {
      row: {
        id: string
        organization_id: string
        template_id: string
        /**
         * This union lacks "ai_assistant", which user_permissions.module_name has. Code that
         * copies a module name from a person's rights to a template therefore does not type-check
         * without narrowing, while the other direction does.
         */
        module_name: "dashboard" | "employees" | "branches" | "schedules" | "tasks" | "work_hours" | "contractors" | "expenses" | "invoices" | "invoices_ksef" | "cash_registers" | "daily_reports" | "vehicles" | "equipment" | "contracts" | "haccp" | "trainings" | "shopping_lists" | "inventory" | "pos" | "franchise" | "reports" | "google_reviews" | "settings" | "loyalty"
        /**
         * The type does not tie this flag to the can_ flags after it: has_access false beside
         * can_edit true is a valid row, so a reader has to look at both.
         */
        has_access: boolean
        can_view: boolean
        can_create: boolean
        can_edit: boolean
        can_delete: boolean
        /**
         * Two separate booleans describe the reach, so the type also allows both true or both
         * false. Neither follows from the other.
         */
        scope_all_branches: boolean
        scope_own_records: boolean
        employee_visibility_scope: "own" | "branch" | "branch_public" | "all"
        /**
         * Null is a third state beside "basic" and "full", so a plain comparison with one of the
         * two values puts null on the other side.
         */
        edit_scope: "basic" | "full" | null
        /**
         * Null and 0 are different values here, and a truthiness test would treat them alike.
         * Compare with null to tell a missing limit from a limit of 0.
         */
        date_range_limit: number | null
        available_outside_location: boolean
        /**
         * Not nullable: having no tabs is written as an empty list, so code can loop over it
         * without a null check.
         */
        settings_tabs: string[]
        /**
         * From here on the column names start with the module they belong to, yet the row type is
         * flat. A row whose module_name is "pos" carries the dashboard_ and reports_ columns too,
         * so module_name has to be checked before such a column means anything.
         */
        schedules_can_use_autogenerator: boolean
        cash_registers_can_manage: boolean
        dashboard_show_invoices: boolean
        dashboard_show_expenses: boolean
        dashboard_show_cash: boolean
        dashboard_show_payroll: boolean
        dashboard_show_equipment: boolean
        dashboard_show_schedule: boolean
        dashboard_show_charts: boolean
        dashboard_show_vehicle_alerts: boolean
        dashboard_show_contract_reminders: boolean
        dashboard_show_upcoming_tasks: boolean
        dashboard_show_employee_reminders: boolean
        dashboard_show_replacement_requests: boolean
        dashboard_show_inventory_alerts: boolean
        dashboard_show_missing_timesheets: boolean
        /**
         * The seven dashboard scopes pair by name with seven dashboard_show_ flags, such as
         * dashboard_show_vehicle_alerts with this one. The type lets a scope be "all" while its
         * flag is false. The flags from invoices to charts have no scope.
         */
        dashboard_vehicle_alerts_scope: "own" | "assigned" | "all"
        dashboard_contract_reminders_scope: "own" | "assigned" | "all"
        dashboard_upcoming_tasks_scope: "own" | "assigned" | "all"
        dashboard_employee_reminders_scope: "own" | "assigned" | "all"
        dashboard_replacement_requests_scope: "own" | "assigned" | "all"
        dashboard_inventory_alerts_scope: "own" | "assigned" | "all"
        dashboard_missing_timesheets_scope: "own" | "assigned" | "all"
        pos_can_access_sales: boolean
        pos_can_access_kitchen: boolean
        pos_can_access_customer: boolean
        pos_can_access_config: boolean
        pos_can_access_tables: boolean
        pos_can_manage_tables: boolean
        pos_can_access_reservations: boolean
        pos_can_manage_reservations: boolean
        pos_can_access_reports: boolean
        pos_can_access_cashier_shifts: boolean
        pos_can_access_cashier_reports: boolean
        pos_can_reprint: boolean
        pos_can_approve_reprint: boolean
        pos_can_skip_shift_open: boolean
        /**
         * The scope unions differ from column to column: "assigned" fits here but not in
         * pos_cash_scope, where the narrow value is "own". A shared helper cannot treat them as
         * one type.
         */
        pos_branch_scope: "assigned" | "all"
        pos_cash_scope: "own" | "all"
        inventory_can_access_b2b: boolean
        inventory_b2b_can_order: boolean
        inventory_b2b_can_sell: boolean
        inventory_b2b_can_receive: boolean
        inventory_can_do_inventory_count: boolean
        inventory_b2b_sell_sees_partner_orders: boolean
        inventory_can_see_purchase_prices: boolean
        inventory_can_see_sell_prices: boolean
        reports_can_access_today: boolean
        reports_can_access_cashiers: boolean
        reports_can_access_delivery: boolean
        reports_can_access_discounts: boolean
        reports_can_access_trends: boolean
        reports_can_access_finance: boolean
        reports_can_access_deposits: boolean
        reports_can_access_sup: boolean
        reports_can_access_upselling: boolean
        reports_upselling_scope: "assigned" | "all"
        /**
         * "selected" is the value that goes with the list in reports_selected_branches. The type
         * does not link the two, so "selected" with an empty list and "all" with a filled list are
         * both valid rows.
         */
        reports_branch_scope: "assigned" | "all" | "selected"
        reports_selected_branches: string[]
        google_reviews_can_access_settings: boolean
        google_reviews_can_access_business_profile: boolean
        google_reviews_can_access_reports: boolean
        /**
         * The order of members in a union carries no meaning: "all" | "assigned" is the same type
         * as "assigned" | "all" in reports_upselling_scope.
         */
        google_reviews_branch_scope: "all" | "assigned"
        google_reviews_employee_stats_scope: "all" | "own"
        ai_assistant_scope: "docs_only" | "full_data"
      }
      secret: unknown
      /**
       * Four columns are absent from this union: template_id, module_name, edit_scope and
       * date_range_limit. The last two can be null; the first two say what the row is about.
       * Unlike in user_permissions, organization_id is listed here.
       */
      filled: 'id' | 'organization_id' | 'has_access' | 'can_view' | 'can_create' | 'can_edit' | 'can_delete' | 'scope_all_branches' | 'scope_own_records' | 'employee_visibility_scope' | 'available_outside_location' | 'settings_tabs' | 'schedules_can_use_autogenerator' | 'cash_registers_can_manage' | 'dashboard_show_invoices' | 'dashboard_show_expenses' | 'dashboard_show_cash' | 'dashboard_show_payroll' | 'dashboard_show_equipment' | 'dashboard_show_schedule' | 'dashboard_show_charts' | 'dashboard_show_vehicle_alerts' | 'dashboard_show_contract_reminders' | 'dashboard_show_upcoming_tasks' | 'dashboard_show_employee_reminders' | 'dashboard_show_replacement_requests' | 'dashboard_show_inventory_alerts' | 'dashboard_show_missing_timesheets' | 'dashboard_vehicle_alerts_scope' | 'dashboard_contract_reminders_scope' | 'dashboard_upcoming_tasks_scope' | 'dashboard_employee_reminders_scope' | 'dashboard_replacement_requests_scope' | 'dashboard_inventory_alerts_scope' | 'dashboard_missing_timesheets_scope' | 'pos_can_access_sales' | 'pos_can_access_kitchen' | 'pos_can_access_customer' | 'pos_can_access_config' | 'pos_can_access_tables' | 'pos_can_manage_tables' | 'pos_can_access_reservations' | 'pos_can_manage_reservations' | 'pos_can_access_reports' | 'pos_can_access_cashier_shifts' | 'pos_can_access_cashier_reports' | 'pos_can_reprint' | 'pos_can_approve_reprint' | 'pos_can_skip_shift_open' | 'pos_branch_scope' | 'pos_cash_scope' | 'inventory_can_access_b2b' | 'inventory_b2b_can_order' | 'inventory_b2b_can_sell' | 'inventory_b2b_can_receive' | 'inventory_can_do_inventory_count' | 'inventory_b2b_sell_sees_partner_orders' | 'inventory_can_see_purchase_prices' | 'inventory_can_see_sell_prices' | 'reports_can_access_today' | 'reports_can_access_cashiers' | 'reports_can_access_delivery' | 'reports_can_access_discounts' | 'reports_can_access_trends' | 'reports_can_access_finance' | 'reports_can_access_deposits' | 'reports_can_access_sup' | 'reports_can_access_upselling' | 'reports_upselling_scope' | 'reports_branch_scope' | 'reports_selected_branches' | 'google_reviews_can_access_settings' | 'google_reviews_can_access_business_profile' | 'google_reviews_can_access_reports' | 'google_reviews_branch_scope' | 'google_reviews_employee_stats_scope' | 'ai_assistant_scope'
      closed: { add: never; change: never }
      relations: Relations.template_modules
    }
    /**
     * Records which template a person has, apart from the rights themselves, which are rows of
     * user_permissions.
     */
    user_applied_templates: {
      row: {
        id: string
        organization_id: string
        user_id: string
        /**
         * Nullable, while template_name is not: a row can lose or lack its template and still say
         * what it was called. Code that follows the id has to handle null first.
         */
        template_id: string | null
        /**
         * The name stands here as a value of its own beside the id, so it can differ from the
         * current name in permission_templates.
         */
        template_name: string
      }
      secret: unknown
      filled: 'id'
      /**
       * As a union of column names, string takes in every name, so the whole row is closed for
       * adding and changing, in contrast to the never of the template tables.
       */
      closed: { add: string; change: string }
      relations: Relations.user_applied_templates
    }
    /**
     * The columns from has_access to ai_assistant_scope are the same as in template_modules, with
     * user_id in place of template_id. Three further columns at the end concern the person alone.
     * Code that carries rights from a template to a person relies on the shared names.
     */
    user_permissions: {
      row: {
        id: string
        organization_id: string
        user_id: string
        /**
         * Has "ai_assistant" in addition to the names a template row can take, so a lookup table
         * keyed by the template's modules does not cover every value here.
         */
        module_name: "dashboard" | "employees" | "branches" | "schedules" | "tasks" | "work_hours" | "contractors" | "expenses" | "invoices" | "invoices_ksef" | "cash_registers" | "daily_reports" | "vehicles" | "equipment" | "contracts" | "haccp" | "trainings" | "shopping_lists" | "inventory" | "pos" | "franchise" | "reports" | "google_reviews" | "settings" | "ai_assistant" | "loyalty"
        has_access: boolean
        can_view: boolean
        can_create: boolean
        can_edit: boolean
        can_delete: boolean
        scope_all_branches: boolean
        scope_own_records: boolean
        employee_visibility_scope: "own" | "branch" | "branch_public" | "all"
        edit_scope: "basic" | "full" | null
        /**
         * As in a template row, null and 0 are distinct, so a copy has to keep null as null.
         */
        date_range_limit: number | null
        available_outside_location: boolean
        settings_tabs: string[]
        schedules_can_use_autogenerator: boolean
        cash_registers_can_manage: boolean
        dashboard_show_invoices: boolean
        dashboard_show_expenses: boolean
        dashboard_show_cash: boolean
        dashboard_show_payroll: boolean
        dashboard_show_equipment: boolean
        dashboard_show_schedule: boolean
        dashboard_show_charts: boolean
        dashboard_show_vehicle_alerts: boolean
        dashboard_show_contract_reminders: boolean
        dashboard_show_upcoming_tasks: boolean
        dashboard_show_employee_reminders: boolean
        dashboard_show_replacement_requests: boolean
        dashboard_show_inventory_alerts: boolean
        dashboard_show_missing_timesheets: boolean
        dashboard_vehicle_alerts_scope: "own" | "assigned" | "all"
        dashboard_contract_reminders_scope: "own" | "assigned" | "all"
        dashboard_upcoming_tasks_scope: "own" | "assigned" | "all"
        dashboard_employee_reminders_scope: "own" | "assigned" | "all"
        dashboard_replacement_requests_scope: "own" | "assigned" | "all"
        dashboard_inventory_alerts_scope: "own" | "assigned" | "all"
        dashboard_missing_timesheets_scope: "own" | "assigned" | "all"
        pos_can_access_sales: boolean
        pos_can_access_kitchen: boolean
        pos_can_access_customer: boolean
        pos_can_access_config: boolean
        pos_can_access_tables: boolean
        pos_can_manage_tables: boolean
        pos_can_access_reservations: boolean
        pos_can_manage_reservations: boolean
        pos_can_access_reports: boolean
        pos_can_access_cashier_shifts: boolean
        pos_can_access_cashier_reports: boolean
        pos_can_reprint: boolean
        pos_can_approve_reprint: boolean
        pos_can_skip_shift_open: boolean
        pos_branch_scope: "assigned" | "all"
        pos_cash_scope: "own" | "all"
        inventory_can_access_b2b: boolean
        inventory_b2b_can_order: boolean
        inventory_b2b_can_sell: boolean
        inventory_b2b_can_receive: boolean
        inventory_can_do_inventory_count: boolean
        inventory_b2b_sell_sees_partner_orders: boolean
        inventory_can_see_purchase_prices: boolean
        inventory_can_see_sell_prices: boolean
        reports_can_access_today: boolean
        reports_can_access_cashiers: boolean
        reports_can_access_delivery: boolean
        reports_can_access_discounts: boolean
        reports_can_access_trends: boolean
        reports_can_access_finance: boolean
        reports_can_access_deposits: boolean
        reports_can_access_sup: boolean
        reports_can_access_upselling: boolean
        reports_upselling_scope: "assigned" | "all"
        /**
         * Goes together with reports_selected_branches as in template_modules: taking over the
         * scope without the list would leave "selected" beside the person's former branches.
         */
        reports_branch_scope: "assigned" | "all" | "selected"
        reports_selected_branches: string[]
        google_reviews_can_access_settings: boolean
        google_reviews_can_access_business_profile: boolean
        google_reviews_can_access_reports: boolean
        google_reviews_branch_scope: "all" | "assigned"
        google_reviews_employee_stats_scope: "all" | "own"
        ai_assistant_scope: "docs_only" | "full_data"
        /**
         * The shape is looked up by the key 'user_permissions.dashboard_layout', table and column
         * joined by a dot, so a renamed column needs its key changed as well. Null has to be
         * handled before the shape is read.
         */
        dashboard_layout: Shaped<'user_permissions.dashboard_layout'> | null
        can_apply_templates: boolean
        /**
         * Plain strings with no relation behind them in Relations.user_permissions, so the type
         * does not promise that an id still belongs to a template. No entries means an empty list,
         * not null.
         */
        allowed_template_ids: string[]
      }
      secret: unknown
      /**
       * Unlike in template_modules, organization_id is not in this union, and neither are user_id,
       * module_name and the three nullable columns edit_scope, date_range_limit and
       * dashboard_layout.
       */
      filled: 'id' | 'has_access' | 'can_view' | 'can_create' | 'can_edit' | 'can_delete' | 'scope_all_branches' | 'scope_own_records' | 'employee_visibility_scope' | 'available_outside_location' | 'settings_tabs' | 'schedules_can_use_autogenerator' | 'cash_registers_can_manage' | 'dashboard_show_invoices' | 'dashboard_show_expenses' | 'dashboard_show_cash' | 'dashboard_show_payroll' | 'dashboard_show_equipment' | 'dashboard_show_schedule' | 'dashboard_show_charts' | 'dashboard_show_vehicle_alerts' | 'dashboard_show_contract_reminders' | 'dashboard_show_upcoming_tasks' | 'dashboard_show_employee_reminders' | 'dashboard_show_replacement_requests' | 'dashboard_show_inventory_alerts' | 'dashboard_show_missing_timesheets' | 'dashboard_vehicle_alerts_scope' | 'dashboard_contract_reminders_scope' | 'dashboard_upcoming_tasks_scope' | 'dashboard_employee_reminders_scope' | 'dashboard_replacement_requests_scope' | 'dashboard_inventory_alerts_scope' | 'dashboard_missing_timesheets_scope' | 'pos_can_access_sales' | 'pos_can_access_kitchen' | 'pos_can_access_customer' | 'pos_can_access_config' | 'pos_can_access_tables' | 'pos_can_manage_tables' | 'pos_can_access_reservations' | 'pos_can_manage_reservations' | 'pos_can_access_reports' | 'pos_can_access_cashier_shifts' | 'pos_can_access_cashier_reports' | 'pos_can_reprint' | 'pos_can_approve_reprint' | 'pos_can_skip_shift_open' | 'pos_branch_scope' | 'pos_cash_scope' | 'inventory_can_access_b2b' | 'inventory_b2b_can_order' | 'inventory_b2b_can_sell' | 'inventory_b2b_can_receive' | 'inventory_can_do_inventory_count' | 'inventory_b2b_sell_sees_partner_orders' | 'inventory_can_see_purchase_prices' | 'inventory_can_see_sell_prices' | 'reports_can_access_today' | 'reports_can_access_cashiers' | 'reports_can_access_delivery' | 'reports_can_access_discounts' | 'reports_can_access_trends' | 'reports_can_access_finance' | 'reports_can_access_deposits' | 'reports_can_access_sup' | 'reports_can_access_upselling' | 'reports_upselling_scope' | 'reports_branch_scope' | 'reports_selected_branches' | 'google_reviews_can_access_settings' | 'google_reviews_can_access_business_profile' | 'google_reviews_can_access_reports' | 'google_reviews_branch_scope' | 'google_reviews_employee_stats_scope' | 'ai_assistant_scope' | 'can_apply_templates' | 'allowed_template_ids'
      /**
       * One column is named for both adding and changing; the rights columns beside it are not
       * listed as closed.
       */
      closed: { add: 'dashboard_layout'; change: 'dashboard_layout' }
      relations: Relations.user_permissions
    }
  }
  // Tables takes its relations from here. One relation appears under several keys: the name of the
  // foreign key, the name of the table at the other end and, on the side that holds the column,
  // the column name. In template_modules, for example, template_id,
  // template_modules_template_id_fkey and permission_templates all lead to the same template.
  namespace Relations {
    // This side holds no foreign key column, so there are no column keys and each of the four
    // tables appears twice, as Many.
    interface organizations {
      permission_templates_organization_id_fkey: Many<'permission_templates'>
      permission_templates: Many<'permission_templates'>
      template_modules_organization_id_fkey: Many<'template_modules'>
      template_modules: Many<'template_modules'>
      user_applied_templates_organization_id_fkey: Many<'user_applied_templates'>
      user_applied_templates: Many<'user_applied_templates'>
      user_permissions_organization_id_fkey: Many<'user_permissions'>
      user_permissions: Many<'user_permissions'>
    }
    // Both directions meet here: One towards the organization, whose id is in the row, and Many
    // towards the tables that hold a template_id.
    interface permission_templates {
      organization_id: One<'organizations'>
      permission_templates_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      template_modules_template_id_fkey: Many<'template_modules'>
      template_modules: Many<'template_modules'>
      user_applied_templates_template_id_fkey: Many<'user_applied_templates'>
      user_applied_templates: Many<'user_applied_templates'>
    }
    // The target of user_id in both tables of this file that have it. As an interface it can be
    // extended by other declarations with relations to further tables.
    interface profiles {
      user_applied_templates_user_id_fkey: Many<'user_applied_templates'>
      user_applied_templates: Many<'user_applied_templates'>
      user_permissions_user_id_fkey: Many<'user_permissions'>
      user_permissions: Many<'user_permissions'>
    }
    interface template_modules {
      organization_id: One<'organizations'>
      template_modules_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      template_id: One<'permission_templates'>
      template_modules_template_id_fkey: One<'permission_templates'>
      permission_templates: One<'permission_templates'>
    }
    // The row holds three foreign keys, which gives nine keys for three targets.
    interface user_applied_templates {
      organization_id: One<'organizations'>
      user_applied_templates_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      /**
       * The column behind this can be null, though One is written just as for the required
       * template_id of template_modules. Take the possible absence from the row type.
       */
      template_id: One<'permission_templates'>
      user_applied_templates_template_id_fkey: One<'permission_templates'>
      permission_templates: One<'permission_templates'>
      user_id: One<'profiles'>
      user_applied_templates_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    // There is no relation to permission_templates: a person's rights do not refer to the template
    // they came from. The link runs through user_applied_templates, which is why a changed
    // template and the rights of its holders are two separate matters.
    interface user_permissions {
      organization_id: One<'organizations'>
      user_permissions_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      user_id: One<'profiles'>
      user_permissions_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
  }
  // In args, a question mark means the argument can be left out, while null has to be passed on
  // purpose. A procedure has either result, for a single value, or rows, for a list.
  interface Procedures {
    /**
     * The result is null, so the return value tells the caller nothing about what was changed.
     */
    admin_apply_permission_template: { args: { p_org_id: string | null; p_target_user_id: string | null; p_template_id: string | null }; result: null }
    /**
     * Takes the same three arguments as admin_apply_permission_template but answers with a
     * boolean, so the two cannot be swapped where the result is used.
     */
    admin_renew_permission_template: { args: { p_org_id: string | null; p_target_user_id: string | null; p_template_id: string | null }; result: boolean }
    /**
     * The three location and device settings can each be left out, so a caller can send one
     * without naming the others.
     */
    admin_update_profile_location_settings: { args: { p_org_id: string | null; p_target_user_id: string | null; p_require_location_for_login?: boolean | null; p_require_location_for_nfc?: boolean | null; p_require_device_code_for_login?: boolean | null }; result: null }
    /**
     * p_role is any text to the type checker, so a misspelt role passes the build.
     */
    admin_upsert_user_role: { args: { p_org_id: string | null; p_target_user_id: string | null; p_role: string | null }; result: null }
    /**
     * Has no p_org_id, unlike the admin_ procedure of similar name, so a call cannot state which
     * organization it means.
     */
    apply_permission_template: { args: { p_target_user_id: string | null; p_template_id: string | null }; result: null }
    get_user_device_sessions: { args: { p_org_id: string | null; p_target_user_id: string | null }; rows: Rows<{ device_token: string; device_name: string; is_trusted: boolean; trusted_branch_name: string; trusted_device_id: string; last_seen_at: string; screen_info: string }> }
    /**
     * Name, description and modules travel in one call. No id comes back, so the caller has to
     * know p_template_id beforehand, for a new template too.
     */
    save_permission_template: { args: { p_org_id: string | null; p_template_id: string | null; p_name: string | null; p_description: string | null; p_modules: Shaped<'save_permission_template.p_modules'> | null; p_is_new?: boolean | null }; result: null }
  }
}
