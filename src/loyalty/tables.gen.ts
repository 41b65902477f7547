// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Because `export {}` makes this a module, the block adds to the client's schema instead of
 * replacing it. `Tables` entries point into the `Relations` namespace for their joins, and
 * `Tables` and `Procedures` both take structured values through `Shaped`, whose types hooks add to
 * `Shapes`, as useLoyaltyStats.ts does. All of it is types, so nothing remains at run time and no
 * value is checked there.
 */
declare module '@/core/client/schema' {
  // In each entry `row` is what a read gives, `filled` names columns that get a value when an
  // insert leaves them out, and `closed` names columns that may not be written, apart for adding
  // and changing. There `string` covers every column name and `never` covers none. Nullable
  // columns do not appear in `filled`, so what a new row must bring is whatever is neither
  // nullable nor filled.
  interface Tables {
    loyalty_campaign_lots: {
      row: {
        id: string
        campaign_id: string
        /**
         * The customers of a lot sit in an array, so no relation leads from here to
         * `loyalty_customers`; their rows have to be looked up by id. A campaign can have many
         * lots.
         */
        customer_ids: string[]
        reached_count: number | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.loyalty_campaign_lots
    }
    loyalty_campaigns: {
      row: {
        id: string
        organization_id: string
        program_id: string
        title: string
        body: string
        /**
         * Not interchangeable with the `target` of a deal: "custom" exists only here and
         * "new_members" only there, while "all", "inactive" and "vip" are in both.
         */
        target: "all" | "inactive" | "vip" | "custom"
        status: "draft" | "scheduled" | "sent" | "cancelled"
        scheduled_at: string | null
        sent_at: string | null
        recipients_count: number | null
        created_by: string | null
        created_at: string
        started_at: string | null
        resumes_at: string | null
      }
      secret: unknown
      /**
       * Leaves `program_id`, `title` and `body` for the caller to supply.
       */
      filled: 'id' | 'organization_id' | 'target' | 'status' | 'created_at'
      /**
       * The two sides differ in one column: `created_by` may be given when a campaign is added but
       * not changed later. `status` and `scheduled_at` stay open to the client, while the times
       * and count of the actual sending are closed.
       */
      closed: { add: 'organization_id' | 'sent_at' | 'recipients_count' | 'created_at' | 'started_at' | 'resumes_at'; change: 'organization_id' | 'sent_at' | 'recipients_count' | 'created_by' | 'created_at' | 'started_at' | 'resumes_at' }
      relations: Relations.loyalty_campaigns
    }
    loyalty_cards: {
      row: {
        id: string
        organization_id: string
        membership_id: string
        stamps_collected: number
        /**
         * Each card carries its own requirement beside the one on `loyalty_programs`, so progress
         * is read from the two numbers of the same row: 7 collected of 10 required leaves 3,
         * whatever the programme says now.
         */
        stamps_required: number
        /**
         * A plain string, unlike the status of a campaign, so the compiler will not catch a
         * misspelled value in a comparison.
         */
        status: string
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'stamps_collected' | 'status' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.loyalty_cards
    }
    loyalty_coupons: {
      row: {
        id: string
        organization_id: string
        program_id: string
        name: string
        code: string
        discount_type: "percent" | "fixed"
        /**
         * Its meaning hangs on `discount_type`: 20 is twenty percent with "percent" and an amount
         * of 20 with "fixed". It has no filled value, so a new coupon must bring it.
         */
        discount_value: number
        min_order_value: number | null
        max_uses: number
        times_used: number
        valid_from: string
        /**
         * May be null while `valid_from` is always set, so a check of the period needs a branch
         * for null at this end only.
         */
        valid_until: string | null
        is_active: boolean
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'discount_type' | 'max_uses' | 'times_used' | 'valid_from' | 'is_active' | 'created_at'
      /**
       * The client may set `max_uses` but not `times_used`, so saving a coupon form cannot move
       * the count of uses.
       */
      closed: { add: 'organization_id' | 'times_used' | 'created_at'; change: 'organization_id' | 'times_used' | 'created_at' }
      relations: Relations.loyalty_coupons
    }
    /**
     * A customer belongs to no organisation directly. The link runs through `loyalty_memberships`,
     * which joins a customer to a programme, so one customer can be a member of several
     * programmes.
     */
    loyalty_customers: {
      row: {
        id: string
        /**
         * Null for a customer without a linked profile, so code that joins `profiles` has to cope
         * with none.
         */
        user_id: string | null
        code: string
        full_name: string | null
        phone: string | null
        email: string | null
        created_at: string
      }
      /**
       * Columns that exist in the table but are kept out of `row`, so reading `search_text` from a
       * customer is a type error. It is still named in `filled`, because the column gets its value
       * without the caller.
       */
      secret: {
        search_text: string
      }
      filled: 'id' | 'code' | 'created_at' | 'search_text'
      closed: { add: string; change: string }
      relations: Relations.loyalty_customers
    }
    loyalty_deal_redemptions: {
      row: {
        id: string
        organization_id: string
        deal_id: string
        membership_id: string
        pos_order_id: string | null
        discount_amount: number
        redeemed_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'discount_amount' | 'redeemed_at'
      closed: { add: string; change: string }
      relations: Relations.loyalty_deal_redemptions
    }
    /**
     * Has no id of its own. `Relations` gives a programme one config at most, so `program_id` is
     * enough to find the row. Nothing is closed, but a new row must name both the programme and
     * the organisation, as neither is filled.
     */
    loyalty_deal_rotation_config: {
      row: {
        program_id: string
        organization_id: string
        is_enabled: boolean
        deals_per_day: number
        daily_limit_per_customer: number
      }
      secret: unknown
      filled: 'is_enabled' | 'deals_per_day' | 'daily_limit_per_customer'
      closed: { add: never; change: never }
      relations: Relations.loyalty_deal_rotation_config
    }
    loyalty_deals: {
      row: {
        id: string
        organization_id: string
        program_id: string
        title: string
        description: string | null
        deal_type: "discount_percent" | "discount_fixed" | "free_item" | "bundle"
        /**
         * Read it together with `deal_type`: 15 means percent for "discount_percent" and an amount
         * for "discount_fixed". Being filled, it can be left out where the type needs no number,
         * as with "free_item".
         */
        value: number
        min_order_value: number | null
        max_redemptions_per_customer: number
        target: "all" | "new_members" | "vip" | "inactive"
        is_app_exclusive: boolean
        is_active: boolean
        valid_from: string
        valid_until: string | null
        display_order: number
        product_id: string | null
        variant_id: string | null
        /**
         * Null and 0 are different answers here, so test for null and not for a falsy value, or a
         * price of 0 is taken for no price.
         */
        promo_price: number | null
        is_rotation_pool: boolean
        created_at: string
      }
      secret: unknown
      /**
       * Unlike coupons, rewards and campaigns, deals do not have `organization_id` filled, so an
       * insert has to pass it along with `program_id`, `title` and `deal_type`.
       */
      filled: 'id' | 'value' | 'max_redemptions_per_customer' | 'target' | 'is_app_exclusive' | 'is_active' | 'valid_from' | 'display_order' | 'is_rotation_pool' | 'created_at'
      closed: { add: 'created_at'; change: 'created_at' }
      relations: Relations.loyalty_deals
    }
    /**
     * Maps a slug to a programme, and a programme can have many such rows. The client cannot write
     * here, so a change of `loyalty_programs.slug` must not count on adding the row itself.
     */
    loyalty_former_slugs: {
      row: {
        slug: string
        program_id: string
        organization_id: string
      }
      secret: unknown
      filled: 'organization_id'
      closed: { add: string; change: string }
      relations: Relations.loyalty_former_slugs
    }
    /**
     * The centre of a guest's record: cards, stamps, sales, redemptions and deal redemptions all
     * refer to a membership and not to the customer. The client may read balances here but cannot
     * write them.
     */
    loyalty_memberships: {
      row: {
        id: string
        organization_id: string
        program_id: string
        customer_id: string
        joined_at: string
        total_visits: number
        last_visit_at: string | null
        points_balance: number
        stamps_owed: number
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'joined_at' | 'total_visits' | 'points_balance' | 'stamps_owed'
      closed: { add: string; change: string }
      relations: Relations.loyalty_memberships
    }
    /**
     * Closed to direct writes in both directions. The procedure `loyalty_set_program_branches`
     * takes a programme with a list of branch ids instead.
     */
    loyalty_program_branches: {
      row: {
        program_id: string
        branch_id: string
        organization_id: string
      }
      secret: unknown
      filled: 'organization_id'
      closed: { add: string; change: string }
      relations: Relations.loyalty_program_branches
    }
    loyalty_programs: {
      row: {
        id: string
        organization_id: string
        name: string
        type: "stamps" | "points"
        slug: string
        /**
         * This and `points_per_zloty` are both present whatever `type` says, so a points programme
         * still has a number of stamps. Look at `type` first to know which one applies.
         */
        stamps_required: number
        points_per_zloty: number
        is_active: boolean
        terms_text: string
        /**
         * The shape is `Partial<Branding>`, declared in useLoyaltyProgram.ts. Two kinds of absence
         * need a default: the whole column may be null, and any single part may be left out.
         */
        branding: Shaped<'loyalty_programs.branding'> | null
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'type' | 'stamps_required' | 'points_per_zloty' | 'is_active' | 'terms_text' | 'created_at' | 'updated_at'
      /**
       * Every column may be written. A new programme still has to bring `organization_id`, `name`
       * and `slug`, the columns that are neither nullable nor filled.
       */
      closed: { add: never; change: never }
      relations: Relations.loyalty_programs
    }
    loyalty_redemptions: {
      row: {
        id: string
        organization_id: string
        membership_id: string
        /**
         * A redemption can stand without a reward, so a join to `loyalty_rewards` may give nothing
         * even though the redemption itself is valid.
         */
        reward_id: string | null
        code: string
        status: string
        pos_order_id: string | null
        redeemed_at: string
        kept_terms: Shaped<'loyalty_redemptions.kept_terms'> | null
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'status' | 'redeemed_at'
      closed: { add: string; change: string }
      relations: Relations.loyalty_redemptions
    }
    loyalty_rewards: {
      row: {
        id: string
        organization_id: string
        program_id: string
        name: string
        description: string
        reward_type: "free_item" | "discount_percent" | "discount_fixed" | "custom"
        value: number
        stamps_cost: number
        /**
         * Nullable, whereas `stamps_cost` always holds a number. A reward without a points cost
         * must not be shown as costing 0 points, so keep null apart from 0.
         */
        points_cost: number | null
        is_active: boolean
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'description' | 'reward_type' | 'value' | 'stamps_cost' | 'is_active' | 'created_at'
      /**
       * A reward cannot be moved to another organisation by the client, yet `program_id` stays
       * open and must be given for a new one.
       */
      closed: { add: 'organization_id' | 'created_at'; change: 'organization_id' | 'created_at' }
      relations: Relations.loyalty_rewards
    }
    loyalty_sales: {
      row: {
        /**
         * Stands in for an id: `Relations` ties an order to one sale at most, so the order
         * identifies the row.
         */
        order_id: string
        organization_id: string
        /**
         * The links to a member, a redemption and a coupon are each nullable on their own, so a
         * sale may have any mix of them. Code that adds up points per member has to skip rows with
         * null here.
         */
        membership_id: string | null
        visit: string
        sold_at: string
        points: number
        redemption_id: string | null
        coupon_id: string | null
        is_counted: boolean
      }
      secret: unknown
      filled: 'sold_at' | 'points' | 'is_counted'
      closed: { add: string; change: string }
      relations: Relations.loyalty_sales
    }
    loyalty_stamps: {
      row: {
        id: string
        organization_id: string
        membership_id: string
        source: string
        /**
         * An order leads to one stamp row at most, and a stamp without an order has null here.
         */
        pos_order_id: string | null
        branch_id: string | null
        stamped_at: string
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'source' | 'stamped_at'
      closed: { add: string; change: string }
      relations: Relations.loyalty_stamps
    }
    white_label_apps: {
      row: {
        id: string
        organization_id: string
        slug: string
        custom_domain: string | null
        app_name: string
        short_name: string | null
        description: string | null
        icon_url: string | null
        splash_url: string | null
        /**
         * This and `enabled_modules` are filled and not nullable, so a new app can leave them out
         * and a reader needs no null check for the column itself.
         */
        theme: Shaped<'white_label_apps.theme'>
        custom_css: string | null
        layout_variant: "classic" | "cards" | "minimal"
        enabled_modules: Shaped<'white_label_apps.enabled_modules'>
        /**
         * An app can exist without a loyalty programme, so what it shows of loyalty has to allow
         * for null.
         */
        loyalty_program_id: string | null
        default_branch_id: string | null
        is_active: boolean
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'theme' | 'layout_variant' | 'enabled_modules' | 'is_active' | 'created_at' | 'updated_at'
      closed: { add: never; change: never }
      relations: Relations.white_label_apps
    }
  }
  // Lists the joins by the name that a select may use. On the side that holds the foreign key
  // there are three names for the same join: the column, the constraint and the other table. On
  // the opposite side there are two, constraint and table. `One` stands for a single row and
  // `Many` for a list; on the opposite side, `One` means that at most one row can refer back.
  namespace Relations {
    // Only joins coming from loyalty tables are added here, since the foreign keys sit on those
    // tables. The same goes for `organizations`, `profiles` and the `pos_` tables below.
    interface branches {
      loyalty_program_branches_branch_id_fkey: Many<'loyalty_program_branches'>
      loyalty_program_branches: Many<'loyalty_program_branches'>
      loyalty_stamps_branch_id_fkey: Many<'loyalty_stamps'>
      loyalty_stamps: Many<'loyalty_stamps'>
      white_label_apps_default_branch_id_fkey: Many<'white_label_apps'>
      white_label_apps: Many<'white_label_apps'>
    }
    interface loyalty_campaign_lots {
      campaign_id: One<'loyalty_campaigns'>
      loyalty_campaign_lots_campaign_id_fkey: One<'loyalty_campaigns'>
      loyalty_campaigns: One<'loyalty_campaigns'>
    }
    interface loyalty_campaigns {
      loyalty_campaign_lots_campaign_id_fkey: Many<'loyalty_campaign_lots'>
      loyalty_campaign_lots: Many<'loyalty_campaign_lots'>
      /**
       * Here the column name tells more than the table name: `created_by` and `profiles` reach the
       * same row, but the first says which role the profile plays.
       */
      created_by: One<'profiles'>
      loyalty_campaigns_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      loyalty_campaigns_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      program_id: One<'loyalty_programs'>
      loyalty_campaigns_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
    }
    interface loyalty_cards {
      membership_id: One<'loyalty_memberships'>
      loyalty_cards_membership_id_fkey: One<'loyalty_memberships'>
      loyalty_memberships: One<'loyalty_memberships'>
      organization_id: One<'organizations'>
      loyalty_cards_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface loyalty_coupons {
      organization_id: One<'organizations'>
      loyalty_coupons_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      program_id: One<'loyalty_programs'>
      loyalty_coupons_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
      loyalty_sales_coupon_id_fkey: Many<'loyalty_sales'>
      loyalty_sales: Many<'loyalty_sales'>
    }
    interface loyalty_customers {
      user_id: One<'profiles'>
      loyalty_customers_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
      /**
       * The way from a customer to programmes and organisations: take the memberships first, then
       * go on from each of them.
       */
      loyalty_memberships_customer_id_fkey: Many<'loyalty_memberships'>
      loyalty_memberships: Many<'loyalty_memberships'>
    }
    interface loyalty_deal_redemptions {
      deal_id: One<'loyalty_deals'>
      loyalty_deal_redemptions_deal_id_fkey: One<'loyalty_deals'>
      loyalty_deals: One<'loyalty_deals'>
      membership_id: One<'loyalty_memberships'>
      loyalty_deal_redemptions_membership_id_fkey: One<'loyalty_memberships'>
      loyalty_memberships: One<'loyalty_memberships'>
      organization_id: One<'organizations'>
      loyalty_deal_redemptions_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_order_id: One<'pos_orders'>
      loyalty_deal_redemptions_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    // Both of its joins are `One`, but the views back differ: a programme sees a single config,
    // while an organisation sees a list.
    interface loyalty_deal_rotation_config {
      organization_id: One<'organizations'>
      loyalty_deal_rotation_config_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      program_id: One<'loyalty_programs'>
      loyalty_deal_rotation_config_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
    }
    interface loyalty_deals {
      loyalty_deal_redemptions_deal_id_fkey: Many<'loyalty_deal_redemptions'>
      loyalty_deal_redemptions: Many<'loyalty_deal_redemptions'>
      organization_id: One<'organizations'>
      loyalty_deals_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      product_id: One<'pos_products'>
      loyalty_deals_product_id_fkey: One<'pos_products'>
      pos_products: One<'pos_products'>
      program_id: One<'loyalty_programs'>
      loyalty_deals_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
      variant_id: One<'pos_product_variants'>
      loyalty_deals_variant_id_fkey: One<'pos_product_variants'>
      pos_product_variants: One<'pos_product_variants'>
    }
    interface loyalty_former_slugs {
      organization_id: One<'organizations'>
      loyalty_former_slugs_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      program_id: One<'loyalty_programs'>
      loyalty_former_slugs_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
    }
    // Passes between both kinds of join: towards customer, organisation and programme it gives one
    // row, towards cards, stamps, sales and redemptions it gives lists. A membership may have
    // several cards, so a reader must choose which one to show.
    interface loyalty_memberships {
      loyalty_cards_membership_id_fkey: Many<'loyalty_cards'>
      loyalty_cards: Many<'loyalty_cards'>
      loyalty_deal_redemptions_membership_id_fkey: Many<'loyalty_deal_redemptions'>
      loyalty_deal_redemptions: Many<'loyalty_deal_redemptions'>
      customer_id: One<'loyalty_customers'>
      loyalty_memberships_customer_id_fkey: One<'loyalty_customers'>
      loyalty_customers: One<'loyalty_customers'>
      organization_id: One<'organizations'>
      loyalty_memberships_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      program_id: One<'loyalty_programs'>
      loyalty_memberships_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
      loyalty_redemptions_membership_id_fkey: Many<'loyalty_redemptions'>
      loyalty_redemptions: Many<'loyalty_redemptions'>
      loyalty_sales_membership_id_fkey: Many<'loyalty_sales'>
      loyalty_sales: Many<'loyalty_sales'>
      loyalty_stamps_membership_id_fkey: Many<'loyalty_stamps'>
      loyalty_stamps: Many<'loyalty_stamps'>
    }
    interface loyalty_program_branches {
      branch_id: One<'branches'>
      loyalty_program_branches_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      loyalty_program_branches_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      program_id: One<'loyalty_programs'>
      loyalty_program_branches_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
    }
    interface loyalty_programs {
      loyalty_campaigns_program_id_fkey: Many<'loyalty_campaigns'>
      loyalty_campaigns: Many<'loyalty_campaigns'>
      loyalty_coupons_program_id_fkey: Many<'loyalty_coupons'>
      loyalty_coupons: Many<'loyalty_coupons'>
      /**
       * `One` although the foreign key is on the config table: a programme gets an object here and
       * not a list, so code that maps over the result would fail.
       */
      loyalty_deal_rotation_config_program_id_fkey: One<'loyalty_deal_rotation_config'>
      loyalty_deal_rotation_config: One<'loyalty_deal_rotation_config'>
      loyalty_deals_program_id_fkey: Many<'loyalty_deals'>
      loyalty_deals: Many<'loyalty_deals'>
      loyalty_former_slugs_program_id_fkey: Many<'loyalty_former_slugs'>
      loyalty_former_slugs: Many<'loyalty_former_slugs'>
      loyalty_memberships_program_id_fkey: Many<'loyalty_memberships'>
      loyalty_memberships: Many<'loyalty_memberships'>
      loyalty_program_branches_program_id_fkey: Many<'loyalty_program_branches'>
      loyalty_program_branches: Many<'loyalty_program_branches'>
      organization_id: One<'organizations'>
      loyalty_programs_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      loyalty_rewards_program_id_fkey: Many<'loyalty_rewards'>
      loyalty_rewards: Many<'loyalty_rewards'>
      /**
       * Several apps may refer to one programme, so this is a list even though an organisation has
       * one app at most.
       */
      white_label_apps_loyalty_program_id_fkey: Many<'white_label_apps'>
      white_label_apps: Many<'white_label_apps'>
    }
    interface loyalty_redemptions {
      membership_id: One<'loyalty_memberships'>
      loyalty_redemptions_membership_id_fkey: One<'loyalty_memberships'>
      loyalty_memberships: One<'loyalty_memberships'>
      organization_id: One<'organizations'>
      loyalty_redemptions_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_order_id: One<'pos_orders'>
      loyalty_redemptions_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
      reward_id: One<'loyalty_rewards'>
      loyalty_redemptions_reward_id_fkey: One<'loyalty_rewards'>
      loyalty_rewards: One<'loyalty_rewards'>
      /**
       * Makes two steps possible: a sale points to its redemption, and the redemption to its
       * reward. Seen from the redemption, sales come as a list.
       */
      loyalty_sales_redemption_id_fkey: Many<'loyalty_sales'>
      loyalty_sales: Many<'loyalty_sales'>
    }
    interface loyalty_rewards {
      loyalty_redemptions_reward_id_fkey: Many<'loyalty_redemptions'>
      loyalty_redemptions: Many<'loyalty_redemptions'>
      organization_id: One<'organizations'>
      loyalty_rewards_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      program_id: One<'loyalty_programs'>
      loyalty_rewards_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
    }
    interface loyalty_sales {
      /**
       * The coupon of a sale is reached from the sale only by this key, so finding the sales of a
       * coupon starts from `loyalty_coupons`, where they are a list.
       */
      coupon_id: One<'loyalty_coupons'>
      loyalty_sales_coupon_id_fkey: One<'loyalty_coupons'>
      loyalty_coupons: One<'loyalty_coupons'>
      membership_id: One<'loyalty_memberships'>
      loyalty_sales_membership_id_fkey: One<'loyalty_memberships'>
      loyalty_memberships: One<'loyalty_memberships'>
      order_id: One<'pos_orders'>
      loyalty_sales_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
      organization_id: One<'organizations'>
      loyalty_sales_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      redemption_id: One<'loyalty_redemptions'>
      loyalty_sales_redemption_id_fkey: One<'loyalty_redemptions'>
      loyalty_redemptions: One<'loyalty_redemptions'>
    }
    interface loyalty_stamps {
      branch_id: One<'branches'>
      loyalty_stamps_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      membership_id: One<'loyalty_memberships'>
      loyalty_stamps_membership_id_fkey: One<'loyalty_memberships'>
      loyalty_memberships: One<'loyalty_memberships'>
      organization_id: One<'organizations'>
      loyalty_stamps_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      pos_order_id: One<'pos_orders'>
      loyalty_stamps_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    // Most joins here are lists. The two exceptions are `loyalty_programs` and `white_label_apps`,
    // of which an organisation has one at most.
    interface organizations {
      loyalty_campaigns_organization_id_fkey: Many<'loyalty_campaigns'>
      loyalty_campaigns: Many<'loyalty_campaigns'>
      loyalty_cards_organization_id_fkey: Many<'loyalty_cards'>
      loyalty_cards: Many<'loyalty_cards'>
      loyalty_coupons_organization_id_fkey: Many<'loyalty_coupons'>
      loyalty_coupons: Many<'loyalty_coupons'>
      loyalty_deal_redemptions_organization_id_fkey: Many<'loyalty_deal_redemptions'>
      loyalty_deal_redemptions: Many<'loyalty_deal_redemptions'>
      loyalty_deal_rotation_config_organization_id_fkey: Many<'loyalty_deal_rotation_config'>
      loyalty_deal_rotation_config: Many<'loyalty_deal_rotation_config'>
      loyalty_deals_organization_id_fkey: Many<'loyalty_deals'>
      loyalty_deals: Many<'loyalty_deals'>
      loyalty_former_slugs_organization_id_fkey: Many<'loyalty_former_slugs'>
      loyalty_former_slugs: Many<'loyalty_former_slugs'>
      loyalty_memberships_organization_id_fkey: Many<'loyalty_memberships'>
      loyalty_memberships: Many<'loyalty_memberships'>
      loyalty_program_branches_organization_id_fkey: Many<'loyalty_program_branches'>
      loyalty_program_branches: Many<'loyalty_program_branches'>
      /**
       * This is the rule that `readProgram` relies on when it filters by organisation alone and
       * expects a single row or null.
       */
      loyalty_programs_organization_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
      loyalty_redemptions_organization_id_fkey: Many<'loyalty_redemptions'>
      loyalty_redemptions: Many<'loyalty_redemptions'>
      loyalty_rewards_organization_id_fkey: Many<'loyalty_rewards'>
      loyalty_rewards: Many<'loyalty_rewards'>
      loyalty_sales_organization_id_fkey: Many<'loyalty_sales'>
      loyalty_sales: Many<'loyalty_sales'>
      loyalty_stamps_organization_id_fkey: Many<'loyalty_stamps'>
      loyalty_stamps: Many<'loyalty_stamps'>
      white_label_apps_organization_id_fkey: One<'white_label_apps'>
      white_label_apps: One<'white_label_apps'>
    }
    interface pos_orders {
      loyalty_deal_redemptions_pos_order_id_fkey: Many<'loyalty_deal_redemptions'>
      loyalty_deal_redemptions: Many<'loyalty_deal_redemptions'>
      loyalty_redemptions_pos_order_id_fkey: Many<'loyalty_redemptions'>
      loyalty_redemptions: Many<'loyalty_redemptions'>
      /**
       * Sales and stamps come back as one row per order, but redemptions and deal redemptions as
       * lists, so the four results cannot be handled alike.
       */
      loyalty_sales_order_id_fkey: One<'loyalty_sales'>
      loyalty_sales: One<'loyalty_sales'>
      loyalty_stamps_pos_order_id_fkey: One<'loyalty_stamps'>
      loyalty_stamps: One<'loyalty_stamps'>
    }
    interface pos_product_variants {
      loyalty_deals_variant_id_fkey: Many<'loyalty_deals'>
      loyalty_deals: Many<'loyalty_deals'>
    }
    interface pos_products {
      loyalty_deals_product_id_fkey: Many<'loyalty_deals'>
      loyalty_deals: Many<'loyalty_deals'>
    }
    interface profiles {
      loyalty_campaigns_created_by_fkey: Many<'loyalty_campaigns'>
      loyalty_campaigns: Many<'loyalty_campaigns'>
      /**
       * A profile has one customer record at most, and that record is shared by all programmes the
       * person joins.
       */
      loyalty_customers_user_id_fkey: One<'loyalty_customers'>
      loyalty_customers: One<'loyalty_customers'>
    }
    interface white_label_apps {
      default_branch_id: One<'branches'>
      white_label_apps_default_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      loyalty_program_id: One<'loyalty_programs'>
      white_label_apps_loyalty_program_id_fkey: One<'loyalty_programs'>
      loyalty_programs: One<'loyalty_programs'>
      organization_id: One<'organizations'>
      white_label_apps_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
  }
  // Types for the database functions: `args` is what a call passes, and the answer is either a
  // single `result` or a set of `rows`. Each argument accepts null, but only those marked `?` may
  // be left out; the others have to be passed even when they are null.
  interface Procedures {
    loyalty_branch_has_program: { args: { p_branch_id: string | null }; result: boolean }
    loyalty_count_audiences: { args: { p_program_id: string | null }; result: Shaped<'loyalty_count_audiences'> }
    /**
     * The answer itself may be null, so check it before reading a customer from it. `p_branch_id`
     * can be omitted, while query and organisation cannot.
     */
    loyalty_find_customer: { args: { p_query: string | null; p_organization_id: string | null; p_branch_id?: string | null }; result: Shaped<'loyalty_find_customer'> | null }
    /**
     * No null is written here, but the shape in useLoyaltyStats.ts includes it, which is why that
     * hook reads the answer with `?.` and falls back to 0.
     */
    loyalty_get_admin_stats: { args: { p_program_id: string | null }; result: Shaped<'loyalty_get_admin_stats'> }
    loyalty_get_deal_stats: { args: { p_program_id: string | null }; result: Shaped<'loyalty_get_deal_stats'> }
    /**
     * `total_count` is repeated on the rows and has no place of its own, so a page without rows
     * brings no total. The stamp columns may be null for a member, whereas `points_balance` is
     * always a number.
     */
    loyalty_get_members: { args: { p_program_id: string | null; p_search: string | null; p_sort: string | null; p_is_descending: boolean | null; p_limit: number | null; p_offset: number | null }; rows: Rows<{ membership_id: string; full_name: string | null; phone: string | null; email: string | null; total_visits: number; points_balance: number; stamps_collected: number | null; stamps_required: number | null; joined_at: string; total_count: number }> }
    /**
     * Takes a slug, not an id, and may answer null, as `loyalty_get_program_by_slug` does, so both
     * need a branch for no result.
     */
    loyalty_get_my_card: { args: { p_slug: string | null }; result: Shaped<'loyalty_get_my_card'> | null }
    loyalty_get_program_by_slug: { args: { p_slug: string | null }; result: Shaped<'loyalty_get_program_by_slug'> | null }
    /**
     * Gives ids and titles only; anything else about a deal has to be read from `loyalty_deals` by
     * `deal_id`.
     */
    loyalty_get_rotation_deals: { args: { p_program_id: string | null; p_date: string | null }; rows: Rows<{ deal_id: string; deal_title: string }> }
    loyalty_join_program: { args: { p_slug: string | null; p_full_name?: string | null; p_phone?: string | null }; result: Shaped<'loyalty_join_program'> }
    /**
     * Answers null even when it succeeds, so null must not be taken for a failure or for an empty
     * list of branches.
     */
    loyalty_set_program_branches: { args: { p_program_id: string | null; p_branch_ids: string[] | null }; result: null }
    loyalty_take_reward: { args: { p_slug: string | null; p_reward_id: string | null; p_request_id: string | null }; result: Shaped<'loyalty_take_reward'> }
    loyalty_validate_code: { args: { p_code: string | null }; result: Shaped<'loyalty_validate_code'> }
  }
}
