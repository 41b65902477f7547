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
  }
}

export {}
