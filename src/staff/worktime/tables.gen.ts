// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * The `export {}` above makes this a module, so the block adds to the types of the schema instead
 * of replacing them. Interfaces of the same name merge, so Tables, Relations and Procedures can be
 * added to from several places.
 */
declare module '@/core/client/schema' {
  // Each table gives its columns in `row` and then column names in `filled` and `closed`. In
  // `closed`, `string` takes in every column and `never` takes in none. `relations` points to the
  // interface of the same name in the namespace below.
  interface Tables {
    /**
     * Joins a person to a position within an organisation. Both lists in `closed` are `string`, so
     * no column is open to adding or changing here.
     */
    employee_positions: {
      row: {
        id: string
        organization_id: string
        user_id: string
        position_id: string
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.employee_positions
    }
    /**
     * One row holds a person's wishes for all seven days: up to four spans a day, each with a
     * start and an end. The first span has no number in its name, the others end in 2, 3 or 4.
     */
    employee_schedule_preferences: {
      row: {
        id: string
        organization_id: string
        user_id: string
        /**
         * Null and 0 come to the same in the summary of hours: loadWishes reads null as 0, and
         * monthlyHours makes null of 0.
         */
        desired_monthly_hours: number | null
        additional_notes: string | null
        /**
         * Start and end can be null each on its own, so the type does not promise that a start has
         * an end. The same holds for every span below.
         */
        monday_start: string | null
        monday_end: string | null
        monday_start_2: string | null
        monday_end_2: string | null
        monday_start_3: string | null
        monday_end_3: string | null
        monday_start_4: string | null
        monday_end_4: string | null
        tuesday_start: string | null
        tuesday_end: string | null
        tuesday_start_2: string | null
        tuesday_end_2: string | null
        tuesday_start_3: string | null
        tuesday_end_3: string | null
        tuesday_start_4: string | null
        tuesday_end_4: string | null
        wednesday_start: string | null
        wednesday_end: string | null
        wednesday_start_2: string | null
        wednesday_end_2: string | null
        wednesday_start_3: string | null
        wednesday_end_3: string | null
        wednesday_start_4: string | null
        wednesday_end_4: string | null
        thursday_start: string | null
        thursday_end: string | null
        thursday_start_2: string | null
        thursday_end_2: string | null
        thursday_start_3: string | null
        thursday_end_3: string | null
        thursday_start_4: string | null
        thursday_end_4: string | null
        friday_start: string | null
        friday_end: string | null
        friday_start_2: string | null
        friday_end_2: string | null
        friday_start_3: string | null
        friday_end_3: string | null
        friday_start_4: string | null
        friday_end_4: string | null
        saturday_start: string | null
        saturday_end: string | null
        saturday_start_2: string | null
        saturday_end_2: string | null
        saturday_start_3: string | null
        saturday_end_3: string | null
        saturday_start_4: string | null
        saturday_end_4: string | null
        sunday_start: string | null
        sunday_end: string | null
        sunday_start_2: string | null
        sunday_end_2: string | null
        sunday_start_3: string | null
        sunday_end_3: string | null
        sunday_start_4: string | null
        sunday_end_4: string | null
      }
      secret: unknown
      filled: 'id'
      /**
       * `never` on both sides closes no column, unlike the tables with `string`.
       */
      closed: { add: never; change: never }
      relations: Relations.employee_schedule_preferences
    }
    /**
     * Has no id of its own. The relation from profiles is One, so a person has at most one row
     * here.
     */
    presence_checks: {
      row: {
        user_id: string
        challenge: string
        asked_at: string
        /**
         * Null as long as the challenge has not been confirmed.
         */
        confirmed_at: string | null
      }
      secret: unknown
      filled: 'asked_at'
      closed: { add: string; change: string }
      relations: Relations.presence_checks
    }
    /**
     * Known by credential_id instead of an id. From profiles the relation is Many: one person can
     * have several keys, while a check is single.
     */
    presence_keys: {
      row: {
        credential_id: string
        user_id: string
        public_key: string
        created_at: string
      }
      secret: unknown
      filled: 'created_at'
      closed: { add: string; change: string }
      relations: Relations.presence_keys
    }
    /**
     * One row is a shift or a day of absence, told apart by schedule_type. A night shift can take
     * two rows, the evening up to midnight and the morning on the next date, tied together by
     * linked_schedule_id.
     */
    schedules: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        user_id: string
        /**
         * Can be null, and typeLabel then writes "away" in its place. Code that looks for absences
         * must therefore allow for null beside the four named kinds; a test for "work" leaves null
         * out.
         */
        schedule_type: "work" | "vacation" | "sick_leave" | "child_care" | "other" | null
        /**
         * Days are kept as text and compared as text in inOrder and in the filters. That works
         * because year, month and day stand in this order with leading zeros.
         */
        date: string
        /**
         * May be null; inOrder then takes an empty text, which puts the entry before those of the
         * same day that have an hour.
         */
        start_time: string | null
        end_time: string | null
        break_minutes: number
        status: "scheduled" | "confirmed"
        notes: string | null
        /**
         * The link may stand on one half only, which is why loadScheduleWithPartner looks for the
         * row named here and also for a row that names this one. saveScheduleEntry sets it to null
         * when it changes an entry that has a link but no second half.
         */
        linked_schedule_id: string | null
        generated_until: string | null
        created_by: string | null
        created_at: string
      }
      secret: unknown
      /**
       * createScheduleEntry leaves out schedule_type, break_minutes, status and created_at, all of
       * which are listed here. It does send an id, so that a repeated attempt stays one entry.
       */
      filled: 'id' | 'schedule_type' | 'break_minutes' | 'status' | 'created_at'
      /**
       * created_by is closed to changes but not to adding. createScheduleEntry keeps to this: its
       * insert names the creator, while the update for a repeated attempt does not.
       */
      closed: { add: 'generated_until' | 'created_at'; change: 'generated_until' | 'created_by' | 'created_at' }
      relations: Relations.schedules
    }
    /**
     * One answer of one person to a request. There is no value for "not answered yet"; that is
     * told by the lack of a row.
     */
    shift_replacement_responses: {
      row: {
        id: string
        organization_id: string
        replacement_request_id: string
        responder_id: string
        response: "accepted" | "declined"
      }
      secret: unknown
      filled: 'id'
      /**
       * An answer can be added with all its columns, but none of them can be changed afterwards.
       */
      closed: { add: never; change: string }
      relations: Relations.shift_replacement_responses
    }
    /**
     * Keeps the date and hours of the shift itself, beside schedule_id, which can be null. A
     * request can thus be read without its entry in the schedule.
     */
    shift_replacements: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        schedule_id: string | null
        requester_id: string | null
        /**
         * Null is allowed, as with accepted_at below; the type does not tie either of them to the
         * status.
         */
        replacement_id: string | null
        shift_date: string
        start_time: string | null
        end_time: string | null
        reason: string | null
        status: "pending" | "accepted"
        accepted_at: string | null
        expires_at: string | null
        is_requester_told: boolean
      }
      secret: unknown
      filled: 'id' | 'status' | 'is_requester_told'
      /**
       * What stays open to change is replacement_id, status and accepted_at, the columns that tell
       * who took the shift and when. The shift that was offered stays as it was added.
       */
      closed: { add: 'expires_at' | 'is_requester_told'; change: 'id' | 'organization_id' | 'branch_id' | 'schedule_id' | 'requester_id' | 'shift_date' | 'start_time' | 'end_time' | 'reason' | 'expires_at' | 'is_requester_told' }
      relations: Relations.shift_replacements
    }
    /**
     * One row is one stay at work, from clock_in to clock_out. The times exist several times over:
     * as they count now, as original_clock_in and original_clock_out, and as clocked_in_at and
     * clocked_out_at.
     */
    timesheets: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        user_id: string
        clock_in: string
        /**
         * Null when there is no end yet, so a length cannot be worked out from every row.
         */
        clock_out: string | null
        total_hours: number | null
        hourly_rate_id: string | null
        bonus_amount: number | null
        /**
         * The same two ways of paying under English and Polish names: "przelew" is a transfer and
         * "gotówka" is cash. Code that groups or compares by this column has to treat each pair as
         * one.
         */
        payment_method: "transfer" | "cash" | "przelew" | "gotówka" | null
        cash_register_id: string | null
        notes: string | null
        clock_in_method: "nfc" | null
        clock_out_method: "nfc" | null
        clock_in_location: string | null
        clock_out_location: string | null
        device_fingerprint_id: string | null
        device_changed: boolean
        device_info: Shaped<'timesheets.device_info'> | null
        manually_edited: boolean
        edited_by: string | null
        edited_at: string | null
        original_clock_in: string | null
        original_clock_out: string | null
        clocked_in_at: string | null
        clocked_out_at: string | null
        worked_minutes: number | null
      }
      /**
       * The rate stands apart from `row`, so a type built from `row` alone does not have it. In
       * the other tables here `secret` is `unknown`, which adds no columns when types are
       * intersected.
       */
      secret: {
        hourly_rate: number | null
      }
      filled: 'id' | 'device_changed' | 'manually_edited'
      /**
       * Both lists are the same: how, where and with which device somebody clocked in or out, the
       * clocked times, worked_minutes and the rate. clock_in, clock_out and total_hours are not
       * among them and stay open to a form.
       */
      closed: { add: 'clock_in_method' | 'clock_out_method' | 'clock_in_location' | 'clock_out_location' | 'device_fingerprint_id' | 'device_changed' | 'device_info' | 'clocked_in_at' | 'clocked_out_at' | 'worked_minutes' | 'hourly_rate'; change: 'clock_in_method' | 'clock_out_method' | 'clock_in_location' | 'clock_out_location' | 'device_fingerprint_id' | 'device_changed' | 'device_info' | 'clocked_in_at' | 'clocked_out_at' | 'worked_minutes' | 'hourly_rate' }
      relations: Relations.timesheets
    }
  }
  // Each foreign key shows up on both sides: as One in the table that holds it and mostly as Many
  // in the table it points to. The holder lists it by column, by constraint and by table name; the
  // other side has no column and lists it by the last two.
  namespace Relations {
    // Only the relations that come from the tables above; an interface can be extended by further
    // declarations of the same name.
    interface branches {
      schedules_branch_id_fkey: Many<'schedules'>
      schedules: Many<'schedules'>
      shift_replacements_branch_id_fkey: Many<'shift_replacements'>
      shift_replacements: Many<'shift_replacements'>
      timesheets_branch_id_fkey: Many<'timesheets'>
      timesheets: Many<'timesheets'>
    }
    interface cash_registers {
      timesheets_cash_register_id_fkey: Many<'timesheets'>
      timesheets: Many<'timesheets'>
    }
    interface contract_hourly_rates {
      timesheets_hourly_rate_id_fkey: Many<'timesheets'>
      timesheets: Many<'timesheets'>
    }
    interface device_fingerprints {
      timesheets_device_fingerprint_id_fkey: Many<'timesheets'>
      timesheets: Many<'timesheets'>
    }
    interface employee_positions {
      organization_id: One<'organizations'>
      employee_positions_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      position_id: One<'organization_positions'>
      employee_positions_position_id_fkey: One<'organization_positions'>
      organization_positions: One<'organization_positions'>
      user_id: One<'profiles'>
      employee_positions_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface employee_schedule_preferences {
      organization_id: One<'organizations'>
      employee_schedule_preferences_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      user_id: One<'profiles'>
      employee_schedule_preferences_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface organization_positions {
      employee_positions_position_id_fkey: Many<'employee_positions'>
      employee_positions: Many<'employee_positions'>
    }
    // Neither presence table is listed, as their rows belong to a person and have no
    // organization_id.
    interface organizations {
      employee_positions_organization_id_fkey: Many<'employee_positions'>
      employee_positions: Many<'employee_positions'>
      employee_schedule_preferences_organization_id_fkey: Many<'employee_schedule_preferences'>
      employee_schedule_preferences: Many<'employee_schedule_preferences'>
      schedules_organization_id_fkey: Many<'schedules'>
      schedules: Many<'schedules'>
      shift_replacement_responses_organization_id_fkey: Many<'shift_replacement_responses'>
      shift_replacement_responses: Many<'shift_replacement_responses'>
      shift_replacements_organization_id_fkey: Many<'shift_replacements'>
      shift_replacements: Many<'shift_replacements'>
      timesheets_organization_id_fkey: Many<'timesheets'>
      timesheets: Many<'timesheets'>
    }
    interface presence_checks {
      user_id: One<'profiles'>
      presence_checks_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface presence_keys {
      user_id: One<'profiles'>
      presence_keys_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface profiles {
      employee_positions_user_id_fkey: Many<'employee_positions'>
      employee_positions: Many<'employee_positions'>
      employee_schedule_preferences_user_id_fkey: Many<'employee_schedule_preferences'>
      employee_schedule_preferences: Many<'employee_schedule_preferences'>
      /**
       * One and not Many, unlike the other relations of a profile: a person has a single check,
       * which a new one has to take the place of.
       */
      presence_checks_user_id_fkey: One<'presence_checks'>
      presence_checks: One<'presence_checks'>
      presence_keys_user_id_fkey: Many<'presence_keys'>
      presence_keys: Many<'presence_keys'>
      schedules_user_id_fkey: Many<'schedules'>
      schedules: Many<'schedules'>
      shift_replacement_responses_responder_id_fkey: Many<'shift_replacement_responses'>
      shift_replacement_responses: Many<'shift_replacement_responses'>
      /**
       * Two keys of shift_replacements lead to profiles, so the plain table name would not say
       * which is meant. Only the constraint names are offered, one for who steps in and one for
       * who asks.
       */
      shift_replacements_replacement_id_fkey: Many<'shift_replacements'>
      shift_replacements_requester_id_fkey: Many<'shift_replacements'>
      timesheets_user_id_fkey: Many<'timesheets'>
      timesheets: Many<'timesheets'>
    }
    interface schedules {
      branch_id: One<'branches'>
      schedules_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      /**
       * The table points to itself, so the name decides the direction: by this column it is the
       * one row named here, by the constraint or the table name below it is the rows that name
       * this one. Those can be several, and loadScheduleWithPartner takes the newest.
       */
      linked_schedule_id: One<'schedules'>
      schedules_linked_schedule_id_fkey: Many<'schedules'>
      schedules: Many<'schedules'>
      organization_id: One<'organizations'>
      schedules_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      user_id: One<'profiles'>
      schedules_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
      shift_replacements_schedule_id_fkey: Many<'shift_replacements'>
      shift_replacements: Many<'shift_replacements'>
    }
    interface shift_replacement_responses {
      organization_id: One<'organizations'>
      shift_replacement_responses_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      replacement_request_id: One<'shift_replacements'>
      shift_replacement_responses_replacement_request_id_fkey: One<'shift_replacements'>
      shift_replacements: One<'shift_replacements'>
      responder_id: One<'profiles'>
      shift_replacement_responses_responder_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface shift_replacements {
      shift_replacement_responses_replacement_request_id_fkey: Many<'shift_replacement_responses'>
      shift_replacement_responses: Many<'shift_replacement_responses'>
      branch_id: One<'branches'>
      shift_replacements_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      shift_replacements_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      /**
       * Here too there is no plain `profiles`: a person is reached by replacement_id or
       * requester_id, or by the constraint of either.
       */
      replacement_id: One<'profiles'>
      shift_replacements_replacement_id_fkey: One<'profiles'>
      requester_id: One<'profiles'>
      shift_replacements_requester_id_fkey: One<'profiles'>
      schedule_id: One<'schedules'>
      shift_replacements_schedule_id_fkey: One<'schedules'>
      schedules: One<'schedules'>
    }
    interface timesheets {
      branch_id: One<'branches'>
      timesheets_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      cash_register_id: One<'cash_registers'>
      timesheets_cash_register_id_fkey: One<'cash_registers'>
      cash_registers: One<'cash_registers'>
      device_fingerprint_id: One<'device_fingerprints'>
      timesheets_device_fingerprint_id_fkey: One<'device_fingerprints'>
      device_fingerprints: One<'device_fingerprints'>
      hourly_rate_id: One<'contract_hourly_rates'>
      timesheets_hourly_rate_id_fkey: One<'contract_hourly_rates'>
      contract_hourly_rates: One<'contract_hourly_rates'>
      organization_id: One<'organizations'>
      timesheets_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      user_id: One<'profiles'>
      timesheets_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
  }
  // Each procedure has `args` and then either `rows`, for a list, or `result`, for a single value.
  // An argument with `?` can be left out; one that merely allows null must still be given.
  interface Procedures {
    /**
     * loadBranchEmployees renames user_id to id and full_name to name, passes the other columns on
     * and sorts by name itself. A column renamed here changes BranchEmployee and all that uses it.
     */
    get_branch_employees_secure: { args: { p_branch_id: string | null }; rows: Rows<{ user_id: string; full_name: string | null; payment_type: string | null; email: string | null; employment_status: string }> }
    get_branch_timesheet_people: { args: { p_organization_id: string | null; p_branch_id: string | null; p_date_from: string | null; p_date_to: string | null }; rows: Rows<{ user_id: string; full_name: string | null }> }
    /**
     * Gives the rate beside the hours, and each of hours, minutes, rate and bonus may be null, so
     * a sum over the rows has to allow for that.
     */
    get_earnings_summary: { args: { p_organization_id: string | null; p_date_from: string | null; p_date_to: string | null; p_user_id: string | null; p_allowed_user_ids: string[] | null; p_branch_id: string | null }; rows: Rows<{ user_id: string; user_name: string | null; clock_in: string; total_hours: number | null; worked_minutes: number | null; hourly_rate: number | null; bonus_amount: number | null; payment_method: string | null }> }
    get_former_branch_employees: { args: { p_branch_id: string | null; p_date: string | null }; rows: Rows<{ user_id: string; full_name: string | null; payment_type: string | null }> }
    get_hourly_rate_by_id: { args: { p_rate_id: string | null; p_organization_id: string | null; p_timesheet_id?: string | null }; result: Shaped<'get_hourly_rate_by_id'> }
    /**
     * Pages are asked for by limit and offset. total_count comes with every row, so an empty page
     * carries no total.
     */
    get_organization_leave_entries_paginated: { args: { p_organization_id: string | null; p_branch_id: string | null; p_limit: number | null; p_offset: number | null; p_user_id: string | null; p_date_from: string | null; p_date_to: string | null }; rows: Rows<{ leave_id: string; user_id: string; leave_date: string; schedule_type: string; notes: string | null; user_name: string | null; total_count: number }> }
    /**
     * The id is called timesheet_id here and not id as in the table, and payment_method is any
     * text instead of the four named values.
     */
    get_organization_timesheets_paginated: { args: { p_organization_id: string | null; p_branch_id: string | null; p_limit: number | null; p_offset: number | null; p_user_id: string | null; p_date_from: string | null; p_date_to: string | null }; rows: Rows<{ timesheet_id: string; user_id: string; clock_in: string; clock_out: string | null; total_hours: number | null; worked_minutes: number | null; hourly_rate_id: string | null; bonus_amount: number | null; notes: string | null; clock_in_method: string | null; clock_out_method: string | null; manually_edited: boolean; device_changed: boolean; payment_method: string | null; rate_name: string | null; hourly_rate: number | null; user_name: string | null; total_count: number }> }
    /**
     * Joins what the clock of a branch asks for, such as tags, place and biometrics, with the
     * caller's entry. entry_id and left_open_id are separate and each can be null.
     */
    get_time_clock: { args: { p_branch_id: string | null }; rows: Rows<{ tags: string[]; full_name: string | null; payment_type: string | null; requires_location: boolean; latitude: number | null; longitude: number | null; radius: number; requires_biometrics: boolean; entry_id: string | null; clock_in: string | null; clock_out: string | null; left_open_id: string | null; left_open_since: string | null }> }
    get_time_entered_twice: { args: { p_branch_id: string | null; p_from: string | null; p_to: string | null }; rows: Rows<{ timesheet_id: string }> }
    get_user_hourly_rates: { args: { p_user_id: string | null; p_organization_id: string | null; p_date?: string | null }; rows: Rows<{ id: string; rate_name: string; hourly_rate: number }> }
    /**
     * The rows go in as one argument together with the bounds of the month, so a whole month is
     * handed over in a single call; the answer is a number.
     */
    regenerate_branch_schedule: { args: { p_org: string | null; p_branch: string | null; p_month_start: string | null; p_month_end: string | null; p_notes: string | null; p_rows: Shaped<'regenerate_branch_schedule.p_rows'> | null }; result: number }
    register_work_time: { args: { p_branch_id: string | null; p_tag_id: string | null; p_action: string | null; p_entry_id: string | null; p_latitude?: number | null; p_longitude?: number | null; p_device_id?: string | null; p_device_info?: Shaped<'register_work_time.p_device_info'> | null }; rows: Rows<{ clock_in: string; clock_out: string | null }> }
    save_absence: { args: { p_id: string | null; p_attempt: string | null; p_organization_id: string | null; p_branch_id: string | null; p_user_id: string | null; p_type: string | null; p_date_from: string | null; p_date_to: string | null; p_notes: string | null }; rows: Rows<{ taken: string }> }
    /**
     * Takes the ids of both halves but one date with one start and one end, since the two rows
     * become one. saveScheduleEntry gets the ids from endsOf, evening first, and calls this only
     * when they are two different rows.
     */
    save_night_shift: { args: { p_first: string | null; p_second: string | null; p_branch_id: string | null; p_user_id: string | null; p_date: string | null; p_start_time: string | null; p_end_time: string | null; p_notes: string | null }; result: null }
    /**
     * Takes the positions as one list for one person, so several can be set in one call.
     */
    set_employee_positions: { args: { p_org: string | null; p_user: string | null; p_position_ids: string[] | null }; result: null }
  }
}
