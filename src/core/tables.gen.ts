// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Adds to the types of the schema module instead of replacing them, which works because the
 * `export {}` above makes this file a module. Interfaces of one name merge, so a member that is
 * declared twice must have the same type in both places.
 */
declare module '@/core/client/schema' {
  interface Tables {
    app_settings: {
      row: {
        id: string
        organization_id: string
        key: string
        value: string
        /**
         * Times are strings here, not `Date` objects; parse them before calculating with them.
         */
        updated_at: string
      }
      secret: unknown
      /**
       * Names columns of `row`, so a column renamed there has to change here too.
       */
      filled: 'id' | 'updated_at'
      /**
       * `never` matches no name at all, while the `string` in `organization_members` and
       * `user_roles` matches every name.
       */
      closed: { add: never; change: never }
      relations: Relations.app_settings
    }
    organization_members: {
      row: {
        id: string
        organization_id: string
        user_id: string
        /**
         * Ownership is kept apart from `role` in `user_roles`: neither type tells anything about
         * the other.
         */
        is_owner: boolean
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'is_owner' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.organization_members
    }
    task_acknowledgements: {
      row: {
        id: string
        task_id: string
        user_id: string
        organization_id: string
      }
      secret: unknown
      /**
       * The only one of these four tables that has `organization_id` in this list.
       */
      filled: 'id' | 'organization_id'
      closed: { add: never; change: never }
      relations: Relations.task_acknowledgements
    }
    user_roles: {
      row: {
        id: string
        user_id: string
        organization_id: string
        /**
         * A closed set: comparing with any other text is a type error, and a `switch` over it can
         * be checked for completeness.
         */
        role: "super_admin" | "admin" | "member"
      }
      secret: unknown
      filled: 'id' | 'role'
      closed: { add: string; change: string }
      relations: Relations.user_roles
    }
  }
  // Each foreign key appears on both sides. The table that holds the key has `One`, under the
  // column, the constraint and the target table; the table it points to has `Many`, under the
  // constraint and the table that holds the key.
  namespace Relations {
    interface app_settings {
      /**
       * These three names stand for one and the same link: `organization_id` leads to a single
       * organization, which lists its settings as `Many<'app_settings'>`.
       */
      organization_id: One<'organizations'>
      app_settings_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface organization_members {
      organization_id: One<'organizations'>
      organization_members_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      user_id: One<'profiles'>
      organization_members_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    // Holds no keys of its own here, so there is no entry under a column name, only two for each
    // table that points to it.
    interface organizations {
      app_settings_organization_id_fkey: Many<'app_settings'>
      app_settings: Many<'app_settings'>
      organization_members_organization_id_fkey: Many<'organization_members'>
      organization_members: Many<'organization_members'>
      task_acknowledgements_organization_id_fkey: Many<'task_acknowledgements'>
      task_acknowledgements: Many<'task_acknowledgements'>
      user_roles_organization_id_fkey: Many<'user_roles'>
      user_roles: Many<'user_roles'>
    }
    interface profiles {
      organization_members_user_id_fkey: Many<'organization_members'>
      organization_members: Many<'organization_members'>
      task_acknowledgements_user_id_fkey: Many<'task_acknowledgements'>
      task_acknowledgements: Many<'task_acknowledgements'>
      user_roles_user_id_fkey: Many<'user_roles'>
      user_roles: Many<'user_roles'>
    }
    // Three keys with three names each give nine entries, which lead to an organization, a task
    // and a profile.
    interface task_acknowledgements {
      organization_id: One<'organizations'>
      task_acknowledgements_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      task_id: One<'tasks'>
      task_acknowledgements_task_id_fkey: One<'tasks'>
      tasks: One<'tasks'>
      user_id: One<'profiles'>
      task_acknowledgements_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface tasks {
      task_acknowledgements_task_id_fkey: Many<'task_acknowledgements'>
      task_acknowledgements: Many<'task_acknowledgements'>
    }
    interface user_roles {
      organization_id: One<'organizations'>
      user_roles_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      user_id: One<'profiles'>
      user_roles_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
  }
  // Arguments are passed by name. An entry has either `result`, for a single answer, or `rows`,
  // for a list of records.
  interface Procedures {
    /**
     * The arguments accept null but may not be left out; only a `?` allows that.
     */
    check_organization_membership: { args: { p_user_id: string | null; p_organization_id: string | null }; result: boolean }
    check_task_access: { args: { p_task_id: string | null; p_organization_id: string | null }; result: boolean }
    /**
     * Takes no arguments and answers with null, so there is no value to read from it.
     */
    clear_active_cashier: { args: {  }; result: null }
    get_active_cashier: { args: {  }; result: Shaped<'get_active_cashier'> }
    get_unacknowledged_tasks: { args: { p_organization_id: string | null }; rows: Rows<{ task_id: string; title: string }> }
    /**
     * Device, location and both thresholds can be null, so check a threshold before comparing
     * `temperature` with it.
     */
    get_unacknowledged_temperature_alerts: { args: { p_organization_id: string | null; p_user_id: string | null }; rows: Rows<{ reading_id: string; branch_id: string; branch_name: string; device_name: string | null; location_name: string | null; temperature: number; min_threshold: number | null; max_threshold: number | null; reading_time: string; total_count: number }> }
    /**
     * `p_include_inactive` may be left out as well as null; `p_organization_id` has to be given,
     * even if it is null.
     */
    get_user_branches: { args: { p_organization_id: string | null; p_include_inactive?: boolean | null }; result: Shaped<'get_user_branches'> }
    is_super_admin: { args: { _user_id: string | null }; result: boolean }
    recreate_organization_for_orphaned_user: { args: { p_user_id: string | null }; result: string }
    sync_profile_organization_id: { args: { p_organization_id: string | null }; result: null }
  }
}
