declare module '@/core/client/schema' {
  interface ServerFunctions {
    /** Makes an account for a shared till of the branch. Nobody can read its password later. */
    'create-pos-terminal': {
      body: { organizationId: string; branchId: string }
      result: { email: string; password: string }
    }
  }
}

export {}
