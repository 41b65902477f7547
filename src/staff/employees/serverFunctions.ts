declare module '@/core/client/schema' {
  interface ServerFunctions {
    'add-team-member': {
      body: {
        email: string
        password: string
        fullName: string
        organizationId: string
        role: 'member'
        /** where the person works; later on it takes the right to edit him */
        branchIds: string[]
        phone: string | null
        addressStreet: string | null
        addressCity: string | null
        addressState: string | null
        addressPostalCode: string | null
        addressCountry: string | null
        addressVoivodeship: string | null
        addressCounty: string | null
        addressMunicipality: string | null
        citizenship: string | null
        position: string | null
        department: string | null
        idNumber: string | null
        idDocumentType: string | null
        birthDate: string | null
        pesel: string | null
      }
      /** hadAccount: the person keeps the password that he has */
      result: { userId: string; hadAccount: boolean }
    }
    'change-email':
      | {
          /** of the caller's own account; the address changes once the link that is sent there was opened */
          body: { action: 'change_own_email'; newEmail: string }
          result: { message?: string; error?: string }
        }
      | {
          /** of somebody who works for the caller alone; the address changes at once */
          body: { action: 'admin_change_email'; newEmail: string; targetUserId: string }
          result: { message?: string; error?: string }
        }
  }
}

export {}
