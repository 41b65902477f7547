// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Adds to the interfaces of the client schema by declaration merging and leaves nothing behind at
 * run time. The empty export above makes this file a module, which is what turns the declaration
 * into an addition to the existing one. Names such as Shaped, Rows, One and Many are not imported,
 * as they are found in the scope of the schema module.
 */
declare module '@/core/client/schema' {
  // A table's row holds the columns a reader gets. filled and closed speak of writing: which
  // columns have a value without the writer giving one, and which he may not set when adding or
  // changing.
  interface Tables {
    /**
     * Ties a user to a vehicle from assigned_date on. return_date may be null, so an assignment
     * can stand without an end.
     */
    employee_vehicles: {
      row: {
        id: string
        vehicle_id: string
        user_id: string
        organization_id: string
        assigned_date: string
        return_date: string | null
        is_primary: boolean
        notes: string | null
        created_by: string | null
      }
      /**
       * unknown marks a table with no columns besides those in row; intersected with another type
       * it adds nothing.
       */
      secret: unknown
      filled: 'id' | 'organization_id' | 'is_primary'
      /**
       * vehicle_id may be given on adding but not changed later, so a row cannot be moved to
       * another vehicle by a plain update. The user, the dates and the notes stay open.
       */
      closed: { add: 'created_by'; change: 'vehicle_id' | 'organization_id' | 'created_by' }
      relations: Relations.employee_vehicles
    }
    equipment: {
      row: {
        id: string
        organization_id: string
        /**
         * Equipment may belong to no branch, so a reader has to cope with null here. A facility
         * issue, by contrast, has a branch by its type.
         */
        branch_id: string | null
        unique_code: string
        equipment_type: string
        brand: string
        model: string
        serial_number: string | null
        /**
         * Open text, unlike the status of a repair, so the compiler does not notice a misspelled
         * value.
         */
        status: string
        expense_id: string | null
        /**
         * Days and moments are both typed as string throughout, so the compiler cannot tell one
         * from the other.
         */
        purchase_date: string | null
        warranty_date: string | null
        purchase_location: string | null
        notes: string | null
        created_by: string | null
        created_at: string
        updated_at: string
        status_since: string | null
      }
      /**
       * search_text is kept out of row, so code that reads a row does not see it. It is named in
       * filled and in both closed lists too: a writer neither has to give it nor may.
       */
      secret: {
        search_text: string
      }
      filled: 'id' | 'status' | 'created_at' | 'updated_at' | 'search_text'
      /**
       * unique_code and organization_id are missing from filled and from the add list, so they are
       * given on adding; the change list then fixes them for good. status may be written, but
       * status_since may not, so a change of status is sent without it.
       */
      closed: { add: 'created_by' | 'created_at' | 'updated_at' | 'status_since' | 'search_text'; change: 'organization_id' | 'unique_code' | 'created_by' | 'created_at' | 'updated_at' | 'status_since' | 'search_text' }
      relations: Relations.equipment
    }
    equipment_assignments: {
      row: {
        id: string
        equipment_id: string
        user_id: string
        organization_id: string
        assigned_date: string
        return_date: string | null
        notes: string | null
        created_by: string | null
        created_at: string
        returned_on: string | null
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'created_at'
      /**
       * string takes in each column name, so by type nothing can be added or changed directly.
       * Writing goes through save_equipment_assignment, and removal has
       * delete_equipment_assignment.
       */
      closed: { add: string; change: string }
      relations: Relations.equipment_assignments
    }
    equipment_attachments: {
      row: {
        id: string
        equipment_id: string
        organization_id: string
        file_name: string
        file_path: string
        file_size: number | null
        mime_type: string | null
        /**
         * May be null while file_name may not, so code that shows display_name needs something to
         * fall back on.
         */
        display_name: string | null
        uploaded_by: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'created_at'
      /**
       * never is the empty union: no column is closed, the opposite of string in
       * equipment_assignments.
       */
      closed: { add: never; change: never }
      relations: Relations.equipment_attachments
    }
    equipment_repairs: {
      row: {
        id: string
        equipment_id: string
        organization_id: string
        /**
         * The stored values are Polish words and have to be compared letter for letter: in repair,
         * repaired, not repaired and being diagnosed, in this order.
         */
        status: "w_naprawie" | "naprawiony" | "nienaprawiony" | "w_trakcie_diagnozy"
        repair_date: string
        sent_to: string | null
        sent_date: string | null
        return_date: string | null
        /**
         * null and 0 are different answers, so test for null and not for a falsy value.
         */
        cost: number | null
        description: string | null
        replacement_serial_number: string | null
        previous_serial_number: string | null
        /**
         * The shape is looked up under the key 'table.column' and is not spelled out here. notesOf
         * accepts whatever is stored and turns null into an empty list.
         */
        notes_history: Shaped<'equipment_repairs.notes_history'> | null
        created_by: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'status' | 'notes_history' | 'created_at'
      /**
       * Closed as a whole, like equipment_assignments: a repair is written through
       * save_equipment_repair and its notes through the two note procedures.
       */
      closed: { add: string; change: string }
      relations: Relations.equipment_repairs
    }
    /**
     * reportIssue, changeIssue and deleteIssue write to this table directly, while the list is
     * read through get_organization_facility_issues_paginated. The rows of that procedure have
     * issue_id and reported_at where these have id and created_at.
     */
    facility_issues: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        /**
         * May be null here, although issueSchema asks for a title and the listed row types it as a
         * string. Code that reads the table itself has to handle null.
         */
        title: string | null
        category: string
        /**
         * The same four values stand in FACILITY_ISSUE_PRIORITIES and issueSchema, which are
         * written by hand and have to follow a change made here.
         */
        priority: "low" | "normal" | "high" | "critical"
        /**
         * FACILITY_ISSUE_STATUSES and stepsFrom are keyed by these values and have to follow them
         * too.
         */
        status: "reported" | "in_progress" | "resolved" | "rejected"
        description: string | null
        contractor_name: string | null
        contractor_phone: string | null
        estimated_cost: number | null
        actual_cost: number | null
        reported_by: string | null
        created_at: string
        /**
         * Closed on adding and changing, so changeIssue can send a new status but not the moment
         * of resolving.
         */
        resolved_at: string | null
        notes_history: Shaped<'facility_issues.notes_history'> | null
      }
      secret: unknown
      /**
       * reportIssue shows what this allows: its row has no status and no created_at, though
       * neither may be null in a stored row. It does give the id, which is filled only when left
       * out.
       */
      filled: 'id' | 'category' | 'priority' | 'status' | 'created_at' | 'notes_history'
      /**
       * branch_id is not in the change list, so an issue can be moved to another branch but not to
       * another organization. notes_history is in both lists, which is why addNote and deleteNote
       * call procedures instead of updating the row.
       */
      closed: { add: 'reported_by' | 'created_at' | 'resolved_at' | 'notes_history'; change: 'organization_id' | 'reported_by' | 'created_at' | 'resolved_at' | 'notes_history' }
      relations: Relations.facility_issues
    }
    vehicle_attachments: {
      row: {
        id: string
        vehicle_id: string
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
      filled: 'id' | 'organization_id' | 'created_at'
      closed: { add: never; change: never }
      relations: Relations.vehicle_attachments
    }
    vehicles: {
      row: {
        id: string
        organization_id: string
        /**
         * May be null as for equipment, so a vehicle need not belong to a branch.
         */
        branch_id: string | null
        brand: string
        model: string
        license_plate: string | null
        year: number | null
        vehicle_type: string | null
        is_active: boolean
        insurance_expiry_date: string | null
        technical_inspection_date: string | null
        purchase_date: string | null
        /**
         * Holds a key and not a name: the relations below lead from this column to contractors and
         * to contractor_names.
         */
        purchased_from: string | null
        purchase_price: number | null
        sale_date: string | null
        sale_price: number | null
        current_mileage: number | null
        leasing_company: string | null
        leasing_amount: number | null
        leasing_installment: number | null
        notes: string | null
        created_by: string | null
        updated_by: string | null
        created_at: string
        updated_at: string
        status: string
      }
      secret: {
        search_text: string
      }
      filled: 'id' | 'is_active' | 'created_at' | 'updated_at' | 'status' | 'search_text'
      /**
       * is_active may be written, while status is closed on both adding and changing, so for a
       * writer the two are not interchangeable.
       */
      closed: { add: 'created_by' | 'updated_by' | 'created_at' | 'updated_at' | 'status' | 'search_text'; change: 'organization_id' | 'created_by' | 'updated_by' | 'created_at' | 'updated_at' | 'status' | 'search_text' }
      relations: Relations.vehicles
    }
  }
  // The same link is listed under several names: its key, the other table and, on the side that
  // holds the key, the column. A facility issue reaches its branch as branch_id,
  // facility_issues_branch_id_fkey or branches. The side with the key has One, the opposite side
  // Many.
  namespace Relations {
    // Not among the tables above: only its links to them are given here. Being an interface, it
    // can be merged with links declared elsewhere.
    interface branches {
      equipment_branch_id_fkey: Many<'equipment'>
      equipment: Many<'equipment'>
      facility_issues_branch_id_fkey: Many<'facility_issues'>
      facility_issues: Many<'facility_issues'>
      vehicles_branch_id_fkey: Many<'vehicles'>
      vehicles: Many<'vehicles'>
    }
    interface contractor_names {
      vehicles_purchased_from_contractor_names: Many<'vehicles'>
      vehicles: Many<'vehicles'>
    }
    interface contractors {
      vehicles_purchased_from_fkey: Many<'vehicles'>
      vehicles: Many<'vehicles'>
    }
    interface employee_vehicles {
      organization_id: One<'organizations'>
      employee_vehicles_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      /**
       * profiles here means the user who has the vehicle. The created_by column has no relation of
       * its own, so its profile cannot be reached by one.
       */
      user_id: One<'profiles'>
      employee_vehicles_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
      vehicle_id: One<'vehicles'>
      employee_vehicles_vehicle_id_fkey: One<'vehicles'>
      vehicles: One<'vehicles'>
    }
    // Links run both ways: Many to the tables that hold an equipment_id, One to those whose keys
    // lie in the equipment row.
    interface equipment {
      equipment_assignments_equipment_id_fkey: Many<'equipment_assignments'>
      equipment_assignments: Many<'equipment_assignments'>
      equipment_attachments_equipment_id_fkey: Many<'equipment_attachments'>
      equipment_attachments: Many<'equipment_attachments'>
      branch_id: One<'branches'>
      equipment_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      created_by: One<'profiles'>
      equipment_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      expense_id: One<'expenses'>
      equipment_expense_id_fkey: One<'expenses'>
      expenses: One<'expenses'>
      organization_id: One<'organizations'>
      equipment_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      equipment_repairs_equipment_id_fkey: Many<'equipment_repairs'>
      equipment_repairs: Many<'equipment_repairs'>
    }
    interface equipment_assignments {
      equipment_id: One<'equipment'>
      equipment_assignments_equipment_id_fkey: One<'equipment'>
      equipment: One<'equipment'>
      organization_id: One<'organizations'>
      equipment_assignments_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      /**
       * As with employee_vehicles, profiles stands for the user given by user_id and not for
       * created_by.
       */
      user_id: One<'profiles'>
      equipment_assignments_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface equipment_attachments {
      equipment_id: One<'equipment'>
      equipment_attachments_equipment_id_fkey: One<'equipment'>
      equipment: One<'equipment'>
      organization_id: One<'organizations'>
      equipment_attachments_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      /**
       * For attachments, profiles is the person who uploaded the file.
       */
      uploaded_by: One<'profiles'>
      equipment_attachments_uploaded_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface equipment_repairs {
      /**
       * For repairs, profiles is whoever created the record, so the same short name means another
       * role than in equipment_assignments.
       */
      created_by: One<'profiles'>
      equipment_repairs_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      equipment_id: One<'equipment'>
      equipment_repairs_equipment_id_fkey: One<'equipment'>
      equipment: One<'equipment'>
      organization_id: One<'organizations'>
      equipment_repairs_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // The key lies in equipment.expense_id, so one expense can belong to several pieces of
    // equipment.
    interface expenses {
      equipment_expense_id_fkey: Many<'equipment'>
      equipment: Many<'equipment'>
    }
    interface facility_issues {
      branch_id: One<'branches'>
      facility_issues_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      facility_issues_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      /**
       * profiles leads to whoever reported the issue, the one link from this table to a person.
       */
      reported_by: One<'profiles'>
      facility_issues_reported_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface organizations {
      employee_vehicles_organization_id_fkey: Many<'employee_vehicles'>
      employee_vehicles: Many<'employee_vehicles'>
      equipment_assignments_organization_id_fkey: Many<'equipment_assignments'>
      equipment_assignments: Many<'equipment_assignments'>
      equipment_attachments_organization_id_fkey: Many<'equipment_attachments'>
      equipment_attachments: Many<'equipment_attachments'>
      equipment_organization_id_fkey: Many<'equipment'>
      equipment: Many<'equipment'>
      equipment_repairs_organization_id_fkey: Many<'equipment_repairs'>
      equipment_repairs: Many<'equipment_repairs'>
      facility_issues_organization_id_fkey: Many<'facility_issues'>
      facility_issues: Many<'facility_issues'>
      vehicle_attachments_organization_id_fkey: Many<'vehicle_attachments'>
      vehicle_attachments: Many<'vehicle_attachments'>
      vehicles_organization_id_fkey: Many<'vehicles'>
      vehicles: Many<'vehicles'>
    }
    interface profiles {
      employee_vehicles_user_id_fkey: Many<'employee_vehicles'>
      employee_vehicles: Many<'employee_vehicles'>
      equipment_assignments_user_id_fkey: Many<'equipment_assignments'>
      equipment_assignments: Many<'equipment_assignments'>
      equipment_attachments_uploaded_by_fkey: Many<'equipment_attachments'>
      equipment_attachments: Many<'equipment_attachments'>
      equipment_created_by_fkey: Many<'equipment'>
      equipment: Many<'equipment'>
      equipment_repairs_created_by_fkey: Many<'equipment_repairs'>
      equipment_repairs: Many<'equipment_repairs'>
      facility_issues_reported_by_fkey: Many<'facility_issues'>
      facility_issues: Many<'facility_issues'>
      vehicle_attachments_uploaded_by_fkey: Many<'vehicle_attachments'>
      vehicle_attachments: Many<'vehicle_attachments'>
      /**
       * vehicles points to profiles twice, by created_by and by updated_by. The plain name
       * vehicles would not say which is meant, so there are only the two key names here.
       */
      vehicles_created_by_fkey: Many<'vehicles'>
      vehicles_updated_by_fkey: Many<'vehicles'>
    }
    interface vehicle_attachments {
      organization_id: One<'organizations'>
      vehicle_attachments_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      uploaded_by: One<'profiles'>
      vehicle_attachments_uploaded_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      vehicle_id: One<'vehicles'>
      vehicle_attachments_vehicle_id_fkey: One<'vehicles'>
      vehicles: One<'vehicles'>
    }
    interface vehicles {
      /**
       * One column leads to two relations. The column name and contractors give the contractor,
       * while contractor_names has to be asked for by its own name or its key.
       */
      purchased_from: One<'contractors'>
      vehicles_purchased_from_contractor_names: One<'contractor_names'>
      contractor_names: One<'contractor_names'>
      employee_vehicles_vehicle_id_fkey: Many<'employee_vehicles'>
      employee_vehicles: Many<'employee_vehicles'>
      vehicle_attachments_vehicle_id_fkey: Many<'vehicle_attachments'>
      vehicle_attachments: Many<'vehicle_attachments'>
      branch_id: One<'branches'>
      vehicles_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      /**
       * There is no profiles entry for vehicles, since created_by and updated_by both lead there;
       * name the column or the key instead.
       */
      created_by: One<'profiles'>
      vehicles_created_by_fkey: One<'profiles'>
      organization_id: One<'organizations'>
      vehicles_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      vehicles_purchased_from_fkey: One<'contractors'>
      contractors: One<'contractors'>
      updated_by: One<'profiles'>
      vehicles_updated_by_fkey: One<'profiles'>
    }
  }
  // A procedure has rows where it gives a set and result where it gives one value, null if there
  // is nothing to tell. Arguments with a question mark may be left out. All of them accept null by
  // type, so the compiler does not stop a null id.
  interface Procedures {
    /**
     * The note's id is an argument and not an answer: the caller makes it, as NewNote does with
     * crypto.randomUUID.
     */
    add_equipment_repair_note: { args: { p_repair_id: string | null; p_note_id: string | null; p_text: string | null }; result: null }
    add_facility_issue_note: { args: { p_issue_id: string | null; p_note_id: string | null; p_text: string | null }; result: null }
    delete_equipment_assignment: { args: { p_id: string | null }; result: null }
    delete_equipment_repair: { args: { p_id: string | null }; result: null }
    delete_equipment_repair_note: { args: { p_repair_id: string | null; p_note_id: string | null }; result: null }
    delete_facility_issue_note: { args: { p_issue_id: string | null; p_note_id: string | null }; result: null }
    end_vehicle_assignment: { args: { p_id: string | null }; result: null }
    /**
     * full_name and email may both be null, so a label built from them needs a last resort.
     */
    get_organization_employees_secure: { args: { p_organization_id: string | null }; rows: Rows<{ employee_id: string; full_name: string | null; email: string | null; branches: Shaped<'get_organization_employees_secure.branches'> }> }
    /**
     * The counts are columns of the rows, so an empty page brings no total_count with it.
     */
    get_organization_equipment_paginated: { args: { p_organization_id: string | null; p_limit?: number | null; p_offset?: number | null; p_search_query?: string | null; p_status?: string | null; p_show_unassigned_branch?: boolean | null; p_branch_id?: string | null; p_branch_ids?: string[] | null; p_assigned_to_user_id?: string | null }; rows: Rows<{ equipment_id: string; organization_id: string; branch_id: string | null; branch_name: string | null; expense_id: string | null; expense_invoice_number: string | null; equipment_type: string; brand: string; model: string; serial_number: string | null; unique_code: string; status: string; purchase_date: string | null; purchase_location: string | null; notes: string | null; created_at: string; updated_at: string; current_assignee_id: string | null; current_assignee_name: string | null; assignment_date: string | null; repair_count: number; attachment_count: number; total_count: number; out_of_order_count: number }> }
    /**
     * priority and status are plain strings here, though the table has unions for them;
     * FacilityIssue in issue.ts narrows them. useAssetList fills the limit, offset and search, and
     * p_reported_by_user_id gets its onlyOf.
     */
    get_organization_facility_issues_paginated: { args: { p_organization_id: string | null; p_limit?: number | null; p_offset?: number | null; p_search_query?: string | null; p_status?: string | null; p_category?: string | null; p_priority?: string | null; p_branch_id?: string | null; p_branch_ids?: string[] | null; p_reported_by_user_id?: string | null }; rows: Rows<{ issue_id: string; title: string; category: string; priority: string; status: string; branch_id: string; branch_name: string; description: string | null; contractor_name: string | null; contractor_phone: string | null; estimated_cost: number | null; actual_cost: number | null; reported_by: string | null; reported_by_name: string | null; reported_at: string; resolved_at: string | null; notes_history: Shaped<'get_organization_facility_issues_paginated.notes_history'>; total_count: number }> }
    /**
     * The rows carry the branch's name but not its id, so code that needs the id has to get it
     * from the vehicles table.
     */
    get_organization_vehicles_paginated: { args: { p_organization_id: string | null; p_limit?: number | null; p_offset?: number | null; p_branch_id?: string | null; p_branch_ids?: string[] | null; p_status?: string | null; p_search_query?: string | null; p_assigned_to_user_id?: string | null }; rows: Rows<{ vehicle_id: string; brand: string; model: string; license_plate: string | null; vehicle_type: string | null; year: number | null; branch_name: string | null; insurance_expiry_date: string | null; technical_inspection_date: string | null; is_active: boolean; status: string; driver_name: string | null; is_due: boolean; total_count: number; due_count: number }> }
    get_vehicle_costs: { args: { p_vehicle_id: string | null }; rows: Rows<{ kind: string; expense_count: number; total: number }> }
    hand_over_vehicle: { args: { p_vehicle_id: string | null; p_user_id: string | null; p_assigned_date: string | null }; result: null }
    /**
     * The one procedure here with a result that is not null: a yes or no for a single vehicle.
     */
    may_edit_vehicle: { args: { p_vehicle_id: string | null }; result: boolean }
    report_equipment_fault: { args: { p_id: string | null; p_equipment_id: string | null; p_description: string | null }; result: null }
    /**
     * p_changes takes its shape from the key 'procedure.argument'. This is the way to write an
     * assignment, as the table itself is closed.
     */
    save_equipment_assignment: { args: { p_id: string | null; p_equipment_id: string | null; p_changes: Shaped<'save_equipment_assignment.p_changes'> | null }; result: null }
    /**
     * Does for repairs what the procedure above does for assignments; the id of the repair and
     * that of the equipment are separate arguments and must not be swapped, as both are plain
     * strings.
     */
    save_equipment_repair: { args: { p_id: string | null; p_equipment_id: string | null; p_changes: Shaped<'save_equipment_repair.p_changes'> | null }; result: null }
  }
}
