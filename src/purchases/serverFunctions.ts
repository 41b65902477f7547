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
  }
}

export {}
