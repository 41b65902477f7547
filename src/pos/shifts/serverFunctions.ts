declare module '@/core/client/schema' {
  interface ServerFunctions {
    /** Takes a paid order out of the sales, or what nobody has paid of an open one. Where the branch asks for a manager's PIN, verify_manager_pin comes first. */
    'void-order': {
      body: {
        order_id: string
        void_reason?: string | null
        void_photo_url?: string | null
        /** who may have its receipt */ till?: string
        /** because of which the sale is taken back */ missing_receipt?: string | null
        /** as the cashier sees it: no money goes back */ is_open?: boolean
      }
      result: { error?: string }
    }
  }
  interface Shapes {
    verify_manager_pin: { ok: boolean; /** why no PIN is looked at now */ error?: string }
  }
}

export {}
