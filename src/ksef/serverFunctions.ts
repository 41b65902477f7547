declare module '@/core/client/schema' {
  interface ServerFunctions {
    'ksef-api': {
      /** Hands a sales invoice to KSeF; the backend tries again by itself when that fails. */
      body: { action: 'send_invoice'; organization_id: string; invoice_id: string }
      result: { error?: string }
    }
  }
}

export {}
