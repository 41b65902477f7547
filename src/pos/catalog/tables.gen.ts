// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * The top-level `export {}` makes this source a module, so the block merges into the named module
 * instead of declaring a fresh ambient one. It holds types and emits no runtime code. Interfaces
 * here merge with same-named ones in that module, where a property declared twice must have the
 * identical type. One, Many, Rows and Shaped are not imported, so they have to resolve through the
 * augmented module or the global scope.
 */
declare module '@/core/client/schema' {
  // Each property name is a table name, and indexing walks down from it:
  // Tables['pos_products']['row']['vat_rate'] gives the union of permitted rates. The relations
  // member points to the interface of the same name in Relations, so a renamed table has to change
  // in both places. Columns listed in filled are non-null in row; a nullable column does not
  // appear there.
  interface Tables {
    /**
     * These rows carry no organization or branch, unlike the other tables here, so one list serves
     * every organization. The id is a number where other tables use string ids, and
     * product_allergens.allergen_id is a number to match.
     */
    allergens: {
      row: {
        id: number
        code: string
        name_pl: string
        icon: string
      }
      secret: unknown
      filled: never
      /**
       * The type string takes in every possible column name, so this closes the whole row for both
       * adding and changing, not one column called string.
       */
      closed: { add: string; change: string }
      relations: Relations.allergens
    }
    /**
     * A station belongs to one branch, since branch_id is non-null. Products point at it through
     * pos_products.kitchen_station_id, which may be null.
     */
    kitchen_stations: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        name: string
        color: string
        display_order: number
        is_active: boolean
        updated_at: string
      }
      secret: unknown
      /**
       * Here color is non-null and listed. In pos_product_categories the color column is nullable
       * and therefore absent from the list, which shows how nullability and this union go
       * together.
       */
      filled: 'id' | 'color' | 'display_order' | 'is_active' | 'updated_at'
      /**
       * The type never is the empty union, so no column is closed. It is the opposite of string in
       * the same position.
       */
      closed: { add: never; change: never }
      relations: Relations.kitchen_stations
    }
    /**
     * Joins an addon to an inventory product with a quantity. The addon side is
     * pos_variant_addons, reached through addon_id.
     */
    pos_addon_inventory_links: {
      row: {
        id: string
        organization_id: string
        /**
         * Null is a legal value here, so code that groups or filters by branch needs a case for
         * it. Relations has no path from this table to branches, because no foreign key is listed
         * for the column.
         */
        branch_id: string | null
        addon_id: string
        inventory_product_id: string
        /**
         * Non-null and not in filled, so a new link has to state its quantity; there is no implied
         * 1.
         */
        deduction_qty: number
      }
      secret: unknown
      filled: 'id'
      /**
       * A single named column is closed, and the rest stay writable. The tables that close
       * branch_id by name are the same ones that have no branches relation.
       */
      closed: { add: 'branch_id'; change: 'branch_id' }
      relations: Relations.pos_addon_inventory_links
    }
    /**
     * Holds one settings row per branch: Relations.branches reaches this table with One, while
     * organizations reaches it with Many.
     */
    pos_branch_settings: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        table_service_mode: boolean
        default_section_name: string
        auto_send_to_kitchen: boolean
        cashier_reports_enabled: boolean
        require_terminal_photo: boolean
        require_delivery_photo: boolean
        require_fiscal_photo: boolean
        /**
         * Null and 0 are different states: a truthiness test would treat a limit of 0 as no value,
         * so compare with null explicitly.
         */
        max_cash_in_register: number | null
        /**
         * "none" is a real string value, not null, and it is truthy. Code must compare against the
         * literal rather than test whether the setting is present.
         */
        schedule_shift_validation: "warning" | "block" | "none"
        allow_price_editing: boolean
        use_customer_locator: boolean
        kitchen_stations_enabled: boolean
        require_manager_pin_for_void: boolean
        terminal_payments_enabled: boolean
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'table_service_mode' | 'default_section_name' | 'auto_send_to_kitchen' | 'cashier_reports_enabled' | 'require_terminal_photo' | 'require_delivery_photo' | 'require_fiscal_photo' | 'schedule_shift_validation' | 'allow_price_editing' | 'use_customer_locator' | 'kitchen_stations_enabled' | 'require_manager_pin_for_void' | 'terminal_payments_enabled' | 'updated_at'
      /**
       * Adding is closed for every column while changing is closed for none, so through these
       * types a settings row can be updated but not inserted by the caller.
       */
      closed: { add: string; change: never }
      relations: Relations.pos_branch_settings
    }
    /**
     * Deposit types hang on the organization and have no branch column. Products and variants
     * refer to them through separate link tables.
     */
    pos_deposit_types: {
      row: {
        id: string
        organization_id: string
        name: string
        code: string | null
        amount: number
        description: string | null
        is_active: boolean
        /**
         * This table and pos_sup_packaging_types order by sort_order, where other ordered tables
         * use display_order, so a shared sorting helper cannot assume one column name.
         */
        sort_order: number
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'is_active' | 'sort_order' | 'updated_at'
      closed: { add: never; change: never }
      relations: Relations.pos_deposit_types
    }
    /**
     * Discounts belong to one branch, so the same discount in two branches is two rows. The
     * copy_pos_discounts procedure takes a source branch and a list of targets for this.
     */
    pos_discounts: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        name: string
        /**
         * This column decides how value is to be read. A value of 20 means something different
         * under each of the three literals, so the number must not be shown or applied without
         * checking the type first.
         */
        discount_type: "percentage" | "fixed" | "final_price"
        value: number
        is_active: boolean
        display_order: number
        /**
         * The two note flags are independent booleans, so the types admit all four combinations,
         * including required without enabled. Code that reads one should decide what it does with
         * the other.
         */
        note_enabled: boolean
        note_required: boolean
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'is_active' | 'display_order' | 'note_enabled' | 'note_required' | 'updated_at'
      closed: { add: never; change: never }
      relations: Relations.pos_discounts
    }
    /**
     * Payment methods are rows of a branch, not a fixed enum. The init_default_payment_methods
     * procedure takes an organization and a branch and returns null, so the rows have to be read
     * from here afterwards.
     */
    pos_payment_methods: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        /**
         * Plain string, so the compiler cannot check that a switch over codes is exhaustive; keep
         * a default case. The boolean columns below describe behaviour without relying on a
         * particular code.
         */
        code: string
        name: string
        icon: string
        is_cash_based: boolean
        requires_terminal: boolean
        is_delivery_platform: boolean
        delivery_platform_required: boolean
        opens_cash_drawer: boolean
        display_order: number
        is_active: boolean
      }
      secret: unknown
      filled: 'id' | 'icon' | 'is_cash_based' | 'requires_terminal' | 'is_delivery_platform' | 'delivery_platform_required' | 'opens_cash_drawer' | 'display_order' | 'is_active'
      closed: { add: never; change: never }
      relations: Relations.pos_payment_methods
    }
    /**
     * Categories form a tree through parent_category_id, and products, sets and set steps all
     * refer to them.
     */
    pos_product_categories: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        name: string
        color: string | null
        /**
         * Null marks a category without a parent. The column is writable, so moving a category
         * means changing this value, not depth.
         */
        parent_category_id: string | null
        depth: number
        display_order: number
        is_active: boolean
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'depth' | 'display_order' | 'is_active' | 'created_at' | 'updated_at'
      /**
       * A caller may not write depth, on insert or on update, yet it is non-null and so also
       * stands in filled. Treat it as a value to read back after the parent changes.
       */
      closed: { add: 'depth'; change: 'depth' }
      relations: Relations.pos_product_categories
    }
    /**
     * Many-to-many link between products and deposit types. Variants have their own table for the
     * same purpose, pos_variant_deposit_links.
     */
    pos_product_deposit_links: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        product_id: string
        deposit_type_id: string
      }
      secret: unknown
      filled: 'id'
      closed: { add: 'branch_id'; change: 'branch_id' }
      relations: Relations.pos_product_deposit_links
    }
    /**
     * Links a product to the inventory items it uses. One product can have several rows here, each
     * with its own deduction_qty.
     */
    pos_product_inventory_links: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        product_id: string
        inventory_product_id: string
        deduction_qty: number
      }
      secret: unknown
      filled: 'id'
      closed: { add: 'branch_id'; change: 'branch_id' }
      relations: Relations.pos_product_inventory_links
    }
    /**
     * A set is a priced item of its own, not a product row. Its contents hang below it: the set
     * has steps, and a step has categories and products.
     */
    pos_product_sets: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        name: string
        description: string | null
        /**
         * Both set prices are non-null, unlike those of products and variants, so no null check is
         * needed here, but a stored 0 is possible and has to be told apart by value.
         */
        sell_price_net: number
        sell_price_gross: number
        /**
         * A closed list of literals, so an arbitrary number does not type check. Two members are
         * negative: treating them as percentages would turn a net price of 100 at -1 into 99,
         * where 23 gives 123. Handle them before doing arithmetic, and do not use `||` for a
         * fallback, since 0 is a valid member and is falsy.
         */
        vat_rate: 23 | 8 | 5 | 0 | -1 | -2
        is_active: boolean
        category_id: string | null
        display_order: number
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'sell_price_net' | 'sell_price_gross' | 'vat_rate' | 'is_active' | 'display_order' | 'created_at' | 'updated_at'
      closed: { add: never; change: never }
      relations: Relations.pos_product_sets
    }
    /**
     * Links a product to a packaging type. Here quantity is in filled, whereas deduction_qty in
     * the inventory links is not.
     */
    pos_product_sup_links: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        product_id: string
        sup_packaging_id: string
        quantity: number
        is_optional: boolean
        include_in_price: boolean
      }
      secret: unknown
      filled: 'id' | 'quantity' | 'is_optional' | 'include_in_price'
      closed: { add: 'branch_id'; change: 'branch_id' }
      relations: Relations.pos_product_sup_links
    }
    /**
     * Variants sit below a product and may nest below another variant. Addons and the variant link
     * tables attach to this level, not to the product.
     */
    pos_product_variants: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        pos_product_id: string
        /**
         * Null for a variant directly under its product. A subvariant still has a non-null
         * pos_product_id, so a query by product returns both levels in one flat list; filter on
         * null to get the top level.
         */
        parent_variant_id: string | null
        name: string
        /**
         * Net and gross are separate nullable columns and the types do not tie them together, so
         * test the one that is used.
         */
        sell_price_net: number | null
        sell_price_gross: number | null
        vat_rate: 23 | 8 | 5 | 0 | -1 | -2
        /**
         * A variant price cannot be read on its own. The same 5 either stands in place of another
         * price or is added to one, depending on this literal.
         */
        price_type: "replacement" | "additive"
        receipt_name: string | null
        include_in_receipt: boolean
        /**
         * Checking this column does not narrow price_per_kg: row is one flat object, not a
         * discriminated union, so after a test for "weight_based" the compiler still sees number |
         * null.
         */
        pricing_mode: "fixed" | "weight_based"
        price_per_kg: number | null
        allow_multi_select: boolean
        /**
         * There are two routes from a variant to inventory: this column with
         * inventory_deduction_qty, and rows in pos_variant_inventory_links. Code that changes
         * stock handling should look at both.
         */
        inventory_product_id: string | null
        inventory_deduction_qty: number | null
        is_active: boolean
        display_order: number
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'vat_rate' | 'price_type' | 'include_in_receipt' | 'pricing_mode' | 'allow_multi_select' | 'is_active' | 'display_order' | 'created_at' | 'updated_at'
      closed: { add: 'branch_id'; change: 'branch_id' }
      relations: Relations.pos_product_variants
    }
    /**
     * The hub of the catalog: categories and kitchen stations are referenced from here, while
     * variants, allergens, set steps and the product link tables refer back to it.
     */
    pos_products: {
      row: {
        id: string
        organization_id: string
        /**
         * Nullable but writable, unlike in the link tables and variants, where the same column is
         * closed. A filter for one branch's id alone leaves out rows where this is null.
         */
        branch_id: string | null
        name: string
        description: string | null
        image_url: string | null
        video_url: string | null
        category_id: string | null
        /**
         * A free-text column next to category_id. The foreign key is on category_id, so joins to
         * pos_product_categories follow that one and ignore this text.
         */
        category: string | null
        product_type: "normal" | "manual_price" | "deposit" | "internal_use"
        /**
         * Null and 0 are distinct: null means no price is stored on the product row. Use a null
         * check rather than truthiness, or a price of 0 is lost.
         */
        sell_price_net: number | null
        sell_price_gross: number | null
        vat_rate: 23 | 8 | 5 | 0 | -1 | -2
        pricing_mode: "fixed" | "weight_based"
        price_per_kg: number | null
        kitchen_station_id: string | null
        is_active: boolean
        display_order: number
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'product_type' | 'vat_rate' | 'pricing_mode' | 'is_active' | 'display_order' | 'created_at' | 'updated_at'
      closed: { add: never; change: never }
      relations: Relations.pos_products
    }
    /**
     * Ties a set step to a whole category, optionally with a list of product ids and restrictions
     * on variants.
     */
    pos_set_step_categories: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        step_id: string
        category_id: string
        /**
         * A plain array with no foreign key in Relations, so it cannot be embedded as products;
         * the ids need a separate lookup. Null and an empty array are different values, and code
         * should not merge them by testing length alone.
         */
        selected_product_ids: string[] | null
        /**
         * The string literal is a lookup key in the form table.column. If the column is renamed in
         * SQL the key changes with it, and the matching shape has to be renamed too.
         */
        variant_restrictions: Shaped<'pos_set_step_categories.variant_restrictions'> | null
      }
      secret: unknown
      /**
       * Organization and branch are non-null yet closed for adding in this table. Listing them as
       * filled keeps an insert possible, because otherwise the caller could neither pass them nor
       * leave them out.
       */
      filled: 'id' | 'organization_id' | 'branch_id'
      closed: { add: 'organization_id' | 'branch_id'; change: 'organization_id' | 'branch_id' }
      relations: Relations.pos_set_step_categories
    }
    /**
     * Ties a step to single products, with extra_price per step. The same product can therefore
     * carry a different surcharge in another step.
     */
    pos_set_step_products: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        step_id: string
        product_id: string
        extra_price: number
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'extra_price'
      closed: { add: 'organization_id' | 'branch_id'; change: 'organization_id' | 'branch_id' }
      relations: Relations.pos_set_step_products
    }
    /**
     * One choice within a set. Allowed items come from two child tables, by category and by
     * product, so loading a step's options means reading both.
     */
    pos_set_steps: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        set_id: string
        name: string
        /**
         * Two separate numbers, step_number and display_order, are stored and nothing in the types
         * keeps them equal. Changing one does not change the other.
         */
        step_number: number
        display_order: number
        is_included_in_price: boolean
        is_required: boolean
        /**
         * The types do not tie this to max_selections or is_required. With a minimum of 1 and a
         * maximum of 2, code must count choices itself and accept one or two.
         */
        min_selections: number
        max_selections: number
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'step_number' | 'display_order' | 'is_included_in_price' | 'is_required' | 'min_selections' | 'max_selections' | 'updated_at'
      closed: { add: 'organization_id' | 'branch_id'; change: 'organization_id' | 'branch_id' }
      relations: Relations.pos_set_steps
    }
    /**
     * Packaging types belong to an organization without a branch column, as deposit types do, but
     * they also carry net, gross and VAT.
     */
    pos_sup_packaging_types: {
      row: {
        id: string
        organization_id: string
        name: string
        code: string | null
        sell_price_net: number
        sell_price_gross: number
        vat_rate: 23 | 8 | 5 | 0 | -1 | -2
        description: string | null
        is_active: boolean
        sort_order: number
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'sell_price_net' | 'sell_price_gross' | 'vat_rate' | 'is_active' | 'sort_order' | 'updated_at'
      closed: { add: never; change: never }
      relations: Relations.pos_sup_packaging_types
    }
    /**
     * Printer settings are columns of the terminal itself. Address, port, model and MAC are each
     * nullable on their own, while auto_print is not, so check the address before printing on the
     * strength of that flag.
     */
    pos_terminals: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        name: string
        printer_ip: string | null
        printer_port: number | null
        printer_model: string | null
        printer_mac: string | null
        auto_print: boolean
        print_order_number: boolean
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'auto_print' | 'print_order_number' | 'created_at' | 'updated_at'
      closed: { add: never; change: never }
      relations: Relations.pos_terminals
    }
    /**
     * An addon belongs to a variant through the non-null variant_id; there is no product column,
     * so the product is reached by way of the variant.
     */
    pos_variant_addons: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        variant_id: string
        name: string
        sell_price_net: number
        sell_price_gross: number
        vat_rate: 23 | 8 | 5 | 0 | -1 | -2
        is_required: boolean
        /**
         * Both quantity limits are non-null numbers with nothing in the types ordering them, so
         * code that counts free units should cap by max_quantity separately.
         */
        max_quantity: number
        free_quantity: number
        pricing_mode: "fixed" | "weight_based"
        price_per_kg: number | null
        /**
         * As with variants, inventory can be reached from this column or from a link table, here
         * pos_addon_inventory_links.
         */
        inventory_product_id: string | null
        inventory_deduction_qty: number | null
        is_active: boolean
        display_order: number
      }
      secret: unknown
      filled: 'id' | 'sell_price_net' | 'sell_price_gross' | 'vat_rate' | 'is_required' | 'max_quantity' | 'free_quantity' | 'pricing_mode' | 'is_active' | 'display_order'
      closed: { add: 'branch_id'; change: 'branch_id' }
      relations: Relations.pos_variant_addons
    }
    /**
     * The variant-level counterpart of pos_product_deposit_links; it has the same columns apart
     * from variant_id in place of product_id.
     */
    pos_variant_deposit_links: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        variant_id: string
        deposit_type_id: string
      }
      secret: unknown
      filled: 'id'
      closed: { add: 'branch_id'; change: 'branch_id' }
      relations: Relations.pos_variant_deposit_links
    }
    /**
     * Repeated rows let one variant draw on several inventory products, which the single
     * inventory_product_id column on the variant cannot express.
     */
    pos_variant_inventory_links: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        variant_id: string
        inventory_product_id: string
        deduction_qty: number
      }
      secret: unknown
      filled: 'id'
      closed: { add: 'branch_id'; change: 'branch_id' }
      relations: Relations.pos_variant_inventory_links
    }
    /**
     * Same columns as pos_product_sup_links, keyed by variant. A change to one table's handling
     * usually needs checking against the other.
     */
    pos_variant_sup_links: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        variant_id: string
        sup_packaging_id: string
        quantity: number
        is_optional: boolean
        include_in_price: boolean
      }
      secret: unknown
      filled: 'id' | 'quantity' | 'is_optional' | 'include_in_price'
      closed: { add: 'branch_id'; change: 'branch_id' }
      relations: Relations.pos_variant_sup_links
    }
    /**
     * A pure link between a product and an allergen. It has no id column, so code that expects
     * every row to have one fails here; product_id and allergen_id together say what is linked.
     */
    product_allergens: {
      row: {
        product_id: string
        allergen_id: number
        organization_id: string
        branch_id: string | null
      }
      secret: unknown
      /**
       * Only organization_id is listed although branch_id is closed as well. The branch is
       * nullable, so it can be left out without being filled.
       */
      filled: 'organization_id'
      closed: { add: 'organization_id' | 'branch_id'; change: 'organization_id' | 'branch_id' }
      relations: Relations.product_allergens
    }
  }
  // A foreign key shows up on the side that holds it under three names: the column, the constraint
  // and the target table. On the target's side it shows up under two, constraint and source table.
  // One and Many give the direction, so the same constraint name is One in one interface and Many
  // in the other.
  namespace Relations {
    interface allergens {
      product_allergens_allergen_id_fkey: Many<'product_allergens'>
      product_allergens: Many<'product_allergens'>
    }
    // Lists the tables whose branch_id has a foreign key. Variants, addons, set steps and the link
    // tables also have a branch_id but are not reachable from here.
    interface branches {
      kitchen_stations_branch_id_fkey: Many<'kitchen_stations'>
      kitchen_stations: Many<'kitchen_stations'>
      /**
       * One rather than Many, unlike the other entries of this interface. Code reading it gets a
       * single settings row, not a list to iterate.
       */
      pos_branch_settings_branch_id_fkey: One<'pos_branch_settings'>
      pos_branch_settings: One<'pos_branch_settings'>
      pos_discounts_branch_id_fkey: Many<'pos_discounts'>
      pos_discounts: Many<'pos_discounts'>
      pos_payment_methods_branch_id_fkey: Many<'pos_payment_methods'>
      pos_payment_methods: Many<'pos_payment_methods'>
      pos_product_categories_branch_id_fkey: Many<'pos_product_categories'>
      pos_product_categories: Many<'pos_product_categories'>
      pos_product_sets_branch_id_fkey: Many<'pos_product_sets'>
      pos_product_sets: Many<'pos_product_sets'>
      pos_products_branch_id_fkey: Many<'pos_products'>
      pos_products: Many<'pos_products'>
      pos_terminals_branch_id_fkey: Many<'pos_terminals'>
      pos_terminals: Many<'pos_terminals'>
    }
    // Shows both kinds of link to inventory: variants and addons through their own column, and the
    // three inventory link tables through rows of their own.
    interface inventory_products {
      pos_addon_inventory_links_inventory_product_id_fkey: Many<'pos_addon_inventory_links'>
      pos_addon_inventory_links: Many<'pos_addon_inventory_links'>
      pos_product_inventory_links_inventory_product_id_fkey: Many<'pos_product_inventory_links'>
      pos_product_inventory_links: Many<'pos_product_inventory_links'>
      pos_product_variants_inventory_product_id_fkey: Many<'pos_product_variants'>
      pos_product_variants: Many<'pos_product_variants'>
      pos_variant_addons_inventory_product_id_fkey: Many<'pos_variant_addons'>
      pos_variant_addons: Many<'pos_variant_addons'>
      pos_variant_inventory_links_inventory_product_id_fkey: Many<'pos_variant_inventory_links'>
      pos_variant_inventory_links: Many<'pos_variant_inventory_links'>
    }
    // Outgoing keys are One and the incoming product key is Many, so a station leads to its branch
    // and to a list of products.
    interface kitchen_stations {
      branch_id: One<'branches'>
      kitchen_stations_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      kitchen_stations_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_products_kitchen_station_id_fkey: Many<'pos_products'>
      pos_products: Many<'pos_products'>
    }
    // Every table above except allergens has a foreign key to the organization, so each of them
    // appears here as Many, branch settings included.
    interface organizations {
      kitchen_stations_organization_id_fkey: Many<'kitchen_stations'>
      kitchen_stations: Many<'kitchen_stations'>
      pos_addon_inventory_links_organization_id_fkey: Many<'pos_addon_inventory_links'>
      pos_addon_inventory_links: Many<'pos_addon_inventory_links'>
      pos_branch_settings_organization_id_fkey: Many<'pos_branch_settings'>
      pos_branch_settings: Many<'pos_branch_settings'>
      pos_deposit_types_organization_id_fkey: Many<'pos_deposit_types'>
      pos_deposit_types: Many<'pos_deposit_types'>
      pos_discounts_organization_id_fkey: Many<'pos_discounts'>
      pos_discounts: Many<'pos_discounts'>
      pos_payment_methods_organization_id_fkey: Many<'pos_payment_methods'>
      pos_payment_methods: Many<'pos_payment_methods'>
      pos_product_categories_organization_id_fkey: Many<'pos_product_categories'>
      pos_product_categories: Many<'pos_product_categories'>
      pos_product_deposit_links_organization_id_fkey: Many<'pos_product_deposit_links'>
      pos_product_deposit_links: Many<'pos_product_deposit_links'>
      pos_product_inventory_links_organization_id_fkey: Many<'pos_product_inventory_links'>
      pos_product_inventory_links: Many<'pos_product_inventory_links'>
      pos_product_sets_organization_id_fkey: Many<'pos_product_sets'>
      pos_product_sets: Many<'pos_product_sets'>
      pos_product_sup_links_organization_id_fkey: Many<'pos_product_sup_links'>
      pos_product_sup_links: Many<'pos_product_sup_links'>
      pos_product_variants_organization_id_fkey: Many<'pos_product_variants'>
      pos_product_variants: Many<'pos_product_variants'>
      pos_products_organization_id_fkey: Many<'pos_products'>
      pos_products: Many<'pos_products'>
      pos_set_step_categories_organization_id_fkey: Many<'pos_set_step_categories'>
      pos_set_step_categories: Many<'pos_set_step_categories'>
      pos_set_step_products_organization_id_fkey: Many<'pos_set_step_products'>
      pos_set_step_products: Many<'pos_set_step_products'>
      pos_set_steps_organization_id_fkey: Many<'pos_set_steps'>
      pos_set_steps: Many<'pos_set_steps'>
      pos_sup_packaging_types_organization_id_fkey: Many<'pos_sup_packaging_types'>
      pos_sup_packaging_types: Many<'pos_sup_packaging_types'>
      pos_terminals_organization_id_fkey: Many<'pos_terminals'>
      pos_terminals: Many<'pos_terminals'>
      pos_variant_addons_organization_id_fkey: Many<'pos_variant_addons'>
      pos_variant_addons: Many<'pos_variant_addons'>
      pos_variant_deposit_links_organization_id_fkey: Many<'pos_variant_deposit_links'>
      pos_variant_deposit_links: Many<'pos_variant_deposit_links'>
      pos_variant_inventory_links_organization_id_fkey: Many<'pos_variant_inventory_links'>
      pos_variant_inventory_links: Many<'pos_variant_inventory_links'>
      pos_variant_sup_links_organization_id_fkey: Many<'pos_variant_sup_links'>
      pos_variant_sup_links: Many<'pos_variant_sup_links'>
      product_allergens_organization_id_fkey: Many<'product_allergens'>
      product_allergens: Many<'product_allergens'>
    }
    // A row joins two parents, so going from an addon to its inventory products passes through
    // this table in two hops.
    interface pos_addon_inventory_links {
      addon_id: One<'pos_variant_addons'>
      pos_addon_inventory_links_addon_id_fkey: One<'pos_variant_addons'>
      pos_variant_addons: One<'pos_variant_addons'>
      inventory_product_id: One<'inventory_products'>
      pos_addon_inventory_links_inventory_product_id_fkey: One<'inventory_products'>
      inventory_products: One<'inventory_products'>
      organization_id: One<'organizations'>
      pos_addon_inventory_links_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface pos_branch_settings {
      branch_id: One<'branches'>
      pos_branch_settings_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      pos_branch_settings_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // Products and variants both reach deposit types, each through its own link table. Finding
    // where a type is used means following both Many entries.
    interface pos_deposit_types {
      organization_id: One<'organizations'>
      pos_deposit_types_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_product_deposit_links_deposit_type_id_fkey: Many<'pos_product_deposit_links'>
      pos_product_deposit_links: Many<'pos_product_deposit_links'>
      pos_variant_deposit_links_deposit_type_id_fkey: Many<'pos_variant_deposit_links'>
      pos_variant_deposit_links: Many<'pos_variant_deposit_links'>
    }
    interface pos_discounts {
      branch_id: One<'branches'>
      pos_discounts_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      pos_discounts_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface pos_payment_methods {
      branch_id: One<'branches'>
      pos_payment_methods_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      pos_payment_methods_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // Holds a self-reference, so the usual naming rule splits: parent and children have different
    // keys here.
    interface pos_product_categories {
      branch_id: One<'branches'>
      pos_product_categories_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      pos_product_categories_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      /**
       * The column name is the one key that leads up to the parent. The constraint and table names
       * below lead down to the children as Many, so swapping them reverses the direction of the
       * tree.
       */
      parent_category_id: One<'pos_product_categories'>
      pos_product_categories_parent_category_id_fkey: Many<'pos_product_categories'>
      pos_product_categories: Many<'pos_product_categories'>
      pos_product_sets_category_id_fkey: Many<'pos_product_sets'>
      pos_product_sets: Many<'pos_product_sets'>
      pos_products_category_id_fkey: Many<'pos_products'>
      pos_products: Many<'pos_products'>
      pos_set_step_categories_category_id_fkey: Many<'pos_set_step_categories'>
      pos_set_step_categories: Many<'pos_set_step_categories'>
    }
    interface pos_product_deposit_links {
      deposit_type_id: One<'pos_deposit_types'>
      pos_product_deposit_links_deposit_type_id_fkey: One<'pos_deposit_types'>
      pos_deposit_types: One<'pos_deposit_types'>
      organization_id: One<'organizations'>
      pos_product_deposit_links_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      product_id: One<'pos_products'>
      pos_product_deposit_links_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
    }
    interface pos_product_inventory_links {
      inventory_product_id: One<'inventory_products'>
      pos_product_inventory_links_inventory_product_id_fkey: One<'inventory_products'>
      inventory_products: One<'inventory_products'>
      organization_id: One<'organizations'>
      pos_product_inventory_links_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      product_id: One<'pos_products'>
      pos_product_inventory_links_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
    }
    // A set leads down to its steps but has no direct path to products; those are reached through
    // the steps.
    interface pos_product_sets {
      branch_id: One<'branches'>
      pos_product_sets_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      category_id: One<'pos_product_categories'>
      pos_product_sets_category_id_fkey: One<'pos_product_categories'>
      pos_product_categories: One<'pos_product_categories'>
      organization_id: One<'organizations'>
      pos_product_sets_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_set_steps_set_id_fkey: Many<'pos_set_steps'>
      pos_set_steps: Many<'pos_set_steps'>
    }
    interface pos_product_sup_links {
      organization_id: One<'organizations'>
      pos_product_sup_links_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      product_id: One<'pos_products'>
      pos_product_sup_links_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      sup_packaging_id: One<'pos_sup_packaging_types'>
      pos_product_sup_links_sup_packaging_id_fkey: One<'pos_sup_packaging_types'>
      pos_sup_packaging_types: One<'pos_sup_packaging_types'>
    }
    // Incoming and outgoing keys meet here: a variant leads up to its product and down to addons
    // and the variant-level link tables.
    interface pos_product_variants {
      inventory_product_id: One<'inventory_products'>
      pos_product_variants_inventory_product_id_fkey: One<'inventory_products'>
      inventory_products: One<'inventory_products'>
      organization_id: One<'organizations'>
      pos_product_variants_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      /**
       * As in categories, the column name leads to the parent variant, while the constraint and
       * table names return the subvariants as Many.
       */
      parent_variant_id: One<'pos_product_variants'>
      pos_product_variants_parent_variant_id_fkey: Many<'pos_product_variants'>
      pos_product_variants: Many<'pos_product_variants'>
      pos_product_id: One<'pos_products'>
      pos_product_variants_pos_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      pos_variant_addons_variant_id_fkey: Many<'pos_variant_addons'>
      pos_variant_addons: Many<'pos_variant_addons'>
      pos_variant_deposit_links_variant_id_fkey: Many<'pos_variant_deposit_links'>
      pos_variant_deposit_links: Many<'pos_variant_deposit_links'>
      pos_variant_inventory_links_variant_id_fkey: Many<'pos_variant_inventory_links'>
      pos_variant_inventory_links: Many<'pos_variant_inventory_links'>
      pos_variant_sup_links_variant_id_fkey: Many<'pos_variant_sup_links'>
      pos_variant_sup_links: Many<'pos_variant_sup_links'>
    }
    interface pos_products {
      pos_product_deposit_links_product_id_fkey: Many<'pos_product_deposit_links'>
      pos_product_deposit_links: Many<'pos_product_deposit_links'>
      pos_product_inventory_links_product_id_fkey: Many<'pos_product_inventory_links'>
      pos_product_inventory_links: Many<'pos_product_inventory_links'>
      pos_product_sup_links_product_id_fkey: Many<'pos_product_sup_links'>
      pos_product_sup_links: Many<'pos_product_sup_links'>
      pos_product_variants_pos_product_id_fkey: Many<'pos_product_variants'>
      pos_product_variants: Many<'pos_product_variants'>
      /**
       * One does not express nullability: branch_id may be null on a product but not on a
       * terminal, and both are written One<'branches'>. Check the column in row to know whether
       * the related row can be absent.
       */
      branch_id: One<'branches'>
      pos_products_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      category_id: One<'pos_product_categories'>
      pos_products_category_id_fkey: One<'pos_product_categories'>
      pos_product_categories: One<'pos_product_categories'>
      kitchen_station_id: One<'kitchen_stations'>
      pos_products_kitchen_station_id_fkey: One<'kitchen_stations'>
      kitchen_stations: One<'kitchen_stations'>
      organization_id: One<'organizations'>
      pos_products_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_set_step_products_product_id_fkey: Many<'pos_set_step_products'>
      pos_set_step_products: Many<'pos_set_step_products'>
      product_allergens_product_id_fkey: Many<'product_allergens'>
      product_allergens: Many<'product_allergens'>
    }
    // Products named in selected_product_ids have no entry here, because that column is an array
    // without a foreign key.
    interface pos_set_step_categories {
      category_id: One<'pos_product_categories'>
      pos_set_step_categories_category_id_fkey: One<'pos_product_categories'>
      pos_product_categories: One<'pos_product_categories'>
      organization_id: One<'organizations'>
      pos_set_step_categories_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      step_id: One<'pos_set_steps'>
      pos_set_step_categories_step_id_fkey: One<'pos_set_steps'>
      pos_set_steps: One<'pos_set_steps'>
    }
    interface pos_set_step_products {
      organization_id: One<'organizations'>
      pos_set_step_products_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      product_id: One<'pos_products'>
      pos_set_step_products_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      step_id: One<'pos_set_steps'>
      pos_set_step_products_step_id_fkey: One<'pos_set_steps'>
      pos_set_steps: One<'pos_set_steps'>
    }
    // The middle of the chain set, step, option: set_id goes up, and the two Many pairs go down to
    // categories and products.
    interface pos_set_steps {
      pos_set_step_categories_step_id_fkey: Many<'pos_set_step_categories'>
      pos_set_step_categories: Many<'pos_set_step_categories'>
      pos_set_step_products_step_id_fkey: Many<'pos_set_step_products'>
      pos_set_step_products: Many<'pos_set_step_products'>
      organization_id: One<'organizations'>
      pos_set_steps_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      set_id: One<'pos_product_sets'>
      pos_set_steps_set_id_fkey: One<'pos_product_sets'>
      pos_product_sets: One<'pos_product_sets'>
    }
    interface pos_sup_packaging_types {
      pos_product_sup_links_sup_packaging_id_fkey: Many<'pos_product_sup_links'>
      pos_product_sup_links: Many<'pos_product_sup_links'>
      organization_id: One<'organizations'>
      pos_sup_packaging_types_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_variant_sup_links_sup_packaging_id_fkey: Many<'pos_variant_sup_links'>
      pos_variant_sup_links: Many<'pos_variant_sup_links'>
    }
    interface pos_terminals {
      branch_id: One<'branches'>
      pos_terminals_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      pos_terminals_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // The way back to a product takes two steps, variant_id and then pos_product_id on the
    // variant.
    interface pos_variant_addons {
      pos_addon_inventory_links_addon_id_fkey: Many<'pos_addon_inventory_links'>
      pos_addon_inventory_links: Many<'pos_addon_inventory_links'>
      inventory_product_id: One<'inventory_products'>
      pos_variant_addons_inventory_product_id_fkey: One<'inventory_products'>
      inventory_products: One<'inventory_products'>
      organization_id: One<'organizations'>
      pos_variant_addons_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      variant_id: One<'pos_product_variants'>
      pos_variant_addons_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
    }
    interface pos_variant_deposit_links {
      deposit_type_id: One<'pos_deposit_types'>
      pos_variant_deposit_links_deposit_type_id_fkey: One<'pos_deposit_types'>
      pos_deposit_types: One<'pos_deposit_types'>
      organization_id: One<'organizations'>
      pos_variant_deposit_links_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      variant_id: One<'pos_product_variants'>
      pos_variant_deposit_links_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
    }
    interface pos_variant_inventory_links {
      inventory_product_id: One<'inventory_products'>
      pos_variant_inventory_links_inventory_product_id_fkey: One<'inventory_products'>
      inventory_products: One<'inventory_products'>
      organization_id: One<'organizations'>
      pos_variant_inventory_links_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      variant_id: One<'pos_product_variants'>
      pos_variant_inventory_links_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
    }
    interface pos_variant_sup_links {
      organization_id: One<'organizations'>
      pos_variant_sup_links_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      sup_packaging_id: One<'pos_sup_packaging_types'>
      pos_variant_sup_links_sup_packaging_id_fkey: One<'pos_sup_packaging_types'>
      pos_sup_packaging_types: One<'pos_sup_packaging_types'>
      variant_id: One<'pos_product_variants'>
      pos_variant_sup_links_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
    }
    // Both ends are One, so listing a product's allergens goes through this table as Many and then
    // to allergens as One.
    interface product_allergens {
      allergen_id: One<'allergens'>
      product_allergens_allergen_id_fkey: One<'allergens'>
      allergens: One<'allergens'>
      organization_id: One<'organizations'>
      product_allergens_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      product_id: One<'pos_products'>
      product_allergens_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
    }
  }
  // Keys are the procedure names, and args use the SQL parameter names. No argument is optional:
  // each admits null, but the key itself must be present. An entry has either result, for a single
  // value, or rows, for a set of records, so a caller has to know which of the two to read.
  interface Procedures {
    /**
     * Takes a product although addons belong to a variant, so the choice of variant is made inside
     * the procedure and not by the caller.
     */
    add_first_pos_addon: { args: { p_product_id: string | null }; result: string }
    bulk_delete_pos_products: { args: { p_product_ids: string[] | null }; result: number }
    /**
     * The p_mode argument is a plain string, so the compiler does not catch a misspelt mode.
     * Counts come back separately for products, variants and subvariants; the total number of
     * changed prices is not given as one figure.
     */
    change_pos_prices: { args: { p_product_ids: string[] | null; p_mode: string | null; p_change: number | null }; rows: Rows<{ products: number; variants: number; subvariants: number }> }
    /**
     * Both counts are reported even though copying products is a flag. The flag also admits null,
     * so pass true or false to state the intent.
     */
    clone_pos_category: { args: { p_category_id: string | null; p_name: string | null; p_parent_category_id: string | null; p_color: string | null; p_copy_products: boolean | null }; rows: Rows<{ subcategories: number; products: number }> }
    /**
     * Returns null, so success carries no information about how many discounts were copied; read
     * the target branches again to see the result.
     */
    copy_pos_discounts: { args: { p_branch_id: string | null; p_target_branch_ids: string[] | null }; result: null }
    /**
     * The same call can copy and, through p_delete_existing, remove what the target has. All flags
     * admit null as a third value, so set each one explicitly. The result shape is looked up by
     * the procedure name alone, without a column or parameter part.
     */
    copy_pos_menu_to_branch: { args: { p_organization_id: string | null; p_source_branch_id: string | null; p_target_branch_id: string | null; p_copy_categories: boolean | null; p_copy_products: boolean | null; p_copy_sets: boolean | null; p_copy_discounts: boolean | null; p_delete_existing: boolean | null }; result: Shaped<'copy_pos_menu_to_branch'> }
    copy_pos_product_with_variants: { args: { p_source_product_id: string | null; p_organization_id: string | null; p_branch_id: string | null; p_new_name: string | null }; result: string }
    init_default_payment_methods: { args: { p_organization_id: string | null; p_branch_id: string | null }; result: null }
    /**
     * The order of the array is the sole ordering information in the call, so ids must be sent in
     * the wanted sequence, not sorted or deduplicated through an unordered step.
     */
    reorder_pos_categories: { args: { p_category_ids: string[] | null }; result: null }
    /**
     * Unlike the category version this takes a shaped value plus an organization id, so the two
     * calls are not interchangeable. Its shape key has the form procedure.parameter.
     */
    reorder_pos_products: { args: { p_products: Shaped<'reorder_pos_products.p_products'> | null; p_organization_id: string | null }; result: null }
    /**
     * The whole product travels as one shaped argument, whose key must match the procedure and
     * parameter names. A wrong key is a type-level mismatch, not something visible in the call.
     */
    save_pos_product: { args: { p_product: Shaped<'save_pos_product.p_product'> | null }; result: string }
    save_pos_set_step: { args: { p_step: Shaped<'save_pos_set_step.p_step'> | null }; result: string }
  }
}
