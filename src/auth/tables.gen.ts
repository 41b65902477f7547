// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Adds to the interfaces of the schema module by declaration merging. This works because the empty
 * export makes this file a module; without it the block would declare the module itself instead of
 * extending it. A property declared in two places must have the same type in both, or the compiler
 * refuses it.
 */
declare module '@/core/client/schema' {
  interface Tables {
    auth_logins: {
      row: {
        id: string
        user_id: string
        platform: string | null
        app_version: string | null
        build_number: string | null
        user_agent: string | null
        created_at: string
      }
      /**
       * unknown stands where no column is kept apart from row; device_sessions and
       * verified_sessions name theirs here.
       */
      secret: unknown
      /**
       * insertSignIn sends neither of these two columns, though row has both as never null.
       */
      filled: 'id' | 'created_at'
      /**
       * Both members are unions of column names. add names a single column here, while string
       * under change takes in every name; never, as in device_fingerprints, takes in none.
       */
      closed: { add: 'created_at'; change: string }
      relations: Relations.auth_logins
    }
    device_fingerprints: {
      row: {
        id: string
        user_id: string
        organization_id: string
        fingerprint_hash: string
        /**
         * The shape is looked up by the text "table.column", so renaming the column means renaming
         * that entry too.
         */
        device_info: Shaped<'device_fingerprints.device_info'> | null
        is_trusted: boolean
        last_seen: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'is_trusted' | 'last_seen' | 'updated_at'
      /**
       * The owner, the organization and the hash are closed to change; is_trusted and last_seen
       * are not among them.
       */
      closed: { add: never; change: 'user_id' | 'organization_id' | 'fingerprint_hash' }
      relations: Relations.device_fingerprints
    }
    device_sessions: {
      row: {
        id: string
        user_id: string
        device_name: string | null
        user_agent: string | null
        screen_info: string | null
        /**
         * Narrower than platform in auth_logins, which takes any text or null: a value read there
         * does not fit here without a check.
         */
        platform: "android" | "ios" | "web"
        app_version: string | null
        build_number: string | null
        last_seen_at: string
      }
      /**
       * Kept out of row, so code typed by row alone cannot read the token. upsert_device_session
       * and delete_device_session take one as an argument.
       */
      secret: {
        device_token: string
      }
      filled: 'id' | 'last_seen_at'
      closed: { add: string; change: string }
      relations: Relations.device_sessions
    }
    login_attempts: {
      row: {
        id: string
        user_id: string
        organization_id: string | null
        success: boolean
        verification_method: "location" | "device_code" | "none"
        /**
         * Position, distance and branch are nullable one by one; the type does not promise that a
         * latitude comes with a longitude.
         */
        latitude: number | null
        longitude: number | null
        distance_from_branch: number | null
        branch_id: string | null
        failure_reason: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: 'created_at'; change: string }
      relations: Relations.login_attempts
    }
    verified_sessions: {
      row: {
        id: string
        user_id: string
        /**
         * Here a device token is part of row and may be null, while browser is the column set
         * apart.
         */
        device_token: string | null
        branch_id: string | null
        verification_type: "gps" | "gps_and_device" | "trusted_device" | "device_code"
        gps_status: "in_location" | "outside_location" | "not_required"
        /**
         * Neither nullable nor listed in filled, unlike created_at: a new row has to bring its own
         * expiry.
         */
        expires_at: string
        created_at: string
      }
      secret: {
        browser: string | null
      }
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.verified_sessions
    }
  }
  // Each foreign key is found under several names. The table that holds it has three: the column,
  // the constraint and the target table, such as user_id, auth_logins_user_id_fkey and profiles.
  // The table it points at has two, the constraint and the table the key comes from.
  namespace Relations {
    interface auth_logins {
      user_id: One<'profiles'>
      auth_logins_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    // branches, like organizations and profiles, has no row type in this block, just the way back
    // from the tables above. Interfaces merge, so further relations can be declared elsewhere.
    interface branches {
      login_attempts_branch_id_fkey: Many<'login_attempts'>
      login_attempts: Many<'login_attempts'>
      verified_sessions_branch_id_fkey: Many<'verified_sessions'>
      verified_sessions: Many<'verified_sessions'>
    }
    interface device_fingerprints {
      organization_id: One<'organizations'>
      device_fingerprints_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      user_id: One<'profiles'>
      device_fingerprints_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface device_sessions {
      user_id: One<'profiles'>
      device_sessions_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    // Three keys lead to three different tables, so each table name is unambiguous. With a second
    // key to profiles, only the column and constraint names would tell the two apart.
    interface login_attempts {
      branch_id: One<'branches'>
      login_attempts_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      login_attempts_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      user_id: One<'profiles'>
      login_attempts_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface organizations {
      device_fingerprints_organization_id_fkey: Many<'device_fingerprints'>
      device_fingerprints: Many<'device_fingerprints'>
      login_attempts_organization_id_fkey: Many<'login_attempts'>
      login_attempts: Many<'login_attempts'>
    }
    interface profiles {
      auth_logins_user_id_fkey: Many<'auth_logins'>
      auth_logins: Many<'auth_logins'>
      device_fingerprints_user_id_fkey: Many<'device_fingerprints'>
      device_fingerprints: Many<'device_fingerprints'>
      device_sessions_user_id_fkey: Many<'device_sessions'>
      device_sessions: Many<'device_sessions'>
      login_attempts_user_id_fkey: Many<'login_attempts'>
      login_attempts: Many<'login_attempts'>
      verified_sessions_user_id_fkey: Many<'verified_sessions'>
      verified_sessions: Many<'verified_sessions'>
    }
    interface verified_sessions {
      branch_id: One<'branches'>
      verified_sessions_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      user_id: One<'profiles'>
      verified_sessions_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
  }
  // rows marks a procedure that gives records, result one that gives a single value or null. A
  // question mark lets the caller leave an argument out; with "| null" alone it must be named,
  // though it may be null.
  interface Procedures {
    check_device_code_session: { args: { p_user_id: string | null; p_device_token: string | null }; rows: Rows<{ has_active_session: boolean; expires_at: string; branch_id: string }> }
    check_device_trust: { args: { p_device_token: string | null; p_device_name?: string | null }; rows: Rows<{ is_trusted: boolean; branch_id: string; branch_name: string; device_name: string }> }
    check_location_based_login_access: { args: { p_user_id: string | null; p_latitude: number | null; p_longitude: number | null }; rows: Rows<{ can_login: boolean; branch_id: string; branch_name: string; distance: number; reason: string }> }
    count_modules_available_outside_location: { args: { p_user_id: string | null; p_organization_id: string | null }; result: number }
    create_limited_session_skip_device_code: { args: { p_branch_id?: string | null }; result: null }
    /**
     * The verification type and GPS status are plain strings here, while the like-named columns of
     * verified_sessions allow four and three values. The compiler does not notice a misspelt one.
     */
    create_verified_session: { args: { p_verification_type: string | null; p_device_token: string | null; p_gps_status: string | null; p_duration_hours: number | null; p_branch_id?: string | null }; result: null }
    delete_device_session: { args: { p_device_token: string | null }; result: null }
    generate_totp_code: { args: { p_branch_id: string | null }; rows: Rows<{ code: string; remaining_seconds: number }> }
    /**
     * Takes no arguments, unlike check_device_code_session with its p_user_id, so a caller cannot
     * name a user here.
     */
    get_verified_session: { args: {  }; rows: Rows<{ is_expired: boolean; verification_type: string; device_token: string }> }
    invalidate_verified_session: { args: { p_device_token?: string | null }; result: null }
    owes_sign_in_code: { args: {  }; result: boolean }
    upsert_device_session: { args: { p_device_token: string | null; p_device_name: string | null; p_user_agent: string | null; p_screen_info: string | null; p_app_version: string | null; p_build_number: string | null; p_platform: string | null }; result: null }
    verify_totp_code_any_branch: { args: { p_user_id: string | null; p_code: string | null; p_device_token: string | null }; rows: Rows<{ is_valid: boolean; message: string; matched_branch_id: string; matched_branch_name: string }> }
  }
}
