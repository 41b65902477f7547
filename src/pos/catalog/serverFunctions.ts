declare module '@/core/client/schema' {
  interface ServerFunctions {
    /** Makes an account for a shared till of the branch. Nobody can read its password later. */
    'create-pos-terminal': {
      body: { organizationId: string; branchId: string }
      result: { email: string; password: string }
    }
    /** Gives the account of a shared till another password. Whoever is signed in with it has to sign in anew. */
    'renew-terminal-password': {
      body: { organizationId: string; accountId: string }
      result: { email: string; password: string }
    }
  }
}

export {}
