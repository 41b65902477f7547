// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Types only, with nothing left of them at runtime. The block is merged into the schema module, as
 * is the one in usePriceChanges, so that tables, relations and procedures declared in several
 * places end up in the same interfaces. The empty export above makes the file a module; without it
 * this would declare the schema module instead of adding to it.
 */
declare module '@/core/client/schema' {
  // In each entry row is what a read gives, and filled names the columns that get a value when an
  // insert leaves them out. The names under closed are the columns a caller may not write, apart
  // for adding and changing: string takes in every column, never takes in none.
  interface Tables {
    /**
     * Closed for adding and changing alike, so this is a source to read from. Issuing an invoice
     * and marking it as paid have procedures of their own further down.
     */
    b2b_invoices: {
      row: {
        id: string
        issuer_org_id: string | null
        recipient_org_id: string | null
        issuer_name: string | null
        invoice_number: string
        /**
         * Dates and times are typed as strings throughout these rows, so they need parsing before
         * any arithmetic.
         */
        invoice_date: string
        due_date: string | null
        /**
         * The amounts may be null, which is not the same as 0; a sum has to decide what to do with
         * such a row.
         */
        net_amount: number | null
        vat_amount: number | null
        gross_amount: number | null
        paid_amount: number | null
        remaining_amount: number | null
        payment_status: string
        created_at: string
        bank_account: string | null
        order_id: string | null
        left_to_pay: number | null
        /**
         * Has three values: null is neither true nor false, so a plain truth test would mix "does
         * not fit" with "not known".
         */
        fits_orders: boolean | null
      }
      secret: unknown
      filled: never
      closed: { add: string; change: string }
      relations: Relations.b2b_invoices
    }
    /**
     * Ties a branch to a price list. Rows can be added but their columns not changed, so giving a
     * branch another list takes a new row.
     */
    b2b_price_list_branch_assignments: {
      row: {
        id: string
        price_list_group_id: string
        organization_id: string
        branch_id: string
      }
      secret: unknown
      filled: 'id' | 'organization_id'
      closed: { add: never; change: string }
      relations: Relations.b2b_price_list_branch_assignments
    }
    /**
     * A named price list that one organization keeps for one partner. Prices, discounts and branch
     * assignments point to it through price_list_group_id.
     */
    b2b_price_list_groups: {
      row: {
        id: string
        organization_id: string
        partner_org_id: string
        name: string
        is_active: boolean
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'is_active' | 'created_at' | 'updated_at'
      closed: { add: never; change: never }
      relations: Relations.b2b_price_list_groups
    }
    /**
     * The log of what was altered in an order. It is closed to direct writes, and item_id may be
     * null, so an entry need not belong to a line.
     */
    inter_org_order_changes: {
      row: {
        id: string
        order_id: string
        item_id: string | null
        field_name: string
        /**
         * Old and new values are text whatever the field was, so a quantity has to be turned back
         * into a number before it is compared.
         */
        old_value: string | null
        new_value: string | null
        change_note: string | null
        changed_by: string | null
        changed_by_org_id: string
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.inter_org_order_changes
    }
    /**
     * A proposed correction of an order. New rows get their status and time of proposal by
     * themselves, and the columns about the decision may be null. The buyer's answer goes through
     * buyer_accept_correction or buyer_reject_correction, since the table itself is closed.
     */
    inter_org_order_corrections: {
      row: {
        id: string
        order_id: string
        status: "pending" | "accepted" | "disputed"
        reason: string | null
        /**
         * The column's shape is looked up by this name in the Shapes interface, the way
         * fill_partner_prices is. Renaming the table or column changes the name to declare there.
         */
        items: Shaped<'inter_org_order_corrections.items'>
        proposed_at: string
        decided_by: string | null
        decided_at: string | null
        decision_reason: string | null
      }
      secret: unknown
      filled: 'id' | 'status' | 'proposed_at'
      closed: { add: string; change: string }
      relations: Relations.inter_org_order_corrections
    }
    /**
     * The lines of an order. Name, unit, price and VAT rate stand on the line itself, so it can be
     * shown without reading the product.
     */
    inter_org_order_items: {
      row: {
        id: string
        order_id: string
        /**
         * Seller and buyer each have their own product for the same line, and either id may be
         * null.
         */
        seller_product_id: string | null
        buyer_product_id: string | null
        product_name: string
        unit: string
        ordered_quantity: number
        /**
         * Only the ordered quantity is sure to be there. Null for shipped or received means that
         * no figure is given, while 0 is a figure; falling back with || would treat them alike, ??
         * does not.
         */
        shipped_quantity: number | null
        received_quantity: number | null
        unit_price: number | null
        total_value: number | null
        vat_rate: number | null
        package_size: number | null
        is_packed: boolean
        notes: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'is_packed' | 'created_at'
      /**
       * Names each column except is_packed, which is thus the one that can be changed directly.
       * Quantities and prices change through the order procedures.
       */
      closed: { add: string; change: 'id' | 'order_id' | 'seller_product_id' | 'buyer_product_id' | 'product_name' | 'unit' | 'ordered_quantity' | 'shipped_quantity' | 'received_quantity' | 'unit_price' | 'total_value' | 'vat_rate' | 'package_size' | 'notes' | 'created_at' }
      relations: Relations.inter_org_order_items
    }
    /**
     * Holds until when a user has read the messages of an order. There is no id column; order and
     * user together say which row is meant.
     */
    inter_org_order_message_reads: {
      row: {
        order_id: string
        user_id: string
        last_read_at: string
      }
      secret: unknown
      /**
       * With user_id and last_read_at filled in, order_id is all that an insert has to give.
       */
      filled: 'user_id' | 'last_read_at'
      closed: { add: never; change: never }
      relations: Relations.inter_org_order_message_reads
    }
    inter_org_order_messages: {
      row: {
        id: string
        order_id: string
        sender_user_id: string | null
        sender_org_id: string
        message: string
        created_at: string
        sender_name: string | null
      }
      secret: unknown
      filled: 'id' | 'created_at'
      /**
       * The sender's name comes with a read but cannot be sent along with a new message. Once
       * added, a message cannot be changed.
       */
      closed: { add: 'sender_name'; change: string }
      relations: Relations.inter_org_order_messages
    }
    /**
     * The last number given out, by seller and year. It is closed to direct writes, so callers
     * cannot move the count themselves.
     */
    inter_org_order_numbers: {
      row: {
        seller_org_id: string
        year: number
        last_number: number
      }
      secret: unknown
      filled: never
      closed: { add: string; change: string }
      relations: Relations.inter_org_order_numbers
    }
    /**
     * The head of an order between two companies, or between branches of one. No column can be
     * written directly: saving, changing, shipping, receiving and moving to another status each
     * have a procedure below.
     */
    inter_org_orders: {
      row: {
        id: string
        order_number: string
        order_type: "purchase_order" | "delivery_note"
        seller_org_id: string
        buyer_org_id: string
        /**
         * OrderState has records keyed by this union. A new status therefore fails to compile
         * until it has both a text and an icon there.
         */
        status: "draft" | "sent" | "confirmed" | "shipped" | "delivered" | "completed" | "cancelled"
        total_value: number | null
        expected_delivery_date: string | null
        delivery_branch_id: string | null
        /**
         * The branch's name, legal name, NIP and address come with the order, so showing them
         * takes no second read of the branch.
         */
        delivery_branch_name: string | null
        delivery_branch_legal_name: string | null
        delivery_branch_nip: string | null
        delivery_branch_address: string | null
        source_branch_id: string | null
        source_branch_name: string | null
        notes: string | null
        sales_invoice_id: string | null
        confirmed_by: string | null
        confirmed_at: string | null
        shipped_at: string | null
        delivered_at: string | null
        completed_at: string | null
        created_by: string | null
        created_at: string
        updated_at: string
        arrived_on: string | null
        sent_at: string | null
        seller_name: string | null
        buyer_name: string | null
        between_companies: boolean
      }
      secret: unknown
      filled: 'id' | 'status' | 'total_value' | 'created_at' | 'updated_at' | 'between_companies'
      closed: { add: string; change: string }
      relations: Relations.inter_org_orders
    }
    /**
     * One row serves both companies, and which side is "ours" depends on who asked; partnerOf in
     * usePartners works that out. The same organization on both sides means orders among its own
     * branches.
     */
    organization_partnerships: {
      row: {
        id: string
        requester_org_id: string
        target_org_id: string
        requester_name: string | null
        target_name: string | null
        status: "pending" | "accepted"
        /**
         * The branch that the requesting side sends goods from. That of the other side is
         * target_source_branch_id, so reading the wrong one shows the partner's branch as one's
         * own.
         */
        default_source_branch_id: string | null
        created_by: string | null
        created_at: string
        updated_at: string
        target_source_branch_id: string | null
      }
      secret: unknown
      filled: 'id' | 'status' | 'created_at' | 'updated_at'
      /**
       * Status is left open to change, so an invitation can be accepted by an update. The two
       * companies and both source branches are not; set_default_source_branch is the procedure for
       * the branch.
       */
      closed: { add: 'requester_name' | 'target_name' | 'default_source_branch_id' | 'target_source_branch_id'; change: 'requester_org_id' | 'target_org_id' | 'requester_name' | 'target_name' | 'default_source_branch_id' | 'created_by' | 'target_source_branch_id' }
      relations: Relations.organization_partnerships
    }
    /**
     * A discount for a partner, on one list or, with price_list_group_id null, not bound to a
     * list.
     */
    partner_discount_settings: {
      row: {
        id: string
        organization_id: string
        partner_org_id: string
        price_list_group_id: string | null
        discount_type: "overall" | "category"
        /**
         * useDiscounts tells the overall discount from the others by null here and does not read
         * discount_type, so the two columns have to agree.
         */
        category_id: string | null
        discount_percent: number
        is_active: boolean
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'is_active' | 'created_at' | 'updated_at'
      closed: { add: never; change: never }
      relations: Relations.partner_discount_settings
    }
    /**
     * The price of one product for one partner. Its columns are open to adding and changing, which
     * is why usePriceChanges can update a row without a procedure.
     */
    partner_price_lists: {
      row: {
        id: string
        organization_id: string
        partner_org_id: string
        price_list_group_id: string | null
        product_id: string
        base_price_net: number | null
        unit_price: number | null
        discount_percent: number
        is_custom_price: boolean
        package_size: number | null
        is_active: boolean
        created_at: string
        updated_at: string
      }
      secret: unknown
      /**
       * Base and unit price may be null and are still filled in when left out. An insert has to
       * give only organization_id, partner_org_id and product_id; the list and the package size
       * may be null.
       */
      filled: 'id' | 'base_price_net' | 'unit_price' | 'discount_percent' | 'is_custom_price' | 'is_active' | 'created_at' | 'updated_at'
      closed: { add: never; change: never }
      relations: Relations.partner_price_lists
    }
    /**
     * Products as a partner gets to see them, for reading only. The category's name and place in
     * the order are columns here, so fetchPrices needs no further join to sort by category.
     */
    partner_products: {
      row: {
        id: string
        organization_id: string
        name: string
        unit: string
        sku: string | null
        is_active: boolean
        current_quantity: number
        vat_rate: number | null
        category_id: string | null
        category_name: string | null
        category_sort_order: number | null
      }
      secret: unknown
      filled: never
      closed: { add: string; change: string }
      relations: Relations.partner_products
    }
  }
  // What a nested select can reach from each table: One leads to a single row, Many to a list. The
  // same relation can stand under several keys: its column, its constraint and the table it leads
  // to. The bare table name is there only while a single relation leads to that table.
  namespace Relations {
    interface b2b_invoices {
      inter_org_orders_sales_invoice_id_b2b_invoices: Many<'inter_org_orders'>
      inter_org_orders: Many<'inter_org_orders'>
    }
    interface b2b_price_list_branch_assignments {
      /**
       * One column leads to two tables. The column's name gives branches; for partner_branches the
       * table name or the longer key has to be used.
       */
      branch_id: One<'branches'>
      b2b_price_list_branch_assignments_branch_id_partner_branches: One<'partner_branches'>
      partner_branches: One<'partner_branches'>
      b2b_price_list_branch_assignments_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      b2b_price_list_branch_assignments_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      price_list_group_id: One<'b2b_price_list_groups'>
      b2b_price_list_branch_assignments_price_list_group_id_fkey: One<'b2b_price_list_groups'>
      b2b_price_list_groups: One<'b2b_price_list_groups'>
    }
    interface b2b_price_list_groups {
      b2b_price_list_branch_assignments_price_list_group_id_fkey: Many<'b2b_price_list_branch_assignments'>
      b2b_price_list_branch_assignments: Many<'b2b_price_list_branch_assignments'>
      /**
       * Both the owner and the partner are organizations, so there is no plain organizations key
       * here. A select has to say which one it wants by column or constraint.
       */
      organization_id: One<'organizations'>
      b2b_price_list_groups_organization_id_fkey: One<'organizations'>
      partner_org_id: One<'organizations'>
      b2b_price_list_groups_partner_org_id_fkey: One<'organizations'>
      partner_discount_settings_price_list_group_id_fkey: Many<'partner_discount_settings'>
      partner_discount_settings: Many<'partner_discount_settings'>
      partner_price_lists_price_list_group_id_fkey: Many<'partner_price_lists'>
      partner_price_lists: Many<'partner_price_lists'>
    }
    // Only the relations that come from the tables of this file. The interface merges with other
    // declarations of the same name, so the list need not be complete.
    interface branches {
      b2b_price_list_branch_assignments_branch_id_fkey: Many<'b2b_price_list_branch_assignments'>
      b2b_price_list_branch_assignments: Many<'b2b_price_list_branch_assignments'>
      inter_org_orders_delivery_branch_id_fkey: Many<'inter_org_orders'>
      inter_org_orders_source_branch_id_fkey: Many<'inter_org_orders'>
      organization_partnerships_default_source_branch_id_fkey: Many<'organization_partnerships'>
      organization_partnerships_target_source_branch_id_fkey: Many<'organization_partnerships'>
    }
    interface inter_org_order_changes {
      item_id: One<'inter_org_order_items'>
      inter_org_order_changes_item_id_fkey: One<'inter_org_order_items'>
      inter_org_order_items: One<'inter_org_order_items'>
      order_id: One<'inter_org_orders'>
      inter_org_order_changes_order_id_fkey: One<'inter_org_orders'>
      inter_org_orders: One<'inter_org_orders'>
    }
    interface inter_org_order_corrections {
      decided_by: One<'profiles'>
      inter_org_order_corrections_decided_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      order_id: One<'inter_org_orders'>
      inter_org_order_corrections_order_id_fkey: One<'inter_org_orders'>
      inter_org_orders: One<'inter_org_orders'>
    }
    interface inter_org_order_items {
      /**
       * The seller's product can be read from inventory_products or partner_products, the buyer's
       * only from inventory_products. That makes partner_products clear by itself, while
       * inventory_products needs the column or constraint named.
       */
      seller_product_id: One<'inventory_products'>
      inter_org_order_items_seller_product_id_partner_products: One<'partner_products'>
      partner_products: One<'partner_products'>
      inter_org_order_changes_item_id_fkey: Many<'inter_org_order_changes'>
      inter_org_order_changes: Many<'inter_org_order_changes'>
      buyer_product_id: One<'inventory_products'>
      inter_org_order_items_buyer_product_id_fkey: One<'inventory_products'>
      order_id: One<'inter_org_orders'>
      inter_org_order_items_order_id_fkey: One<'inter_org_orders'>
      inter_org_orders: One<'inter_org_orders'>
      inter_org_order_items_seller_product_id_fkey: One<'inventory_products'>
    }
    interface inter_org_order_message_reads {
      order_id: One<'inter_org_orders'>
      inter_org_order_message_reads_order_id_fkey: One<'inter_org_orders'>
      inter_org_orders: One<'inter_org_orders'>
      user_id: One<'profiles'>
      inter_org_order_message_reads_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface inter_org_order_messages {
      order_id: One<'inter_org_orders'>
      inter_org_order_messages_order_id_fkey: One<'inter_org_orders'>
      inter_org_orders: One<'inter_org_orders'>
      sender_user_id: One<'profiles'>
      inter_org_order_messages_sender_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface inter_org_order_numbers {
      seller_org_id: One<'organizations'>
      inter_org_order_numbers_seller_org_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface inter_org_orders {
      /**
       * The column's name leads to invoices. The narrower b2b_invoices is reached by its own name,
       * although the same id joins both.
       */
      sales_invoice_id: One<'invoices'>
      inter_org_orders_sales_invoice_id_b2b_invoices: One<'b2b_invoices'>
      b2b_invoices: One<'b2b_invoices'>
      delivery_branch_id: One<'branches'>
      inter_org_orders_delivery_branch_id_partner_branches: One<'partner_branches'>
      source_branch_id: One<'branches'>
      inter_org_orders_source_branch_id_partner_branches: One<'partner_branches'>
      inter_org_order_changes_order_id_fkey: Many<'inter_org_order_changes'>
      inter_org_order_changes: Many<'inter_org_order_changes'>
      inter_org_order_corrections_order_id_fkey: Many<'inter_org_order_corrections'>
      inter_org_order_corrections: Many<'inter_org_order_corrections'>
      inter_org_order_items_order_id_fkey: Many<'inter_org_order_items'>
      inter_org_order_items: Many<'inter_org_order_items'>
      inter_org_order_message_reads_order_id_fkey: Many<'inter_org_order_message_reads'>
      inter_org_order_message_reads: Many<'inter_org_order_message_reads'>
      inter_org_order_messages_order_id_fkey: Many<'inter_org_order_messages'>
      inter_org_order_messages: Many<'inter_org_order_messages'>
      /**
       * Delivery and source branch lead to the same two tables, so neither branches nor
       * partner_branches appears as a bare key in this interface.
       */
      inter_org_orders_delivery_branch_id_fkey: One<'branches'>
      inter_org_orders_sales_invoice_id_fkey: One<'invoices'>
      invoices: One<'invoices'>
      inter_org_orders_source_branch_id_fkey: One<'branches'>
    }
    interface inventory_categories {
      partner_discount_settings_category_id_fkey: Many<'partner_discount_settings'>
      partner_discount_settings: Many<'partner_discount_settings'>
    }
    interface inventory_products {
      inter_org_order_items_buyer_product_id_fkey: Many<'inter_org_order_items'>
      inter_org_order_items_seller_product_id_fkey: Many<'inter_org_order_items'>
      partner_price_lists_product_id_fkey: Many<'partner_price_lists'>
      partner_price_lists: Many<'partner_price_lists'>
    }
    interface invoices {
      inter_org_orders_sales_invoice_id_fkey: Many<'inter_org_orders'>
      inter_org_orders: Many<'inter_org_orders'>
    }
    // Requester and target both lead to organizations and both source branches to branches, so
    // each of the four is named by its column or constraint.
    interface organization_partnerships {
      default_source_branch_id: One<'branches'>
      organization_partnerships_default_source_branch_id_fkey: One<'branches'>
      requester_org_id: One<'organizations'>
      organization_partnerships_requester_org_id_fkey: One<'organizations'>
      target_org_id: One<'organizations'>
      organization_partnerships_target_org_id_fkey: One<'organizations'>
      target_source_branch_id: One<'branches'>
      organization_partnerships_target_source_branch_id_fkey: One<'branches'>
    }
    // Tables that point here twice, such as partner_price_lists with seller and buyer, appear
    // under their constraints only. Those that point here once also have their bare name.
    interface organizations {
      b2b_price_list_branch_assignments_organization_id_fkey: Many<'b2b_price_list_branch_assignments'>
      b2b_price_list_branch_assignments: Many<'b2b_price_list_branch_assignments'>
      b2b_price_list_groups_organization_id_fkey: Many<'b2b_price_list_groups'>
      b2b_price_list_groups_partner_org_id_fkey: Many<'b2b_price_list_groups'>
      inter_org_order_numbers_seller_org_id_fkey: Many<'inter_org_order_numbers'>
      inter_org_order_numbers: Many<'inter_org_order_numbers'>
      organization_partnerships_requester_org_id_fkey: Many<'organization_partnerships'>
      organization_partnerships_target_org_id_fkey: Many<'organization_partnerships'>
      partner_discount_settings_organization_id_fkey: Many<'partner_discount_settings'>
      partner_discount_settings_partner_org_id_fkey: Many<'partner_discount_settings'>
      partner_price_lists_organization_id_fkey: Many<'partner_price_lists'>
      partner_price_lists_partner_org_id_fkey: Many<'partner_price_lists'>
    }
    interface partner_branches {
      b2b_price_list_branch_assignments_branch_id_partner_branches: Many<'b2b_price_list_branch_assignments'>
      b2b_price_list_branch_assignments: Many<'b2b_price_list_branch_assignments'>
      inter_org_orders_delivery_branch_id_partner_branches: Many<'inter_org_orders'>
      inter_org_orders_source_branch_id_partner_branches: Many<'inter_org_orders'>
    }
    interface partner_discount_settings {
      category_id: One<'inventory_categories'>
      partner_discount_settings_category_id_fkey: One<'inventory_categories'>
      inventory_categories: One<'inventory_categories'>
      organization_id: One<'organizations'>
      partner_discount_settings_organization_id_fkey: One<'organizations'>
      partner_org_id: One<'organizations'>
      partner_discount_settings_partner_org_id_fkey: One<'organizations'>
      price_list_group_id: One<'b2b_price_list_groups'>
      partner_discount_settings_price_list_group_id_fkey: One<'b2b_price_list_groups'>
      b2b_price_list_groups: One<'b2b_price_list_groups'>
    }
    // fetchPrices takes the product's name and unit through partner_products here. The column
    // product_id itself leads to inventory_products instead.
    interface partner_price_lists {
      product_id: One<'inventory_products'>
      partner_price_lists_product_id_partner_products: One<'partner_products'>
      partner_products: One<'partner_products'>
      organization_id: One<'organizations'>
      partner_price_lists_organization_id_fkey: One<'organizations'>
      partner_org_id: One<'organizations'>
      partner_price_lists_partner_org_id_fkey: One<'organizations'>
      price_list_group_id: One<'b2b_price_list_groups'>
      partner_price_lists_price_list_group_id_fkey: One<'b2b_price_list_groups'>
      b2b_price_list_groups: One<'b2b_price_list_groups'>
      partner_price_lists_product_id_fkey: One<'inventory_products'>
      inventory_products: One<'inventory_products'>
    }
    interface partner_products {
      partner_price_lists_product_id_partner_products: Many<'partner_price_lists'>
      partner_price_lists: Many<'partner_price_lists'>
      inter_org_order_items_seller_product_id_partner_products: Many<'inter_org_order_items'>
      inter_org_order_items: Many<'inter_org_order_items'>
    }
    interface profiles {
      inter_org_order_corrections_decided_by_fkey: Many<'inter_org_order_corrections'>
      inter_org_order_corrections: Many<'inter_org_order_corrections'>
      inter_org_order_message_reads_user_id_fkey: Many<'inter_org_order_message_reads'>
      inter_org_order_message_reads: Many<'inter_org_order_message_reads'>
      inter_org_order_messages_sender_user_id_fkey: Many<'inter_org_order_messages'>
      inter_org_order_messages: Many<'inter_org_order_messages'>
    }
  }
  // An argument with ? may be left out; the others have to be passed, though their types let null
  // through, so the compiler does not catch a missing id. A procedure with result gives one value,
  // one with rows gives a set of rows.
  interface Procedures {
    /**
     * The number is how many prices were added. For a single product usePriceChanges reads 0 as
     * "already on the list".
     */
    add_partner_prices: { args: { p_organization_id: string | null; p_partner_org_id: string | null; p_items: Shaped<'add_partner_prices.p_items'> | null; p_price_list_group_id?: string | null }; result: number }
    buyer_accept_correction: { args: { p_correction_id: string | null }; result: Shaped<'buyer_accept_correction'> }
    buyer_reject_correction: { args: { p_correction_id: string | null; p_reason?: string | null }; result: null }
    change_inter_org_order: { args: { p_order_id: string | null; p_items: Shaped<'change_inter_org_order.p_items'> | null; p_reason?: string | null }; result: string }
    create_b2b_sales_invoice: { args: { p_order_ids: string[] | null; p_contractor_id: string | null; p_branch_id: string | null; p_pattern_id: string | null; p_invoice_number?: string | null; p_invoice_date?: string | null; p_sale_date?: string | null; p_due_date?: string | null; p_payment_method?: string | null; p_notes?: string | null }; result: Shaped<'create_b2b_sales_invoice'> }
    /**
     * Returns orders with their number and both companies, so the caller can name them or tell the
     * other side.
     */
    end_partnership: { args: { p_partnership_id: string | null }; rows: Rows<{ order_id: string; order_number: string; seller_org_id: string; buyer_org_id: string }> }
    fill_partner_prices: { args: { p_organization_id: string | null; p_partner_org_id: string | null; p_price_list_group_id?: string | null; p_branch_id?: string | null; p_without_price?: boolean | null }; result: Shaped<'fill_partner_prices'> }
    find_or_create_b2b_contractor: { args: { p_org_id: string | null; p_linked_org_id: string | null; p_company_name: string | null; p_nip: string | null; p_address?: string | null }; result: string }
    get_b2b_auto_receipt_warnings: { args: { p_org_id: string | null }; rows: Rows<{ branch_id: string; branch_name: string; unmapped_count: number; total_count: number }> }
    get_b2b_delivery_branches: { args: { p_org_id: string | null }; rows: Rows<{ branch_id: string; branch_name: string }> }
    get_b2b_order_companies: { args: { p_order_id: string | null }; result: Shaped<'get_b2b_order_companies'> }
    /**
     * The daily use and the two counts of days may be null, so a suggested quantity can come
     * without the figures that would explain it.
     */
    get_b2b_order_suggestions: { args: { p_seller_org_id: string | null; p_buyer_org_id: string | null; p_branch_id?: string | null; p_delivery_date?: string | null }; rows: Rows<{ seller_product_id: string; suggested_quantity: number; buyer_current_stock: number; avg_daily_consumption: number | null; stock_lasts_days: number | null; days_to_cover: number | null; avg_stock_after_receipt: number; order_count: number }> }
    get_b2b_unread_messages: { args: { p_org_id: string | null }; rows: Rows<{ order_id: string; unread_count: number; has_seller_changes: boolean }> }
    mark_b2b_invoice_paid: { args: { p_invoice_id: string | null }; result: null }
    preview_b2b_sales_invoice: { args: { p_order_ids: string[] | null }; result: Shaped<'preview_b2b_sales_invoice'> }
    process_inter_org_receipt: { args: { p_order_id: string | null; p_items: Shaped<'process_inter_org_receipt.p_items'> | null; p_mappings?: Shaped<'process_inter_org_receipt.p_mappings'> | null }; result: null }
    /**
     * Items and source branch may both be left out here, unlike process_inter_org_receipt, where
     * items have to be passed.
     */
    process_inter_org_shipment: { args: { p_order_id: string | null; p_items?: Shaped<'process_inter_org_shipment.p_items'> | null; p_source_branch_id?: string | null }; result: string }
    reset_partner_price: { args: { p_price_id: string | null; p_price_list_group_id?: string | null }; result: null }
    /**
     * Null is a regular answer. Passed on as the listId of usePrices it would drop the filter and
     * bring the prices of all lists.
     */
    resolve_price_list_group: { args: { p_seller_org_id: string | null; p_buyer_org_id: string | null; p_buyer_branch_id: string | null }; result: string | null }
    /**
     * The order type is a plain string here, while the row allows just two values, so a misspelt
     * one gets past the compiler. The result carries the lines whose price has changed since the
     * buyer saw it.
     */
    save_inter_org_order: { args: { p_order_id: string | null; p_order_type: string | null; p_seller_org_id: string | null; p_buyer_org_id: string | null; p_items: Shaped<'save_inter_org_order.p_items'> | null; p_delivery_branch_id?: string | null; p_expected_delivery_date?: string | null; p_notes?: string | null; p_send?: boolean | null; p_source_branch_id?: string | null }; result: Shaped<'save_inter_org_order'> }
    search_organizations_for_partnership: { args: { p_search_text: string | null; p_requesting_org_id: string | null }; rows: Rows<{ org_id: string; org_name: string; org_city: string }> }
    set_default_source_branch: { args: { p_seller_org_id: string | null; p_buyer_org_id: string | null; p_branch_id: string | null }; result: null }
    /**
     * The status is a plain string too, wider than the union in the row. The result has its own
     * list of repriced lines, so a caller should look at that as well as at the status.
     */
    set_inter_org_order_status: { args: { p_order_id: string | null; p_status: string | null }; result: Shaped<'set_inter_org_order_status'> }
    /**
     * usePriceChanges sends null as the percentage to take a discount away, and null as the
     * category for the discount on everything.
     */
    set_partner_discount: { args: { p_organization_id: string | null; p_partner_org_id: string | null; p_discount_percent?: number | null; p_category_id?: string | null; p_price_list_group_id?: string | null }; result: number }
  }
}
