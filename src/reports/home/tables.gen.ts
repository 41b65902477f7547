// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * The `export {}` above makes this file a module, so the block adds to the types of the schema
 * instead of declaring that module itself.
 */
declare module '@/core/client/schema' {
  // Each entry names a database function with its `args` and either `rows` or a single `result`.
  // `Shaped<'…'>` refers to a type that is declared by hand under the same name in `Shapes`, as
  // `useDashboardPage` does for the layouts.
  interface Procedures {
    /**
     * The last three arguments may be left out. As the result is null, a refusal comes as an error
     * with a Polish message, which the refusal texts of this room translate by its exact words.
     */
    answer_replacement_request: { args: { p_request_id: string | null; p_accepts: boolean | null; p_date?: string | null; p_start_time?: string | null; p_end_time?: string | null }; result: null }
    get_branch_before_first_sale: { args: { p_organization_id: string | null }; result: string | null }
    /**
     * Yields the `branch_id` that `get_people_on_shift` asks for.
     */
    get_branches_on_shift: { args: { p_organization_id: string | null; p_days_ahead: number | null }; rows: Rows<{ branch_id: string; name: string; address: string | null; planned: number; working: number; coming: number; people: Shaped<'get_branches_on_shift.people'> | null }> }
    /**
     * `branch_name` can be null, and `CashBalancesWidget` goes by that, not by `branch_id`, when
     * it sets registers apart from the branches.
     */
    get_cash_balances: { args: { p_organization_id: string | null }; rows: Rows<{ register_id: string; name: string; branch_id: string | null; branch_name: string | null; current_balance: number }> }
    /**
     * `useDashboardPage` takes the first row only. Either layout may be null, while the
     * credentials are typed as always there, so `KsefBanner` can count them without a check.
     */
    get_dashboard_page: { args: { p_organization_id: string | null }; rows: Rows<{ full_name: string | null; own_layout: Shaped<'get_dashboard_page.own_layout'> | null; default_layout: Shaped<'get_dashboard_page.default_layout'> | null; ending_credentials: Shaped<'get_dashboard_page.ending_credentials'> }> }
    /**
     * `total` is a column of the rows, so a call that yields no rows tells no total either.
     */
    get_employee_reminders: { args: { p_organization_id: string | null; p_limit: number | null; p_offset?: number | null }; rows: Rows<{ user_id: string; full_name: string | null; kind: string; message: string; day: string | null; days_left: number | null; total: number }> }
    get_equipment_status: { args: { p_organization_id: string | null }; rows: Rows<{ broken: number; in_repair: number; issues: number }> }
    get_missing_timesheets: { args: { p_organization_id: string | null; p_limit: number | null; p_offset?: number | null; p_with_explained?: boolean | null }; rows: Rows<{ schedule_id: string; user_id: string; full_name: string | null; branch_id: string; branch_name: string; schedule_date: string; start_time: string; end_time: string; hours_ago: number; is_explained: boolean; reason: string | null; unexplained: number }> }
    get_people_on_shift: { args: { p_branch_id: string | null; p_days_ahead: number | null }; rows: Rows<{ shift_id: string; full_name: string | null; job: string | null; phone: string | null; starts: string; ends: string; since_yesterday: boolean; is_absence: boolean; state: string }> }
    get_products_to_buy: { args: { p_organization_id: string | null }; rows: Rows<{ product_id: string; name: string; unit: string; current_quantity: number; min_quantity: number; category_color: string | null; contractor_name: string | null; is_out: boolean; total: number }> }
    /**
     * `request_id` is what `answer_replacement_request` takes as `p_request_id`.
     */
    get_replacement_requests: { args: { p_organization_id: string | null }; rows: Rows<{ request_id: string; requester_name: string | null; branch_name: string | null; shift_date: string; start_time: string | null; end_time: string | null; reason: string | null; ends_soon: boolean; is_own: boolean; may_answer: boolean; response: string | null }> }
    get_upcoming_tasks: { args: { p_organization_id: string | null }; rows: Rows<{ task_id: string; title: string; status: string; due_date: string | null; branch_name: string | null }> }
    get_vehicle_alerts: { args: { p_organization_id: string | null }; rows: Rows<{ vehicle_id: string; name: string; kind: string; day: string; days_left: number }> }
    /**
     * Gives nothing back, which is why the page is read anew after saving.
     */
    save_user_dashboard_layout: { args: { p_organization_id: string | null; p_layout: Shaped<'save_user_dashboard_layout.p_layout'> | null }; result: null }
  }
}
