// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Augments the client's schema module: TypeScript merges these members into its Tables, Relations
 * and Procedures. The empty export above makes this a module, without which the block would
 * declare that module anew instead of extending it. Nothing here exists at run time, so a wrong
 * type shows up only as wrong data.
 */
declare module '@/core/client/schema' {
  interface Tables {
    /**
     * Table entries share one layout. In row, null marks a column that can be empty. The columns
     * in filled are never null in row and yet can be left out of an insert, as addStockProduct
     * does with id and created_at. The part called closed names columns separately for adding and
     * for changing, and relations points to the links further down.
     */
    inventory_categories: {
      row: {
        id: string
        organization_id: string
        /**
         * A category has to have a branch, while a product's branch_id and category_id can both be
         * null. Code that groups products by category must expect some without one.
         */
        branch_id: string
        name: string
        description: string | null
        color: string
        sort_order: number
        is_active: boolean
        /**
         * Times are typed as strings, here and in the other tables, so they need parsing before
         * any date arithmetic.
         */
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'color' | 'sort_order' | 'is_active' | 'created_at' | 'updated_at'
      /**
       * The type never is the empty union, so no column is closed here. Its opposite is string, as
       * in the count items and the movements, which takes in every column name.
       */
      closed: { add: never; change: never }
      relations: Relations.inventory_categories
    }
    inventory_count_items: {
      row: {
        id: string
        count_id: string
        organization_id: string
        /**
         * Can be null, unlike product_id in inventory_movements and inventory_price_history, so a
         * lookup by it must allow for a count item without a product.
         */
        product_id: string | null
        system_quantity: number
        /**
         * Null and 0 differ: 0 is a count that found nothing, null is no count at all. Test
         * against null and not for truth, or a counted 0 passes for an item still to be counted.
         */
        counted_quantity: number | null
        difference: number | null
        counted_by: string | null
        counted_at: string | null
        created_at: string
        updated_at: string
      }
      secret: unknown
      /**
       * Among these tables, only here is organization_id in filled; the others that have the
       * column expect it with an insert.
       */
      filled: 'id' | 'organization_id' | 'created_at' | 'updated_at'
      /**
       * Covers every column for adding and changing alike. Work on items goes through procedures
       * instead, such as populate_inventory_count_items with a count's id and
       * save_counted_quantity with an item's.
       */
      closed: { add: string; change: string }
      relations: Relations.inventory_count_items
    }
    inventory_counts: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        name: string | null
        notes: string | null
        /**
         * An array of ids has no foreign key behind it: Relations.inventory_counts has no link to
         * inventory_categories, so names of these categories need a query of their own. Null and
         * an empty array are separate values.
         */
        category_ids: string[] | null
        /**
         * The union lets the compiler reject any other word and check a switch for completeness,
         * so a new status should surface wherever such a switch stands.
         */
        status: "draft" | "in_progress" | "completed" | "applied" | "cancelled"
        /**
         * The shape is looked up by table and column written as text, so renaming either must be
         * followed where that key is defined.
         */
        b2b_pending_deliveries: Shaped<'inventory_counts.b2b_pending_deliveries'> | null
        created_by: string | null
        created_at: string
        completed_at: string | null
        completed_by: string | null
        applied_at: string | null
        applied_by: string | null
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'status' | 'created_at' | 'updated_at'
      /**
       * For changing, this leaves out only name, notes, b2b_pending_deliveries and updated_at.
       * Status and its times and people are closed, so a count moves on through procedures such as
       * finish_inventory_count and apply_inventory_count, not through an update.
       */
      closed: { add: string; change: 'id' | 'organization_id' | 'branch_id' | 'category_ids' | 'status' | 'created_by' | 'created_at' | 'completed_at' | 'completed_by' | 'applied_at' | 'applied_by' }
      relations: Relations.inventory_counts
    }
    inventory_movements: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        product_id: string
        movement_type: "receipt" | "issue"
        quantity: number
        /**
         * The level before and after stands on the movement itself and is never null, so a history
         * can show levels without adding up earlier movements.
         */
        quantity_before: number
        quantity_after: number
        unit_price: number | null
        total_value: number | null
        revenue: number | null
        contractor_id: string | null
        reason: string | null
        /**
         * Tells what kind of record reference_id belongs to, and both can be null. The kind
         * varies, so reference_id has no link in Relations.inventory_movements and must be read
         * together with this column.
         */
        reference_type: "pos_order" | "inter_org_order" | "inventory_count" | null
        reference_id: string | null
        invoice_number: string | null
        document_number: string | null
        batch_id: string | null
        movement_date: string
        notes: string | null
        created_by: string | null
        created_at: string
        /**
         * Separate from movement_date and created_at, and all three are filled when not given.
         * Choose deliberately which one to sort or filter by, as they need not agree.
         */
        happened_at: string
        delivery_id: string | null
        opens_delivery: boolean
      }
      secret: unknown
      filled: 'id' | 'movement_date' | 'created_at' | 'happened_at' | 'opens_delivery'
      /**
       * No column can be added or changed directly. Movements are written with
       * record_warehouse_movement and receive_stock, and altered with update_warehouse_movement
       * and delete_warehouse_movement.
       */
      closed: { add: string; change: string }
      relations: Relations.inventory_movements
    }
    inventory_price_history: {
      row: {
        id: string
        product_id: string
        organization_id: string
        contractor_id: string | null
        price: number
        quantity: number
        /**
         * Can be null although price and quantity cannot, so code that compares prices per unit
         * has to handle entries without one.
         */
        unit_price: number | null
        purchase_date: string
        invoice_number: string | null
        notes: string | null
        created_by: string | null
        created_at: string
        /**
         * Null for an entry that no movement stands behind, so joining through movements drops
         * such entries from a price history.
         */
        movement_id: string | null
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.inventory_price_history
    }
    inventory_products: {
      row: {
        id: string
        organization_id: string
        /**
         * Null for a product of the organisation as a whole, which is what useSaveWarehouseProduct
         * stores for an empty branch. SQL equality never holds for null, so a filter with eq on a
         * branch leaves these products out.
         */
        branch_id: string | null
        category_id: string | null
        name: string
        sku: string | null
        barcode: string | null
        unit: string
        is_active: boolean
        current_quantity: number
        /**
         * Null is no minimum at all and not a minimum of 0, so check for null before comparing it
         * with current_quantity, which always has a number.
         */
        min_quantity: number | null
        max_quantity: number | null
        default_contractor_id: string | null
        /**
         * For a line that is sold, lineOf takes the first of sell_price_net, last_purchase_price
         * and average_purchase_price that is neither null nor 0. With null, 4 and 3.5 the line
         * costs 4; with all three null it costs 0.
         */
        last_purchase_price: number | null
        average_purchase_price: number | null
        purchase_price_gross: number | null
        purchase_vat_rate: number | null
        sell_price_net: number | null
        sell_price_gross: number | null
        /**
         * A number here but a code on a document's line: codeOf makes 8 into '8', 0 into '0 KR'
         * and null into '23'. Null therefore does not mean free of VAT.
         */
        vat_rate: number | null
        notes: string | null
        created_by: string | null
        created_at: string
        updated_at: string
        stock_set_at: string | null
        search_text: string
      }
      secret: unknown
      filled: 'id' | 'unit' | 'is_active' | 'current_quantity' | 'created_at' | 'updated_at' | 'search_text'
      /**
       * The same three columns are closed for adding and for changing. Of these, search_text is
       * never null, so it has to stand in filled too: otherwise an insert would have to give a
       * column that it may not give. The current_quantity is open, and addStockProduct sets it to
       * 0.
       */
      closed: { add: 'average_purchase_price' | 'stock_set_at' | 'search_text'; change: 'average_purchase_price' | 'stock_set_at' | 'search_text' }
      relations: Relations.inventory_products
    }
    shopping_list_categories: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        name: string
        sort_order: number
      }
      secret: unknown
      filled: 'id' | 'sort_order'
      closed: { add: never; change: never }
      relations: Relations.shopping_list_categories
    }
    shopping_list_items: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        /**
         * Null for an item outside any category, so a list drawn category by category needs a
         * place for these as well.
         */
        category_id: string | null
        /**
         * The item carries a name and no product id, so nothing in the row ties it to a stock
         * product. This is why addLowStockToShoppingList can tell what is already listed only by
         * name.
         */
        name: string
        /**
         * Null is an item without an amount, which is not the same as an amount of 0.
         */
        quantity: number | null
        status: "pending" | "completed"
        comment: string | null
        sort_order: number | null
        updated_at: string | null
      }
      secret: unknown
      filled: 'id' | 'status'
      closed: { add: never; change: never }
      relations: Relations.shopping_list_items
    }
    shopping_list_note_templates: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        template_text: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: never; change: never }
      relations: Relations.shopping_list_note_templates
    }
    shopping_list_notes: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        notes: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: never; change: never }
      relations: Relations.shopping_list_notes
    }
    shopping_list_photos: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        file_name: string
        /**
         * The row holds the name and path of a file, not its content, so deleting or copying a row
         * does not by itself do the same to the file.
         */
        file_path: string
        mime_type: string | null
        file_size: number | null
        uploaded_by: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: never; change: never }
      relations: Relations.shopping_list_photos
    }
  }
  // Each interface lists the links seen from one table: One leads to a single row, Many to a list.
  // A link stands under several keys, namely its own column, the constraint in the form
  // table_column_fkey and the name of the other table. The query in useProductsForInvoice uses the
  // last kind, inventory_categories, to bring the category's name along.
  namespace Relations {
    // The table itself is not among the Tables above. Interfaces of one name merge, so these links
    // are added to whatever else is declared for branches. The same goes for contractors,
    // organizations and profiles.
    interface branches {
      inventory_categories_branch_id_fkey: Many<'inventory_categories'>
      inventory_categories: Many<'inventory_categories'>
      inventory_counts_branch_id_fkey: Many<'inventory_counts'>
      inventory_counts: Many<'inventory_counts'>
      inventory_movements_branch_id_fkey: Many<'inventory_movements'>
      inventory_movements: Many<'inventory_movements'>
      inventory_products_branch_id_fkey: Many<'inventory_products'>
      inventory_products: Many<'inventory_products'>
      shopping_list_categories_branch_id_fkey: Many<'shopping_list_categories'>
      shopping_list_categories: Many<'shopping_list_categories'>
      shopping_list_items_branch_id_fkey: Many<'shopping_list_items'>
      shopping_list_items: Many<'shopping_list_items'>
      /**
       * One and not Many, as for the notes below: a branch has a single row of each, so a query
       * from branches gets an object where categories, items and photos give a list.
       */
      shopping_list_note_templates_branch_id_fkey: One<'shopping_list_note_templates'>
      shopping_list_note_templates: One<'shopping_list_note_templates'>
      shopping_list_notes_branch_id_fkey: One<'shopping_list_notes'>
      shopping_list_notes: One<'shopping_list_notes'>
      shopping_list_photos_branch_id_fkey: Many<'shopping_list_photos'>
      shopping_list_photos: Many<'shopping_list_photos'>
    }
    interface contractors {
      inventory_movements_contractor_id_fkey: Many<'inventory_movements'>
      inventory_movements: Many<'inventory_movements'>
      inventory_price_history_contractor_id_fkey: Many<'inventory_price_history'>
      inventory_price_history: Many<'inventory_price_history'>
      /**
       * Follows default_contractor_id, so it leads to the products that have this contractor as
       * their default, not to all that were bought from it. Purchases are reached through the
       * movements or the price history.
       */
      inventory_products_default_contractor_id_fkey: Many<'inventory_products'>
      inventory_products: Many<'inventory_products'>
    }
    interface inventory_categories {
      /**
       * This key and the next two are the same link by column, by constraint and by table.
       * Choosing another key changes how a query names the link, not which branch it finds.
       */
      branch_id: One<'branches'>
      inventory_categories_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      inventory_categories_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      inventory_products_category_id_fkey: Many<'inventory_products'>
      inventory_products: Many<'inventory_products'>
    }
    interface inventory_count_items {
      count_id: One<'inventory_counts'>
      inventory_count_items_count_id_fkey: One<'inventory_counts'>
      inventory_counts: One<'inventory_counts'>
      /**
       * The only column here that points to profiles, so the bare table name is a clear key as
       * well.
       */
      counted_by: One<'profiles'>
      inventory_count_items_counted_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      inventory_count_items_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      product_id: One<'inventory_products'>
      inventory_count_items_product_id_fkey: One<'inventory_products'>
      inventory_products: One<'inventory_products'>
    }
    interface inventory_counts {
      inventory_count_items_count_id_fkey: Many<'inventory_count_items'>
      inventory_count_items: Many<'inventory_count_items'>
      /**
       * Three columns point to profiles: applied_by, completed_by and created_by. The bare name
       * would not tell which is meant, so there is no profiles key here and a query has to name
       * the column or the constraint.
       */
      applied_by: One<'profiles'>
      inventory_counts_applied_by_fkey: One<'profiles'>
      branch_id: One<'branches'>
      inventory_counts_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      completed_by: One<'profiles'>
      inventory_counts_completed_by_fkey: One<'profiles'>
      created_by: One<'profiles'>
      inventory_counts_created_by_fkey: One<'profiles'>
      organization_id: One<'organizations'>
      inventory_counts_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface inventory_movements {
      branch_id: One<'branches'>
      inventory_movements_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      contractor_id: One<'contractors'>
      inventory_movements_contractor_id_fkey: One<'contractors'>
      contractors: One<'contractors'>
      created_by: One<'profiles'>
      inventory_movements_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      inventory_movements_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      product_id: One<'inventory_products'>
      inventory_movements_product_id_fkey: One<'inventory_products'>
      inventory_products: One<'inventory_products'>
      /**
       * The link runs from the price history's movement_id to this table, so seen from here it is
       * a list, which can be empty.
       */
      inventory_price_history_movement_id_fkey: Many<'inventory_price_history'>
      inventory_price_history: Many<'inventory_price_history'>
    }
    interface inventory_price_history {
      contractor_id: One<'contractors'>
      inventory_price_history_contractor_id_fkey: One<'contractors'>
      contractors: One<'contractors'>
      created_by: One<'profiles'>
      inventory_price_history_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      /**
       * The other side of the list in inventory_movements. As movement_id can be null in the row,
       * an entry may have no movement to bring along.
       */
      movement_id: One<'inventory_movements'>
      inventory_price_history_movement_id_fkey: One<'inventory_movements'>
      inventory_movements: One<'inventory_movements'>
      organization_id: One<'organizations'>
      inventory_price_history_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      product_id: One<'inventory_products'>
      inventory_price_history_product_id_fkey: One<'inventory_products'>
      inventory_products: One<'inventory_products'>
    }
    interface inventory_products {
      inventory_count_items_product_id_fkey: Many<'inventory_count_items'>
      inventory_count_items: Many<'inventory_count_items'>
      inventory_movements_product_id_fkey: Many<'inventory_movements'>
      inventory_movements: Many<'inventory_movements'>
      inventory_price_history_product_id_fkey: Many<'inventory_price_history'>
      inventory_price_history: Many<'inventory_price_history'>
      branch_id: One<'branches'>
      inventory_products_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      /**
       * One says how many rows there can be, not that there is one: category_id can be null, so a
       * product may come without a category.
       */
      category_id: One<'inventory_categories'>
      inventory_products_category_id_fkey: One<'inventory_categories'>
      inventory_categories: One<'inventory_categories'>
      created_by: One<'profiles'>
      inventory_products_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      default_contractor_id: One<'contractors'>
      inventory_products_default_contractor_id_fkey: One<'contractors'>
      contractors: One<'contractors'>
      organization_id: One<'organizations'>
      inventory_products_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface organizations {
      inventory_categories_organization_id_fkey: Many<'inventory_categories'>
      inventory_categories: Many<'inventory_categories'>
      inventory_count_items_organization_id_fkey: Many<'inventory_count_items'>
      inventory_count_items: Many<'inventory_count_items'>
      inventory_counts_organization_id_fkey: Many<'inventory_counts'>
      inventory_counts: Many<'inventory_counts'>
      inventory_movements_organization_id_fkey: Many<'inventory_movements'>
      inventory_movements: Many<'inventory_movements'>
      inventory_price_history_organization_id_fkey: Many<'inventory_price_history'>
      inventory_price_history: Many<'inventory_price_history'>
      inventory_products_organization_id_fkey: Many<'inventory_products'>
      inventory_products: Many<'inventory_products'>
      shopping_list_categories_organization_id_fkey: Many<'shopping_list_categories'>
      shopping_list_categories: Many<'shopping_list_categories'>
      shopping_list_items_organization_id_fkey: Many<'shopping_list_items'>
      shopping_list_items: Many<'shopping_list_items'>
      /**
       * Many, although a branch has only one template: an organisation can have several branches,
       * each with its own. The notes below follow the same pattern.
       */
      shopping_list_note_templates_organization_id_fkey: Many<'shopping_list_note_templates'>
      shopping_list_note_templates: Many<'shopping_list_note_templates'>
      shopping_list_notes_organization_id_fkey: Many<'shopping_list_notes'>
      shopping_list_notes: Many<'shopping_list_notes'>
      shopping_list_photos_organization_id_fkey: Many<'shopping_list_photos'>
      shopping_list_photos: Many<'shopping_list_photos'>
    }
    interface profiles {
      inventory_count_items_counted_by_fkey: Many<'inventory_count_items'>
      inventory_count_items: Many<'inventory_count_items'>
      /**
       * The counterpart of the three links in inventory_counts. Again there is no bare
       * inventory_counts key, since it would not tell counts applied by a person from those
       * completed or created by them.
       */
      inventory_counts_applied_by_fkey: Many<'inventory_counts'>
      inventory_counts_completed_by_fkey: Many<'inventory_counts'>
      inventory_counts_created_by_fkey: Many<'inventory_counts'>
      inventory_movements_created_by_fkey: Many<'inventory_movements'>
      inventory_movements: Many<'inventory_movements'>
      inventory_price_history_created_by_fkey: Many<'inventory_price_history'>
      inventory_price_history: Many<'inventory_price_history'>
      inventory_products_created_by_fkey: Many<'inventory_products'>
      inventory_products: Many<'inventory_products'>
      shopping_list_photos_uploaded_by_fkey: Many<'shopping_list_photos'>
      shopping_list_photos: Many<'shopping_list_photos'>
    }
    interface shopping_list_categories {
      branch_id: One<'branches'>
      shopping_list_categories_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      shopping_list_categories_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      shopping_list_items_category_id_fkey: Many<'shopping_list_items'>
      shopping_list_items: Many<'shopping_list_items'>
    }
    interface shopping_list_items {
      branch_id: One<'branches'>
      shopping_list_items_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      /**
       * Links to shopping_list_categories, a table apart from the inventory_categories that stock
       * products use, so ids of the two must not be mixed.
       */
      category_id: One<'shopping_list_categories'>
      shopping_list_items_category_id_fkey: One<'shopping_list_categories'>
      shopping_list_categories: One<'shopping_list_categories'>
      organization_id: One<'organizations'>
      shopping_list_items_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface shopping_list_note_templates {
      branch_id: One<'branches'>
      shopping_list_note_templates_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      shopping_list_note_templates_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface shopping_list_notes {
      branch_id: One<'branches'>
      shopping_list_notes_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      shopping_list_notes_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface shopping_list_photos {
      branch_id: One<'branches'>
      shopping_list_photos_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      shopping_list_photos_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      /**
       * Can be null in the row, so a photo may have no person to show.
       */
      uploaded_by: One<'profiles'>
      shopping_list_photos_uploaded_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
  }
  // Arguments are passed by name. One marked with ? can be left out; one that only allows null
  // still has to be passed. A single value comes back under result, a set of records under rows.
  interface Procedures {
    /**
     * The ids go in as one array, so one call handles the whole list. The number that comes back
     * is what ToShoppingListDialog tests for 0.
     */
    add_low_stock_to_shopping_list: { args: { p_organization_id: string | null; p_branch_id: string | null; p_product_ids: string[] | null }; result: number }
    apply_inventory_count: { args: { p_count_id: string | null }; result: Shaped<'apply_inventory_count'> }
    /**
     * The shape of an argument is keyed by procedure and argument, that of a result by the
     * procedure alone, so the two can change independently.
     */
    buyer_self_receive_order: { args: { p_order_id: string | null; p_physical_date: string | null; p_mappings?: Shaped<'buyer_self_receive_order.p_mappings'> | null }; result: Shaped<'buyer_self_receive_order'> }
    /**
     * A result of null carries no information, so a caller learns of failure only through the
     * error. The other procedures with this result work the same way.
     */
    cancel_inventory_count: { args: { p_count_id: string | null }; result: null }
    copy_inventory_categories: { args: { p_source_branch_id: string | null; p_category_ids: string[] | null; p_target_branch_ids: string[] | null; p_with_products?: boolean | null }; rows: Rows<{ categories_copied: number; categories_skipped: number; products_copied: number }> }
    copy_inventory_products_between_branches: { args: { p_source_branch_id: string | null; p_target_branch_id: string | null; p_assignments: Shaped<'copy_inventory_products_between_branches.p_assignments'> | null }; result: Shaped<'copy_inventory_products_between_branches'> }
    copy_shopping_list: { args: { p_copy_id: string | null; p_source_branch_id: string | null; p_target_branch_id: string | null; p_category_ids?: string[] | null }; result: number }
    count_dishes_taking: { args: { p_product_id: string | null }; result: number }
    /**
     * Returns the same three counts that get_organization_inventory_products_paginated puts on its
     * rows, but without loading products.
     */
    count_inventory_products: { args: { p_organization_id: string | null; p_search_query?: string | null; p_category_id?: string | null; p_branch_id?: string | null }; rows: Rows<{ total_count: number; to_buy_count: number; ok_count: number }> }
    delete_inventory_count_with_reversal: { args: { p_count_id: string | null }; result: Shaped<'delete_inventory_count_with_reversal'> }
    delete_warehouse_movement: { args: { p_movement_id: string | null }; result: null }
    finish_inventory_count: { args: { p_count_id: string | null }; result: Shaped<'finish_inventory_count'> }
    get_count_day_deliveries: { args: { p_count_id: string | null }; result: Shaped<'get_count_day_deliveries'> }
    /**
     * Here min_quantity is never null, though the table allows it, so a product has to have a
     * minimum to be among these rows.
     */
    get_low_stock: { args: { p_organization_id: string | null; p_branch_id: string | null }; rows: Rows<{ product_id: string; name: string; unit: string; current_quantity: number; min_quantity: number; category_name: string | null }> }
    /**
     * The three counts at the end are repeated on every row. A page without rows therefore carries
     * no counts, and reading them from the first row needs a fallback.
     */
    get_organization_inventory_products_paginated: { args: { p_organization_id: string | null; p_limit?: number | null; p_offset?: number | null; p_search_query?: string | null; p_category_id?: string | null; p_view_mode?: string | null; p_branch_id?: string | null }; rows: Rows<{ product_id: string; name: string; sku: string | null; unit: string; current_quantity: number; min_quantity: number | null; max_quantity: number | null; last_purchase_price: number | null; average_purchase_price: number | null; last_purchase_date: string | null; is_active: boolean; category_id: string | null; category_name: string | null; category_color: string | null; default_contractor_id: string | null; contractor_name: string | null; notes: string | null; branch_id: string | null; needs_to_buy: boolean; sell_price_net: number | null; vat_rate: number | null; sell_price_gross: number | null; purchase_vat_rate: number | null; purchase_price_gross: number | null; total_count: number; to_buy_count: number; ok_count: number }> }
    get_products_counted_since: { args: { p_organization_id: string | null; p_product_ids: string[] | null; p_day: string | null }; rows: Rows<{ name: string; counted_at: string }> }
    get_purchase_price_summary: { args: { p_product_id: string | null; p_from?: string | null; p_to?: string | null }; rows: Rows<{ purchases: number; average: number; lowest: number; highest: number }> }
    get_stock_deliveries: { args: { p_organization_id: string | null; p_limit?: number | null; p_offset?: number | null; p_branch_id?: string | null }; rows: Rows<{ delivery_id: string; batch_id: string | null; movement_date: string; created_at: string; contractor_name: string | null; invoice_number: string | null; notes: string | null; creator_name: string | null; item_count: number; total_value: number | null }> }
    /**
     * Unlike in the table, id can be null, so it cannot serve alone as the key of a row. The
     * movement_type is a plain string here, and the compiler will not check comparisons with it.
     */
    get_stock_product_movements: { args: { p_product_id: string | null; p_from?: string | null; p_to?: string | null; p_limit?: number | null; p_offset?: number | null }; rows: Rows<{ id: string | null; sales: number; created_at: string; movement_date: string; movement_type: string; reason: string | null; reference_type: string | null; quantity: number; quantity_after: number; unit_price: number | null; total_value: number | null; revenue: number | null; contractor_id: string | null; contractor_name: string | null; notes: string | null; document_number: string | null; total_count: number }> }
    get_stock_product_profit: { args: { p_product_id: string | null; p_from?: string | null; p_to?: string | null }; rows: Rows<{ sales: number; quantity: number; cost_net: number; revenue: number }> }
    /**
     * Both ends of the period must be passed, while get_stock_product_profit can do without them.
     * The reference_id is never null here, unlike in the table.
     */
    get_stock_product_sales: { args: { p_product_id: string | null; p_from: string | null; p_to: string | null }; rows: Rows<{ id: string; created_at: string; quantity: number; quantity_after: number; total_value: number | null; revenue: number | null; reference_id: string }> }
    populate_inventory_count_items: { args: { p_count_id: string | null }; result: number }
    preview_inventory_copy_categories: { args: { p_source_branch_id: string | null; p_target_branch_ids: string[] | null; p_product_ids: string[] | null }; result: Shaped<'preview_inventory_copy_categories'> }
    /**
     * Takes many lines in one call, with date, contractor and invoice number given once for all of
     * them.
     */
    receive_stock: { args: { p_organization_id: string | null; p_lines: Shaped<'receive_stock.p_lines'> | null; p_movement_date: string | null; p_contractor_id?: string | null; p_invoice_number?: string | null; p_notes?: string | null; p_reason?: string | null; p_batch_id?: string | null; p_was_counted?: boolean | null }; result: number }
    /**
     * As p_movement_type is any string, the compiler lets through words other than "receipt" and
     * "issue", the two that the table's type knows.
     */
    record_warehouse_movement: { args: { p_product_id: string | null; p_organization_id: string | null; p_branch_id: string | null; p_movement_type: string | null; p_quantity: number | null; p_unit_price?: number | null; p_contractor_id?: string | null; p_reason?: string | null; p_notes?: string | null; p_movement_date?: string | null; p_invoice_number?: string | null; p_movement_id?: string | null; p_was_counted?: boolean | null }; result: null }
    reorder_inventory_categories: { args: { p_category_ids: string[] | null }; result: null }
    reorder_shopping_list: { args: { p_category_ids?: string[] | null; p_item_ids?: string[] | null }; result: null }
    reset_shopping_list: { args: { p_organization_id: string | null; p_branch_id: string | null; p_category_ids?: string[] | null; p_with_note?: boolean | null }; result: null }
    /**
     * Read outcome first: the quantities and the time beside it can all be null, so a row coming
     * back does not prove that a number was stored.
     */
    save_counted_quantity: { args: { p_item_id: string | null; p_quantity: number | null; p_seconds_ago?: number | null }; rows: Rows<{ outcome: string; system_quantity: number | null; counted_quantity: number | null; difference: number | null; counted_at: string | null }> }
    start_inventory_count: { args: { p_branch_id: string | null; p_name?: string | null; p_notes?: string | null; p_category_ids?: string[] | null }; result: string }
    start_shopping_list: { args: { p_organization_id: string | null; p_branch_id: string | null }; result: null }
    /**
     * Takes no product, branch, movement type or invoice number, unlike record_warehouse_movement,
     * so a call here has no way to pass a new value for those.
     */
    update_warehouse_movement: { args: { p_movement_id: string | null; p_quantity: number | null; p_unit_price?: number | null; p_contractor_id?: string | null; p_reason?: string | null; p_notes?: string | null; p_movement_date?: string | null }; result: null }
  }
}
