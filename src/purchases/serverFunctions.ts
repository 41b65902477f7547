declare module '@/core/client/schema' {
  interface ServerFunctions {
    'gus-lookup': {
      /** nip: ten digits */
      body: { action: 'fetch_data'; nip: string }
      /** a company that the register does not know is no failed call */
      result: {
        success: boolean
        error?: string
        company_name?: string
        address?: string
        city?: string
        postal_code?: string
        regon?: string
      }
    }
    /** Finds the company among the organisation's contractors, or adds it as the public register knows it. */
    'add-invoice-buyer': {
      body: { organizationId: string; nip: string }
      result: { buyer: { id: string; company_name: string; nip: string }; isNew: boolean }
    }
  }
}

export {}
