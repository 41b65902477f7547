// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Merges with the interfaces of the shared schema module instead of replacing them. That is how
 * the names of these tables, their relations and the procedures become known to the typed client
 * calls, such as from('ksef_sync_log') in the monitor.
 */
declare module '@/core/client/schema' {
  interface Tables {
    /**
     * Has neither an id nor an organization, and its relations are empty, so nothing can be joined
     * from here.
     */
    ksef_answers: {
      row: {
        is_only: boolean
        answered_at: string | null
        silent_at: string | null
      }
      /**
       * Unknown marks a table without secret columns. Where there are some, as in
       * ksef_credentials, they are listed here and kept out of row.
       */
      secret: unknown
      filled: 'is_only'
      /**
       * A plain string takes in every column name, so the whole table counts as closed to adding
       * and changing. Other tables list single columns instead.
       */
      closed: { add: string; change: string }
      relations: Relations.ksef_answers
    }
    /**
     * The table most others here refer to. KsefSeller picks nip and every column that begins with
     * seller_, so a new column of that kind widens that type and has to be given in its test
     * account as well.
     */
    ksef_credentials: {
      row: {
        id: string
        organization_id: string
        nip: string
        name: string
        /**
         * The type does not tie the method to its data: the token and the certificate columns may
         * be null whichever is chosen.
         */
        auth_method: "token" | "xades_certificate" | "xades_seal"
        token: string | null
        certificate_subject: string | null
        certificate_valid_to: string | null
        /**
         * The monitor builds a text key from this value, so another environment would need its
         * text under ksefSettings.
         */
        ksef_environment: "test" | "prod"
        is_production: boolean
        is_active: boolean
        auto_sync_enabled: boolean
        auto_sync_interval_hours: number
        auto_send_enabled: boolean
        auto_create_expenses: boolean
        /**
         * May be null even while auto_create_expenses is on, as far as the types tell.
         */
        default_expense_branch_id: string | null
        /**
         * The seller's columns may all be null. sellerOf gives null when the name, address, city
         * or postal code is blank, but does without the two bank columns.
         */
        seller_legal_name: string | null
        seller_address: string | null
        seller_city: string | null
        seller_postal_code: string | null
        seller_bank_account: string | null
        seller_bank_name: string | null
        /**
         * Null until there has been a sync, which the monitor shows as "never".
         */
        last_sync_at: string | null
        created_at: string
        updated_at: string
        fetched_until: string | null
        is_sample: boolean
        token_stored_at: string | null
        connected_at: string
      }
      secret: {
        certificate_pem: string | null
        private_key_pem: string | null
        private_key_password: string | null
      }
      /**
       * None of the columns named here may be null. Others that may not be, such as nip and name,
       * are absent from it, so they have to come with a new row.
       */
      filled: 'id' | 'auth_method' | 'ksef_environment' | 'is_production' | 'is_active' | 'auto_sync_enabled' | 'auto_sync_interval_hours' | 'auto_send_enabled' | 'auto_create_expenses' | 'created_at' | 'updated_at' | 'is_sample' | 'connected_at'
      /**
       * The same ten columns are closed to adding and to changing. They include the three secrets,
       * but not the token, although token_stored_at is among them.
       */
      closed: { add: 'certificate_pem' | 'private_key_pem' | 'private_key_password' | 'certificate_subject' | 'certificate_valid_to' | 'last_sync_at' | 'fetched_until' | 'is_sample' | 'token_stored_at' | 'connected_at'; change: 'certificate_pem' | 'private_key_pem' | 'private_key_password' | 'certificate_subject' | 'certificate_valid_to' | 'last_sync_at' | 'fetched_until' | 'is_sample' | 'token_stored_at' | 'connected_at' }
      relations: Relations.ksef_credentials
    }
    /**
     * Belongs to one integration, and may point to the entry in ksef_sync_log that tells of it.
     */
    ksef_fetches: {
      row: {
        id: string
        organization_id: string
        ksef_credential_id: string
        /**
         * Nullable, so a fetch can stand without a log entry.
         */
        log_id: string | null
        range_from: string
        asked_until: string | null
        asked_from: string
        makes_expenses: boolean
        is_done: boolean
        export_reference: string | null
        export_key: string | null
        next_attempt_at: string
        taken_until: string | null
        expenses_created: number
        told_at: string | null
        is_own: boolean
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'is_done' | 'next_attempt_at' | 'expenses_created' | 'is_own' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.ksef_fetches
    }
    ksef_invoices: {
      row: {
        id: string
        organization_id: string
        /**
         * Nullable here, unlike in ksef_fetches, so code that goes from an invoice to its
         * integration must expect none.
         */
        ksef_credential_id: string | null
        ksef_reference_number: string
        invoice_number: string | null
        invoice_type: string | null
        issue_date: string | null
        seller_nip: string | null
        seller_name: string | null
        buyer_nip: string | null
        net_amount: number | null
        vat_amount: number | null
        gross_amount: number | null
        raw_xml: string | null
        processing_status: "pending" | "processed" | "linked_to_expense" | "ignored" | "error"
        /**
         * A reference to expenses, empty while the invoice is linked to none.
         */
        linked_expense_id: string | null
        synced_at: string
        /**
         * The currency is always there, while the rate and the gross amount in that currency may
         * be null. Check both before reckoning with them.
         */
        currency_code: string
        exchange_rate: number | null
        gross_in_currency: number | null
      }
      secret: unknown
      filled: 'id' | 'processing_status' | 'synced_at' | 'currency_code'
      /**
       * Lists every column but processing_status and linked_expense_id, so these two alone stay
       * open to change. Adding is closed altogether.
       */
      closed: { add: string; change: 'id' | 'organization_id' | 'ksef_credential_id' | 'ksef_reference_number' | 'invoice_number' | 'invoice_type' | 'issue_date' | 'seller_nip' | 'seller_name' | 'buyer_nip' | 'net_amount' | 'vat_amount' | 'gross_amount' | 'raw_xml' | 'synced_at' | 'currency_code' | 'exchange_rate' | 'gross_in_currency' }
      relations: Relations.ksef_invoices
    }
    ksef_outgoing_invoices: {
      row: {
        id: string
        organization_id: string
        ksef_credential_id: string | null
        invoice_id: string
        /**
         * Not the same set as in KsefStatusBadge, which knows sending and error but neither failed
         * nor offline. The monitor has its own texts for these and counts failed and rejected
         * together.
         */
        status: "pending" | "sent" | "confirmed" | "failed" | "rejected" | "offline"
        ksef_reference_number: string | null
        submission_timestamp: string | null
        upo_received_at: string | null
        error_message: string | null
        created_at: string
        session_reference: string | null
        attempts: number
        next_attempt_at: string | null
        taken_until: string | null
        ksef_environment: "test" | "prod"
      }
      /**
       * The documents themselves are secret. The row tells only when the UPO came, in
       * upo_received_at, and that is what the monitor shows.
       */
      secret: {
        xml: string | null
        upo: string | null
      }
      filled: 'id' | 'status' | 'created_at' | 'attempts' | 'ksef_environment'
      closed: { add: string; change: string }
      relations: Relations.ksef_outgoing_invoices
    }
    /**
     * Has no id and no organization of its own. A document is told apart by its integration and
     * reference number, and its organization is found through the integration.
     */
    ksef_own_documents: {
      row: {
        ksef_credential_id: string
        ksef_reference_number: string
        xml: string
        created_at: string
      }
      secret: unknown
      filled: 'created_at'
      closed: { add: string; change: string }
      relations: Relations.ksef_own_documents
    }
    ksef_sync_log: {
      row: {
        id: string
        organization_id: string
        ksef_credential_id: string | null
        started_at: string
        finished_at: string | null
        /**
         * A plain string, not a union, so the compiler will not catch a misspelt direction in a
         * comparison.
         */
        sync_direction: string
        status: "pending" | "in_progress" | "completed" | "failed"
        /**
         * The four counters are never null, so they can be shown and added up without a fallback.
         */
        invoices_processed: number
        invoices_success: number
        invoices_failed: number
        invoices_skipped: number
        error_message: string | null
      }
      secret: unknown
      filled: 'id' | 'started_at' | 'sync_direction' | 'status' | 'invoices_processed' | 'invoices_success' | 'invoices_failed' | 'invoices_skipped'
      closed: { add: string; change: string }
      relations: Relations.ksef_sync_log
    }
  }
  // Names what a select may join from each table: One leads to a single row, Many to a list. The
  // same foreign key may appear under several names: its column, its constraint and the other
  // table.
  namespace Relations {
    // Only the constraint's name leads to the credentials from here, and likewise from expenses to
    // its invoices. The plain table name is not offered.
    interface branches {
      ksef_credentials_default_expense_branch_id_fkey: Many<'ksef_credentials'>
    }
    interface expenses {
      ksef_invoices_linked_expense_id_fkey: Many<'ksef_invoices'>
    }
    interface invoices {
      ksef_outgoing_invoices_invoice_id_fkey: Many<'ksef_outgoing_invoices'>
      ksef_outgoing_invoices: Many<'ksef_outgoing_invoices'>
    }
    // Empty, but still needed, as the table above refers to it by name.
    interface ksef_answers {
    }
    interface ksef_credentials {
      default_expense_branch_id: One<'branches'>
      ksef_credentials_default_expense_branch_id_fkey: One<'branches'>
      organization_id: One<'organizations'>
      ksef_credentials_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      ksef_fetches_ksef_credential_id_fkey: Many<'ksef_fetches'>
      ksef_fetches: Many<'ksef_fetches'>
      ksef_invoices_ksef_credential_id_fkey: Many<'ksef_invoices'>
      ksef_invoices: Many<'ksef_invoices'>
      ksef_outgoing_invoices_ksef_credential_id_fkey: Many<'ksef_outgoing_invoices'>
      ksef_outgoing_invoices: Many<'ksef_outgoing_invoices'>
      ksef_own_documents_ksef_credential_id_fkey: Many<'ksef_own_documents'>
      ksef_own_documents: Many<'ksef_own_documents'>
      ksef_sync_log_ksef_credential_id_fkey: Many<'ksef_sync_log'>
      ksef_sync_log: Many<'ksef_sync_log'>
    }
    interface ksef_fetches {
      ksef_credential_id: One<'ksef_credentials'>
      ksef_fetches_ksef_credential_id_fkey: One<'ksef_credentials'>
      ksef_credentials: One<'ksef_credentials'>
      log_id: One<'ksef_sync_log'>
      ksef_fetches_log_id_fkey: One<'ksef_sync_log'>
      ksef_sync_log: One<'ksef_sync_log'>
      organization_id: One<'organizations'>
      ksef_fetches_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface ksef_invoices {
      ksef_credential_id: One<'ksef_credentials'>
      ksef_invoices_ksef_credential_id_fkey: One<'ksef_credentials'>
      ksef_credentials: One<'ksef_credentials'>
      linked_expense_id: One<'expenses'>
      ksef_invoices_linked_expense_id_fkey: One<'expenses'>
      organization_id: One<'organizations'>
      ksef_invoices_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface ksef_outgoing_invoices {
      invoice_id: One<'invoices'>
      ksef_outgoing_invoices_invoice_id_fkey: One<'invoices'>
      /**
       * The monitor joins by this name to read the invoice's number and KSeF reference along with
       * the sending.
       */
      invoices: One<'invoices'>
      ksef_credential_id: One<'ksef_credentials'>
      ksef_outgoing_invoices_ksef_credential_id_fkey: One<'ksef_credentials'>
      ksef_credentials: One<'ksef_credentials'>
      organization_id: One<'organizations'>
      ksef_outgoing_invoices_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface ksef_own_documents {
      ksef_credential_id: One<'ksef_credentials'>
      ksef_own_documents_ksef_credential_id_fkey: One<'ksef_credentials'>
      ksef_credentials: One<'ksef_credentials'>
    }
    interface ksef_sync_log {
      ksef_fetches_log_id_fkey: Many<'ksef_fetches'>
      ksef_fetches: Many<'ksef_fetches'>
      ksef_credential_id: One<'ksef_credentials'>
      ksef_sync_log_ksef_credential_id_fkey: One<'ksef_credentials'>
      ksef_credentials: One<'ksef_credentials'>
      organization_id: One<'organizations'>
      ksef_sync_log_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // The other ends of the organization_id keys above. Tables without that column, such as
    // ksef_own_documents, are missing here.
    interface organizations {
      ksef_credentials_organization_id_fkey: Many<'ksef_credentials'>
      ksef_credentials: Many<'ksef_credentials'>
      ksef_fetches_organization_id_fkey: Many<'ksef_fetches'>
      ksef_fetches: Many<'ksef_fetches'>
      ksef_invoices_organization_id_fkey: Many<'ksef_invoices'>
      ksef_invoices: Many<'ksef_invoices'>
      ksef_outgoing_invoices_organization_id_fkey: Many<'ksef_outgoing_invoices'>
      ksef_outgoing_invoices: Many<'ksef_outgoing_invoices'>
      ksef_sync_log_organization_id_fkey: Many<'ksef_sync_log'>
      ksef_sync_log: Many<'ksef_sync_log'>
    }
  }
  interface Procedures {
    /**
     * Gives a row for each status with its count. The status is a plain string here, so useMonitor
     * can compare it with any name, and a misspelt one would simply count 0.
     */
    count_ksef_sendings: { args: { p_organization_id: string | null; p_ksef_credential_id: string | null }; rows: Rows<{ status: string; count: number }> }
    /**
     * The expense may be left out or null, and nothing but null comes back, so a caller has to
     * read the invoice again to see the change.
     */
    link_ksef_invoice: { args: { p_ksef_invoice_id: string | null; p_expense_id?: string | null }; result: null }
  }
}
