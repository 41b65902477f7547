// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * The empty export above makes this file a module, so this block adds to the schema module's
 * declarations instead of standing in for them.
 */
declare module '@/core/client/schema' {
  interface Tables {
    sales_conversations: {
      row: {
        id: string
        visitor: string
        source: string | null
        contact: Shaped<'sales_conversations.contact'> | null
        awaits_person: boolean
        created_at: string
        updated_at: string
      }
      secret: unknown
      /**
       * An insert may leave these out; the visitors test adds conversations without id or
       * created_at.
       */
      filled: 'id' | 'awaits_person' | 'created_at' | 'updated_at'
      closed: { add: string; change: string }
      relations: Relations.sales_conversations
    }
    sales_messages: {
      row: {
        id: number
        conversation_id: string
        role: "user" | "assistant"
        content: string
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.sales_messages
    }
    service_days: {
      row: {
        day: string
        seconds: number
        began_at: string
      }
      secret: unknown
      filled: 'began_at'
      closed: { add: string; change: string }
      relations: Relations.service_days
    }
  }
  namespace Relations {
    // One relation under two names, that of the foreign key and that of the table.
    interface sales_conversations {
      sales_messages_conversation_id_fkey: Many<'sales_messages'>
      sales_messages: Many<'sales_messages'>
    }
    // The same parent can be reached by column, by key or by table name.
    interface sales_messages {
      conversation_id: One<'sales_conversations'>
      sales_messages_conversation_id_fkey: One<'sales_conversations'>
      sales_conversations: One<'sales_conversations'>
    }
    // Empty, yet needed, because Tables refers to it by name.
    interface service_days {
    }
  }
}
