declare module '@/core/client/schema' {
  interface ServerFunctions {
    /** Finds an address on the map; null when nobody knows it. */
    'geocode-address': {
      body: { address: string }
      result: { place: { latitude: number; longitude: number; name: string } | null }
    }
    /** Closes the organisation to its people at once, and deletes it for good after 30 days. */
    'delete-organization': {
      body: { organizationId: string; confirmationPhrase: string }
      result: { error?: string }
    }
    /** Takes an organisation back that is not deleted for good yet; for the operator's staff. */
    'restore-organization': {
      body: { organizationId: string }
      result: { message?: string; error?: string }
    }
  }
}

export {}
