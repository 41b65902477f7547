declare module '@/core/client/schema' {
  interface ServerFunctions {
    /** Gives everybody who has a template what it grants now; `updatedCount` people had it. */
    'renew-permission-template': {
      body: { organizationId: string; templateId: string }
      result: { updatedCount: number }
    }
  }
}

export {}
