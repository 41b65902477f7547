declare module '@/core/client/schema' {
  interface ServerFunctions {
    /** Finds an address on the map; null when nobody knows it. */
    'geocode-address': {
      body: { address: string }
      result: { place: { latitude: number; longitude: number; name: string } | null }
    }
  }
}

export {}
