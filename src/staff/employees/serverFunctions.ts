declare module '@/core/client/schema' {
  interface ServerFunctions {
    'change-email': {
      /** of the caller's own account; the address changes once the link that is sent there was opened */
      body: { action: 'change_own_email'; newEmail: string }
      result: { message?: string; error?: string }
    }
  }
}

export {}
