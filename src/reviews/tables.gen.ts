// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Adds to the interfaces of the schema module by declaration merging, as useReviewStatistics does
 * with Shapes. The empty export above makes this file a module, without which the block would
 * declare '@/core/client/schema' anew instead of extending it. All of it is types and is gone at
 * run time, so nothing here checks the data that actually arrives.
 */
declare module '@/core/client/schema' {
  // The entries share one pattern. row and secret hold separate sets of columns, with unknown
  // where secret has none. filled names columns from either set, and none of them is nullable. In
  // closed, string takes in every column name, never takes in none, and a union takes in just the
  // names listed. relations points to the interface of the same name further down. Points in time
  // are strings throughout and must be parsed before reckoning with them.
  interface Tables {
    /**
     * credentials_id and google_post_name are the non-null columns that filled does not name.
     * Columns for the event, the offer, the call to action and the media are nullable whatever the
     * topic_type, so a reader has to check each one. topic_type and state are plain strings, so
     * the compiler does not catch a misspelt value.
     */
    google_business_posts: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        credentials_id: string
        google_post_name: string
        topic_type: string
        summary: string | null
        call_to_action_type: string | null
        call_to_action_url: string | null
        media_source_url: string | null
        event_title: string | null
        event_start_date: string | null
        event_end_date: string | null
        offer_coupon: string | null
        offer_redeem_online_url: string | null
        offer_terms: string | null
        state: string | null
        create_time: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'topic_type' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.google_business_posts
    }
    /**
     * review_id and reply_text are the non-null columns that filled does not name.
     */
    google_review_auto_reply_queue: {
      row: {
        id: string
        organization_id: string
        review_id: string
        /**
         * Nullable, so an entry need not point to a rule, and code that follows the relation to
         * the rules must allow for none.
         */
        rule_id: string | null
        reply_text: string
        /**
         * A closed union: comparing with a word outside these six fails to compile, and a new
         * status has to be added in the SQL first.
         */
        status: "pending" | "approved" | "sent" | "rejected" | "failed" | "cancelled"
        scheduled_at: string | null
        error_text: string | null
        created_at: string
      }
      /**
       * These columns are not part of row, yet filled and closed may name them: variant and
       * sending_since both appear in closed.change below.
       */
      secret: {
        variant: string | null
        sending_since: string | null
      }
      filled: 'id' | 'organization_id' | 'status' | 'created_at'
      /**
       * For change, the list leaves out only reply_text and scheduled_at; for add, string takes in
       * every column.
       */
      closed: { add: string; change: 'id' | 'organization_id' | 'review_id' | 'rule_id' | 'status' | 'error_text' | 'created_at' | 'variant' | 'sending_since' }
      relations: Relations.google_review_auto_reply_queue
    }
    /**
     * No column here is nullable. credentials_id and star_rating are the ones that filled does not
     * name.
     */
    google_review_auto_reply_rules: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        credentials_id: string
        star_rating: number
        mode: "auto" | "semi" | "manual"
        reply_template: string
        is_active: boolean
        /**
         * The two delays are independent numbers to the compiler, which cannot tell whether the
         * minimum is at or below the maximum.
         */
        delay_min_hours: number
        delay_max_hours: number
        updated_at: string
        answers_since: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'mode' | 'reply_template' | 'is_active' | 'delay_min_hours' | 'delay_max_hours' | 'updated_at' | 'answers_since'
      /**
       * answers_since is the only column named, for add and change alike.
       */
      closed: { add: 'answers_since'; change: 'answers_since' }
      relations: Relations.google_review_auto_reply_rules
    }
    /**
     * organization_id, name and body are the columns that filled does not name among the non-null
     * ones. Here organization_id is missing from filled, unlike in the rules and the queue.
     */
    google_review_reply_templates: {
      row: {
        id: string
        organization_id: string
        name: string
        body: string
        category: "positive" | "neutral" | "negative" | "general"
        is_active: boolean
        bg_color: string | null
        text_color: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'category' | 'is_active' | 'created_at'
      /**
       * never takes in no column at all, the opposite of string in the tables around it.
       */
      closed: { add: never; change: never }
      relations: Relations.google_review_reply_templates
    }
    /**
     * Among non-null columns, filled leaves out credentials_id, star_rating, review_created_at
     * and, from secret, google_review_id.
     */
    google_reviews: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        credentials_id: string
        star_rating: number
        /**
         * May be null, which is why EmployeeReviews falls back to a text for a missing name.
         */
        reviewer_name: string | null
        reviewer_photo_url: string | null
        /**
         * A review can consist of stars alone, so the text may be null, and EmployeeReviews then
         * draws no paragraph.
         */
        review_text: string | null
        review_language: string | null
        translated_text: string | null
        translated_to: string | null
        review_photos: string[]
        review_created_at: string
        shift_employees: Shaped<'google_reviews.shift_employees'>
        /**
         * The type does not tie this flag to reply_text or reply_sent_at, which stay nullable even
         * after a check that it is true.
         */
        has_reply: boolean
        reply_text: string | null
        reply_sent_at: string | null
        reply_refused: boolean
      }
      secret: {
        google_review_id: string
        changed_at: string | null
        reply_removed: boolean
        seen_at: string
        search_text: string
      }
      filled: 'id' | 'organization_id' | 'branch_id' | 'review_photos' | 'shift_employees' | 'has_reply' | 'reply_removed' | 'seen_at' | 'reply_refused' | 'search_text'
      closed: { add: string; change: string }
      relations: Relations.google_reviews
    }
    /**
     * There is no id and no organization_id; the links lead to a branch and to a profile.
     * expires_at is the only column in filled, so state, branch_id and user_id are the non-null
     * ones outside it.
     */
    google_reviews_consents: {
      row: {
        state: string
        branch_id: string
        user_id: string
        expires_at: string
      }
      secret: unknown
      filled: 'expires_at'
      closed: { add: string; change: string }
      relations: Relations.google_reviews_consents
    }
    /**
     * organization_id and branch_id are the non-null columns that filled does not name.
     */
    google_reviews_credentials: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        /**
         * Separate from connection_status below: the type allows an inactive row whose status is
         * "active", so code that cares about both must test both.
         */
        is_active: boolean
        connection_status: "active" | "token_error" | "error" | "disconnected"
        /**
         * This and the other columns about the place are nullable, so a row can exist before or
         * without a known place.
         */
        google_location_id: string | null
        google_place_id: string | null
        google_place_name: string | null
        google_place_reviews_count: number | null
        google_cid: string | null
        google_new_review_uri: string | null
        menu_url: string | null
        last_sync_at: string | null
        last_sync_error: string | null
        created_at: string
      }
      secret: {
        known_location: string | null
        is_sample: boolean
      }
      filled: 'id' | 'is_active' | 'connection_status' | 'created_at' | 'is_sample'
      /**
       * For change, the list names every column of row and secret except menu_url.
       */
      closed: { add: string; change: 'id' | 'organization_id' | 'branch_id' | 'is_active' | 'connection_status' | 'google_location_id' | 'known_location' | 'google_place_id' | 'google_place_name' | 'google_place_reviews_count' | 'google_cid' | 'google_new_review_uri' | 'last_sync_at' | 'last_sync_error' | 'created_at' | 'is_sample' }
      relations: Relations.google_reviews_credentials
    }
    /**
     * Has no id of its own; credentials_id links it to its connection, and the relation is One
     * from both sides.
     */
    google_reviews_tokens: {
      row: {
        credentials_id: string
        refresh_token: string
        /**
         * The access token and its expiry are nullable apart from each other, while refresh_token
         * is not, so a row may hold only the latter.
         */
        access_token: string | null
        access_token_expires_at: string | null
        google_account_id: string | null
        reading_since: string | null
        next_page: string | null
        all_read_at: string | null
      }
      secret: unknown
      /**
       * never: both non-null columns, credentials_id and refresh_token, stand outside filled.
       */
      filled: never
      closed: { add: string; change: string }
      relations: Relations.google_reviews_tokens
    }
    /**
     * Carries no organization or branch; both are reached through the tracker. tracker_id and
     * found are the non-null columns that filled does not name.
     */
    keyword_rank_results: {
      row: {
        id: string
        tracker_id: string
        found: boolean
        /**
         * Not tied to found by the type, so a check of found does not rule out null here for the
         * compiler.
         */
        position: number | null
        top3_names: string[]
        checked_at: string
      }
      secret: unknown
      filled: 'id' | 'top3_names' | 'checked_at'
      closed: { add: string; change: string }
      relations: Relations.keyword_rank_results
    }
    /**
     * credentials_id, keyword and location_name are the columns that filled does not name. None of
     * the columns is nullable.
     */
    keyword_rank_trackers: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        credentials_id: string
        keyword: string
        location_name: string
        check_frequency: "daily" | "weekly"
        is_active: boolean
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'check_frequency' | 'is_active' | 'created_at'
      closed: { add: never; change: never }
      relations: Relations.keyword_rank_trackers
    }
    /**
     * branch_id is the only non-null column that filled does not name.
     */
    review_collection_forms: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        /**
         * Nullable, so a form can stand without a connection, and the relation below must be read
         * with that in mind.
         */
        google_credentials_id: string | null
        /**
         * Non-null, while slug may be missing, so the token is the name that every form has. The
         * two procedures for forms take either of them in p_token_or_slug.
         */
        token: string
        slug: string | null
        is_active: boolean
        template_id: string
        template_texts: Shaped<'review_collection_forms.template_texts'>
        google_redirect_threshold: number | null
        form_title: string | null
        subtitle_text: string | null
        button_text: string | null
        greeting_text: string | null
        private_button_text: string | null
        footer_text: string | null
        location_label: string | null
        logo_url: string | null
        created_at: string
      }
      secret: {
        former_slugs: string[]
      }
      filled: 'id' | 'organization_id' | 'token' | 'is_active' | 'template_id' | 'template_texts' | 'created_at' | 'former_slugs'
      /**
       * token and former_slugs are named both for add and for change; the second comes from
       * secret.
       */
      closed: { add: 'token' | 'former_slugs'; change: 'token' | 'former_slugs' }
      relations: Relations.review_collection_forms
    }
    /**
     * Rating, feedback, name and address are each nullable, so a response may lack any of them.
     * Averages over rating have to leave out the nulls.
     */
    review_collection_responses: {
      row: {
        id: string
        organization_id: string
        form_id: string
        rating: number | null
        feedback_text: string | null
        customer_name: string | null
        customer_email: string | null
        is_read: boolean
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'is_read' | 'created_at'
      /**
       * For change, the list names every column except is_read.
       */
      closed: { add: string; change: 'id' | 'organization_id' | 'form_id' | 'rating' | 'feedback_text' | 'customer_name' | 'customer_email' | 'created_at' }
      relations: Relations.review_collection_responses
    }
  }
  // Each link is written under several names that lead to the same table: the table holding the
  // foreign key offers its column, the constraint and the other table's name, while the far side
  // has no column and offers the last two. A renamed column or constraint therefore changes the
  // names on both sides. branches, organizations and profiles have no entry under Tables here,
  // only their links back.
  namespace Relations {
    interface branches {
      google_business_posts_branch_id_fkey: Many<'google_business_posts'>
      google_business_posts: Many<'google_business_posts'>
      google_review_auto_reply_rules_branch_id_fkey: Many<'google_review_auto_reply_rules'>
      google_review_auto_reply_rules: Many<'google_review_auto_reply_rules'>
      google_reviews_branch_id_fkey: Many<'google_reviews'>
      google_reviews: Many<'google_reviews'>
      google_reviews_consents_branch_id_fkey: Many<'google_reviews_consents'>
      google_reviews_consents: Many<'google_reviews_consents'>
      /**
       * One, where the other links of a branch are Many: a branch leads to a single connection
       * rather than a list.
       */
      google_reviews_credentials_branch_id_fkey: One<'google_reviews_credentials'>
      google_reviews_credentials: One<'google_reviews_credentials'>
      keyword_rank_trackers_branch_id_fkey: Many<'keyword_rank_trackers'>
      keyword_rank_trackers: Many<'keyword_rank_trackers'>
      review_collection_forms_branch_id_fkey: Many<'review_collection_forms'>
      review_collection_forms: Many<'review_collection_forms'>
    }
    // Shows the pattern of three: branch_id, the constraint and branches all lead to the same
    // branch.
    interface google_business_posts {
      branch_id: One<'branches'>
      google_business_posts_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      credentials_id: One<'google_reviews_credentials'>
      google_business_posts_credentials_id_fkey: One<'google_reviews_credentials'>
      google_reviews_credentials: One<'google_reviews_credentials'>
      organization_id: One<'organizations'>
      google_business_posts_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface google_review_auto_reply_queue {
      organization_id: One<'organizations'>
      google_review_auto_reply_queue_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      review_id: One<'google_reviews'>
      google_review_auto_reply_queue_review_id_fkey: One<'google_reviews'>
      google_reviews: One<'google_reviews'>
      rule_id: One<'google_review_auto_reply_rules'>
      google_review_auto_reply_queue_rule_id_fkey: One<'google_review_auto_reply_rules'>
      google_review_auto_reply_rules: One<'google_review_auto_reply_rules'>
    }
    // Linked from both directions: the queue points here by rule_id, and the rule itself points to
    // its branch, connection and organization.
    interface google_review_auto_reply_rules {
      google_review_auto_reply_queue_rule_id_fkey: Many<'google_review_auto_reply_queue'>
      google_review_auto_reply_queue: Many<'google_review_auto_reply_queue'>
      branch_id: One<'branches'>
      google_review_auto_reply_rules_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      credentials_id: One<'google_reviews_credentials'>
      google_review_auto_reply_rules_credentials_id_fkey: One<'google_reviews_credentials'>
      google_reviews_credentials: One<'google_reviews_credentials'>
      organization_id: One<'organizations'>
      google_review_auto_reply_rules_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface google_review_reply_templates {
      organization_id: One<'organizations'>
      google_review_reply_templates_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface google_reviews {
      google_review_auto_reply_queue_review_id_fkey: Many<'google_review_auto_reply_queue'>
      google_review_auto_reply_queue: Many<'google_review_auto_reply_queue'>
      branch_id: One<'branches'>
      google_reviews_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      credentials_id: One<'google_reviews_credentials'>
      google_reviews_credentials_id_fkey: One<'google_reviews_credentials'>
      google_reviews_credentials: One<'google_reviews_credentials'>
      organization_id: One<'organizations'>
      google_reviews_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface google_reviews_consents {
      branch_id: One<'branches'>
      google_reviews_consents_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      user_id: One<'profiles'>
      google_reviews_consents_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    // The centre of the links: posts, rules, reviews, tokens, trackers and forms all point to a
    // connection.
    interface google_reviews_credentials {
      google_business_posts_credentials_id_fkey: Many<'google_business_posts'>
      google_business_posts: Many<'google_business_posts'>
      google_review_auto_reply_rules_credentials_id_fkey: Many<'google_review_auto_reply_rules'>
      google_review_auto_reply_rules: Many<'google_review_auto_reply_rules'>
      branch_id: One<'branches'>
      google_reviews_credentials_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      google_reviews_credentials_id_fkey: Many<'google_reviews'>
      google_reviews: Many<'google_reviews'>
      organization_id: One<'organizations'>
      google_reviews_credentials_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      /**
       * One, as the tokens have credentials_id as their link and no list is expected; the other
       * tables that point here are Many.
       */
      google_reviews_tokens_credentials_id_fkey: One<'google_reviews_tokens'>
      google_reviews_tokens: One<'google_reviews_tokens'>
      keyword_rank_trackers_credentials_id_fkey: Many<'keyword_rank_trackers'>
      keyword_rank_trackers: Many<'keyword_rank_trackers'>
      /**
       * The constraint carries the column's name, which is google_credentials_id in the forms and
       * not credentials_id as elsewhere.
       */
      review_collection_forms_google_credentials_id_fkey: Many<'review_collection_forms'>
      review_collection_forms: Many<'review_collection_forms'>
    }
    interface google_reviews_tokens {
      credentials_id: One<'google_reviews_credentials'>
      google_reviews_tokens_credentials_id_fkey: One<'google_reviews_credentials'>
      google_reviews_credentials: One<'google_reviews_credentials'>
    }
    interface keyword_rank_results {
      tracker_id: One<'keyword_rank_trackers'>
      keyword_rank_results_tracker_id_fkey: One<'keyword_rank_trackers'>
      keyword_rank_trackers: One<'keyword_rank_trackers'>
    }
    interface keyword_rank_trackers {
      keyword_rank_results_tracker_id_fkey: Many<'keyword_rank_results'>
      keyword_rank_results: Many<'keyword_rank_results'>
      branch_id: One<'branches'>
      keyword_rank_trackers_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      credentials_id: One<'google_reviews_credentials'>
      keyword_rank_trackers_credentials_id_fkey: One<'google_reviews_credentials'>
      google_reviews_credentials: One<'google_reviews_credentials'>
      organization_id: One<'organizations'>
      keyword_rank_trackers_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // Consents, tokens and rank results have no link here, since they hold no organization_id.
    // They are reached through their branch, connection or tracker.
    interface organizations {
      google_business_posts_organization_id_fkey: Many<'google_business_posts'>
      google_business_posts: Many<'google_business_posts'>
      google_review_auto_reply_queue_organization_id_fkey: Many<'google_review_auto_reply_queue'>
      google_review_auto_reply_queue: Many<'google_review_auto_reply_queue'>
      google_review_auto_reply_rules_organization_id_fkey: Many<'google_review_auto_reply_rules'>
      google_review_auto_reply_rules: Many<'google_review_auto_reply_rules'>
      google_review_reply_templates_organization_id_fkey: Many<'google_review_reply_templates'>
      google_review_reply_templates: Many<'google_review_reply_templates'>
      google_reviews_credentials_organization_id_fkey: Many<'google_reviews_credentials'>
      google_reviews_credentials: Many<'google_reviews_credentials'>
      google_reviews_organization_id_fkey: Many<'google_reviews'>
      google_reviews: Many<'google_reviews'>
      keyword_rank_trackers_organization_id_fkey: Many<'keyword_rank_trackers'>
      keyword_rank_trackers: Many<'keyword_rank_trackers'>
      review_collection_forms_organization_id_fkey: Many<'review_collection_forms'>
      review_collection_forms: Many<'review_collection_forms'>
      review_collection_responses_organization_id_fkey: Many<'review_collection_responses'>
      review_collection_responses: Many<'review_collection_responses'>
    }
    interface profiles {
      google_reviews_consents_user_id_fkey: Many<'google_reviews_consents'>
      google_reviews_consents: Many<'google_reviews_consents'>
    }
    interface review_collection_forms {
      branch_id: One<'branches'>
      review_collection_forms_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      google_credentials_id: One<'google_reviews_credentials'>
      review_collection_forms_google_credentials_id_fkey: One<'google_reviews_credentials'>
      google_reviews_credentials: One<'google_reviews_credentials'>
      organization_id: One<'organizations'>
      review_collection_forms_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      review_collection_responses_form_id_fkey: Many<'review_collection_responses'>
      review_collection_responses: Many<'review_collection_responses'>
    }
    interface review_collection_responses {
      form_id: One<'review_collection_forms'>
      review_collection_responses_form_id_fkey: One<'review_collection_forms'>
      review_collection_forms: One<'review_collection_forms'>
      organization_id: One<'organizations'>
      review_collection_responses_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
  }
  // Arguments are passed by name, and those with a question mark may be left out. result stands
  // for one value and rows for a list, which decides how a caller reads the answer:
  // useReviewStatistics uses fetchData for the first and fetchRows for the second.
  interface Procedures {
    /**
     * The result takes its shape from the entry of the same name that useReviewStatistics adds to
     * Shapes, so a change in the SQL has to be carried over there by hand. Paging is by offset:
     * page 3 at 20 periods a page is sent as limit 20 and offset 40.
     */
    get_google_review_employee_periods: { args: { p_organization_id: string | null; p_credentials_id?: string | null; p_first_day?: string | null; p_last_day?: string | null; p_by_month?: boolean | null; p_period?: string | null; p_limit?: number | null; p_offset?: number | null }; result: Shaped<'get_google_review_employee_periods'> }
    get_google_review_employee_stats: { args: { p_organization_id: string | null; p_credentials_id?: string | null; p_first_day?: string | null; p_last_day?: string | null }; result: Shaped<'get_google_review_employee_stats'> }
    get_google_review_employees: { args: { p_organization_id: string | null; p_credentials_id?: string | null }; rows: Rows<{ id: string; name: string }> }
    /**
     * total_count comes with each row, so an empty page brings no total at all. The id of a review
     * is called review_id here, not id as in the table.
     */
    get_google_reviews_paginated: { args: { p_organization_id: string | null; p_limit?: number | null; p_offset?: number | null; p_credentials_id?: string | null; p_star_rating?: number | null; p_has_reply?: boolean | null; p_search_query?: string | null; p_employee_id?: string | null; p_first_day?: string | null; p_last_day?: string | null }; rows: Rows<{ review_id: string; reviewer_name: string | null; star_rating: number; review_text: string | null; review_created_at: string; has_reply: boolean; total_count: number }> }
    /**
     * Typed as rows although useGoogleReviewsStats takes only the first. The organization is
     * p_org_id here and p_organization_id in the other procedures, so the argument objects cannot
     * be swapped.
     */
    get_google_reviews_stats: { args: { p_org_id: string | null; p_credentials_id?: string | null }; rows: Rows<{ total_reviews: number; average_rating: number; reviews_without_reply: number; reply_rate: number; rating_1: number; rating_2: number; rating_3: number; rating_4: number; rating_5: number }> }
    get_google_reviews_trend: { args: { p_organization_id: string | null; p_credentials_id?: string | null }; rows: Rows<{ day: string; average_rating: number; review_count: number }> }
    get_keyword_ranks: { args: { p_tracker_ids: string[] | null; p_count?: number | null }; rows: Rows<{ tracker_id: string; found: boolean; position: number; top3_names: string[]; checked_at: string }> }
    /**
     * Joins columns of the form with those of its branch and connection. branch_name is non-null,
     * while the columns about the place are nullable, as fits a form whose google_credentials_id
     * may be null.
     */
    get_review_form_for_collection: { args: { p_token_or_slug: string | null }; rows: Rows<{ template_id: string; template_texts: Shaped<'get_review_form_for_collection.template_texts'>; google_redirect_threshold: number | null; form_title: string | null; subtitle_text: string | null; button_text: string | null; greeting_text: string | null; private_button_text: string | null; footer_text: string | null; location_label: string | null; logo_url: string | null; branch_name: string; google_place_id: string | null; google_place_name: string | null; google_place_reviews_count: number | null; google_location_id: string | null; google_cid: string | null; google_new_review_uri: string | null }> }
    /**
     * The result is null, so a caller learns only whether the call succeeded. Everything but the
     * token or slug may be left out, in line with the nullable columns of the responses.
     */
    submit_review_response: { args: { p_token_or_slug: string | null; p_rating?: number | null; p_feedback?: string | null; p_customer_name?: string | null; p_customer_email?: string | null; p_answer_id?: string | null }; result: null }
  }
}
