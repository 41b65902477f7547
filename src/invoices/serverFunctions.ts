declare module '@/core/client/schema' {
  interface ServerFunctions {
    /** Mails an invoice with what its sender wrote and its PDF: the one that is sent along, else one that the server draws. */
    'send-invoice-email': {
      body: {
        invoiceId: string
        organizationId: string
        recipientEmail: string
        customSubject: string
        customBody: string
        pdfBase64?: string
        /** may hold the slashes of the invoice's number */
        pdfFilename?: string
      }
      result: { error?: string }
    }
    /** By which rate of the national bank an invoice of these days counts in PLN; none when the bank does not answer or has not set it yet. */
    'exchange-rate': {
      body: { currency: string; saleDate: string; invoiceDate: string }
      result: { found: { rate: number; day: string } | null; isUnpublished?: boolean }
    }
  }
}

export {}
