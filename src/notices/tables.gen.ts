// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * The export above makes this file a module, so TypeScript merges the block with whatever the
 * schema module declares under the same names instead of replacing it. Column names from row come
 * back in filled, in closed and in the relations, so a renamed column touches all of them.
 */
declare module '@/core/client/schema' {
  interface Tables {
    wa_asked_products: {
      row: {
        notification_id: string
        product_id: string
        organization_id: string
        round: number
        /**
         * Null as long as no message is linked to the asked product; the other four columns have a
         * value in every row.
         */
        message_id: string | null
      }
      secret: unknown
      /**
       * Everything listed is non-null in row, but not every non-null column is listed:
       * notification_id and product_id are absent.
       */
      filled: 'organization_id' | 'round'
      /**
       * As a type of column names, string takes in every column, while the never in
       * wa_employee_phones takes in none.
       */
      closed: { add: string; change: string }
      relations: Relations.wa_asked_products
    }
    wa_employee_phones: {
      row: {
        id: string
        organization_id: string
        employee_id: string
        employee_name: string | null
        original_phone: string | null
        wa_phone: string | null
        notes: string | null
        /**
         * Three states, not two: a plain truth test would treat null like false.
         */
        has_whatsapp: boolean | null
        checked_at: string | null
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'updated_at'
      closed: { add: never; change: never }
      relations: Relations.wa_employee_phones
    }
    wa_notifications: {
      row: {
        id: string
        organization_id: string
        name: string
        notification_type: "quality_standards" | "delivery" | "duty_list" | "inventory"
        content: string | null
        duty_content_day: string | null
        duty_content_night: string | null
        frequency: "every_5_min"
        active_from: string | null
        active_to: string | null
        is_active: boolean
        /**
         * The key of Shaped is the table and column as one text, so it has to follow a renaming of
         * either.
         */
        active_days: Shaped<'wa_notifications.active_days'>
        wa_account: string
        branch_ids: Shaped<'wa_notifications.branch_ids'>
        branch_shift_config: Shaped<'wa_notifications.branch_shift_config'>
        /**
         * Null is added to the shape here, so this column needs a check that the three above do
         * not ask for.
         */
        inventory_config: Shaped<'wa_notifications.inventory_config'> | null
        active_since: string
        created_at: string
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'notification_type' | 'frequency' | 'is_active' | 'active_days' | 'wa_account' | 'branch_ids' | 'branch_shift_config' | 'active_since' | 'created_at' | 'updated_at'
      /**
       * organization_id stands under change only, so it is treated differently when a row is
       * added, whereas active_since stands under both.
       */
      closed: { add: 'active_since'; change: 'organization_id' | 'active_since' }
      relations: Relations.wa_notifications
    }
    wa_pending_messages: {
      row: {
        id: string
        organization_id: string
        /**
         * The type admits these eight states and no others, but it does not say which may follow
         * which.
         */
        status: "planned" | "pending" | "approved" | "sending" | "sent" | "rejected" | "needless" | "lapsed"
        employee_name: string | null
        phone: string
        shift_type: "day" | "night"
        branch_name: string | null
        content: string
        created_at: string
        /**
         * This, employee_id and branch_id may each be null, so a message can stand without any of
         * the three rows it could point to.
         */
        notification_id: string | null
        employee_id: string | null
        branch_id: string | null
        wa_account: string
        occasion: string | null
        shift_began_at: string | null
        due_at: string
        approved_at: string | null
        tried_at: string | null
        claimed_until: string | null
        attempts: number
        error: string | null
      }
      secret: unknown
      /**
       * Every non-null column except organization_id is listed, even phone, shift_type and
       * content.
       */
      filled: 'id' | 'status' | 'phone' | 'shift_type' | 'content' | 'created_at' | 'wa_account' | 'due_at' | 'attempts'
      closed: { add: string; change: string }
      relations: Relations.wa_pending_messages
    }
  }
  // A foreign key is entered at both ends: One in the table that holds it, Many in the table it
  // points to. The One end has three names for the same link (column, constraint, target table),
  // the Many end two (constraint, holding table). So a message reaches its branch by branch_id, by
  // wa_pending_messages_branch_id_fkey or by branches.
  namespace Relations {
    interface branches {
      wa_pending_messages_branch_id_fkey: Many<'wa_pending_messages'>
      wa_pending_messages: Many<'wa_pending_messages'>
    }
    interface inventory_products {
      wa_asked_products_product_id_fkey: Many<'wa_asked_products'>
      wa_asked_products: Many<'wa_asked_products'>
    }
    interface organizations {
      wa_asked_products_organization_id_fkey: Many<'wa_asked_products'>
      wa_asked_products: Many<'wa_asked_products'>
      wa_employee_phones_organization_id_fkey: Many<'wa_employee_phones'>
      wa_employee_phones: Many<'wa_employee_phones'>
      wa_notifications_organization_id_fkey: Many<'wa_notifications'>
      wa_notifications: Many<'wa_notifications'>
      wa_pending_messages_organization_id_fkey: Many<'wa_pending_messages'>
      wa_pending_messages: Many<'wa_pending_messages'>
    }
    interface profiles {
      wa_employee_phones_employee_id_fkey: Many<'wa_employee_phones'>
      wa_employee_phones: Many<'wa_employee_phones'>
      wa_pending_messages_employee_id_fkey: Many<'wa_pending_messages'>
      wa_pending_messages: Many<'wa_pending_messages'>
    }
    // The table names are unambiguous because at most one key runs between any two of these
    // tables; a second key to the same target would make one name stand for two links.
    interface wa_asked_products {
      message_id: One<'wa_pending_messages'>
      wa_asked_products_message_id_fkey: One<'wa_pending_messages'>
      wa_pending_messages: One<'wa_pending_messages'>
      notification_id: One<'wa_notifications'>
      wa_asked_products_notification_id_fkey: One<'wa_notifications'>
      wa_notifications: One<'wa_notifications'>
      organization_id: One<'organizations'>
      wa_asked_products_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      product_id: One<'inventory_products'>
      wa_asked_products_product_id_fkey: One<'inventory_products'>
      inventory_products: One<'inventory_products'>
    }
    interface wa_employee_phones {
      employee_id: One<'profiles'>
      wa_employee_phones_employee_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      wa_employee_phones_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface wa_notifications {
      wa_asked_products_notification_id_fkey: Many<'wa_asked_products'>
      wa_asked_products: Many<'wa_asked_products'>
      organization_id: One<'organizations'>
      wa_notifications_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      wa_pending_messages_notification_id_fkey: Many<'wa_pending_messages'>
      wa_pending_messages: Many<'wa_pending_messages'>
    }
    // This table is at both ends: wa_asked_products points to it, hence Many, while it points to
    // four tables itself.
    interface wa_pending_messages {
      wa_asked_products_message_id_fkey: Many<'wa_asked_products'>
      wa_asked_products: Many<'wa_asked_products'>
      branch_id: One<'branches'>
      wa_pending_messages_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      employee_id: One<'profiles'>
      wa_pending_messages_employee_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
      notification_id: One<'wa_notifications'>
      wa_pending_messages_notification_id_fkey: One<'wa_notifications'>
      wa_notifications: One<'wa_notifications'>
      organization_id: One<'organizations'>
      wa_pending_messages_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
  }
}
