declare module '@/core/client/schema' {
  interface ServerFunctions {
    'wa-approve-pending': {
      body: { message_ids: string[]; action: 'approve' | 'reject' }
      /** how many went out; those that the gateway refused wait on */
      result: { sent: number }
    }
    'wa-gateway-password': {
      body: { organization_id: string }
      /** empty where nobody has set it up */
      result: { password: string }
    }
  }
}

export {}
