// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
declare module '@/core/client/schema' {
  interface Tables {
    google_business_posts: {
      row: {
        id: string
        organization_id: string
        credentials_id: string | null
        google_post_name: string | null
        topic_type: "STANDARD" | "EVENT" | "OFFER" | null
        summary: string | null
        call_to_action_type: "LEARN_MORE" | "BOOK" | "ORDER" | "CALL" | "SIGN_UP" | "SHOP" | "GET_OFFER" | null
        call_to_action_url: string | null
        media_source_url: string | null
        event_title: string | null
        event_start_date: string | null
        event_end_date: string | null
        offer_coupon: string | null
        offer_redeem_online_url: string | null
        offer_terms: string | null
        state: "LIVE" | "PROCESSING" | "REJECTED" | null
        create_time: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.google_business_posts
    }
    google_review_auto_reply_queue: {
      row: {
        id: string
        organization_id: string
        review_id: string | null
        rule_id: string | null
        reply_text: string | null
        status: "pending" | "approved" | "sent" | "rejected" | "failed" | "cancelled" | null
        scheduled_at: string | null
        error_text: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.google_review_auto_reply_queue
    }
    google_review_auto_reply_rules: {
      row: {
        id: string
        organization_id: string
        credentials_id: string | null
        star_rating: number | null
        reply_template: string | null
        mode: "auto" | "semi" | "manual" | null
        is_active: boolean | null
        delay_min_hours: number | null
        delay_max_hours: number | null
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'updated_at'
      closed: { add: string; change: string }
      relations: Relations.google_review_auto_reply_rules
    }
    google_review_reply_templates: {
      row: {
        id: string
        organization_id: string
        name: string | null
        body: string | null
        category: "positive" | "neutral" | "negative" | "general" | null
        is_active: boolean | null
        bg_color: string | null
        text_color: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.google_review_reply_templates
    }
    google_reviews: {
      row: {
        id: string
        organization_id: string
        credentials_id: string | null
        star_rating: number | null
        reviewer_name: string | null
        review_text: string | null
        review_created_at: string | null
        shift_employees: Shaped<'google_reviews.shift_employees'> | null
        reviewer_photo_url: string | null
        review_language: string | null
        translated_text: string | null
        review_photos: string[] | null
        has_reply: boolean | null
        reply_text: string | null
        reply_sent_at: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.google_reviews
    }
    google_reviews_credentials: {
      row: {
        google_place_name: string | null
        branch_id: string | null
        id: string
        organization_id: string
        is_active: boolean | null
        created_at: string
        connection_status: "active" | "token_error" | "error" | null
        google_location_id: string | null
        google_place_id: string | null
        google_cid: string | null
        google_place_reviews_count: number | null
        last_sync_at: string | null
        last_sync_error: string | null
        menu_url: string | null
        google_new_review_uri: string | null
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.google_reviews_credentials
    }
    keyword_rank_results: {
      row: {
        id: string
        tracker_id: string | null
        found: boolean | null
        position: number | null
        top3_names: string[] | null
        checked_at: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.keyword_rank_results
    }
    keyword_rank_trackers: {
      row: {
        id: string
        organization_id: string
        credentials_id: string | null
        keyword: string | null
        location_name: string | null
        check_frequency: "daily" | "weekly" | null
        is_active: boolean | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.keyword_rank_trackers
    }
    review_collection_forms: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        google_credentials_id: string | null
        token: string | null
        slug: string | null
        is_active: boolean | null
        template_id: "classic" | "emoji" | "patisserie" | "forms" | "material" | "thumbs" | null
        template_texts: Shaped<'review_collection_forms.template_texts'> | null
        google_redirect_threshold: number | null
        form_title: string | null
        subtitle_text: string | null
        button_text: string | null
        greeting_text: string | null
        private_button_text: string | null
        footer_text: string | null
        location_label: string | null
        logo_url: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.review_collection_forms
    }
    review_collection_responses: {
      row: {
        id: string
        organization_id: string
        form_id: string | null
        rating: number | null
        feedback_text: string | null
        customer_name: string | null
        customer_email: string | null
        is_read: boolean | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.review_collection_responses
    }
  }
  namespace Relations {
    interface branches {
      google_reviews_credentials_branch_id_fkey: Many<'google_reviews_credentials'>
      google_reviews_credentials: Many<'google_reviews_credentials'>
      review_collection_forms_branch_id_fkey: Many<'review_collection_forms'>
      review_collection_forms: Many<'review_collection_forms'>
    }
    interface google_business_posts {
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
    interface google_review_auto_reply_rules {
      google_review_auto_reply_queue_rule_id_fkey: Many<'google_review_auto_reply_queue'>
      google_review_auto_reply_queue: Many<'google_review_auto_reply_queue'>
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
      credentials_id: One<'google_reviews_credentials'>
      google_reviews_credentials_id_fkey: One<'google_reviews_credentials'>
      google_reviews_credentials: One<'google_reviews_credentials'>
      organization_id: One<'organizations'>
      google_reviews_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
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
      keyword_rank_trackers_credentials_id_fkey: Many<'keyword_rank_trackers'>
      keyword_rank_trackers: Many<'keyword_rank_trackers'>
      review_collection_forms_google_credentials_id_fkey: Many<'review_collection_forms'>
      review_collection_forms: Many<'review_collection_forms'>
    }
    interface keyword_rank_results {
      tracker_id: One<'keyword_rank_trackers'>
      keyword_rank_results_tracker_id_fkey: One<'keyword_rank_trackers'>
      keyword_rank_trackers: One<'keyword_rank_trackers'>
    }
    interface keyword_rank_trackers {
      keyword_rank_results_tracker_id_fkey: Many<'keyword_rank_results'>
      keyword_rank_results: Many<'keyword_rank_results'>
      credentials_id: One<'google_reviews_credentials'>
      keyword_rank_trackers_credentials_id_fkey: One<'google_reviews_credentials'>
      google_reviews_credentials: One<'google_reviews_credentials'>
      organization_id: One<'organizations'>
      keyword_rank_trackers_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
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
}
