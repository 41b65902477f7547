// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Merges into the interfaces of the client's schema, as `invoiceLine.ts` does for `Shapes`. The
 * `export {}` above makes this a module; without it the block would declare that module afresh
 * instead of adding to it. Nothing here exists at run time.
 */
declare module '@/core/client/schema' {
  // In each table, `row` is what a read gives, and `filled` names columns that are never null and
  // that the backend can fill in itself. `closed` names the columns shut to a direct insert
  // (`add`) or update (`change`): `string` covers every column, `never` none, and a union just
  // those it lists.
  interface Tables {
    /**
     * Keeps the last number together with the text of the pattern, not just with its id. Both
     * kinds of direct write are closed.
     */
    earlier_invoice_numbers: {
      row: {
        organization_id: string
        pattern_id: string
        pattern: string
        last_number: number
        set_on: string
      }
      secret: unknown
      filled: 'set_on'
      closed: { add: string; change: string }
      relations: Relations.earlier_invoice_numbers
    }
    event_items: {
      row: {
        id: string
        event_id: string
        organization_id: string
        product_id: string | null
        name: string
        description: string | null
        quantity: number
        unit: string | null
        price_net: number
        /**
         * Rates are numbers here but codes in `invoice_items`: -1 stands for "zw" and -2 for "np",
         * as `toInvoiceVatCode` translates them. A plain 0 is a real rate of nothing and becomes
         * "0".
         */
        vat_rate: 23 | 8 | 5 | 0 | -1 | -2
        amount_net: number
        amount_vat: number
        amount_gross: number
        display_order: number
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'display_order'
      /**
       * No column is closed, unlike in `invoice_items`, so an event's items can be written
       * directly as well as through `save_event`.
       */
      closed: { add: never; change: never }
      relations: Relations.event_items
    }
    events: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        event_name: string
        event_date: string
        delivery_time: string | null
        people_count: number
        status: "new" | "confirmed" | "in_progress" | "ready" | "delivered" | "cancelled"
        contractor_id: string | null
        /**
         * Events and invoices point at each other: this column names an invoice, and
         * `invoices.event_id` names an event. Both are closed to direct writes, so client code
         * cannot set one side and forget the other.
         */
        invoice_id: string | null
        delivery_address: string | null
        delivery_city: string | null
        delivery_postal_code: string | null
        delivery_contact_name: string | null
        delivery_contact_phone: string | null
        pricing_type: "per_person" | "per_item" | "fixed"
        price_per_person: number | null
        total_net: number
        total_vat: number
        total_gross: number
        notes: string | null
        special_requirements: string | null
        internal_notes: string | null
        created_by: string | null
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'people_count' | 'status' | 'pricing_type' | 'total_net' | 'total_vat' | 'total_gross' | 'created_at' | 'updated_at'
      closed: { add: 'invoice_id'; change: 'invoice_id' }
      relations: Relations.events
    }
    /**
     * Just a number and its organization, with no id and no link to an invoice. Nothing is filled
     * in, and direct writes are closed.
     */
    gone_invoice_numbers: {
      row: {
        organization_id: string
        invoice_number: string
      }
      secret: unknown
      filled: never
      closed: { add: string; change: string }
      relations: Relations.gone_invoice_numbers
    }
    /**
     * What an invoice takes off for an advance, by VAT rate: `invoice_id` is the invoice that
     * settles, `advance_id` the one that is settled. An advance with two rates therefore needs two
     * rows. They have the fields that `InvoiceParts.advances` asks for, and `invoiceTotals`
     * subtracts them.
     */
    invoice_advances: {
      row: {
        id: string
        invoice_id: string
        organization_id: string
        /**
         * May be null, while the number and date beside it may not, so a row can still name its
         * advance without the link.
         */
        advance_id: string | null
        invoice_number: string
        invoice_date: string
        ksef_number: string | null
        vat_rate: string
        amount_net: number
        amount_vat: number
        amount_gross: number
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.invoice_advances
    }
    invoice_items: {
      row: {
        id: string
        invoice_id: string
        organization_id: string
        /**
         * Marks a line as it stood before the correction. `invoiceTotals` counts such a line with
         * a minus: 100 before and 80 after make a correction of -20. Whoever lists or sums lines
         * has to tell the two kinds apart.
         */
        before_correction: boolean
        name: string
        quantity: number
        unit: string | null
        price_net: number
        /**
         * Null where the line was counted from its net price.
         */
        price_gross: number | null
        /**
         * A code and not a number: "23", "zw" or "0 WDT". Calculations pass it through
         * `vatPercent`, labels through `formatVatRateLabel`.
         */
        vat_rate: string
        amount_net: number
        amount_vat: number
        amount_gross: number
        rabat_kwota: number | null
        pkwiu: string | null
        cn: string | null
        gtu: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'before_correction' | 'created_at'
      /**
       * Lines are closed to direct writes. They go in with `create_invoice_atomic` or
       * `replace_invoice_items`, which both take a whole list of `InvoiceLine`.
       */
      closed: { add: string; change: string }
      relations: Relations.invoice_items
    }
    invoice_payments: {
      row: {
        id: string
        invoice_id: string
        organization_id: string
        amount: number
        payment_method: string | null
        payment_date: string
        note: string | null
        created_by: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'created_at'
      /**
       * Payments are added and deleted through `add_invoice_payment` and `delete_invoice_payment`.
       * The invoice's own payment columns are closed as well, so a client should read both anew
       * afterwards, as `useRenewInvoices` arranges.
       */
      closed: { add: string; change: string }
      relations: Relations.invoice_payments
    }
    /**
     * The invoice with its seller and buyer written out beside `contractor_id`. Lines, payments
     * and settled advances are in tables of their own. Payment and KSeF each have a status column
     * with a fixed set of values, while `status` is any string.
     */
    invoices: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        invoice_number: string
        pattern_id: string | null
        /**
         * The same seven codes as `INVOICE_TYPES`. `isCorrection` relies on corrections, and
         * nothing else, beginning with "KOR".
         */
        invoice_type: "VAT" | "PRO" | "KOR" | "ZAL" | "ROZ" | "KOR_ZAL" | "KOR_ROZ"
        status: string
        transaction_type: string
        seller_name: string | null
        seller_nip: string | null
        seller_address: string | null
        seller_postal_code: string | null
        seller_city: string | null
        contractor_id: string | null
        buyer_name: string | null
        buyer_nip: string | null
        buyer_address: string | null
        buyer_postal_code: string | null
        buyer_city: string | null
        buyer_country: string | null
        buyer_vat_id: string | null
        invoice_date: string
        sale_date: string | null
        due_date: string | null
        okres_od: string | null
        okres_do: string | null
        place_of_issue: string | null
        currency_code: "PLN" | "EUR" | "USD" | "GBP" | "CHF" | "CZK" | "DKK" | "NOK" | "SEK" | "HUF"
        /**
         * PLN for one unit of `currency_code`, or null. `exchange_rate_day` further down is the
         * day that belongs to it.
         */
        exchange_rate: number | null
        amount_net: number
        amount_vat: number
        amount_gross: number
        deposit_items: Shaped<'invoices.deposit_items'> | null
        /**
         * Not part of `amount_gross`. `amountDue` adds the two, so 100 gross with 2.50 in deposits
         * asks for 102.50.
         */
        deposit_amount: number
        deposit_description: string | null
        payment_method: string | null
        payment_method_other: string | null
        payment_status: "unpaid" | "partial" | "paid"
        payment_date: string | null
        amount_paid: number
        amount_credited: number
        amount_remaining: number
        payment_link: string | null
        bank_accounts: Shaped<'invoices.bank_accounts'> | null
        bank_account_number: string | null
        bank_name: string | null
        bank_swift: string | null
        bank_account_description: string | null
        bank_own_account_type: number | null
        notes: string | null
        annotations: Shaped<'invoices.annotations'> | null
        tax_exempt_type: "ustawa" | "dyrektywa" | "inna" | null
        tax_exempt_basis: string | null
        margin_procedure_type: string | null
        wdt_transport_date: string | null
        wdt_transport_mileage: string | null
        wdt_transport_boat_hours: string | null
        wdt_transport_aircraft_hours: string | null
        reverse_charge: boolean
        tp: boolean
        fp: boolean
        order_reference: string | null
        order_date: string | null
        dokumenty_wz: Shaped<'invoices.dokumenty_wz'> | null
        delivery: Shaped<'invoices.delivery'> | null
        seller_email: string | null
        seller_phone: string | null
        nr_klienta: string | null
        /**
         * The four `corrected_` columns can be given when an invoice is added, but are closed to a
         * later change: a correction stays tied to the invoice it was made for.
         * `correction_reason` stays open.
         */
        corrected_invoice_id: string | null
        corrected_ksef_number: string | null
        corrected_invoice_number: string | null
        corrected_invoice_date: string | null
        correction_reason: string | null
        advance_invoice_ksef_number: string | null
        /**
         * The order of the till that the invoice was made from; `readOrderInvoice` prepares the
         * content of such an invoice.
         */
        pos_order_id: string | null
        /**
         * `readOrderInvoice` builds these as pairs of key and value, with `NumerParagonu` for the
         * receipt numbers joined by commas.
         */
        ksef_notes: Shaped<'invoices.ksef_notes'> | null
        ksef_status: "not_sent" | "draft" | "pending" | "sending" | "sent" | "confirmed" | "rejected" | "error"
        ksef_reference_number: string | null
        ksef_invoice_reference: string | null
        ksef_sent_at: string | null
        ksef_confirmed_at: string | null
        ksef_status_description: string | null
        ksef_processing_code: string | null
        ksef_processing_description: string | null
        ksef_verification_url: string | null
        ksef_acquisition_timestamp: string | null
        ksef_xml_hash: string | null
        ksef_session_id: string | null
        ksef_payment_id: string | null
        created_by: string | null
        updated_by: string | null
        created_at: string
        updated_at: string
        recipient_org_id: string | null
        event_id: string | null
        exchange_rate_day: string | null
        /**
         * Filled in by the backend and closed to both kinds of write.
         */
        search_text: string
      }
      secret: unknown
      filled: 'id' | 'invoice_type' | 'status' | 'transaction_type' | 'currency_code' | 'amount_net' | 'amount_vat' | 'amount_gross' | 'deposit_amount' | 'payment_status' | 'amount_paid' | 'amount_credited' | 'amount_remaining' | 'reverse_charge' | 'tp' | 'fp' | 'ksef_status' | 'created_at' | 'updated_at' | 'search_text'
      /**
       * The two lists differ. `ksef_status`, `created_by` and the four `corrected_` columns may be
       * given in an insert but not changed afterwards. Sums, payment state and most of the
       * seller's data are closed in both, so a total worked out in the client is for display and
       * is not what gets stored.
       */
      closed: { add: 'seller_name' | 'seller_nip' | 'seller_address' | 'seller_postal_code' | 'seller_city' | 'buyer_nip' | 'amount_net' | 'amount_vat' | 'amount_gross' | 'deposit_amount' | 'deposit_description' | 'payment_status' | 'payment_date' | 'amount_paid' | 'amount_credited' | 'amount_remaining' | 'ksef_reference_number' | 'ksef_invoice_reference' | 'ksef_sent_at' | 'ksef_confirmed_at' | 'ksef_status_description' | 'ksef_processing_code' | 'ksef_processing_description' | 'ksef_verification_url' | 'ksef_acquisition_timestamp' | 'ksef_xml_hash' | 'ksef_session_id' | 'ksef_payment_id' | 'recipient_org_id' | 'event_id' | 'search_text'; change: 'seller_name' | 'seller_nip' | 'seller_address' | 'seller_postal_code' | 'seller_city' | 'buyer_nip' | 'amount_net' | 'amount_vat' | 'amount_gross' | 'deposit_amount' | 'deposit_description' | 'payment_status' | 'payment_date' | 'amount_paid' | 'amount_credited' | 'amount_remaining' | 'corrected_invoice_id' | 'corrected_ksef_number' | 'corrected_invoice_number' | 'corrected_invoice_date' | 'ksef_status' | 'ksef_reference_number' | 'ksef_invoice_reference' | 'ksef_sent_at' | 'ksef_confirmed_at' | 'ksef_status_description' | 'ksef_processing_code' | 'ksef_processing_description' | 'ksef_verification_url' | 'ksef_acquisition_timestamp' | 'ksef_xml_hash' | 'ksef_session_id' | 'ksef_payment_id' | 'created_by' | 'recipient_org_id' | 'event_id' | 'search_text' }
      relations: Relations.invoices
    }
    /**
     * One row for a run of a recurring invoice, with its outcome and the state of its mail. There
     * is no `organization_id` here; the organization is reached through `recurring_invoice_id`.
     */
    recurring_invoice_history: {
      row: {
        id: string
        recurring_invoice_id: string
        generation_date: string
        status: "generated" | "error"
        /**
         * Nullable whatever the `status`, so check it before opening the invoice.
         */
        invoice_id: string | null
        error_message: string | null
        created_at: string
        mail_to: string | null
        mail_at: string | null
        mail_tries: number
      }
      secret: unknown
      filled: 'id' | 'created_at' | 'mail_tries'
      closed: { add: string; change: string }
      relations: Relations.recurring_invoice_history
    }
    /**
     * The schedule and the content for invoices that are made repeatedly. `source_invoice_id` and
     * `last_generated_invoice_id` both point at invoices, and either may be null.
     */
    recurring_invoices: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        contractor_id: string | null
        name: string
        source_invoice_id: string | null
        last_generated_invoice_id: string | null
        frequency: "monthly" | "quarterly" | "yearly" | "custom"
        interval_months: number
        day_of_month: number
        next_generation_date: string
        pattern_id: string | null
        /**
         * Narrower than in `invoices`: advances, settlements and corrections cannot recur.
         */
        invoice_type: "VAT" | "PRO"
        payment_method: string | null
        payment_days: number
        /**
         * Any string here, but a fixed set in `invoices`, so it must be narrowed before it is used
         * as an invoice's currency.
         */
        currency_code: string
        template_data: Shaped<'recurring_invoices.template_data'>
        auto_send_email: boolean
        email_recipient: string | null
        auto_send_ksef: boolean
        is_active: boolean
        created_by: string | null
        created_at: string
        updated_at: string
        retry_at: string | null
      }
      secret: unknown
      filled: 'id' | 'interval_months' | 'invoice_type' | 'payment_days' | 'currency_code' | 'auto_send_email' | 'auto_send_ksef' | 'is_active' | 'created_at' | 'updated_at'
      /**
       * A client may set `next_generation_date` and `is_active`, but not `retry_at` or the last
       * invoice made.
       */
      closed: { add: 'last_generated_invoice_id' | 'retry_at'; change: 'last_generated_invoice_id' | 'retry_at' }
      relations: Relations.recurring_invoices
    }
  }
  // The names by which a query may nest one table in another. The side that holds the foreign key
  // gets `One`, under the column, the constraint and usually the table: `event_id`,
  // `event_items_event_id_fkey` and `events` are the same relation. The other side gets `Many`,
  // under the constraint and usually the table. Where two keys join the same tables, the bare
  // table name would be ambiguous and is left out.
  namespace Relations {
    interface branches {
      events_branch_id_fkey: Many<'events'>
      events: Many<'events'>
      invoices_branch_id_fkey: Many<'invoices'>
      invoices: Many<'invoices'>
      recurring_invoices_branch_id_fkey: Many<'recurring_invoices'>
      recurring_invoices: Many<'recurring_invoices'>
    }
    interface contractors {
      events_contractor_id_fkey: Many<'events'>
      events: Many<'events'>
      invoices_contractor_id_fkey: Many<'invoices'>
      invoices: Many<'invoices'>
      recurring_invoices_contractor_id_fkey: Many<'recurring_invoices'>
      recurring_invoices: Many<'recurring_invoices'>
    }
    // `pattern_id` has no relation, so the pattern cannot be nested from here.
    interface earlier_invoice_numbers {
      organization_id: One<'organizations'>
      earlier_invoice_numbers_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface event_items {
      event_id: One<'events'>
      event_items_event_id_fkey: One<'events'>
      events: One<'events'>
      organization_id: One<'organizations'>
      event_items_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      product_id: One<'inventory_products'>
      event_items_product_id_fkey: One<'inventory_products'>
      inventory_products: One<'inventory_products'>
    }
    interface events {
      event_items_event_id_fkey: Many<'event_items'>
      event_items: Many<'event_items'>
      branch_id: One<'branches'>
      events_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      contractor_id: One<'contractors'>
      events_contractor_id_fkey: One<'contractors'>
      contractors: One<'contractors'>
      created_by: One<'profiles'>
      events_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      /**
       * Leads to the one invoice named by the event's own column, while `invoices_event_id_fkey`
       * below lists the invoices that name this event. Because of the two ways there is no plain
       * `invoices`.
       */
      invoice_id: One<'invoices'>
      events_invoice_id_fkey: One<'invoices'>
      organization_id: One<'organizations'>
      events_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      invoices_event_id_fkey: Many<'invoices'>
    }
    interface gone_invoice_numbers {
      organization_id: One<'organizations'>
      gone_invoice_numbers_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface inventory_products {
      event_items_product_id_fkey: Many<'event_items'>
      event_items: Many<'event_items'>
    }
    interface invoice_advances {
      /**
       * Two keys lead to invoices, so a query has to say which it means: `advance_id` for the
       * settled advance or `invoice_id` for the invoice that settles it.
       */
      advance_id: One<'invoices'>
      invoice_advances_advance_id_fkey: One<'invoices'>
      invoice_id: One<'invoices'>
      invoice_advances_invoice_id_fkey: One<'invoices'>
      organization_id: One<'organizations'>
      invoice_advances_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface invoice_buyers {
      invoices_contractor_id_invoice_buyers: Many<'invoices'>
      invoices: Many<'invoices'>
    }
    interface invoice_items {
      invoice_id: One<'invoices'>
      invoice_items_invoice_id_fkey: One<'invoices'>
      invoices: One<'invoices'>
      organization_id: One<'organizations'>
      invoice_items_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface invoice_patterns {
      invoices_pattern_id_fkey: Many<'invoices'>
      invoices: Many<'invoices'>
      recurring_invoices_pattern_id_fkey: Many<'recurring_invoices'>
      recurring_invoices: Many<'recurring_invoices'>
    }
    interface invoice_payments {
      created_by: One<'profiles'>
      invoice_payments_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      invoice_id: One<'invoices'>
      invoice_payments_invoice_id_fkey: One<'invoices'>
      invoices: One<'invoices'>
      organization_id: One<'organizations'>
      invoice_payments_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface invoices {
      /**
       * One column with two targets. Its own name leads to `contractors`; the buyer's row in
       * `invoice_buyers` has to be asked for by that name or by the constraint.
       */
      contractor_id: One<'contractors'>
      invoices_contractor_id_invoice_buyers: One<'invoice_buyers'>
      invoice_buyers: One<'invoice_buyers'>
      events_invoice_id_fkey: Many<'events'>
      /**
       * The rows in which this invoice is the advance. The next relation has those in which it
       * does the settling; mixing them up turns the question round.
       */
      invoice_advances_advance_id_fkey: Many<'invoice_advances'>
      invoice_advances_invoice_id_fkey: Many<'invoice_advances'>
      invoice_items_invoice_id_fkey: Many<'invoice_items'>
      invoice_items: Many<'invoice_items'>
      invoice_payments_invoice_id_fkey: Many<'invoice_payments'>
      invoice_payments: Many<'invoice_payments'>
      branch_id: One<'branches'>
      invoices_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      invoices_contractor_id_fkey: One<'contractors'>
      contractors: One<'contractors'>
      /**
       * Goes from a correction to the invoice that it corrects. The two names below go the other
       * way: `invoices` nested in an invoice means its corrections.
       */
      corrected_invoice_id: One<'invoices'>
      invoices_corrected_invoice_id_fkey: Many<'invoices'>
      invoices: Many<'invoices'>
      created_by: One<'profiles'>
      invoices_created_by_fkey: One<'profiles'>
      /**
       * Means the creator: `updated_by` has no relation of its own.
       */
      profiles: One<'profiles'>
      event_id: One<'events'>
      invoices_event_id_fkey: One<'events'>
      organization_id: One<'organizations'>
      invoices_organization_id_fkey: One<'organizations'>
      /**
       * Means the organization in `organization_id`; `recipient_org_id` has no relation.
       */
      organizations: One<'organizations'>
      pattern_id: One<'invoice_patterns'>
      invoices_pattern_id_fkey: One<'invoice_patterns'>
      invoice_patterns: One<'invoice_patterns'>
      pos_order_id: One<'pos_orders'>
      invoices_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
      recurring_invoice_history_invoice_id_fkey: Many<'recurring_invoice_history'>
      recurring_invoice_history: Many<'recurring_invoice_history'>
      /**
       * Invoices and recurring invoices are joined twice, by the last invoice made and by the
       * source, so both relations go by their constraint.
       */
      recurring_invoices_last_generated_invoice_id_fkey: Many<'recurring_invoices'>
      recurring_invoices_source_invoice_id_fkey: Many<'recurring_invoices'>
    }
    // `recurring_invoice_history` is not among these, as it holds no organization.
    interface organizations {
      earlier_invoice_numbers_organization_id_fkey: Many<'earlier_invoice_numbers'>
      earlier_invoice_numbers: Many<'earlier_invoice_numbers'>
      event_items_organization_id_fkey: Many<'event_items'>
      event_items: Many<'event_items'>
      events_organization_id_fkey: Many<'events'>
      events: Many<'events'>
      gone_invoice_numbers_organization_id_fkey: Many<'gone_invoice_numbers'>
      gone_invoice_numbers: Many<'gone_invoice_numbers'>
      invoice_advances_organization_id_fkey: Many<'invoice_advances'>
      invoice_advances: Many<'invoice_advances'>
      invoice_items_organization_id_fkey: Many<'invoice_items'>
      invoice_items: Many<'invoice_items'>
      invoice_payments_organization_id_fkey: Many<'invoice_payments'>
      invoice_payments: Many<'invoice_payments'>
      invoices_organization_id_fkey: Many<'invoices'>
      invoices: Many<'invoices'>
      recurring_invoices_organization_id_fkey: Many<'recurring_invoices'>
      recurring_invoices: Many<'recurring_invoices'>
    }
    interface pos_orders {
      invoices_pos_order_id_fkey: Many<'invoices'>
      invoices: Many<'invoices'>
    }
    interface profiles {
      events_created_by_fkey: Many<'events'>
      events: Many<'events'>
      invoice_payments_created_by_fkey: Many<'invoice_payments'>
      invoice_payments: Many<'invoice_payments'>
      invoices_created_by_fkey: Many<'invoices'>
      invoices: Many<'invoices'>
      recurring_invoices_created_by_fkey: Many<'recurring_invoices'>
      recurring_invoices: Many<'recurring_invoices'>
    }
    interface recurring_invoice_history {
      invoice_id: One<'invoices'>
      recurring_invoice_history_invoice_id_fkey: One<'invoices'>
      invoices: One<'invoices'>
      recurring_invoice_id: One<'recurring_invoices'>
      recurring_invoice_history_recurring_invoice_id_fkey: One<'recurring_invoices'>
      recurring_invoices: One<'recurring_invoices'>
    }
    interface recurring_invoices {
      recurring_invoice_history_recurring_invoice_id_fkey: Many<'recurring_invoice_history'>
      recurring_invoice_history: Many<'recurring_invoice_history'>
      branch_id: One<'branches'>
      recurring_invoices_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      contractor_id: One<'contractors'>
      recurring_invoices_contractor_id_fkey: One<'contractors'>
      contractors: One<'contractors'>
      created_by: One<'profiles'>
      recurring_invoices_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      last_generated_invoice_id: One<'invoices'>
      recurring_invoices_last_generated_invoice_id_fkey: One<'invoices'>
      organization_id: One<'organizations'>
      recurring_invoices_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pattern_id: One<'invoice_patterns'>
      recurring_invoices_pattern_id_fkey: One<'invoice_patterns'>
      invoice_patterns: One<'invoice_patterns'>
      source_invoice_id: One<'invoices'>
      recurring_invoices_source_invoice_id_fkey: One<'invoices'>
    }
  }
  // Functions of the backend: `result` marks one value, `rows` a list, and a `result` of null
  // means there is nothing to read. An argument with a question mark may be left out. `Shaped`
  // looks up a JSON type in `Shapes` by function and argument, as with
  // `create_invoice_atomic.p_items` in `invoiceLine.ts`.
  interface Procedures {
    add_invoice_payment: { args: { p_invoice_id: string | null; p_amount: number | null; p_method?: string | null; p_date?: string | null; p_note?: string | null; p_payment_id?: string | null }; result: null }
    /**
     * Each row is one advance, with its amounts by VAT rate in `rates`.
     */
    advances_to_settle: { args: { p_branch_id: string | null; p_contractor_id?: string | null; p_buyer_name?: string | null; p_invoice_id?: string | null }; rows: Rows<{ id: string; invoice_number: string; invoice_date: string; currency_code: string; event_id: string; amount_gross: number; rates: Shaped<'advances_to_settle.rates'> }> }
    /**
     * Takes the invoice and its lines in one call and gives back the new id together with the
     * number, so the number need not be known beforehand.
     */
    create_invoice_atomic: { args: { p_pattern_id: string | null; p_invoice_data: Shaped<'create_invoice_atomic.p_invoice_data'> | null; p_items: Shaped<'create_invoice_atomic.p_items'> | null; p_created_by: string | null }; result: Shaped<'create_invoice_atomic'> }
    delete_invoice_payment: { args: { p_payment_id: string | null }; result: null }
    /**
     * Comes as rows, so be ready for an empty list.
     */
    final_invoice_to_correct: { args: { p_invoice_id: string | null }; rows: Rows<{ id: string; invoice_number: string; missing: number }> }
    generate_next_invoice_number: { args: { p_pattern_id: string | null }; result: string }
    /**
     * The total count is repeated in every row. A page without rows therefore brings no count,
     * which a pager has to allow for. Statuses and types are plain strings here, wider than the
     * unions of the table.
     */
    get_organization_invoices_paginated: { args: { p_organization_id: string | null; p_limit?: number | null; p_offset?: number | null; p_branch_ids?: string[] | null; p_created_by?: string | null; p_search_query?: string | null; p_invoice_type?: string | null; p_date_from?: string | null }; rows: Rows<{ invoice_id: string; organization_id: string; branch_id: string; branch_name: string; contractor_id: string | null; contractor_name: string | null; invoice_number: string; invoice_date: string; due_date: string | null; sale_date: string | null; currency_code: string; amount_net: number; amount_vat: number; amount_gross: number; deposit_amount: number; amount_credited: number; amount_paid: number; amount_remaining: number; payment_status: string; payment_method: string | null; notes: string | null; created_by: string | null; creator_name: string | null; created_at: string; updated_by: string | null; updater_name: string | null; updated_at: string; ksef_status: string; ksef_reference_number: string | null; invoice_type: string; corrected_invoice_id: string | null; corrected_ksef_number: string | null; correction_reason: string | null; total_count: number }> }
    invoice_numbering: { args: { p_branch_id: string | null; p_adds_usual?: boolean | null }; rows: Rows<{ id: string; invoice_type: string; name: string; is_default: boolean; next_number: string }> }
    invoice_to_correct: { args: { p_invoice_id: string | null }; result: Shaped<'invoice_to_correct'> }
    /**
     * Takes the full new list of lines, not just the changed ones, and can carry changes to the
     * invoice itself in the same call.
     */
    replace_invoice_items: { args: { p_invoice_id: string | null; p_items: Shaped<'replace_invoice_items.p_items'> | null; p_changes?: Shaped<'replace_invoice_items.p_changes'> | null }; result: null }
    save_event: { args: { p_event: Shaped<'save_event.p_event'> | null; p_items: Shaped<'save_event.p_items'> | null }; result: null }
  }
}
