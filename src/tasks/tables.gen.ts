// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Adds the tables and procedures of this room to the interfaces of the schema module. Interfaces
 * of the same name merge, so these members join whatever the module already declares; a member
 * declared twice must have the same type both times. The empty export makes the file a module, and
 * without it this block would declare the schema module anew instead of extending it. Helpers such
 * as Shaped, One, Many and Rows are not imported here, so they have to come from the extended
 * module or be global.
 */
declare module '@/core/client/schema' {
  interface Tables {
    /**
     * One checklist for a branch on a scheduled day, made after the template in template_id. It
     * carries `items` of its own beside `completed_items`, and each has its own Shaped key, so the
     * two need not look alike. Dates and times are typed as strings here as in the other tables.
     */
    checklist_instances: {
      row: {
        id: string
        organization_id: string
        template_id: string
        branch_id: string
        scheduled_date: string
        status: "pending" | "in_progress" | "completed"
        completed_items: Shaped<'checklist_instances.completed_items'>
        started_at: string | null
        started_by: string | null
        completed_at: string | null
        completed_by: string | null
        notes: string | null
        created_at: string
        updated_at: string
        items: Shaped<'checklist_instances.items'>
      }
      secret: unknown
      /**
       * Together with the nullable columns this leaves organization_id, template_id, branch_id and
       * scheduled_date as the columns that are neither nullable nor named here.
       */
      filled: 'id' | 'status' | 'completed_items' | 'created_at' | 'updated_at' | 'items'
      /**
       * `string` takes in every column name, where other tables list single columns or use
       * `never`, which takes in none. The procedures complete_checklist, mark_checklist_item and
       * reset_checklist work on such a row by its p_instance_id.
       */
      closed: { add: string; change: string }
      relations: Relations.checklist_instances
    }
    /**
     * The pattern that checklist_instances point to through template_id. A template belongs to
     * exactly one branch, since branch_id is a single column that cannot be null;
     * copy_checklist_templates takes a list of branch ids for spreading templates further.
     */
    checklist_templates: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        name: string
        description: string | null
        schedule_type: "daily" | "weekly" | "monthly" | "one_time"
        /**
         * The type does not tie this shape to schedule_type: code that reads it has to look at
         * both, because narrowing one does not narrow the other.
         */
        schedule_config: Shaped<'checklist_templates.schedule_config'>
        items: Shaped<'checklist_templates.items'>
        is_active: boolean
        created_by: string | null
        created_at: string
        updated_at: string
        made_until: string
      }
      secret: unknown
      filled: 'id' | 'schedule_config' | 'items' | 'is_active' | 'created_at' | 'updated_at' | 'made_until'
      /**
       * made_until stands on both sides and in `filled` as well, while organization_id, branch_id
       * and created_by are named only for `change`.
       */
      closed: { add: 'made_until'; change: 'organization_id' | 'branch_id' | 'created_by' | 'made_until' }
      relations: Relations.checklist_templates
    }
    /**
     * One row per photo of a task. The four file columns match StoredPhoto, which storeTaskPhoto
     * returns, so its result needs only a task_id beside it to cover the columns that are neither
     * nullable nor in `filled`.
     */
    task_attachments: {
      row: {
        id: string
        organization_id: string
        task_id: string
        file_name: string
        file_path: string
        file_size: number
        mime_type: string | null
        uploaded_by: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'created_at'
      closed: { add: never; change: never }
      relations: Relations.task_attachments
    }
    /**
     * Pairs one task with one branch, so a task can have several rows here, while its own
     * branch_id holds one branch at most or null.
     */
    task_branch_assignments: {
      row: {
        id: string
        organization_id: string
        task_id: string
        branch_id: string
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'created_at'
      closed: { add: never; change: never }
      relations: Relations.task_branch_assignments
    }
    /**
     * Pairs a task with a calendar in the same way. It is the one table here without created_at,
     * apart from task_response_attachments, so its rows cannot be sorted by age.
     */
    task_calendar_assignments: {
      row: {
        id: string
        organization_id: string
        task_id: string
        calendar_id: string
      }
      secret: unknown
      filled: 'id' | 'organization_id'
      closed: { add: never; change: never }
      relations: Relations.task_calendar_assignments
    }
    /**
     * A calendar of one branch. useTaskCalendars sorts by display_order, and the type does not
     * make that number unique, so two calendars may share a place.
     */
    task_calendars: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        name: string
        description: string | null
        color: string
        is_active: boolean
        display_order: number
        created_by: string | null
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'color' | 'is_active' | 'display_order' | 'created_at' | 'updated_at'
      closed: { add: never; change: 'organization_id' | 'branch_id' | 'created_by' }
      relations: Relations.task_calendars
    }
    /**
     * Photos of an answer, kept apart from those of the task itself. Unlike in task_attachments,
     * uploaded_by cannot be null here and is named in `filled`.
     */
    task_response_attachments: {
      row: {
        id: string
        organization_id: string
        task_response_id: string
        file_name: string
        file_path: string
        file_size: number
        mime_type: string | null
        uploaded_by: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'uploaded_by'
      closed: { add: never; change: never }
      relations: Relations.task_response_attachments
    }
    /**
     * One answer to a task, given by one user for one branch; none of the three ids can be null.
     * The tasks table repeats the last answer's user and time in last_response_user_id and
     * last_response_at, and it is that copy which `awaits` reads through the task list.
     */
    task_responses: {
      row: {
        id: string
        organization_id: string
        task_id: string
        branch_id: string
        user_id: string
        response_type: string
        message: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'created_at'
      /**
       * Of the columns, only id and message are left out on the `change` side, so the message is
       * the one part with content that is not named there.
       */
      closed: { add: 'created_at'; change: 'organization_id' | 'task_id' | 'branch_id' | 'user_id' | 'response_type' | 'created_at' }
      relations: Relations.task_responses
    }
    /**
     * The central table: assignments, attachments and answers point to it by task_id. Only
     * organization_id and title are neither nullable nor in `filled`. assignment_type tells a task
     * for one branch or person from one for several; the list shows a branch count for 'multi' and
     * the assigned person otherwise.
     */
    tasks: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        title: string
        description: string | null
        assignment_type: "single" | "multi"
        assigned_to: string | null
        contractor_id: string | null
        calendar_id: string | null
        /**
         * Null for a task without a day. sortByDue then places it by created_at, and the list row
         * shows no date.
         */
        due_date: string | null
        visibility: "list" | "calendar" | "both"
        /**
         * The same three values are the keys of STATUS_TEXTS, so a new status has to be added
         * there too, or the status menu will not offer it.
         */
        status: "todo" | "in_progress" | "done"
        completed_at: string | null
        created_by: string | null
        created_at: string
        updated_at: string | null
        reopened_at: string | null
        last_response_user_id: string | null
        last_response_at: string | null
      }
      secret: unknown
      filled: 'id' | 'assignment_type' | 'visibility' | 'status' | 'created_at'
      /**
       * changeStatus writes only status and updated_at, and neither is named here. completed_at is
       * named on both sides, so that write leaves it out.
       */
      closed: { add: 'completed_at' | 'created_by' | 'created_at' | 'reopened_at' | 'last_response_user_id' | 'last_response_at'; change: 'organization_id' | 'assignment_type' | 'completed_at' | 'created_by' | 'created_at' | 'reopened_at' | 'last_response_user_id' | 'last_response_at' }
      relations: Relations.tasks
    }
  }
  // Says for each table which others can be reached from it: One for the side that holds the
  // foreign key, Many for the opposite side. The same link appears under several keys, namely the
  // constraint name, the short table name and, on the One side, usually the column name. Where
  // more than one foreign key leads to the same table, the short name is left out, because it
  // could not say which is meant.
  namespace Relations {
    interface branches {
      checklist_instances_branch_id_fkey: Many<'checklist_instances'>
      checklist_instances: Many<'checklist_instances'>
      checklist_templates_branch_id_fkey: Many<'checklist_templates'>
      checklist_templates: Many<'checklist_templates'>
      task_branch_assignments_branch_id_fkey: Many<'task_branch_assignments'>
      task_branch_assignments: Many<'task_branch_assignments'>
      task_calendars_branch_id_fkey: Many<'task_calendars'>
      task_calendars: Many<'task_calendars'>
      task_responses_branch_id_fkey: Many<'task_responses'>
      task_responses: Many<'task_responses'>
      tasks_branch_id_fkey: Many<'tasks'>
      tasks: Many<'tasks'>
    }
    // Both started_by and completed_by lead to profiles, so there is no `profiles` key; name the
    // column or the constraint instead.
    interface checklist_instances {
      branch_id: One<'branches'>
      checklist_instances_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      completed_by: One<'profiles'>
      checklist_instances_completed_by_fkey: One<'profiles'>
      organization_id: One<'organizations'>
      checklist_instances_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      started_by: One<'profiles'>
      checklist_instances_started_by_fkey: One<'profiles'>
      template_id: One<'checklist_templates'>
      checklist_instances_template_id_fkey: One<'checklist_templates'>
      checklist_templates: One<'checklist_templates'>
    }
    interface checklist_templates {
      checklist_instances_template_id_fkey: Many<'checklist_instances'>
      checklist_instances: Many<'checklist_instances'>
      branch_id: One<'branches'>
      checklist_templates_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      created_by: One<'profiles'>
      checklist_templates_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      checklist_templates_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // Reached by the same column of tasks as contractors, contractor_id, but under its own
    // constraint name.
    interface contractor_names {
      tasks_contractor_id_contractor_names: Many<'tasks'>
      tasks: Many<'tasks'>
    }
    interface contractors {
      tasks_contractor_id_fkey: Many<'tasks'>
      tasks: Many<'tasks'>
    }
    interface organizations {
      checklist_instances_organization_id_fkey: Many<'checklist_instances'>
      checklist_instances: Many<'checklist_instances'>
      checklist_templates_organization_id_fkey: Many<'checklist_templates'>
      checklist_templates: Many<'checklist_templates'>
      task_attachments_organization_id_fkey: Many<'task_attachments'>
      task_attachments: Many<'task_attachments'>
      task_branch_assignments_organization_id_fkey: Many<'task_branch_assignments'>
      task_branch_assignments: Many<'task_branch_assignments'>
      task_calendar_assignments_organization_id_fkey: Many<'task_calendar_assignments'>
      task_calendar_assignments: Many<'task_calendar_assignments'>
      task_calendars_organization_id_fkey: Many<'task_calendars'>
      task_calendars: Many<'task_calendars'>
      task_response_attachments_organization_id_fkey: Many<'task_response_attachments'>
      task_response_attachments: Many<'task_response_attachments'>
      task_responses_organization_id_fkey: Many<'task_responses'>
      task_responses: Many<'task_responses'>
      tasks_organization_id_fkey: Many<'tasks'>
      tasks: Many<'tasks'>
    }
    // Tasks point here three times, as assigned_to, created_by and last_response_user_id, and
    // checklist_instances twice. Those links therefore exist under constraint names only, while
    // tables with a single link, such as task_responses, also have the short name.
    interface profiles {
      checklist_instances_completed_by_fkey: Many<'checklist_instances'>
      checklist_instances_started_by_fkey: Many<'checklist_instances'>
      checklist_templates_created_by_fkey: Many<'checklist_templates'>
      checklist_templates: Many<'checklist_templates'>
      task_attachments_uploaded_by_fkey: Many<'task_attachments'>
      task_attachments: Many<'task_attachments'>
      task_calendars_created_by_fkey: Many<'task_calendars'>
      task_calendars: Many<'task_calendars'>
      task_response_attachments_uploaded_by_fkey: Many<'task_response_attachments'>
      task_response_attachments: Many<'task_response_attachments'>
      task_responses_user_id_fkey: Many<'task_responses'>
      task_responses: Many<'task_responses'>
      tasks_assigned_to_fkey: Many<'tasks'>
      tasks_created_by_fkey: Many<'tasks'>
      tasks_last_response_user_id_fkey: Many<'tasks'>
    }
    interface task_attachments {
      organization_id: One<'organizations'>
      task_attachments_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      task_id: One<'tasks'>
      task_attachments_task_id_fkey: One<'tasks'>
      tasks: One<'tasks'>
      uploaded_by: One<'profiles'>
      task_attachments_uploaded_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface task_branch_assignments {
      branch_id: One<'branches'>
      task_branch_assignments_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      task_branch_assignments_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      task_id: One<'tasks'>
      task_branch_assignments_task_id_fkey: One<'tasks'>
      tasks: One<'tasks'>
    }
    interface task_calendar_assignments {
      calendar_id: One<'task_calendars'>
      task_calendar_assignments_calendar_id_fkey: One<'task_calendars'>
      task_calendars: One<'task_calendars'>
      organization_id: One<'organizations'>
      task_calendar_assignments_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      task_id: One<'tasks'>
      task_calendar_assignments_task_id_fkey: One<'tasks'>
      tasks: One<'tasks'>
    }
    // Two ways lead from a calendar to tasks: `tasks` follows the single calendar_id on the task,
    // while task_calendar_assignments goes through the pairing rows. They are separate links and
    // need not give the same tasks.
    interface task_calendars {
      task_calendar_assignments_calendar_id_fkey: Many<'task_calendar_assignments'>
      task_calendar_assignments: Many<'task_calendar_assignments'>
      branch_id: One<'branches'>
      task_calendars_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      created_by: One<'profiles'>
      task_calendars_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      task_calendars_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      tasks_calendar_id_fkey: Many<'tasks'>
      tasks: Many<'tasks'>
    }
    interface task_response_attachments {
      organization_id: One<'organizations'>
      task_response_attachments_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      task_response_id: One<'task_responses'>
      task_response_attachments_task_response_id_fkey: One<'task_responses'>
      task_responses: One<'task_responses'>
      uploaded_by: One<'profiles'>
      task_response_attachments_uploaded_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface task_responses {
      task_response_attachments_task_response_id_fkey: Many<'task_response_attachments'>
      task_response_attachments: Many<'task_response_attachments'>
      branch_id: One<'branches'>
      task_responses_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      task_responses_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      task_id: One<'tasks'>
      task_responses_task_id_fkey: One<'tasks'>
      tasks: One<'tasks'>
      user_id: One<'profiles'>
      task_responses_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface tasks {
      /**
       * The column name leads to contractor_names, not to contractors. For the latter use
       * `contractors` or tasks_contractor_id_fkey.
       */
      contractor_id: One<'contractors'>
      tasks_contractor_id_contractor_names: One<'contractor_names'>
      contractor_names: One<'contractor_names'>
      task_attachments_task_id_fkey: Many<'task_attachments'>
      task_attachments: Many<'task_attachments'>
      task_branch_assignments_task_id_fkey: Many<'task_branch_assignments'>
      task_branch_assignments: Many<'task_branch_assignments'>
      task_calendar_assignments_task_id_fkey: Many<'task_calendar_assignments'>
      task_calendar_assignments: Many<'task_calendar_assignments'>
      task_responses_task_id_fkey: Many<'task_responses'>
      task_responses: Many<'task_responses'>
      assigned_to: One<'profiles'>
      tasks_assigned_to_fkey: One<'profiles'>
      /**
       * This is the one branch held on the task itself. The branches of a task given to several
       * are reached through task_branch_assignments, and each row there leads to its own branch.
       */
      branch_id: One<'branches'>
      tasks_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      calendar_id: One<'task_calendars'>
      tasks_calendar_id_fkey: One<'task_calendars'>
      task_calendars: One<'task_calendars'>
      tasks_contractor_id_fkey: One<'contractors'>
      contractors: One<'contractors'>
      created_by: One<'profiles'>
      tasks_created_by_fkey: One<'profiles'>
      last_response_user_id: One<'profiles'>
      tasks_last_response_user_id_fkey: One<'profiles'>
      organization_id: One<'organizations'>
      tasks_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
  }
  // Each procedure lists its arguments and what comes back: `rows` for the get_ procedures, a
  // single `result` for the others. Every argument accepts null, but only those marked with `?`
  // may be left out. A `result` of null means there is no value to read, so a caller learns of the
  // new state by fetching again.
  interface Procedures {
    complete_checklist: { args: { p_instance_id: string | null; p_notes?: string | null }; result: null }
    /**
     * Takes lists on both sides, templates and branches, and gives back one number.
     * p_delete_existing and p_id may be omitted.
     */
    copy_checklist_templates: { args: { p_template_ids: string[] | null; p_branch_ids: string[] | null; p_delete_existing?: boolean | null; p_id?: string | null }; result: number }
    generate_checklist_instances: { args: { p_organization_id: string | null }; result: null }
    get_administrators_without_branch: { args: { p_branch_id: string | null }; rows: Rows<{ user_id: string; full_name: string | null; email: string | null }> }
    /**
     * Feeds useTaskList, and TaskListRow is derived from these rows, so a changed column shows up
     * as a type error in the list. status and assignment_type are plain strings here, not the
     * unions of the tasks table, so a misspelt comparison is not caught. total_count is repeated
     * on the rows; fetchTaskListPage reads it from the first.
     */
    get_organization_tasks_paginated: { args: { p_organization_id: string | null; p_limit: number | null; p_offset: number | null; p_search: string | null; p_is_archived: boolean | null; p_branch_id: string | null }; rows: Rows<{ task_id: string; title: string; description: string | null; status: string; due_date: string | null; completed_at: string | null; created_at: string; branch_id: string | null; branch_name: string | null; assigned_to: string | null; assigned_to_name: string | null; assigned_to_email: string | null; created_by: string | null; created_by_name: string | null; created_by_email: string | null; contractor_id: string | null; contractor_name: string | null; contractor_nip: string | null; assignment_type: string; branch_count: number; has_attachments: boolean; last_response_user_id: string | null; last_response_at: string | null; total_count: number }> }
    get_people_without_tasks: { args: { p_branch_id: string | null }; rows: Rows<{ user_id: string }> }
    /**
     * One row per branch of a task; useRenewTasks has a 'task-branch-statuses' key among those it
     * invalidates.
     */
    get_task_branch_statuses: { args: { p_task_id: string | null; p_organization_id: string | null }; rows: Rows<{ branch_id: string; branch_name: string; has_completed: boolean; response_count: number; latest_response_user: string | null }> }
    get_task_responses: { args: { p_task_id: string | null; p_organization_id: string | null; p_branch_id: string | null }; rows: Rows<{ id: string; task_id: string; branch_id: string; branch_name: string | null; user_id: string; user_name: string | null; response_type: string; message: string | null; created_at: string; attachments: Shaped<'get_task_responses.attachments'> }> }
    /**
     * due_date cannot be null in these rows, unlike in the tasks table and in the paginated list,
     * so calendar code need not handle a task without a day.
     */
    get_tasks_for_calendar: { args: { p_organization_id: string | null; p_date_from: string | null; p_date_to: string | null; p_branch_id: string | null; p_include_completed: boolean | null; p_calendar_id: string | null }; rows: Rows<{ id: string; title: string; description: string | null; status: string; assignment_type: string; due_date: string; branch_id: string | null; branch_name: string | null; assigned_to: string | null; assigned_to_name: string | null; created_by: string | null; created_by_name: string | null; calendar_id: string | null; calendar_name: string | null; calendar_color: string | null; visibility: string; branch_count: number }> }
    /**
     * The three optional arguments also accept null, so leaving one out and passing null are two
     * different calls as far as the types go.
     */
    mark_checklist_item: { args: { p_instance_id: string | null; p_item_id: string | null; p_done?: boolean | null; p_comment?: string | null; p_photo?: string | null }; result: boolean }
    reset_checklist: { args: { p_instance_id: string | null }; result: null }
    /**
     * Takes the task together with its branch and calendar ids in one call and gives nothing back,
     * not even an id.
     */
    save_task: { args: { p_task: Shaped<'save_task.p_task'> | null; p_branch_ids: string[] | null; p_calendar_ids: string[] | null }; result: null }
    write_task_response: { args: { p_id: string | null; p_task_id: string | null; p_branch_id: string | null; p_response_type: string | null; p_message: string | null; p_kept: string[] | null; p_photos: Shaped<'write_task_response.p_photos'> | null }; result: null }
  }
}
