// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Adds to the types of '@/core/client/schema' instead of declaring that module anew, which works
 * because `export {}` makes this a module. Nothing here exists at run time. Tables describes rows,
 * Relations the ways from one table to another, and Procedures what the SQL functions take and
 * give.
 */
declare module '@/core/client/schema' {
  interface Tables {
    dashboard_layout_templates: {
      row: {
        id: string
        organization_id: string
        name: string
        description: string | null
        /**
         * The key is spelled table.column, and procedure.column further down, so a rename in the
         * SQL changes the key as well.
         */
        layout_config: Shaped<'dashboard_layout_templates.layout_config'>
        is_default: boolean
        created_by: string | null
        created_at: string
      }
      secret: unknown
      /**
       * Names columns that cannot be null; nullable ones such as description are left out, here
       * and in the other tables.
       */
      filled: 'id' | 'layout_config' | 'is_default' | 'created_at'
      /**
       * `string` takes in every column name and `never` none, so this table is closed to changes
       * in all columns and to additions in none. Tables with `string` on both sides are closed to
       * both.
       */
      closed: { add: never; change: string }
      relations: Relations.dashboard_layout_templates
    }
    /**
     * Sums that can be made again from the orders: a test empties this table and the monthly one,
     * calls access.sum_up_all_sales and expects the same takings as before. A row has neither an
     * id nor an organisation; the latter is found through its branch.
     */
    pos_daily_sales: {
      row: {
        branch_id: string
        day: string
        total_amount: number
        total_amount_net: number
        order_count: number
        /**
         * Has no counterpart in the monthly table, nor in the rows of get_daily_sales.
         */
        night_amount: number
        changed_at: string
      }
      secret: unknown
      filled: 'total_amount' | 'total_amount_net' | 'order_count' | 'night_amount' | 'changed_at'
      closed: { add: string; change: string }
      relations: Relations.pos_daily_sales
    }
    /**
     * Carries its organisation itself, so unlike the daily sums it can be filtered by organisation
     * without a step over branches.
     */
    pos_monthly_sales_cache: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        month: string
        total_amount: number
        total_amount_net: number
        order_count: number
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'total_amount' | 'total_amount_net' | 'order_count' | 'updated_at'
      closed: { add: string; change: string }
      relations: Relations.pos_monthly_sales_cache
    }
    pos_upsell_configs: {
      row: {
        id: string
        organization_id: string
        name: string
        main_groups: Shaped<'pos_upsell_configs.main_groups'>
        /**
         * In per cent, not a fraction. Given to upsellLevel as the threshold, 50 makes a share of
         * 50 'met' and one of 35 'near', since 35 × 10 reaches 50 × 7.
         */
        threshold_pct: number
        is_active: boolean
        updated_at: string
        conditions_at: string
        counted_at: string | null
      }
      secret: unknown
      filled: 'id' | 'name' | 'threshold_pct' | 'is_active' | 'updated_at' | 'conditions_at'
      /**
       * Just these two moments are closed; the remaining columns, updated_at among them, may be
       * both added and changed.
       */
      closed: { add: 'conditions_at' | 'counted_at'; change: 'conditions_at' | 'counted_at' }
      relations: Relations.pos_upsell_configs
    }
    /**
     * Keeps counts and no percentages, so rows can be combined by adding first: 1 of 2 and 1 of 8
     * make 2 of 10, which upsellPercent turns into 20, while the mean of 50 and 12.5 would be
     * 31.25. The column for the organisation is org_id here, not organization_id.
     */
    pos_upsell_dashboard_cache: {
      row: {
        id: string
        org_id: string
        config_id: string
        employee_id: string | null
        branch_id: string | null
        main_7d: number
        upsell_7d: number
        main_30d: number
        upsell_30d: number
      }
      secret: unknown
      filled: 'id' | 'main_7d' | 'upsell_7d' | 'main_30d' | 'upsell_30d'
      closed: { add: string; change: string }
      relations: Relations.pos_upsell_dashboard_cache
    }
    pos_upsell_days: {
      row: {
        config_id: string
        branch_id: string
        day: string
        sales_at: string
        conditions_at: string
        /**
         * The type does not tie the lengths of these three lists together. The ids in employees
         * have no relation to profiles either, unlike employee_id in pos_upsell_dashboard_cache,
         * so names have to be read separately.
         */
        employees: string[]
        main: number[]
        upsold: number[]
      }
      secret: unknown
      filled: never
      closed: { add: string; change: string }
      relations: Relations.pos_upsell_days
    }
    schedule_timesheet_dismissals: {
      row: {
        id: string
        schedule_id: string
        organization_id: string
        dismissed_by: string | null
        reason: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: never; change: string }
      relations: Relations.schedule_timesheet_dismissals
    }
  }
  // Made of interfaces, so declarations of the same name elsewhere in this module merge with them.
  // That is how branches, organizations, profiles and schedules gain relations although Tables
  // above does not declare them.
  namespace Relations {
    interface branches {
      /**
       * Seen from the table that is pointed at, a key has two names: that of the constraint and
       * that of the table holding it.
       */
      pos_daily_sales_branch_id_fkey: Many<'pos_daily_sales'>
      pos_daily_sales: Many<'pos_daily_sales'>
      pos_monthly_sales_cache_branch_id_fkey: Many<'pos_monthly_sales_cache'>
      pos_monthly_sales_cache: Many<'pos_monthly_sales_cache'>
      pos_upsell_dashboard_cache_branch_id_fkey: Many<'pos_upsell_dashboard_cache'>
      pos_upsell_dashboard_cache: Many<'pos_upsell_dashboard_cache'>
      pos_upsell_days_branch_id_fkey: Many<'pos_upsell_days'>
      pos_upsell_days: Many<'pos_upsell_days'>
    }
    interface dashboard_layout_templates {
      /**
       * Seen from the table that holds the key there are three names: the column, the constraint
       * and the table it leads to. The last is unambiguous because no table here points twice at
       * the same other one.
       */
      created_by: One<'profiles'>
      dashboard_layout_templates_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      dashboard_layout_templates_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface organizations {
      dashboard_layout_templates_organization_id_fkey: Many<'dashboard_layout_templates'>
      dashboard_layout_templates: Many<'dashboard_layout_templates'>
      pos_monthly_sales_cache_organization_id_fkey: Many<'pos_monthly_sales_cache'>
      pos_monthly_sales_cache: Many<'pos_monthly_sales_cache'>
      pos_upsell_configs_organization_id_fkey: Many<'pos_upsell_configs'>
      pos_upsell_configs: Many<'pos_upsell_configs'>
      pos_upsell_dashboard_cache_org_id_fkey: Many<'pos_upsell_dashboard_cache'>
      pos_upsell_dashboard_cache: Many<'pos_upsell_dashboard_cache'>
      schedule_timesheet_dismissals_organization_id_fkey: Many<'schedule_timesheet_dismissals'>
      schedule_timesheet_dismissals: Many<'schedule_timesheet_dismissals'>
    }
    interface pos_daily_sales {
      branch_id: One<'branches'>
      pos_daily_sales_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
    }
    interface pos_monthly_sales_cache {
      branch_id: One<'branches'>
      pos_monthly_sales_cache_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      pos_monthly_sales_cache_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // Stands on both sides: it points to one organisation and is itself pointed at by many cached
    // sums and days.
    interface pos_upsell_configs {
      organization_id: One<'organizations'>
      pos_upsell_configs_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_upsell_dashboard_cache_config_id_fkey: Many<'pos_upsell_dashboard_cache'>
      pos_upsell_dashboard_cache: Many<'pos_upsell_dashboard_cache'>
      pos_upsell_days_config_id_fkey: Many<'pos_upsell_days'>
      pos_upsell_days: Many<'pos_upsell_days'>
    }
    interface pos_upsell_dashboard_cache {
      branch_id: One<'branches'>
      pos_upsell_dashboard_cache_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      config_id: One<'pos_upsell_configs'>
      pos_upsell_dashboard_cache_config_id_fkey: One<'pos_upsell_configs'>
      pos_upsell_configs: One<'pos_upsell_configs'>
      employee_id: One<'profiles'>
      pos_upsell_dashboard_cache_employee_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
      org_id: One<'organizations'>
      pos_upsell_dashboard_cache_org_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface pos_upsell_days {
      branch_id: One<'branches'>
      pos_upsell_days_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      config_id: One<'pos_upsell_configs'>
      pos_upsell_days_config_id_fkey: One<'pos_upsell_configs'>
      pos_upsell_configs: One<'pos_upsell_configs'>
    }
    interface profiles {
      dashboard_layout_templates_created_by_fkey: Many<'dashboard_layout_templates'>
      dashboard_layout_templates: Many<'dashboard_layout_templates'>
      pos_upsell_dashboard_cache_employee_id_fkey: Many<'pos_upsell_dashboard_cache'>
      pos_upsell_dashboard_cache: Many<'pos_upsell_dashboard_cache'>
      schedule_timesheet_dismissals_dismissed_by_fkey: Many<'schedule_timesheet_dismissals'>
      schedule_timesheet_dismissals: Many<'schedule_timesheet_dismissals'>
    }
    interface schedule_timesheet_dismissals {
      dismissed_by: One<'profiles'>
      schedule_timesheet_dismissals_dismissed_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      schedule_timesheet_dismissals_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      schedule_id: One<'schedules'>
      schedule_timesheet_dismissals_schedule_id_fkey: One<'schedules'>
      schedules: One<'schedules'>
    }
    interface schedules {
      schedule_timesheet_dismissals_schedule_id_fkey: Many<'schedule_timesheet_dismissals'>
      schedule_timesheet_dismissals: Many<'schedule_timesheet_dismissals'>
    }
  }
  // Every argument has to be named but may be null, so the compiler does not notice a value that
  // is null by mistake. Functions that give a table have `rows`, one that gives a single value has
  // `result`.
  interface Procedures {
    /**
     * The category is an id or 'none', the key under which get_branch_revenue_summary puts
     * expenses without a category. A split expense comes with its share: 100 of 300 in the tests.
     */
    get_branch_expense_details: { args: { p_org_id: string | null; p_branch_id: string | null; p_category_id: string | null; p_date_start: string | null; p_date_end: string | null }; rows: Rows<{ id: string; expense_date: string; contractor_name: string | null; invoice_number: string | null; notes: string | null; amount_gross: number }> }
    get_branch_revenue_summary: { args: { p_org_id: string | null; p_month_start: string | null; p_month_end: string | null }; rows: Rows<{ branch_id: string; daily_reports_revenue: number; reported_pos_revenue: number; invoices_revenue: number; pos_revenue: number; salaries: number; expenses_by_category: Shaped<'get_branch_revenue_summary.expenses_by_category'> }> }
    /**
     * The people behind `salaries` in the summary: in the tests costs of 5000 and 1425 stand
     * against 6425 there.
     */
    get_branch_salary_details: { args: { p_org_id: string | null; p_branch_id: string | null; p_date_start: string | null; p_date_end: string | null }; rows: Rows<{ user_id: string; employee_name: string | null; total_hours: number; total_cost: number; entries: number }> }
    /**
     * Fed by stock movements; in the tests a day has no row as long as its only bill is open.
     */
    get_daily_costs: { args: { p_organization_id: string | null; p_day: string | null }; rows: Rows<{ branch_id: string; cost: number; revenue: number }> }
    get_daily_sales: { args: { p_organization_id: string | null; p_days: string[] | null }; rows: Rows<{ branch_id: string; day: string; total_amount: number; order_count: number }> }
    get_hourly_sales: { args: { p_branch_id: string | null; p_day: string | null }; rows: Rows<{ hour: number; total_amount: number }> }
    /**
     * Takes no end, so a caller who wants one month picks it from the rows by its 'YYYY-MM'.
     */
    get_monthly_sales_by_branch: { args: { p_organization_id: string | null; p_start_date: string | null }; rows: Rows<{ month: string; branch_id: string; total_amount: number; total_amount_net: number; order_count: number }> }
    /**
     * Despite their names the two dates are taken as moments: the tests cut a day at 11:00 and at
     * 19:30.
     */
    get_partial_month_sales: { args: { p_organization_id: string | null; p_start_date: string | null; p_end_date: string | null }; rows: Rows<{ branch_id: string; total_amount: number; total_amount_net: number; order_count: number }> }
    get_pos_upselling_dashboard_stats: { args: { p_organization_id: string | null; p_config_id: string | null; p_employee_id: string | null; p_branch_id: string | null }; rows: Rows<{ threshold_pct: number; main_today: number; upsell_today: number; main_7d: number; upsell_7d: number; main_30d: number; upsell_30d: number }> }
    get_pos_upselling_orders_detail: { args: { p_organization_id: string | null; p_config_id: string | null; p_employee_id: string | null; p_branch_id: string | null; p_date_from: string | null; p_date_to: string | null }; rows: Rows<{ order_id: string; order_number: number; created_at: string; total_amount: number; matched_main: number; total_main: number; matched_upsell: number; total_upsell: number; items_summary: string; has_full_upsell: boolean; is_auto_pass: boolean }> }
    /**
     * The employee's id can be null while the name cannot, so rows should not be keyed by the id
     * alone.
     */
    get_pos_upselling_report: { args: { p_organization_id: string | null; p_config_id: string | null; p_date_from: string | null; p_date_to: string | null; p_branch_id: string | null }; rows: Rows<{ employee_id: string | null; employee_name: string; branch_id: string; branch_name: string; total_main_orders: number; orders_with_upsell: number; upsell_pct: number }> }
    /**
     * The tests pass moments for the start and end of the month here, but plain days for the
     * arguments of the same name in get_branch_revenue_summary.
     */
    get_top_products_for_month: { args: { p_organization_id: string | null; p_month_start: string | null; p_month_end: string | null; p_branch_id: string | null; p_limit: number | null }; rows: Rows<{ product_name: string; quantity: number; revenue: number; revenue_net: number }> }
    get_upselling_by_configuration: { args: { p_organization_id: string | null }; rows: Rows<{ config_id: string; name: string; threshold_pct: number; is_counted: boolean; team: Shaped<'get_upselling_by_configuration.team'> | null; own: Shaped<'get_upselling_by_configuration.own'> | null }> }
    /**
     * Takes the same five arguments as get_pos_upselling_report, but gives one number in place of
     * rows.
     */
    prepare_upselling_report: { args: { p_organization_id: string | null; p_config_id: string | null; p_date_from: string | null; p_date_to: string | null; p_branch_id: string | null }; result: number }
    sum_discounts: { args: { p_organization_id: string | null; p_date_from: string | null; p_date_to: string | null }; rows: Rows<{ branch_id: string; user_id: string | null; user_name: string | null; discount_amount: number; order_count: number }> }
    /**
     * The tests ask for the charges 'deposits' and 'sup'. It takes no organisation, only the
     * branch.
     */
    sum_packaging_charges: { args: { p_branch_id: string | null; p_charge: string | null; p_from: string | null; p_before: string | null }; rows: Rows<{ order_count: number; sums: Shaped<'sum_packaging_charges.sums'>; read_from: string }> }
  }
}
