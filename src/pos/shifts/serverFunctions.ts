declare module '@/core/client/schema' {
  interface ServerFunctions {
    /** Takes a completed order out of the sales. Where the branch asks for a manager's PIN, verify_manager_pin comes first. */
    'void-order': {
      body: {
        order_id: string
        void_reason?: string | null
        void_photo_url?: string | null
        /** who may have its receipt */ till?: string
        /** because of which the sale is taken back */ missing_receipt?: string | null
      }
      result: { error?: string }
    }
  }
  interface Shapes {
    verify_manager_pin: { ok: boolean; /** why no PIN is looked at now */ error?: string }
  }
}

export {}
