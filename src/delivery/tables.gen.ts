// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Everything in this block is type-level and leaves nothing at run time. It adds to the interfaces
 * of the schema module by declaration merging, the same way serverFunctions.ts adds Shapes and
 * ServerFunctions to it. Merged interfaces join rather than replace each other, so a member name
 * that is declared twice must have the same type both times or the compiler objects.
 */
declare module '@/core/client/schema' {
  // Every table here has the same five members. row holds the columns with their types, and secret
  // holds columns kept apart from row. filled names columns that are non-null in row. closed names
  // columns twice, once under add and once under change: string there covers any column name, a
  // union covers just the names listed, and never covers none. relations points to the interface
  // of the same name in the Relations namespace.
  interface Tables {
    /**
     * One of six order tables with a common core: an organisation, a branch, a platform status,
     * amounts, times, the raw payload and a link to a till order. The names of the platform's own
     * columns differ from table to table, so code that handles several platforms has to map them.
     */
    bolt_food_orders: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        /**
         * Null is allowed here although organization_id and branch_id are not, so an order can
         * stand without an account and still belong to a branch. In Relations this column leads to
         * delivery_accounts.
         */
        bolt_credentials_id: string | null
        /**
         * A number, whereas the other five order tables keep the platform's order id as a string.
         * Code that mixes platforms has to convert it first, since 42 === '42' is false.
         */
        bolt_order_id: number
        bolt_reference_id: string | null
        extended_order_id: string | null
        /**
         * Plain string, so the compiler accepts any text and will not catch a misspelt status.
         */
        bolt_status: string
        order_type: string | null
        customer_name: string | null
        delivery_address: string | null
        delivery_instructions: string | null
        total_amount: number
        /**
         * The fee and the tip may be null while total_amount may not, so a sum has to settle what
         * null counts as before adding them.
         */
        delivery_fee: number | null
        tip_amount: number | null
        /**
         * Times are typed as text, here and in the other tables, so they need parsing before any
         * arithmetic on them.
         */
        bolt_placed_at: string | null
        accepted_at: string | null
        estimated_ready_for_pickup_at: string | null
        actual_pickup_at: string | null
        deny_reason: string | null
        /**
         * The type is looked up by a key of the form 'table.column', the form that Shapes uses for
         * 'hubrise_connections.opening_hours'. The key is a literal, so it has to change together
         * with the table or column name.
         */
        raw_webhook_payload: Shaped<'bolt_food_orders.raw_webhook_payload'>
        /**
         * Null while the row has no till order tied to it. Readers that go on to pos_orders have
         * to allow for that.
         */
        pos_order_id: string | null
        created_at: string
        updated_at: string
        told_at: string | null
      }
      /**
       * No column is held apart for this table. unknown is the neutral choice, because
       * intersecting it with a row type gives that row type back unchanged.
       */
      secret: unknown
      /**
       * The non-null columns that are not named here are organization_id, branch_id and
       * bolt_order_id. Those three can be neither null nor left to a filled value, so a new row
       * has to bring them.
       */
      filled: 'id' | 'bolt_status' | 'total_amount' | 'raw_webhook_payload' | 'created_at' | 'updated_at'
      /**
       * Under add any column name is covered. Under change the list names each column except
       * pos_order_id and updated_at, and the other five order tables leave out the same two.
       */
      closed: { add: string; change: 'id' | 'organization_id' | 'branch_id' | 'bolt_credentials_id' | 'bolt_order_id' | 'bolt_reference_id' | 'extended_order_id' | 'bolt_status' | 'order_type' | 'customer_name' | 'delivery_address' | 'delivery_instructions' | 'total_amount' | 'delivery_fee' | 'tip_amount' | 'bolt_placed_at' | 'accepted_at' | 'estimated_ready_for_pickup_at' | 'actual_pickup_at' | 'deny_reason' | 'raw_webhook_payload' | 'created_at' | 'told_at' }
      relations: Relations.bolt_food_orders
    }
    /**
     * Ties an item of the platform to a product of the till. Five tables have this form, one for
     * each platform that delivery_accounts names, and they differ in the name of the account
     * column and of the item column.
     */
    bolt_food_product_mappings: {
      row: {
        id: string
        organization_id: string
        bolt_credentials_id: string
        /**
         * The item's identifier at the platform. Its name varies between the mapping tables:
         * bolt_item_key here, but glovo_product_id, pyszne_product_id, uber_item_id and
         * wolt_item_id in the others.
         */
        bolt_item_key: string
        platform_item_name: string | null
        pos_product_id: string
        /**
         * The product is required and the variant is optional, so a mapping may stop at the
         * product. A lookup has to treat null as a case of its own and not as a variant that was
         * not found.
         */
        pos_variant_id: string | null
        /**
         * Null means that no price is set here, which differs from a price of 0. A truthiness test
         * would confuse the two.
         */
        override_price: number | null
        is_active: boolean
      }
      secret: unknown
      filled: 'id' | 'is_active'
      /**
       * override_price is the one column named as closed, both for adding and for changing. The
       * other four mapping tables have the same pair.
       */
      closed: { add: 'override_price'; change: 'override_price' }
      relations: Relations.bolt_food_product_mappings
    }
    /**
     * One table serves all five platforms, told apart by the platform column. The account column
     * of each platform's order table and mapping table leads here, whatever prefix that column
     * carries.
     */
    delivery_accounts: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        /**
         * Wider than DirectPlatform, which has just wolt, uber_eats and glovo. A value read from
         * here has to be narrowed before it goes where a DirectPlatform is expected.
         */
        platform: "uber_eats" | "wolt" | "bolt_food" | "glovo" | "pyszne"
        store_id: string
        credentials: Shaped<'delivery_accounts.credentials'>
        is_active: boolean
        created_at: string
        store_name: string | null
        renewing_since: string | null
        refused_at: string | null
        /**
         * A moment and not a flag: the type allows a time that has already passed as well as one
         * to come. Testing for null alone does not tell whether a pause is still running.
         */
        paused_until: string | null
      }
      secret: unknown
      filled: 'id' | 'credentials' | 'is_active' | 'created_at'
      /**
       * string on both sides covers any column, so the whole table counts as closed for adding and
       * for changing.
       */
      closed: { add: string; change: string }
      relations: Relations.delivery_accounts
    }
    /**
     * Records what was done to an order, by whom and how it ended. order_id has no entry in
     * Relations and the row has no platform column, so these types do not say which order table
     * the id belongs to.
     */
    delivery_acts: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        order_id: string
        /**
         * Short words of their own and not the action names of the server functions: 'accept'
         * stands here where those calls say 'accept_order'. Comparing one directly with the other
         * does not type-check.
         */
        act: "accept" | "deny" | "cancel" | "ready" | "time" | "delivery"
        /**
         * Null is allowed, so an act can be on record without a person, and a list of acts by
         * person needs a place for those.
         */
        person_id: string | null
        added_minutes: number | null
        /**
         * Null is a fourth case beside the three words. Code that switches over the outcome has to
         * cover it, and 'unanswered' is not the same value as null.
         */
        outcome: "taken" | "refused" | "unanswered" | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.delivery_acts
    }
    /**
     * Keyed by platform alone: there is no organisation, branch or account column, so a token here
     * cannot be traced to one restaurant.
     */
    delivery_keys: {
      row: {
        platform: string
        access_token: string
        /**
         * Non-null, so each token has an end, and a reader has to compare this with the clock
         * before using the token.
         */
        expires_at: string
      }
      secret: unknown
      /**
       * never means that no column is filled in, so a new row has to bring platform, token and end
       * time together.
       */
      filled: never
      closed: { add: string; change: string }
      relations: Relations.delivery_keys
    }
    /**
     * Joins an account to an order and keeps a state with the times that belong to it. The row has
     * no id of its own, so it is found through account_id and order_id.
     */
    delivery_notices: {
      row: {
        account_id: string
        order_id: string
        /**
         * Nullable, while told_at is not: a row can have its time of telling and still no state.
         */
        state: string | null
        told_at: string
        created_at: string
        /**
         * Null is possible while told_at is set, so the two times have to be read separately.
         */
        tried_at: string | null
      }
      secret: unknown
      filled: 'created_at'
      closed: { add: string; change: string }
      relations: Relations.delivery_notices
    }
    /**
     * Holds a sign-in that is under way. The 'finish' and 'choose' calls of 'delivery-links' send
     * a state but neither branch nor platform, and this row has all of them side by side, so the
     * state can lead back to the rest.
     */
    delivery_sign_ins: {
      row: {
        state: string
        platform: string
        branch_id: string
        user_id: string
        /**
         * Nullable, so a row can exist before it has a token. Code that goes on from here has to
         * check for one first.
         */
        access_token: string | null
        expires_at: string
      }
      secret: unknown
      /**
       * The end time is filled in, while the state, platform, branch and user have to come with
       * the new row.
       */
      filled: 'expires_at'
      closed: { add: string; change: string }
      relations: Relations.delivery_sign_ins
    }
    /**
     * Has the common core of the order tables, plus a second payload that is kept in secret and
     * not in row.
     */
    glovo_orders: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        glovo_credentials_id: string | null
        glovo_order_id: string
        /**
         * May be null although glovo_order_id may not, so text that shows the code needs something
         * to fall back on.
         */
        glovo_order_code: string | null
        glovo_status: string
        order_type: string | null
        customer_name: string | null
        delivery_address: string | null
        delivery_instructions: string | null
        /**
         * A column that none of the other order tables has. Code shared between platforms cannot
         * count on it.
         */
        special_requirements: string | null
        total_amount: number
        delivery_fee: number | null
        tip_amount: number | null
        glovo_placed_at: string | null
        accepted_at: string | null
        estimated_ready_for_pickup_at: string | null
        actual_pickup_at: string | null
        deny_reason: string | null
        raw_webhook_payload: Shaped<'glovo_orders.raw_webhook_payload'>
        pos_order_id: string | null
        created_at: string
        updated_at: string
        told_at: string | null
      }
      /**
       * original_payload is not part of row, so code typed by row alone does not see it. The order
       * tables of uber_eats and wolt hold a column of this name in the same way, while the other
       * three have none.
       */
      secret: {
        original_payload: Shaped<'glovo_orders.original_payload'> | null
      }
      filled: 'id' | 'glovo_status' | 'total_amount' | 'raw_webhook_payload' | 'created_at' | 'updated_at'
      /**
       * The secret column original_payload is listed too, next to the columns of row, so being
       * kept apart does not leave it out of closed.
       */
      closed: { add: string; change: 'id' | 'organization_id' | 'branch_id' | 'glovo_credentials_id' | 'glovo_order_id' | 'glovo_order_code' | 'glovo_status' | 'order_type' | 'customer_name' | 'delivery_address' | 'delivery_instructions' | 'special_requirements' | 'total_amount' | 'delivery_fee' | 'tip_amount' | 'glovo_placed_at' | 'accepted_at' | 'estimated_ready_for_pickup_at' | 'actual_pickup_at' | 'deny_reason' | 'raw_webhook_payload' | 'created_at' | 'told_at' | 'original_payload' }
      relations: Relations.glovo_orders
    }
    /**
     * Same form as the other mapping tables, with glovo_product_id as the platform's side of the
     * pair.
     */
    glovo_product_mappings: {
      row: {
        id: string
        organization_id: string
        glovo_credentials_id: string
        glovo_product_id: string
        platform_item_name: string | null
        pos_product_id: string
        pos_variant_id: string | null
        override_price: number | null
        is_active: boolean
      }
      secret: unknown
      filled: 'id' | 'is_active'
      closed: { add: 'override_price'; change: 'override_price' }
      relations: Relations.glovo_product_mappings
    }
    /**
     * Each row puts one catalog item into one rule in one role. A rule therefore has as many rows
     * as it has items, and its parts are told apart by role alone.
     */
    hubrise_availability_rule_items: {
      row: {
        id: string
        rule_id: string
        item_id: string
        /**
         * The same three words as in AvailabilityRule. SavedRule sends items as three separate
         * lists instead, so the role is not written out on the way in.
         */
        role: "trigger" | "trigger_on" | "target"
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.hubrise_availability_rule_items
    }
    /**
     * Has no organisation or branch column, unlike the catalog tables. To find the branch of a
     * rule, go through hubrise_connection_id.
     */
    hubrise_availability_rules: {
      row: {
        id: string
        hubrise_connection_id: string
        name: string
        /**
         * The three words match trigger_mode in AvailabilityRule, and SavedRule picks its type
         * from there. A new mode has to be added on both sides.
         */
        trigger_mode: "all" | "any" | "event"
        is_enabled: boolean
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'is_enabled' | 'created_at'
      /**
       * The whole table is closed. The server function 'hubrise-menu' has the actions 'save_rule'
       * and 'delete_rule' for rules.
       */
      closed: { add: string; change: string }
      relations: Relations.hubrise_availability_rules
    }
    /**
     * The middle level of a chain: a catalog item has groups, and a group has addons.
     */
    hubrise_catalog_addon_groups: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        hubrise_connection_id: string
        hubrise_catalog_item_id: string
        name: string
        min_selections: number
        /**
         * The upper limit may be null while the lower one may not. A check such as chosen <=
         * max_selections has to deal with null first, since in plain JavaScript null would compare
         * as 0.
         */
        max_selections: number | null
        sort_order: number
      }
      secret: unknown
      /**
       * organization_id, branch_id and hubrise_connection_id are filled in, but
       * hubrise_catalog_item_id is not. A new group therefore has to name its item and its name,
       * and can leave the wider owners out.
       */
      filled: 'id' | 'organization_id' | 'branch_id' | 'hubrise_connection_id' | 'min_selections' | 'sort_order'
      /**
       * Leaves out name, min_selections and max_selections, so those three are what stays open to
       * change.
       */
      closed: { add: string; change: 'id' | 'organization_id' | 'branch_id' | 'hubrise_connection_id' | 'hubrise_catalog_item_id' | 'sort_order' }
      relations: Relations.hubrise_catalog_addon_groups
    }
    /**
     * The lowest level of the chain that runs from item to group to addon. The row repeats
     * organisation, branch and connection, so it can be filtered by them without going up through
     * its group.
     */
    hubrise_catalog_addons: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        hubrise_connection_id: string
        hubrise_addon_group_id: string
        /**
         * Null is allowed, so an addon need not lead back to an addon of the till.
         */
        pos_variant_addon_id: string | null
        hubrise_ref: string | null
        name_override: string | null
        /**
         * Never null here, unlike price_delivery of items and sets. Code shared by the three has
         * to allow for null, but an addon has a number.
         */
        price_delivery: number
        is_active: boolean
        sort_order: number
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'hubrise_connection_id' | 'price_delivery' | 'is_active' | 'sort_order'
      /**
       * Leaves out name_override and price_delivery, so an existing addon stays open in its name
       * and its price.
       */
      closed: { add: string; change: 'id' | 'organization_id' | 'branch_id' | 'hubrise_connection_id' | 'hubrise_addon_group_id' | 'pos_variant_addon_id' | 'hubrise_ref' | 'is_active' | 'sort_order' }
      relations: Relations.hubrise_catalog_addons
    }
    /**
     * Groups the items and the sets of the platform menu. Both lead here through
     * hubrise_category_id, which is nullable on their side.
     */
    hubrise_catalog_categories: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        hubrise_connection_id: string
        /**
         * Null where the category has no counterpart among the till's categories. The column is
         * also the one named in closed, for adding as well as for changing.
         */
        pos_category_id: string | null
        name: string
        is_delivery_only: boolean
        is_active: boolean
        sort_order: number
      }
      secret: unknown
      /**
       * hubrise_connection_id is not filled in here, although it is for addon groups and addons. A
       * new category has to bring its connection and its name.
       */
      filled: 'id' | 'organization_id' | 'branch_id' | 'is_delivery_only' | 'is_active' | 'sort_order'
      closed: { add: 'pos_category_id'; change: 'pos_category_id' }
      relations: Relations.hubrise_catalog_categories
    }
    /**
     * An entry of the platform menu, made from a product or a variant of the till. The columns
     * ending in _override may be null, so a reader needs another source for the name, the
     * description and the picture.
     */
    hubrise_catalog_items: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        hubrise_connection_id: string
        hubrise_category_id: string | null
        hubrise_ref: string | null
        /**
         * Says which of the two kinds the row is, but the type does not tie it to the id columns.
         * pos_product_id and pos_variant_id are both nullable for either kind, so check the id
         * itself and not just the kind.
         */
        item_type: "product" | "variant"
        pos_product_id: string | null
        pos_variant_id: string | null
        export_as_product: boolean
        name_override: string | null
        description_override: string | null
        /**
         * Null and 0 are different answers here, so test with === null and not for truthiness.
         */
        price_delivery: number | null
        /**
         * Non-null and filled in, so it can be read without a null check even on a row that was
         * added without it.
         */
        platform_prices: Shaped<'hubrise_catalog_items.platform_prices'>
        image_url_override: string | null
        hubrise_image_id: string | null
        hubrise_image_synced_url: string | null
        is_active: boolean
        sort_order: number
        /**
         * Plain string, so the compiler does not limit it to known states, and comparisons with it
         * go unchecked.
         */
        sync_status: string
        updated_at: string
        /**
         * follows_till and is_told are both filled in when a row is added, and both are named as
         * closed to change.
         */
        follows_till: boolean
        is_told: boolean
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'item_type' | 'export_as_product' | 'platform_prices' | 'is_active' | 'sort_order' | 'sync_status' | 'updated_at' | 'follows_till' | 'is_told'
      /**
       * is_active is in this list, whereas for sets it is not. The server action
       * 'update_availability' takes an item_id together with is_active, while category, prices,
       * overrides and sort_order are left out of the list and stay open.
       */
      closed: { add: string; change: 'id' | 'organization_id' | 'branch_id' | 'hubrise_connection_id' | 'hubrise_ref' | 'item_type' | 'is_active' | 'follows_till' | 'is_told' }
      relations: Relations.hubrise_catalog_items
    }
    /**
     * The platforms' settings for a set of the till. DeliverySet carries a whole row of this table
     * in cfg, or null, so a column added or renamed here also changes what 'list_sets' is typed to
     * return.
     */
    hubrise_catalog_sets: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        hubrise_connection_id: string
        /**
         * Required, and named as closed to change: an existing row stays with its till set. It is
         * also not filled in, so a new row has to name the set.
         */
        pos_set_id: string
        hubrise_category_id: string | null
        hubrise_ref: string | null
        name_override: string | null
        /**
         * Nullable, and DeliverySet gives pos_price next to it. A screen that shows a price has
         * both at hand but must decide what null stands for.
         */
        price_delivery: number | null
        /**
         * Named image_url here but image_url_override for items, so one piece of code cannot read
         * both under a single name.
         */
        image_url: string | null
        is_active: boolean
        sort_order: number
        sync_status: string
        updated_at: string
        hubrise_image_id: string | null
        hubrise_image_synced_url: string | null
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'is_active' | 'sort_order' | 'sync_status' | 'updated_at'
      /**
       * is_active and sort_order are not listed, so they stay open for sets, while for items
       * is_active is closed.
       */
      closed: { add: string; change: 'id' | 'organization_id' | 'branch_id' | 'hubrise_connection_id' | 'pos_set_id' | 'hubrise_ref' | 'hubrise_image_id' | 'hubrise_image_synced_url' }
      relations: Relations.hubrise_catalog_sets
    }
    /**
     * The link of one branch, with its state and its order settings. branches sees this table
     * through One, so a branch has a single connection at most, and the catalog, rules, logs and
     * orders hang from it.
     */
    hubrise_connections: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        /**
         * Plain string: a comparison with a misspelt status compiles without complaint.
         */
        connection_status: string
        hubrise_location_id: string | null
        hubrise_location_name: string | null
        callback_url: string | null
        active_platforms: Shaped<'hubrise_connections.active_platforms'>
        ordering_activated: boolean
        busy_mode: boolean
        /**
         * Nullable apart from busy_mode, so the flag may be set while the end time or the extra
         * minutes are null. Code has to check each of the three for itself.
         */
        busy_until: string | null
        busy_extra_minutes: number | null
        /**
         * This column, opening_hours and the two auto_accept columns have the names used in
         * DeliverySettings, which 'update_settings' sends in part. Renaming one here without the
         * other would break that match.
         */
        default_prep_time_minutes: number
        /**
         * Shapes gives this key the type OpeningHours, in which days may be absent. Null therefore
         * comes on top of an empty object and of a day with an empty list, and a reader has to
         * tell them apart.
         */
        opening_hours: Shaped<'hubrise_connections.opening_hours'> | null
        auto_accept_orders: boolean
        auto_accept_delay_seconds: number
        send_to_kitchen_on_accept: boolean
        last_webhook_received_at: string | null
        last_error: string | null
        last_failed_at: string | null
        last_failed_reason: string | null
        created_at: string
        updated_at: string
        slow_until: string | null
      }
      secret: unknown
      /**
       * organization_id is filled in but branch_id is not, so the branch is the one thing that a
       * new connection has to bring.
       */
      filled: 'id' | 'organization_id' | 'connection_status' | 'active_platforms' | 'ordering_activated' | 'busy_mode' | 'default_prep_time_minutes' | 'auto_accept_orders' | 'auto_accept_delay_seconds' | 'send_to_kitchen_on_accept' | 'created_at' | 'updated_at'
      /**
       * Closed as a whole. Settings, pauses and busy times have their own actions in
       * 'hubrise-manage'.
       */
      closed: { add: string; change: string }
      relations: Relations.hubrise_connections
    }
    /**
     * A discount that belongs to a connection. The value, the smallest order, the coupon and the
     * dates are separate columns, and all but the effect and its value may be null.
     */
    hubrise_delivery_promotions: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        hubrise_connection_id: string
        name: string
        /**
         * Decides how pricing_value is to be read, so the two have to be changed together. The
         * same 10 is a share of the price with percentage_off and an amount with price_off.
         */
        pricing_effect: "percentage_off" | "price_off"
        pricing_value: number
        min_order_amount: number | null
        coupon_code: string | null
        /**
         * One nullable text and not the WeekDay type, so the compiler checks neither its spelling
         * nor its form.
         */
        day_of_week: string | null
        /**
         * Either end may be null without the other, so a period can be open on one side or on
         * both.
         */
        start_date: string | null
        end_date: string | null
        is_active: boolean
        sort_order: number
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'is_active' | 'sort_order'
      /**
       * The one table here in which nothing is closed: never on both sides leaves all columns open
       * for adding and changing, id included.
       */
      closed: { add: never; change: never }
      relations: Relations.hubrise_delivery_promotions
    }
    /**
     * The token of a connection, in a row of its own. There is no separate id: the row is found
     * through hubrise_connection_id, and the connection sees it through One.
     */
    hubrise_keys: {
      row: {
        hubrise_connection_id: string
        access_token: string
        /**
         * May be null while the token is present, so having a key does not mean that there is a
         * catalog yet.
         */
        catalog_id: string | null
        updated_at: string
        asked_at: string | null
        refused_call: string | null
      }
      secret: unknown
      /**
       * Only updated_at is filled in. A new row has to bring its connection and its token.
       */
      filled: 'updated_at'
      closed: { add: string; change: string }
      relations: Relations.hubrise_keys
    }
    /**
     * One row for each run of the menu sync, with its start, its end and what came of it.
     */
    hubrise_menu_sync_log: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        hubrise_connection_id: string
        status: string
        items_synced: number
        /**
         * Duration, error and completed_at are nullable, whereas started_at is not. A row without
         * an end is valid, so do not compute a length from completed_at unchecked.
         */
        duration_ms: number | null
        error: string | null
        started_at: string
        completed_at: string | null
        created_at: string
        /**
         * A list and never null, like warnings in SyncReport. It is filled in, so code can loop
         * over it without a check.
         */
        warnings: string[]
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'items_synced' | 'started_at' | 'created_at' | 'warnings'
      closed: { add: string; change: string }
      relations: Relations.hubrise_menu_sync_log
    }
    /**
     * Orders that come through the aggregator. In contrast to the other order tables, the platform
     * is a column and not part of the table's name.
     */
    hubrise_orders: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        hubrise_connection_id: string | null
        hubrise_order_id: string
        hubrise_ref: string | null
        hubrise_status: string
        /**
         * Nullable, so an order can arrive without a known platform. Grouping by platform needs a
         * place for null, and get_delivery_times_report passes the same null on in its rows.
         */
        platform: string | null
        platform_display_id: string | null
        collection_code: string | null
        service_type: string | null
        customer_name: string | null
        delivery_address: string | null
        /**
         * Postcode and city have their own columns here, as in pyszne_orders. The other four order
         * tables have a single address column.
         */
        delivery_postcode: string | null
        delivery_city: string | null
        delivery_notes: string | null
        customer_notes: string | null
        total_amount: number
        delivery_fee: number | null
        tip_amount: number | null
        platform_placed_at: string | null
        accepted_at: string | null
        /**
         * Leads to profiles and may be null even when accepted_at is set, since the types do not
         * tie the two together. The other order tables record no person.
         */
        accepted_by: string | null
        expected_time: string | null
        /**
         * Separate from expected_time, and both may be null. 'update_time' sends a confirmed_time
         * and 'accept_order' may send one.
         */
        confirmed_time: string | null
        picked_up_at: string | null
        /**
         * The four driver columns are each nullable on their own, so a name does not promise a
         * phone number or a status.
         */
        driver_name: string | null
        driver_phone: string | null
        driver_status: string | null
        driver_pickup_url: string | null
        deny_reason: string | null
        /**
         * Named raw_payload here, whereas the other five order tables call theirs
         * raw_webhook_payload.
         */
        raw_payload: Shaped<'hubrise_orders.raw_payload'>
        pos_order_id: string | null
        created_at: string
        updated_at: string
        told_at: string | null
      }
      secret: unknown
      filled: 'id' | 'hubrise_status' | 'total_amount' | 'raw_payload' | 'created_at' | 'updated_at'
      closed: { add: string; change: 'id' | 'organization_id' | 'branch_id' | 'hubrise_connection_id' | 'hubrise_order_id' | 'hubrise_ref' | 'hubrise_status' | 'platform' | 'platform_display_id' | 'collection_code' | 'service_type' | 'customer_name' | 'delivery_address' | 'delivery_postcode' | 'delivery_city' | 'delivery_notes' | 'customer_notes' | 'total_amount' | 'delivery_fee' | 'tip_amount' | 'platform_placed_at' | 'accepted_at' | 'accepted_by' | 'expected_time' | 'confirmed_time' | 'picked_up_at' | 'driver_name' | 'driver_phone' | 'driver_status' | 'driver_pickup_url' | 'deny_reason' | 'raw_payload' | 'created_at' | 'told_at' }
      relations: Relations.hubrise_orders
    }
    /**
     * Holds the state of a sign-in for a branch. The 'callback' action of 'hubrise-oauth' sends a
     * code and a state but no branch, and this row has the branch beside the state.
     */
    hubrise_sign_ins: {
      row: {
        state: string
        branch_id: string
        /**
         * Nullable here, while user_id in delivery_sign_ins is required. Code written for one of
         * the two tables does not fit the other unchanged.
         */
        user_id: string | null
        expires_at: string
      }
      secret: unknown
      filled: 'expires_at'
      closed: { add: string; change: string }
      relations: Relations.hubrise_sign_ins
    }
    /**
     * A history of actions on a connection. get_delivery_pauses_report returns columns of the same
     * names, among them action, source, reason and duration_minutes.
     */
    hubrise_status_log: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        hubrise_connection_id: string
        action: string
        /**
         * Kept as text and not as an id, and Relations has no way from this table to profiles. A
         * person cannot be looked up from the log by key.
         */
        performed_by_name: string | null
        reason: string | null
        /**
         * The numbers and resume_at are nullable because one row type serves different actions.
         * Pausing takes a duration that may be left out, while setting busy takes extra minutes
         * and a duration.
         */
        extra_minutes: number | null
        duration_minutes: number | null
        resume_at: string | null
        created_at: string
        /**
         * A fixed set of three words, but the pauses report types its own source as plain string,
         * so the check is lost on that way.
         */
        source: "app" | "platform" | "clock"
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'branch_id' | 'created_at' | 'source'
      closed: { add: string; change: string }
      relations: Relations.hubrise_status_log
    }
    /**
     * The order table that splits the most: the customer's name and the address are each spread
     * over several columns.
     */
    pyszne_orders: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        pyszne_credentials_id: string | null
        pyszne_order_id: string
        third_party_order_reference: string | null
        pyszne_status: string
        order_type: string | null
        /**
         * First and last name are nullable separately. Joining them without a check can print
         * "null" or leave a stray space, and the other order tables have one customer_name
         * instead.
         */
        customer_first_name: string | null
        customer_last_name: string | null
        delivery_line_one: string | null
        delivery_line_two: string | null
        delivery_city: string | null
        delivery_postcode: string | null
        delivery_instructions: string | null
        /**
         * Three texts may hold remarks: delivery_instructions, delivery_notes and kitchen_notes.
         * Code that shows a single note has to choose or join, and each may be null.
         */
        delivery_notes: string | null
        kitchen_notes: string | null
        total_amount: number
        delivery_fee: number | null
        tip_amount: number | null
        pyszne_placed_at: string | null
        accepted_at: string | null
        estimated_ready_for_pickup_at: string | null
        actual_pickup_at: string | null
        deny_reason: string | null
        raw_webhook_payload: Shaped<'pyszne_orders.raw_webhook_payload'>
        pos_order_id: string | null
        created_at: string
        updated_at: string
        told_at: string | null
      }
      secret: unknown
      filled: 'id' | 'pyszne_status' | 'total_amount' | 'raw_webhook_payload' | 'created_at' | 'updated_at'
      closed: { add: string; change: 'id' | 'organization_id' | 'branch_id' | 'pyszne_credentials_id' | 'pyszne_order_id' | 'third_party_order_reference' | 'pyszne_status' | 'order_type' | 'customer_first_name' | 'customer_last_name' | 'delivery_line_one' | 'delivery_line_two' | 'delivery_city' | 'delivery_postcode' | 'delivery_instructions' | 'delivery_notes' | 'kitchen_notes' | 'total_amount' | 'delivery_fee' | 'tip_amount' | 'pyszne_placed_at' | 'accepted_at' | 'estimated_ready_for_pickup_at' | 'actual_pickup_at' | 'deny_reason' | 'raw_webhook_payload' | 'created_at' | 'told_at' }
      relations: Relations.pyszne_orders
    }
    /**
     * Same form as the other mapping tables, with pyszne_product_id as the platform's side of the
     * pair.
     */
    pyszne_product_mappings: {
      row: {
        id: string
        organization_id: string
        pyszne_credentials_id: string
        pyszne_product_id: string
        platform_item_name: string | null
        pos_product_id: string
        pos_variant_id: string | null
        override_price: number | null
        is_active: boolean
      }
      secret: unknown
      filled: 'id' | 'is_active'
      closed: { add: 'override_price'; change: 'override_price' }
      relations: Relations.pyszne_product_mappings
    }
    /**
     * Column names start with uber_ although the table's name starts with uber_eats_. A column
     * name built from the platform word would therefore be wrong for this table.
     */
    uber_eats_orders: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        uber_credentials_id: string | null
        uber_order_id: string
        uber_display_id: string | null
        uber_status: string
        order_type: string | null
        customer_name: string | null
        delivery_address: string | null
        delivery_instructions: string | null
        total_amount: number
        delivery_fee: number | null
        tip_amount: number | null
        uber_placed_at: string | null
        accepted_at: string | null
        estimated_ready_for_pickup_at: string | null
        actual_pickup_at: string | null
        deny_reason: string | null
        raw_webhook_payload: Shaped<'uber_eats_orders.raw_webhook_payload'>
        pos_order_id: string | null
        created_at: string
        updated_at: string
        told_at: string | null
      }
      /**
       * As in glovo_orders, the original payload stays out of row and may be null even where
       * raw_webhook_payload is present.
       */
      secret: {
        original_payload: Shaped<'uber_eats_orders.original_payload'> | null
      }
      filled: 'id' | 'uber_status' | 'total_amount' | 'raw_webhook_payload' | 'created_at' | 'updated_at'
      closed: { add: string; change: 'id' | 'organization_id' | 'branch_id' | 'uber_credentials_id' | 'uber_order_id' | 'uber_display_id' | 'uber_status' | 'order_type' | 'customer_name' | 'delivery_address' | 'delivery_instructions' | 'total_amount' | 'delivery_fee' | 'tip_amount' | 'uber_placed_at' | 'accepted_at' | 'estimated_ready_for_pickup_at' | 'actual_pickup_at' | 'deny_reason' | 'raw_webhook_payload' | 'created_at' | 'told_at' | 'original_payload' }
      relations: Relations.uber_eats_orders
    }
    /**
     * Here too the columns use the shorter prefix: uber_credentials_id and uber_item_id.
     */
    uber_eats_product_mappings: {
      row: {
        id: string
        organization_id: string
        uber_credentials_id: string
        uber_item_id: string
        platform_item_name: string | null
        pos_product_id: string
        pos_variant_id: string | null
        override_price: number | null
        is_active: boolean
      }
      secret: unknown
      filled: 'id' | 'is_active'
      closed: { add: 'override_price'; change: 'override_price' }
      relations: Relations.uber_eats_product_mappings
    }
    /**
     * Column for column the same layout as uber_eats_orders, with wolt_ in place of uber_ in the
     * names that belong to the platform.
     */
    wolt_orders: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        wolt_credentials_id: string | null
        wolt_order_id: string
        wolt_display_id: string | null
        wolt_status: string
        order_type: string | null
        customer_name: string | null
        delivery_address: string | null
        delivery_instructions: string | null
        total_amount: number
        delivery_fee: number | null
        tip_amount: number | null
        wolt_placed_at: string | null
        accepted_at: string | null
        estimated_ready_for_pickup_at: string | null
        actual_pickup_at: string | null
        deny_reason: string | null
        raw_webhook_payload: Shaped<'wolt_orders.raw_webhook_payload'>
        pos_order_id: string | null
        created_at: string
        updated_at: string
        told_at: string | null
      }
      /**
       * Nullable, unlike raw_webhook_payload in row, so a reader of the original payload has to be
       * ready for null.
       */
      secret: {
        original_payload: Shaped<'wolt_orders.original_payload'> | null
      }
      filled: 'id' | 'wolt_status' | 'total_amount' | 'raw_webhook_payload' | 'created_at' | 'updated_at'
      closed: { add: string; change: 'id' | 'organization_id' | 'branch_id' | 'wolt_credentials_id' | 'wolt_order_id' | 'wolt_display_id' | 'wolt_status' | 'order_type' | 'customer_name' | 'delivery_address' | 'delivery_instructions' | 'total_amount' | 'delivery_fee' | 'tip_amount' | 'wolt_placed_at' | 'accepted_at' | 'estimated_ready_for_pickup_at' | 'actual_pickup_at' | 'deny_reason' | 'raw_webhook_payload' | 'created_at' | 'told_at' | 'original_payload' }
      relations: Relations.wolt_orders
    }
    /**
     * Pairs wolt_item_id with a product of the till. The account has to be an existing one, since
     * wolt_credentials_id is required here although it is nullable in wolt_orders.
     */
    wolt_product_mappings: {
      row: {
        id: string
        organization_id: string
        wolt_credentials_id: string
        wolt_item_id: string
        platform_item_name: string | null
        pos_product_id: string
        pos_variant_id: string | null
        override_price: number | null
        is_active: boolean
      }
      secret: unknown
      filled: 'id' | 'is_active'
      closed: { add: 'override_price'; change: 'override_price' }
      relations: Relations.wolt_product_mappings
    }
  }
  // Says which tables can be reached from which. On the side that holds the foreign key there are
  // three names for the same target: the column, the constraint and the target table. On the other
  // side there are two, the constraint and the table that points here. One stands for a single row
  // and Many for several.
  namespace Relations {
    // Worked through once: bolt_credentials_id, the constraint with the ending _fkey and
    // delivery_accounts all lead to the same One<'delivery_accounts'>. The column itself may be
    // null, so an order may have no account to reach.
    interface bolt_food_orders {
      bolt_credentials_id: One<'delivery_accounts'>
      bolt_food_orders_bolt_credentials_id_fkey: One<'delivery_accounts'>
      delivery_accounts: One<'delivery_accounts'>
      branch_id: One<'branches'>
      bolt_food_orders_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      bolt_food_orders_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_order_id: One<'pos_orders'>
      bolt_food_orders_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    // There is no way to branches from here, because the table has no branch column. The branch is
    // reached through delivery_accounts.
    interface bolt_food_product_mappings {
      bolt_credentials_id: One<'delivery_accounts'>
      bolt_food_product_mappings_bolt_credentials_id_fkey: One<'delivery_accounts'>
      delivery_accounts: One<'delivery_accounts'>
      organization_id: One<'organizations'>
      bolt_food_product_mappings_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_product_id: One<'pos_products'>
      bolt_food_product_mappings_pos_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      pos_variant_id: One<'pos_product_variants'>
      bolt_food_product_mappings_pos_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
    }
    // The tables that hold a branch_id, seen from the branch. There are no column names among the
    // keys, since the foreign keys sit on the other side.
    interface branches {
      bolt_food_orders_branch_id_fkey: Many<'bolt_food_orders'>
      bolt_food_orders: Many<'bolt_food_orders'>
      delivery_accounts_branch_id_fkey: Many<'delivery_accounts'>
      delivery_accounts: Many<'delivery_accounts'>
      delivery_acts_branch_id_fkey: Many<'delivery_acts'>
      delivery_acts: Many<'delivery_acts'>
      delivery_sign_ins_branch_id_fkey: Many<'delivery_sign_ins'>
      delivery_sign_ins: Many<'delivery_sign_ins'>
      glovo_orders_branch_id_fkey: Many<'glovo_orders'>
      glovo_orders: Many<'glovo_orders'>
      hubrise_catalog_addon_groups_branch_id_fkey: Many<'hubrise_catalog_addon_groups'>
      hubrise_catalog_addon_groups: Many<'hubrise_catalog_addon_groups'>
      hubrise_catalog_addons_branch_id_fkey: Many<'hubrise_catalog_addons'>
      hubrise_catalog_addons: Many<'hubrise_catalog_addons'>
      hubrise_catalog_categories_branch_id_fkey: Many<'hubrise_catalog_categories'>
      hubrise_catalog_categories: Many<'hubrise_catalog_categories'>
      hubrise_catalog_items_branch_id_fkey: Many<'hubrise_catalog_items'>
      hubrise_catalog_items: Many<'hubrise_catalog_items'>
      hubrise_catalog_sets_branch_id_fkey: Many<'hubrise_catalog_sets'>
      hubrise_catalog_sets: Many<'hubrise_catalog_sets'>
      /**
       * One and not Many, in contrast to the rest of this interface: a branch has a single
       * connection. Code that reads it gets a row and not a list.
       */
      hubrise_connections_branch_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      hubrise_delivery_promotions_branch_id_fkey: Many<'hubrise_delivery_promotions'>
      hubrise_delivery_promotions: Many<'hubrise_delivery_promotions'>
      hubrise_menu_sync_log_branch_id_fkey: Many<'hubrise_menu_sync_log'>
      hubrise_menu_sync_log: Many<'hubrise_menu_sync_log'>
      hubrise_orders_branch_id_fkey: Many<'hubrise_orders'>
      hubrise_orders: Many<'hubrise_orders'>
      hubrise_sign_ins_branch_id_fkey: Many<'hubrise_sign_ins'>
      hubrise_sign_ins: Many<'hubrise_sign_ins'>
      hubrise_status_log_branch_id_fkey: Many<'hubrise_status_log'>
      hubrise_status_log: Many<'hubrise_status_log'>
      pyszne_orders_branch_id_fkey: Many<'pyszne_orders'>
      pyszne_orders: Many<'pyszne_orders'>
      uber_eats_orders_branch_id_fkey: Many<'uber_eats_orders'>
      uber_eats_orders: Many<'uber_eats_orders'>
      wolt_orders_branch_id_fkey: Many<'wolt_orders'>
      wolt_orders: Many<'wolt_orders'>
    }
    // Has both directions at once: its own branch and organisation through One, and the orders,
    // mappings and notices that point to it through Many.
    interface delivery_accounts {
      bolt_food_orders_bolt_credentials_id_fkey: Many<'bolt_food_orders'>
      bolt_food_orders: Many<'bolt_food_orders'>
      bolt_food_product_mappings_bolt_credentials_id_fkey: Many<'bolt_food_product_mappings'>
      bolt_food_product_mappings: Many<'bolt_food_product_mappings'>
      branch_id: One<'branches'>
      delivery_accounts_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      delivery_accounts_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      delivery_notices_account_id_fkey: Many<'delivery_notices'>
      delivery_notices: Many<'delivery_notices'>
      /**
       * The order and mapping relations of all five platforms are offered on any account, whatever
       * its platform is. An account for wolt can still be asked for glovo_orders by type, so the
       * platform has to be checked separately.
       */
      glovo_orders_glovo_credentials_id_fkey: Many<'glovo_orders'>
      glovo_orders: Many<'glovo_orders'>
      glovo_product_mappings_glovo_credentials_id_fkey: Many<'glovo_product_mappings'>
      glovo_product_mappings: Many<'glovo_product_mappings'>
      pyszne_orders_pyszne_credentials_id_fkey: Many<'pyszne_orders'>
      pyszne_orders: Many<'pyszne_orders'>
      pyszne_product_mappings_pyszne_credentials_id_fkey: Many<'pyszne_product_mappings'>
      pyszne_product_mappings: Many<'pyszne_product_mappings'>
      uber_eats_orders_uber_credentials_id_fkey: Many<'uber_eats_orders'>
      uber_eats_orders: Many<'uber_eats_orders'>
      uber_eats_product_mappings_uber_credentials_id_fkey: Many<'uber_eats_product_mappings'>
      uber_eats_product_mappings: Many<'uber_eats_product_mappings'>
      wolt_orders_wolt_credentials_id_fkey: Many<'wolt_orders'>
      wolt_orders: Many<'wolt_orders'>
      wolt_product_mappings_wolt_credentials_id_fkey: Many<'wolt_product_mappings'>
      wolt_product_mappings: Many<'wolt_product_mappings'>
    }
    // order_id does not appear, so an act cannot be joined to its order through these types. The
    // order has to be fetched by its id in a second step.
    interface delivery_acts {
      branch_id: One<'branches'>
      delivery_acts_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      delivery_acts_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      person_id: One<'profiles'>
      delivery_acts_person_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    // Empty because delivery_keys holds no foreign key and no other table here points to it. It is
    // still needed, since relations of that table refers to it by name.
    interface delivery_keys {
    }
    // Just the account can be reached. order_id stands in the row without a relation, as it does
    // in delivery_acts.
    interface delivery_notices {
      account_id: One<'delivery_accounts'>
      delivery_notices_account_id_fkey: One<'delivery_accounts'>
      delivery_accounts: One<'delivery_accounts'>
    }
    // The branch and the user are both required columns, so both relations have a row to lead to.
    interface delivery_sign_ins {
      branch_id: One<'branches'>
      delivery_sign_ins_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      user_id: One<'profiles'>
      delivery_sign_ins_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    // The account and the till order rest on nullable columns, while the branch and the
    // organisation rest on required ones. Only the latter two can be counted on.
    interface glovo_orders {
      branch_id: One<'branches'>
      glovo_orders_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      glovo_credentials_id: One<'delivery_accounts'>
      glovo_orders_glovo_credentials_id_fkey: One<'delivery_accounts'>
      delivery_accounts: One<'delivery_accounts'>
      organization_id: One<'organizations'>
      glovo_orders_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_order_id: One<'pos_orders'>
      glovo_orders_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    interface glovo_product_mappings {
      glovo_credentials_id: One<'delivery_accounts'>
      glovo_product_mappings_glovo_credentials_id_fkey: One<'delivery_accounts'>
      delivery_accounts: One<'delivery_accounts'>
      organization_id: One<'organizations'>
      glovo_product_mappings_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_product_id: One<'pos_products'>
      glovo_product_mappings_pos_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      pos_variant_id: One<'pos_product_variants'>
      glovo_product_mappings_pos_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
    }
    // Stands between rules and items, so going from a rule to its items takes two steps: first
    // these rows, then the item of each. The role is found on this middle row.
    interface hubrise_availability_rule_items {
      item_id: One<'hubrise_catalog_items'>
      hubrise_availability_rule_items_item_id_fkey: One<'hubrise_catalog_items'>
      hubrise_catalog_items: One<'hubrise_catalog_items'>
      rule_id: One<'hubrise_availability_rules'>
      hubrise_availability_rule_items_rule_id_fkey: One<'hubrise_availability_rules'>
      hubrise_availability_rules: One<'hubrise_availability_rules'>
    }
    interface hubrise_availability_rules {
      /**
       * AvailabilityRule lists its items under the table name hubrise_availability_rule_items,
       * which is one of the two keys offered here.
       */
      hubrise_availability_rule_items_rule_id_fkey: Many<'hubrise_availability_rule_items'>
      hubrise_availability_rule_items: Many<'hubrise_availability_rule_items'>
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_availability_rules_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
    }
    // Leads up to the item and down to the addons, so a menu can be read from either end.
    interface hubrise_catalog_addon_groups {
      branch_id: One<'branches'>
      hubrise_catalog_addon_groups_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      hubrise_catalog_item_id: One<'hubrise_catalog_items'>
      hubrise_catalog_addon_groups_hubrise_catalog_item_id_fkey: One<'hubrise_catalog_items'>
      hubrise_catalog_items: One<'hubrise_catalog_items'>
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_catalog_addon_groups_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      organization_id: One<'organizations'>
      hubrise_catalog_addon_groups_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      hubrise_catalog_addons_hubrise_addon_group_id_fkey: Many<'hubrise_catalog_addons'>
      hubrise_catalog_addons: Many<'hubrise_catalog_addons'>
    }
    // The item is not reached directly: go through hubrise_catalog_addon_groups, which has the
    // item.
    interface hubrise_catalog_addons {
      branch_id: One<'branches'>
      hubrise_catalog_addons_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      hubrise_addon_group_id: One<'hubrise_catalog_addon_groups'>
      hubrise_catalog_addons_hubrise_addon_group_id_fkey: One<'hubrise_catalog_addon_groups'>
      hubrise_catalog_addon_groups: One<'hubrise_catalog_addon_groups'>
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_catalog_addons_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      organization_id: One<'organizations'>
      hubrise_catalog_addons_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_variant_addon_id: One<'pos_variant_addons'>
      hubrise_catalog_addons_pos_variant_addon_id_fkey: One<'pos_variant_addons'>
      pos_variant_addons: One<'pos_variant_addons'>
    }
    // Items and sets are separate lists below a category. Showing a full category means reading
    // both and merging them, each with its own sort_order.
    interface hubrise_catalog_categories {
      branch_id: One<'branches'>
      hubrise_catalog_categories_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_catalog_categories_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      organization_id: One<'organizations'>
      hubrise_catalog_categories_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_category_id: One<'pos_product_categories'>
      hubrise_catalog_categories_pos_category_id_fkey: One<'pos_product_categories'>
      pos_product_categories: One<'pos_product_categories'>
      hubrise_catalog_items_hubrise_category_id_fkey: Many<'hubrise_catalog_items'>
      hubrise_catalog_items: Many<'hubrise_catalog_items'>
      hubrise_catalog_sets_hubrise_category_id_fkey: Many<'hubrise_catalog_sets'>
      hubrise_catalog_sets: Many<'hubrise_catalog_sets'>
    }
    // Sees the till's product and variant through One and its addon groups and rule rows through
    // Many. Both till columns are nullable, so either relation may lead to nothing.
    interface hubrise_catalog_items {
      hubrise_availability_rule_items_item_id_fkey: Many<'hubrise_availability_rule_items'>
      hubrise_availability_rule_items: Many<'hubrise_availability_rule_items'>
      hubrise_catalog_addon_groups_hubrise_catalog_item_id_fkey: Many<'hubrise_catalog_addon_groups'>
      hubrise_catalog_addon_groups: Many<'hubrise_catalog_addon_groups'>
      branch_id: One<'branches'>
      hubrise_catalog_items_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      hubrise_category_id: One<'hubrise_catalog_categories'>
      hubrise_catalog_items_hubrise_category_id_fkey: One<'hubrise_catalog_categories'>
      hubrise_catalog_categories: One<'hubrise_catalog_categories'>
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_catalog_items_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      organization_id: One<'organizations'>
      hubrise_catalog_items_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_product_id: One<'pos_products'>
      hubrise_catalog_items_pos_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      pos_variant_id: One<'pos_product_variants'>
      hubrise_catalog_items_pos_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
    }
    // Unlike items, a set has no relation to addon groups or rule rows. It leads to
    // pos_product_sets, not to a product or variant.
    interface hubrise_catalog_sets {
      branch_id: One<'branches'>
      hubrise_catalog_sets_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      hubrise_category_id: One<'hubrise_catalog_categories'>
      hubrise_catalog_sets_hubrise_category_id_fkey: One<'hubrise_catalog_categories'>
      hubrise_catalog_categories: One<'hubrise_catalog_categories'>
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_catalog_sets_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      organization_id: One<'organizations'>
      hubrise_catalog_sets_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_set_id: One<'pos_product_sets'>
      hubrise_catalog_sets_pos_set_id_fkey: One<'pos_product_sets'>
      pos_product_sets: One<'pos_product_sets'>
    }
    // The centre of the aggregator's tables: catalog, rules, promotions, logs and orders all lead
    // back to it.
    interface hubrise_connections {
      hubrise_availability_rules_hubrise_connection_id_fkey: Many<'hubrise_availability_rules'>
      hubrise_availability_rules: Many<'hubrise_availability_rules'>
      hubrise_catalog_addon_groups_hubrise_connection_id_fkey: Many<'hubrise_catalog_addon_groups'>
      hubrise_catalog_addon_groups: Many<'hubrise_catalog_addon_groups'>
      hubrise_catalog_addons_hubrise_connection_id_fkey: Many<'hubrise_catalog_addons'>
      hubrise_catalog_addons: Many<'hubrise_catalog_addons'>
      hubrise_catalog_categories_hubrise_connection_id_fkey: Many<'hubrise_catalog_categories'>
      hubrise_catalog_categories: Many<'hubrise_catalog_categories'>
      hubrise_catalog_items_hubrise_connection_id_fkey: Many<'hubrise_catalog_items'>
      hubrise_catalog_items: Many<'hubrise_catalog_items'>
      hubrise_catalog_sets_hubrise_connection_id_fkey: Many<'hubrise_catalog_sets'>
      hubrise_catalog_sets: Many<'hubrise_catalog_sets'>
      branch_id: One<'branches'>
      hubrise_connections_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      hubrise_connections_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      hubrise_delivery_promotions_hubrise_connection_id_fkey: Many<'hubrise_delivery_promotions'>
      hubrise_delivery_promotions: Many<'hubrise_delivery_promotions'>
      /**
       * The key is reached through One, since a connection has a single row in hubrise_keys. The
       * other tables that point here come as Many.
       */
      hubrise_keys_hubrise_connection_id_fkey: One<'hubrise_keys'>
      hubrise_keys: One<'hubrise_keys'>
      hubrise_menu_sync_log_hubrise_connection_id_fkey: Many<'hubrise_menu_sync_log'>
      hubrise_menu_sync_log: Many<'hubrise_menu_sync_log'>
      hubrise_orders_hubrise_connection_id_fkey: Many<'hubrise_orders'>
      hubrise_orders: Many<'hubrise_orders'>
      hubrise_status_log_hubrise_connection_id_fkey: Many<'hubrise_status_log'>
      hubrise_status_log: Many<'hubrise_status_log'>
    }
    // Reaches the connection and its owners but no item or category, so a promotion is not tied to
    // a part of the menu by key.
    interface hubrise_delivery_promotions {
      branch_id: One<'branches'>
      hubrise_delivery_promotions_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_delivery_promotions_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      organization_id: One<'organizations'>
      hubrise_delivery_promotions_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface hubrise_keys {
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_keys_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
    }
    interface hubrise_menu_sync_log {
      branch_id: One<'branches'>
      hubrise_menu_sync_log_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_menu_sync_log_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      organization_id: One<'organizations'>
      hubrise_menu_sync_log_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // Besides the links that the other order tables have, this one leads to a person.
    interface hubrise_orders {
      /**
       * accepted_by, the constraint and profiles all mean the person who accepted. The column is
       * nullable, so a list that needs a name has to allow for none.
       */
      accepted_by: One<'profiles'>
      hubrise_orders_accepted_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      branch_id: One<'branches'>
      hubrise_orders_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_orders_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      organization_id: One<'organizations'>
      hubrise_orders_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_order_id: One<'pos_orders'>
      hubrise_orders_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    // user_id may be null here, so profiles may lead to nothing, while the branch is required.
    interface hubrise_sign_ins {
      branch_id: One<'branches'>
      hubrise_sign_ins_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      user_id: One<'profiles'>
      hubrise_sign_ins_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    // The person is not reachable, because the log keeps a name as text and no id.
    interface hubrise_status_log {
      branch_id: One<'branches'>
      hubrise_status_log_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      hubrise_connection_id: One<'hubrise_connections'>
      hubrise_status_log_hubrise_connection_id_fkey: One<'hubrise_connections'>
      hubrise_connections: One<'hubrise_connections'>
      organization_id: One<'organizations'>
      hubrise_status_log_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // Has the tables that carry an organization_id. Keys, notices, sign-ins and availability rules
    // have no such column, so they do not appear here and have to be reached through an account, a
    // branch or a connection, as far as they have one.
    interface organizations {
      bolt_food_orders_organization_id_fkey: Many<'bolt_food_orders'>
      bolt_food_orders: Many<'bolt_food_orders'>
      bolt_food_product_mappings_organization_id_fkey: Many<'bolt_food_product_mappings'>
      bolt_food_product_mappings: Many<'bolt_food_product_mappings'>
      delivery_accounts_organization_id_fkey: Many<'delivery_accounts'>
      delivery_accounts: Many<'delivery_accounts'>
      delivery_acts_organization_id_fkey: Many<'delivery_acts'>
      delivery_acts: Many<'delivery_acts'>
      glovo_orders_organization_id_fkey: Many<'glovo_orders'>
      glovo_orders: Many<'glovo_orders'>
      glovo_product_mappings_organization_id_fkey: Many<'glovo_product_mappings'>
      glovo_product_mappings: Many<'glovo_product_mappings'>
      hubrise_catalog_addon_groups_organization_id_fkey: Many<'hubrise_catalog_addon_groups'>
      hubrise_catalog_addon_groups: Many<'hubrise_catalog_addon_groups'>
      hubrise_catalog_addons_organization_id_fkey: Many<'hubrise_catalog_addons'>
      hubrise_catalog_addons: Many<'hubrise_catalog_addons'>
      hubrise_catalog_categories_organization_id_fkey: Many<'hubrise_catalog_categories'>
      hubrise_catalog_categories: Many<'hubrise_catalog_categories'>
      hubrise_catalog_items_organization_id_fkey: Many<'hubrise_catalog_items'>
      hubrise_catalog_items: Many<'hubrise_catalog_items'>
      hubrise_catalog_sets_organization_id_fkey: Many<'hubrise_catalog_sets'>
      hubrise_catalog_sets: Many<'hubrise_catalog_sets'>
      hubrise_connections_organization_id_fkey: Many<'hubrise_connections'>
      hubrise_connections: Many<'hubrise_connections'>
      hubrise_delivery_promotions_organization_id_fkey: Many<'hubrise_delivery_promotions'>
      hubrise_delivery_promotions: Many<'hubrise_delivery_promotions'>
      hubrise_menu_sync_log_organization_id_fkey: Many<'hubrise_menu_sync_log'>
      hubrise_menu_sync_log: Many<'hubrise_menu_sync_log'>
      hubrise_orders_organization_id_fkey: Many<'hubrise_orders'>
      hubrise_orders: Many<'hubrise_orders'>
      hubrise_status_log_organization_id_fkey: Many<'hubrise_status_log'>
      hubrise_status_log: Many<'hubrise_status_log'>
      pyszne_orders_organization_id_fkey: Many<'pyszne_orders'>
      pyszne_orders: Many<'pyszne_orders'>
      pyszne_product_mappings_organization_id_fkey: Many<'pyszne_product_mappings'>
      pyszne_product_mappings: Many<'pyszne_product_mappings'>
      uber_eats_orders_organization_id_fkey: Many<'uber_eats_orders'>
      uber_eats_orders: Many<'uber_eats_orders'>
      uber_eats_product_mappings_organization_id_fkey: Many<'uber_eats_product_mappings'>
      uber_eats_product_mappings: Many<'uber_eats_product_mappings'>
      wolt_orders_organization_id_fkey: Many<'wolt_orders'>
      wolt_orders: Many<'wolt_orders'>
      wolt_product_mappings_organization_id_fkey: Many<'wolt_product_mappings'>
      wolt_product_mappings: Many<'wolt_product_mappings'>
    }
    // A till order sees each platform's orders as a list, although an order row points to one till
    // order at most. To learn where a till order came from, all six relations have to be asked.
    interface pos_orders {
      bolt_food_orders_pos_order_id_fkey: Many<'bolt_food_orders'>
      bolt_food_orders: Many<'bolt_food_orders'>
      glovo_orders_pos_order_id_fkey: Many<'glovo_orders'>
      glovo_orders: Many<'glovo_orders'>
      hubrise_orders_pos_order_id_fkey: Many<'hubrise_orders'>
      hubrise_orders: Many<'hubrise_orders'>
      pyszne_orders_pos_order_id_fkey: Many<'pyszne_orders'>
      pyszne_orders: Many<'pyszne_orders'>
      uber_eats_orders_pos_order_id_fkey: Many<'uber_eats_orders'>
      uber_eats_orders: Many<'uber_eats_orders'>
      wolt_orders_pos_order_id_fkey: Many<'wolt_orders'>
      wolt_orders: Many<'wolt_orders'>
    }
    // Each till category may have several platform categories, for example one for each
    // connection, so this is a list.
    interface pos_product_categories {
      hubrise_catalog_categories_pos_category_id_fkey: Many<'hubrise_catalog_categories'>
      hubrise_catalog_categories: Many<'hubrise_catalog_categories'>
    }
    interface pos_product_sets {
      hubrise_catalog_sets_pos_set_id_fkey: Many<'hubrise_catalog_sets'>
      hubrise_catalog_sets: Many<'hubrise_catalog_sets'>
    }
    // Mappings and catalog items may leave the variant null. Asking from the variant finds just
    // those that name it, not those that stop at the product.
    interface pos_product_variants {
      bolt_food_product_mappings_pos_variant_id_fkey: Many<'bolt_food_product_mappings'>
      bolt_food_product_mappings: Many<'bolt_food_product_mappings'>
      glovo_product_mappings_pos_variant_id_fkey: Many<'glovo_product_mappings'>
      glovo_product_mappings: Many<'glovo_product_mappings'>
      hubrise_catalog_items_pos_variant_id_fkey: Many<'hubrise_catalog_items'>
      hubrise_catalog_items: Many<'hubrise_catalog_items'>
      pyszne_product_mappings_pos_variant_id_fkey: Many<'pyszne_product_mappings'>
      pyszne_product_mappings: Many<'pyszne_product_mappings'>
      uber_eats_product_mappings_pos_variant_id_fkey: Many<'uber_eats_product_mappings'>
      uber_eats_product_mappings: Many<'uber_eats_product_mappings'>
      wolt_product_mappings_pos_variant_id_fkey: Many<'wolt_product_mappings'>
      wolt_product_mappings: Many<'wolt_product_mappings'>
    }
    // The mapping tables require a product, so each of their rows is found from here. A catalog
    // item is found only if its nullable pos_product_id is set.
    interface pos_products {
      bolt_food_product_mappings_pos_product_id_fkey: Many<'bolt_food_product_mappings'>
      bolt_food_product_mappings: Many<'bolt_food_product_mappings'>
      glovo_product_mappings_pos_product_id_fkey: Many<'glovo_product_mappings'>
      glovo_product_mappings: Many<'glovo_product_mappings'>
      hubrise_catalog_items_pos_product_id_fkey: Many<'hubrise_catalog_items'>
      hubrise_catalog_items: Many<'hubrise_catalog_items'>
      pyszne_product_mappings_pos_product_id_fkey: Many<'pyszne_product_mappings'>
      pyszne_product_mappings: Many<'pyszne_product_mappings'>
      uber_eats_product_mappings_pos_product_id_fkey: Many<'uber_eats_product_mappings'>
      uber_eats_product_mappings: Many<'uber_eats_product_mappings'>
      wolt_product_mappings_pos_product_id_fkey: Many<'wolt_product_mappings'>
      wolt_product_mappings: Many<'wolt_product_mappings'>
    }
    interface pos_variant_addons {
      hubrise_catalog_addons_pos_variant_addon_id_fkey: Many<'hubrise_catalog_addons'>
      hubrise_catalog_addons: Many<'hubrise_catalog_addons'>
    }
    // Collects the places where a person is named by id: acts, both kinds of sign-in and accepted
    // aggregator orders. Acceptance in the other five order tables names nobody.
    interface profiles {
      delivery_acts_person_id_fkey: Many<'delivery_acts'>
      delivery_acts: Many<'delivery_acts'>
      delivery_sign_ins_user_id_fkey: Many<'delivery_sign_ins'>
      delivery_sign_ins: Many<'delivery_sign_ins'>
      hubrise_orders_accepted_by_fkey: Many<'hubrise_orders'>
      hubrise_orders: Many<'hubrise_orders'>
      hubrise_sign_ins_user_id_fkey: Many<'hubrise_sign_ins'>
      hubrise_sign_ins: Many<'hubrise_sign_ins'>
    }
    // Same links as the order tables with one platform each. The order of the members has no
    // meaning.
    interface pyszne_orders {
      branch_id: One<'branches'>
      pyszne_orders_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      pyszne_orders_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_order_id: One<'pos_orders'>
      pyszne_orders_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
      pyszne_credentials_id: One<'delivery_accounts'>
      pyszne_orders_pyszne_credentials_id_fkey: One<'delivery_accounts'>
      delivery_accounts: One<'delivery_accounts'>
    }
    interface pyszne_product_mappings {
      organization_id: One<'organizations'>
      pyszne_product_mappings_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_product_id: One<'pos_products'>
      pyszne_product_mappings_pos_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      pos_variant_id: One<'pos_product_variants'>
      pyszne_product_mappings_pos_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
      pyszne_credentials_id: One<'delivery_accounts'>
      pyszne_product_mappings_pyszne_credentials_id_fkey: One<'delivery_accounts'>
      delivery_accounts: One<'delivery_accounts'>
    }
    // The keys keep the uneven prefixes: the constraint is
    // uber_eats_orders_uber_credentials_id_fkey, the table's name followed by the column's.
    interface uber_eats_orders {
      branch_id: One<'branches'>
      uber_eats_orders_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      uber_eats_orders_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_order_id: One<'pos_orders'>
      uber_eats_orders_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
      uber_credentials_id: One<'delivery_accounts'>
      uber_eats_orders_uber_credentials_id_fkey: One<'delivery_accounts'>
      delivery_accounts: One<'delivery_accounts'>
    }
    interface uber_eats_product_mappings {
      organization_id: One<'organizations'>
      uber_eats_product_mappings_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_product_id: One<'pos_products'>
      uber_eats_product_mappings_pos_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      pos_variant_id: One<'pos_product_variants'>
      uber_eats_product_mappings_pos_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
      uber_credentials_id: One<'delivery_accounts'>
      uber_eats_product_mappings_uber_credentials_id_fkey: One<'delivery_accounts'>
      delivery_accounts: One<'delivery_accounts'>
    }
    interface wolt_orders {
      branch_id: One<'branches'>
      wolt_orders_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      wolt_orders_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_order_id: One<'pos_orders'>
      wolt_orders_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
      wolt_credentials_id: One<'delivery_accounts'>
      wolt_orders_wolt_credentials_id_fkey: One<'delivery_accounts'>
      delivery_accounts: One<'delivery_accounts'>
    }
    // The account, product and organisation are required and the variant is not, as for the other
    // mapping tables.
    interface wolt_product_mappings {
      organization_id: One<'organizations'>
      wolt_product_mappings_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_product_id: One<'pos_products'>
      wolt_product_mappings_pos_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      pos_variant_id: One<'pos_product_variants'>
      wolt_product_mappings_pos_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
      wolt_credentials_id: One<'delivery_accounts'>
      wolt_product_mappings_wolt_credentials_id_fkey: One<'delivery_accounts'>
      delivery_accounts: One<'delivery_accounts'>
    }
  }
  // Typed by name, with args for what is sent. Procedures with rows are read through fetchRows in
  // the report hooks, and the summary, which has result, through fetchData. The arguments are all
  // nullable, so the compiler does not insist on a value.
  interface Procedures {
    /**
     * total_count is a column of the rows, so it comes with each of them, and a page without rows
     * brings no count at all. usePausesReport sends p_limit and p_offset from the page number and
     * has no platform to pass.
     */
    get_delivery_pauses_report: { args: { p_organization_id: string | null; p_branch_id: string | null; p_date_from: string | null; p_date_to: string | null; p_limit: number | null; p_offset: number | null }; rows: Rows<{ log_id: string; started_at: string; branch_name: string; action: string; performed_by_name: string | null; source: string; faktyczny_czas_minut: number | null; duration_minutes: number | null; reason: string | null; total_count: number }> }
    /**
     * p_platform gets null for all platforms, and useTimesReport always sends null as
     * p_accepted_by. In the rows the platform, the three measured or promised times and the two
     * columns about who accepted may be null, while wydluzen and minuty_wydluzenia may not.
     */
    get_delivery_times_report: { args: { p_organization_id: string | null; p_branch_id: string | null; p_date_from: string | null; p_date_to: string | null; p_platform: string | null; p_accepted_by: string | null; p_limit: number | null; p_offset: number | null }; rows: Rows<{ order_id: string; hubrise_order_id: string; platform: string | null; placed_at: string; sekundy_do_akceptacji: number | null; minuty_obiecane: number | null; minuty_realizacji: number | null; wydluzen: number; minuty_wydluzenia: number; przyjal: string | null; zrodlo_przyjal: string | null; total_amount: number; total_count: number }> }
    /**
     * Gives a single object and no rows, which Shapes types as DeliveryTimesSummary. It takes no
     * limit or offset, so its figures do not depend on the page that useTimesReport shows.
     */
    get_delivery_times_summary: { args: { p_organization_id: string | null; p_branch_id: string | null; p_date_from: string | null; p_date_to: string | null; p_platform: string | null }; result: Shaped<'get_delivery_times_summary'> }
    is_delivery_linked: { args: { p_branch_id: string | null }; result: boolean }
    /**
     * p_table is plain text, so a wrong table name passes the compiler. The result is null, so the
     * new order cannot be read from the answer and has to be fetched again.
     */
    reorder_delivery_menu: { args: { p_table: string | null; p_ids: string[] | null }; result: null }
  }
}
