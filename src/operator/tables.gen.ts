// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Adds to the schema module instead of declaring a new one, because the export above makes this
 * file a module. The interfaces merge with others of the same name in that module, and nothing
 * here exists at run time.
 */
declare module '@/core/client/schema' {
  // Every table has the same five parts. The row gives its columns as they are read, filled and
  // closed name columns, and relations points to the interface of the same name further down.
  interface Tables {
    /**
     * The assistant's server function lists these by id and title. A title cannot be null and is
     * not among the filled columns, so a new conversation needs one.
     */
    assistant_conversations: {
      row: {
        id: string
        organization_id: string
        user_id: string
        title: string
        created_at: string
        updated_at: string
      }
      /**
       * No column is set apart from the row here; saas_invoices is the table that does name some.
       */
      secret: unknown
      /**
       * Columns that get a value when the writer gives none. They are never nullable ones, since
       * those can simply stay null.
       */
      filled: 'id' | 'created_at' | 'updated_at'
      /**
       * The type string takes in every column name, so adding and changing are closed for the
       * whole row. Where a union of names stands instead, as in organizations, only those columns
       * are closed.
       */
      closed: { add: string; change: string }
      relations: Relations.assistant_conversations
    }
    /**
     * Carries neither organization nor user; both are reached through the conversation.
     */
    assistant_messages: {
      row: {
        id: string
        conversation_id: string
        /**
         * The same three roles stand in the result of get_messages in the server functions, so a
         * new one has to be added in both places.
         */
        role: "user" | "assistant" | "system"
        content: string
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.assistant_messages
    }
    operator_deeds: {
      row: {
        /**
         * A number, unlike the text ids of most tables here.
         */
        id: number
        line: string
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.operator_deeds
    }
    operator_messages: {
      row: {
        id: string
        kind: "contact" | "lead" | "chat" | "company"
        /**
         * Shaped finds this type by table and column name, so renaming either means renaming the
         * key too. The result of force_hard_delete_organization is typed in the same way.
         */
        told: Shaped<'operator_messages.told'>
        talk: string | null
        created_at: string
        mailed_at: string | null
        owner_id: string | null
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.operator_messages
    }
    operator_payments: {
      row: {
        id: string
        /**
         * Can be null, so a payment may have no organization to show.
         */
        organization_id: string | null
        period_start: string
        period_end: string
        amount: number
        currency: string
        exchange_rate: number | null
        description: string | null
        paid_on: string
        /**
         * Neither nullable nor filled: whoever records a payment has to say yes or no.
         */
        awaits_invoice: boolean
        created_at: string
        taken_back_at: string | null
      }
      secret: unknown
      filled: 'id' | 'currency' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.operator_payments
    }
    organizations: {
      row: {
        id: string
        name: string
        slug: string
        /**
         * Deletion is no status. It is told by deleted_at and the columns around it, so an
         * "active" company may still be in the trash.
         */
        status: "active" | "inactive"
        company_name: string | null
        nip: string | null
        regon: string | null
        address: string | null
        city: string | null
        postal_code: string | null
        country: string
        phone: string | null
        deleted_at: string | null
        deletion_scheduled_at: string | null
        /**
         * Has no relation to profiles below, so the person cannot be joined from here;
         * get_pending_deletion_organizations returns the e-mail address instead.
         */
        deleted_by: string | null
        deletion_reason: string | null
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'slug' | 'status' | 'country' | 'created_at' | 'updated_at'
      /**
       * The name, the status and the billing columns stay open to a plain update. The id, the
       * slug, the creation time and the four deletion columns do not.
       */
      closed: { add: string; change: 'id' | 'slug' | 'deleted_at' | 'deletion_scheduled_at' | 'deleted_by' | 'deletion_reason' | 'created_at' }
      relations: Relations.organizations
    }
    /**
     * Partner managers are listed by e-mail address alone, with no id and no relation to a
     * profile.
     */
    partner_admins: {
      row: {
        email: string
      }
      secret: unknown
      /**
       * With never no column fills itself, so the address has to be given.
       */
      filled: never
      closed: { add: string; change: string }
      relations: Relations.partner_admins
    }
    partner_commissions: {
      row: {
        id: string
        partner_id: string
        period_start: string
        subscription_amount: number
        /**
         * Kept on the commission itself, so it may differ from the partner's present percentage,
         * which save_partner can change.
         */
        commission_percent: number
        commission_amount: number
        status: "pending" | "approved" | "paid"
        created_at: string
        /**
         * Null when no payment is linked. The relation is One from both sides, so a payment has at
         * most one commission.
         */
        payment_id: string | null
      }
      secret: unknown
      filled: 'id' | 'status' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.partner_commissions
    }
    /**
     * Notes live outside the partners row, so reading a partner does not bring them along;
     * get_partners returns them together.
     */
    partner_notes: {
      row: {
        partner_id: string
        notes: string | null
      }
      secret: unknown
      filled: never
      closed: { add: string; change: string }
      relations: Relations.partner_notes
    }
    partner_payouts: {
      row: {
        id: string
        partner_id: string
        amount: number
        payout_method: string | null
        /**
         * Belongs to this one payout and is shown in the partner's lists, unlike the text in
         * partner_notes.
         */
        notes: string | null
        /**
         * A list of ids and not a foreign key, so no relation leads from a payout to its
         * commissions; they have to be looked up by these ids.
         */
        commission_ids: string[]
        paid_at: string
      }
      secret: unknown
      filled: 'id' | 'commission_ids' | 'paid_at'
      closed: { add: string; change: string }
      relations: Relations.partner_payouts
    }
    partner_referrals: {
      row: {
        id: string
        partner_id: string
        /**
         * A referral may name a customer who has no account: user_id and organization_id can both
         * be null, while the e-mail address is required.
         */
        user_id: string | null
        customer_email: string
        customer_name: string | null
        status: "pending" | "registered" | "subscribed" | "churned"
        referred_at: string
        organization_id: string | null
      }
      secret: unknown
      filled: 'id' | 'status' | 'referred_at'
      closed: { add: string; change: string }
      relations: Relations.partner_referrals
    }
    partners: {
      row: {
        id: string
        user_id: string
        email: string
        contact_name: string
        company_name: string | null
        phone: string | null
        /**
         * Not filled by itself, so a new partner needs a code from whoever adds the row.
         * find_referral_partner looks partners up by it.
         */
        referral_code: string
        status: "pending" | "active" | "inactive" | "rejected"
        commission_percent: number
        commission_months: number
        /**
         * This and the three sums below are stored columns, not results worked out on reading. The
         * client cannot change them, as the whole row is closed.
         */
        referral_count: number
        total_earnings: number
        pending_payout: number
        total_paid_out: number
        bank_account: string | null
        bank_name: string | null
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'status' | 'commission_percent' | 'commission_months' | 'referral_count' | 'total_earnings' | 'pending_payout' | 'total_paid_out' | 'created_at' | 'updated_at'
      closed: { add: string; change: string }
      relations: Relations.partners
    }
    saas_invoice_settings: {
      row: {
        id: string
        company_name: string | null
        company_nip: string | null
        company_regon: string | null
        company_address: string | null
        company_city: string | null
        company_postal_code: string | null
        company_country: string
        company_bank_account: string | null
        company_bank_name: string | null
        invoice_prefix: string
        invoice_numbering_pattern: string
        /**
         * The next number is stored, not derived from the invoices, so changing it changes what is
         * issued next.
         */
        next_invoice_number: number
        invoice_due_days: number
        default_vat_rate: number
        auto_generate_invoices: boolean
        send_invoice_email: boolean
        auto_send_to_ksef: boolean
      }
      secret: unknown
      filled: 'id' | 'company_country' | 'invoice_prefix' | 'invoice_numbering_pattern' | 'next_invoice_number' | 'invoice_due_days' | 'default_vat_rate' | 'auto_generate_invoices' | 'send_invoice_email' | 'auto_send_to_ksef'
      /**
       * No settings row can be added, but every column except the id can be changed.
       */
      closed: { add: string; change: 'id' }
      relations: Relations.saas_invoice_settings
    }
    saas_invoices: {
      row: {
        id: string
        organization_id: string | null
        invoice_number: string
        invoice_date: string
        sale_date: string | null
        due_date: string
        period_start: string | null
        period_end: string | null
        description: string | null
        amount_net: number
        amount_vat: number
        amount_gross: number
        vat_rate: number | null
        currency: string
        /**
         * Independent of ksef_status, though both know "sent", so a filter must say which of them
         * it means. There is no "correction" here: the invoice table derives that from corrects.
         */
        status: "generated" | "sent" | "paid" | "cancelled"
        ksef_status: "not_sent" | "sent" | "confirmed" | "error"
        /**
         * Buyer and seller are written on the invoice itself. Editing the organization or the
         * invoice settings therefore leaves these columns as they are.
         */
        buyer_company_name: string | null
        buyer_nip: string | null
        buyer_address: string | null
        buyer_city: string | null
        buyer_postal_code: string | null
        buyer_country: string
        buyer_email: string | null
        created_at: string
        payment_id: string | null
        exchange_rate: number | null
        seller_company_name: string | null
        seller_nip: string | null
        seller_regon: string | null
        seller_address: string | null
        seller_city: string | null
        seller_postal_code: string | null
        seller_bank_account: string | null
        seller_bank_name: string | null
        ksef_note: string | null
        ksef_number: string | null
        mailed_at: string | null
        /**
         * The id of another invoice in this same table, or null for an ordinary one.
         */
        corrects: string | null
      }
      /**
       * These five are kept out of the row, so they are not among its readable columns.
       */
      secret: {
        invoice_id: string | null
        ksef_at: string | null
        mail_at: string | null
        mail_tries: number
        search_text: string
      }
      /**
       * Covers the secret columns too: mail_tries and search_text are listed although the row
       * lacks them.
       */
      filled: 'id' | 'currency' | 'status' | 'ksef_status' | 'buyer_country' | 'created_at' | 'mail_tries' | 'search_text'
      closed: { add: string; change: string }
      relations: Relations.saas_invoices
    }
    visit_measuring: {
      row: {
        /**
         * The id is a boolean and the hook updates the row where it is true, so the settings are
         * one row and not a list.
         */
        id: boolean
        analytics_id: string | null
        pixel_id: string | null
      }
      secret: unknown
      filled: 'id'
      /**
       * The id stays fixed, which keeps that row findable; the two measuring ids may be changed,
       * as the settings form does.
       */
      closed: { add: string; change: 'id' }
      relations: Relations.visit_measuring
    }
  }
  // A foreign key appears under up to three names with one type: its column, its constraint and
  // the table it leads to. For example organization_id,
  // assistant_conversations_organization_id_fkey and organizations all give one organization.
  namespace Relations {
    interface assistant_conversations {
      organization_id: One<'organizations'>
      assistant_conversations_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      user_id: One<'profiles'>
      assistant_conversations_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
      /**
       * Seen from the other end a key has no column here, so only the constraint and the table
       * name it. Many stands for a list, One for a single row.
       */
      assistant_messages_conversation_id_fkey: Many<'assistant_messages'>
      assistant_messages: Many<'assistant_messages'>
    }
    interface assistant_messages {
      conversation_id: One<'assistant_conversations'>
      assistant_messages_conversation_id_fkey: One<'assistant_conversations'>
      assistant_conversations: One<'assistant_conversations'>
    }
    // Tables above has no invoices entry. This interface contributes only the way back from an
    // invoice to the saas_invoices row that refers to it by invoice_id.
    interface invoices {
      saas_invoices_invoice_id_fkey: One<'saas_invoices'>
      saas_invoices: One<'saas_invoices'>
    }
    // Empty, yet needed: the relations part of operator_deeds refers to it by name.
    interface operator_deeds {
    }
    interface operator_messages {
      owner_id: One<'profiles'>
      operator_messages_owner_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface operator_payments {
      organization_id: One<'organizations'>
      operator_payments_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      /**
       * One and not Many, so a payment has at most one commission, and below at most one invoice.
       */
      partner_commissions_payment_id_fkey: One<'partner_commissions'>
      partner_commissions: One<'partner_commissions'>
      saas_invoices_payment_id_fkey: One<'saas_invoices'>
      saas_invoices: One<'saas_invoices'>
    }
    interface organizations {
      assistant_conversations_organization_id_fkey: Many<'assistant_conversations'>
      assistant_conversations: Many<'assistant_conversations'>
      operator_payments_organization_id_fkey: Many<'operator_payments'>
      operator_payments: Many<'operator_payments'>
      /**
       * An organization has at most one referral, while its conversations, payments and invoices
       * are lists.
       */
      partner_referrals_organization_id_fkey: One<'partner_referrals'>
      partner_referrals: One<'partner_referrals'>
      saas_invoices_organization_id_fkey: Many<'saas_invoices'>
      saas_invoices: Many<'saas_invoices'>
    }
    interface partner_admins {
    }
    interface partner_commissions {
      partner_id: One<'partners'>
      partner_commissions_partner_id_fkey: One<'partners'>
      partners: One<'partners'>
      payment_id: One<'operator_payments'>
      partner_commissions_payment_id_fkey: One<'operator_payments'>
      operator_payments: One<'operator_payments'>
    }
    interface partner_notes {
      partner_id: One<'partners'>
      partner_notes_partner_id_fkey: One<'partners'>
      partners: One<'partners'>
    }
    interface partner_payouts {
      partner_id: One<'partners'>
      partner_payouts_partner_id_fkey: One<'partners'>
      partners: One<'partners'>
    }
    interface partner_referrals {
      organization_id: One<'organizations'>
      partner_referrals_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      partner_id: One<'partners'>
      partner_referrals_partner_id_fkey: One<'partners'>
      partners: One<'partners'>
      user_id: One<'profiles'>
      partner_referrals_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface partners {
      partner_commissions_partner_id_fkey: Many<'partner_commissions'>
      partner_commissions: Many<'partner_commissions'>
      /**
       * At most one notes row per partner, in contrast to the lists around it.
       */
      partner_notes_partner_id_fkey: One<'partner_notes'>
      partner_notes: One<'partner_notes'>
      partner_payouts_partner_id_fkey: Many<'partner_payouts'>
      partner_payouts: Many<'partner_payouts'>
      partner_referrals_partner_id_fkey: Many<'partner_referrals'>
      partner_referrals: Many<'partner_referrals'>
      user_id: One<'profiles'>
      partners_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    // Gathers the ways from a person to this room's tables. The last two are One: a person has at
    // most one referral and is at most one partner.
    interface profiles {
      assistant_conversations_user_id_fkey: Many<'assistant_conversations'>
      assistant_conversations: Many<'assistant_conversations'>
      operator_messages_owner_id_fkey: Many<'operator_messages'>
      operator_messages: Many<'operator_messages'>
      partner_referrals_user_id_fkey: One<'partner_referrals'>
      partner_referrals: One<'partner_referrals'>
      partners_user_id_fkey: One<'partners'>
      partners: One<'partners'>
    }
    interface saas_invoice_settings {
    }
    interface saas_invoices {
      /**
       * Joins the table to itself, from the correcting invoice to the corrected one.
       */
      corrects: One<'saas_invoices'>
      saas_invoices_corrects_fkey: One<'saas_invoices'>
      saas_invoices: One<'saas_invoices'>
      invoice_id: One<'invoices'>
      saas_invoices_invoice_id_fkey: One<'invoices'>
      invoices: One<'invoices'>
      organization_id: One<'organizations'>
      saas_invoices_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      payment_id: One<'operator_payments'>
      saas_invoices_payment_id_fkey: One<'operator_payments'>
      operator_payments: One<'operator_payments'>
    }
    interface visit_measuring {
    }
  }
  // An argument with a question mark may be left out; the others must be named even when null. So
  // get_companies accepts an empty object and get_company does not. Those with rows return a list,
  // those with result a single value.
  interface Procedures {
    admin_remove_org_member: { args: { p_org_id: string | null; p_target_user_id: string | null }; result: null }
    find_accounts: { args: { p_search: string | null }; rows: Rows<{ id: string; email: string; full_name: string }> }
    find_referral_partner: { args: { p_referral_code: string | null }; rows: Rows<{ id: string; status: string; referral_code: string }> }
    force_hard_delete_organization: { args: { p_org_id: string | null; p_confirmation: string | null }; result: Shaped<'force_hard_delete_organization'> }
    /**
     * The total comes as a column of each row, so a page without rows carries no total. The other
     * paged lists here work the same way.
     */
    get_companies: { args: { p_search?: string | null; p_limit?: number | null; p_offset?: number | null }; rows: Rows<{ id: string; name: string; token: string; status: string; created_at: string; deleted_at: string | null; month_count: number; total_count: number }> }
    /**
     * Takes one id but is still typed as rows, so the caller has to take the first and reckon with
     * none.
     */
    get_company: { args: { p_org_id: string | null }; rows: Rows<{ id: string; name: string; token: string; status: string; company_name: string | null; nip: string | null; regon: string | null; country: string; address: string | null; city: string | null; postal_code: string | null; phone: string | null; created_at: string; updated_at: string; deleted_at: string | null; deletion_scheduled_at: string | null; is_own: boolean; member_count: number; paid_until: string | null }> }
    get_company_members: { args: { p_org_id: string | null; p_search?: string | null; p_status?: string | null; p_limit?: number | null; p_offset?: number | null }; rows: Rows<{ user_id: string; full_name: string | null; email: string | null; role: string; employment_status: string; email_confirmed_at: string | null; joined_at: string; native_version: string | null; native_build: string | null; native_seen_at: string | null; web_version: string | null; web_seen_at: string | null; total_count: number }> }
    get_delivery_branches: { args: { p_org_id: string | null }; rows: Rows<{ id: string; name: string; is_connected: boolean; has_callback: boolean; last_failed_at: string | null; hubrise_location_name: string | null; hubrise_location_id: string | null; last_webhook_received_at: string | null; menu_items: number }> }
    get_delivery_companies: { args: { p_search?: string | null; p_limit?: number | null; p_offset?: number | null }; rows: Rows<{ id: string; name: string; branch_count: number; connected_count: number; total_count: number }> }
    /**
     * Takes no arguments, which is why usePartnerAdminAccess passes an empty object and keeps the
     * user's id for its cache key.
     */
    get_partner_admin_access: { args: {  }; rows: Rows<{ is_admin: boolean; owes_code: boolean }> }
    get_partner_totals: { args: {  }; rows: Rows<{ partners: number; active: number; pending: number; referrals: number; due: number }> }
    get_partners: { args: { p_status?: string | null; p_limit?: number | null; p_offset?: number | null }; rows: Rows<{ id: string; contact_name: string; email: string; company_name: string | null; phone: string | null; referral_code: string; status: string; commission_percent: number; commission_months: number; notes: string | null; referral_count: number; total_earnings: number; pending_payout: number; total_paid_out: number; bank_account: string | null; bank_name: string | null; created_at: string }> }
    get_pending_deletion_organizations: { args: {  }; rows: Rows<{ id: string; name: string; member_count: number; branch_count: number; deletion_reason: string | null; days_remaining: number; deletion_scheduled_at: string; deleted_at: string; deleted_by_email: string | null }> }
    /**
     * One row per currency, so that amounts in PLN and EUR are not added up. It takes the two
     * state filters but no search text, so its totals do not follow a search in get_saas_invoices.
     */
    get_saas_invoice_totals: { args: { p_status?: string | null; p_ksef_status?: string | null }; rows: Rows<{ currency: string; invoices: number; amount_gross: number; unsent: number; failed: number }> }
    /**
     * States come back as plain text here, not as the unions of the table, so the compiler does
     * not catch a misspelled one.
     */
    get_saas_invoices: { args: { p_search?: string | null; p_status?: string | null; p_ksef_status?: string | null; p_limit?: number | null; p_offset?: number | null }; rows: Rows<{ id: string; invoice_number: string; invoice_date: string; buyer_name: string | null; buyer_nip: string | null; buyer_email: string | null; amount_gross: number; currency: string; status: string; ksef_status: string; ksef_note: string | null; ksef_number: string | null; mailed_at: string | null; corrects: string | null; total_count: number }> }
    get_visit_measuring: { args: {  }; rows: Rows<{ analytics_id: string | null; pixel_id: string | null }> }
    /**
     * All five arguments must be named. The result is null, so the partner has to be read again to
     * see his new sums.
     */
    pay_partner: { args: { p_partner_id: string | null; p_amount: number | null; p_method: string | null; p_notes: string | null; p_paid_before: number | null }; result: null }
    /**
     * Only the partner's id is required. One call can carry the status, the commission terms and
     * the notes, although the notes have a table of their own.
     */
    save_partner: { args: { p_partner_id: string | null; p_status?: string | null; p_commission_percent?: number | null; p_commission_months?: number | null; p_notes?: string | null }; result: null }
  }
}
